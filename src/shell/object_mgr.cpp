#include "shell/object_mgr.h"

#include "data/constants/application_module_config.h"
#include "data/constants/res_template_path_config.h"
#include "engine/platform/log.h"
#include "shell/window_mgr.h"

namespace Tamber {

const ComponentRegistration<ObjectMgr> ObjectMgr::registration;

using Paths = ResTemplatePathConfig;

const std::map<std::string, std::string> ObjectMgr::OBJ_TYPE2_PATH_DICT = {
    {"KitchenMgr", Paths::KITCHEN},
    {"TableMgr", Paths::TABLE_HOLDER},
    {"StoreScenePathMgr", Paths::STORE_SCENE_PATH},
    {"GuestLineUpMgr", Paths::GUEST_LINE_UP},
    {"WaiterLineUpMgr", Paths::WAITER_LINE_UP},
    {"SceneEffectMgr", Paths::SCENE_EFFECT_MGR},
    {"OrderGetCoinEffect", Paths::ORDER_COMPLETE_EFFECT},
    {"CommonUpgradeFx", Paths::COMMON_UPGRADE_EFFECT},
    {"ChefUpgradeEffect", Paths::CHEF_UPGRADE_EFFECT},
    {"WaiterUpgradeEffect", Paths::WAITER_UPGRADE_EFFECT},
    {"BottomBtnClickEffect", Paths::BOTTOM_BTN_CLICK_EFFECT},
    {"BottomBtnClickYellowEffect", Paths::BOTTOM_BTN_CLICK_YELLOW_EFFECT},
    {"SceneDecorateUnlockEffect", Paths::SCENE_DECORATE_UNLOCK_EFFECT},
    {"DishUpgradeChangeImgBeforeEffect", Paths::DISH_UPGRADE_CHANGE_IMG_BEFORE_EFFECT},
    {"DishUpgradeEffect", Paths::DISH_UPGRADE_EFFECT},
    {"GuestLineUpClickEffect", Paths::GUEST_LINE_UP_CLICK_EFFECT},
    {"OrderDeskEffect", Paths::ORDER_DESK_EFFECT},
    {"BigStomachKingSitEffect", Paths::BIG_STOMACH_KING_SIT_EFFECT},
    {"BigDishGuestGetCoinEffect", Paths::BIG_DISH_GUEST_GET_COIN_EFFECT},
    {"FeatureDishGuestGetCoinEffect", Paths::FEATURE_DISH_GUEST_GET_COIN_EFFECT},
    {"ChefUnlockEffect", Paths::CHEF_UNLOCK_EFFECT},
    {"CarUpgradeShowingText", Paths::CAR_UPGRADE_SHOWING_TEXT},
    {"ReputationFlyEffect", Paths::REPUTATION_FLY_EFFECT},
    {"RacingCarUnlockEffect", Paths::RACING_CAR_UNLOCK_EFFECT},
    {"StoreSceneDarkEffect", Paths::STORE_SCENE_DARK_EFFECT},
    {"StoreSceneDragAndUnlockTipEffect", Paths::STORE_SCENE_DRAG_AND_UNLOCK_TIP_EFFECT},
    {"FlyOrderItem", Paths::FLY_ORDER_ITEM},
    {"FlyItem", Paths::FLY_ITEM},
    {"CoinDropItem", Paths::COIN_DROP_ITEM},
    {"ManyDiamondRemoveFx", Paths::MANY_DIAMOND_REMOVE_FX},
    {"SomeDiamondRemoveFx", Paths::SOME_DIAMOND_REMOVE_FX},
    {"LittleDiamondRemoveFx", Paths::LITTLE_DIAMOND_REMOVE_FX},
    {"SomeCoinRemoveFx", Paths::SOME_CRASH_REMOVE_FX},
    {"StringShowEffect", Paths::STR_SHOW_EFFECT},
    {"VipAdBtn", Paths::VIP_AD_BUTTON},
    {"DanMuItem", Paths::DAN_MU_ITEM},
    {"CarModelDispatchItem", Paths::CAR_MODEL_DISPATCH_ITEM},
    {"CarModelDispatchSoloist", "Prefab/Window/CarModel/CarModelDispatchSoloist"},
    {"SmallDishGuest", Paths::SMALL_DISH_GUEST},
    {"Waiter", Paths::NORMAL_WAITER},
    {"BigStomachKing", Paths::BIG_STOMACH_KING},
    {"BigStomachKingWaiter", Paths::BIG_STOMACH_KING_WAITER},
    {"CarModel", Paths::CAR_MODEL},
    {"HarassGuest", Paths::HARASS_GUEST},
    {"SeatItem", Paths::SEAT_ITEM},
    {"DemandItem", Paths::DEMAND_ITEM},
    {"GuestAngryClickItem", Paths::GUEST_ANGRY_CLICK_ITEM},
    {"GuestComfortItem", Paths::GUEST_COMFORT_ITEM},
    {"TableUnlockItem", Paths::TABLE_UNLOCK_ITEM},
    {"HotSellStarItem", Paths::HOT_SELL_STAR_ITEM},
    {"GuestWordBubbleItem", Paths::GUEST_WORD_BUBBLE_ITEM},
    {"GuestName", Paths::GUEST_NAME},
    {"PraiseItem", Paths::PRAISE_ITEM},
    {"GuestTalkBubble", Paths::GUEST_TALK_BUBBLE},
    {"GuestAdBubble", Paths::GUEST_AD_BUBBLE},
    {"GuestColorEggTalkBubble", Paths::GUEST_COLOR_EGG_TALK_BUBBLE},
    {"StoreSceneUnlockItem", Paths::STORE_SCENE_UNLOCK_ITEM},
    {"StoreSceneConditionItem", Paths::STORE_SCENE_CONDITION_ITEM},
    {"StoreSceneUnlockContentItem", Paths::STORE_SCENE_UNLOCK_CONTENT_ITEM},
    {"MoveCar", Paths::MOVE_CAR},
    {"MoveTrunk", Paths::MOVE_TRUNK},
    {"GiftBagItem", Paths::GIFT_BAG_ITEM},
    {"ColorEggItem", Paths::COLOR_EGG_ITEM},
    {"RacingCar", Paths::RACING_CAR},
};

ObjectPool* ObjectMgr::CreatePool(const std::string& type, int initCnt, Object* parent) {
  const auto pool = objectPoolDict.find(type);
  if (pool != objectPoolDict.end()) return &pool->second;
  const auto path = OBJ_TYPE2_PATH_DICT.find(type);
  if (path == OBJ_TYPE2_PATH_DICT.end()) {
    LogError("can find path for type:{0}", type);
    return nullptr;
  }
  Object* store = parent ? parent : &GetObject();
  return &objectPoolDict.try_emplace(type, path->second, store, initCnt).first->second;
}

Object* ObjectMgr::Get(const std::string& type, Object* parent) {
  ObjectPool* pool = CreatePool(type, 0);
  return pool ? pool->Get(parent ? parent : &GetObject()) : nullptr;
}

void ObjectMgr::Free(const std::string& type, Object* obj) {
  const auto pool = objectPoolDict.find(type);
  if (pool != objectPoolDict.end()) return pool->second.Free(obj);
  LogError("type:{0} not in object pool!", type);
  if (ApplicationModuleConfig::IsForDevelopers() && WindowMgr::instance) {
    WindowMgr::instance->ShowNormalToast("ObjectMgr.节点池回收失败，请检查代码" + obj->name);
  }
  if (ObjectPool::reportError) {
    ObjectPool::reportError("ObjectMgrFreeUnknownObject", {{"objName", obj->name}});
  }
  obj->SetActive(false);
  obj->Destroy();
}

int ObjectMgr::GetUsedCount(const std::string& type) const {
  const auto pool = objectPoolDict.find(type);
  if (pool != objectPoolDict.end()) return pool->second.GetUsedCount();
  LogError("type:{0} not in object pool!", type);
  return 0;
}

}  // namespace Tamber
