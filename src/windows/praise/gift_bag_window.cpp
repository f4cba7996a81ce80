#include "windows/praise/gift_bag_window.h"

#include <algorithm>

#include "data/constants/ad_names.h"
#include "engine/ui/ui_tweens.h"
#include "framework/skeleton_anim_util.h"
#include "home/praise/praise_mgr.h"
#include "services/item_svr.h"
#include "shell/ad_mgr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/object_mgr.h"
#include "shell/window_mgr.h"
#include "windows/car_model/car_model_window_queue_mgr.h"
#include "windows/reward/reward_title.h"

namespace Tamber {

namespace {

constexpr float JUMP_SECONDS = 0.5f;

}  // namespace

// The window shows the car models itself, so the queue of their windows forgets them, before and after.
void GiftBagWindow::Init(std::vector<ItemConfig> configList, int index) {
  CarModelWindowQueueMgr::ResetCarModel();
  onWindowRemove.AddListener([](WindowBase*) { CarModelWindowQueueMgr::ResetCarModel(); });
  isPraiseBox = true;
  praiseBoxCount = index;
  Init(std::move(configList));
}

void GiftBagWindow::Init(std::vector<ItemConfig> configList) {
  if (configList.empty()) return Remove();
  showConfigList = std::move(configList);
  ShowAni();
  ItemSvr::INSTANCE->IncreaseMultipleItem(showConfigList, true, CoinIncreaseReasonEnum::PRAISE_BOX);
  AdMgr::ShowBannerAd(BannerAdControlName::REWARD_BOX);
}

// ---- The show ----

void GiftBagWindow::ShowAni() {
  if (showState != RewardShowEnum::PREPARE) return;
  showState = RewardShowEnum::PREPARE_SHOWING;
  MakeItems();
  ShowTitle();
  aniCor = StartRoutine(OpenTheBox());
}

void GiftBagWindow::MakeItems() {
  for (const ItemConfig& reward : showConfigList) {
    auto* item = ObjectMgr::instance->Get<GiftBagItem>(itemLayout);
    item->SetAsPraiseAward(isPraiseBox ? praiseBoxCount : GiftBagItem::ANY_PILE);
    item->Init(reward);
    showItemList.emplace_back(item);
  }
}

void GiftBagWindow::ShowTitle() {
  boxTran->GetObject().SetActive(false);
  ShowRewardTitle(titleText, bgLight, 0.5f);
}

Routine GiftBagWindow::OpenTheBox() {
  constexpr double TITLE_SECONDS = 0.6, POLL_SECONDS = 0.05;
  constexpr double POP = 0.3;  // the share of the box's animation after which something comes out
  const auto play = [this](const char* animation, int times) {
    SkeletonAnimUtil::PlayBoneAni(boxTran, animation, times, true, false);
    return static_cast<double>(SkeletonAnimUtil::GetAniLength(boxTran, animation));
  };
  co_await Seconds(TITLE_SECONDS);
  boxTran->GetObject().SetActive(true);
  titleStar->SetActive(true);
  showState = RewardShowEnum::SHOWING;
  co_await Seconds(play("in", 1));
  co_await Seconds(POP * play("open", 1));

  const double oneMore = SkeletonAnimUtil::GetAniLength(boxTran, "open1");
  for (const Ref<GiftBagItem>& item : showItemList) {
    if (item != showItemList.front()) co_await Seconds(POP * play("open1", 1));
    AudioMgr::instance->PlayEffect(AudioEffectEnum::REWARD_ITEM_SHOW, AudioMgr::DEFAULT_VOLUME);
    const auto isThere = std::make_shared<bool>(false);
    const bool isLast = item == showItemList.back();
    item->ShowAni(
        boxTran->GetObject().Position(),
        [this, isThere, isLast] {
          *isThere = true;
          if (isLast) ShowEnd();
        },
        JUMP_SECONDS);
    double waited = 0;
    for (; !*isThere; waited += POLL_SECONDS) co_await Seconds(POLL_SECONDS);
    const double rest = (1 - POP) * oneMore - waited;
    if (rest > 0) co_await Seconds(rest);
  }
  play("opend", 0);
}

void GiftBagWindow::GetClick() {
  switch (showState) {
    case RewardShowEnum::PREPARE:
      return ShowAni();
    case RewardShowEnum::SHOWING:
      return ShowAll();
    case RewardShowEnum::FINISHED:
      return Close();
    default:
      return;
  }
}

void GiftBagWindow::ShowAll() {
  showState = RewardShowEnum::SHOW_END;
  aniCor.Stop();
  SkeletonAnimUtil::PlayBoneAni(boxTran, "opend", 0, false, false);
  ShowAllFrom(0);
}

// All at once, but for the car models: each of them waits until the story of the one before is told.
void GiftBagWindow::ShowAllFrom(std::size_t index) {
  const Vec2 box = boxTran->GetObject().Position();
  for (; index < showItemList.size(); ++index) {
    const Ref<GiftBagItem>& item = showItemList[index];
    if (item->CheckDoCarModelAni()) {
      return item->ShowAni(
          box, [this, index] { ShowAllFrom(index + 1); }, JUMP_SECONDS);
    }
    item->ShowAni(box, {}, JUMP_SECONDS);
  }
  ShowEnd();
}

// The last reward may arrive here by itself just after a tap has.
void GiftBagWindow::ShowEnd() {
  if (std::exchange(isShown, true)) return;
  showState = RewardShowEnum::SHOW_END;
  shineLight->alpha = 0;
  shineLight->GetObject().SetActive(true);
  tween::Fade(shineLight, 1, 0.5f)->OnComplete([this] { showState = RewardShowEnum::FINISHED; });
}

// ---- The end ----

void GiftBagWindow::Close() {
  if (!BeginClose()) return;
  showState = RewardShowEnum::CLOSING;
  constexpr float SECONDS = 0.2f, STEP = 0.1f;
  tween::Fade(shineLight, 0, SECONDS);
  tween::Scale(&boxTran->GetObject(), 0, SECONDS);
  tween::Fade(bgLight.Get(), 0, SECONDS)->OnComplete([this] {
    for (float delay = 0; const Ref<GiftBagItem>& item : showItemList) {
      const bool isLast = item == showItemList.back();
      item->ScaleOutAni(SECONDS, delay, isLast ? [this] { Leave(); } : BaseRewardItem::Action());
      delay += STEP;
    }
  });
}

void GiftBagWindow::Leave() {
  onWindowRemove.AddListener(this, [this](WindowBase*) { SendRewardsHome(); });
  AdMgr::HideBannerAd(BannerAdControlName::REWARD_BOX);
  TransOut([this] { Remove(); });
}

// Diamonds fly first, and the coins follow when they are out of the way.
void GiftBagWindow::SendRewardsHome() {
  constexpr float AFTER_THE_DIAMONDS = 0.5f;
  const bool hasDiamonds = std::ranges::count(showConfigList, ItemTypeEnum::DIAMOND, &ItemConfig::type) > 0;
  for (std::size_t i = 0; i < showItemList.size(); ++i) {
    const bool waits = hasDiamonds && showConfigList[i].type == ItemTypeEnum::COIN;
    showItemList[i]->PlayRewardEffect(waits ? AFTER_THE_DIAMONDS : 0);
    ObjectMgr::instance->Free(showItemList[i].Get());
  }
}

}  // namespace Tamber
