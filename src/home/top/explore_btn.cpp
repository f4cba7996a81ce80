#include "home/top/explore_btn.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/events/feature_events.h"
#include "app/events/showroom_events.h"
#include "data/enums/application_enums.h"
#include "services/explore_svr.h"
#include "services/hot_sell_svr.h"
#include "services/store_scene_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

bool IsUnlocked() { return StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::EXPLORE); }

struct Chance {
  bool isThere = false;
  std::int64_t waitMs = 0;  // until the next one of today
};

Chance FindChance() {
  ExploreSvr& svr = *ExploreSvr::INSTANCE;
  const std::int64_t waitMs =
      svr.GetNowAddExploreCountNeedTime();  // brings back what is due, so it comes first
  const bool isThere = svr.CanStartExplore();
  return {.isThere = isThere, .waitMs = isThere || svr.ReachMaxExploreNumToday() ? 0 : waitMs};
}

}  // namespace

void ExploreBtn::Init() {
  exploreTime->Start([] { return IsUnlocked() ? FindChance().waitMs : 0; });
  Refresh();
  const auto refresh = [this](const auto&...) { Refresh(); };
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, refresh);
  ExploreEventHolder::ON_TIME_CHANGE.AddListener(this, refresh);
  ExploreEventHolder::ON_EXPLORE_FINISH.AddListener(this, refresh);
  RefreshEventHolder::ON_MAIN_REFRESH_UI.AddListener(this, [this](int) {
    Refresh();
    if (exploreBtn->GetState() == LeftMenuButtonStateEnum::RED_DOT)
      ExploreEventHolder::ON_CAN_EXPLORE.Invoke();
  });
  SceneSwitchEventHolder::ON_SCENE_SWITCH.AddListener(
      this, [this](SceneTypeEnum type) { GetObject().SetActive(type == SceneTypeEnum::STORE_SCENE); });
}

void ExploreBtn::Refresh() {
  using enum LeftMenuButtonStateEnum;
  const Chance chance = IsUnlocked() ? FindChance() : Chance();
  exploreBtn->SetState(!IsUnlocked() ? LOCK : chance.isThere ? RED_DOT : NORMAL);
  exploreTime->Refresh();
}

void ExploreBtn::ExploreBtnClick() {
  const auto report = [isUnlocked = IsUnlocked(), canExplore = FindChance().isThere] {
    AnalysisMgr::SendUserBehaviorEvent("ClickHomeExploreBtn",
                                       {{"unlock", isUnlocked}, {"canExplore", canExplore}});
  };
  if (!IsUnlocked()) {
    report();
    FunctionTypeHelper::ShowFunctionLock(FunctionTypeEnum::EXPLORE);
  } else if (HotSellSvr::INSTANCE->hotSelling) {
    report();
    WindowMgr::instance->ShowNormalToast("tips_explore_after_hot_sell", true);
  } else if (Open("GoExploreWindow")) {
    report();
    ExploreEventHolder::ON_EXPLORE_BTN_CLICK.Invoke();
  }
}

}  // namespace Tamber
