/*
 * Pops up a heap of icons and sends each one to the item's place on its own schedule. Play
 * restores the heap, scales it up, and starts Fly beside a fixed countdown to the release. Fly
 * begins its tweens 0.3 seconds in, so an icon's delay plus flight has 1.3 seconds before the 1.6
 * are up.
 */
#include "effects/item_remove_fx.h"

#include "app/game_views.h"
#include "engine/time/tween_functions.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void ItemRemoveFx::Play(std::function<void()> complete) {
  constexpr float POP_SECONDS = 0.1f, WHOLE_SECONDS = 1.6f;
  LayOut();
  diamondParent->SetLocalScale({0, 0, 1});
  tween::Scale(diamondParent, 1, POP_SECONDS)->OnComplete([this] {
    for (Particles* light : GetObject().AllBelow<Particles>()) light->Play();
  });
  StartRoutine(Fly());
  FreeLater(WHOLE_SECONDS, std::move(complete));
}

// Icons are hidden and elsewhere after the last show.
void ItemRemoveFx::LayOut() {
  const auto& icons = diamondParent->Children();
  for (std::size_t i = 0; i < icons.size(); ++i) {
    // A position is recorded the first time its index is met, before any flight has moved that
    // icon; later shows restore from it.
    if (i == diamondPosList.size()) diamondPosList.push_back(icons[i]->LocalPosition());
    icons[i]->SetLocalPosition(diamondPosList[i]);
    icons[i]->SetActive(true);
  }
}

Routine ItemRemoveFx::Fly() {
  const Vec2 target = gameViews.getItemPoint(item);
  co_await Seconds(0.3);
  const auto& icons = diamondParent->Children();
  // Stops at the shortest of the three lists, so icons without times stay in the heap.
  for (std::size_t i = 0; i < icons.size() && i < startMoveTimeList.size() && i < endMoveTimeList.size();
       ++i) {
    Object* icon = icons[i].get();
    tween::Move(icon, target, endMoveTimeList[i])
        ->SetEase(Ease::IN_SINE)
        ->SetDelay(startMoveTimeList[i])
        ->OnComplete([icon] { icon->SetActive(false); });
  }
  co_await Seconds(0.5);
  if (endScale != 1) tween::Scale(diamondParent, endScale, 0.8f);
  const bool isCoin = item == ItemTypeEnum::COIN;
  AudioMgr::instance->PlayRepeatEffect(isCoin ? AudioEffectEnum::GET_COIN : AudioEffectEnum::GET_DIAMOND, 5,
                                       0.1f, 1);
}

}  // namespace Tamber
