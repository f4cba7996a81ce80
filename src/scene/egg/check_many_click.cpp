/*
 * Counts taps on a hidden thing and, once enough of them fall into one series, records progress on
 * its easter egg clue, announces the find and hides the thing. Whether it shows at all follows
 * from the clue: CheckClickState looks it up by item and asks the service whether it is finished.
 * That happens half a second after creation and again with every tap.
 */
#include "scene/egg/check_many_click.h"

#include <fmt/format.h>
#include "data/constants/store_scene_module_config.h"
#include "data/tables/easter_egg_config.h"
#include "effects/effect_mgr.h"
#include "engine/platform/log.h"
#include "engine/time/tween_functions.h"
#include "framework/date_util.h"
#include "services/easter_egg_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

using enum EasterEggClueTypeEnum;

void CheckManyClick::OnCreate() {
  constexpr double SOON = 0.5;
  clickMask->AddClickEvent(this, [this] { ClickAction(); });
  clickMask->SetLayerOrder(SpriteSortOrderModuleConfig::COLOR_EGG);
  CallLater(SOON, [this] { CheckClickState(); });
}

bool CheckManyClick::CheckClickState() {
  const auto* clue = EasterEggConfigAccessor::INSTANCE->GetEasterEggClueByTypeAndTargetId(
      CLICK_TARGET_ITEM, static_cast<int>(easterEggClueItemEnum));
  // Without a clue for this item the thing is hidden, just as it is when the clue is finished.
  const bool isHidden = clue && !EasterEggSvr::INSTANCE->CheckClueIsFinish(clue->eggId, clue->id);
  ChangeClickState(isHidden);
  return isHidden;
}

void CheckManyClick::ChangeClickState(bool state) { GetObject().SetActive(state); }

void CheckManyClick::ClickAction() {
  // The clue may have been finished since the last look; then the tap only hides the thing.
  if (!CheckClickState()) return;
  const std::int64_t now = DateUtil::GetCurMillisecond();
  // The time is that of the first tap in a series and isn't moved by later ones. With a limit of 2
  // seconds and 3 taps needed, taps at 0, 1500 and 1900 ms succeed, while one at 2001 ms begins a
  // new series.
  if (now - lastClickTime > limitTimeSecond * 1000) {
    lastClickTime = now;
    clickCount = 0;
  }
  // Taps before the last one needed end here with a wobble.
  if (++clickCount < needClickCount) return Wobble();
  clickCount = 0;
  FinishEasterEggClue();
}

// Each tap is answered, so that a curious player taps again.
void CheckManyClick::Wobble() {
  if (AudioMgr::instance) AudioMgr::instance->PlayEffect(AudioEffectEnum::NORMAL_CLICK, 1);
  tween::Kill(picture, true);
  tween::PunchRotation(picture, 9, 0.5f, 6);
}

void CheckManyClick::FinishEasterEggClue() {
  constexpr float JOKE_SECONDS = 3;
  const int item = static_cast<int>(easterEggClueItemEnum);
  const Vec2 place = GetObject().Position();
  LogInfo("Finish egg clue:{0}", NameOf(easterEggClueItemEnum));
  EasterEggSvr::INSTANCE->AddEasterEggClueProgress(CLICK_TARGET_ITEM, item, 1);
  if (WindowMgr::instance) {
    WindowMgr::instance->ShowNormalToast(fmt::format("easter_egg_found_{}", item), true, JOKE_SECONDS);
  }
  EffectMgr::instance->ShowSolvedClue(CLICK_TARGET_ITEM, item, place);
  ChangeClickState(false);
}

}  // namespace Tamber
