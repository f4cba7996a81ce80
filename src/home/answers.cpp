#include "app/game_views.h"
#include "effects/effect_mgr.h"
#include "engine/ui/ui_tweens.h"
#include "framework/click_mask.h"
#include "home/car_button/dish_upgrade_button_collection.h"
#include "home/drag_change_scene.h"
#include "home/garage/racing_scene.h"
#include "home/home_camera_mgr.h"
#include "home/home_ctrl.h"
#include "home/hot_sell/hot_sell_mgr.h"
#include "home/king/home_big_stomach_king_btn.h"
#include "home/left_menu/left_menu_button_collection.h"
#include "home/reputation/reputation_bar.h"
#include "home/staff_button/bottom_upgrade_bottom_collection.h"
#include "home/top/easter_egg_btn.h"
#include "home/top/novice_gift_btn.h"
#include "home/top/top_user_bar.h"
#include "home/waiter_tips/waiter_head_tips_mgr.h"
#include "home/waiter_tips/waiter_tips.h"
#include "services/store_scene_svr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

namespace {

// Asks a part of the home screen, which is not there between two scenes.
template <class Part, class Question>
auto Ask(Question ask) -> decltype(ask(*Part::instance)) {
  if (Part::instance) return ask(*Part::instance);
  return decltype(ask(*Part::instance))();
}

void ShowHud(bool state) {
  constexpr float SECONDS = 0.35f;
  if (!HomeCtrl::instance) return;
  for (CanvasGroup* group :
       {HomeCtrl::instance->Get<CanvasGroup>(), EffectMgr::instance->Get<CanvasGroup>()}) {
    tween::Kill(group);
    tween::Fade(group, state ? 1 : 0, SECONDS);
  }
}

void PlayHotSellCoinFly(Vec2 from) {
  if (!HotSellMgr::instance) return;
  constexpr float SPEED = 0.5f;
  constexpr int BEHIND = -1;  // what else flies there
  const auto slowDown = [](FlyItem* coin) {
    coin->SetTweenerEase(Ease::IN_QUAD);
    coin->SetSpeed(SPEED);
    coin->SetLayerOrder(SortingLayerEnum::UI, BEHIND);
  };
  EffectMgr::instance->PlayItemFly(ItemTypeEnum::COIN, from, HotSellMgr::instance->GetCoinPos(), 1, {},
                                   FlyTypeEnum::SCENE_TO_UI, SortingLayerEnum::UI, slowDown);
  AudioMgr::instance->PlayEverydayEffect(AudioEffectEnum::GET_COIN);
}

void TryCreateHotSellStar(Vec2 pos) {
  HotSellMgr* fever = HotSellMgr::instance;
  if (fever && fever->CheckCreateStar()) fever->CreateStarAtPos(pos);
}

void ClickCarButton(int carId, void (DishUpgradeButton::*click)()) {
  const auto* buttons = DishUpgradeButtonCollection::instance.Get();
  if (auto* button = buttons ? buttons->FindButton(carId) : nullptr) (button->*click)();
}

void OfferBigStomachKing(BigStomachKingOffer offer) {
  offer.accepted = [accepted = offer.accepted] {
    // The camera goes to his showroom, so that the player sees him come in.
    constexpr float SECONDS = 0.5f;
    HomeCameraMgr::instance->GoToStoreScene(StoreSceneSvr::INSTANCE->GetHighestLevelSceneId(), SECONDS);
    accepted();
  };
  HomeBigStomachKingBtn::instance->ShowAndCountDown(offer);
}

const Answers places([](GameViews& views) {
  views.getItemPoint = [](ItemTypeEnum type) {
    return Ask<TopUserBar>([=](const TopUserBar& bar) { return bar.GetItemPoint(type); });
  };
  views.greetItem = [](ItemTypeEnum type) { Ask<TopUserBar>([=](TopUserBar& bar) { bar.GreetItem(type); }); };
  views.getEasterEggBtnPos = [] {
    return Ask<TopUserBar>([](const TopUserBar& bar) { return bar.GetEasterEggBtnPos(); });
  };
  views.greetEasterEggBtn = [] { Ask<EasterEggBtn>([](EasterEggBtn& button) { button.Greet(); }); };
  views.getTrophyPos = [](int trophyId) {
    return Ask<RacingScene>([=](const RacingScene& garage) { return garage.GetTrophyPos(trophyId); });
  };
  views.showTrophy = [](int trophyId) {
    Ask<RacingScene>([=](RacingScene& garage) { garage.RefreshTrophy(trophyId); });
  };
  views.getCarModelBtnPos = [] {
    return Ask<LeftMenuButtonCollection>([](const auto& menu) { return menu.GetCarModelBtnPos(); });
  };
  views.getReputationIconPos = [] {
    return Ask<ReputationBar>([](const ReputationBar& bar) { return bar.GetReputationIconPos(); });
  };
  views.getGuestUpgradeBtnPos = [] {
    return Ask<BottomUpgradeBottomCollection>(
        [](const auto& buttons) { return buttons.GetButtonPosForTutorialGuestUpgrade(); });
  };
  views.playHotSellCoinFly = PlayHotSellCoinFly;
});

const Answers camera([](GameViews& views) {
  views.showsStoreScenes = [] {
    return !HomeCameraMgr::instance ||
           HomeCameraMgr::instance->GetCurSceneType() == SceneTypeEnum::STORE_SCENE;
  };
  views.goToStoreScenes = [](GameViews::Action action) {
    if (!HomeCameraMgr::instance) return action();
    HomeCameraMgr::instance->HorGoToScene(SceneTypeEnum::STORE_SCENE,
                                          HomeCameraMgr::AS_LONG_AS_THE_WAY_IS_FAR, std::move(action));
  };
  views.showHud = ShowHud;
  views.liftCamera = [](float units) { Ask<HomeCameraMgr>([=](HomeCameraMgr& mgr) { mgr.Lift(units); }); };
  ClickMask::passPressOn = [] { Ask<DragChangeScene>([](DragChangeScene& field) { field.OnMouseDown(); }); };
});

const Answers buttons([](GameViews& views) {
  views.clickCarButton = [](int carId) { ClickCarButton(carId, &DishUpgradeButton::OnClick); };
  views.clickCarButtonByAd = [](int carId) { ClickCarButton(carId, &DishUpgradeButton::OnClickByAd); };
  views.isBlockByLeftMenu = [](Vec2 scenePos) {
    return Ask<LeftMenuButtonCollection>(
        [=](const auto& menu) { return menu.IsBlockByUIByScenePos(scenePos); });
  };
  views.showNoviceBtn = [] { Ask<NoviceGiftBtn>([](NoviceGiftBtn& button) { button.ShowNoviceBtn(); }); };
});

const Answers events([](GameViews& views) {
  views.isHotSellComplete = [] { return !HotSellMgr::instance || HotSellMgr::instance->IsHotSellComplete(); };
  views.tryCreateHotSellStar = TryCreateHotSellStar;
  views.increaseHotSellRealEarn = [](BigNumber coin) {
    Ask<HotSellMgr>([=](HotSellMgr& fever) { fever.IncreaseHotSellRealEarn(coin); });
  };
  views.offerBigStomachKing = [letIn = views.offerBigStomachKing](const BigStomachKingOffer& offer) {
    HomeBigStomachKingBtn::instance ? OfferBigStomachKing(offer) : letIn(offer);
  };
  views.isBigStomachKingOffered = [] {
    return Ask<HomeBigStomachKingBtn>([](const auto& button) { return button.IsOffered(); });
  };
  views.onGuestAngryLeave = [] {
    WaiterHeadTipsMgr::SafeGetIns([](WaiterHeadTipsMgr& mgr) { mgr.OnGuestAngryLeave(); },
                                  "GuestStateLeave.EnterState");
  };
  views.isWaiterTipsShowing = [] {
    return Ask<WaiterTips>([](const WaiterTips& waiter) { return waiter.IsShowing(); });
  };
});

}  // namespace

}  // namespace Tamber
