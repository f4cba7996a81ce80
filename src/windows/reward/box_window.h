#pragma once

#include <vector>

#include "engine/armature/armature.h"
#include "engine/ui/image.h"
#include "framework/window_base.h"
#include "windows/praise/gift_bag_item.h"
#include "windows/reward/reward_tiles.h"

namespace Tamber {

// A window in which rewards jump out of a box. Derive from it and say when.
class BoxWindow : public WindowBase {
 public:
  Ref<RewardTiles> itemLayout;
  Ref<Armature> boxTran;
  Ref<Object> titleText;
  Ref<Image> bgLight;
  FIELDS_OF(BoxWindow, WindowBase, itemLayout, boxTran, titleText, bgLight)

 protected:
  void Fill(const std::vector<ItemConfig>& rewards, int boxesToday = GiftBagItem::ANY_PILE);
  // Both answer how long it takes.
  float PlayBox(const char* animation, int times = 1);
  float OpenBox();
  Routine JumpOut(Ref<BaseRewardItem> tile, double atLeast);
  void Leave();  // the rewards fly home when the window has gone
  virtual void FlyHome() { itemLayout->FlyHome(true); }
};

}  // namespace Tamber
