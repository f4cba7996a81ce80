#pragma once

#include <vector>

#include "data/records/item_config.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"
#include "kit/reward_ad_button.h"

namespace Tamber {
class ExploreWindow;

// Something that is lost if the player gives up.
class ReviveRewardItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Image> itemImg;
  Ref<LocalizationText> itemName;
  Ref<Label> itemNum;
  COMPONENT(ReviveRewardItem, Component, itemImg, itemName, itemNum)

  void Init(const ItemConfig& config);
};

// Offers a second life after a bomb. It lies inside of the exploration's window.
class ExploreReviveWindow : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Object> peopleImg;
  Ref<CanvasGroup> topDesc, middleImg, bottomDesc;
  Ref<Object> middleContent;
  Ref<ReviveRewardItem> reviveRewardItem;
  Ref<Label> reviveTime;
  Ref<RewardAdButton> reviveBtn;
  Ref<Object> giveUpBtn;
  COMPONENT(ExploreReviveWindow, Component, peopleImg, topDesc, middleImg, bottomDesc, middleContent,
            reviveRewardItem, reviveTime, reviveBtn, giveUpBtn)
  METHODS(ExploreReviveWindow, Revive, GiveUpBtnClick)

  void SetParent(ExploreWindow* window);
  void Init(const std::vector<ItemConfig>& rewardList);
  void GiveUpBtnClick();

 private:
  void Revive();
  void Appear();

  Ref<ExploreWindow> exploreWindow;
};

}  // namespace Tamber
