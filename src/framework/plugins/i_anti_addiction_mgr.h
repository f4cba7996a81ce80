#pragma once

#include <functional>

#include "framework/names.h"

namespace Quillon {

// A gate that checks how old a player is and how long he has played.
class IAntiAddictionMgr {
 public:
  using Callback = std::function<void()>;

  virtual ~IAntiAddictionMgr() = default;
  // Each of the callbacks may be missing.
  virtual void CheckShowAntiAddictionWindow(Callback userLogin, Callback userVerified,
                                            Callback processComplete) = 0;

  virtual void OnNativeUserLoginCallback() = 0;
  virtual void OnNativeUserVerifiedCallback() = 0;
  virtual void OnNativeProcessCompleteCallback() = 0;
};

}  // namespace Quillon
