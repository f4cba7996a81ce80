#include "windows/reward_box_window.h"

#include "data/constants/ad_names.h"
#include "engine/platform/log.h"
#include "engine/ui/ui_tweens.h"
#include "framework/skeleton_anim_util.h"
#include "services/item_svr.h"
#include "shell/ad_mgr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/object_mgr.h"
#include "windows/reward/reward_title.h"

namespace Tamber {

namespace {

constexpr float JUMP_SECONDS = 0.5f;

// Starts the animation and answers how long it takes.
float Play(Armature* box, const char* animation) {
  SkeletonAnimUtil::PlayBoneAni(box, animation, 1, true, false);
  return SkeletonAnimUtil::GetAniLength(box, animation);
}

}  // namespace

void RewardBoxWindow::Init(std::vector<ItemConfig> configList) { Init(std::move(configList), {}); }

void RewardBoxWindow::Init(std::vector<ItemConfig> configList, const AttributeConfig& attributeConfig) {
  if (configList.empty()) return Remove();
  itemConfigList = std::move(configList);
  const std::size_t count = itemConfigList.size() + (attributeConfig.additionPercent > 0 ? 1 : 0);
  if (count > MAX_REWARD_ITEM) {
    LogWarning("目前最多只支持播放两种奖励的动画!");
    itemConfigList.resize(std::min<std::size_t>(itemConfigList.size(), MAX_REWARD_ITEM));
  }
  const float dark = maskBg->color.a;
  maskBg->SetAlpha(0);
  tween::Fade(maskBg.Get(), dark, 0.25f)->SetEase(Ease::IN_OUT_QUAD);
  CallLater(Play(boxTran, "lock"), [this] {
    openButton->GetObject().SetActive(true);
    openButton->GetObject().SetLocalScale({0, 0, 1});
    tween::Scale(&openButton->GetObject(), 1, 0.25f)->SetEase(Ease::IN_OUT_CUBIC);
  });
}

// ---- The show ----

void RewardBoxWindow::OpenTheBox() {
  if (showState != RewardShowStateEnum::PREPARE) return;
  showState = RewardShowStateEnum::SHOWING;
  openButton->GetObject().SetActive(false);
  clickMaskButton->GetObject().SetActive(true);
  Play(boxTran, "open");
  titleText->SetActive(true);
  ShowRewardTitle(titleText, bgLight);
  MakeItems();
  aniCor = StartRoutine(LetThemJump());
}

void RewardBoxWindow::MakeItems() {
  for (const ItemConfig& reward : itemConfigList) {
    auto* item = ObjectMgr::instance->Get<GiftBagItem>(itemLayout);
    item->SetAsPraiseAward(GiftBagItem::ANY_PILE);
    item->Init(reward);
    showItemList.emplace_back(item);
  }
}

Routine RewardBoxWindow::LetThemJump() {
  constexpr double LID_SECONDS = 0.25;
  co_await Seconds(LID_SECONDS);
  ThrowConfetti();
  for (const Ref<GiftBagItem>& item : showItemList) {
    AudioMgr::instance->PlayEffect(AudioEffectEnum::REWARD_ITEM_SHOW, AudioMgr::DEFAULT_VOLUME);
    item->ShowAni(boxTran->GetObject().Position(), {}, JUMP_SECONDS);
    co_await Seconds(JUMP_SECONDS);
  }
  ShowEnd();
}

void RewardBoxWindow::ThrowConfetti() {
  leftFlowerFx->SetActive(true);
  rightFlowerFx->SetActive(true);
}

void RewardBoxWindow::ShowAll() {
  if (showState != RewardShowStateEnum::SHOWING) return;
  aniCor.Stop();
  ThrowConfetti();
  for (const Ref<GiftBagItem>& item : showItemList) {
    item->ShowAni(boxTran->GetObject().Position(), {}, JUMP_SECONDS);
  }
  ShowEnd();
}

void RewardBoxWindow::ShowEnd() {
  showState = RewardShowStateEnum::FINISHED;
  clickMaskButton->GetObject().SetActive(false);
  getRewardButton->SetActive(true);
  adButton->GetObject().SetActive(true);
}

// ---- The end ----

void RewardBoxWindow::Take() {
  if (showState == RewardShowStateEnum::FINISHED) Close();
}

void RewardBoxWindow::ReceiveTwice() {
  if (showState != RewardShowStateEnum::FINISHED) return;
  ItemSvr::INSTANCE->IncreaseMultipleItem(itemConfigList, true, CoinIncreaseReasonEnum::UNKNOWN);
  Close();
}

void RewardBoxWindow::Close() {
  if (!BeginClose()) return;
  showState = RewardShowStateEnum::CLOSING;
  constexpr float SECONDS = 0.2f, STEP = 0.1f;
  tween::Scale(getRewardButton, 0, SECONDS);
  tween::Scale(&adButton->GetObject(), 0, SECONDS);
  float delay = 0;
  for (const Ref<GiftBagItem>& item : showItemList) {
    item->ScaleOutAni(SECONDS, delay, {});
    delay += STEP;
  }
  tween::Scale(&boxTran->GetObject(), 0, SECONDS)->SetDelay(delay)->OnComplete([this] { Leave(); });
}

void RewardBoxWindow::Leave() {
  constexpr float AFTER_THE_DIAMONDS = 0.5f;
  AdMgr::HideBannerAd(BannerAdControlName::EXPLORE_REWARD);
  onWindowRemove.AddListener(this, [this](WindowBase*) {
    const bool hasDiamonds = std::ranges::count(itemConfigList, ItemTypeEnum::DIAMOND, &ItemConfig::type) > 0;
    for (std::size_t i = 0; i < showItemList.size(); ++i) {
      const bool waits = hasDiamonds && itemConfigList[i].type == ItemTypeEnum::COIN;
      showItemList[i]->PlayRewardEffect(waits ? AFTER_THE_DIAMONDS : 0);
      ObjectMgr::instance->Free(showItemList[i].Get());
    }
  });
  TransOut([this] { Remove(); });
}

}  // namespace Tamber
