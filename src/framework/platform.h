/*
 * Answers questions about the device from the engine's application state, read anew at each call.
 */
#pragma once

#include "engine/platform/application.h"
#include "engine/types/string_util.h"
#include "framework/names.h"

namespace Quillon {

class Platform {
 public:
  static bool IsAndroid() { return application.platform == RuntimePlatform::ANDROID; }
  static bool IsIOS() { return application.platform == RuntimePlatform::IOS; }
  // Goes by the first four letters of the model, not by the platform.
  static bool IsIPad() { return EqualIgnoringCase(Trim(application.deviceModel).substr(0, 4), "ipad"); }
  // Any iOS device whose model doesn't begin with "ipad" counts.
  static bool IsIPhone() { return IsIOS() && !IsIPad(); }
  static bool IsEditor() { return application.isEditor; }
};

}  // namespace Quillon
