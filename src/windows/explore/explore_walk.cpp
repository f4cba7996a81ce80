#include "windows/explore/explore_walk.h"

#include "data/lookup.h"
#include "engine/ui/ui_tweens.h"
#include "framework/skeleton_anim_util.h"
#include "shell/audio/audio_mgr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

namespace {

// The object of that place in the list, or null beyond its ends.
template <class List>
Object* ObjectAt(const List& list, int index) {
  const auto* found = EntryAt(list, index);
  return found ? &(*found)->GetObject() : nullptr;
}

TweenHandle MoveTo(Object* object, const Object* point) {
  object->SetActive(true);
  tween::Rotate(object, point->LocalRotation().z, ExploreWalk::MOVE_SECONDS);
  return tween::Move(object, point->Position(), ExploreWalk::MOVE_SECONDS);
}

Sprite* SkyOver(int place) { return FindSprite("drawings/explore/sky_" + std::to_string(place)); }

}  // namespace

// ---- Places ----

void ExplorePlace::Init(int number) {
  picture->SetSprite(TextureMgr::instance->GetExploreSceneSprite(number));
  if (life->Show("explore_place_" + std::to_string(number))) {
    life->Play("stop");
    picture->GetObject().SetActive(false);
  }
}

void ExplorePlace::Leave(int number) {
  life->GetObject().SetActive(false);
  picture->GetObject().SetActive(true);
  picture->SetSprite(TextureMgr::instance->GetExploreSceneMaskSprite(number));
}

// ---- Their numbers ----

void IndexPoint::Show(Sprite* sprite, float fontSize) {
  pointImg->SetSprite(sprite);
  pointIndex->fontSize = fontSize;
}

void IndexPoint::Init(int index) {
  pointIndex->SetText(std::to_string(index));
  index == 1 ? BecomePlay() : Show(nextSprite, 28);
}

void IndexPoint::BecomePast() {
  Show(pastSprite, 28);
  pointIndex->color = pastColor;
}

void IndexPoint::BecomePlay() { Show(playSprite, 32); }

// ---- The way ----

void ExploreWalk::Init() {
  for (int number = 1; const Ref<ExplorePlace>& place : sceneList) place->Init(number++);
  for (int number = 1; const Ref<IndexPoint>& point : indexPointList) point->Init(number++);
  for (std::size_t far = 2; far < sceneList.size(); ++far) sceneList[far]->GetObject().SetActive(false);
  sky->SetSprite(SkyOver(1));
  nextSky->SetSprite(SkyOver(2));
  nextSky->SetAlpha(0);
  boss->Play("stop");
}

void ExploreWalk::MoveOn(int level) {
  Play("walk_jump");
  AudioMgr::instance->PlayEffect(AudioEffectEnum::SCENE_MAP_WALK_TO_NEW_SCENE, AudioMgr::DEFAULT_VOLUME);
  MoveScene(level);
  MovePoint(level);
  ChangeLight(level + 1);
}

constexpr float SMALL = 0.6f;  // a place that isn't the one

void ExploreWalk::MoveScene(int level) {
  if (Object* passed = ObjectAt(sceneList, level - 2)) {
    MoveTo(passed, sceneDestroyPoint)->OnComplete([passed] { passed->SetActive(false); });
  }
  if (Object* left = ObjectAt(sceneList, level - 1)) {
    tween::Scale(left, SMALL, MOVE_SECONDS);
    MoveTo(left, scenePastPoint)->OnComplete([left, level] { left->Get<ExplorePlace>()->Leave(level); });
  }
  if (Object* reached = ObjectAt(sceneList, level)) {
    tween::Scale(reached, 1, MOVE_SECONDS);
    MoveTo(reached, scenePlayingPoint);
  } else {
    RideHome();
  }
  if (Object* next = ObjectAt(sceneList, level + 1)) MoveTo(next, sceneNextPoint);
}

// Behind the last place there is nothing to step on, so he leaves with it.
void ExploreWalk::RideHome() {
  Object* rider = &boss->GetObject();
  const Vec3 stand = rider->LocalPosition() - scenePlayingPoint->LocalPosition();
  tween::LocalMove(rider, scenePastPoint->LocalPosition() + stand * SMALL, MOVE_SECONDS);
  tween::Scale(rider, rider->LocalScale() * SMALL, MOVE_SECONDS);
}

void ExploreWalk::MovePoint(int level) {
  if (Object* passed = ObjectAt(indexPointList, level - 2)) MoveTo(passed, indexDestroyPoint);
  if (Object* left = ObjectAt(indexPointList, level - 1)) {
    MoveTo(left, indexPastPoint)->OnComplete([left] { left->Get<IndexPoint>()->BecomePast(); });
  }
  if (Object* reached = ObjectAt(indexPointList, level)) {
    MoveTo(reached, indexPlayingPoint)->OnComplete([reached] { reached->Get<IndexPoint>()->BecomePlay(); });
  }
  if (Object* next = ObjectAt(indexPointList, level + 1)) MoveTo(next, indexNextPoint);
}

// Each sky is chosen one place ahead, so that it is painted by the time it is seen.
void ExploreWalk::ChangeLight(int place) {
  if (std::cmp_greater(place, sceneList.size())) return;
  tween::Fade(nextSky, 1, MOVE_SECONDS)->OnComplete([this, place] {
    sky->SetSprite(nextSky->GetSprite());
    nextSky->SetAlpha(0);
    if (std::cmp_less(place, sceneList.size())) nextSky->SetSprite(SkyOver(place + 1));
  });
}

// ---- Who walks it ----

void ExploreWalk::Play(const std::string& once) {
  SkeletonAnimUtil::PlayAnim(boss, once, 1, [this] { boss->Play("stop"); });
}

void ExploreWalk::Cheer() { Play("receive"); }

void ExploreWalk::Blacken() {
  boss->Show("explorer_burnt");
  boss->flipX = true;
  boss->Play("burnt");
}

void ExploreWalk::Wash() {
  boss->Show("explorer");
  boss->flipX = true;
  boss->Play("stop");
}

}  // namespace Tamber
