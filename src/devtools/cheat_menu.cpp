/*
 * Builds the developers' panel from the table of cheats. OnStart copies a template button for each
 * cheat that has a caption; a tap runs the cheat and then redraws all switches and the amount of
 * money. Sliders set that amount and the speed of time. While the menu is enabled, the amount also
 * follows every change of the coins.
 */
#include "devtools/cheat_menu.h"

#include "app/events/user_events.h"
#include "engine/objects/template.h"
#include "engine/platform/log.h"
#include "engine/time/game_time.h"
#include "engine/ui/ui_tweens.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void CheatMenu::OnStart() {
  instance = this;
  // The flag belongs to the service and not to the menu, so a new menu has to switch it off
  // itself.
  StoreSceneSvr::INSTANCE->unlockSceneForFree = false;
  for (const Cheat& of : GetCheats()) {
    // Cheats without a caption are for scripts and get no button.
    if (!of.caption.empty()) AddShortcut(of);
  }
  // The template is switched off only after the loop, so the copies are made from an active
  // button.
  cheat->GetObject().SetActive(false);
  itemRateSlider->onValueChanged.AddListener(this, [this](float) { RefreshAmount(); });
  timeScaleSlider->onValueChanged.AddListener(this, &CheatMenu::ScaleTime);
  RefreshUI();
  CheatMenuClose();
}

void CheatMenu::OnEnable() {
  LogInfo("CheatMenu.on enable");
  UserEventHolder::ON_COIN_CHANGE_NO_PARAM.AddListener(this, &CheatMenu::RefreshAmount);
}

void CheatMenu::OnDisable() {
  LogInfo("CheatMenu.on disable");
  UserEventHolder::ON_COIN_CHANGE_NO_PARAM.RemoveListeners(this);
}

void CheatMenu::CheatMenuClose() {
  cheatMenu->SetActive(false);
  itemMenu->SetActive(false);
  timeScaleMenu->SetActive(false);
}

// ---- Shortcuts ----

void CheatMenu::AddShortcut(const Cheat& of) {
  Object* made = InstantiateLike(&cheat->GetObject(), cheat->GetObject().GetParent());
  made->name = of.name;
  // The reference stays valid after this call because the cheats are a constant table that lasts
  // as long as the program.
  made->Get<Button>()->onClick.AddListener(this, [this, &of] {
    of.run("");
    // Redraws all switches and not just this one, since a cheat may change what another shows.
    RefreshUI();
  });
  shortcuts.push_back({&of, made});
}

void CheatMenu::RefreshUI() {
  RefreshAmount();
  for (const Shortcut& shortcut : shortcuts) RefreshSwitch(shortcut);
}

void CheatMenu::RefreshSwitch(const Shortcut& shortcut) {
  const Cheat& of = *shortcut.cheat;
  const bool isOn = of.isOn && of.isOn();
  std::string caption = isOn && !of.captionWhenOn.empty() ? of.captionWhenOn : of.caption;
  // A switch with a second caption has swapped to it above; one without gets "on" or "off" as a
  // second line. A cheat that is no switch keeps its plain caption.
  if (of.isOn && of.captionWhenOn.empty()) caption += isOn ? "\non" : "\noff";
  shortcut.button->GetBelow<Label>()->SetText(caption);
  for (Image* image : shortcut.button->AllBelow<Image>()) {
    // Ends a fade that is still running, so that after two quick taps no two of them work on the
    // same image.
    tween::Kill(image, true);
    tween::Fade(image, !of.isOn || isOn ? 1 : 0.5f, 0.1f);
  }
}

// ---- Money and time ----

BigNumber CheatMenu::GetAmountByRate() const {
  // A share of what the player has at this moment: 2000 coins at a rate of 0.5 make 1000.
  return UserSvr::INSTANCE->GetCoin() * BigNumber(itemRateSlider->value);
}

void CheatMenu::RefreshAmount() {
  itemRateText->SetText("增加 <color=#F83A72>" + GetAmountByRate().GetShowString(0) + "</color> 的数额");
}

void CheatMenu::AddItem(const BigNumber& number) {
  constexpr int MOST_DIAMONDS = 100000;
  UserSvr& user = *UserSvr::INSTANCE;
  if (coinToggle->isOn) user.IncreaseCoin(number, CoinIncreaseReasonEnum::CHEAT, true);
  if (diamondToggle->isOn) {
    // The limit is applied before the cast, because a number like 1 with 66 zeros doesn't fit an
    // int and casting it would be undefined.
    user.IncreaseDiamond(static_cast<int>(std::min<double>(number.GetDoubleValue(), MOST_DIAMONDS)));
  }
  if (expToggle->isOn) user.IncreaseExp(number);
}

void CheatMenu::ScaleTime(float scale) {
  gameTime.scale = scale;
  timeScaleText->SetText(fmt::format("时间 x{:.1f}", scale));
}

}  // namespace Tamber
