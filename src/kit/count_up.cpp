#include "kit/count_up.h"

#include "engine/time/tween_functions.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void CountUp(Label& label, const BigNumber& sum, const std::string& before) {
  constexpr float SECONDS = 1.2f, SWELL = 0.25f;
  tween::Number(&label, 0, 1, SECONDS,
                [&label, sum, before](float share) {
                  label.SetText(before + (share < 1 ? sum * share : sum).GetShowString(3));
                })
      ->SetEase(Ease::OUT_CUBIC)
      ->OnComplete([&label] {
        AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_COIN, 1);
        tween::PunchScale(&label.GetObject(), {SWELL, SWELL}, 0.5f, 4);
      });
}

}  // namespace Tamber
