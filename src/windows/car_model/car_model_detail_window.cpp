#include "windows/car_model/car_model_detail_window.h"

#include <fmt/format.h>

#include <algorithm>

#include "app/analysis_mgr.h"
#include "app/events/user_events.h"
#include "data/constants/ad_names.h"
#include "data/constants/car_model_module_config.h"
#include "engine/drawing/sprite.h"
#include "framework/localization_mgr.h"
#include "services/car_model_svr.h"
#include "shell/ad_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

constexpr float TOAST_SECONDS = 2.5f;

const CarModelUpgradeConfig* StepOf(int level) {
  return CarModelConfigAccessor::INSTANCE->GetCarModelUpgradeConfigByLevel(level);
}

Sprite* GetStarCountSprite(int stars) {
  constexpr int MOST = 5;
  return FindSprite(fmt::format("texture/window/stars_{}", std::clamp(stars, 1, MOST)));
}

std::string AddedPrice(int level) {
  const CarModelUpgradeConfig* step = StepOf(level);
  return step ? "+" + step->addCarPrice.GetShowString() : "";
}

}  // namespace

void CarModelDetailWindow::Init(const CarModelDetailConfig& config) {
  modelDetailConfig = &config;
  modelData = CarModelSvr::INSTANCE->GetCarModelData(config.id);
  title->SetKeyWithParam(config.GetName());
  descriptionText->SetKeyWithParam(config.GetDescription());
  carModelAnim->Show(std::to_string(config.id));
  carModelAnim->SetPartVisible("sign", false);  // the heart would rise over the name
  carModelAnim->flipX = true;
  carModelAnim->Play(CarModelModuleConfig::STAND_ANIM_NAME, 0);
  Refresh();
  UserEventHolder::ON_COIN_CHANGE_NO_PARAM.AddListener(this, &CarModelDetailWindow::Refresh);
  UserEventHolder::ON_LEVEL_CHANGE_NO_PARAM.AddListener(this, &CarModelDetailWindow::Refresh);
  AdMgr::ShowBannerAd(BannerAdControlName::FEATURE_DISH_DETAIL);
}

// ---- What there is to see ----

void CarModelDetailWindow::Refresh() {
  curCarModelLevelText->SetText(fmt::format("Lv.{}", modelData->level));
  curLevelAddPriceText->SetText(AddedPrice(modelData->level));
  nextLevelAddPriceText->SetText(AddedPrice(CarModelSvr::INSTANCE->GetLevelOffer(modelData->id).level));
  RefreshStars();
  RefreshButtons();
}

void CarModelDetailWindow::RefreshStars() {
  const int star = modelData->star;
  stars->Show(modelDetailConfig->GetShownStars(star, modelData->number));
  curStarLevelProfitPercentText->SetText(fmt::format("+{}%", modelDetailConfig->GetProfitPercent(star)));
  const bool isFull = modelDetailConfig->ReachMaxStar(star);
  fullStarImg->SetActive(isFull);
  upgradeView->SetActive(!isFull);
  if (isFull) return;
  curStarImg->SetSprite(GetStarCountSprite(star));
  nextStarImg->SetSprite(GetStarCountSprite(star + 1));
  const int need = modelDetailConfig->GetUpgradeNeedNumber(star);
  upgradeProgressBarImg->fillAmount =
      std::min(static_cast<float>(modelData->number) / static_cast<float>(need), 1.0f);
  upgradeProgressText->SetText(fmt::format("{}/{}", modelData->number, need));
}

void CarModelDetailWindow::RefreshButtons() {
  const CarModelUpgradeConfig& step = *StepOf(modelData->level);
  const bool isAtEnd = CarModelSvr::INSTANCE->ReachCarModelMaxLevel(modelData->id);
  const bool isFull = isAtEnd || CarModelSvr::INSTANCE->ReachCarModelLevelUserLevel(modelData->id);
  const bool costsDiamonds = step.upgradeCostType == ItemTypeEnum::DIAMOND;
  upgradeLevelBtn->SetClosed(isFull);
  upgradeLevelBtn->SetPrice(step.upgradeCostType, CarModelSvr::INSTANCE->GetLevelOffer(modelData->id).cost);
  upgradeLevelBtnText->SetKeyWithParam(costsDiamonds ? "car_model_upgrade_level"
                                                     : "common_click_once_upgrade");
  nextLevel->SetActive(!isFull);
  maxLevelTitle->GetObject().SetActive(isFull);
  maxLevelTitle->SetKeyWithParam(isAtEnd ? "car_model_full_level" : "car_model_wait_for_level");
  const bool isForAd = !isFull && costsDiamonds &&
                       modelData->level <= CarModelModuleConfig::CAR_MODEL_CAN_UPGRADE_LEVEL_BY_AD_MAX_LEVEL;
  adBtn->GetObject().SetActive(isForAd);
  upgradeBtnRedDotImg->SetActive(!isForAd &&
                                 CarModelSvr::INSTANCE->CheckCarModelUpgradeNotice(modelData->id));
}

// ---- Taps ----

void CarModelDetailWindow::OnUpgradeLevelBtnClick() {
  CarModelSvr& models = *CarModelSvr::INSTANCE;
  const int id = modelData->id;
  const auto explain = [](const char* key) {
    WindowMgr::instance->ShowNormalToast(key, true, TOAST_SECONDS);
  };
  if (models.CheckCarModelUpgradeCostLack(id)) {
    const bool costsDiamonds = StepOf(modelData->level)->upgradeCostType == ItemTypeEnum::DIAMOND;
    return explain(costsDiamonds ? "tips_lack_of_diamond" : "tips_lack_of_coin");
  }
  if (models.ReachCarModelLevelUserLevel(id)) return explain("car_model_upgrade_need_user_level");
  if (models.ReachCarModelMaxLevel(id) || upgradeLevelBtn->RefusesNewPrice()) return;
  AnalysisMgr::SendUserBehaviorEvent("UpgradeCarModelLevel",
                                     {{"carModelId", id}, {"carModelLevel", modelData->level}});
  DoUpgrade(true);
}

void CarModelDetailWindow::DoUpgrade(bool reduce) {
  const BigNumber before = StepOf(modelData->level)->addCarPrice;
  if (CarModelSvr::INSTANCE->UpgradeCarModelLevel(modelData->id, reduce) <= 0) return;
  const BigNumber gain = StepOf(modelData->level)->addCarPrice - before;
  WindowMgr::instance->ShowNormalToast(
      LocalizationMgr::INSTANCE->Format("car_model_upgrade_level_tip", modelData->level,
                                        gain.GetShowString()),
      false, TOAST_SECONDS);
  Refresh();
  OnCarModelClick();
}

void CarModelDetailWindow::OnCarModelClick() {
  carModelAnim->Play(CarModelModuleConfig::SHOW_LOVE_ANIM_NAME, 1);
  carModelAnim->CallWhenComplete([figure = carModelAnim] {
    if (figure) figure->Play(CarModelModuleConfig::STAND_ANIM_NAME, 0);
  });
}

void CarModelDetailWindow::OnCloseBtnClick() {
  if (IsClosing()) return;
  Close();
  AdMgr::HideBannerAd(BannerAdControlName::FEATURE_DISH_DETAIL);
}

}  // namespace Tamber
