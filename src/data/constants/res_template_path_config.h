/*
 * Gathers the paths under which prefabs and one material are found, so that callers share one
 * spelling of each. The strings are plain literals that last as long as the program, and nobody
 * has to free them. Nothing here loads a resource or checks that a path exists; a misspelled one
 * still compiles. The paths carry neither a leading slash nor a file extension.
 */
#pragma once

namespace Tamber {

// The resource path of each template that is pooled.
struct ResTemplatePathConfig {
  // The fixed parts of a showroom scene, which share the folder StoreSceneMgr.
  static constexpr const char* TABLE_HOLDER = "Prefab/StoreScene/StoreSceneMgr/TableHolder";
  static constexpr const char* KITCHEN = "Prefab/StoreScene/StoreSceneMgr/Kitchen";
  static constexpr const char* STORE_SCENE_PATH = "Prefab/StoreScene/StoreSceneMgr/StoreScenePathMgr";
  // The path has no word for guests, while the waiters' one below names them. Paths can't be built
  // from the constants' names, so copy them from the prefab.
  static constexpr const char* GUEST_LINE_UP = "Prefab/StoreScene/StoreSceneMgr/LineUpArea";
  static constexpr const char* WAITER_LINE_UP = "Prefab/StoreScene/StoreSceneMgr/WaiterLineUpMgr";
  static constexpr const char* SCENE_EFFECT_MGR = "Prefab/StoreScene/StoreSceneMgr/SceneEffectMgr";

  // Figures that appear in a showroom, guests and staff alike, under Prefab/Person.
  static constexpr const char* SMALL_DISH_GUEST = "Prefab/Person/SmallDishGuest";
  static constexpr const char* NORMAL_WAITER = "Prefab/Person/NormalWaiter";
  static constexpr const char* BIG_STOMACH_KING = "Prefab/Person/BigStomachKing";
  // Begins with the whole path of BIG_STOMACH_KING, so compare complete paths; a test of the
  // beginning alone would take one for the other.
  static constexpr const char* BIG_STOMACH_KING_WAITER = "Prefab/Person/BigStomachKingWaiter";
  static constexpr const char* BIG_DISH_WAITER = "Prefab/Person/BigDishWaiter";  // in no pool
  // Filed with the people, not with the vehicles of Prefab/Car further down.
  static constexpr const char* CAR_MODEL = "Prefab/Person/CarModel";
  static constexpr const char* HARASS_GUEST = "Prefab/Person/HarassGuest";

  // From here on mostly effects. Those that end in Item share the folder Prefab/Effect with the
  // rest.
  static constexpr const char* FLY_ORDER_ITEM = "Prefab/Effect/FlyOrderItem";
  static constexpr const char* COIN_DROP_ITEM = "Prefab/Effect/CoinDropItem";
  static constexpr const char* FLY_ITEM = "Prefab/Effect/FlyItem";
  // The constant speaks of the completed order, the prefab of getting coins; search for both when
  // renaming either.
  static constexpr const char* ORDER_COMPLETE_EFFECT = "Prefab/Effect/OrderGetCoinEffect";
  // Ends in Fx where the chef's and waiter's prefabs below end in Effect. Both endings occur in
  // this folder and must be kept as they are.
  static constexpr const char* COMMON_UPGRADE_EFFECT = "Prefab/Effect/CommonUpgradeFx";
  static constexpr const char* CHEF_UPGRADE_EFFECT = "Prefab/Effect/ChefUpgradeEffect";
  static constexpr const char* WAITER_UPGRADE_EFFECT = "Prefab/Effect/WaiterUpgradeEffect";
  // The plain and the yellow click effect are two prefabs, so a change to one has to be repeated
  // in the other.
  static constexpr const char* BOTTOM_BTN_CLICK_EFFECT = "Prefab/Effect/BottomBtnClickEffect";
  static constexpr const char* BOTTOM_BTN_CLICK_YELLOW_EFFECT = "Prefab/Effect/BottomBtnClickYellowEffect";
  static constexpr const char* SCENE_DECORATE_UNLOCK_EFFECT = "Prefab/Effect/SceneDecorateUnlockEffect";
  // A prefab of its own beside DISH_UPGRADE_EFFECT, not a variant chosen inside it.
  static constexpr const char* DISH_UPGRADE_CHANGE_IMG_BEFORE_EFFECT =
      "Prefab/Effect/DishUpgradeChangeImgBeforeEffect";
  static constexpr const char* DISH_UPGRADE_EFFECT = "Prefab/Effect/DishUpgradeEffect";
  static constexpr const char* GUEST_LINE_UP_CLICK_EFFECT = "Prefab/Effect/GuestLineUpClickEffect";
  static constexpr const char* ORDER_DESK_EFFECT = "Prefab/Effect/OrderDeskEffect";
  static constexpr const char* BIG_STOMACH_KING_SIT_EFFECT = "Prefab/Effect/BigStomachKingSitEffect";
  // The constant has GUEST in it, the path has not; FEATURE_DISH_GUEST_GET_COIN_EFFECT below keeps
  // the word in both.
  static constexpr const char* BIG_DISH_GUEST_GET_COIN_EFFECT = "Prefab/Effect/BigDishGetCoinEffect";
  // The ending New belongs to the path, although the constant leaves it out.
  static constexpr const char* CHEF_UNLOCK_EFFECT = "Prefab/Effect/ChefUnlockEffectNew";
  // Three separate prefabs for many, some and little; this struct sets no amounts, so the choice
  // between them is up to the caller.
  static constexpr const char* MANY_DIAMOND_REMOVE_FX = "Prefab/Effect/ManyDiamondRemoveFx";
  static constexpr const char* SOME_DIAMOND_REMOVE_FX = "Prefab/Effect/SomeDiamondRemoveFx";
  static constexpr const char* LITTLE_DIAMOND_REMOVE_FX = "Prefab/Effect/LittleDiamondRemoveFx";
  // Unlike the diamonds above, this one comes in a single size.
  static constexpr const char* SOME_CRASH_REMOVE_FX = "Prefab/Effect/SomeCrashRemoveFx";
  static constexpr const char* STR_SHOW_EFFECT = "Prefab/Effect/StringShowEffect";
  static constexpr const char* CAR_UPGRADE_SHOWING_TEXT = "Prefab/Effect/CarUpgradeShowingText";
  static constexpr const char* REPUTATION_FLY_EFFECT = "Prefab/Effect/ReputationFlyEffect";
  static constexpr const char* RACING_CAR_UNLOCK_EFFECT = "Prefab/Effect/RacingCarUnlockEffect";
  static constexpr const char* STORE_SCENE_DARK_EFFECT = "Prefab/Effect/StoreSceneDarkEffect";
  static constexpr const char* STORE_SCENE_DRAG_AND_UNLOCK_TIP_EFFECT =
      "Prefab/Effect/StoreSceneDragAndUnlockTipEffect";
  // The path ends in Icon, which the constant doesn't say.
  static constexpr const char* VIP_AD_BUTTON = "Prefab/Effect/VipAdButtonIcon";
  static constexpr const char* FEATURE_DISH_GUEST_GET_COIN_EFFECT =
      "Prefab/Effect/FeatureDishGuestGetCoinEffect";
  static constexpr const char* DAN_MU_ITEM = "Prefab/Effect/DanMuItem";
  // The one entry of this group that lies under Prefab/Window instead of Prefab/Effect.
  static constexpr const char* CAR_MODEL_DISPATCH_ITEM = "Prefab/Window/CarModel/CarModelDispatchItem";

  // Small items of the showroom scene, in StoreSceneItem; the scene's fixed parts are in
  // StoreSceneMgr.
  static constexpr const char* SEAT_ITEM = "Prefab/StoreScene/StoreSceneItem/SeatItem";
  static constexpr const char* DEMAND_ITEM = "Prefab/StoreScene/StoreSceneItem/DemandItem";
  static constexpr const char* GUEST_ANGRY_CLICK_ITEM =
      "Prefab/StoreScene/StoreSceneItem/GuestAngryClickItem";
  static constexpr const char* GUEST_COMFORT_ITEM = "Prefab/StoreScene/StoreSceneItem/GuestComfortItem";
  static constexpr const char* TABLE_UNLOCK_ITEM = "Prefab/StoreScene/StoreSceneItem/TableUnlockItem";
  static constexpr const char* HOT_SELL_STAR_ITEM = "Prefab/StoreScene/StoreSceneItem/HotSellStarItem";
  static constexpr const char* GUEST_WORD_BUBBLE_ITEM =
      "Prefab/StoreScene/StoreSceneItem/GuestWordBubbleItem";
  static constexpr const char* GUEST_NAME = "Prefab/StoreScene/StoreSceneItem/GuestName";
  static constexpr const char* PRAISE_ITEM = "Prefab/StoreScene/StoreSceneItem/PraiseItem";
  // Three bubbles with similar names follow, and GUEST_WORD_BUBBLE_ITEM above is a fourth. Each
  // has its own prefab.
  static constexpr const char* GUEST_TALK_BUBBLE = "Prefab/StoreScene/StoreSceneItem/GuestTalkBubble";
  static constexpr const char* GUEST_AD_BUBBLE = "Prefab/StoreScene/StoreSceneItem/GuestAdBubble";
  static constexpr const char* GUEST_COLOR_EGG_TALK_BUBBLE =
      "Prefab/StoreScene/StoreSceneItem/GuestColorEggTalkBubble";

  // The parts that show how a showroom is unlocked have their own folder. Only the first prefab
  // repeats StoreScene in its name; the next two start with Unlock.
  static constexpr const char* STORE_SCENE_UNLOCK_ITEM =
      "Prefab/StoreScene/StoreSceneUnlock/StoreSceneUnlockItem";
  static constexpr const char* STORE_SCENE_CONDITION_ITEM =
      "Prefab/StoreScene/StoreSceneUnlock/UnlockConditionItem";
  static constexpr const char* STORE_SCENE_UNLOCK_CONTENT_ITEM =
      "Prefab/StoreScene/StoreSceneUnlock/UnlockContentItem";

  // The vehicles that move, apart from RACING_CAR, which belongs to a window.
  static constexpr const char* MOVE_CAR = "Prefab/Car/MoveCar";
  static constexpr const char* MOVE_TRUNK = "Prefab/Car/MoveTrunk";

  // Parts of windows, each in the subfolder of its feature.
  static constexpr const char* GIFT_BAG_ITEM = "Prefab/Window/Praise/GiftBagItem";
  static constexpr const char* COLOR_EGG_ITEM = "Prefab/Window/ColorEgg/ColorEggItem";
  static constexpr const char* RACING_CAR = "Prefab/Window/Racing/RacingGame/RacingCar";
};

// Kept apart from the templates because the path leads to a material, under Material/ instead of
// Prefab/.
struct ResMaterialPathConfig {
  static constexpr const char* CHAIR_FLASH_LIGHT = "Material/FlashLight/ChairFlashLight";
};

}  // namespace Tamber
