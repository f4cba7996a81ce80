#pragma once

#include "app/local_storage_mgr.h"
#include "simulation/headless_game.h"

namespace Tamber {

using StoredTexts = std::vector<std::pair<std::string, std::string>>;

// Starts the game again with these texts in the save store: records under their keys, tables under their
// paths.
inline void StartWith(HeadlessGame& game, const StoredTexts& texts) {
  for (const auto& [key, text] : texts) LocalStorageMgr::INSTANCE->SaveStr(key, text);
  game.Kill();
  game.Start();
}

}  // namespace Tamber
