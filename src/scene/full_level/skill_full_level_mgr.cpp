#include "scene/full_level/skill_full_level_mgr.h"

#include "app/events/app_events.h"
#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "effects/effect_mgr.h"
#include "scene/store_scene_facade.h"
#include "services/store_scene_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void SkillFullLevelMgr::Init() {
  RefreshFullLevelValue();
  if (facade->skillFullLevelState) {
    StartLevel();
  } else {
    UpgradeBtnEventHolder::ON_STAFF_UPGRADE.AddListener(this, &SkillFullLevelMgr::CheckSoon);
    UpgradeBtnEventHolder::ON_MENU_UPGRADE.AddListener(this, &SkillFullLevelMgr::CheckSoon);
  }
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, [this](int) { CheckEnd(); });
}

void SkillFullLevelMgr::RefreshFullLevelValue() {
  const StoreSceneSvr& showrooms = *StoreSceneSvr::INSTANCE;
  facade->skillFullLevelState = GetSceneId() == showrooms.GetHighestLevelSceneId() &&
                                showrooms.IsSceneAllUpgradeReachMaxLevelBeforeUnlockNextScene(GetSceneId());
}

void SkillFullLevelMgr::CheckSoon() {
  CallLater(0.1, [this] { Check(); });
}

// The party waits until nothing else is on show.
void SkillFullLevelMgr::Check() {
  EffectEventHolder::ALL_EFFECT_END.RemoveListeners(this);
  if (EffectMgr::instance && EffectMgr::instance->HaveEffectCount()) {
    return EffectEventHolder::ALL_EFFECT_END.AddListener(this, &SkillFullLevelMgr::CheckSoon);
  }
  if (facade->skillFullLevelState) return;
  RefreshFullLevelValue();
  if (facade->skillFullLevelState) Celebrate();
}

void SkillFullLevelMgr::Celebrate() {
  IgnoreUpgrades();
  WindowBase* window = Open("FullLevelWindow");
  if (!window) return StartLevel();
  window->onWindowRemove.AddListener(this, [this](WindowBase*) { StartLevel(); });
}

void SkillFullLevelMgr::StartLevel() { facade->onAllSkillFullStartLevel.Invoke(); }

void SkillFullLevelMgr::IgnoreUpgrades() {
  UpgradeBtnEventHolder::ON_STAFF_UPGRADE.RemoveListeners(this);
  UpgradeBtnEventHolder::ON_MENU_UPGRADE.RemoveListeners(this);
}

void SkillFullLevelMgr::CheckEnd() {
  if (!facade->skillFullLevelState) return;
  RefreshFullLevelValue();
  if (!facade->skillFullLevelState) facade->onAllSkillFullEndLevel.Invoke();
}

}  // namespace Tamber
