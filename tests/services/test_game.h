#pragma once

#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "simulation/headless_game.h"

namespace Tamber {

inline constexpr const char* ALL_RECORDS[] = {StorageKeyConfig::USER,
                                              StorageKeyConfig::TABLE,
                                              StorageKeyConfig::DISH,
                                              StorageKeyConfig::GUEST,
                                              StorageKeyConfig::GUEST_TALK,
                                              StorageKeyConfig::WAITER,
                                              StorageKeyConfig::CHEF,
                                              StorageKeyConfig::OFFLINE_EARNING,
                                              StorageKeyConfig::TIME_FILTER,
                                              StorageKeyConfig::STORE_SCENE,
                                              StorageKeyConfig::HOT_SELL,
                                              StorageKeyConfig::PRAISE,
                                              StorageKeyConfig::SIGN_IN,
                                              StorageKeyConfig::TASK_ACHIEVEMENT,
                                              StorageKeyConfig::LUCKY_BAG,
                                              StorageKeyConfig::ITEM_NOT_ENOUGH,
                                              StorageKeyConfig::TUTORIAL,
                                              StorageKeyConfig::BUFF,
                                              StorageKeyConfig::MALL,
                                              StorageKeyConfig::HARASS_GUEST,
                                              StorageKeyConfig::AD_PEOPLE,
                                              StorageKeyConfig::ACTIVITY_SIGN_IN,
                                              StorageKeyConfig::NOVICE_GIFT,
                                              StorageKeyConfig::AD,
                                              StorageKeyConfig::EXPLORE,
                                              StorageKeyConfig::AD_CONTROL,
                                              StorageKeyConfig::AD_PLATFORM,
                                              StorageKeyConfig::TEST_DRIVE,
                                              StorageKeyConfig::AFTER_SELL,
                                              StorageKeyConfig::REPUTATION,
                                              StorageKeyConfig::CAR_MODEL,
                                              StorageKeyConfig::GLOBAL_BUFF,
                                              StorageKeyConfig::BANK,
                                              StorageKeyConfig::CAR_SKIN,
                                              StorageKeyConfig::EASTER_EGG,
                                              StorageKeyConfig::RACING_CAR,
                                              StorageKeyConfig::RACING_CAR_PART,
                                              StorageKeyConfig::RACING_CONTEST,
                                              StorageKeyConfig::RACING_SUPPORT,
                                              StorageKeyConfig::RACING_TROPHY,
                                              StorageKeyConfig::RETURN_REWARD};

// Gives the game a small table in place of the shipped one, also in its later runs.
template <class Accessor>
void UseTable(const char* path, const std::string& json) {
  LocalStorageMgr::INSTANCE->SaveStr(path, json);
  Accessor::INSTANCE->Init();
}

// The next run finds that record.
inline void RestartWith(HeadlessGame& game, const char* key, const std::string& json) {
  game.Quit();
  game.Start();
  LocalStorageMgr::INSTANCE->SaveStr(key, json);
  game.Kill();
  game.Start();
}

// All showrooms up to that one are open.
inline void OpenShowrooms(int highest) {
  StoreSceneSvr::INSTANCE->unlockSceneForFree = true;
  for (int id = 1; id <= highest; ++id) StoreSceneSvr::INSTANCE->UnlockStoreScene(id);
}

template <class Event>
std::shared_ptr<int> CountCalls(Event& event) {
  const auto calls = std::make_shared<int>(0);
  event.AddListener([calls](auto...) { ++*calls; });
  return calls;
}

}  // namespace Tamber
