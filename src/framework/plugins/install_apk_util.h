#pragma once

#include "framework/plugins/native_side.h"

namespace Quillon {

// Hands a downloaded version of the game to the device's installer.
class InstallApkUtil {
 public:
  static void InstallApk(const std::string& path, const std::string& apkFileName) {
    CallNative("com.zovododevi.util.InstallUtil", "installApk", {path, apkFileName});
  }
};

}  // namespace Quillon
