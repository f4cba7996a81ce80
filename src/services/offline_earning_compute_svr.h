#pragma once

#include "framework/big_number.h"
#include "services/abstract_svr.h"

namespace Tamber {

// What the showrooms earned while the player was away, until he takes it. Every absence adds to it, whichever
// of the two services below has counted it. It is kept across restarts. Times are milliseconds.
class AbstractOfflineEarningComputeSvr : public AbstractSvr {
 public:
  void Compute(std::int64_t startOfflineTimeMs, std::int64_t endOfflineTimeMs);
  std::int64_t GetTotalOfflineTimeMs() const;
  std::int64_t GetEffectOfflineTimeMs() const;  // as much of it as counts
  BigNumber GetOfflineEarning() const;
  void Reset();
};

// Counts the time between the last run of the game and this one.
class OfflineEarningComputeSvrForLogin : public AbstractOfflineEarningComputeSvr {
 public:
  static constexpr Instance<OfflineEarningComputeSvrForLogin> INSTANCE{};
  void PostInit() override;
};

// Counts the time in the background.
class OfflineEarningComputeSvrForResume : public AbstractOfflineEarningComputeSvr {
 public:
  static constexpr Instance<OfflineEarningComputeSvrForResume> INSTANCE{};
  void PostInit() override;
  void OnGamePause(std::int64_t pauseMs);
  void OnGameResume();

 private:
  std::int64_t lastGamePauseMs = 0;
};

}  // namespace Tamber
