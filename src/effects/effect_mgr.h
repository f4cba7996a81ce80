#pragma once

#include <functional>
#include <string>
#include <vector>

#include "data/enums/easter_egg_enums.h"
#include "data/enums/item_enums.h"
#include "effects/fly_item.h"
#include "effects/store_scene_drag_and_unlock_tip_effect.h"
#include "engine/objects/component.h"
#include "framework/sorting_layer_enum.h"

namespace Tamber {

class FlyOrderItem;
class OrderGetCoinEffect;
class StringShowEffect;

// Plays the short-lived answers of the home screen to what happens in it: what was earned flies to where it
// is counted, prices rise, sparks fly. Every picture is lent by the pool and goes back by itself. A
// completion that is given runs once, whatever happens to the picture.
class EffectMgr : public Component {
 public:
  inline static Ref<EffectMgr> instance;
  Ref<Object> storeScene;  // above everything that plays in the world of the showrooms
  SHARED_COMPONENT(EffectMgr, Component, storeScene)

  using Callback = std::function<void()>;
  using CreatAction = std::function<void(FlyItem*)>;

  // Effects that windows wait for: they open only when none of these runs.
  void AddEffectCount() { ++nowEffectCount; }
  void ReduceEffectCount();
  bool HaveEffectCount() const { return nowEffectCount > 0; }
  // They wait for gifts, too, until these have reached the place where they are counted.
  void WaitForGift(double seconds = 1.3);
  bool IsGiftOnItsWay() const;

  // ---- Icons on their way to where they are counted ----
  // They start 0.1 s apart; the last one completes. The answer is the icon if there is only one, else null.
  FlyItem* PlayItemFly(ItemTypeEnum itemTypeEnum, Vec2 fromPos, Vec2 targetPos, int flyNum,
                       Callback complete = {}, FlyTypeEnum flyTypeEnum = FlyTypeEnum::UI_TO_UI,
                       SortingLayerEnum layer = SortingLayerEnum::UI_EFFECT, CreatAction creatAction = {});
  FlyItem* PlayItemFly(Vec2 fromPos, Vec2 targetPos, ItemTypeEnum type, FlyTypeEnum flyTypeEnum,
                       Callback complete, int id);
  FlyItem* PlayItemFlyToTopBar(ItemTypeEnum itemTypeEnum, Vec2 fromPos, int flyNum, Callback complete = {},
                               FlyTypeEnum flyTypeEnum = FlyTypeEnum::UI_TO_UI,
                               SortingLayerEnum layer = SortingLayerEnum::UI_EFFECT,
                               CreatAction creatAction = {});
  FlyItem* PlayCoinFlyToBar(Vec2 fromPos, int flyNum, Callback complete = {},
                            FlyTypeEnum flyTypeEnum = FlyTypeEnum::UI_TO_UI,
                            SortingLayerEnum layer = SortingLayerEnum::UI_EFFECT,
                            CreatAction creatAction = {});
  FlyItem* PlayDiamondFlyToBar(Vec2 fromPos, int flyNum, Callback complete = {},
                               FlyTypeEnum flyTypeEnum = FlyTypeEnum::UI_TO_UI,
                               SortingLayerEnum layer = SortingLayerEnum::UI_EFFECT,
                               CreatAction creatAction = {});
  void PlayCarModelFlyToHomeBtn(int dishId, Vec2 fromPos, Callback complete = {},
                                FlyTypeEnum flyTypeEnum = FlyTypeEnum::UI_TO_UI,
                                SortingLayerEnum layer = SortingLayerEnum::UI_EFFECT,
                                CreatAction creatAction = {});
  // A solved clue jumps from there, in the world of the showrooms, to the egg button.
  void CreateColorEggAtPos(Vec2 targetPos, const std::string& carSkinName);
  // The same if that car, talk or thing has solved a clue; else false.
  bool ShowSolvedClue(EasterEggClueTypeEnum type, int requireId, Vec2 targetPos);
  void PlayRacingTrophyFlyToTrophyDesk(int trophyId, Vec2 fromPos, Callback complete = {},
                                       SortingLayerEnum layer = SortingLayerEnum::UI_EFFECT);

  // Larger gifts: a heap of icons that pops up and streams into the top bar.
  void PlaySomeCoinFlyFx(int changeNum, Callback complete = {}, Vec2 start = {});
  void PlayDiamondFlyFx(EffectEnum type, Vec2 start, Callback complete = {});

  // ---- Reputation ----
  // Shows nothing when the player stays in another showroom; the bar counts it all the same.
  void PlayReputationFlyToHomeReputationBarAnimInScene(int effectSceneId, int reputationNum, Vec2 formPos,
                                                       Callback complete = {});
  void PlayReputationFlyToHomeReputationBarAnimInWindow(int reputationNum, Vec2 formPos,
                                                        Callback complete = {});
  void PlayReputationFlyAnim(int reputationNum, Vec2 formPos, Vec2 targetPos,
                             SortingLayerEnum sortingLayerEnum, int layerEnum, Callback complete = {});

  // ---- Orders, in the world of the showrooms ----
  // The key of a car of that showroom. It shrinks on its way if asked to.
  FlyOrderItem* PlayOrderFly(int sceneId, Vec2 fromPos, Vec2 targetPos, bool isDoScale,
                             Callback complete = {});
  void PlayAnimAfterOrderFlyToOrderDesk(Vec2 targetPos);
  OrderGetCoinEffect* PlayOrderCompleteGetCoinAnimInStoreScene(const std::string& valStr, Vec2 pos,
                                                               bool showCoinSprite, bool isVip);
  OrderGetCoinEffect* PlayOrderCompleteGetCoinAnimInWindow(const std::string& valStr, Vec2 pos,
                                                           bool showCoinSprite, bool isVip);

  // ---- Texts ----
  // Rises by `change`; null for an empty text.
  StringShowEffect* ShowStringEffect(const std::string& str, Vec2 pos, Vec3 change, float time);
  // Comments that cross the screen, each on a line of its own.
  void PlayDanMuEffect(const std::vector<std::string>& danMuContentList, Callback complete = {});

  // ---- Sparks. In the world of the showrooms, but for those of buttons ----
  void PlayBigDishOrBigStomachKingGetCoinEffect(Vec2 pos);
  void PlayBigStomachKingSitEffect(Vec2 pos);
  void PlayGuestLineUpClickEffect(Vec2 pos);
  void PlayChefUpgradeFx(Vec2 pos);
  void PlayWaiterUpgradeFx(Vec2 pos, Object* parent, int sortingOrder = 0);  // walks along with the waiter
  void PlayBottomBtnClickYellowEffect(Vec2 pos);
  void PlayDishUpgradeEffect(Vec2 imgPos, Vec2 btnPos);

  // A row of trucks drives up to that place, waits for the guest and takes him away to the right; in the
  // eighth showroom they fly. The first one calls when it is there, the last one when it is gone.
  void PlayMoveTrunk(int sceneId, int trunkNum, Vec2 midPos, Callback reachMidCallback,
                     Callback allFinishCallback);

  // ---- Where to drag: up to the next showroom, which can or can't be opened yet, or over to the garage ----
  void PlayStoreSceneDragAndUnlockEffectWhenCanUnlock();
  void PlayStoreSceneDragAndUnlockEffectWhenCanNotUnlock();
  void PlayStoreSceneDragAndUnlockEffectWhenUnlockRacingCar();
  // Shows the hint only when there is nothing else to look at.
  void PlayStoreSceneDragAndUnlockEffect(StoreSceneDragAndUnlockTipDirectionEnum directionEnum,
                                         const std::string& tips);

  void PlayShakeCameraAnim();

  // The point of one camera's world that is seen where the other camera shows that point.
  Vec2 GetStoreSceneToUIPos(Vec2 pos) const;
  Vec2 GetUIToStoreSceneWorldPos(Vec2 pos) const;

  void OnCreate() override { instance = this; }

 private:
  FlyItem* MakeFlyItem(ItemTypeEnum type, int id, Vec2 fromPos, Vec2 targetPos, Callback complete,
                       FlyTypeEnum flyTypeEnum, float toScale = FlyItem::KEEP_SCALE);
  Routine FlyOneAfterAnother(ItemTypeEnum type, Vec2 fromPos, Vec2 targetPos, int flyNum, Callback complete,
                             FlyTypeEnum flyTypeEnum, SortingLayerEnum layer, CreatAction creatAction);
  OrderGetCoinEffect* PlayOrderCompleteGetCoinAnim(const std::string& valStr, Vec2 pos, bool showCoinSprite,
                                                   bool isVip, int renderLayer, SortingLayerEnum layer);

  void PlayTrunkLeaveSounds();

  int nowEffectCount = 0;
  double giftArrives = 0;
  TweenHandle shaking;
  Ref<StoreSceneDragAndUnlockTipEffect> storeSceneDragAndUnlockTipEffect;  // kept after the first hint
};

}  // namespace Tamber
