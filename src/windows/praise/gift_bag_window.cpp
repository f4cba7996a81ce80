#include "windows/praise/gift_bag_window.h"

#include "data/constants/ad_names.h"
#include "engine/ui/ui_tweens.h"
#include "framework/skeleton_anim_util.h"
#include "services/item_svr.h"
#include "shell/ad_mgr.h"
#include "windows/car_model/car_model_window_queue_mgr.h"
#include "windows/reward/reward_title.h"

namespace Tamber {

// The window shows the car models itself, so the queue of their windows forgets them, before and after.
void GiftBagWindow::Init(std::vector<ItemConfig> configList, int index) {
  CarModelWindowQueueMgr::ResetCarModel();
  onWindowRemove.AddListener([](WindowBase*) { CarModelWindowQueueMgr::ResetCarModel(); });
  praiseBoxCount = index;
  Init(std::move(configList));
}

void GiftBagWindow::Init(std::vector<ItemConfig> configList) {
  if (configList.empty()) return Remove();
  Give(configList);
  AdMgr::ShowBannerAd(BannerAdControlName::REWARD_BOX);
}

void GiftBagWindow::Init(const ItemConfig* config) { config ? Give({*config}) : Remove(); }

void GiftBagWindow::Give(const std::vector<ItemConfig>& rewards) {
  ShowAni(rewards);
  ItemSvr::INSTANCE->IncreaseMultipleItem(rewards, true, CoinIncreaseReasonEnum::PRAISE_BOX);
}

void GiftBagWindow::ShowAni(const std::vector<ItemConfig>& rewards) {
  showState = RewardShowEnum::PREPARE_SHOWING;
  Fill(rewards, praiseBoxCount);
  boxTran->GetObject().SetActive(false);
  ShowRewardTitle(titleText, bgLight, 0.5f);
  aniCor = StartRoutine(OpenTheBox());
}

Routine GiftBagWindow::OpenTheBox() {
  constexpr double TITLE_SECONDS = 0.6;
  constexpr double POP = 0.3;  // the share of the box's animation after which something comes out
  co_await Seconds(TITLE_SECONDS);
  boxTran->GetObject().SetActive(true);
  titleStar->SetActive(true);
  showState = RewardShowEnum::SHOWING;
  co_await Seconds(PlayBox("in"));
  co_await Seconds(POP * OpenBox());

  const double oneMore = SkeletonAnimUtil::GetAniLength(boxTran, "open1");
  for (const Ref<BaseRewardItem>& tile : itemLayout->All()) {
    if (tile != itemLayout->All().front()) co_await Seconds(POP * PlayBox("open1"));
    co_await JumpOut(tile, (1 - POP) * oneMore);
  }
  ShowEnd();
}

void GiftBagWindow::GetClick() {
  if (showState == RewardShowEnum::SHOWING) ShowAll();
  if (showState == RewardShowEnum::FINISHED) Close();
}

void GiftBagWindow::ShowAll() {
  showState = RewardShowEnum::SHOW_END;
  aniCor.Stop();
  itemLayout->LandAll([this] { ShowEnd(); });
}

void GiftBagWindow::ShowEnd() {
  showState = RewardShowEnum::SHOW_END;
  PlayBox("opend", 0);
  shineLight->alpha = 0;
  shineLight->GetObject().SetActive(true);
  tween::Fade(shineLight, 1, 0.5f)->OnComplete([this] { showState = RewardShowEnum::FINISHED; });
}

void GiftBagWindow::Close() {
  if (!BeginClose()) return;
  showState = RewardShowEnum::CLOSING;
  constexpr float SECONDS = 0.2f;
  tween::Fade(shineLight, 0, SECONDS);
  tween::Scale(&boxTran->GetObject(), 0, SECONDS);
  tween::Fade(bgLight.Get(), 0, SECONDS)->OnComplete([this] {
    itemLayout->ScaleOut([this] {
      AdMgr::HideBannerAd(BannerAdControlName::REWARD_BOX);
      Leave();
    });
  });
}

}  // namespace Tamber
