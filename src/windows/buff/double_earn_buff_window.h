#pragma once

#include "data/constants/feature_module_config.h"
#include "engine/ui/label.h"
#include "windows/buff/buff_window.h"

namespace Tamber {

// Doubles what all showrooms earn.
class DoubleEarnBuffWindow : public BuffWindow {
 public:
  Ref<LocalizationText> descText;
  Ref<Label> before, after;  // what they earn in a minute, without the boost and with it
  COMPONENT(DoubleEarnBuffWindow, BuffWindow, descText, before, after)

  void OnCreate() override;

 protected:
  Boost GetBoost() const override {
    return {GlobalBuffTypeEnum::DOUBLE_EARNING, FunctionTypeEnum::DOUBLE_EARNING_BUFF,
            AdEnableBuffModuleConfig::DOUBLE_EARNING_ENABLE_TIME_MS, "EnableDoubleEarn"};
  }
  void ShowTime(const std::string& time) override {
    descText->SetKeyWithNonLocalizationParam("double_earning_buff_desc", {time});
  }

 private:
  void ShowEarning();
};

}  // namespace Tamber
