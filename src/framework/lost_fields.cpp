/*
 * Parses both texts into ordered JSON trees and walks them side by side, copying into the damaged
 * one what only the older one has, then prints the merged tree. What the damaged record still
 * holds wins, except for unsigned numbers that changed their kind. Names match in any case, so a
 * field spelt differently is not added twice.
 */
#include "framework/lost_fields.h"

#include <nlohmann/json.hpp>

#include "engine/types/string_util.h"
#include "framework/json_depth.h"

namespace Quillon {

namespace {

using Json = nlohmann::ordered_json;

// Discarded when it can't be read.
Json Parse(const std::string& text) {
  try {
    CheckDepth(text);
    return Json::parse(text);
  } catch (const std::exception&) {
    return Json::value_t::discarded;
  }
}

// As records are read.
Json* FindInAnyCase(Json& json, const std::string& name) {
  for (auto part = json.begin(); part != json.end(); ++part) {
    if (EqualIgnoringCase(part.key(), name)) return &*part;
  }
  return nullptr;
}

// A whole number that has a point now, or a sign, is damaged.
bool IsNumberBroken(const Json& json, const Json& older) {
  // With 7 in the older record, 7.0 and -7 are broken, while 9 or a string stays.
  return older.is_number_unsigned() && json.is_number() && !json.is_number_unsigned();
}

void AddLost(Json& json, const Json& older) {
  if (IsNumberBroken(json, older)) json = older;
  if (json.is_array() && older.is_array()) {
    // Stops at the shorter list, so rows that only the older record has stay away.
    for (std::size_t i = 0; i < std::min(json.size(), older.size()); ++i) AddLost(json[i], older[i]);
  }
  if (!json.is_object() || !older.is_object()) return;
  for (const auto& [name, before] : older.items()) {
    if (Json* part = FindInAnyCase(json, name)) {
      AddLost(*part, before);
    } else {
      json[name] = before;
    }
  }
}

}  // namespace

std::string AddLostFields(const std::string& damaged, const std::string& older) {
  Json json = Parse(damaged);
  if (json.is_discarded() || json.is_null()) return older.empty() ? damaged : older;
  // An older text that can't be read is neither array nor object here and so adds nothing.
  AddLost(json, Parse(older));
  return json.dump();
}

}  // namespace Quillon
