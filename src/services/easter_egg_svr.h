#pragma once

#include "data/enums/easter_egg_enums.h"
#include "data/records/easter_egg_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// Colour eggs that open when their clues are solved.
class EasterEggSvr : public RecordSvr<EasterEggTotalData> {
 public:
  static constexpr Instance<EasterEggSvr> INSTANCE{};
  EasterEggSvr() : RecordSvr(StorageKeyConfig::EASTER_EGG) {}

  int GetNormalHammerNumber() { return 0; }
  bool CheckHammerNumberEnough(int /*eggId*/) { return false; }
  bool CheckEasterEggAlreadyReceived(int /*eggId*/) { return false; }
  bool CheckClueIsFinish(int /*eggId*/, int /*clueId*/) { return false; }
  bool CheckEasterEggFinish(int /*eggId*/) { return false; }
  bool CheckEasterEggCanReceive(int /*eggId*/) { return false; }
  bool CheckEasterEggReceiveNotice() { return false; }
  bool CheckEasterEggReceiveNoticeBySceneId(int /*sceneId*/) { return false; }
  int GetHintClueId(int /*eggId*/) { return -1; }
  bool CheckClueIsHint(int /*clueId*/) { return false; }
  bool CheckEasterEggCanHintClue(int /*eggId*/) { return false; }
  bool CheckEasterEggCanAdHintClue(int /*eggId*/) { return false; }
  bool CheckEasterEggCanFreeHintClue(int /*eggId*/) { return false; }
  bool CheckCanFreeHintToday() { return false; }
  int GetEasterEggFinishClueNumber(int /*eggId*/) { return -1; }
  int GetEasterEggCarModelPlatformNum() { return 0; }
  int CheckClueFinishByTypeAndRequireId(EasterEggClueTypeEnum /*type*/, int /*requireId*/) { return -1; }
  bool IsNeedCheckDirectly(EasterEggClueTypeEnum type) {
    return type == EasterEggClueTypeEnum::CAR_MAX_LEVEL;
  }
  void AddEasterEggClueProgress(EasterEggClueTypeEnum /*type*/, int /*id*/, int /*progress*/) {}
  void AddNormalHammerNumber(int /*num*/) {}
  int FreeHintClue(int /*eggId*/) { return -1; }
  int AdHintClue(int /*eggId*/) { return -1; }
  bool ReceiveEasterEgg(int /*eggId*/) { return false; }
  int CheckAndRandomAppearGuestTalkId(int /*guestId*/) { return -1; }
  bool ChooseTalk(int /*talkId*/, int /*chooseId*/) { return false; }
};

}  // namespace Tamber::inline Service
