#pragma once

#include <string>
#include <vector>

#include "framework/json_util.h"

namespace Quillon {

// The static values of a class that developers can see and change by name:
//   STATIC_TYPE(ApplicationModuleConfig, AGE_TIPS_ENABLE, YEAR_TIPS_NUM)
struct StaticType {
  struct Property {
    std::string name;
    const Type* type;
    void* value;
  };
  std::vector<Property> properties;

  // Gives that property the value in the text. Nothing happens when there is none of that name.
  void ToObject(const std::string& propertyName, const std::string& jsonValue) const;
};

template <>
std::string JsonUtil::ToString(const StaticType& targetType);  // a property in each line

}  // namespace Quillon

#define STATIC_TYPE(Class, ...) \
  static Quillon::StaticType StaticValues() { return {{ENGINE_EACH(STATIC_PROPERTY, Class, __VA_ARGS__)}}; }
#define STATIC_PROPERTY(Class, member) \
  {#member, &engine::TypeOf<std::remove_cvref_t<decltype(Class::member)>>(), &Class::member},
