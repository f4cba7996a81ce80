#pragma once

#include <memory>
#include <string>

#include "framework/names.h"

namespace Tamber {

// Knows the player's id, which stays the same when the game is wiped or installed again.
class NativeStorageMgr {
 public:
  static std::unique_ptr<NativeStorageMgr> INSTANCE;

  void Init();  // after the saved game is open
  const std::string& GetGameId() const { return gameId; }
  std::string GetGameIdFromStorage() const;
  static std::string GenerateGuid();  // 32 hexadecimal digits

 private:
  void LoadGameId();

  std::string gameId;
  bool hasInit = false;
};

}  // namespace Tamber
