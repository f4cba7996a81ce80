/*
 * Lets icons grow out of one point in turn and fly to a target, then hides them by scaling to
 * zero. Fly launches them while a fixed countdown to the release runs beside it.
 */
#include "effects/little_diamond_remove_fx.h"

#include "app/game_views.h"
#include "engine/time/tween_functions.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void LittleDiamondRemoveFx::Play(Vec2 startPos, std::function<void()> complete) {
  constexpr float WHOLE_SECONDS = 1.18f;
  GetObject().SetPosition(startPos);
  for (const auto& icon : diamondList->Children()) {
    icon->SetLocalPosition({});
    icon->SetLocalScale({0, 0, 1});
  }
  StartRoutine(Fly(targetPos.value_or(gameViews.getItemPoint(ItemTypeEnum::DIAMOND))));
  // Cleared so that a reused effect goes back to the diamond's usual place.
  targetPos.reset();
  FreeLater(WHOLE_SECONDS, std::move(complete));
}

Routine LittleDiamondRemoveFx::Fly(Vec2 target) {
  constexpr float NEARLY_THERE = 0.8f, SHRINK_SECONDS = 0.1f;
  const auto& icons = diamondList->Children();
  for (std::size_t i = 0; i < icons.size() && i < endMoveTimeList.size(); ++i) {
    // The waits add up: with 0.1 for each, the third icon starts at 0.3 seconds. Both scale lists
    // need an entry for each icon launched, since at() throws without one.
    co_await Seconds(startScaleTimeList.at(i));
    Object* icon = icons[i].get();
    auto flight = tween::MakeSequence(icon);
    flight->Append(tween::Scale(icon, 1, endScaleTimeList.at(i)));
    flight->Append(tween::Move(icon, target, endMoveTimeList[i])->SetEase(Ease::IN_SINE));
    // Counted from the start of the sequence, growth included: with growth 0.1 and flight 0.5, the
    // shrinking runs from 0.5 to 0.6 and ends with the flight.
    flight->Insert(endMoveTimeList[i], tween::Scale(icon, NEARLY_THERE, SHRINK_SECONDS));
    flight->OnComplete([icon] { icon->SetLocalScale({0, 0, 1}); });
  }
  co_await Seconds(0.25);
  AudioMgr::instance->PlayRepeatEffect(AudioEffectEnum::GET_DIAMOND, 3, 0.1f, 1);
}

}  // namespace Tamber
