#pragma once

#include <functional>
#include <string>

#include "framework/names.h"

namespace engine {
class Armature;
class Object;
}  // namespace engine

namespace Quillon {

// Builds, changes and plays armatures. A missing armature is no fault: nothing happens, and the answer is
// neutral. Play counts are 0 for endless and -1 for the animation's own.
class SkeletonAnimUtil {
 public:
  // A new armature, on an object of its name below the parent; null, with an error in the log, when there is
  // none of that name. The default data set is all of them.
  static Armature* Build(const std::string& armatureName, bool isUI, Object* parent);
  static Armature* Build(const std::string& armatureName, const std::string& dataSetName, bool isUI,
                         Object* parent);
  // Puts another armature in the place of the old one, below the parent if one is given. Answers the armature
  // that is there now. It is the same component, so whoever holds the old one holds the new one.
  static Armature* ChangeSkin(Armature* oldBone, const std::string& armatureName, Object* parent, bool isUi);

  // Leaves a running animation of that name alone unless it shall replay.
  static void PlayBoneAni(Armature* boneCom, const std::string& aniName, int playTime, bool rePlay,
                          bool fadein);
  // `complete` is called once, by the next animation that completes, or soon when there is nothing to play.
  static void PlayAnim(Armature* armatureComponent, const std::string& animName, int playTimes,
                       std::function<void()> complete = nullptr);

  // The animation called `key`, else the last one whose name contains it, else empty.
  static std::string GetAniByKey(const Armature* boneCom, const std::string& key);
  // The first armature of the same data set whose name contains `key`, else empty.
  static std::string GetSkinByKey(const Armature* boneCom, const std::string& key);
  static float GetAniLength(const Armature* boneCom, const std::string& aniName);  // seconds

  static void ChangeSpeed(Armature* boneCom, float speed);
  // Stops all animations, or lets the latest go on.
  static void BoneAniState(Armature* boneCom, bool state);
  static void BoneSlotState(Armature* boneCom, const std::string& slotName, bool state);
  static void SetLayerName(Armature* boneCom, const std::string& name);
  static void SetLayerOrder(Armature* boneCom, int idx);
  static void Load() {}
};

}  // namespace Quillon
