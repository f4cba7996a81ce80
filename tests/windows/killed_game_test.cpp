#include "services/bank_svr.h"
#include "services/car_model_svr.h"
#include "services/hot_sell_svr.h"
#include "services/offline_earning_svr.h"
#include "services/sign_in_svr.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "windows/bank/bank_item.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

// What the player owns, and what he has paid for it.
template <class... Services>
std::string WriteDown() {
  return (JsonUtil::ToString(Services::INSTANCE->data) + ...);
}
constexpr auto Books = WriteDown<UserSvr, BankSvr, CarModelSvr, OfflineEarningSvr, HotSellSvr, SignInSvr>;

bool TapOffer(const std::string& name) {
  for (const BankItem* offer : WindowMgr::instance->GetObject().AllBelow<BankItem>()) {
    if (offer->GetObject().name != name) continue;
    offer->GetObject().AllBelow<Button>().front()->OnTouchClick({});
    return true;
  }
  return false;
}

struct Payment {
  const char* name;
  std::function<void()> prepare;
  std::function<bool()> pay;
  friend void PrintTo(const Payment& payment, std::ostream* out) { *out << payment.name; }
};

void OpenBank() { Open("BankWindow"); }
void ComeBack() {
  OfflineEarningSvr::INSTANCE->AddUntaken(
      {.totalOfflineTimeMs = 3600000, .effectOfflineTimeMs = 3600000, .offlineEarning = 500});
  gameViews.offerOfflineEarning();
}

const Payment PAYMENTS[] = {
    {"CarModelForDiamonds", OpenBank, [] { return TapOffer("carModel"); }},
    {"CoinsForDiamonds", OpenBank, [] { return TapOffer("sceneProfitEarning"); }},
    {"LongerFeversForDiamonds", OpenBank, [] { return TapOffer("hotSell"); }},
    {"DiamondsForAdvertisements",
     [] {
       for (int i = 0; i < 5; ++i) BankSvr::INSTANCE->AddWatchAdCount();
       OpenBank();
     },
     [] { return TapOffer("adCount"); }},
    {"CoinsForAnAbsence", ComeBack, [] { return Tap("closeBtn"); }},
    {"CoinsForAnAbsenceAndAnAdvertisement", ComeBack, [] { return Tap("adBtn"); }},
    {"RewardOfTheDay", [] { Open("SevenSignInRewardWindow"); }, [] { return Tap("receiveBtn"); }},
};

class KilledGame : public WindowTest, public testing::WithParamInterface<Payment> {};
INSTANTIATE_TEST_SUITE_P(AfterPaying, KilledGame, testing::ValuesIn(PAYMENTS),
                         [](const auto& payment) { return payment.param.name; });

TEST_P(KilledGame, HasWhatThePlayerHasSeenPaid) {
  StoreSceneSvr::INSTANCE->unlockSceneForFree = true;
  for (int id = 2; id <= 4; ++id) StoreSceneSvr::INSTANCE->UnlockStoreScene(id);
  UserSvr::INSTANCE->IncreaseDiamond(1000);
  GetParam().prepare();
  game.Play(1);
  const std::string before = Books();
  EXPECT_TRUE(GetParam().pay());
  game.Play(HeadlessGame::SMOOTH, HeadlessGame::SMOOTH);  // one picture
  const std::string after = Books();
  EXPECT_NE(after, before);
  game.Kill();
  game.Start();
  EXPECT_EQ(Books(), after);
}

}  // namespace
}  // namespace Tamber
