/*
 * Compares the amounts written on windows, buttons and stands with what the game then really pays,
 * charges or adds. The first test goes through a table of cases: each opens something, reads its
 * label and lets a tap change coins or earnings, and both sides are compared as the text a player
 * reads. The second sends a car model to a stand and follows its label as boosts and guests come
 * and go.
 */
#include <gmock/gmock.h>

#include "data/constants/application_module_config.h"
#include "data/constants/special_guest_module_config.h"
#include "data/tables/ad_config.h"
#include "framework/localization_mgr.h"
#include "game/home_screen_test.h"
#include "home/car_button/dish_upgrade_button_collection.h"
#include "home/staff_button/bottom_upgrade_bottom_collection.h"
#include "scene/guest/guest_mgr.h"
#include "scene/store_scene_mgr.h"
#include "scene/table/table.h"
#include "scene/table/table_mgr.h"
#include "scene/trouble/harass_guest_mgr.h"
#include "scene/trouble/rights_protection_mgr.h"
#include "services/car_model_svr.h"
#include "services/car_svr.h"
#include "services/global_buff_svr.h"
#include "services/harass_guest_svr.h"
#include "services/store_scene_earning_svr.h"
#include "services/user_svr.h"
#include "windows/ad_people/ad_people_window.h"
#include "windows/bank/bank_daily_scene_profit_earning_item.h"
#include "windows/buff/double_earn_buff_window.h"
#include "windows/car_model/car_model_dispatch_window.h"
#include "windows/coin_not_enough_window.h"
#include "windows/novice_gift_window.h"
#include "windows/rights_protection/rights_protection_window.h"
#include "windows/shopping_mall/buy_coin_item.h"

namespace Tamber {
namespace {

using Record = BigNumber (*)();

BigNumber Coins() { return UserSvr::INSTANCE->GetCoin(); }
// The earning per minute of the showrooms together, for taps that raise income instead of paying
// coins.
BigNumber Earning() { return StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerMinuteEarning(); }

template <class T>
T& Find() {
  // Searches below the window manager, so a window that contains a T must be open.
  return *WindowMgr::instance->GetObject().GetBelow<T>();
}

// By how much a tap on that button changes the record, as a label writes it.
std::string Change(Record record, const std::function<void()>& tap, int digits = 0) {
  // No frame is run here between the two readings, so the difference is that of the tap. Its sign
  // is dropped, because prices are written without one: from 1000 to 400 gives the text of 600.
  const BigNumber before = record();
  tap();
  const BigNumber change = record() - before;
  return (change < 0 ? BigNumber::ZERO - change : change).GetShowString(digits);
}

void TapAd() { EXPECT_TRUE(Tap("adBtn")); }

// A boost doubles what the showrooms earn while the window opens, and ends before the player taps.
TEST_F(HomeScreenTest, ButtonsBringAndCostWhatTheySay) {
  constexpr int MODEL = 1201, DIGITS = 3;
  // Lives as long as the test, since the merchant's window is given a pointer to it.
  AdPeopleConfig merchant;
  merchant.acceptRewardItemConfig = {.type = ItemTypeEnum::COIN_SCENE_EARNING_MINUTE, .number = 10};
  const StoreSceneFacade& showroom = *StoreSceneMgr::instance->GetNewestInner()->GetFacade();
  BottomUpgradeBtn& staff = *BottomUpgradeBottomCollection::instance->waiter;
  DishUpgradeButton& car = *DishUpgradeButtonCollection::instance->buttonList[0];
  const struct {
    // Opening does nothing for the buttons that are already on the home screen.
    const char* name;
    std::function<void()> open;
    std::function<std::string()> says, brings;
  } cases[] = {
      {"the bank's hours of earning", [] { Open("BankWindow"); },
       [] { return Find<BankDailySceneProfitEarningItem>().coins->text; },
       [] {
         return Change(
             Coins,
             [] { Find<BankDailySceneProfitEarningItem>().GetObject().GetBelow<Button>()->OnTouchClick({}); },
             ApplicationModuleConfig::REWARD_VALUE_VALID_DIGIT);
       }},
      {"a pack of coins", [] { Open("ShoppingMall"); }, [] { return Find<BuyCoinItem>().coins->text; },
       [] { return Change(Coins, [] { Find<BuyCoinItem>().DiamondBtnClick(); }); }},
      {"a sponsor's help", [] { Open<BigNumber>("CoinNotEnoughWindow", Coins() + 1); },
       [] { return Find<CoinNotEnoughWindow>().coinText->text; }, [] { return Change(Coins, TapAd); }},
      {"the newcomer's gift", [] { Open("NoviceGiftWindow"); },
       [] { return Find<NoviceGiftWindow>().coinNumber->text; }, [] { return Change(Coins, TapAd); }},
      {"a merchant's thanks",
       [&] {
         Open<Guest*, GuestAdBubble*, const AdPeopleConfig*>(
             "AdPeopleWindow", showroom.guestMgr->CreateSmallGuest(), nullptr, &merchant);
       },
       [] { return Find<AdPeopleWindow>().rewardCoinText->text; }, [] { return Change(Coins, TapAd); }},
      {"a car model", [&] { showroom.tableMgr->GetTablePosForTutorialUnlockTable()->OnDispatchBtnClick(); },
       [] { return Find<CarModelDispatchItem>().earningChange->text; },
       [] {
         // The label promises an increase per minute, so the change in earning is dressed the same
         // way, with a plus and the unit.
         const std::string change = Change(
             Earning, [] { EXPECT_TRUE(Tap("dispatchBtn")); }, DIGITS);
         return "+" + change + "/" + LocalizationMgr::INSTANCE->GetMinuteText();
       }},
      {"money for somebody who cries",
       [] {
         RightsProtectionMgr::instance->ShowRightsProtectionGuest();
         Open("RightsProtectionWindow");
       },
       [] { return Find<RightsProtectionWindow>().payBtn->amount->text; },
       [] {
         return Change(
             Coins, [] { EXPECT_TRUE(Tap("payBtn")); }, DIGITS);
       }},
      {"a level of the staff", [] {}, [&] { return staff.curNeedCoinNumText->text; },
       [&] { return Change(Coins, [&] { staff.OnUpgradeBtnClick(); }); }},
      {"a level of a car", [] {}, [&] { return car.dishCostNumTxt->text; },
       [&] { return Change(Coins, [&] { car.OnClick(); }); }},
      {"a boost", [] { Open("DoubleEarnBuffWindow"); },
       [] { return Find<DoubleEarnBuffWindow>().after->text; },
       [] {
         // This label names the whole earning after the boost, not the gain, so the record is read
         // as it stands.
         TapAd();
         return Earning().GetShowString(DIGITS);
       }},
  };
  // Coins for the staff and the car, diamonds for the pack of coins, and below a model to
  // dispatch.
  UserSvr::INSTANCE->data.coin = 1e6;
  UserSvr::INSTANCE->data.diamond = 1000;
  CarModelSvr::INSTANCE->AddCarModelNumber(MODEL, 1, false);
  for (const auto& [name, open, says, brings] : cases) {
    // The boost is on while the label is first written and over after the 2.5 seconds, so a label
    // that is not brought up to date shows double.
    GlobalBuffSvr::INSTANCE->EnableBuff(GlobalBuffTypeEnum::DOUBLE_EARNING, 1000);
    open();
    Run(2.5);
    // Read before the tap, which may close the window or change its text.
    const std::string promise = says();
    EXPECT_EQ(brings(), promise) << name;
    // A copy, since removing windows changes the manager's own list. A window may also be gone
    // before its turn.
    const std::vector<Ref<WindowBase>> windows = WindowMgr::instance->GetShowingWindowList();
    for (const Ref<WindowBase>& window : windows) {
      if (window) window->Remove();
    }
    // Gives the windows time to go before Find searches for the next case.
    Run(1);
  }
}

// He is worth more during a boost, and nothing while somebody sits on the car.
TEST_F(HomeScreenTest, StandsSayWhatTheirModelsAddNow) {
  constexpr int MODEL = 1201;
  Table& stand =
      *StoreSceneMgr::instance->GetNewestInner()->GetFacade()->tableMgr->GetTablePosForTutorialUnlockTable();
  CarModelSvr::INSTANCE->AddCarModelNumber(MODEL, 1, false);
  HarassGuestSvr::INSTANCE->ShowFirstHarassGuest();  // who would come with the model
  // The steps build on each other, so their order matters. The worth is a multiple of what the
  // model adds alone.
  const struct {
    const char* name;
    std::function<void()> happens;
    double worth;
  } steps[] = {
      {"he comes",
       [&] {
         // Sends the model through the service instead of the window, after which the stand is
         // told to look again.
         CarModelSvr::INSTANCE->DispatchCarModel(MODEL, stand.DishId(),
                                                 CarModelDispatchData::INVALID_PLATFORM_ID);
         stand.CheckShowOrHideCarModel(false, nullptr);
       },
       1},
      {"a boost", [] { GlobalBuffSvr::INSTANCE->EnableBuff(GlobalBuffTypeEnum::DOUBLE_EARNING, 4000); }, 2},
      {"its end", [this] { Run(3); }, 1},
      {"a guest", [&] { HarassGuestMgr::instance->ShowHarassGuest(); }, 0},
      {"his leaving", [] { HarassGuestMgr::instance->HideHarassGuest(); }, 1},
  };
  double alone = 0;
  for (const auto& [name, happens, worth] : steps) {
    happens();
    Run(2);
    const BigNumber adds = CarSvr::INSTANCE->GetNormalCarCarModelAndSkinDiffSellCoin(stand.DishId());
    // The first step sets the measure for the rest: if it adds 50, the boost must add 100 and the
    // guest bring it to 0.
    if (alone == 0) alone = adds.value;
    EXPECT_NEAR(adds.value, alone * worth, 1e-6) << name;
    // With nothing to add the label must be hidden, and its old text does not matter then.
    ASSERT_EQ(stand.extraSellCoinText->IsActive(), worth > 0) << name;
    if (worth == 0) continue;
    // Just the end is compared, as the amount follows other text in the label.
    EXPECT_THAT(stand.extraSellCoinText->text, testing::EndsWith("> " + adds.GetShowString())) << name;
  }
}

}  // namespace
}  // namespace Tamber
