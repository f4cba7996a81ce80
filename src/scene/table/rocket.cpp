#include "scene/table/rocket.h"

#include "app/events/feature_events.h"
#include "app/events/showroom_events.h"
#include "data/constants/rocket_scene_module_config.h"
#include "data/constants/store_scene_module_config.h"
#include "data/constants/table_module_config.h"
#include "data/tables/car_config_accessor.h"
#include "engine/objects/template.h"
#include "framework/localization_mgr.h"
#include "framework/skeleton_anim_util.h"
#include "scene/sequence/dark_stage.h"
#include "scene/sequence/rocket_flight.h"
#include "scene/table/car_model.h"
#include "services/car_model_svr.h"
#include "services/car_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/object_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

using Config = RocketSceneModuleConfig;

static constexpr int ALL_LAUNCHES = 3;

Rocket::Rocket() = default;
Rocket::~Rocket() = default;

// ---- What there is to see ----

int Rocket::GetLaunchesDone() const { return CarSvr::INSTANCE->GetRocketData(dishId)->alreadyLaunchNum; }

bool Rocket::HasLaunchedAll() const { return GetLaunchesDone() >= ALL_LAUNCHES; }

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
  int order = baseOrder;
  for (auto* picture : parkedCar->AllBelow<SpriteRenderer>(true)) picture->sortingOrder = order++;
  ShowCatWalk();
}

void Rocket::AddEvent() {
  Table::AddEvent();
  CarEventHolder::ROCKET_UPGRADE_EVENT.AddListener(this, &Rocket::CheckShowOrHideRocketHeight);
  CarEventHolder::ROCKET_LAUNCH_EVENT.AddListener(this, &Rocket::CheckShowOrHideRocketHeight);
  CarEventHolder::ROCKET_LAUNCH_EVENT.AddListener(this, &Rocket::RocketLaunch);
  EasterEggEventHolder::ON_RECEIVE_EASTER_EGG.AddListener(this, &Rocket::ShowCatWalk);
  constexpr int BEFORE_THE_KITCHEN = SpriteSortOrderModuleConfig::FAN - 1;  // which stands behind them
  for (int i = 0; i < std::ssize(catWalkList); ++i) {
    auto* mask = catWalkList[static_cast<std::size_t>(i)]->GetBelow<ClickMask>(true);
    mask->SetLayerOrder(BEFORE_THE_KITCHEN);
    mask->AddClickEvent(this, [=, this] { OpenDispatchWindow(i); });
  }
}

void Rocket::ChangeCurShowStandArmature() {
  SkeletonAnimUtil::ChangeSkin(arenaDB, Config::GetShowStandAnim(GetStageId() - 1), nullptr, false);
  CheckShowOrHideRocketHeight();
}

void Rocket::ChangeCurCarSprite() {
  const int launches = GetLaunchesDone();
  SkeletonAnimUtil::ChangeSkin(carDB, std::to_string(Config::GetRocketIdByLaunchNum(launches)), nullptr,
                               false);
  carDB->GetObject().SetActive(!IsYoung() && !HasLaunchedAll());
  parkedCar->SetActive(HasLaunchedAll());
  SkeletonAnimUtil::PlayAnim(carDB, Config::GetRocketStopAnim(launches, GetAnimationStage()), 1);
}

void Rocket::CheckShowOrHideRocketHeight() {
  const int level = CarSvr::INSTANCE->GetRocketData(dishId)->level;
  const int hidden =
      CarConfigAccessor::INSTANCE->GetRocketConfig(dishId)->HideFloorNumInCloud(GetLaunchStage(), level);
  rocketHeightNumber->text = LocalizationMgr::INSTANCE->Format("rocket_floors", hidden);
  rocketHeightNumber->GetObject().GetParent()->SetActive(hidden > 0 && !HasLaunchedAll());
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
  spotlight = std::make_unique<DarkStage>();
  spotlight->Add(&figure.GetObject());
  spotlight->LiftIn(figure.GetDuration(animation));
  SkeletonAnimUtil::PlayAnim(&figure, animation, 1, [this, complete = std::move(complete)] {
    spotlight = nullptr;
    complete();
  });
}

// ---- Platforms ----

void Rocket::ShowCatWalk() {
  for (int i = 0; i < CarModelSvr::INSTANCE->GetOpenPlatformNumber(dishId); ++i) {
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
  const int launch = GetLaunchesDone(), finished = launch - 1;
  SkeletonAnimUtil::ChangeSkin(carDB, std::to_string(Config::GetRocketIdByLaunchNum(finished)), nullptr,
                               false);
  SkeletonAnimUtil::PlayAnim(carDB, Config::GetRocketStopAnim(finished, Config::FLOOR_NUMBER), 1);
  auto* flight = Instantiate<RocketFlight>("Prefab/StoreScene/RocketFlight", &GetObject());
  if (!flight) return ClearThePad();
  flight->Play(*carDB, launch, [this] { ClearThePad(); });
}

// Makes room for the next rocket.
void Rocket::ClearThePad() {
  carDB->GetObject().SetLocalPosition({});
  ChangeCurCarSprite();
  ShowCatWalk();
  if (!WindowMgr::instance) return;
  constexpr float TOAST_SECONDS = 4;
  WindowMgr::instance->ShowNormalToast("rocket_launch_done", true, TOAST_SECONDS);
  if (!HasLaunchedAll()) return;
  const auto whenFree = WindowMgr::instance->CreateWaitUntilCanShowAction(true, TOAST_SECONDS);
  whenFree([] { Open("RocketSceneFinishWindow"); });
}

}  // namespace Tamber
