#include "scene/guest/guest_comfort_item.h"

#include "shell/object_mgr.h"

namespace Tamber {

void GuestComfortItem::Init(Vec2 pos) {
  constexpr double SECONDS = 1;
  GetObject().SetPosition(pos);
  CallLater(SECONDS, [this] { ObjectMgr::instance->Free(this); });
}

}  // namespace Tamber
