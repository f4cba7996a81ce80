#include "windows/shopping_mall/shopping_get_item_window.h"

#include "data/constants/ad_names.h"
#include "effects/effect_mgr.h"
#include "shell/ad_mgr.h"

namespace Tamber {

void ShoppingGetItemWindow::Init(ItemConfig config) {
  StartShow({config});
  AdMgr::ShowBannerAd(BannerAdControlName::EXPLORE_REWARD);
}

void ShoppingGetItemWindow::Close() {
  if (!BeginClose()) return;
  EffectMgr::instance->PlaySomeCoinFlyFx(0, {}, GetObject().Position());
  TransOut([this] { Remove(); });
}

}  // namespace Tamber
