/*
 * Keeps three callbacks and runs the matching one when the native side reports a login, a verified
 * player or the end of the process. CheckShowAntiAddictionWindow only stores them and starts
 * nothing itself. They stay stored after a report, so a repeated message runs its callback again.
 */
#pragma once

#include "framework/game_obj_util.h"
#include "framework/plugins/i_anti_addiction_mgr.h"

namespace Quillon {

// The native gate, which runs by itself and reports with messages to the object "AntiAddictionMgr".
class AntiAddictionMgr : public ComponentSingleton<AntiAddictionMgr>, public IAntiAddictionMgr {
 public:
  COMPONENT(AntiAddictionMgr, ComponentSingleton<AntiAddictionMgr>)
  METHODS(AntiAddictionMgr, OnNativeUserLoginCallback, OnNativeUserVerifiedCallback,
          OnNativeProcessCompleteCallback)

  void CheckShowAntiAddictionWindow(Callback userLogin, Callback userVerified,
                                    Callback processComplete) override {
    // A second call replaces all three, even with empty ones; reports that come later go to the
    // new caller.
    userLoginCallback = std::move(userLogin);
    userVerifiedCallback = std::move(userVerified);
    processCompleteCallback = std::move(processComplete);
  }

  void OnNativeUserLoginCallback() override { Run(userLoginCallback); }
  void OnNativeUserVerifiedCallback() override { Run(userVerifiedCallback); }
  void OnNativeProcessCompleteCallback() override { Run(processCompleteCallback); }

 private:
  // Takes a copy, as the callback may call CheckShowAntiAddictionWindow and replace the member it
  // came from.
  static void Run(Callback callback) {
    if (callback) callback();
  }
  Callback userLoginCallback, userVerifiedCallback, processCompleteCallback;
};

}  // namespace Quillon
