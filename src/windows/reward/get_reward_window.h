#pragma once

#include <string>
#include <vector>

#include "kit/reward_ad_button.h"
#include "windows/reward/reward_show_window.h"

namespace Tamber {

// Shows rewards that the player has just received, and offers them a second time for an advertisement if it
// is asked to. Open it before the rewards are paid, or car models have no story to tell.
class GetRewardWindow : public RewardShowWindow {
 public:
  Ref<Object> closeButton, getButton;
  Ref<RewardAdButton> adButton;
  Ref<LocalizationText> adBtnText, cannotClickBtnText;
  COMPONENT(GetRewardWindow, RewardShowWindow, closeButton, getButton, adButton, adBtnText,
            cannotClickBtnText)
  METHODS(GetRewardWindow, OnClickGetBtn, OnClickCloseBtn, ReceiveTwice)

  // With theNeedReceiveWhenGetBtnClick the window pays the list when the player takes it; else its owner has.
  void InitWithNoAdBtn(const std::vector<ItemConfig>& list, bool needShowGetBtn,
                       bool theNeedReceiveWhenGetBtnClick);
  void InitWithGetAndAdBtn(const std::vector<ItemConfig>& list, const std::string& adControlName,
                           const std::string& adAnalysisName, bool theNeedReceiveWhenGetBtnClick);
  // For owners that choose the buttons themselves.
  void Init(const std::vector<ItemConfig>& list, bool theNeedReceiveWhenGetBtnClick);
  void ChangeTextProfitToModel();

  bool showGetBtn = false;  // else one that only closes
  bool showAdBtn = false;

 protected:
  void OnShown() override;
  void TakePlainly() override { showGetBtn ? OnClickGetBtn() : OnClickCloseBtn(); }

 private:
  void OnClickGetBtn() { ReceiveRewardAndClose(false); }
  void ReceiveTwice() { ReceiveRewardAndClose(true); }
  void OnClickCloseBtn();
  void ReceiveRewardAndClose(bool isDoubleReward);

  bool needReceiveWhenGetBtnClick = false;
};

}  // namespace Tamber
