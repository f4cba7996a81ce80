#pragma once

#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "simulation/headless_game.h"

namespace Tamber {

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
