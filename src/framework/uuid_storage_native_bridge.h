#pragma once

#include <string>

#include "framework/names.h"

namespace Quillon::inline Plugins {

// Remembers one id of this device, in a file beside the saved game, so that it outlives a wipe of the game.
class UUIDStorageNativeBridge {
 public:
  static std::string GetUUID();  // "" when none was saved
  static void SaveUUID(const std::string& uuid);
};

}  // namespace Quillon::inline Plugins
