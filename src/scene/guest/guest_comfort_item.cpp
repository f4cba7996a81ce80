#include "scene/guest/guest_comfort_item.h"

#include "engine/platform/log.h"
#include "engine/time/tween_functions.h"
#include "shell/object_mgr.h"

namespace Tamber {

void GuestComfortItem::Init(Vec2 pos) {
  constexpr double SECONDS = 1;
  GetObject().SetPosition(pos);
  stay = CallLater(SECONDS, [this] { Remove(); });
}

void GuestComfortItem::PlayPacifyEffect() {
  constexpr float DEGREES = 10, SECONDS = 0.25f;
  stay.Stop();
  const auto sway = tween::MakeSequence(this);
  for (const float way : {DEGREES, -2 * DEGREES, 2 * DEGREES, -2 * DEGREES}) {
    sway->Append(tween::RotateBy(&GetObject(), way, SECONDS));
  }
  sway->OnComplete([this] {
    LogInfo("play finish, remove");
    Remove();
  });
}

void GuestComfortItem::Remove() {
  GetObject().SetLocalRotation({});
  ObjectMgr::instance->Free(this);
}

}  // namespace Tamber
