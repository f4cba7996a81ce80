#pragma once

#include "engine/armature/armature.h"
#include "engine/ui/label.h"
#include "framework/window_base.h"

namespace Tamber {

class TestDriveWindow;

// What the guest thought of the ride, and what he has paid for it. An advertisement pays the same again.
class TestDriveResultWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<Armature> guestImg;
  Ref<Label> accuracy;
  Ref<Label> starNumText, coinNumText, diamondNumberText;
  Ref<Object> rewardImage, diamondImage;  // where the icons fly from
  Ref<Object> receiveBtn;
  COMPONENT(TestDriveResultWindow, WindowBase, guestImg, accuracy, starNumText, coinNumText,
            diamondNumberText, rewardImage, diamondImage, receiveBtn)
  METHODS(TestDriveResultWindow, OnCloseBtnClick, ReceiveTwice)

  void Init(TestDriveWindow& testDriveWindow);
  void OnCloseBtnClick() override;

 private:
  void ReceiveTwice() { ReceiveRewardAndClose(true); }
  void ReceiveRewardAndClose(bool doubleReward);

  Ref<TestDriveWindow> parent;
  int starNum = 0;
};

}  // namespace Tamber
