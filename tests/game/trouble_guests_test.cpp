#include "app/events/app_events.h"
#include "data/tables/ad_config.h"
#include "game/home_screen_test.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_ad_bubble.h"
#include "scene/guest/guest_mgr.h"
#include "scene/store_scene_mgr.h"
#include "scene/table/table.h"
#include "scene/table/table_mgr.h"
#include "scene/trouble/harass_guest.h"
#include "scene/trouble/harass_guest_mgr.h"
#include "scene/trouble/rights_protection_mgr.h"
#include "services/car_model_svr.h"
#include "services/harass_guest_svr.h"
#include "services/reputation_svr.h"
#include "services/user_svr.h"
#include "shell/object_mgr.h"

namespace Tamber {
namespace {

class TroubleGuests : public HomeScreenTest {
 protected:
  static void PutModelOnLastCar() {
    Table* last = StoreSceneMgr::instance->GetNewestInner()
                      ->GetFacade()
                      ->tableMgr->GetAimLockStateTableList(true)
                      .back();
    CarModelSvr::INSTANCE->AddCarModelNumber(MODEL, 1, false);
    CarModelSvr::INSTANCE->DispatchCarModel(MODEL, last->DishId(), -1);
    last->CheckShowOrHideCarModel(false, nullptr);
  }
  static int Reputation() { return ReputationSvr::INSTANCE->GetCurrentReputationValue(); }

  static constexpr int MODEL = 1201;
};

TEST_F(TroubleGuests, TheFirstOnTheCarComesWithTheFirstModelAndIsSentAwayOnce) {
  EXPECT_FALSE(HarassGuestMgr::instance->HaveGuest());
  PutModelOnLastCar();
  Run(1);
  ASSERT_TRUE(HarassGuestMgr::instance->HaveGuest());
  EXPECT_EQ(HarassGuestSvr::INSTANCE->GetHarassGuestTodayRemainCount(), 4);

  const int before = Reputation();
  WindowMgr::instance->Show("HarassGuestWindow", 1);
  Run(0.5);
  EXPECT_TRUE(Tap("expelBtn"));
  Tap("expelBtn");
  Tap("adBtn");
  EXPECT_EQ(Reputation(), before - 5);
  EXPECT_FALSE(HarassGuestMgr::instance->HaveGuest());
  EXPECT_EQ(HarassGuestSvr::INSTANCE->GetHarassGuestInCarId(), -1);
  Run(3);
  EXPECT_TRUE(WindowMgr::instance->NoWindow());
}

TEST_F(TroubleGuests, AnAdvertisementDrivesHimOffAndWinsOneModel) {
  PutModelOnLastCar();
  Run(1);
  const auto countModels = [] {
    int toWin = 0;
    for (const auto& [group, models] : CarModelSvr::INSTANCE->GetAllCarModelRestNumberGroupByCarModelGroupId(
             CarModelObtainMethodEnum::HARASS_GUEST)) {
      for (const auto& [model, number] : models) toWin += number;
    }
    return -toWin;
  };
  const int before = countModels();
  WindowMgr::instance->Show("HarassGuestWindow", 1);
  Run(0.5);
  EXPECT_TRUE(Tap("adBtn"));
  Tap("adBtn");
  EXPECT_FALSE(HarassGuestMgr::instance->HaveGuest());
  EXPECT_EQ(countModels(), before + 1);
  Run(5);
  Tap("maskBtn");  // the new model has introduced himself
  Run(3);
  EXPECT_TRUE(Tap("getButton"));
  Run(3);
  EXPECT_TRUE(WindowMgr::instance->NoWindow());
  EXPECT_EQ(countModels(), before + 1);
}

TEST_F(TroubleGuests, AMerchantConsolesAtOnceWhoeverRefusesHim) {
  const StoreSceneFacade& showroom = *StoreSceneMgr::instance->GetNewestInner()->GetFacade();
  Guest* merchant = showroom.guestMgr->CreateSmallGuest();
  merchant->ChooseSeatAd(showroom.tableMgr->GetRanVacancySeat());
  const AdPeopleConfig* offer = AdPeopleConfigAccessor::INSTANCE->GetByGuestId(merchant->data->roleId);
  Open<Guest*, GuestAdBubble*, const AdPeopleConfig*>("AdPeopleWindow", merchant,
                                                      ObjectMgr::instance->Get<GuestAdBubble>(), offer);
  Run(0.5);
  const BigNumber before = UserSvr::INSTANCE->GetCoin();
  EXPECT_TRUE(Tap("rejectBtn"));
  EXPECT_GT(UserSvr::INSTANCE->GetCoin(), before);
}

TEST_F(TroubleGuests, ABubbleThatTheRimHasPushedAsideIsOverHisHeadAtTheNextVisit) {
  for (const float x : {2.6f, 0.0f}) {
    Object* stand = world->Make("stand");
    stand->SetPosition({x, 0});
    auto* guest = ObjectMgr::instance->Get<HarassGuest>();
    guest->InitWhenOnTable(ArenaTypeEnum::BOARD_ARENA, 1, stand, false);
    const float aside = guest->guestTalkBubble->GetObject().Position().x - guest->GetObject().Position().x;
    EXPECT_NEAR(aside, x > 0 ? -0.48 : 0.1, 1e-3);
    ObjectMgr::instance->Free(guest);
  }
}

TEST_F(TroubleGuests, WhoSatOnACarComesBackAfterARestartUnlessThereIsNone) {
  PutModelOnLastCar();
  Run(1);
  ASSERT_TRUE(HarassGuestMgr::instance->HaveGuest());
  CloseHome();
  OpenHome();
  EXPECT_TRUE(HarassGuestMgr::instance->HaveGuest());
  EXPECT_EQ(HarassGuestSvr::INSTANCE->GetHarassGuestTodayRemainCount(), 3);
  CarModelSvr::INSTANCE->CallBackCarModel(MODEL);
  CloseHome();
  OpenHome();
  EXPECT_FALSE(HarassGuestMgr::instance->HaveGuest());
  EXPECT_FALSE(HarassGuestSvr::INSTANCE->GetHaveHarassGuest());
}

TEST_F(TroubleGuests, ACryingCustomerCostsAsMuchAtEachVisitAndGoesByHimself) {
  for (int visit = 0; visit < 2; ++visit) {
    const int before = Reputation();
    RightsProtectionMgr::instance->ShowRightsProtectionGuest();
    Run(0.3);
    RightsProtectionMgr::instance->HideRightsProtectionGuest();
    RightsProtectionMgr::instance->ShowRightsProtectionGuest();
    Run(1 + 3 * 6);
    EXPECT_EQ(Reputation(), before - 4);
    Run(25 * 6 + 3);
    EXPECT_TRUE(RightsProtectionMgr::instance->HaveGuest());
    WindowMgr::instance->Show("RightsProtectionWindow", 1);
    const BigNumber coins = UserSvr::INSTANCE->GetCoin();
    Run(6);
    EXPECT_FALSE(RightsProtectionMgr::instance->HaveGuest());
    Tap("payBtn");
    EXPECT_GE(UserSvr::INSTANCE->GetCoin(), coins);
    EXPECT_EQ(Reputation(), before - 30);
    Run(1);
    EXPECT_FALSE(Tap("payBtn"));
  }
}

TEST_F(TroubleGuests, NobodyCriesWhileNobodyIsThereToCalmHim) {
  const auto comes = [] {
    constexpr int MINUTES = 1000, MINUTE_MS = 60000;
    for (int i = 0; i < MINUTES; ++i) RefreshEventHolder::ON_MAIN_REFRESH_DATA.Invoke(MINUTE_MS);
    return RightsProtectionMgr::instance->HaveGuest();
  };
  const auto isNobodyThere = [] { return false; };
  gameViews.isPlayerThere = isNobodyThere;
  EXPECT_FALSE(comes());
  gameViews.isPlayerThere = usual.isPlayerThere;
  EXPECT_TRUE(comes());
  gameViews.isPlayerThere = isNobodyThere;
  const int before = Reputation();
  Run(20);
  EXPECT_EQ(Reputation(), before);
}

TEST_F(TroubleGuests, TheCryingCustomerIsCalmedOnceByMoneyOrAnAdvertisement) {
  UserSvr::INSTANCE->IncreaseCoin(1e9, CoinIncreaseReasonEnum::CHEAT, false);
  struct {
    const char* button;
    int reputation;
  } const ways[] = {{"payBtn", 0}, {"adBtn", 8}};
  for (const auto& [button, reputation] : ways) {
    RightsProtectionMgr::instance->ShowRightsProtectionGuest();
    Run(0.3);
    WindowMgr::instance->Show("RightsProtectionWindow", 1);
    const int before = Reputation();
    EXPECT_TRUE(Tap(button));
    Tap("adBtn");
    Tap("payBtn");
    EXPECT_EQ(Reputation(), before + reputation) << button;
    Run(3);
    EXPECT_FALSE(RightsProtectionMgr::instance->HaveGuest());
    EXPECT_TRUE(WindowMgr::instance->NoWindow());
  }
}

}  // namespace
}  // namespace Tamber
