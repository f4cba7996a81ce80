/*
 * Declares a component that keeps callbacks by text key and takes each message of the native side
 * as one string. Callers reach it through a static reference that is set when the component is
 * created, so callbacks can be registered only after that.
 */
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Quillon {

ENUMERATION(NativeCallbackType, BANNER_AD, FULL_SCREEN_AD, REWARD_AD)

// Hands the native side's answers on by their type. One reads "REWARD_AD*first*second".
class NativeCallbackDispatcher : public Component {
 public:
  using Action = std::function<void(const std::vector<std::string>& fields)>;
  static constexpr char SPLIT = '*';

  inline static Ref<NativeCallbackDispatcher> instance;
  COMPONENT(NativeCallbackDispatcher, Component)
  METHODS(NativeCallbackDispatcher, OnNativeCallback)

  void SetCallback(NativeCallbackType type, Action callback);
  void OnNativeCallback(const std::string& callbackMessage);

  // A later dispatcher takes the place of an earlier one here, but callbacks stay with the
  // component they were set on.
  void OnCreate() override { instance = this; }

 private:
  std::map<std::string, Action> nativeCallbackPool;
};

}  // namespace Quillon
