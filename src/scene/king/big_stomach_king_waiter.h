#pragma once

#include "data/records/item_config.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/types/multicast_event.h"
#include "scene/person/person_base.h"

namespace Tamber {

class StoreSceneFacade;

// One of the forty who wait on a rich guest: brings one car key on a cushion, and goes. Pooled.
class BigStomachKingWaiter : public PersonBase {
 public:
  Ref<SpriteRenderer> dishLeft, dishRight;  // the key, on whichever side he looks to
  COMPONENT(BigStomachKingWaiter, PersonBase, dishLeft, dishRight)

  bool hasWalkToLineUpPart = false;   // he has come to the line
  Action onWalkToLineUpPartCallback;  // what he does when he has; empty before he sets off

  MulticastEvent<> onWaiterRemove;  // told once

  void Init(StoreSceneFacade& theFacade, const ItemConfig& takingItem);
  const ItemConfig& GetWaiterTakingItem() const { return waiterTakingItem; }
  void DoServeDish();  // he hands over the key
  void PlayWalkAnim();
  void PlayStandAnim() { ChangeAni(AnimEnum::STAND, LOOP, nullptr); }
  void Remove();

  std::string GetAniName(AniFlow ani) const override;
  std::string GetSkinName(const std::string& skinKey) const override { return skinKey; }
  void FlipX(bool newFlipX) override;
  void ResetSortLayer() override;

 private:
  enum class AnimEnum { WALK, STAND };
  void ShowKey(Sprite* key);

  ItemConfig waiterTakingItem;  // the car whose key he brings
};

}  // namespace Tamber
