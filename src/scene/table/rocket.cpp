#include "scene/table/rocket.h"

#include "app/events/feature_events.h"
#include "app/events/showroom_events.h"
#include "data/constants/rocket_scene_module_config.h"
#include "data/constants/table_module_config.h"
#include "data/tables/car_config_accessor.h"
#include "effects/count_effect_window.h"
#include "effects/effect_mgr.h"
#include "engine/time/tween_functions.h"
#include "framework/localization_mgr.h"
#include "framework/skeleton_anim_util.h"
#include "scene/home_screen.h"
#include "scene/sequence/spotlight.h"
#include "scene/table/car_model.h"
#include "services/car_model_svr.h"
#include "services/car_svr.h"
#include "services/easter_egg_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/object_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber::inline Scene {

using Config = RocketSceneModuleConfig;

Rocket::Rocket() = default;
Rocket::~Rocket() = default;

// ---- What there is to see ----

int Rocket::GetLaunchesDone() const { return CarSvr::INSTANCE->GetRocketData(dishId)->alreadyLaunchNum; }

int Rocket::GetLaunchStage() const { return CarSvr::INSTANCE->GetRocketLaunchStage(dishId); }

int Rocket::GetStageId() const {
  return carConfig->GetStageId(CarSvr::INSTANCE->GetRocketData(dishId)->level);
}

bool Rocket::IsYoung() const {
  return GetLaunchStage() == 1 && GetStageId() <= static_cast<int>(Config::SHOW_STAND_ANIM_LIST.size());
}

// Counts the floors of the present rocket from 0. The first one stands on a pad that took three stages to
// build.
int Rocket::GetAnimationStage() const {
  static constexpr int STAGES_OF_PAD = 4;
  const int launchStage = GetLaunchStage();
  if (!CarSvr::INSTANCE->CheckCurrentLaunchStageRocketCarIsUnlock(dishId, launchStage)) return 0;
  const int level = CarSvr::INSTANCE->GetRocketData(dishId)->level;
  const int stage =
      CarConfigAccessor::INSTANCE->GetRocketConfig(dishId)->GetAnimateStageId(launchStage, level);
  return launchStage == 1 ? stage - STAGES_OF_PAD : stage;
}

void Rocket::ComInit() {
  carModelList.resize(catWalkList.size());
  Table::ComInit();
  for (Object* platform : catWalkList) {
    for (auto* picture : platform->AllBelow<SpriteRenderer>(true)) picture->sortingOrder = baseOrder + 1;
    platform->SetActive(false);
  }
  ShowCatWalk();
}

void Rocket::AddEvent() {
  Table::AddEvent();
  CarEventHolder::ROCKET_UPGRADE_EVENT.AddListener(this, &Rocket::CheckShowOrHideRocketHeight);
  CarEventHolder::ROCKET_LAUNCH_EVENT.AddListener(this, &Rocket::CheckShowOrHideRocketHeight);
  CarEventHolder::ROCKET_LAUNCH_EVENT.AddListener(this, &Rocket::RocketLaunch);
  EasterEggEventHolder::ON_RECEIVE_EASTER_EGG.AddListener(this, &Rocket::ShowCatWalk);
  for (int i = 0; i < std::ssize(catWalkList); ++i) {
    auto* mask = catWalkList[static_cast<std::size_t>(i)]->GetBelow<ClickMask>(true);
    mask->AddClickEvent(this, [=, this] { OpenDispatchWindow(i); });
  }
}

void Rocket::ChangeCurShowStandArmature() {
  SkeletonAnimUtil::ChangeSkin(arenaDB, Config::GetShowStandAnim(GetStageId() - 1), nullptr, false);
  CheckShowOrHideRocketHeight();
}

void Rocket::ChangeCurCarSprite() {
  static constexpr int ALL_LAUNCHES = 3;
  const int launches = GetLaunchesDone();
  SkeletonAnimUtil::ChangeSkin(carDB, std::to_string(Config::GetRocketIdByLaunchNum(launches)), nullptr,
                               false);
  carDB->GetObject().SetActive(!IsYoung() && launches < ALL_LAUNCHES);
  SkeletonAnimUtil::PlayAnim(carDB, Config::GetRocketStopAnim(launches, GetAnimationStage()), 1);
}

void Rocket::CheckShowOrHideRocketHeight() {
  const int level = CarSvr::INSTANCE->GetRocketData(dishId)->level;
  const int hidden =
      CarConfigAccessor::INSTANCE->GetRocketConfig(dishId)->HideFloorNumInCloud(GetLaunchStage(), level);
  rocketHeightNumber->text = LocalizationMgr::INSTANCE->Format("rocket_floors", hidden);
  rocketHeightNumber->GetObject().GetParent()->SetActive(hidden > 0);
}

BigNumber Rocket::GetExtraSellCoin() const {
  return CarSvr::INSTANCE->GetRocketCarCarModelAndSkinDiffSellCoin(dishId);
}

// ---- Growing ----

void Rocket::ShowUnlockAni(Action) {
  GetObject().SetActive(true);
  ChangeCurCarSprite();
}

void Rocket::ShowUpgradeAni(Action action) {
  const auto finish = [=, this] {
    if (action) action();
    ShowCarUpgradeText();
  };
  if (IsYoung()) {
    ChangeCurShowStandArmature();
    return PlayHighlighted(*arenaDB, TableAniModuleConfig::ARENA_ANI_NAME_BOUNCE, finish);
  }
  const int launches = GetLaunchesDone(), stage = GetAnimationStage();
  if (!Config::NeedShowUpgradeAnim(launches, stage)) return finish();
  carDB->GetObject().SetActive(true);
  PlayHighlighted(*carDB, Config::GetRocketUpgradeAnim(launches, stage), finish);
}

void Rocket::PlayHighlighted(Armature& figure, const std::string& animation, Action complete) {
  spotlight = std::make_unique<Spotlight>();
  spotlight->Add(&figure.GetObject());
  SkeletonAnimUtil::PlayAnim(&figure, animation, 1, [this, complete = std::move(complete)] {
    spotlight = nullptr;
    complete();
  });
}

// ---- Platforms ----

void Rocket::ShowCatWalk() {
  const int open = GetLaunchStage() + EasterEggSvr::INSTANCE->GetEasterEggCarModelPlatformNum();
  for (int i = 0; i < std::min<int>(open, static_cast<int>(catWalkList.size())); ++i) {
    catWalkList[static_cast<std::size_t>(i)]->SetActive(true);
  }
}

int Rocket::GetHaveCarModelCatWalkIndex() const {
  for (int i = 0; i < std::ssize(catWalkList); ++i) {
    if (CarModelSvr::INSTANCE->GetCarModelDispatchDataByCarIdAndPlatformId(dishId, i + 1)) return i;
  }
  return -1;
}

void Rocket::CheckShowOrHideCarModel(bool needAnim, Action action) {
  for (int i = 0; i < std::ssize(catWalkList); ++i) CheckShowOrHideCarModelRocket(i, needAnim, action);
}

void Rocket::CheckShowOrHideCarModelRocket(int catWalkIndex, bool needAnim, Action action) {
  HideCarModel(catWalkIndex);
  const auto dispatch =
      CarModelSvr::INSTANCE->GetCarModelDispatchDataByCarIdAndPlatformId(dishId, catWalkIndex + 1);
  if (!dispatch) return;
  Object* platform = catWalkList[static_cast<std::size_t>(catWalkIndex)];
  carModelList[static_cast<std::size_t>(catWalkIndex)] =
      PlaceCarModel(dispatch->carModelId, platform, baseOrder + 3, needAnim, action);
}

void Rocket::HideCarModel(int catWalkIndex) {
  Ref<CarModel>& model = carModelList[static_cast<std::size_t>(catWalkIndex)];
  if (model) model->Remove();
  model = nullptr;
}

// ---- The launch ----

void Rocket::RocketLaunch() {
  auto* window = WindowMgr::instance ? WindowMgr::instance->Show<CountEffectWindow>(1) : nullptr;
  if (!window) return TakeOff();
  window->StartCountDown(Config::LAUNCH_NEED_COUNT_DOWN,
                         LocalizationMgr::INSTANCE->GetLocalizationText("rocket_launch_go"), 200, "FFFFFF",
                         "000000", 1, 1);
  window->onWindowRemove.AddListener(this, [this](WindowBase*) { TakeOff(); });
}

void Rocket::TakeOff() {
  static constexpr double BETWEEN_SHAKES = 0.5;
  carDB->GetObject().SetActive(true);
  spotlight = std::make_unique<Spotlight>(true);
  spotlight->Add(&carDB->GetObject());
  smoke->Play();
  AudioMgr::instance->PlayRepeatEffect(AudioEffectEnum::LAUNCH_ROCKET, 2, 4, 1);
  rumble = CallEvery(0, BETWEEN_SHAKES, [] { EffectMgr::instance->PlayShakeCameraAnim(); });
  SkeletonAnimUtil::PlayAnim(carDB, Config::ROCKET_BEFORE_FLY_ANIM_NAME, 1, [this] { Rise(); });
}

void Rocket::Rise() {
  static constexpr float HEIGHT = 15, SECONDS = 5;
  static constexpr double SMOKE_SECONDS = 1.5;
  CallLater(SMOKE_SECONDS, [this] { smoke->Stop(); });
  SkeletonAnimUtil::PlayAnim(carDB, Config::ROCKET_FLY_ANIM_NAME, -1);
  tween::LocalMoveY(&carDB->GetObject(), HEIGHT, SECONDS)->SetEase(Ease::IN_CUBIC)->OnComplete([this] {
    ArriveInSpace();
  });
}

void Rocket::ArriveInSpace() {
  static constexpr int ALL_LAUNCHES = 3;
  rumble.Stop();
  spotlight = nullptr;
  carDB->GetObject().SetLocalPosition({});
  ChangeCurCarSprite();
  ShowCatWalk();
  DropLuggage();
  if (WindowMgr::instance) WindowMgr::instance->ShowNormalToast("rocket_launch_done", true, 4);
  if (GetLaunchesDone() >= ALL_LAUNCHES) WindowMgr::instance->Show("RocketSceneFinishWindow", 1);
}

// Five thousand people have left. One suitcase has not.
void Rocket::DropLuggage() {
  static constexpr float SECONDS = 5;
  static constexpr double STAYS = 6;
  const Vec3 from{0.9f, 8}, ground{0.9f, 0.1f};
  lostLuggage->SetActive(true);
  lostLuggage->SetLocalPosition(from);
  lostLuggage->SetLocalRotation({0, 0, -9});
  tween::Rotate(lostLuggage, 9, 1.1f)->SetEase(Ease::IN_OUT_SINE)->SetLoops(6, true);
  tween::LocalMove(lostLuggage, ground, SECONDS)->SetEase(Ease::LINEAR)->OnComplete([this] {
    tween::Kill(lostLuggage);
    lostLuggage->SetLocalRotation({});
    tween::PunchScale(lostLuggage, {0.2f, -0.3f}, 0.5f);
    CallLater(STAYS, [this] { lostLuggage->SetActive(false); });
  });
}

}  // namespace Tamber::inline Scene
