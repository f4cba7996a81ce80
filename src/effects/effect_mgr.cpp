/*
 * Takes pictures from the pool, puts them on a render layer and starts them with a completion to
 * call at their end. Two cameras are involved, one for the UI and one for the showrooms, so a
 * position has to be in the world of the camera that draws the picture; the two conversions at the
 * end translate between them. Windows are held back in two ways: by a count that callers raise and
 * lower, and by a time until which a gift is taken to be flying.
 */
#include "effects/effect_mgr.h"

#include "app/events/app_events.h"
#include "app/events/user_events.h"
#include "app/game_views.h"
#include "data/constants/store_scene_module_config.h"
#include "data/tables/easter_egg_config.h"
#include "effects/color_egg_item.h"
#include "effects/dan_mu_item.h"
#include "effects/fly_order_item.h"
#include "effects/item_remove_fx.h"
#include "effects/little_diamond_remove_fx.h"
#include "effects/move_trunk.h"
#include "effects/order_get_coin_effect.h"
#include "effects/particle_effect.h"
#include "effects/reputation_fly_effect.h"
#include "effects/string_show_effect.h"
#include "engine/drawing/camera.h"
#include "engine/platform/log.h"
#include "engine/time/game_time.h"
#include "engine/time/tween_functions.h"
#include "framework/extend_util.h"
#include "framework/localization_mgr.h"
#include "services/easter_egg_svr.h"
#include "services/store_scene_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/object_mgr.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

const ComponentRegistration<EffectMgr> EffectMgr::registration;

namespace {

constexpr float ICON_SECONDS = 0.1f;  // between two icons of one flight

// A picture out of the pool, on that render layer.
template <class T>
T* Take(int renderLayer) {
  // The picture is created under this manager's object. The result may be null, so callers check
  // it before they play anything.
  T* picture = ObjectMgr::instance->Get<T>(&EffectMgr::instance->GetObject());
  if (picture) picture->GetObject().SetLayerBelow(renderLayer);
  return picture;
}

template <class T>
T* PlayParticles(Vec2 pos, int renderLayer = LayerEnum::STORE_SCENE) {
  T* effect = Take<T>(renderLayer);
  if (effect) effect->Play(pos);
  return effect;
}

}  // namespace

// The event is sent only when the count has come down to 0. Setting it to 0 again keeps a surplus
// call from leaving it negative, which would swallow the next AddEffectCount.
void EffectMgr::ReduceEffectCount() {
  if (--nowEffectCount > 0) return;
  nowEffectCount = 0;
  EffectEventHolder::ALL_EFFECT_END.Invoke();
}

void EffectMgr::WaitForGift(double seconds) { giftArrives = std::max(giftArrives, gameTime.now + seconds); }

// Nothing has to be cleared when a gift lands; the wait simply runs out with the game time.
bool EffectMgr::IsGiftOnItsWay() const { return gameTime.now < giftArrives; }

// ---- Icons ----

FlyItem* EffectMgr::MakeFlyItem(ItemTypeEnum type, int id, Vec2 fromPos, Vec2 targetPos, Callback complete,
                                FlyTypeEnum flyTypeEnum, float toScale) {
  auto* icon = Take<FlyItem>(LayerEnum::UI);
  // Callers hang their next step on the completion, so it runs at once when there is no icon to
  // carry it.
  if (!icon) {
    if (complete) complete();
    return nullptr;
  }
  icon->spriteRenderer->SetSprite(TextureMgr::instance->GetItemSprite(type, id, -1));
  icon->SetLayerOrder(SortingLayerEnum::UI_EFFECT, 0);
  icon->PlayAnim(fromPos, targetPos, std::move(complete), flyTypeEnum, toScale);
  return icon;
}

FlyItem* EffectMgr::PlayItemFly(Vec2 fromPos, Vec2 targetPos, ItemTypeEnum type, FlyTypeEnum flyTypeEnum,
                                Callback complete, int id) {
  return MakeFlyItem(type, id, fromPos, targetPos, std::move(complete), flyTypeEnum);
}

FlyItem* EffectMgr::PlayItemFly(ItemTypeEnum itemTypeEnum, Vec2 fromPos, Vec2 targetPos, int flyNum,
                                Callback complete, FlyTypeEnum flyTypeEnum, SortingLayerEnum layer,
                                CreatAction creatAction) {
  // Several icons need a routine to space them out. It calls this method again with a flyNum of 1,
  // which takes the direct path below, so the two don't call each other endlessly.
  if (flyNum != 1) {
    StartRoutine(FlyOneAfterAnother(itemTypeEnum, fromPos, targetPos, flyNum, std::move(complete),
                                    flyTypeEnum, layer, std::move(creatAction)));
    return nullptr;
  }
  FlyItem* icon = MakeFlyItem(itemTypeEnum, -1, fromPos, targetPos, std::move(complete), flyTypeEnum);
  if (!icon) return nullptr;
  // MakeFlyItem has put the icon on UI_EFFECT; the caller's layer replaces that.
  icon->SetLayerOrder(layer, 0);
  if (creatAction) creatAction(icon);
  return icon;
}

// The arguments are taken by value because the routine goes on after the caller has returned, and
// references would be left dangling.
Routine EffectMgr::FlyOneAfterAnother(ItemTypeEnum type, Vec2 fromPos, Vec2 targetPos, int flyNum,
                                      Callback complete, FlyTypeEnum flyTypeEnum, SortingLayerEnum layer,
                                      CreatAction creatAction) {
  for (int i = 0; i < flyNum; ++i) {
    // Only the last icon carries the completion. Of three icons, which start at 0, 0.1 and 0.2 s,
    // it is the one with i = 2.
    PlayItemFly(type, fromPos, targetPos, 1, i == flyNum - 1 ? complete : Callback(), flyTypeEnum, layer,
                creatAction);
    co_await Seconds(ICON_SECONDS);
  }
}

FlyItem* EffectMgr::PlayItemFlyToTopBar(ItemTypeEnum itemTypeEnum, Vec2 fromPos, int flyNum,
                                        Callback complete, FlyTypeEnum flyTypeEnum, SortingLayerEnum layer,
                                        CreatAction creatAction) {
  // The greeting is part of the completion, so the bar is greeted once for a whole flight, when
  // its last icon arrives, and before the caller's own completion runs.
  const auto arrive = [itemTypeEnum, complete = std::move(complete)] {
    gameViews.greetItem(itemTypeEnum);
    if (complete) complete();
  };
  return PlayItemFly(itemTypeEnum, fromPos, gameViews.getItemPoint(itemTypeEnum), flyNum, arrive, flyTypeEnum,
                     layer, std::move(creatAction));
}

FlyItem* EffectMgr::PlayCoinFlyToBar(Vec2 fromPos, int flyNum, Callback complete, FlyTypeEnum flyTypeEnum,
                                     SortingLayerEnum layer, CreatAction creatAction) {
  return PlayItemFlyToTopBar(ItemTypeEnum::COIN, fromPos, flyNum, std::move(complete), flyTypeEnum, layer,
                             std::move(creatAction));
}

FlyItem* EffectMgr::PlayDiamondFlyToBar(Vec2 fromPos, int flyNum, Callback complete, FlyTypeEnum flyTypeEnum,
                                        SortingLayerEnum layer, CreatAction creatAction) {
  return PlayItemFlyToTopBar(ItemTypeEnum::DIAMOND, fromPos, flyNum, std::move(complete), flyTypeEnum, layer,
                             std::move(creatAction));
}

void EffectMgr::PlayCarModelFlyToHomeBtn(int dishId, Vec2 fromPos, Callback complete, FlyTypeEnum flyTypeEnum,
                                         SortingLayerEnum layer, CreatAction creatAction) {
  constexpr float SMALL = 0.2f;
  WaitForGift();
  const Vec2 targetPos = gameViews.getCarModelBtnPos();
  LogWarning("targetPos = {0}, {1}", targetPos.x, targetPos.y);
  // MakeFlyItem is called directly because PlayItemFly has no parameter for the final scale.
  FlyItem* icon = MakeFlyItem(ItemTypeEnum::CAR_MODEL, dishId, fromPos, targetPos, std::move(complete),
                              flyTypeEnum, SMALL);
  if (!icon) return;
  icon->SetLayerOrder(layer, 0);
  if (creatAction) creatAction(icon);
}

void EffectMgr::CreateColorEggAtPos(Vec2 targetPos, const std::string& carSkinName) {
  if (auto* clue = Take<ColorEggItem>(LayerEnum::TOP)) clue->Init(targetPos, carSkinName);
}

bool EffectMgr::ShowSolvedClue(EasterEggClueTypeEnum type, int requireId, Vec2 targetPos) {
  const auto& eggs = *EasterEggConfigAccessor::INSTANCE.Get();
  const int clueId = EasterEggSvr::INSTANCE->CheckClueFinishByTypeAndRequireId(type, requireId);
  const auto* clue = eggs.GetEasterEggClueConfigByClueId(clueId);
  // No entry for the id means that no clue has been solved by this, and the caller learns so from
  // the false.
  if (!clue) return false;
  const std::string nameKey = eggs.GetEasterEggDetailConfigById(clue->eggId)->GetContentName();
  // The egg's entry holds a key, while the toast needs the name itself, so it is translated here.
  CreateColorEggAtPos(targetPos, LocalizationMgr::INSTANCE->GetLocalizationText(nameKey));
  return true;
}

void EffectMgr::PlayRacingTrophyFlyToTrophyDesk(int trophyId, Vec2 fromPos, Callback complete,
                                                SortingLayerEnum layer) {
  constexpr float SMALL = 0.5f;
  // Shared by both ways out: the trophy appears on its desk before the caller goes on, whether an
  // icon has flown there or not.
  const auto land = [trophyId, complete = std::move(complete)] {
    gameViews.showTrophy(trophyId);
    if (complete) complete();
  };
  const auto desk = gameViews.getTrophyPos(trophyId);
  // Without a place there is nothing to fly to, so the landing happens at once and windows aren't
  // held back for it.
  if (!desk) {
    LogError("no place for trophy:{0}", trophyId);
    return land();
  }
  WaitForGift();
  // The desk stands in the showrooms' world but the icon flies on the UI layer, so the target is
  // converted; fromPos must be a UI position already.
  FlyItem* icon = MakeFlyItem(ItemTypeEnum::RACING_TROPHY, trophyId, fromPos, GetStoreSceneToUIPos(*desk),
                              land, FlyTypeEnum::UI_TO_UI, SMALL);
  if (icon) icon->SetLayerOrder(layer, 0);
}

void EffectMgr::PlaySomeCoinFlyFx(int /*changeNum*/, Callback complete, Vec2 /*start*/) {
  WaitForGift();
  if (auto* heap = Take<SomeCoinRemoveFx>(LayerEnum::UI)) heap->Play(std::move(complete));
}

void EffectMgr::PlayDiamondFlyFx(EffectEnum type, Vec2 start, Callback complete) {
  WaitForGift();
  // Only SOME gets the heap, which is not told a start. Every other type gets the small flight,
  // which sets off from `start`.
  if (type == EffectEnum::SOME) {
    if (auto* heap = Take<SomeDiamondRemoveFx>(LayerEnum::UI)) heap->Play(std::move(complete));
  } else if (auto* few = Take<LittleDiamondRemoveFx>(LayerEnum::UI)) {
    few->Play(start, std::move(complete));
  }
}

// ---- Reputation ----

void EffectMgr::PlayReputationFlyToHomeReputationBarAnimInScene(int effectSceneId, int reputationNum,
                                                                Vec2 formPos, Callback complete) {
  // The flight is shown only if the showrooms are on screen and the player stays in this very one.
  // It plays on the UI layer, so the start is converted, while the icon of the bar is in UI
  // coordinates already.
  if (gameViews.showsStoreScenes() && effectSceneId == StoreSceneSvr::INSTANCE->GetCurSceneStayId()) {
    PlayReputationFlyAnim(reputationNum, GetStoreSceneToUIPos(formPos), gameViews.getReputationIconPos(),
                          SortingLayerEnum::UI_EFFECT, LayerEnum::UI, std::move(complete));
    return;
  }
  if (complete) complete();
  // No flight will end here, so the event is sent directly and its listeners still get the amount.
  ReputationEventHolder::ON_REPUTATION_EFFECT_END.Invoke(reputationNum);
}

// Above the window, and so in the world of the camera that rides with the showrooms.
void EffectMgr::PlayReputationFlyToHomeReputationBarAnimInWindow(int reputationNum, Vec2 formPos,
                                                                 Callback complete) {
  // Here both ends are given in UI coordinates, and both are converted, because the TOP layer is
  // drawn in the showrooms' world. Converting only one would bend the flight away from the bar.
  PlayReputationFlyAnim(reputationNum, GetUIToStoreSceneWorldPos(formPos),
                        GetUIToStoreSceneWorldPos(gameViews.getReputationIconPos()),
                        SortingLayerEnum::WINDOW_EFFECT, LayerEnum::TOP, std::move(complete));
}

void EffectMgr::PlayReputationFlyAnim(int reputationNum, Vec2 formPos, Vec2 targetPos,
                                      SortingLayerEnum sortingLayerEnum, int layerEnum, Callback complete) {
  if (auto* effect = Take<ReputationFlyEffect>(layerEnum)) {
    effect->Play(reputationNum, formPos, targetPos, sortingLayerEnum, std::move(complete));
  }
}

// ---- Orders ----

FlyOrderItem* EffectMgr::PlayOrderFly(int sceneId, Vec2 fromPos, Vec2 targetPos, bool isDoScale,
                                      Callback complete) {
  auto* order = Take<FlyOrderItem>(LayerEnum::STORE_SCENE);
  if (order) {
    order->Play(TextureMgr::instance->GetCarKeySprite(sceneId), fromPos, targetPos, isDoScale,
                std::move(complete));
  }
  return order;
}

void EffectMgr::PlayAnimAfterOrderFlyToOrderDesk(Vec2 targetPos) {
  PlayParticles<OrderDeskEffect>(targetPos);
}

OrderGetCoinEffect* EffectMgr::PlayOrderCompleteGetCoinAnim(const std::string& valStr, Vec2 pos,
                                                            bool showCoinSprite, bool isVip, int renderLayer,
                                                            SortingLayerEnum layer) {
  auto* text = Take<OrderGetCoinEffect>(renderLayer);
  if (text) text->Play(valStr, pos, showCoinSprite, isVip, layer);
  return text;
}

OrderGetCoinEffect* EffectMgr::PlayOrderCompleteGetCoinAnimInStoreScene(const std::string& valStr, Vec2 pos,
                                                                        bool showCoinSprite, bool isVip) {
  // Render layer and sorting layer change together: this pair belongs to the showrooms, and `pos`
  // must be in their world. The variant for windows uses the UI pair and a UI position.
  return PlayOrderCompleteGetCoinAnim(valStr, pos, showCoinSprite, isVip, LayerEnum::STORE_SCENE,
                                      SortingLayerEnum::SCENE_EFFECT);
}

OrderGetCoinEffect* EffectMgr::PlayOrderCompleteGetCoinAnimInWindow(const std::string& valStr, Vec2 pos,
                                                                    bool showCoinSprite, bool isVip) {
  return PlayOrderCompleteGetCoinAnim(valStr, pos, showCoinSprite, isVip, LayerEnum::UI,
                                      SortingLayerEnum::WINDOW_EFFECT);
}

// ---- Texts ----

StringShowEffect* EffectMgr::ShowStringEffect(const std::string& str, Vec2 pos, Vec3 change, float time) {
  constexpr float REMOVE_DELAY = 0.75f;
  // An empty text is turned away before the pool is asked, so no picture is taken that would show
  // nothing.
  auto* text = str.empty() ? nullptr : Take<StringShowEffect>(LayerEnum::UI);
  if (text) text->Init(str, pos, change, time, REMOVE_DELAY);
  return text;
}

void EffectMgr::PlayDanMuEffect(const std::vector<std::string>& danMuContentList, Callback complete) {
  constexpr float HIGHEST = 2.5f, LOWEST = -2.5f;
  const int count = static_cast<int>(danMuContentList.size());
  std::vector<float> heights;
  for (int i = 0; i < count; ++i) {
    // The heights are spread evenly from the top, and the lowest bound itself is not reached: five
    // lines get 2.5, 1.5, 0.5, -0.5 and -1.5.
    heights.push_back(HIGHEST - (HIGHEST - LOWEST) / static_cast<float>(count) * static_cast<float>(i));
  }
  // The lines start one second after another in the order of the list. Unshuffled heights would
  // make them a staircase.
  ExtendUtil::Shuffle(heights);
  const auto end = [count, complete = std::move(complete)](int index) {
    // The line that starts last reports the end. Its index alone decides, so nothing has to be
    // counted while the lines cross.
    if (index + 1 == count && complete) complete();
  };
  for (int i = 0; i < count; ++i) {
    const auto place = static_cast<std::size_t>(i);
    if (auto* line = Take<DanMuItem>(LayerEnum::UI))
      line->Play(i, heights[place], danMuContentList[place], end);
  }
}

// ---- Sparks ----

void EffectMgr::PlayBigDishOrBigStomachKingGetCoinEffect(Vec2 pos) {
  PlayParticles<BigDishGuestGetCoinEffect>(pos);
}

void EffectMgr::PlayBigStomachKingSitEffect(Vec2 pos) { PlayParticles<BigStomachKingSitEffect>(pos); }
void EffectMgr::PlayGuestLineUpClickEffect(Vec2 pos) { PlayParticles<GuestLineUpClickEffect>(pos); }
void EffectMgr::PlayChefUpgradeFx(Vec2 pos) { PlayParticles<ChefUpgradeEffect>(pos); }

void EffectMgr::PlayWaiterUpgradeFx(Vec2 pos, Object* parent, int /*sortingOrder*/) {
  // Play puts the sparks in their place first; hung on the parent afterwards, they move with it.
  if (auto* effect = PlayParticles<WaiterUpgradeEffect>(pos)) effect->GetObject().SetParent(parent, true);
}

void EffectMgr::PlayBottomBtnClickYellowEffect(Vec2 pos) {
  PlayParticles<BottomBtnClickYellowEffect>(pos, LayerEnum::UI);
}

void EffectMgr::PlayDishUpgradeEffect(Vec2 imgPos, Vec2 btnPos) {
  auto* effect = PlayParticles<DishUpgradeEffect>(btnPos, LayerEnum::UI);
  // The effect stands at the button and its child "imgFx" at the picture. The child is moved last,
  // since placing the effect would carry it along.
  if (Object* picture = effect ? effect->GetObject().Find("imgFx") : nullptr) picture->SetPosition(imgPos);
}

// ---- Trucks ----

namespace {

// How far one truck follows another, and how far each comes in a second.
struct Convoy {
  float spacing, speed;
};

// Showrooms without an entry of their own share the default row.
Convoy FindConvoy(int sceneId) {
  switch (sceneId) {
    case StoreSceneModuleConfig::TRAIN_SCENE_ID:
      return {20, 1.5f};
    case StoreSceneModuleConfig::PLANE_SCENE_ID:
      return {10, 2};
    case StoreSceneModuleConfig::SHIP_SCENE_ID:
      return {18, 2};
    default:
      return {8, 1.5f};
  }
}

}  // namespace

void EffectMgr::PlayMoveTrunk(int sceneId, int trunkNum, Vec2 midPos, Callback reachMidCallback,
                              Callback allFinishCallback) {
  constexpr float START_X = -5, LEAVE_X = 5, WAIT_SECONDS = 0.5f, CLIMB = 5;
  const auto [spacing, speed] = FindConvoy(sceneId);
  // Once for the whole row, not once for each truck.
  PlayTrunkLeaveSounds();
  for (int i = 0; i < trunkNum; ++i) {
    auto* trunk = Take<MoveTrunk>(LayerEnum::STORE_SCENE);
    if (!trunk) return;
    // With the default spacing of 8, three trucks start at x = -5, -13 and -21 and are to stop at
    // midPos.x, 8 behind it and 16 behind it. Each has the same way to its stop, so the row keeps
    // its gaps. All leave for the same x, 8 + 5 = 13, which the last truck has the longest way to.
    const float behind = static_cast<float>(i) * spacing;
    const Vec2 start{START_X - behind, midPos.y}, exit{midPos.x - behind, midPos.y};
    // The calls are shared out by position in the row, so a single truck, being both first and
    // last, gets both.
    const Callback reachMid = i == 0 ? reachMidCallback : Callback();
    const Callback finish = i == trunkNum - 1 ? allFinishCallback : Callback();
    if (sceneId == StoreSceneModuleConfig::PLANE_SCENE_ID) {
      // Each plane is sent 5 units higher than the one before it: 5, 10 and 15 above the row for
      // three of them.
      const Vec2 sky{spacing + LEAVE_X, midPos.y + CLIMB * static_cast<float>(i + 1)};
      trunk->PlayFly(sceneId, start, exit, {0, midPos.y}, sky, reachMid, finish, WAIT_SECONDS, speed);
    } else {
      trunk->PlayMove(sceneId, start, exit, {spacing + LEAVE_X, midPos.y}, reachMid, finish, WAIT_SECONDS,
                      speed);
    }
  }
}

// The trucks are silent while the player is in the garage.
void EffectMgr::PlayTrunkLeaveSounds() {
  constexpr float START_SECONDS = 2, SOUND_SECONDS = 4.2f;
  if (!gameViews.showsStoreScenes()) return;
  AudioMgr::instance->PlayEffect(AudioEffectEnum::TRUNK_LEAVE_1, 1);
  CallLater(START_SECONDS, [] {
    // Asked again because the player may have gone to the garage during the two seconds.
    if (!gameViews.showsStoreScenes()) return;
    AudioMgr::instance->PlayRepeatEffect(AudioEffectEnum::TRUNK_LEAVE_2, 3, SOUND_SECONDS, 1);
  });
}

// ---- Where to drag ----

namespace {

using Way = StoreSceneDragAndUnlockTipDirectionEnum;

// Whoever is in the garage is brought to the showrooms first.
void ShowWay(Way way, const char* words) {
  // The lambda copies the pointer, not the text, and may run only after the move to the showrooms.
  // `words` must therefore outlive this call, as the string literals passed below do.
  gameViews.goToStoreScenes([=] { EffectMgr::instance->PlayStoreSceneDragAndUnlockEffect(way, words); });
}

}  // namespace

void EffectMgr::PlayStoreSceneDragAndUnlockEffectWhenCanUnlock() {
  ShowWay(Way::VERTICAL, "store_scene_drag_unlock_tip_when_can");
}

void EffectMgr::PlayStoreSceneDragAndUnlockEffectWhenCanNotUnlock() {
  ShowWay(Way::VERTICAL, "store_scene_drag_unlock_tip_when_can_not");
}

void EffectMgr::PlayStoreSceneDragAndUnlockEffectWhenUnlockRacingCar() {
  ShowWay(Way::HORIZONTAL, "store_scene_drag_unlock_tip_when_unlock_racing_car");
}

void EffectMgr::PlayStoreSceneDragAndUnlockEffect(StoreSceneDragAndUnlockTipDirectionEnum directionEnum,
                                                  const std::string& tips) {
  // An open window or a running effect makes the hint give way; it is dropped, not put off until
  // later.
  if (!WindowMgr::instance->NoWindow()) return LogError("more than one window!");
  if (HaveEffectCount()) return LogError("more than one effect!");
  // A reference, so that the picture taken below is stored in the member and used again by the
  // next hint. If the pool has none, the member stays empty and the next call asks again.
  auto& hint = storeSceneDragAndUnlockTipEffect;
  if (!hint) hint = Take<StoreSceneDragAndUnlockTipEffect>(LayerEnum::UI);
  if (hint) hint->PlayAni(directionEnum, tips);
}

// ---- Cameras ----

void EffectMgr::PlayShakeCameraAnim() {
  constexpr float DEGREES = 1, SECONDS = 0.5f;
  const Camera* camera = Camera::Of(*storeScene);
  if (!camera) return;
  if (shaking) shaking->Complete();  // or it would stay as crooked as it is just now
  // The camera's parent is turned, not the camera itself. The handle is kept so that a second
  // shake can bring this one to its end first.
  shaking = tween::PunchRotation(camera->GetObject().GetParent(), DEGREES, SECONDS, 10, 1);
}

// The screen is the common ground: the showrooms' camera tells where the point is seen, and the UI
// camera which point of its own world lies there. If either camera is lacking, the position comes
// back unchanged.
Vec2 EffectMgr::GetStoreSceneToUIPos(Vec2 pos) const {
  const Camera *scene = Camera::Of(*storeScene), *ui = Camera::Of(GetObject());
  return scene && ui ? ui->ScreenToWorld(scene->WorldToScreen(pos)) : pos;
}

// The same way in reverse, with the same answer when a camera is lacking.
Vec2 EffectMgr::GetUIToStoreSceneWorldPos(Vec2 pos) const {
  const Camera *scene = Camera::Of(*storeScene), *ui = Camera::Of(GetObject());
  return scene && ui ? scene->ScreenToWorld(ui->WorldToScreen(pos)) : pos;
}

}  // namespace Tamber
