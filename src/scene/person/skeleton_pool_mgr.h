#pragma once

#include <deque>
#include <map>

#include "engine/armature/armature.h"
#include "engine/types/instance.h"
#include "framework/names.h"

namespace Tamber {

// Keeps the armatures of guests who have left for the next guests of their kind.
class SkeletonPoolMgr {
 public:
  static constexpr Instance<SkeletonPoolMgr> INSTANCE{};

  Armature* GetGuestItem(int guestId);  // null, with an error in the log, when there is none of that kind
  void RemoveGuestToPool(int guestId, Armature* armature);

 private:
  std::map<int, std::deque<Ref<Armature>>> guestPool;
};

}  // namespace Tamber
