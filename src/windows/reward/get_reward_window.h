#pragma once

#include <string>
#include <vector>

#include "kit/reward_ad_button.h"
#include "windows/reward/reward_show_window.h"

namespace Tamber {

// Shows rewards that belong to the player already, and offers them a second time for an advertisement if it
// is asked to. Open it before the rewards are paid, or car models have no story to tell.
class GetRewardWindow : public RewardShowWindow {
 public:
  Ref<Object> closeButton, getButton;
  Ref<RewardAdButton> adButton;
  Ref<LocalizationText> adBtnText, cannotClickBtnText;
  COMPONENT(GetRewardWindow, RewardShowWindow, closeButton, getButton, adButton, adBtnText,
            cannotClickBtnText)
  METHODS(GetRewardWindow, OnClickGetBtn, OnClickCloseBtn, ReceiveTwice)

  // With needReceive the window pays the list as it opens; else its owner does.
  void InitWithNoAdBtn(const std::vector<ItemConfig>& list, bool needShowGetBtn, bool needReceive);
  void InitWithGetAndAdBtn(const std::vector<ItemConfig>& list, const std::string& adControlName,
                           const std::string& adAnalysisName, bool needReceive);
  // For owners that choose the buttons themselves.
  void Init(const std::vector<ItemConfig>& list, bool needReceive);
  void ChangeTextProfitToModel();

  bool showGetBtn = false;  // else one that only closes
  bool showAdBtn = false;

 protected:
  void OnShown() override;
  void TakePlainly() override { showGetBtn ? OnClickGetBtn() : OnClickCloseBtn(); }

 private:
  void OnClickGetBtn() { OnClickCloseBtn(); }
  void OnClickCloseBtn();
  void ReceiveTwice();  // the advertisement was watched
  void Pay() const;
};

}  // namespace Tamber
