#include "simulation/live/worth.h"

#include <algorithm>

#include "services/store_scene_earning_svr.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "simulation/live/live_showrooms.h"
#include "simulation/offer.h"

namespace Tamber {

namespace {

void Furnish(int sceneId, double share) {
  UserSvr& user = *UserSvr::INSTANCE;
  StoreSceneSvr& scenes = *StoreSceneSvr::INSTANCE;
  user.IncreaseCoin(1e200, CoinIncreaseReasonEnum::CHEAT, false);
  scenes.unlockSceneForFree = true;
  while (scenes.GetHighestLevelSceneId() < sceneId)
    scenes.UnlockStoreScene(scenes.GetHighestLevelSceneId() + 1);
  std::vector<int> bought;
  const auto next = [&]() -> std::optional<Offer> {
    std::vector<Offer> offers = GetOffers();
    std::erase_if(offers, [&](const Offer& offer) { return offer.sceneId != sceneId; });
    const auto cheapest = std::ranges::min_element(offers, {}, &Offer::cost);
    return cheapest == offers.end() ? std::nullopt : std::optional(*cheapest);
  };
  scenes.unlockSceneForFree = false;
  constexpr int LEVELS = 5 * 60 + 20 + 2 * 18;  // about
  for (int left = static_cast<int>(LEVELS * share); left > 0; --left) {
    const auto offer = next();
    if (!offer || !offer->buy()) return;
  }
}

// All others earn by themselves meanwhile.
double EarningOfOthers(const StoreSceneMgr& column) {
  BigNumber earning;
  column.IterateStoreSceneInnerList([&](const StoreSceneInner& inner) {
    if (!inner.EarnsByItself()) return;
    earning = earning + StoreSceneEarningSvr::INSTANCE->GetOnlineStoreScenePerSecondEarning(inner.SceneId());
  });
  return earning.value;
}

double MeasureLive(int sceneId, double share, double seconds, bool takesPart) {
  HeadlessGame game;
  Furnish(sceneId, share);
  LiveShowrooms showrooms(game);
  showrooms.LookAt(sceneId);
  constexpr double WARM_UP = 60;
  showrooms.Watch(WARM_UP);
  const BigNumber before = UserSvr::INSTANCE->GetTotalEarnCoin();
  const double others = EarningOfOthers(showrooms.Column());
  if (takesPart) {
    showrooms.TakePart(seconds);
  } else {
    showrooms.Watch(seconds);
  }
  return (UserSvr::INSTANCE->GetTotalEarnCoin() - before).value / seconds - others;
}

}  // namespace

Worth MeasureWorth(int sceneId, double share, double seconds) {
  Worth worth{.watched = MeasureLive(sceneId, share, seconds, false),
              .played = MeasureLive(sceneId, share, seconds, true)};
  HeadlessGame game;
  Furnish(sceneId, share);
  worth.passive = StoreSceneEarningSvr::INSTANCE->GetOnlineStoreScenePerSecondEarning(sceneId).value;
  return worth;
}

}  // namespace Tamber
