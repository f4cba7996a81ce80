#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "simulation/headless_game.h"
#include "simulation/offer.h"

namespace Tamber {

// Plays as a keen and sensible person would: a few short sittings a day, in which he takes what was earned
// meanwhile and the rewards that wait, buys what pays back soonest and opens showrooms. The showrooms earn
// what they do when nobody looks.
class SimulatedPlayer {
 public:
  struct Purchase {
    double playedSecond = 0;  // since the very first start
    double waitedSecond = 0;  // since the purchase before, in the same sitting
    std::string name;
    int sceneId = 0;
  };
  struct Opening {
    double playedSecond = 0;
    double second = 0;  // of the calendar, since the very first start
    int level = 0;      // the player's
  };

  explicit SimulatedPlayer(HeadlessGame& theGame) : game(theGame) {}
  virtual ~SimulatedPlayer() = default;

  bool watchesAdvertisements = false;  // every one that is offered for coins or diamonds

  void LiveDay();  // with sittings at 8, 12, 16 and 20 o'clock; the first day begins with the game, at 8
  void Sit();      // until nothing can be bought for a while
  void PlaySecond();
  virtual void StayAway(double seconds);  // with the game closed

  std::vector<Purchase> purchases;
  std::vector<Opening> openings{{.level = 1}};  // of the showrooms, in their order
  double playedSecond = 0, second = 0;
  std::map<std::string, int> diamonds;  // by what has brought or taken them

 protected:
  virtual void WaitASecond();

  HeadlessGame& game;

 private:
  // Does something, and books the diamonds that it brings or takes under that name.
  void Book(const std::string& name, const std::function<void()>& deed);

  bool WatchAdvertisement(const std::string& place);
  void TakeOfflineEarning();
  void TakeRewards();
  void SpendDiamonds();
  void BuyCarModel();
  void TakeAdvertisements();
  void ReceiveGuest();
  void UseCarModels();
  void ServeInWorkshop();
  void Explore();
  void LeaveShowrooms(int seconds);
  void Earn();
  void LevelUp();
  void Buy();
  void OpenShowroom();

  int day = 0;
  double lastPurchase = 0;
};

}  // namespace Tamber
