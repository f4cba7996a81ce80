#include "windows/car_model/car_model_dispatch_success_info_window.h"

#include <fmt/format.h>

#include "engine/objects/template.h"
#include "engine/platform/log.h"
#include "engine/time/tween_functions.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/rect.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void CarModelDispatchSuccessInfoWindow::Init(std::vector<int> carModelIds,
                                             const BigNumber& dispatchBeforeEarning,
                                             const BigNumber& dispatchAfterEarning) {
  if (carModelIds.empty()) {
    LogError("dispatch modelDetailConfigList is not exist.");
    return Close();
  }
  constexpr float ROW = 112;
  constexpr std::size_t MOST_ROWS = 4;
  const auto rows = static_cast<float>(std::min(carModelIds.size(), MOST_ROWS));
  const Vec2 size = body->GetRect()->GetSize();
  body->GetRect()->SetSize({size.x, size.y + rows * ROW});
  parade->Show(carModelIds);
  ShowEarning(dispatchBeforeEarning, dispatchAfterEarning);
  AudioMgr::instance->PlayEffect(AudioEffectEnum::FEATURE_DISH_UNLOCK_OR_UPGRADE, 1);
  StartRoutine(ShowLines(std::move(carModelIds)));
}

void CarModelDispatchSuccessInfoWindow::ShowEarning(const BigNumber& before, const BigNumber& after) {
  dispatchBeforeEarningText->SetText(before.GetShowString());
  dispatchAfterEarningText->SetText(after.GetShowString());
  const int change = before > 0 ? ((after - before) * 100 / before).GetIntValue() : 0;  // whole percents
  dispatchEarningChangeText->SetText(fmt::format("{}{}%", change < 0 ? "" : "+", change));
  dispatchEarningChangeText->color =
      change < 0 ? earningChangeNegativeTextColor : earningChangePositiveTextColor;
}

// One after another, and the list slides to the latest.
Routine CarModelDispatchSuccessInfoWindow::ShowLines(std::vector<int> carModelIds) {
  constexpr float EACH_SECONDS = 0.25;
  for (const int id : carModelIds) {
    Instantiate<CarModelDispatchSuccessInfoItem>("Prefab/Window/CarModel/CarModelDispatchSuccessInfoItem",
                                                 list->content)
        ->Init(id);
    list->content->Get<LayoutGroup>()->Rebuild();
    tween::Kill(list);
    tween::Number(list, list->GetNormalizedPosition().y, 0, EACH_SECONDS, [this](float y) {
      list->SetNormalizedPosition({0, y});
    })->SetEase(Ease::OUT_SINE);
    co_await Seconds(EACH_SECONDS);
  }
}

}  // namespace Tamber
