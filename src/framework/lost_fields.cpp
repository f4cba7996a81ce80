#include "framework/lost_fields.h"

#include <nlohmann/json.hpp>

#include "engine/types/texts.h"

namespace Quillon {

namespace {

using Json = nlohmann::ordered_json;

// As records are read.
Json* FindInAnyCase(Json& json, const std::string& name) {
  for (auto part = json.begin(); part != json.end(); ++part) {
    if (EqualInAnyCase(part.key(), name)) return &*part;
  }
  return nullptr;
}

void AddLost(Json& json, const Json& older) {
  if (json.is_array() && older.is_array()) {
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
  constexpr bool THROWS = false;
  Json json = Json::parse(damaged, nullptr, THROWS);
  AddLost(json, Json::parse(older, nullptr, THROWS));
  return json.is_discarded() ? damaged : json.dump();
}

}  // namespace Quillon
