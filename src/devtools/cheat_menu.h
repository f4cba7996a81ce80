#pragma once

#include <vector>

#include "devtools/cheats.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "engine/ui/toggle.h"
#include "framework/big_number.h"

namespace Tamber {

// A button for each of the cheats, money by the heap, and the speed of time. Its switches are off again in
// every new menu.
class CheatMenu : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;
  static constexpr int QUICK_UPGRADE_LEVEL_NUM_ONCE = 5;
  inline static Ref<CheatMenu> instance;  // null in a game for players

  Ref<Object> cheatMenu;  // the panel
  Ref<Object> itemMenu;   // the part of it that gives money
  Ref<Object> timeScaleMenu;
  Ref<Slider> itemRateSlider, timeScaleSlider;
  Ref<Label> itemRateText, timeScaleText;
  Ref<Toggle> coinToggle, diamondToggle, expToggle;
  Ref<Button> cheat;  // all buttons are made like this one
  COMPONENT(CheatMenu, Component, cheatMenu, itemMenu, timeScaleMenu, itemRateSlider, timeScaleSlider,
            itemRateText, timeScaleText, coinToggle, diamondToggle, expToggle, cheat)
  METHODS(CheatMenu, CheatMenuShow, CheatMenuClose, AddItem1K, AddItem1aa, AddItem1bb, AddItemByRate)

  void CheatMenuShow() { cheatMenu->SetActive(true); }
  void CheatMenuClose();

  // To every currency that is switched on.
  void AddItem1K() { AddItem(BigNumber("1000")); }
  void AddItem1aa() { AddItem(BigNumber("1000000000")); }
  void AddItem1bb() { AddItem(BigNumber("1" + std::string(66, '0'))); }
  void AddItemByRate() { AddItem(GetAmountByRate()); }

  bool mockAd = false;  // every advertisement counts as watched at once

  void OnStart() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  struct Shortcut {
    const Cheat* cheat;
    Ref<Object> button;
  };
  void AddShortcut(const Cheat& of);
  void RefreshUI();
  void RefreshSwitch(const Shortcut& shortcut);
  void RefreshAmount();
  void ScaleTime(float scale);
  void AddItem(const BigNumber& number);
  BigNumber GetAmountByRate() const;

  std::vector<Shortcut> shortcuts;
};

}  // namespace Tamber
