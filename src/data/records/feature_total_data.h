#pragma once

#include <map>
#include <memory>
#include <vector>

#include "data/enums/feature_enums.h"
#include "data/enums/tutorial_enums.h"

// The saved records of the smaller features. Times are milliseconds; lastRefreshTimestampMs tells when the
// daily counts began anew.
namespace Tamber {

struct BankTotalData {
  int resWatchAdCount = 0;  // advertisements not yet exchanged
  int todayBuySceneProfitEarningCount = 0;
  std::int64_t lastBuySceneProfitEarningTimeMs = 0;
  int todayBuyModelCount = 0;
  FIELDS(BankTotalData, resWatchAdCount, todayBuySceneProfitEarningCount, lastBuySceneProfitEarningTimeMs,
         todayBuyModelCount)
};

struct TestDriveTotalData {
  int todayFinishNum = 0;
  std::int64_t startWaitGuestCreateTimestampMs = 0;
  int nextGuestRefreshNeedTimeMs = 0;
  std::int64_t lastRefreshTimestampMs = 0;
  FIELDS(TestDriveTotalData, todayFinishNum, startWaitGuestCreateTimestampMs, nextGuestRefreshNeedTimeMs,
         lastRefreshTimestampMs)
};

struct ReputationTotalData {
  int reputationValue = 0;
  int highestReputationStage = 0;
  std::map<ReputationEventTypeEnum, int> eventHappenNumDict;  // today
  std::int64_t lastRefreshTimestampMs = 0;
  FIELDS(ReputationTotalData, reputationValue, highestReputationStage, eventHappenNumDict,
         lastRefreshTimestampMs)
};

struct GuestTalkTotalData {
  int notWatchAdCount = 0;  // talks since the last advertisement
  FIELDS(GuestTalkTotalData, notWatchAdCount)
};

struct SignInTotalData {
  int alreadyReceivedDay = 0;
  std::int64_t lastReceivedTimestampMs = 0;
  FIELDS(SignInTotalData, alreadyReceivedDay, lastReceivedTimestampMs)
};

struct ActivitySignInTotalData {
  ActivitySignInIdEnum activityIdEnum{};
  int alreadyReceivedDay = 0;
  std::int64_t lastReceivedTimestampMs = 0;
  FIELDS(ActivitySignInTotalData, activityIdEnum, alreadyReceivedDay, lastReceivedTimestampMs)
};

struct LuckyBagData {
  std::int64_t lastReceiveTimestampMs = 0;
  std::int64_t lastRefreshTimestampMs = 0;
  int alreadyReceivedNumber = 0;  // today
  FIELDS(LuckyBagData, lastReceiveTimestampMs, lastRefreshTimestampMs, alreadyReceivedNumber)
};

struct ReturnRewardTotalData {
  int returnNum = 0;
  int receiveNum = 0;
  FIELDS(ReturnRewardTotalData, returnNum, receiveNum)
};

struct HarassGuestTotalData {
  bool haveHarassGuest = false;
  int harassGuestTodayRemainCount = 0;
  bool firstShowHarassGuest = false;  // the first one has been shown
  std::int64_t lastRefreshTimestampMs = 0;
  int harassGuestInCardId = 0;        // the car; -1 is none
  int harassGuestInCatWalkIndex = 0;  // the rocket's platform, from 0; -1 is none
  FIELDS(HarassGuestTotalData, haveHarassGuest, harassGuestTodayRemainCount, firstShowHarassGuest,
         lastRefreshTimestampMs, harassGuestInCardId, harassGuestInCatWalkIndex)
};

// Coins given to who ran short of them.
struct ItemNotEnoughTotalData {
  int totalReceiveCoinNum = 0;
  int todayReceiveCoinNum = 0;
  std::int64_t todayFirstMillisecond = 0;
  FIELDS(ItemNotEnoughTotalData, totalReceiveCoinNum, todayReceiveCoinNum, todayFirstMillisecond)
};

struct NoviceGiftData {
  std::int64_t restTimeMs = 0;  // of the offer
  bool haveShow = false;        // or taken
  FIELDS(NoviceGiftData, restTimeMs, haveShow)
};

// When and how long the game was played.
struct TimeFilterData {
  std::int64_t firstLoginTime = 0;
  std::int64_t curLoginTime = 0;
  std::int64_t curLogoutTime = 0;  // the last moment of play
  std::int64_t totalOnlineDuration = 0;
  std::int64_t todayOnlineDuration = 0;
  std::int64_t curOnlineDuration = 0;
  FIELDS(TimeFilterData, firstLoginTime, curLoginTime, curLogoutTime, totalOnlineDuration,
         todayOnlineDuration, curOnlineDuration)
};

struct TutorialData {
  std::map<HardTutorialTypeEnum, bool> hardTutorialFinishDict;
  std::map<TutorialPositionEnum, bool> softTutorialFinishDict;
  FIELDS(TutorialData, hardTutorialFinishDict, softTutorialFinishDict)
};

}  // namespace Tamber
