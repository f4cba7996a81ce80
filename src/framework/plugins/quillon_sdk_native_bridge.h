#pragma once

#include "engine/types/fields.h"
#include "framework/plugins/native_side.h"

namespace Quillon {

ENUMERATION(VibrateTime, SHORT, MEDIUM, LONG)

// What the device does for the game outside its window.
class QuillonSdkNativeBridge {
 public:
  static void ToStoreReview(const std::string& /*appId*/) {
    CallNative("currentActivity", "goGoogleStoreReview");
  }
  static void ToNetworkSetting() {}
  static void ToAppStore(const std::string& /*appId*/) {}
  static void OpenUrlInBrowser(const std::string& url) {
    CallNative("com.zovododevi.util.OpenUrlUtil", "openUrlInBrowser", {url});
  }
  // Milliseconds of rest and of vibration.
  static void Vibrate(VibrateTime vibrateTime) {
    CallNative("com.zovododevi.util.DeviceUtil", "vibrate",
               {vibrateTime == VibrateTime::SHORT ? "[0, 40]" : "[0, 300]", "false"});
  }

  // A small memory that outlives a wipe of the game; "" for a key that was never set.
  static void NativeStorageSet(const std::string& key, const std::string& data) {
    CallNative("com.zovododevi.util.SharePreferenceUtils", "put", {key, data});
  }
  static std::string NativeStorageGet(const std::string& key) {
    return CallNative("com.zovododevi.util.SharePreferenceUtils", "tryGet", {key, ""});
  }
};

}  // namespace Quillon
