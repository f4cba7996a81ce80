/*
 * Answers haveEffect for the game views: false without an EffectMgr, otherwise true while effects
 * or a gift are under way.
 */
#include "app/game_views.h"
#include "effects/effect_mgr.h"

namespace Tamber {

namespace {

const Answers answers([](GameViews& views) {
  views.haveEffect = [] {
    const EffectMgr* effects = EffectMgr::instance;
    return effects && (effects->HaveEffectCount() || effects->IsGiftOnItsWay());
  };
});

}  // namespace

}  // namespace Tamber
