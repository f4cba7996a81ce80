/*
 * Creates the cheat menu and opens it on a tap, but switches itself off in a game for players.
 */
#include "devtools/cheat_button.h"

#include "data/constants/application_module_config.h"
#include "devtools/cheat_menu.h"
#include "engine/objects/template.h"

namespace Tamber {

void CheatButton::OnCreate() {
  using Config = ApplicationModuleConfig;
  // Returns before instance is set, so for players it stays null and no menu is made.
  if (!Config::IsForDevelopers() || Config::looksAsForPlayers) return GetObject().SetActive(false);
  instance = this;
  auto* menu = Instantiate<CheatMenu>("Prefab/DevTools/CheatMenu", GetObject().GetParent());
  if (menu) button->onClick.AddListener(menu, &CheatMenu::CheatMenuShow);
}

void CheatButton::Show() {
  cheatButtonBg->SetAlpha(0.5234375f);
  cheatButtonText->GetObject().SetActive(true);
}

void CheatButton::Hide() {
  // IsHidden compares the alpha with exactly 0, so no other value may stand for hidden.
  cheatButtonBg->SetAlpha(0);
  cheatButtonText->GetObject().SetActive(false);
}

}  // namespace Tamber
