#include "windows/hot_sell/hot_sell_fever_window.h"

#include "data/constants/car_model_module_config.h"
#include "data/constants/hot_sell_module_config.h"
#include "data/constants/table_module_config.h"
#include "effects/effect_mgr.h"
#include "engine/ui/ui_tweens.h"
#include "framework/skeleton_anim_util.h"
#include "home/hot_sell/hot_sell_mgr.h"
#include "scene/store_scene_facade.h"
#include "scene/store_scene_mgr.h"
#include "scene/table/car_model.h"
#include "scene/table/car_model_mgr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

namespace {

constexpr float FADE_SECONDS = 0.6f;

// Where the models of the showroom in view will dance.
std::vector<Vec2> FindDanceFloor() {
  std::vector<Vec2> places;
  const StoreSceneInner* inner = StoreSceneMgr::instance ? StoreSceneMgr::instance->GetCurInner() : nullptr;
  const StoreSceneFacade* facade = inner ? inner->GetFacade() : nullptr;
  if (!facade || !facade->carModelMgr) return places;
  for (CarModel* model : facade->carModelMgr->GetCurCarModelList()) {
    places.push_back(EffectMgr::instance->GetStoreSceneToUIPos(model->GetObject().Position()));
  }
  return places;
}

}  // namespace

void HotSellFeverWindow::OnStart() {
  InitCarModel();
  ShowTitle();
  DropCars();
  SendModelsToTheShowroom();
}

void HotSellFeverWindow::InitCarModel() {
  carModelAniCtrlList = carModelAniHolder->AllBelow<Armature>(true);
  for (std::size_t i = 0; i < carModelAniCtrlList.size(); ++i) {
    Armature*& model = carModelAniCtrlList[i];
    const bool isFlipped = model->flipX;
    const int id = HotSellModuleConfig::GetHotSellCarModelIdByIndex(static_cast<int>(i));
    model = SkeletonAnimUtil::ChangeSkin(model, std::to_string(id), nullptr, true);
    model->flipX = isFlipped;
    model->Play(CarModelModuleConfig::GetCarModelAniName(CarModelAnimEnum::STAND), 1);
  }
}

// The title blazes up and burns out; the darkness behind it stays a little longer, until the lights of the party are on,
// and then the window goes.
void HotSellFeverWindow::ShowTitle() {
  constexpr float DARKNESS = 0.7f, DARKEN_SECONDS = 0.25f, GROW_SECONDS = 0.5f, STAY_SECONDS = 1;
  AudioMgr::instance->PlayEffect(AudioEffectEnum::SPRINKLE_FLOWER, 1);
  bgImage->SetAlpha(0);
  tween::Fade(bgImage, DARKNESS, DARKEN_SECONDS);
  for (CanvasGroup* group : {lightTrans.Get(), titleTrans.Get()}) {
    group->GetObject().SetLocalScale({});
    tween::Scale(&group->GetObject(), 1, GROW_SECONDS)->SetEase(Ease::OUT_BACK)->OnComplete([=] {
      tween::Fade(group, 0, FADE_SECONDS)->SetEase(Ease::IN_CUBIC);
    });
  }
  CallLater(GROW_SECONDS + STAY_SECONDS, [] { HotSellMgr::instance->party->LightUp(); });
  CallLater(GROW_SECONDS, [this] {
    tween::Fade(bgImage, 0, FADE_SECONDS)->SetDelay(STAY_SECONDS)->OnComplete([this] {
      CallLater(0.5, [this] { Remove(); });
    });
  });
}

void HotSellFeverWindow::DropCars() {
  constexpr double LANDING = 0.3;
  const int version = TableModuleConfig::GetCarVersionByStageId(TableModuleConfig::GetMaxStageId());
  for (Armature* car : carAniHolder->GetObject().AllBelow<Armature>(true)) {
    SkeletonAnimUtil::PlayAnim(car, TableAniModuleConfig::CAR_ANI_NAME_BOUNCE + std::to_string(version), 1,
                               [this] { tween::Fade(carAniHolder, 0, FADE_SECONDS); });
  }
  CallLater(LANDING, [] { EffectMgr::instance->PlayShakeCameraAnim(); });
}

void HotSellFeverWindow::SendModelsToTheShowroom() {
  constexpr float STEP_DOWN = 0.4f, STEP_SECONDS = 0.6f;
  const float lower = carModelAniHolder->Position().y - STEP_DOWN;
  tween::MoveY(carModelAniHolder, lower, STEP_SECONDS)->OnComplete([this] {
    const std::vector<Vec2> places = FindDanceFloor();
    for (std::size_t i = 0; i < carModelAniCtrlList.size(); ++i) {
      Leap(*carModelAniCtrlList[i], i < places.size() ? std::optional(places[i]) : std::nullopt);
    }
  });
}

// Cheers, and is off to its place; without one, home.
void HotSellFeverWindow::Leap(Armature& model, std::optional<Vec2> place) {
  constexpr float CHEER_SECONDS = 1, WAY_SECONDS = 0.5f, HEIGHT = 1;
  Object* figure = &model.GetObject();
  SkeletonAnimUtil::PlayAnim(&model, CarModelModuleConfig::GetCarModelAniName(CarModelAnimEnum::SHOW_LOVE),
                             1);
  const auto way = place ? tween::Jump(figure, *place, HEIGHT, 1, WAY_SECONDS)
                         : tween::Scale(figure, 0, WAY_SECONDS)->SetEase(Ease::IN_BACK);
  way->SetDelay(CHEER_SECONDS);
}

}  // namespace Tamber
