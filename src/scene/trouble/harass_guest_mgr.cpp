#include "scene/trouble/harass_guest_mgr.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/events/showroom_events.h"
#include "data/constants/special_guest_module_config.h"
#include "data/constants/table_module_config.h"
#include "framework/random_util.h"
#include "scene/store_scene_mgr.h"
#include "scene/table/table.h"
#include "scene/table/table_mgr.h"
#include "scene/trouble/rights_protection_mgr.h"
#include "services/harass_guest_svr.h"
#include "services/store_scene_svr.h"
#include "shell/object_mgr.h"

namespace Tamber {

namespace {

using Config = HarassGuestModuleConfig;

bool IsUnlocked() {
  return StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::HARASS_GUEST);
}

std::vector<Table*> GetStands() {
  const StoreSceneFacade* facade = StoreSceneMgr::instance->GetNewestInner()->GetFacade();
  if (!facade || !facade->tableMgr) return {};
  return facade->tableMgr->GetAllUnlockAndHaveCarModelTableList();
}

}  // namespace

void HarassGuestMgr::Init() {
  RefreshEventHolder::ON_MAIN_REFRESH_DATA.AddListener(this, &HarassGuestMgr::OnMainRefresh);
  if (!HarassGuestSvr::INSTANCE->GetHaveFirstShowHarassGuest()) {
    // The action is delayed, as the stand has its model only when all listeners have been called.
    CarModelEventHolder::CAR_MODEL_DB_SHOW_EVENT.AddListener(
        this, [this](int) { CallLater(0, [this] { TutorialShowHarassGuest(); }); });
  }
  if (HarassGuestSvr::INSTANCE->GetHaveHarassGuest()) ShowHarassGuest();
}

void HarassGuestMgr::OnMainRefresh(int ms) {
  LookAfterGuest();
  if (nowGuest || !IsUnlocked() || HarassGuestSvr::INSTANCE->GetHarassGuestTodayRemainCount() < 1) return;
  if (curCdTimeAccumulationMs < Config::CD_MS) {
    curCdTimeAccumulationMs += ms;
    return;
  }
  curCdTimeAccumulationMs = 0;
  const std::vector<Table*> stands = GetStands();
  const float chance = static_cast<float>(stands.size()) * Config::GUEST_SHOW_PERCENT_PER_CAR_MODEL;
  if (!stands.empty() && RandomUtil::RandomInclude(0.0f, 1.0f) <= chance) ShowHarassGuest(*stands.back());
}

void HarassGuestMgr::LookAfterGuest() {
  if (nowGuest) {
    nowGuest->AskForAttention(!RightsProtectionMgr::instance->HaveGuest());
  } else if (HarassGuestSvr::INSTANCE->GetHaveHarassGuest()) {
    // Forgets a guest who went with his showroom, or who found no car to sit on when the game was started
    // again.
    HarassGuestSvr::INSTANCE->HideHarassGuest();
  }
}

// The first harassing guest comes with the player's first car model.
void HarassGuestMgr::TutorialShowHarassGuest() {
  if (nowGuest || HarassGuestSvr::INSTANCE->GetHaveFirstShowHarassGuest() || !IsUnlocked()) return;
  CarModelEventHolder::CAR_MODEL_DB_SHOW_EVENT.RemoveListeners(this);
  ShowHarassGuest();
  if (!nowGuest) return;
  curCdTimeAccumulationMs = 0;
  HarassGuestSvr::INSTANCE->ShowFirstHarassGuest();
}

void HarassGuestMgr::ShowHarassGuest() {
  if (nowGuest) return;
  if (const std::vector<Table*> stands = GetStands(); !stands.empty()) ShowHarassGuest(*stands.back());
}

void HarassGuestMgr::ShowHarassGuest(Table& stand) {
  const bool isRocket = stand.GetDishConfig()->carType == CarTypeEnum::ROCKET;
  nowGuest = ObjectMgr::instance->Get<HarassGuest>();
  if (!nowGuest) return;
  nowGuest->InitWhenOnTable(stand.GetDishConfig()->arenaId,
                            TableModuleConfig::GetCarUpgradeArenaLevelByStageId(stand.GetStageId()),
                            stand.GetHaveCarModelCatWalkTransform(), isRocket);
  AnalysisMgr::SendUserBehaviorEvent("AppearHarassGuest");
  HarassGuestSvr::INSTANCE->ShowHarassGuest(stand.DishId(), stand.GetHaveCarModelCatWalkIndex());
  HarassGuestSvr::INSTANCE->ReduceTodayRemainCount();
  LookAfterGuest();
}

void HarassGuestMgr::HideHarassGuest() {
  if (!nowGuest) return;
  ObjectMgr::instance->Free(nowGuest.Get());
  nowGuest = nullptr;
  HarassGuestSvr::INSTANCE->HideHarassGuest();
}

}  // namespace Tamber
