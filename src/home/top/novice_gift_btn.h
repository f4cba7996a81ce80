#pragma once

#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber {

// Offers newcomers a gift once they have played for a while, and shows how long it is still to be had.
class NoviceGiftBtn : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<NoviceGiftBtn> instance;
  Ref<Object> noviceGiftBtn;
  Ref<Label> noviceGiftRestTime;
  COMPONENT(NoviceGiftBtn, Component, noviceGiftBtn, noviceGiftRestTime)
  METHODS(NoviceGiftBtn, OnNoviceBtnClick)

  void ShowNoviceBtn();  // now, if it was never shown
  void SwitchNoviceGiftCountDown(bool canCountDown) { noviceCountDownEnable = canCountDown; }

  void OnCreate() override;

 private:
  void CountDownShowNoviceBtn(int ms);
  void ShowNoviceTime();
  void OnNoviceBtnClick();

  std::int64_t noviceGiftTime = 0;  // in milliseconds, since the home screen was opened
  bool noviceCountDownEnable = true;
};

}  // namespace Tamber
