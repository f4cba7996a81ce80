#pragma once

#include "data/records/car_model_total_data.h"
#include "data/tables/car_model_config.h"
#include "engine/armature/armature.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/price_button.h"
#include "kit/reward_ad_button.h"
#include "kit/star_row.h"

namespace Tamber {

// A car model of the collection, who learns here for coins, diamonds or an advertisement.
class CarModelDetailWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<LocalizationText> title, descriptionText, upgradeLevelBtnText;
  Ref<Armature> carModelAnim;
  Ref<StarRow> stars;
  Ref<Label> curCarModelLevelText, curLevelAddPriceText, nextLevelAddPriceText, curStarLevelProfitPercentText;
  Ref<Label> upgradeProgressText;
  Ref<Image> upgradeProgressBarImg;
  Ref<Image> curStarImg, nextStarImg;    // as many stars as there are, and one more
  Ref<Object> upgradeView, fullStarImg;  // one of them: the way to the next star, or that there is none
  Ref<Object> nextLevel;                 // what it would bring
  Ref<LocalizationText> maxLevelTitle;   // in its place when there is nothing to buy
  Ref<PriceButton> upgradeLevelBtn;
  Ref<Object> upgradeBtnRedDotImg;
  Ref<RewardAdButton> adBtn;
  COMPONENT(CarModelDetailWindow, WindowBase, title, descriptionText, upgradeLevelBtnText, carModelAnim,
            stars, curCarModelLevelText, curLevelAddPriceText, nextLevelAddPriceText,
            curStarLevelProfitPercentText, upgradeProgressText, upgradeProgressBarImg, curStarImg,
            nextStarImg, upgradeView, fullStarImg, nextLevel, maxLevelTitle, upgradeLevelBtn,
            upgradeBtnRedDotImg, adBtn)
  METHODS(CarModelDetailWindow, OnUpgradeLevelBtnClick, UpgradeForAd, OnCarModelClick, OnCloseBtnClick)

  void Init(const CarModelDetailConfig& config);
  void OnUpgradeLevelBtnClick();
  void UpgradeForAd() { DoUpgrade(false); }
  void OnCarModelClick();
  void OnCloseBtnClick() override;

 private:
  void Refresh();
  void RefreshStars();
  void RefreshButtons();
  void DoUpgrade(bool reduce);

  const CarModelDetailConfig* modelDetailConfig = nullptr;
  std::shared_ptr<CarModelData> modelData;
};

}  // namespace Tamber
