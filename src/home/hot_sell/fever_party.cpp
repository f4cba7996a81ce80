#include "home/hot_sell/fever_party.h"

#include <cmath>
#include <numbers>

#include "effects/effect_mgr.h"
#include "engine/time/game_time.h"
#include "engine/time/tween_functions.h"
#include "home/home_camera_mgr.h"
#include "scene/person/person_base.h"
#include "scene/store_scene_mgr.h"

namespace Tamber {

namespace {

constexpr double BEAT_SECONDS = 60.0 / 138;
constexpr int BEATS_PER_BAR = 4, BARS_BETWEEN_SHAKES = 2;

// Swings between 0 and 1, and is 0 at the start.
float Swing(double time, double seconds) {
  return static_cast<float>(0.5 - 0.5 * std::cos(time / seconds * std::numbers::pi));
}

}  // namespace

void FeverParty::LightUp() {
  constexpr float SECONDS = 0.5f;
  if (GetObject().IsSelfActive()) return;
  GetObject().SetActive(true);
  isPlaying = false;
  time = latestBeat = 0;
  fade = tween::Number(this, 0, 1, SECONDS, [this](float share) { brightness = share; });
  OnFrame();  // nobody sees the lights before they are dimmed
}

void FeverParty::Begin() {
  LightUp();
  isPlaying = true;
}

void FeverParty::OnFrame() {
  if (isPlaying) time += gameTime.delta;
  floor->color.a = brightness;
  floor->GetObject().SetPosition({0, HomeCameraMgr::instance->GetObject().Position().y});
  MoveLights();
  const int beat = static_cast<int>(time / BEAT_SECONDS);
  lamps->SetAlpha(beat % 2 ? 1 : 0);
  if (std::exchange(latestBeat, beat) == beat) return;
  LetEverybodyHop();
  if (beat % (BEATS_PER_BAR * BARS_BETWEEN_SHAKES) == 0 && brightness == 1) {
    EffectMgr::instance->PlayShakeCameraAnim();
  }
}

// All that they shine on has to be painted anew, and they are soft: every other frame is smooth enough.
void FeverParty::MoveLights() {
  constexpr double PAUSE = 0.03;  // seconds
  if (gameTime.now - latestLights < PAUSE) return;
  latestLights = gameTime.now;
  GlowAtRims();
  SwingBeams();
}

void FeverParty::GlowAtRims() const {
  constexpr float WEAK = 0.1f, STRONG = 0.5f;
  constexpr double SECONDS = 0.75;
  const float strength = WEAK + (STRONG - WEAK) * Swing(time, SECONDS);
  for (Image* rim : rims) rim->SetAlpha(brightness * strength);
}

// One half hangs on the left, the other on the right. Neighbours take a different time, so that they cross.
void FeverParty::SwingBeams() const {
  constexpr float STRENGTH = 0.3f, OUTWARDS = -14.4f, INWARDS = 33.6f;  // degrees
  for (std::size_t i = 0; i < beams.size(); ++i) {
    const double seconds = BEAT_SECONDS * (BEATS_PER_BAR + static_cast<double>(i % 2));
    const double delay = seconds * static_cast<double>(i);
    const float side = i < beams.size() / 2 ? 1.0f : -1.0f;
    const float angle = OUTWARDS + (INWARDS - OUTWARDS) * Swing(time + delay, seconds);
    beams[i]->GetObject().SetLocalRotation({0, 0, side * angle});
    beams[i]->SetAlpha(brightness * STRENGTH);
  }
}

// Half of them on each beat.
void FeverParty::LetEverybodyHop() const {
  int beat = latestBeat;
  for (PersonBase* person : StoreSceneMgr::instance->GetObject().AllBelow<PersonBase>()) {
    if (++beat % 2) person->Hop();
  }
}

void FeverParty::FadeOut() {
  constexpr float SECONDS = 0.35f;
  if (!GetObject().IsSelfActive()) return;
  fade->Kill();
  fade = tween::Number(this, brightness, 0, SECONDS, [this](float share) { brightness = share; });
  fade->OnComplete([this] { GetObject().SetActive(false); });
}

}  // namespace Tamber
