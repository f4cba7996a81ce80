#include "scene/trouble/harass_guest.h"

#include "data/constants/store_scene_module_config.h"
#include "data/constants/table_module_config.h"
#include "engine/objects/object.h"
#include "shell/window_mgr.h"

namespace Tamber {

void HarassGuest::InitWhenOnTable(ArenaTypeEnum arenaId, int arenaLevel, Object* parent, bool looksBack) {
  GetObject().SetParent(parent);
  GetObject().SetLocalPosition(TableModuleConfig::GetHarassGuestOffsetPos(arenaId, arenaLevel));
  aniCtrl->flipX = looksBack;
  Settle(*parent, SpriteSortOrderModuleConfig::HARASS_GUEST);
}

void HarassGuest::OnClick() { Open("HarassGuestWindow"); }

}  // namespace Tamber
