#include "framework/uuid_storage_native_bridge.h"

#include "engine/platform/application.h"
#include "engine/platform/log.h"
#include "engine/platform/resources.h"
#include "engine/types/texts.h"
#include "framework/file_util.h"

namespace Quillon::inline Plugins {

namespace {

std::filesystem::path IdFile() { return application.dataFolder / "device-id"; }

}  // namespace

std::string UUIDStorageNativeBridge::GetUUID() {
  const std::optional<std::string> text = engine::ReadFile(IdFile());
  return text ? std::string(Trim(*text)) : "";
}

void UUIDStorageNativeBridge::SaveUUID(const std::string& uuid) {
  try {
    FileUtil::WriteFile(IdFile(), std::as_bytes(std::span(uuid)));
  } catch (const std::exception& e) {
    LogError("save uuid fail, {0}", e.what());  // the game then makes do with the id of its saved record
  }
}

}  // namespace Quillon::inline Plugins
