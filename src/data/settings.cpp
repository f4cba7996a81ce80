#include "data/settings.h"

#include "engine/platform/application.h"
#include "engine/platform/log.h"
#include "engine/platform/resources.h"
#include "framework/json_util.h"

namespace Tamber {

void LoadSettings() {
  const std::filesystem::path file = application.dataFolder / "settings.json";
  const auto text = ReadFile(file);
  if (!text) return;
  try {
    Settings read;
    ObjectJsonUtil::Instance.ToObject(*text, TypeOf<Settings>(), &read);
    settings = read;
  } catch (const std::exception&) {
    LogError("{0} can't be read", file.string());  // and no more: the reader would quote the secret
  }
}

}  // namespace Tamber
