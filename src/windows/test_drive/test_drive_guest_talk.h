#pragma once

#include <functional>
#include <vector>

#include "data/tables/test_drive_config.h"
#include "engine/armature/armature.h"
#include "engine/ui/button.h"
#include "engine/ui/layout_group.h"
#include "framework/localization_text.h"
#include "windows/test_drive/test_driver_praise_bar.h"

namespace Tamber {

class TestDriveWindow;

// The guest beside his car says what he would like, and what he thinks of the last answer. A tap opens the
// choice of three things, one of which he means.
class TestDriveGuestTalk : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<LocalizationText> guestText;
  Ref<Armature> guestImg;  // at the roadside, behind whoever drives by
  Ref<Object> chooseBg;
  Ref<LayoutGroup> choosePart;
  Ref<Object> continueText;
  Ref<Object> talkMask, endTalkMask;  // take taps anywhere: after a wish, and after a remark
  Ref<TestDriverPraiseBar> praiseBar;
  Ref<Object> reputationBar;
  std::vector<Ref<Image>> buttonItemImg, buttonEffectImg;
  Sprite* buttonTrueEffect = nullptr;
  Sprite* buttonFalseEffect = nullptr;
  Ref<Object> tutorial;
  COMPONENT(TestDriveGuestTalk, Component, guestText, guestImg, chooseBg, choosePart, continueText, talkMask,
            endTalkMask, praiseBar, reputationBar, buttonItemImg, buttonEffectImg, buttonTrueEffect,
            buttonFalseEffect, tutorial)
  METHODS(TestDriveGuestTalk, TalkMaskClick, HideTutorial)

  void Init(TestDriveWindow* window, int guestId);
  void Talk(const TestDriveConfig::DemandConfig& trueAnswer);
  void ShowChooseResult(std::function<void()> action);  // his remark, and then the action
  void Hide();                                          // he gets in again
  bool IsAnswerRight() const { return answerResult; }

 private:
  void Say(const std::string& key);
  void GetOut();
  void TalkMaskClick() { InitChoosePart(); }
  void InitChoosePart();
  void ShowOffer(std::size_t index, const ItemConfig& offer);
  void Choose(std::size_t index, const ItemConfig& offer);
  void ChangeReputation(Vec2 position);
  Button& GetButton(std::size_t index) const;  // of that offer
  void ShowTutorial();
  void HideTutorial();

  Ref<TestDriveWindow> parent;
  const TestDriveConfig::DemandConfig* answer = nullptr;  // being asked, or just answered
  bool answerResult = false;
};

}  // namespace Tamber
