#pragma once

#include <functional>

#include "data/tables/easter_egg_config.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"

namespace Tamber {

// One answer to a guest who knows something about an egg. It looks like what it costs.
class ColorEggTalkChooseItem : public Component {
 public:
  Ref<Object> adPart, diamondPart, refusePart, normalPart;
  Ref<LocalizationText> adText, diamondText, refuseText, normalText;
  Ref<Image> costIcon;
  Ref<Label> diamondNum;
  COMPONENT(ColorEggTalkChooseItem, Component, adPart, diamondPart, refusePart, normalPart, adText,
            diamondText, refuseText, normalText, costIcon, diamondNum)
  METHODS(ColorEggTalkChooseItem, OnClick)

  void Init(const EasterEggConfig::TalkChooseConfig& choice, std::function<void()> clickCb);
  void ShowState(bool isShown);

 private:
  // Shows that part alone, and answers the label on it.
  LocalizationText* SetAs(Object* part, LocalizationText* label);
  void SetCost(const EasterEggConfig::TalkChooseConfig& choice);
  void OnClick() { clickCallback(); }

  std::function<void()> clickCallback;
};

}  // namespace Tamber
