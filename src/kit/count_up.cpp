#include "kit/count_up.h"

#include <algorithm>

#include "data/constants/application_module_config.h"
#include "engine/time/tween_functions.h"
#include "framework/num_util.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void CountUp(Label& label, const BigNumber& sum, const std::string& before) {
  constexpr float SECONDS = 1.2f, SWELL = 0.25f;
  tween::Number(
      &label, 0, 1, SECONDS,
      [&label, sum, before](float share) {
        label.SetText(
            before +
            (share < 1 ? sum * share : sum).GetShowString(ApplicationModuleConfig::REWARD_VALUE_VALID_DIGIT));
      })
      ->SetEase(Ease::OUT_CUBIC)
      ->OnComplete([&label] {
        AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_COIN, 1);
        tween::PunchScale(&label.GetObject(), {SWELL, SWELL}, 0.5f, 4);
      });
}

// A small gain is counted coin by coin, and a large one in steps that take the same time.
Routine CountOn(Label& label, BigNumber& shown, BigNumber aim) {
  const double missing = (aim - shown).GetDoubleValue();
  if (missing > 0) {
    const double seconds = NumUtil::ANI_TIME.GetDoubleValue();
    const double step = std::max(seconds / missing, NumUtil::DEFAULT_TIME.GetDoubleValue());
    const BigNumber start = shown;
    for (int steps = 1; shown < aim; ++steps) {  // one of them may be too small to change a large number
      shown = start + missing * step / seconds * steps;
      label.SetText(shown.GetShowString());
      co_await Seconds(step);
    }
  }
  label.SetText(aim.GetShowString());
}

}  // namespace Tamber
