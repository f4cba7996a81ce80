/*
 * Holds the addresses of the objects that were frozen themselves; whether one stands still is
 * found by walking from it up to the top. So an object moved under a frozen one stands still at
 * once, without being entered.
 */
#include "engine/objects/freeze.h"

#include <unordered_set>

#include "engine/objects/object.h"

namespace engine {

namespace {
std::unordered_set<const Object*> frozenObjects;  // few, so that the others needn't know of it
}

void Freeze(const Object& object, bool isFrozen) {
  if (isFrozen) {
    frozenObjects.insert(&object);
  } else {
    frozenObjects.erase(&object);
  }
}

bool IsAnythingFrozen() { return !frozenObjects.empty(); }

bool IsFrozen(const Object& object) {
  if (frozenObjects.empty()) return false;
  for (const Object* above = &object; above; above = above->GetParent()) {
    if (frozenObjects.contains(above)) return true;
  }
  return false;
}

bool IsFrozen(const Tracked* owner) {
  if (frozenObjects.empty()) return false;
  if (const auto* component = dynamic_cast<const Component*>(owner)) return IsFrozen(component->GetObject());
  // A null owner, or one that is neither component nor object, counts as not frozen.
  const auto* object = dynamic_cast<const Object*>(owner);
  return object && IsFrozen(*object);
}

}  // namespace engine
