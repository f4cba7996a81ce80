#include "framework/auto_rotate.h"

#include "engine/time/game_time.h"

namespace Quillon {

void AutoRotate::OnFrame() {
  const float turn = rotateSpeed * speedRate * static_cast<float>(gameTime.delta);
  GetObject().SetLocalRotation(GetObject().LocalRotation() + Vec3(0, 0, turn));
}

}  // namespace Quillon
