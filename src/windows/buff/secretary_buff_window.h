#pragma once

#include "data/constants/ad_names.h"
#include "framework/plugins/analysis_event_token_config.h"
#include "windows/buff/buff_window.h"

namespace Tamber {

// Calls a secretary, who comforts the angry and lets more guests in.
class SecretaryBuffWindow : public BuffWindow {
 public:
  COMPONENT(SecretaryBuffWindow, BuffWindow)

 protected:
  const Boost& GetBoost() const override {
    static constexpr Boost BOOST{GlobalBuffTypeEnum::SECRETARY,
                                 FunctionTypeEnum::SECRETARY,
                                 RewardAdControlName::ENABLE_SECRETARY_BUFF,
                                 AnalysisEventTokenConfig::AD_SRB_SECRETARY,
                                 AnalysisEventTokenConfig::AD_CRB_SECRETARY,
                                 true,
                                 true};
    return BOOST;
  }
};

}  // namespace Tamber
