#include "windows/reward/reward_show_window.h"

#include <algorithm>
#include <cmath>

#include "engine/objects/template.h"
#include "engine/ui/rect.h"
#include "engine/ui/touch_system.h"
#include "engine/ui/ui_tweens.h"
#include "shell/audio/audio_mgr.h"
#include "windows/reward/reward_title.h"

namespace Tamber {

namespace {

void PlayItemSound() {
  AudioMgr::instance->PlayEffect(AudioEffectEnum::UNLOCK_SCENE_SHOW_ITEM, AudioMgr::DEFAULT_VOLUME);
}

}  // namespace

void RewardShowWindow::StartShow(const std::vector<ItemConfig>& rewards) {
  itemConfigList = rewards;
  buttonList->SetActive(false);
  titleStar->SetActive(false);
  if (rewards.empty()) {
    // Its owner may still want to hear of its end.
    CallLater(0, [this] { Remove(); });
    return;
  }
  PlaceButtons();
  MakeItems();
  showState = RewardShowEnum::PREPARE_SHOWING;
  ShowRewardTitle(titleText, bgLight);
  aniCor = StartRoutine(ShowOneAfterAnother());
}

void RewardShowWindow::PlaceButtons() {
  const std::size_t count = itemConfigList.size();
  const Ref<Object>& place = count <= 3 ? oneListPosition : count <= 6 ? twoListPosition : threeListPosition;
  buttonList->SetPosition(place->Position());
}

void RewardShowWindow::MakeItems() {
  SizeTiles();
  for (const ItemConfig& reward : itemConfigList) {
    Object* tile = InstantiateLike(&rewardItemTemplate->GetObject(), &layout->GetObject());
    tile->SetActive(true);
    layout->Add(tile->Get<RewardItem>(), reward);
  }
}

// There is room for three rows of three. A single reward is shown large, and more than nine become smaller.
void RewardShowWindow::SizeTiles() {
  constexpr float LARGE = 1.5f, ROWS = 3;
  const auto count = static_cast<float>(itemConfigList.size());
  const float zoom = count == 1 ? LARGE : std::min(1.0f, ROWS / std::ceil(std::sqrt(count)));
  Rect& room = *layout->GetObject().GetRect();
  room.SetSize(room.GetSize() * (1 / zoom));
  layout->GetObject().SetLocalScale(layout->GetObject().LocalScale() * zoom);
}

Routine RewardShowWindow::ShowOneAfterAnother() {
  constexpr double TITLE_SECONDS = 0.81, ITEM_SECONDS = 0.33;
  co_await Seconds(TITLE_SECONDS);
  titleStar->SetActive(true);
  showState = RewardShowEnum::SHOWING;
  for (const Ref<BaseRewardItem>& tile : layout->All()) {
    PlayItemSound();
    co_await layout->Land(tile, ITEM_SECONDS);
  }
  ShowEnd();
}

void RewardShowWindow::OnClick() {
  if (showState == RewardShowEnum::SHOWING) ShowAll();
}

void RewardShowWindow::ShowAll() {
  showState = RewardShowEnum::SHOW_END;
  aniCor.Stop();
  PlayItemSound();
  layout->LandAll([this] { ShowEnd(); });
}

void RewardShowWindow::ShowEnd() {
  showState = RewardShowEnum::FINISHED;
  if (!buttonList->IsSelfActive()) BringButtons();
  OnShown();
}

// A tap may have hurried the show, and the next one must not choose unread. Whoever watched it needn't wait.
void RewardShowWindow::BringButtons() {
  constexpr double REST = 0.8;
  if (touchSystem.SecondsUntouched() < REST) WaitForReader();
  buttonList->SetActive(true);
  const Vec3 scale = buttonList->LocalScale();
  buttonList->SetLocalScale({0, 0, 1});
  tween::Scale(buttonList, scale, 0.25f)->SetEase(Ease::OUT_BACK);
}

void RewardShowWindow::Close() {
  if (!BeginClose()) return;
  showState = RewardShowEnum::CLOSING;
  tween::Scale(buttonList, 0, 0.2f);
  layout->ScaleOut([this] {
    onWindowRemove.AddListener(this, [this](WindowBase*) { layout->FlyHome(); });
    TransOut([this] { Remove(); });
  });
}

}  // namespace Tamber
