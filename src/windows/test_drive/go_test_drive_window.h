#pragma once

#include "engine/armature/armature.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "scene/guest/guest.h"

namespace Tamber {

// A guest asks to be taken along. He doesn't lose his patience while the player makes up his mind, and waits
// on when the window is closed without an answer. Nobody can leave the showroom in a fever.
class GoTestDriveWindow : public WindowBase, public Takes<Guest*> {
 public:
  Ref<Armature> figure;
  Ref<LocalizationText> remainNumText;
  COMPONENT(GoTestDriveWindow, WindowBase, figure, remainNumText)
  METHODS(GoTestDriveWindow, OnAcceptBtnClick, OnRefuseBtnClick, OnCloseBtnClick)

  void Init(Guest* guest) override;
  void OnFrame() override;
  void Remove() override;

 private:
  bool IsThere() const;
  void OnAcceptBtnClick();
  void OnRefuseBtnClick();
  void OnCloseBtnClick() { Remove(); }

  Ref<Guest> targetGuest;
};

}  // namespace Tamber
