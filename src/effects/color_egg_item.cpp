/*
 * Announces a solved clue with a toast and a sound, then moves the picture to the egg button in
 * two stages. Each stage starts from the completion of the one before: DropAni, then FlyAni, then
 * Remove, which frees the object for the pool. Positions are in the showrooms' world, so the
 * button's place is converted from the UI camera's world first.
 */
#include "effects/color_egg_item.h"

#include <algorithm>
#include <cmath>

#include "app/game_views.h"
#include "data/constants/store_scene_module_config.h"
#include "effects/drop_way.h"
#include "effects/effect_mgr.h"
#include "engine/platform/log.h"
#include "engine/time/tween_functions.h"
#include "framework/localization_mgr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

constexpr float JUMP = 1;
// The button is beyond the left edge while the garage is on screen.
constexpr float GARAGE_SHIFT = -StoreSceneModuleConfig::SCENE_BG_WEIGHT;

// The shift is added in UI coordinates, before the conversion to the showrooms' world.
Vec2 GetButtonPlace() {
  const Vec2 shift{gameViews.showsStoreScenes() ? 0 : GARAGE_SHIFT, 0};
  return EffectMgr::instance->GetUIToStoreSceneWorldPos(gameViews.getEasterEggBtnPos() + shift);
}

}  // namespace

void ColorEggItem::Init(Vec2 pos, const std::string& carSkinName) {
  GetObject().SetPosition(pos);
  WindowMgr::instance->ShowTipsToast(LocalizationMgr::INSTANCE->Format("easter_egg_got_clue", carSkinName),
                                     false, 2, 0.3f, 0.2f);
  AudioMgr::instance->PlayEffect(AudioEffectEnum::REWARD_ITEM_SHOW, AudioMgr::DEFAULT_VOLUME);
  DropAni([this] { FlyAni(); });
}

// It lands clear of what was found, which has something to show, too.
void ColorEggItem::DropAni(std::function<void()> complete) {
  constexpr float SMALL = 0.5f, CLEAR = 1.8f, RIM = 3.3f;
  tween::Kill(&GetObject());
  Vec2 way = DrawDropWay() * CLEAR;
  // A drop past the rim is mirrored, not shortened: from x = 2.5 a way of 1.08 would end at 3.58,
  // so it goes to 1.42 instead.
  if (std::abs(GetObject().Position().x + way.x) > RIM) way.x = -way.x;
  const float seconds = DROP_SECONDS_PER_UNIT * way.Length();
  GetObject().SetLocalScale({SMALL, SMALL, 1});
  tween::Scale(&GetObject(), 1, seconds);
  tween::Jump(&GetObject(), GetObject().Position() + way, JUMP, 1, seconds)
      ->OnComplete([complete = std::move(complete)] {
        LogInfo("drop finish");
        complete();
      });
}

// It crouches, and looks for the button only when it leaps: the view may have moved meanwhile.
void ColorEggItem::FlyAni() {
  constexpr float REST = 0.2f, CROUCH = -0.2f, CROUCH_SECONDS = 0.1f;
  static constexpr float SECONDS_PER_UNIT = 0.1f, LONGEST = 0.6f;
  tween::LocalMoveBy(&GetObject(), {0, CROUCH}, CROUCH_SECONDS)->SetDelay(REST)->OnComplete([this] {
    const Vec2 target = GetButtonPlace();
    const float distance = (target - Vec2(GetObject().Position())).Length();
    // The leap takes 0.1 s per unit, so 4 units take 0.4 s, but from 6 units on it stays at 0.6 s.
    tween::Jump(&GetObject(), target, JUMP, 1, std::min(SECONDS_PER_UNIT * distance, LONGEST))
        ->OnComplete([this] { Remove(); });
  });
}

void ColorEggItem::Remove() {
  // A tween left running would go on moving the object after it has returned to the pool.
  tween::Kill(&GetObject());
  gameViews.greetEasterEggBtn();
  Free();
}

}  // namespace Tamber
