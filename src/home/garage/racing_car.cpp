#include "home/garage/racing_car.h"

#include "app/analysis_mgr.h"
#include "app/events/feature_events.h"
#include "app/events/user_events.h"
#include "data/constants/store_scene_module_config.h"
#include "data/constants/table_module_config.h"
#include "effects/car_upgrade_showing_text.h"
#include "effects/effect_mgr.h"
#include "engine/time/tween_functions.h"
#include "framework/date_util.h"
#include "framework/localization_mgr.h"
#include "framework/random_util.h"
#include "framework/skeleton_anim_util.h"
#include "scene/sequence/unlock_sequences.h"
#include "services/racing_car_svr.h"
#include "shell/object_mgr.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber::Garage {

using enum RacingCarStateEnum;
using AniConfig = TableAniModuleConfig;

namespace {

// Racing cars stand there in their finest look.
constexpr int STAGE = TableModuleConfig::GetMaxStageId();

constexpr Color BRIGHT{1, 1, 1, 1}, DIM{0.62f, 0.56f, 0.68f, 1};

}  // namespace

void RacingCar::Init(const RacingCarConfig& config) {
  racingCarConfig = &config;
  racingCarData = RacingCarSvr::INSTANCE->GetRacingCarDataById(config.id);
  lastState = racingCarData->state;
  carSpriteRenderer->SetSprite(TextureMgr::instance->GetCarSprite(config.iconId, STAGE));
  SkeletonAnimUtil::ChangeSkin(carDB, std::to_string(config.iconId), nullptr, false);
  SetOrderLayer();
  clickMask->AddClickEvent(this, [this] { OnClick(); });
  RacingCarEventHolder::ON_STATE_CHANGE.AddListener(this, &RacingCar::OnCarStateChange);
  const auto refreshText = &RacingCar::RefreshUnlockText;
  AdPlatformEventHolder::ON_AD_COUNT_CHANGE.AddListener(this, refreshText);
  RacingTrophyEventHolder::ON_CHANGE_RACING_TROPHY_NUM.AddListener(this, refreshText);
  LocalizationMgr::SWITCH_LANGUAGE_EVENT.AddListener(this, refreshText);
  Refresh();
}

// Cars further down stand before those behind them.
void RacingCar::SetOrderLayer() {
  constexpr int SIGNS = 1000;  // whoever walks by doesn't hide them
  constexpr float ORDER_BY_HEIGHT = -100;
  const int order = static_cast<int>(GetObject().LocalPosition().y * ORDER_BY_HEIGHT);
  carSpriteRenderer->sortingOrder = carDB->sortingOrder = order;
  engineerDB->sortingOrder = order + 1;
  signs->sortingOrder = SIGNS;
  clickMask->SetLayerOrder(SpriteSortOrderModuleConfig::RACING_CAR);
}

void RacingCar::OnClick() {
  const int id = racingCarConfig->id;
  if (racingCarData->state == CAN_UNLOCK) {
    AnalysisMgr::SendUserBehaviorEvent("UnlockRacingCar", {{"id", std::to_string(id)}});
    if (!RacingCarSvr::INSTANCE->UnlockCar(id)) LogError("unlock racing car fail");
    return;
  }
  AnalysisMgr::SendUserBehaviorEvent("ClickHomeRacingCar", {{"state", NameOf(racingCarData->state)}});
  Open<int>("RacingCarDetailWindow", id);
}

void RacingCar::OnCarStateChange(int carId, RacingCarStateEnum state) {
  if (carId != racingCarConfig->id) return;
  if (std::exchange(lastState, state) == CAN_UNLOCK && state == UNLOCK) {
    CelebrateUnlock();
  } else {
    Refresh();
  }
}

void RacingCar::Refresh() {
  const bool isOpen = lastState == UNLOCK || lastState == REPAIR;
  carSpriteRenderer->GetObject().SetActive(!isOpen);
  carDB->GetObject().SetActive(isOpen);
  carSpriteRenderer->color = lastState == LOCK ? DIM : BRIGHT;
  unlockTextBg->SetActive(lastState == LOCK);
  unlockedImg->SetActive(lastState == CAN_UNLOCK);
  repairPartTrans->SetActive(lastState == REPAIR);
  engineerDB->GetObject().SetActive(lastState == REPAIR);
  habit.Stop();
  switch (lastState) {
    case LOCK:
      return RefreshUnlockText();
    case CAN_UNLOCK:
      habit = CallEvery(0, 2, [this] { Beckon(); });
      return;
    case UNLOCK:
      return ShakeNowAndThen();
    case REPAIR:
      PlayCarAnim(AniConfig::CAR_ANI_NAME_STOP);
      SkeletonAnimUtil::PlayAnim(engineerDB, "repairman", 0);
      habit = CallEvery(0, 1, [this] { RefreshRepair(); });
      return;
  }
  LogError("error racing car state:{0}", static_cast<int>(lastState));
}

void RacingCar::RefreshUnlockText() {
  if (lastState == LOCK)
    unlockText->SetText(RacingCarSvr::INSTANCE->GetCarUnlockTipsStr(racingCarConfig->id));
}

// A part that is fitted meanwhile changes how long the next repair takes, not this one.
void RacingCar::RefreshRepair() {
  const auto rest = static_cast<float>(racingCarData->remainRepairTimeMs);
  const auto all = static_cast<float>(RacingCarSvr::INSTANCE->CalRacingCarRepairTimeMs(racingCarConfig->id));
  repairProgressBarImg->fillAmount = std::clamp(1 - rest / all, 0.0f, 1.0f);
  repairDescText->SetNonLocalizationParam({DateUtil::ConvertMilliSecond(racingCarData->remainRepairTimeMs)});
}

void RacingCar::Beckon() {
  tween::Kill(unlockedImg, true);
  tween::PunchRotation(unlockedImg, -20, 1, 5, 2)->SetEase(Ease::LINEAR);
}

void RacingCar::ShakeNowAndThen() {
  using Times = TableModuleConfig;
  const double seconds =
      RandomUtil::RandomInclude(Times::CAR_STAND_BY_ANIM_MIN_INTERVAL, Times::CAR_STAND_BY_ANIM_MAX_INTERVAL);
  PlayCarAnim(AniConfig::CAR_ANI_NAME_STOP);
  habit = CallEvery(seconds, seconds, [this] {
    PlayCarAnim(AniConfig::CAR_ANI_NAME_SHAKE, [this] { PlayCarAnim(AniConfig::CAR_ANI_NAME_STOP); });
  });
}

void RacingCar::PlayCarAnim(const char* name, std::function<void()> complete) {
  const std::string version = std::to_string(TableModuleConfig::GetCarVersionByStageId(STAGE));
  const int times = complete ? 1 : -1;
  SkeletonAnimUtil::PlayAnim(carDB, name + version, times, std::move(complete));
}

// ---- A new car ----

void RacingCar::CelebrateUnlock() {
  habit.Stop();
  unlockedImg->SetActive(false);
  carSpriteRenderer->GetObject().SetActive(false);
  const auto land = [this] {
    carDB->GetObject().SetActive(true);
    PlayCarAnim(AniConfig::CAR_ANI_NAME_LAND, [this] { PlayCarAnim(AniConfig::CAR_ANI_NAME_STOP); });
  };
  const auto complete = [this] {
    ShowName();
    Refresh();
  };
  UnlockSequences::PlayRacingCarUnlockEffect(GetObject(), carSpriteRenderer->GetSprite(), land, complete);
}

void RacingCar::ShowName() {
  constexpr Vec3 ABOVE{0, 1.8f};
  auto* text = ObjectMgr::instance->Get<CarUpgradeShowingText>(&EffectMgr::instance->GetObject());
  if (!text) return;
  text->Play(LocalizationMgr::INSTANCE->GetLocalizationText(racingCarConfig->GetName()), 1,
             EffectMgr::instance->GetStoreSceneToUIPos(GetObject().Position() + ABOVE));
}

}  // namespace Tamber::Garage
