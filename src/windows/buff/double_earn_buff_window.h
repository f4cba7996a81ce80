#pragma once

#include "data/constants/ad_names.h"
#include "framework/plugins/analysis_event_token_config.h"
#include "windows/buff/buff_window.h"

namespace Tamber {

// Doubles what all showrooms earn.
class DoubleEarnBuffWindow : public BuffWindow {
 public:
  Ref<LocalizationText> descText;
  COMPONENT(DoubleEarnBuffWindow, BuffWindow, descText)

 protected:
  const Boost& GetBoost() const override {
    static constexpr Boost BOOST{GlobalBuffTypeEnum::DOUBLE_EARNING,
                                 FunctionTypeEnum::DOUBLE_EARNING_BUFF,
                                 RewardAdControlName::ENABLE_DOUBLE_EARNING_BUFF,
                                 AnalysisEventTokenConfig::AD_SRB_DOUBLE_EARNING,
                                 AnalysisEventTokenConfig::AD_CRB_DOUBLE_EARNING,
                                 false,
                                 true};
    return BOOST;
  }
  void ShowTime(const std::string& time) override {
    descText->SetKeyWithNonLocalizationParam("double_earning_buff_desc", {time});
  }
};

}  // namespace Tamber
