#include "windows/saved_game/damaged_save_window.h"

#include "framework/storage_config.h"
#include "shell/storage_watch.h"

namespace Tamber {

void DamagedSaveWindow::OnStart() {
  if (const std::string& loss = StorageWatch::instance->GetUntoldLoss(); !loss.empty())
    text->SetKeyWithParam(loss);
  folder->SetText(StorageConfig::ShownFolder());
}

void DamagedSaveWindow::Close() {
  StorageWatch::instance->ForgetLoss();
  WindowBase::Close();
}

}  // namespace Tamber
