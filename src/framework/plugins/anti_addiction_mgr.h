#pragma once

#include "framework/game_obj_util.h"

namespace Quillon {

// The native gate that checks how old a player is and how long he has played. It runs by itself and reports
// with messages to the object "AntiAddictionMgr".
class AntiAddictionMgr : public ComponentSingleton<AntiAddictionMgr> {
 public:
  using Callback = std::function<void()>;

  COMPONENT(AntiAddictionMgr, ComponentSingleton<AntiAddictionMgr>)
  METHODS(AntiAddictionMgr, OnNativeUserLoginCallback, OnNativeUserVerifiedCallback,
          OnNativeProcessCompleteCallback)

  void CheckShowAntiAddictionWindow(Callback userLogin, Callback userVerified, Callback processComplete) {
    userLoginCallback = std::move(userLogin);
    userVerifiedCallback = std::move(userVerified);
    processCompleteCallback = std::move(processComplete);
  }

  void OnNativeUserLoginCallback() { Run(userLoginCallback); }
  void OnNativeUserVerifiedCallback() { Run(userVerifiedCallback); }
  void OnNativeProcessCompleteCallback() { Run(processCompleteCallback); }

 private:
  static void Run(Callback callback) {
    if (callback) callback();
  }
  Callback userLoginCallback, userVerifiedCallback, processCompleteCallback;
};

}  // namespace Quillon
