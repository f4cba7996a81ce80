#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "simulation/errands.h"
#include "simulation/headless_game.h"
#include "simulation/offer.h"
#include "simulation/side_features.h"

namespace Tamber {

// Plays as a keen and sensible person would: a few sessions a day, in which he takes what was earned meanwhile
// and the rewards that wait, buys the best that he can pay, opens showrooms and plays the side features. The
// showrooms earn what they do when nobody looks.
class SimulatedPlayer {
 public:
  struct Purchase {
    double playedSecond = 0;  // since the very first start
    double waitedSecond = 0;  // since the purchase before, in the same session
    std::string name;
    int sceneId = 0;
    double raise = 0;  // of all earnings, in percent
  };
  struct Opening {
    double playedSecond = 0;
    double second = 0;  // of the calendar, since the very first start
    int level = 0;      // the player's
  };
  struct Session {
    double start = 0;  // in seconds of play
    double seconds = 0;
    double nextPurchase = 0;  // seconds after its end, as the showrooms earn by themselves
  };
  // His first ten minutes of a day in the showrooms, for which he stays whatever there is to buy.
  struct Morning {
    std::size_t showrooms = 1;  // open at its beginning
    std::size_t launches = 0;   // of rockets before it
    int mattering = 0;          // purchases that raise all earnings by 1 % or more
    double longestWait = 0;     // in seconds, for any purchase
    double end = 0;             // in seconds in the showrooms
  };
  // What something has brought and taken.
  struct Yield {
    double seconds = 0;        // of the player's time
    double earnedSeconds = 0;  // coins, as the time in which all showrooms earn them
    int diamondsIn = 0, diamondsOut = 0;
    double raise = 0;  // of all earnings from then on, in percent
  };

  explicit SimulatedPlayer(HeadlessGame& theGame) : game(theGame) {}
  virtual ~SimulatedPlayer() = default;

  bool watchesAdvertisements = false;  // every one that is offered
  bool savesForTheBest = false;        // instead of buying as soon as he can
  bool staysOnNewestFloor = false;     // and buys nothing elsewhere
  double patience = 60;                // seconds until the next purchase that he wants most

  void LiveDay();      // with sessions at 8, 12, 16 and 20 o'clock; the first day begins with the game, at 8
  void PlaySession();  // until the next purchase is too far away
  void PlaySecond();
  virtual void StayAway(double seconds);  // with the game closed

  // ---- For what he does beside selling cars ----

  // Does something, and books under that name what it brings and takes.
  void Book(const std::string& name, const std::function<void()>& deed);
  void WriteDown(const std::string& purchase, int sceneId = 0, double raise = 0);  // as bought now
  bool KeepsDiamonds() const;  // for the rocket, when the last showroom is open
  // Whether he would, and there is one left today. Game time stands still meanwhile.
  bool CanWatchAdvertisement(const std::string& place) const;
  bool WatchAdvertisement(const std::string& place);
  // In a window that covers the showrooms, which stand still.
  void StayElsewhere(int seconds);
  virtual void SeeDriverOff() {}  // the guest whom he has taken for a ride

  std::vector<Purchase> purchases;
  std::vector<Opening> openings{{.level = 1}};  // of the showrooms, in their order
  std::vector<double> launches;  // of rockets, in seconds of the calendar since the very first start
  std::vector<Session> sessions;
  std::vector<Morning> mornings;
  std::map<std::string, Yield> books;
  double playedSecond = 0, second = 0;

 protected:
  virtual void WaitASecond();
  virtual void LetTimePass(int seconds) { game.Play(seconds); }  // while the showrooms stand still

  HeadlessGame& game;

 private:
  void LevelUp();
  void Buy();
  std::optional<Offer> FindBest(bool isForNow) const;
  double GetWaitForPurchase() const;
  void OpenShowroom();
  bool IsMorning() { return !mornings.empty() && books["showrooms"].seconds < mornings.back().end; }

  Errands errands{*this};
  SideFeatures sideFeatures{*this};
  std::optional<Offer> wish;
  double sideFeatureSecond = 0;  // when he last looked for one
  int day = 0;
  double lastPurchase = 0;
  double takingPart = 1;  // times what the showrooms earn by themselves, lately
};

}  // namespace Tamber
