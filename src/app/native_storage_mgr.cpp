#include "app/native_storage_mgr.h"

#include <random>

#include "app/game_rules.h"
#include "data/constants/application_module_config.h"
#include "engine/platform/log.h"
#include "framework/plugins/uuid_storage_native_bridge.h"

namespace Tamber {

std::unique_ptr<NativeStorageMgr> NativeStorageMgr::INSTANCE = std::make_unique<NativeStorageMgr>();

void NativeStorageMgr::Init() {
  if (hasInit) return;
  UUIDStorageNativeBridge::Init(IOSConfig::KEY_CHAIN_GROUP);
  LoadGameId();
  hasInit = true;
}

// The id of the saved user counts. The device's memory is only written while it is empty.
void NativeStorageMgr::LoadGameId() {
  const std::string local = gameRules.getSavedGameId();
  const std::string stored = GetGameIdFromStorage();
  LogInfo("Load local game id=[{0}]", local);
  LogInfo("Load storage game id=[{0}]", stored);
  gameId = local.empty() ? stored : local;
  if (gameId.empty()) gameId = GenerateGuid();
  if (stored.empty()) UUIDStorageNativeBridge::SaveUUID(gameId);
}

std::string NativeStorageMgr::GetGameIdFromStorage() const { return UUIDStorageNativeBridge::GetUUID(); }

// The id doesn't come from the game's dice: they have 32 bits of seed, so two players in a crowd would share
// an id.
std::string NativeStorageMgr::GenerateGuid() {
  std::random_device random;
  std::string guid;
  for (int i = 0; i < 4; ++i) guid += fmt::format("{:08x}", random());
  return guid;
}

}  // namespace Tamber
