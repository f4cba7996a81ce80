#pragma once

#include "data/constants/feature_module_config.h"
#include "windows/buff/buff_window.h"

namespace Tamber {

// Calls a secretary, who comforts the angry and lets more guests in.
class SecretaryBuffWindow : public BuffWindow {
 public:
  COMPONENT(SecretaryBuffWindow, BuffWindow)

 protected:
  Boost GetBoost() const override {
    return {GlobalBuffTypeEnum::SECRETARY, FunctionTypeEnum::SECRETARY,
            AdEnableBuffModuleConfig::SECRETARY_ENABLE_TIME_MS, "EnableSecretary"};
  }
};

}  // namespace Tamber
