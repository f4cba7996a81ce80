#pragma once

#include <vector>

#include "data/tables/easter_egg_config.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"
#include "framework/wants_answer.h"
#include "framework/window_base.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_color_egg_talk_bubble.h"
#include "windows/color_egg/color_egg_talk_choose_item.h"

namespace Tamber {

// A guest tells what he knows about an egg, and the player answers. Only an answer closes the window.
class ColorEggTalkWindow : public WindowBase,
                           public Takes<Guest*, GuestColorEggTalkBubble*>,
                           public WantsAnswer {
 public:
  Ref<Object> clickTipsPart;  // takes the taps while he talks
  Ref<Object> choosePart;
  Ref<Image> guestImg;
  Ref<LocalizationText> guestWordTxt;
  std::vector<Ref<ColorEggTalkChooseItem>> chooseItemHolder;
  COMPONENT(ColorEggTalkWindow, WindowBase, clickTipsPart, choosePart, guestImg, guestWordTxt,
            chooseItemHolder)
  METHODS(ColorEggTalkWindow, OnClickTipsPartClick)

  void Init(Guest* guest, GuestColorEggTalkBubble* bubble) override;
  void OnClickTipsPartClick() { ContinueTalk(); }

 private:
  void InitAnswers();
  void ContinueTalk();

  void OnChooseItem(EasterEggTalkChooseTypeEnum type, int chooseId);
  void OnPayBtnClick(EasterEggTalkChooseTypeEnum type, int chooseId);
  void OnAdBtnClick(int chooseId);
  void OnReceiveBtnClick(int chooseId);
  void OnRejectClick(int chooseId);

  void Report(int chooseId, bool isSuccess) const;
  void End(bool isSuccess);
  void ColorEggFly();
  void GuestLeave();

  Ref<Guest> targetGuest;  // may go with his showroom
  const EasterEggConfig::TalkConfig* talkConfig = nullptr;
  std::size_t talkStringIndex = 0;
  bool canClick = true;
};

}  // namespace Tamber
