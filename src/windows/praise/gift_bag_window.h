#pragma once

#include <vector>

#include "engine/armature/armature.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "framework/window_base.h"
#include "windows/praise/gift_bag_item.h"

namespace Tamber {

// A present opens, and what is inside jumps out piece by piece. All of it belongs to the player from the
// start; a tap shows everything at once, and the next one closes the window.
class GiftBagWindow : public WindowBase, public Takes<std::vector<ItemConfig>, int>, public IHasCloseBtn {
 public:
  Ref<Object> itemLayout;
  Ref<Armature> boxTran;
  Ref<Object> titleText, titleStar;
  Ref<Image> bgLight;
  Ref<CanvasGroup> shineLight;  // behind the rewards
  COMPONENT(GiftBagWindow, WindowBase, itemLayout, boxTran, titleText, titleStar, bgLight, shineLight)
  METHODS(GiftBagWindow, GetClick)

  // What the guests' praise has earned, in the day's box of that number.
  void Init(std::vector<ItemConfig> configList, int index) override;
  void Init(std::vector<ItemConfig> configList);  // without any rewards the window goes at once

  void GetClick();
  void OnCloseBtnClick() override { GetClick(); }

 protected:
  void Close() override;
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::CUSTOM; }
  void DoCustomTransOut(Complete complete) override { DoFadeOut(std::move(complete), 0.5f); }

 private:
  void ShowAni();
  void MakeItems();
  void ShowTitle();
  Routine OpenTheBox();
  void ShowAll();
  void ShowAllFrom(std::size_t index);
  void ShowEnd();
  void Leave();
  void SendRewardsHome();

  std::vector<ItemConfig> showConfigList;
  std::vector<Ref<GiftBagItem>> showItemList;
  RewardShowEnum showState = RewardShowEnum::PREPARE;
  bool isPraiseBox = false;
  int praiseBoxCount = 0;  // opened today
  bool isShown = false;
  RoutineHandle aniCor;
};

}  // namespace Tamber
