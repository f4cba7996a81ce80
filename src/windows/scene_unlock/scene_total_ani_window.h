#pragma once

#include "engine/ui/label.h"
#include "framework/big_number.h"
#include "framework/window_base.h"
#include "windows/scene_unlock/class_photo.h"

namespace Tamber {

// The farewell to a showroom in which everything is done: all line up for a photo, fireworks go up, and the
// coins are counted that wait in the next showroom. Its opening pays them; an advertisement pays them once
// more, right away. It is part of another window.
class SceneTotalAniWindow : public WindowBase {
 public:
  Ref<ClassPhoto> photo;
  Ref<Object> fireWork, fireworkLayout;  // a rocket, and where copies of it go up
  Ref<Object> reward;                    // the plate that says what waits, with room for the button
  Ref<Label> rewardText;
  Ref<Object> moneyIcon;
  Ref<Object> adButton;
  float rewardNumberShowTime = 0.5f, sureBtnShowTime = 0.3f;
  COMPONENT(SceneTotalAniWindow, WindowBase, photo, fireWork, fireworkLayout, reward, rewardText, moneyIcon,
            adButton, rewardNumberShowTime, sureBtnShowTime)
  METHODS(SceneTotalAniWindow, ReceiveReward)

  MulticastEvent<> onAniComplete;

  void Init(int sceneIdx);  // the showroom that comes next
  void ShowAll();           // without waiting any longer
  void Close() override;

  void OnDestroy() override;

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::FADE; }
  virtual void ShowSureBtn();

 private:
  Routine AniFlow();
  Routine FireWorkFlow();
  void ReceiveReward();  // the advertisement was watched
  bool OffersAd() const;

  int sceneId = 0;
  BigNumber addCoin;
  bool isShown = false;
  RoutineHandle mainAniCor, fireWorkAniCor, counting;
};

}  // namespace Tamber
