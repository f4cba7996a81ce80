#pragma once

#include "framework/plugins/native_side.h"

namespace Quillon {

// Remembers one id of this device, which outlives a wipe of the game.
class UUIDStorageNativeBridge {
 public:
  static constexpr const char* ANDROID_UUID_STORAGE_CLASS_NAME = "com.zovododevi.util.UUIDStorage";

  // The group, which other devices need, has no meaning here.
  static void Init(const std::string& /*iOSChainGroup*/) {}
  // "" when none was saved.
  static std::string GetUUID() { return CallNative(ANDROID_UUID_STORAGE_CLASS_NAME, "getUUID"); }
  static void SaveUUID(const std::string& uuid) {
    CallNative(ANDROID_UUID_STORAGE_CLASS_NAME, "saveUUID", {uuid});
  }
};

}  // namespace Quillon
