#pragma once

#include "engine/ui/canvas.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "windows/scene_unlock/scene_total_ani_window.h"

namespace Tamber {

// Says goodbye to a showroom as soon as the next one can be opened: with a photo of all, and with a report of
// what the player has got together so far.
class SceneTotalWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<LocalizationText> bossLevel, carNumber, waiterNumber, chefNumber, guestSpeedLevel, guestNumber,
      sellNumber;
  Ref<Label> totalEarningNumber;
  Ref<LocalizationText> remark;  // of a teacher
  Ref<CanvasGroup> allPart;
  Ref<Object> sureBtn;
  Ref<SceneTotalAniWindow> sceneUpgradeAniWindow;
  COMPONENT(SceneTotalWindow, WindowBase, bossLevel, carNumber, waiterNumber, chefNumber, guestSpeedLevel,
            guestNumber, sellNumber, totalEarningNumber, remark, allPart, sureBtn, sceneUpgradeAniWindow)
  METHODS(SceneTotalWindow, OnClick, CloseBtnClick)

  void Init(int sceneIdx);  // the showroom that can be opened now
  void OnCloseBtnClick() override { sureBtn->IsActive() ? CloseBtnClick() : OnClick(); }

 private:
  void FillIn(int showroom);
  void HideAll();
  void ShowAll();
  void OnClick();
  void CloseBtnClick();

  RoutineHandle showing;
};

}  // namespace Tamber
