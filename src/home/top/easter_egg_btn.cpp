#include "home/top/easter_egg_btn.h"

#include "app/events/feature_events.h"
#include "app/events/showroom_events.h"
#include "data/constants/feature_module_config.h"
#include "data/tables/easter_egg_config.h"
#include "engine/time/tween_functions.h"
#include "framework/skeleton_anim_util.h"
#include "services/easter_egg_svr.h"

namespace Tamber {

void EasterEggBtn::OnStart() {
  EasterEggEventHolder::ON_FINISH_EASTER_EGG.AddListener(this, [this](int) { CheckRedDot(); });
  EasterEggEventHolder::ON_CHANGE_EASTER_EGG_NORMAL_HAMMER.AddListener(this, [this](int) { CheckRedDot(); });
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, [this](int sceneId) {
    if (!EasterEggConfigAccessor::INSTANCE->GetEasterEggDetailConfigBySceneId(sceneId).empty()) CheckRedDot();
  });
  CheckRedDot();
  SkeletonAnimUtil::PlayAnim(eggDb, EasterEggModuleConfig::EGG_UI_DB_SHARE_ANIM, -1);
}

void EasterEggBtn::CheckRedDot() { redDot->SetActive(EasterEggSvr::INSTANCE->CheckEasterEggReceiveNotice()); }

void EasterEggBtn::HideRedDot() { redDot->SetActive(false); }

void EasterEggBtn::Greet() {
  Object& egg = eggDb->GetObject();
  tween::Kill(&egg, true);
  tween::PunchScale(&egg, egg.LocalScale() * 0.3f, 0.3f, 6);
}

}  // namespace Tamber
