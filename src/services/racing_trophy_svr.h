#pragma once

#include "data/records/racing_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// The trophies won: one record for each kind. Every kind that the player owns raises the price of every car,
// the more the higher its level; trophies open further races and cars.
class RacingTrophySvr : public RecordSvr<std::vector<std::shared_ptr<RacingTrophyData>>> {
 public:
  using DataPtr = std::shared_ptr<RacingTrophyData>;

  static constexpr Instance<RacingTrophySvr> INSTANCE{};
  RacingTrophySvr() : RecordSvr(StorageKeyConfig::RACING_TROPHY) {}

  DataPtr GetTrophyData(int id) const;  // null for an unknown kind, of which there are no trophies
  bool CheckOwnTrophy(int id) const { return GetTrophyTotalNumById(id) > 0; }
  int GetTrophyTotalNumById(int id) const;
  int GetTotalOwnTrophyNum() const;             // kinds
  int GetTrophyNumByStar(int star) const;       // trophies of all kinds with that star
  bool CheckTrophyNumReachLimit(int id) const;  // its race is offered no more

  // The bonus in percent of one kind, and of all together.
  int GetTrophyProfitAdditionPercent(int id) const;
  int GetTotalProfitAdditionPercent() const;

  bool AddTrophy(int id, int num);  // false for an unknown kind, and for no trophies at all

  // A level costs nothing but trophies enough, which stay.
  bool CheckTrophyLevelReachMax(int id) const;
  bool CheckTrophyCanUpgrade(int id) const;
  bool CheckUpgradeNotice() const;  // any of them can be raised
  bool UpgradeTrophy(int id);

 private:
  void AfterLoad() override;
};

}  // namespace Tamber
