#pragma once

#include "framework/big_number.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// What the showrooms earned while the player was away, until he takes it. Every absence adds to it, whichever
// computer counted it; it is kept across restarts. Times are milliseconds.
class AbstractOfflineEarningComputeSvr : public AbstractSvr {
 public:
  void Compute(std::int64_t startOfflineTimeMs, std::int64_t endOfflineTimeMs);
  std::int64_t GetTotalOfflineTimeMs() const;
  std::int64_t GetEffectOfflineTimeMs() const;  // as much of it as counts
  BigNumber GetOfflineEarning() const;
  void Reset();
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
  void OnGamePause(std::int64_t pauseMs);
  void OnGameResume();

 private:
  std::int64_t lastGamePauseMs = 0;
};

}  // namespace Tamber::inline Service
