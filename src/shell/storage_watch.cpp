#include "shell/storage_watch.h"

#include "app/game_rules.h"
#include "app/local_storage_mgr.h"
#include "engine/program/program.h"
#include "shell/window_mgr.h"

namespace Tamber {

void StorageWatch::OnCreate() {
  StartRoutine(Watch());
  mayClose = [watch = Ref<StorageWatch>(this)] { return !watch || watch->MayClose(); };
}

Routine StorageWatch::Watch() {
  constexpr double UNTIL_TOLD_AGAIN = 180;
  const auto isFree = WindowMgr::instance->CreateWaitUntilCanShowAction(true, 0.5f);
  const auto isUnsaved = [] { return LocalStorageMgr::INSTANCE->GetUnsavedSinceMs().has_value(); };
  for (bool isDamageTold = false;; co_await Seconds(1)) {
    if (!isDamageTold && LocalStorageMgr::INSTANCE->GetFaults().contains(StorageFault::CANNOT_READ)) {
      co_await Called(isFree);
      isDamageTold = true;
      co_await Called([](auto closed) { AfterClose(Open("DamagedSaveWindow"), closed); });
    }
    if (isUnsaved()) co_await Called(isFree);
    if (!isUnsaved()) continue;
    reminder = Open<std::function<void()>>("UnsavedWindow", {});
    co_await Called([this](auto closed) { AfterClose(reminder, closed); });
    co_await Seconds(UNTIL_TOLD_AGAIN);
  }
}

// Whoever closes the game a second time means it.
bool StorageWatch::MayClose() {
  if (question) return true;
  gameRules.saveAll();
  if (!LocalStorageMgr::INSTANCE->GetUnsavedSinceMs()) return true;
  if (reminder) reminder->Remove();
  question = Open<std::function<void()>>("UnsavedWindow", [] { QuitProgram(); });
  return !question;
}

}  // namespace Tamber
