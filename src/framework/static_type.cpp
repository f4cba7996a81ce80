#include "framework/static_type.h"

#include <fmt/format.h>

#include "engine/platform/log.h"

namespace Quillon {

namespace {

std::string Describe(const Type& type, const void* value) {
  switch (type.kind) {
    case Kind::BOOLEAN:
      return type.getInteger(value) ? "true" : "false";
    case Kind::INTEGER:
      return std::to_string(type.getInteger(value));
    case Kind::REAL:
      return fmt::format("{}", type.getReal(value));
    case Kind::TEXT:
      return '"' + *static_cast<const std::string*>(value) + '"';
    case Kind::LIST: {
      std::string parts;
      type.each(value, [&](const void*, const void* part) {
        parts += (parts.empty() ? "" : ", ") + Describe(*type.element, part);
      });
      return '[' + parts + ']';
    }
    case Kind::ENUMERATION:
      return "\"unknown type[" + *type.MemberName(type.getInteger(value)) + "]\"";
    default:
      return "\"unknown type[" + type.name + "]\"";
  }
}

bool SetRealValue(const Type& type, void* value, const std::string& text) {
  switch (type.kind) {
    case Kind::BOOLEAN:
    case Kind::INTEGER:
    case Kind::REAL:
    case Kind::TEXT:
      return SetFromText(type, value, text);
    case Kind::LIST:
      type.clear(value);
      JsonUtil::JsonConvert->ToObject(text, type, value);
      return true;
    default:
      return false;
  }
}

}  // namespace

template <>
std::string JsonUtil::ToString(const StaticType& targetType) {
  std::string text = "{\n";
  for (const auto& [name, type, value] : targetType.properties) {
    text += '"' + name + "\": " + Describe(*type, value) + ",\n";
  }
  return text + "}\n";
}

void StaticType::ToObject(const std::string& propertyName, const std::string& jsonValue) const {
  for (const auto& [name, type, value] : properties) {
    if (name != propertyName || SetRealValue(*type, value, jsonValue)) continue;
    LogError("Get Real Value ERROR:{0},{1},{2}", name, type->name, jsonValue);
  }
}

}  // namespace Quillon
