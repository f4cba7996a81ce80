#pragma once

namespace engine {

class Object;
class Tracked;

// Pauses an object and all below it: there are no frames, waits, tweens or animations until it is freed. Then everything
// goes on as if nothing had been.
void Freeze(const Object& object, bool isFrozen);
bool IsFrozen(const Object& object);
bool IsFrozen(const Tracked* owner);  // the object, or that of a component
bool IsAnythingFrozen();

}  // namespace engine
