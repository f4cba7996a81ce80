#include "windows/saved_game/unsaved_window.h"

#include "app/game_rules.h"
#include "app/local_storage_mgr.h"
#include "framework/date_util.h"
#include "framework/storage_config.h"
#include "shell/window_mgr.h"

namespace Tamber {

void UnsavedWindow::Init(std::function<void()> theLeave) {
  leave = std::move(theLeave);
  leaveBtn->GetObject().SetActive(leave != nullptr);
  const DateTime since =
      DateUtil::ConvertIntDateTime(LocalStorageMgr::INSTANCE->GetUnsavedSinceMs().value_or(0));
  text->SetKeyWithNonLocalizationParam("unsaved_text",
                                       {fmt::format("{:02}:{:02}", since.hour, since.minute)});
  folder->SetText(StorageConfig::ShownFolder());
  CallEvery(1, 1, [this] { IsSavedNow(); });
}

// When all is saved, goes on with what the player wanted.
bool UnsavedWindow::IsSavedNow() {
  if (IsClosing()) return true;
  gameRules.saveAll();
  if (LocalStorageMgr::INSTANCE->GetUnsavedSinceMs()) return false;
  if (leave) {
    leave();
  } else {
    WindowMgr::instance->ShowNormalToast("unsaved_made_up", true, 2);
  }
  Close();
  return true;
}

void UnsavedWindow::TryAgain() {
  if (!IsSavedNow()) WindowMgr::instance->ShowNormalToast("unsaved_still", true, 2);
}

void UnsavedWindow::Leave() { leave(); }

}  // namespace Tamber
