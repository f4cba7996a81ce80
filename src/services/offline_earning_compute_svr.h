#pragma once

#include "framework/big_number.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// What the showrooms earned in one absence, until the player takes it. Times are milliseconds.
class AbstractOfflineEarningComputeSvr : public AbstractSvr {
 public:
  void Compute(std::int64_t startOfflineTimeMs, std::int64_t endOfflineTimeMs);
  std::int64_t GetTotalOfflineTimeMs() const { return totalOfflineTimeMs; }
  std::int64_t GetEffectOfflineTimeMs() const { return effectOfflineTimeMs; }
  BigNumber GetOfflineEarning() const { return offlineEarning; }
  void Reset();

 private:
  std::int64_t totalOfflineTimeMs = 0;
  std::int64_t effectOfflineTimeMs = 0;  // as much of it as counts
  BigNumber offlineEarning;
};

// The time between the last run of the game and this one.
class OfflineEarningComputeSvrForLogin : public AbstractOfflineEarningComputeSvr {
 public:
  static constexpr Instance<OfflineEarningComputeSvrForLogin> INSTANCE{};
  void PostInit() override;
};

// The time in the background.
class OfflineEarningComputeSvrForResume : public AbstractOfflineEarningComputeSvr {
 public:
  static constexpr Instance<OfflineEarningComputeSvrForResume> INSTANCE{};
  void PostInit() override;
  void OnGamePause();
  void OnGameResume();

 private:
  std::int64_t lastGamePauseMs = 0;
};

}  // namespace Tamber::inline Service
