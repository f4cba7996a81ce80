#include "windows/reward/reward_show_window.h"

#include "engine/objects/template.h"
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
  ShowTitle();
  aniCor = StartRoutine(ShowOneAfterAnother());
}

void RewardShowWindow::PlaceButtons() {
  const std::size_t count = itemConfigList.size();
  const Ref<Object>& place = count <= 3 ? oneListPosition : count <= 6 ? twoListPosition : threeListPosition;
  buttonList->SetPosition(place->Position());
}

void RewardShowWindow::MakeItems() {
  for (const ItemConfig& reward : itemConfigList) {
    Object* made = InstantiateLike(&rewardItemTemplate->GetObject(), layout);
    made->SetActive(true);
    showItemList.emplace_back(made->Get<RewardItem>());
    showItemList.back()->Init(reward);
  }
}

void RewardShowWindow::ShowTitle() {
  const float dark = bgMask->color.a;
  bgMask->SetAlpha(0);
  tween::Fade(bgMask.Get(), dark, 0.25f)->SetEase(Ease::IN_OUT_QUAD);
  ShowRewardTitle(titleText, bgLight);
}

Routine RewardShowWindow::ShowOneAfterAnother() {
  constexpr double TITLE_SECONDS = 0.81, POLL_SECONDS = 0.05, ITEM_SECONDS = 0.33;
  co_await Seconds(TITLE_SECONDS);
  titleStar->SetActive(true);
  showState = RewardShowEnum::SHOWING;
  for (const Ref<RewardItem>& item : showItemList) {
    PlayItemSound();
    isItemShown = false;
    const bool isLast = item == showItemList.back();
    item->ShowAni([this, isLast] {
      isItemShown = true;
      if (isLast) ShowEnd();
    });
    double waited = 0;
    for (; !isItemShown; waited += POLL_SECONDS) co_await Seconds(POLL_SECONDS);
    if (waited < ITEM_SECONDS) co_await Seconds(ITEM_SECONDS - waited);
  }
}

void RewardShowWindow::OnClick() {
  if (showState == RewardShowEnum::SHOWING) ShowAll();
}

void RewardShowWindow::ShowAll() {
  showState = RewardShowEnum::SHOW_END;
  aniCor.Stop();
  PlayItemSound();
  ShowAllFrom(0);
}

// All at once, but for the car models: each of them waits until the story of the one before is told.
void RewardShowWindow::ShowAllFrom(std::size_t index) {
  for (; index < showItemList.size(); ++index) {
    const Ref<RewardItem>& item = showItemList[index];
    if (item->CheckDoCarModelAni()) {
      return item->ShowAni([this, index] { ShowAllFrom(index + 1); });
    }
    item->ShowAni({});
  }
  ShowEnd();
}

// The last reward may arrive here by itself just after a tap has.
void RewardShowWindow::ShowEnd() {
  if (showState != RewardShowEnum::SHOWING && showState != RewardShowEnum::SHOW_END) return;
  showState = RewardShowEnum::FINISHED;
  buttonList->SetActive(true);
  const Vec3 scale = buttonList->LocalScale();
  buttonList->SetLocalScale({0, 0, 1});
  tween::Scale(buttonList, scale, 0.25f)->SetEase(Ease::OUT_BACK);
  OnShown();
}

void RewardShowWindow::Close() {
  if (!BeginClose()) return;
  showState = RewardShowEnum::CLOSING;
  constexpr float SECONDS = 0.2f, STEP = 0.1f;
  tween::Scale(buttonList, 0, SECONDS);
  for (float delay = 0; const Ref<RewardItem>& item : showItemList) {
    const bool isLast = item == showItemList.back();
    item->ScaleOutAni(SECONDS, delay, isLast ? [this] { Leave(); } : BaseRewardItem::Action());
    delay += STEP;
  }
  if (showItemList.empty()) Leave();
}

void RewardShowWindow::Leave() {
  onWindowRemove.AddListener(this, [this](WindowBase*) {
    for (const Ref<RewardItem>& item : showItemList) item->PlayRewardEffect(0);
  });
  TransOut([this] { Remove(); });
}

}  // namespace Tamber
