#pragma once

#include <vector>

#include "engine/ui/canvas.h"
#include "windows/reward/box_window.h"

namespace Tamber {

// A present opens, and what is inside jumps out piece by piece. All of it belongs to the player from the
// start; a tap shows everything at once, and the next one closes the window.
class GiftBagWindow : public BoxWindow, public Takes<std::vector<ItemConfig>, int>, public IHasCloseBtn {
 public:
  Ref<Object> titleStar;
  Ref<CanvasGroup> shineLight;  // behind the rewards
  COMPONENT(GiftBagWindow, BoxWindow, titleStar, shineLight)
  METHODS(GiftBagWindow, GetClick)

  // What the guests' praise has earned, in the day's box of that number.
  void Init(std::vector<ItemConfig> configList, int index) override;
  void Init(std::vector<ItemConfig> configList);  // without any rewards the window goes at once
  void Init(const ItemConfig* config);            // a single one, or null

  void GetClick();
  void OnCloseBtnClick() override { GetClick(); }

 protected:
  void Close() override;
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::CUSTOM; }
  void DoCustomTransOut(Complete complete) override { DoFadeOut(std::move(complete), 0.5f); }

 private:
  void Give(const std::vector<ItemConfig>& rewards);
  void ShowAni(const std::vector<ItemConfig>& rewards);
  Routine OpenTheBox();
  void ShowAll();
  void ShowEnd();

  RewardShowEnum showState = RewardShowEnum::PREPARE;
  int praiseBoxCount = GiftBagItem::ANY_PILE;  // opened today
  RoutineHandle aniCor;
};

}  // namespace Tamber
