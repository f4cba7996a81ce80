#include "windows/car_model/collect_reward_buff_fx.h"

namespace Tamber {

void CollectRewardBuffFx::PlayExplosionFx(std::function<void()> complete) {
  constexpr double SECONDS = 0.3;
  explosionFx->Play();
  if (complete) CallLater(SECONDS, std::move(complete));
}

}  // namespace Tamber
