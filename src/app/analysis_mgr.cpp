/*
 * Turns what happens in the game into named events with text values. The Send methods put a prefix
 * for the kind of event before the name, and some send a second event that sums up all places.
 * They end in the local LogEvent, which adds the day of registration and hands over to
 * AnalysisMgrHelper, as do login, pause and resume. Tokens take another way, straight to
 * AdjustAnalysisMgr. Nothing is stored here: facts about the player are asked from gameRules
 * whenever they are needed.
 */
#include "app/analysis_mgr.h"

#include "app/analysis_mgr_helper.h"
#include "app/game_rules.h"
#include "data/constants/application_module_config.h"
#include "framework/date_util.h"
#include "framework/json_util.h"
#include "framework/plugins/adjust_analysis_mgr.h"
#include "framework/plugins/analysis_event_token_config.h"

namespace Tamber {

namespace {

using Data = AnalysisMgr::Data;

// The day as eight digits, so that texts sort by date: 7 March 2024 gives 20240307. A player
// without a first login gets "0" instead of a day in 1970.
std::string RegisterDate() {
  const std::int64_t time = gameRules.describePlayer().firstLoginTimeMs;
  if (time == 0) return "0";
  const DateTime date = DateUtil::ConvertIntDateTime(time);
  return fmt::format("{:04}{:02}{:02}", date.year, date.month, date.day);
}

void LogEvent(const std::string& eventId, const Data& eventData) {
  OrderedMap<std::string, std::string> data = {{"registerDate", RegisterDate()}};
  // Runs after registerDate was set, so an event that brings a value of that name replaces the
  // common one.
  for (const auto& [key, value] : eventData) data[key] = value.text;
  AnalysisMgrHelper::INSTANCE->LogEvent(eventId, data);
}

// Each event is logged twice: for all places together and for this one.
void LogAdRewardBtn(const std::string& prefix, const std::string& eventName, const Data& eventData) {
  // The sum over all places carries just the position; the event's own data goes only with the
  // event of that place.
  LogEvent(prefix + "_All", {{"position", eventName}});
  LogEvent(prefix + "_" + eventName, eventData);
}

// Unlike the reward buttons, both events carry the full data, so the place isn't named in the one
// that ends in _All.
void LogShare(const std::string& family, const std::string& eventName, const Data& eventData) {
  LogEvent(family + "_All", eventData);
  LogEvent(family + "_" + eventName, eventData);
}

using EventOfResult = std::vector<std::pair<AdResultEnum, const char*>>;

// These are beginnings of names and keep their last underscore, while the three tables below hold
// whole names. A result without an entry sends no event.
const EventOfResult REWARD_AD_PREFIXES = {{AdResultEnum::LOAD_SUCCESS, "AD_LS_"},
                                          {AdResultEnum::LOAD_FAILED, "AD_LF_"},
                                          {AdResultEnum::PLAY_SUCCESS, "AD_PS_"},
                                          {AdResultEnum::SHOW, "AD_SS_"}};

const EventOfResult SDK_REWARD_AD_EVENTS = {{AdResultEnum::LOAD_FAILED, "AD_RewardLoadFail"},
                                            {AdResultEnum::PLAY_SUCCESS, "AD_RewardPlaySuccess"},
                                            {AdResultEnum::SHOW, "AD_RewardShow"},
                                            {AdResultEnum::CLOSE, "AD_RewardClose"},
                                            {AdResultEnum::CLICK, "AD_RewardClick"}};

const EventOfResult SDK_FULL_SCREEN_AD_EVENTS = {{AdResultEnum::LOAD_FAILED, "AD_InterLoadFail"},
                                                 {AdResultEnum::PLAY_SUCCESS, "AD_InterPlaySuccess"},
                                                 {AdResultEnum::SHOW, "AD_InterShow"},
                                                 {AdResultEnum::CLOSE, "AD_InterClose"},
                                                 {AdResultEnum::CLICK, "AD_InterClick"},
                                                 {AdResultEnum::SKIP, "AD_InterSkip"}};

const EventOfResult SDK_BANNER_AD_EVENTS = {{AdResultEnum::LOAD_FAILED, "AD_BannerLoadFail"},
                                            {AdResultEnum::SHOW, "AD_BannerShow"},
                                            {AdResultEnum::CLICK, "AD_BannerClick"}};

// Null tells the caller that the table has no event for this result. The pointers lead to string
// literals, so they stay valid.
const char* Find(const EventOfResult& events, AdResultEnum result) {
  for (const auto& [known, event] : events) {
    if (known == result) return event;
  }
  return nullptr;
}

// The table decides what is supported: PLAY_SUCCESS is an event for a reward advertisement, but
// for a banner it gives just the warning.
void LogSdkResult(const EventOfResult& events, AdResultEnum typeEnum, const std::string& errMsg) {
  if (const char* event = Find(events, typeEnum)) {
    AnalysisMgr::SendSdkRewardAdEvent(event, errMsg);
  } else {
    LogWarning("Unsupported AD callback type.");
  }
}

}  // namespace

void AnalysisMgr::OnUserLogin(const std::string& userId, bool isNewUser) {
  AnalysisMgrHelper::INSTANCE->OnUserLogin(userId, isNewUser);
}
void AnalysisMgr::OnAppPause() { AnalysisMgrHelper::INSTANCE->OnAppPause(); }
void AnalysisMgr::OnAppResume() { AnalysisMgrHelper::INSTANCE->OnAppResume(); }

void AnalysisMgr::SendGameLoadEvent(const std::string& eventName, const Data& eventData) {
  LogEvent("GL_" + eventName, eventData);
}
void AnalysisMgr::SendGameEvent(const std::string& eventName, const Data& eventData) {
  LogEvent("GE_" + eventName, eventData);
}
void AnalysisMgr::SendUserBehaviorEvent(const std::string& eventName, const Data& eventData) {
  LogEvent("UB_" + eventName, eventData);
}
void AnalysisMgr::SendNewUserBehaviorEvent(const std::string& eventName, const Data& eventData) {
  LogEvent("NUB_" + eventName, eventData);
}
void AnalysisMgr::SendGameErrorEvent(const std::string& eventName, const Data& eventData) {
  LogEvent("Err_" + eventName, eventData);
}

// Players with hadAnyVip send nothing here. For others, "shop" gives AD_SRB_All and AD_SRB_shop,
// and on the day of registration NU_AD_SRB_All and NU_AD_SRB_shop as well, so the NU_ events are a
// part of the first two and must not be added to them.
void AnalysisMgr::SendShowAdRewardBtnEvent(const std::string& eventName, const Data& eventData) {
  const PlayerFacts player = gameRules.describePlayer();
  if (player.hadAnyVip) return;
  LogAdRewardBtn("AD_SRB", eventName, eventData);
  if (player.duringNewUserRegisterDay) LogAdRewardBtn("NU_AD_SRB", eventName, eventData);
}
// Clicks are sent without asking for hadAnyVip, so they can include players who are left out of
// the show events.
void AnalysisMgr::SendClickAdRewardBtnEvent(const std::string& eventName, const Data& eventData) {
  LogAdRewardBtn("AD_CRB", eventName, eventData);
  if (gameRules.describePlayer().duringNewUserRegisterDay) LogAdRewardBtn("NU_AD_CRB", eventName, eventData);
}

void AnalysisMgr::SendRewardAdResultEvent(const std::string& eventName, AdResultEnum typeEnum) {
  if (const char* prefix = Find(REWARD_AD_PREFIXES, typeEnum)) {
    // Two literals can't be joined with +, hence the std::string. PLAY_SUCCESS at "shop" sends
    // AD_PS_All and then AD_PS_shop.
    LogEvent(std::string(prefix) + "All", {});
    LogEvent(prefix + eventName, {});
  } else {
    LogInfo("Unsupported AD result type:{0}.Skip to Send.", NameOf(typeEnum));
    LogInfo("Unsupported AD callback type:{0}", NameOf(typeEnum));
  }
}
void AnalysisMgr::SendSdkRewardAdResultEvent(AdResultEnum typeEnum, const std::string& errMsg) {
  LogSdkResult(SDK_REWARD_AD_EVENTS, typeEnum, errMsg);
}
void AnalysisMgr::SendSdkFullScreenAdResultEvent(AdResultEnum typeEnum, const std::string& errMsg) {
  LogSdkResult(SDK_FULL_SCREEN_AD_EVENTS, typeEnum, errMsg);
}
void AnalysisMgr::SendSdkBannerAdResultEvent(AdResultEnum typeEnum, const std::string& errMsg) {
  LogSdkResult(SDK_BANNER_AD_EVENTS, typeEnum, errMsg);
}
// Takes the full event name and adds no prefix. Full-screen and banner results come through here
// too. Without an error text the errMsg key is left out rather than sent empty.
void AnalysisMgr::SendSdkRewardAdEvent(const std::string& evenName, const std::string& errMsg) {
  LogEvent(evenName, errMsg.empty() ? Data() : Data{{"errMsg", errMsg}});
}

void AnalysisMgr::SendShareShowEvent(const std::string& eventName, const Data& eventData) {
  LogShare("ShareShow", eventName, eventData);
}
void AnalysisMgr::SendShareClickEvent(const std::string& eventName, const Data& eventData) {
  LogShare("ShareClick", eventName, eventData);
}
void AnalysisMgr::SendShareSuccessEvent(const std::string& eventName, const Data& eventData) {
  LogShare("ShareSuccess", eventName, eventData);
}
void AnalysisMgr::SendShareFailEvent(const std::string& eventName, const Data& eventData) {
  LogShare("ShareFail", eventName, eventData);
}
void AnalysisMgr::SendShareCancelEvent(const std::string& eventName, const Data& eventData) {
  LogShare("ShareCancel", eventName, eventData);
}

// An empty token is still written to the log, but goes no further.
void AnalysisMgr::LogEventToken(const std::string& token) {
  LogInfo("AnalysisMgrHelper.LogEventToken=[{0}]", token);
  if (!token.empty()) {
    AdjustAnalysisMgr::GetInstance()->LogEventToken(token);
  }
}
void AnalysisMgr::LogSceneIdEventToken(int sceneId) {
  LogEventToken(AnalysisEventTokenConfig::GetToken(sceneId));
}
// Asks for the token first, so that a count without one leaves no line in the log, which
// LogEventToken would write.
void AnalysisMgr::LogRewardAdCountEventToken(int adCount) {
  const std::string token = AnalysisEventTokenConfig::GetRewardAdCountEventToken(adCount);
  if (!token.empty()) LogEventToken(token);
}

OrderedMap<std::string, std::string> AnalysisMgr::GenAnalysisCommonParamDict() {
  const PlayerFacts player = gameRules.describePlayer();
  const char* newUser = player.isFirstTimePlay ? "1" : "0";
  const int dayNo = DateUtil::GetDayNoOfMillisecond(player.firstLoginTimeMs, DateUtil::GetCurMillisecond());
  // Until the player is known, isNewUser is "unknown" and playDayNo is -1, whatever was worked out
  // above. So a service can tell a missing player from one who is not new.
  return {{"gameId", player.gameId},
          {"channel", ApplicationModuleConfig::CHANNEL},
          {"registerTime", std::to_string(player.firstLoginTimeMs)},
          {"isNewUser", player.isKnown ? newUser : "unknown"},
          {"playDayNo", std::to_string(player.isKnown ? dayNo : -1)},
          {"level", std::to_string(player.level)}};
}

}  // namespace Tamber
