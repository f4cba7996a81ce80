#pragma once

#include "engine/objects/object.h"
#include "engine/time/routine.h"
#include "framework/names.h"

namespace Tamber {

// What is seen for a moment over a guest who was comforted.
class GuestComfortItem : public Component {
 public:
  COMPONENT(GuestComfortItem, Component)
  void Init(Vec2 pos);
  void PlayPacifyEffect();  // sways to and fro before it goes
  void Remove();

 private:
  RoutineHandle stay;
};

}  // namespace Tamber
