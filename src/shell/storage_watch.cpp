#include "shell/storage_watch.h"

#include "app/game_rules.h"
#include "app/local_storage_mgr.h"
#include "engine/program/program.h"
#include "services/user_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

constexpr const char* UNTOLD_LOSS = "untold_loss";  // in the saved game
constexpr const char *LOST_PART = "damaged_save_text", *LOST_ALL = "damaged_save_all";

void StorageWatch::OnCreate() {
  instance = this;
  if (const auto before = LocalStorageMgr::INSTANCE->Load<std::string>(UNTOLD_LOSS)) untoldLoss = *before;
  NoteLoss();
  StartRoutine(Watch());
  mayClose = [watch = Ref<StorageWatch>(this)] { return !watch || watch->MayClose(); };
}

// Everything is saved anew: what the file has lost may still be known.
void StorageWatch::NoteLoss() {
  const bool isDamaged = LocalStorageMgr::INSTANCE->GetFaults().contains(StorageFault::CANNOT_READ);
  if (!isDamaged || std::exchange(isLossNoted, true)) return;
  const bool isNewGame = UserSvr::INSTANCE->GetTotalEarnCoin() == 0;
  if (untoldLoss != LOST_ALL) untoldLoss = isNewGame ? LOST_ALL : LOST_PART;
  LocalStorageMgr::INSTANCE->Save(UNTOLD_LOSS, untoldLoss);
  gameRules.saveAll();
}

void StorageWatch::ForgetLoss() {
  untoldLoss.clear();
  LocalStorageMgr::INSTANCE->Remove(UNTOLD_LOSS);
}

void StorageWatch::TellOfLoss(std::function<void()> goOn) {
  AfterClose(untoldLoss.empty() ? nullptr : Open("DamagedSaveWindow"), std::move(goOn));
}

Routine StorageWatch::Watch() {
  constexpr double UNTIL_TOLD_AGAIN = 180;
  const auto isFree = WindowMgr::instance->CreateWaitUntilCanShowAction(true, 0.5f);
  const auto isUnsaved = [] { return LocalStorageMgr::INSTANCE->GetUnsavedSinceMs().has_value(); };
  for (;; co_await Seconds(1)) {
    NoteLoss();
    if (!untoldLoss.empty()) {
      co_await Called(isFree);
      co_await Called([this](auto told) { TellOfLoss(told); });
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
