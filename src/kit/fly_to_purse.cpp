#include "kit/fly_to_purse.h"

#include "effects/effect_mgr.h"

namespace Tamber {

void FlyToPurse(ItemTypeEnum type, const Object& from, int icons, std::function<void()> landed) {
  EffectMgr::instance->PlayItemFlyToTopBar(type, from.Position(), icons, std::move(landed),
                                           FlyTypeEnum::UI_TO_UI, SortingLayerEnum::WINDOW_EFFECT);
}

}  // namespace Tamber
