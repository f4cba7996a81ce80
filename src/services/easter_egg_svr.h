#pragma once

#include "data/records/easter_egg_total_data.h"
#include "data/tables/easter_egg_config.h"
#include "services/daily_record_svr.h"

namespace Tamber {

// Colour eggs hide in the showrooms. Each has clues, which are solved by playing. A player who has solved all
// of them can open the egg with hammers, which he gets for watched advertisements. Unknown ids are answered
// with false, or -1.
class EasterEggSvr : public DailyRecordSvr<EasterEggTotalData> {
 public:
  static constexpr Instance<EasterEggSvr> INSTANCE{};
  EasterEggSvr() : DailyRecordSvr(StorageKeyConfig::EASTER_EGG) {}

  int GetNormalHammerNumber() const { return data.normalHammerNumber; }
  void AddNormalHammerNumber(int num);
  bool CheckHammerNumberEnough(int eggId) const;

  bool CheckEasterEggAlreadyReceived(int eggId) const;
  bool CheckEasterEggFinish(int eggId);  // all clues are solved
  bool CheckEasterEggCanReceive(int eggId);
  bool CheckEasterEggReceiveNotice();  // some egg can be opened
  bool CheckEasterEggReceiveNoticeBySceneId(int sceneId);
  bool ReceiveEasterEgg(int eggId);
  int GetEasterEggCarModelPlatformNum() const;  // more places for car models on each rocket, by opened eggs

  bool CheckClueIsFinish(int eggId, int clueId);
  int GetEasterEggFinishClueNumber(int eggId);  // -1 for an opened egg
  // Whether this thing solves a clue of an egg that isn't open yet: the clue, or -1.
  int CheckClueFinishByTypeAndRequireId(EasterEggClueTypeEnum type, int requireId);
  // Clues of these types look at the state of the game; the others count what is reported.
  static bool IsNeedCheckDirectly(EasterEggClueTypeEnum type) {
    return type == EasterEggClueTypeEnum::CAR_MAX_LEVEL;
  }
  // Reports that something was done with that car, car model, thing or talk. It counts once, whatever the
  // progress.
  void AddEasterEggClueProgress(EasterEggClueTypeEnum type, int id, int progress);

  // Some hints a day are free, and the others cost an advertisement. Both answer the clue, or -1.
  int FreeHintClue(int eggId);
  int AdHintClue(int eggId);
  int GetHintClueId(int eggId);  // the next one to hint at
  bool CheckClueIsHint(int clueId) const;
  bool CheckEasterEggCanHintClue(int eggId);
  bool CheckEasterEggCanAdHintClue(int eggId) { return CheckEasterEggCanHintClue(eggId); }
  bool CheckEasterEggCanFreeHintClue(int eggId);
  bool CheckCanFreeHintToday() const;

  // What that guest has to tell today, if anything; and the player's answer, which may cost something, but nothing when
  // somebody else has told it already.
  int CheckAndRandomAppearGuestTalkId(int guestId);
  bool ChooseTalk(int talkId, int chooseId);
  bool IsTalkOver(int talkId);  // it has no more to tell

 private:
  using Egg = EasterEggConfig::EasterEggDetailConfig;
  using Clue = EasterEggConfig::EasterEggClueConfig;

  void CreateData() override;
  void AfterLoad() override;
  void ResetDailyData() override { data.todayFreeHintNumber = data.todayAdHintNumber = 0; }

  std::vector<const Egg*> GetClosedEggs() const;  // in the showrooms that are open
  EasterEggData& FindOrInitEasterEggData(const Egg& egg);
  void SetClueProgress(EasterEggData& eggData, const Clue& clue, int progress);
  bool IsSolved(const Egg& egg, const Clue& clue);
  bool IsAbout(const Egg& egg, const Clue& clue, int id) const;
  void Advance(const Egg& egg, const Clue& clue);
  int HintClue(int eggId, int& hintNumber);
};

}  // namespace Tamber
