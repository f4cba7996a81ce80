#include "windows/shopping_mall/shopping_get_item_window.h"

#include "data/constants/ad_names.h"
#include "effects/effect_mgr.h"
#include "engine/ui/ui_tweens.h"
#include "shell/ad_mgr.h"

namespace Tamber {

void ShoppingGetItemWindow::Init(ItemConfig config) {
  StartShow({config});
  buttonList->SetActive(true);
  AdMgr::ShowBannerAd(BannerAdControlName::EXPLORE_REWARD);
}

void ShoppingGetItemWindow::Close() {
  constexpr double COIN_SECONDS = 0.5;
  constexpr float DARK_SECONDS = 0.8f, FADE_SECONDS = 0.4f;
  if (IsClosing()) return;
  tween::Fade(bgMask, 0, FADE_SECONDS)->SetDelay(DARK_SECONDS);
  CallLater(COIN_SECONDS, [this, leave = CloseLater()] { SendCoinsHome(leave); });
}

// The window goes when they have landed.
void ShoppingGetItemWindow::SendCoinsHome(const Complete& landed) {
  for (Object* part : {titleText.Get(), &bgLight->GetObject(), &layout->GetObject(), buttonList.Get()}) {
    part->SetActive(false);
  }
  EffectMgr::instance->PlaySomeCoinFlyFx(0, landed, GetObject().Position());
}

}  // namespace Tamber
