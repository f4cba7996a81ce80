#pragma once

#include <vector>

#include "data/enums/item_enums.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "framework/window_base.h"
#include "windows/reward/reward_item.h"
#include "windows/reward/reward_tiles.h"

namespace Tamber {

// The show of all windows that hand out rewards: the light goes on, the rewards land one after another, a tap
// shows the rest at once, and then the buttons appear. When the player has chosen, the rewards leave one by
// one and fly to where they are counted. Derive from it, say in OnShown which buttons there are, and pay in
// their handlers; the template is made with <Use template="Prefab/Window/Common/RewardShow" with="...">.
class RewardShowWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<Button> tapArea;  // all of the window
  Ref<Image> bgMask, bgLight;
  Ref<Object> titleText, titleStar;
  Ref<RewardTiles> layout;
  Ref<RewardItem> rewardItemTemplate;
  Ref<Object> buttonList;
  Ref<Object> oneListPosition, twoListPosition, threeListPosition;  // of the buttons, below so many rows
  FIELDS_OF(RewardShowWindow, WindowBase, tapArea, bgMask, bgLight, titleText, titleStar, layout,
            rewardItemTemplate, buttonList, oneListPosition, twoListPosition, threeListPosition)

  // The back key does what a tap would, and in the end takes the rewards without an advertisement.
  void OnCloseBtnClick() override { CanChoose() ? TakePlainly() : OnClick(); }
  void AddEvent() override { tapArea->onClick.AddListener(this, &RewardShowWindow::OnClick); }

 protected:
  // The window goes by itself when there is nothing to show.
  void StartShow(const std::vector<ItemConfig>& rewards);
  // Every reward is there; choose the buttons.
  virtual void OnShown() {}
  virtual void TakePlainly() = 0;
  // Whether the buttons count: from the end of the show until one of them is taken.
  bool CanChoose() const { return showState == RewardShowEnum::FINISHED; }

  void Close() override;
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::FADE; }

  std::vector<ItemConfig> itemConfigList;

 private:
  void OnClick();
  void MakeItems();
  void SizeTiles();
  void PlaceButtons();
  Routine ShowOneAfterAnother();
  void ShowAll();
  void ShowEnd();
  void BringButtons();

  RewardShowEnum showState = RewardShowEnum::PREPARE;
  RoutineHandle aniCor;
};

}  // namespace Tamber
