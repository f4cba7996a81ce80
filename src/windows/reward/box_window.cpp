#include "windows/reward/box_window.h"

#include "framework/skeleton_anim_util.h"
#include "shell/audio/audio_mgr.h"
#include "shell/object_mgr.h"

namespace Tamber {

void BoxWindow::Fill(const std::vector<ItemConfig>& rewards, int boxesToday) {
  for (const ItemConfig& reward : rewards) {
    auto* tile = ObjectMgr::instance->Get<GiftBagItem>(&itemLayout->GetObject());
    tile->SetBox(&boxTran->GetObject());
    tile->SetAsPraiseAward(boxesToday);
    itemLayout->Add(tile, reward);
  }
}

float BoxWindow::PlayBox(const char* animation, int times) {
  SkeletonAnimUtil::PlayBoneAni(boxTran, animation, times, true, false);
  return SkeletonAnimUtil::GetAniLength(boxTran, animation);
}

float BoxWindow::OpenBox() {
  AudioMgr::instance->PlayEffect(AudioEffectEnum::FEATURE_DISH_COLLECT_REWARD_BOX_CLICK,
                                 AudioMgr::DEFAULT_VOLUME);
  return PlayBox("open");
}

Routine BoxWindow::JumpOut(Ref<BaseRewardItem> tile, double atLeast) {
  AudioMgr::instance->PlayEffect(AudioEffectEnum::REWARD_ITEM_SHOW, AudioMgr::DEFAULT_VOLUME);
  return itemLayout->Land(std::move(tile), atLeast);
}

void BoxWindow::Leave() {
  onWindowRemove.AddListener(this, [this](WindowBase*) {
    FlyHome();
    for (const Ref<BaseRewardItem>& tile : itemLayout->All()) {
      ObjectMgr::instance->Free(tile->Get<GiftBagItem>());
    }
  });
  TransOut([this] { Remove(); });
}

}  // namespace Tamber
