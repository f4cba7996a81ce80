#pragma once

#include "engine/time/routine.h"
#include "engine/ui/canvas.h"
#include "engine/ui/layout_group.h"
#include "framework/localization_text.h"

namespace Quillon {

// A short message that rises over the screen, stays a moment, fades and is gone.
class GameToast : public Component {
 public:
  COMPONENT(GameToast, Component)

  // The message is a text, or with needLocation the key of one. Times are seconds.
  void ShowToast(const std::string& msg, bool needLocation, float showTime, float appearTime, float disTime);
  const std::string& GetMsgStr() const { return msgText->GetText(); }
  // Leaves its place to one that came after it: by going up, or for good if that one says the same.
  void GiveWayTo(const GameToast& newer);

 protected:
  static constexpr float TEXT_NUMBER_RATE = 0.05f;  // lines to a character

  // Breaks the message into lines of 1 / rate characters.
  virtual void RealShowTips(float rate);

 private:
  void Init();
  void Refresh() { RealShowTips(TEXT_NUMBER_RATE); }
  void Appear();
  void Disappear();

  Ref<CanvasGroup> toastGroup;
  Ref<LayoutGroup> panel;  // fits itself to the text
  Ref<Label> msgText;
  Ref<LocalizationText> msgLocationText;
  float toastShowTime = 0, toastAppearTime = 0, toastDisTime = 0;
  float lift = 0;  // by those that came later
  bool hadInit = false;
};

}  // namespace Quillon
