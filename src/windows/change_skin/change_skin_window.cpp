#include "windows/change_skin/change_skin_window.h"

#include <fmt/format.h>
#include "app/analysis_mgr.h"
#include "app/events/feature_events.h"
#include "data/tables/easter_egg_config.h"
#include "data/tables/scene_config.h"
#include "engine/objects/template.h"
#include "engine/ui/button.h"
#include "engine/ui/rect.h"
#include "engine/ui/ui_tweens.h"
#include "framework/skeleton_anim_util.h"
#include "services/easter_egg_svr.h"
#include "services/store_scene_svr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void ChangeSkinWindow::Init(int sceneId, int) {
  nowSceneId = sceneId;
  RefreshAllSceneBtn();
  RefreshHammerNumber(0);
  EasterEggEventHolder::ON_CHANGE_EASTER_EGG_NORMAL_HAMMER.AddListener(
      this, &ChangeSkinWindow::RefreshHammerNumber);
}

void ChangeSkinWindow::RefreshHammerNumber(int) {
  hammerNumber->SetText(fmt::format("X{}", EasterEggSvr::INSTANCE->GetNormalHammerNumber()));
}

// The back key waits for the end of a show, too.
void ChangeSkinWindow::OnCloseBtnClick() {
  if (!animMask->IsSelfActive()) Close();
}

// ---- Showrooms ----

void ChangeSkinWindow::RefreshAllSceneBtn() {
  int nearest = 0;
  for (const SceneConfig& scene : SceneConfigAccessor::INSTANCE->GetAllSceneConfig()) {
    if (scene.id > StoreSceneSvr::INSTANCE->GetHighestLevelSceneId()) break;
    if (EasterEggConfigAccessor::INSTANCE->GetEasterEggDetailConfigBySceneId(scene.id).empty()) continue;
    if (scene.id <= nowSceneId || nearest == 0) nearest = scene.id;
    Object* tab = InstantiateLike(changeSceneBtn, changeSceneBtnParent);
    tab->SetActive(true);
    auto* button = tab->Get<ChangeSceneBtn>();
    button->Init(scene.id);
    tab->Get<Button>()->onClick.AddListener(this, [this, id = scene.id] { OnSceneBtnClick(id); });
    changeSceneBtnList.emplace_back(button);
  }
  FitToTabs();
  Select(nearest);
}

// There is room for two rows of tabs; one row takes less.
void ChangeSkinWindow::FitToTabs() {
  constexpr std::size_t TABS_IN_A_ROW = 5;
  constexpr float ROW_HEIGHT = 94;
  if (changeSceneBtnList.size() > TABS_IN_A_ROW) return;
  for (Object* part : {changeSceneBtnParent.Get(), body.Get()}) {
    Rect& rect = *part->GetRect();
    rect.SetHeight(rect.GetSize().y - ROW_HEIGHT);
  }
}

void ChangeSkinWindow::OnSceneBtnClick(int sceneId) {
  AnalysisMgr::SendUserBehaviorEvent("ClickEasterEggScene", {{"sceneId", sceneId}});
  if (sceneId != nowSceneId) Select(sceneId);
}

void ChangeSkinWindow::Select(int sceneId) {
  nowSceneId = sceneId;
  for (ChangeSceneBtn* tab : changeSceneBtnList) {
    tab->GetSceneId() == sceneId ? tab->SelectStatus() : tab->NormalStatus();
  }
  sceneName->SetKeyWithParam(fmt::format("scene_name_{}", sceneId));
  ResetAllCarSkinItem();
}

void ChangeSkinWindow::ResetAllCarSkinItem() {
  for (CarSkinItem* item : carSkinItemList) item->GetObject().Destroy();
  carSkinItemList.clear();
  const auto eggs = EasterEggConfigAccessor::INSTANCE->GetEasterEggDetailConfigBySceneId(nowSceneId);
  wardrobe->SetActive(eggs.size() == 1);
  for (const auto* egg : eggs) {
    Object* item = InstantiateLike(carSkinItem, skinContent);
    item->SetActive(true);
    carSkinItemList.emplace_back(item->Get<CarSkinItem>());
    carSkinItemList.back()->Init(*egg, *this);
  }
}

// ---- The show of a new skin ----

void ChangeSkinWindow::PlayCarComeMiddleAnim(int carId, int skinId, Vec2 targetPos,
                                             const std::string& carSkinName, Action complete) {
  constexpr float DRIVE_SECONDS = 1;
  const Vec3 start = moveCar->LocalPosition();
  const Vec3 size = carDb->GetObject().LocalScale();
  SkeletonAnimUtil::ChangeSkin(carDb, fmt::format("{}_{}", carId, skinId), nullptr, true);
  SkeletonAnimUtil::PlayAnim(carDb, "shake3", -1);
  stage->GetObject().SetActive(true);
  stage->alpha = 0;
  tween::Fade(stage, 1, 0.3f);
  // The next skin starts from the same place, and as large.
  const auto reset = [=, this, complete = std::move(complete)] {
    stage->GetObject().SetActive(false);
    moveCar->SetLocalPosition(start);
    carDb->GetObject().SetLocalScale(size);
    complete();
  };
  tween::Move(moveCar, {}, DRIVE_SECONDS)->SetEase(Ease::OUT_BACK)->OnComplete([=, this] {
    AudioMgr::instance->PlayEffect(AudioEffectEnum::SPRINKLE_FLOWER, 1);
    ShowCarUpgradeText(carSkinName, targetPos, reset);
  });
}

// What ends early starts what follows it.
void ChangeSkinWindow::Hurry() {
  if (!stage->GetObject().IsActive()) return;
  tween::Kill(stage.Get(), true);
  tween::Kill(moveCar, true);
  tween::Kill(carUpgradeText.Get(), true);
}

void ChangeSkinWindow::ShowCarUpgradeText(const std::string& carSkinName, Vec2 targetPos, Action complete) {
  constexpr float SECONDS = 0.7f;
  const Color gold{0.76f, 0.3f, 0.08f, 1};
  carUpgradeText->Play(carSkinName, carUpgradeText->GetObject().Position(), gold, [=, this] {
    tween::Fade(stage, 0, SECONDS);
    tween::Move(moveCar, targetPos, SECONDS);
    tween::Scale(&carDb->GetObject(), 0, SECONDS)->OnComplete(complete);
  });
}

}  // namespace Tamber
