#include "framework/config_util.h"

#include "engine/platform/resources.h"

namespace Tamber {

bool ConfigUtil::ReadShipped(const std::string& path, const Type& type, void* table) {
  const auto text = ReadResource(path);
  if (!text) {
    LogError("the table {0} is missing", path);
    return false;
  }
  try {
    ObjectJsonUtil::Instance.ToObject(*text, type, table);
    return true;
  } catch (const std::exception& e) {
    LogError("the table {0} is broken: {1}", path, e.what());
    return false;
  }
}

}  // namespace Tamber
