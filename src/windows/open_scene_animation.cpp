#include "windows/open_scene_animation.h"

#include "app/analysis_mgr.h"
#include "engine/types/string_util.h"
#include "engine/ui/ui_tweens.h"
#include "home/home_ctrl.h"
#include "shell/audio/audio_mgr.h"
#include "shell/init_ctrl.h"

namespace Tamber {

namespace {
void PlaySound(AudioEffectEnum sound) { AudioMgr::instance->PlayEffect(sound, AudioMgr::DEFAULT_VOLUME); }
}  // namespace

void OpenSceneAnimation::OnStart() {
  AnalysisMgr::SendGameEvent("StoryStart");
  HomeCtrl::instance->quiet.Begin();
  StartRoutine(Tell());
}

Routine OpenSceneAnimation::Tell() {
  while (InitCtrl::instance) co_await NextFrame();  // a slow machine still paints behind the loading page
  FadeAni(*text1, 1, 1);
  co_await Seconds(duration);
  FadeAni(*text2, 1, 1.5f);
  co_await Seconds(duration);
  FadeAni(*face, 1, 1);
  PlaySound(AudioEffectEnum::REWARD_ITEM_SHOW);
  co_await Seconds(1.5);

  FadeAni(*text3, 1, 1);
  co_await Seconds(duration);
  FadeAni(*text5, 1, 1);
  co_await Seconds(duration);
  co_await Type();
  co_await Seconds(0.7);

  FadeAni(*text7, 1, 1.2f);
  FadeAni(*hungry, 1, 1.2f);
  co_await Seconds(1.5);
  FadeAni(*text8, 1, 1);
  co_await Seconds(duration);
  FadeAni(*text9, 1, 1);
  co_await Seconds(1.5);
  FadeAni(*part1, 0, 1);
  co_await Seconds(1);

  part1->GetObject().SetActive(false);
  part2->GetObject().SetActive(true);
  FadeAni(*part2Text1, 1, 2);
  PlaySound(AudioEffectEnum::SCENE_UPGRADE);
  co_await Seconds(2);

  FadeAni(*part2, 0, 3);
  tween::Fade(mask, 0, 4);
  co_await Seconds(4);

  AnalysisMgr::SendGameEvent("StoryEnd");
  if (completeAction) completeAction();
  Remove();
}

// What appears settles down on its place.
void OpenSceneAnimation::FadeAni(CanvasGroup& group, float alpha, float seconds) {
  constexpr float NEAR = 1.08f;
  group.GetObject().SetActive(true);
  group.alpha = 1 - alpha;
  tween::Fade(&group, alpha, seconds);
  if (alpha < 1) return;
  group.GetObject().SetLocalScale({NEAR, NEAR, 1});
  tween::Scale(&group.GetObject(), 1, seconds)->SetEase(Ease::OUT_CUBIC);
}

Routine OpenSceneAnimation::Type() {
  text6->GetObject().SetActive(true);
  for (std::size_t length = 1; length <= text6String.size(); ++length) {
    const std::string shown(Truncate(text6String, length));
    if (shown.size() < length) continue;  // in the middle of a letter
    co_await Seconds(textDuration);
    text6->SetText(shown);
  }
}

}  // namespace Tamber
