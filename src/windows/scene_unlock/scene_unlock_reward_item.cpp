#include "windows/scene_unlock/scene_unlock_reward_item.h"

#include "engine/ui/canvas.h"
#include "framework/image_util.h"
#include "shell/texture_mgr.h"
#include "windows/reward/tile_landing.h"

namespace Tamber {

void SceneUnlockRewardItem::Init(const SceneUnlockRewardItemConfig& config) {
  Get<CanvasGroup>()->alpha = 0;
  Rect* frame = itemImg->GetObject().GetRect();
  if (config.type == SceneUnlockRewardTypeEnum::DISH) {
    itemImg->SetSprite(TextureMgr::instance->GetCarSprite(config.id, 1));
    itemImg->SetNativeSize();
    ImageUtil::ImageSizeFitSmallerThanTransform(
        frame, {static_cast<float>(maxWidth), static_cast<float>(maxHeight)});
  } else {
    constexpr Vec2 GUEST_SIZE{120, 150};
    itemImg->SetSprite(TextureMgr::instance->GetGuestPic(config.id));
    frame->SetSizeDelta(GUEST_SIZE);
  }
  itemName->SetKeyWithParam(config.name);
}

void SceneUnlockRewardItem::Land() { LandTile(*Get<CanvasGroup>(), *shineBgImage, *shineRangeImage); }

}  // namespace Tamber
