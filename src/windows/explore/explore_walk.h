#pragma once

#include <vector>

#include "engine/armature/armature.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber {

// A place to walk through. It lives while it is near, and its light goes out when it lies behind.
class ExplorePlace : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Image> picture;  // of the sleeping place
  Ref<Armature> life;
  COMPONENT(ExplorePlace, Component, picture, life)

  void Init(int number);
  void Leave(int number);
};

// The number of a place, on the way above.
class IndexPoint : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Image> pointImg;
  Ref<Label> pointIndex;
  Sprite* pastSprite = nullptr;
  Sprite* playSprite = nullptr;
  Sprite* nextSprite = nullptr;
  Color pastColor;
  COMPONENT(IndexPoint, Component, pointImg, pointIndex, pastSprite, playSprite, nextSprite, pastColor)

  void Init(int index);
  void BecomePast();
  void BecomePlay();

 private:
  void Show(Sprite* sprite, float fontSize);
};

// The way from place to place, and who walks it. Places and their numbers pass by the same four stations.
class ExploreWalk : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;
  static constexpr float MOVE_SECONDS = 1.3f;  // from place to place

  std::vector<Ref<ExplorePlace>> sceneList;
  Ref<Object> sceneDestroyPoint, scenePastPoint, scenePlayingPoint, sceneNextPoint;
  std::vector<Ref<IndexPoint>> indexPointList;
  Ref<Object> indexDestroyPoint, indexPastPoint, indexPlayingPoint, indexNextPoint;
  Ref<Image> sky, nextSky;  // the light of the place
  Ref<Armature> boss;
  COMPONENT(ExploreWalk, Component, sceneList, sceneDestroyPoint, scenePastPoint, scenePlayingPoint,
            sceneNextPoint, indexPointList, indexDestroyPoint, indexPastPoint, indexPlayingPoint,
            indexNextPoint, sky, nextSky, boss)

  void Init();
  // From that place, counted from 1, to the next.
  void MoveOn(int level);
  void Cheer();  // something was won
  // A bomb leaves him black, until he has a second life.
  void Blacken();
  void Wash();

 private:
  void MoveScene(int level);
  void MovePoint(int level);
  void RideHome();
  void ChangeLight(int place);
  void Play(const std::string& once);
};

}  // namespace Tamber
