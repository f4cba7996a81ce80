#include "home/staff_button/bottom_upgrade_btn.h"

#include <fmt/format.h>
#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "app/game_views.h"
#include "effects/effect_mgr.h"
#include "engine/drawing/sprite.h"
#include "engine/ui/ui_tweens.h"
#include "framework/image_util.h"
#include "home/buying_round.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void BottomUpgradeBtn::Init() {
  dataHolder = &BottomUpgradeBtnDataHolder::Of(btnType);
  icon->SetSprite(FindSprite(iconSprite));
  OnSceneChange();
  mainBtn->onClick.AddListener(this, &BottomUpgradeBtn::OnUpgradeBtnClick);
  UserEventHolder::ON_COIN_CHANGE_NO_PARAM.AddListener(this, &BottomUpgradeBtn::RefreshBtnState);
  StoreSceneSwitchEventHolder::ON_STORE_SCENE_SWITCH.AddListener(this, &BottomUpgradeBtn::OnSceneChange);
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, &BottomUpgradeBtn::OnSceneChange);
}

void BottomUpgradeBtn::OnSceneChange() {
  UpdateData();
  RefreshShowState();
}

void BottomUpgradeBtn::UpdateData() {
  dataHolder->Init();
  titleText->SetKeyWithParam(dataHolder->GetTitle());
  attributeText->SetKeyWithNonLocalizationParam(dataHolder->GetAttributeDesc(),
                                                {dataHolder->GetAttributeNumText()});
  levelText->SetText(fmt::format("Lv.{}", dataHolder->GetCurLevelIndex()));
  if (levelProgressBarTween) levelProgressBarTween->Kill();
  levelProgressBarTween =
      ImageUtil::DOFillAmountBySpeed(levelProgressBarCompleteImg, dataHolder->GetProgressBarFillAmount(), 1);
  curNeedCoinNumText->SetText(dataHolder->GetCurCostCoin().GetShowString());
  RefreshBtnState();
}

void BottomUpgradeBtn::RefreshBtnState() {
  const bool isUnlock = StoreSceneSvr::INSTANCE->CheckSceneIsUnlock(dataHolder->GetSceneId());
  const bool isFinished = isUnlock && ReachMaxLevel();
  const bool isOnSale = isUnlock && !isFinished;
  finishLayout->SetActive(isFinished);
  notFinishLayout->SetActive(isOnSale);
  sceneLockLayout->SetActive(!isUnlock);
  levelProgressBarLayout->SetActive(isOnSale);
  mainBtn->interactable = isOnSale;
  mainBtn->turnsGrey = !isFinished;

  const std::string& face = isFinished                                  ? finishBtnSprite
                            : !CanClick()                               ? notEnoughMoneyBtnSprite
                            : dataHolder->IsThisLevelUnlockNumUpgrade() ? unlockNumBtnSprite
                                                                        : enoughMoneyBtnSprite;
  bottomBtnImg->SetSprite(FindSprite(face));
}

void BottomUpgradeBtn::RefreshShowState() {
  GetObject().SetActive(StoreSceneSvr::INSTANCE->CheckSceneIsUnlock(dataHolder->GetSceneId()));
}

bool BottomUpgradeBtn::CanClickIgnoreCoin() const {
  return StoreSceneSvr::INSTANCE->CheckSceneIsUnlock(dataHolder->GetSceneId()) && !ReachMaxLevel();
}

bool BottomUpgradeBtn::CanClick() const {
  return CanClickIgnoreCoin() && UserSvr::INSTANCE->GetCoin() >= dataHolder->GetCurCostCoin();
}

bool BottomUpgradeBtn::CanNotClickBecauseCoinNotEnough() const {
  return CanClickIgnoreCoin() && UserSvr::INSTANCE->GetCoin() < dataHolder->GetCurCostCoin();
}

void BottomUpgradeBtn::OnUpgradeBtnClick() {
  LogInfo("UpgradeBtnClick");
  if (CanNotClickBecauseCoinNotEnough()) {
    AudioMgr::instance->PlayEffect(AudioEffectEnum::NORMAL_CLICK, AudioMgr::DEFAULT_VOLUME);
    return BuyingRound::LackCoins(mainBtn->GetObject(), dataHolder->GetCurCostCoin());
  }
  if (!CanClick()) return;
  const bool isUnlockStep = dataHolder->IsThisLevelUnlockNumUpgrade();
  const std::string unlockText = dataHolder->GetUnlockNumUpgradeDesc();
  if (!dataHolder->OnClick()) return;
  BuyingRound::Bought();
  AudioMgr::instance->PlayEffect(AudioEffectEnum::ATTRIBUTE_UPGRADE, AudioMgr::DEFAULT_VOLUME);
  UpdateData();
  if (isUnlockStep) {
    WindowMgr::instance->ShowTipsToast(unlockText, true, 0.7f);
    EffectMgr::instance->PlayBottomBtnClickYellowEffect(GetObject().Position());
  } else {
    CelebrateLevel();
  }
  gameViews.tryFinishGame();
}

void BottomUpgradeBtn::CelebrateLevel() {
  if (scaleTweener) scaleTweener->Complete();
  scaleTweener = tween::PunchScale(&GetObject(), {0.2f, 0.2f, 0.2f}, 0.3f, 1);
  effectImg->SetAlpha(1);
  tween::Fade(effectImg, 0, 0.4f);
}

}  // namespace Tamber
