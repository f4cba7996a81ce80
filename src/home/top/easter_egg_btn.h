#pragma once

#include "engine/armature/armature.h"
#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

// The egg in the top bar, which can hardly wait. It has a red dot while an egg can be opened.
class EasterEggBtn : public Component {
 public:
  inline static Ref<EasterEggBtn> instance;
  Ref<Object> redDot;
  Ref<Armature> eggDb;
  COMPONENT(EasterEggBtn, Component, redDot, eggDb)

  void CheckRedDot();
  void HideRedDot();
  void Greet();  // a clue has arrived

  void OnCreate() override { instance = this; }
  void OnStart() override;
};

}  // namespace Tamber
