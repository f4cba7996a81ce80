#include "windows/saved_game/damaged_save_window.h"

#include "framework/storage_config.h"

namespace Tamber {

void DamagedSaveWindow::OnStart() { folder->SetText(StorageConfig::ShownFolder()); }

}  // namespace Tamber
