#pragma once

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {
enum class BuffTypeEnum : int;

// Lets the running boosts pass with the seconds of the home scene, and starts those that an advertisement
// earns.
class BuffMgr : public Component {
 public:
  inline static Ref<BuffMgr> instance;
  COMPONENT(BuffMgr, Component)

  void Init();

  void OnCreate() override { instance = this; }

 private:
  static void StartAdBuff(BuffTypeEnum type, int ms);
};

}  // namespace Tamber
