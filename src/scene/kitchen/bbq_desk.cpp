#include "scene/kitchen/bbq_desk.h"

#include "engine/objects/object.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void BbqDesk::UpdateData(const BbqDeskData& data) {
  static constexpr Color WHITE, GREY{0.5f, 0.5f, 0.5f};
  isUnlock = data.isUnlock;
  deskImg->SetSprite(TextureMgr::instance->GetEngineerTableSprite(data.sceneId));
  deskImg->color = isUnlock ? WHITE : GREY;
}

void BbqDesk::PlaySpeedUpCookEffect() {
  if (std::exchange(curState, BbqTableEnum::SPEED_UP_COOKING) != BbqTableEnum::SPEED_UP_COOKING) {
    chefSpeedUpCookEffect->PlayEffect();
  }
}

void BbqDesk::StopCookEffect() {
  curState = BbqTableEnum::IDLE;
  chefSpeedUpCookEffect->StopEffect();
}

}  // namespace Tamber
