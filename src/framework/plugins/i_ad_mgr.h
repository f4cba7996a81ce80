#pragma once

#include <functional>

#include "engine/objects/component.h"
#include "framework/plugins/ad_result_enum.h"

namespace Quillon {

// What shows advertisements. A position names the place that asks for one. Each kind answers the latest who
// asked, and may do so several times: SHOW, PLAY_SUCCESS, CLOSE.
class IAdMgr : public Component {
 public:
  using AdCallback = std::function<void(AdResultEnum adResult, const std::string& message)>;
  FIELDS_OF(IAdMgr, Component)

  virtual void Init(const std::function<void()>& complete) = 0;
  virtual void LoadBannerAd(const std::string& adPosition) = 0;
  virtual void LoadFullScreenAd(const std::string& adPosition) = 0;
  virtual void LoadRewardAd(const std::string& adPosition) = 0;
  virtual void ShowBannerAd(const std::string& adPosition, AdCallback callback) = 0;
  virtual void ShowFullScreenAd(const std::string& adPosition, AdCallback callback) = 0;
  virtual void ShowRewardAd(const std::string& adPosition, AdCallback callback) = 0;
  virtual void HideBannerAd(const std::string& adPosition) = 0;

  // The native side's answers: the name of a result, and after a "*" perhaps a message.
  virtual void OnNativeBannerAdCallback(const std::string& paramsStr) = 0;
  virtual void OnNativeFullScreenAdCallback(const std::string& paramsStr) = 0;
  virtual void OnNativeRewardAdCallback(const std::string& paramsStr) = 0;
};

}  // namespace Quillon
