#pragma once

#include <vector>

#include "engine/armature/armature.h"
#include "engine/objects/object.h"
#include "engine/time/tween.h"
#include "framework/names.h"

namespace Tamber {

// A small figure that wanders between fixed points of its showroom for as long as that is there.
class SceneRandWalkItem : public Component {
 public:
  int sceneId = -1;
  bool needFlipX = true;
  Ref<Armature> aniCtrl;  // the first one below the object, unless set
  Ref<Object> pointHolder;
  Vec2 posOffsetRandomRange{-0.05f, 0.05f};  // added to both coordinates of a point
  float waitMinSecond = 2, waitMaxSecond = 4;
  float moveSpeed = 0.5f;
  COMPONENT(SceneRandWalkItem, Component, sceneId, needFlipX, aniCtrl, pointHolder, posOffsetRandomRange,
            waitMinSecond, waitMaxSecond, moveSpeed)

  void Enable();
  void Disable();
  void Walk();
  void OnStoreSceneRemove(int removeSceneId);

  void OnCreate() override { Enable(); }

 private:
  void Init();
  void Play(const char* animation);  // again and again

  std::vector<Ref<Object>> pointList;
  std::size_t pointIdx = 0;
  RoutineHandle waitCor;
  TweenHandle moveTweener;
  bool hasInit = false;
  bool runState = false;
};

}  // namespace Tamber
