#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/types/ordered_map.h"
#include "framework/plugins/ad_result_enum.h"

namespace Tamber {

// A value that belongs to an event. Events carry texts only.
struct AnalysisValue {
  std::string text;

  AnalysisValue() = default;
  AnalysisValue(const char* value) : text(value) {}
  AnalysisValue(std::string value) : text(std::move(value)) {}
  AnalysisValue(bool value) : text(value ? "True" : "False") {}
  template <class Number>
  requires std::is_arithmetic_v<Number> AnalysisValue(Number value) : text(std::to_string(value)) {}
  template <IsListedEnum Enum>
  AnalysisValue(Enum value) : text(NameOf(value)) {}
};

// Analytics: tells how the game is played. Named events end in the log; only the few milestones that have a token leave
// the device.
//   AnalysisMgr::SendUserBehaviorEvent("UpgradeDish", {{"dishId", 3}, {"level", 12}});
class AnalysisMgr {
 public:
  using Data = OrderedMap<std::string, AnalysisValue>;

  static void OnUserLogin(const std::string& userId, bool isNewUser);
  static void OnAppPause();
  static void OnAppResume();

  // Steps of the start, and of the story.
  static void SendGameLoadEvent(const std::string& eventName, const Data& eventData = {});
  static void SendGameEvent(const std::string& eventName, const Data& eventData = {});
  static void SendUserBehaviorEvent(const std::string& eventName, const Data& eventData = {});
  static void SendNewUserBehaviorEvent(const std::string& eventName, const Data& eventData = {});
  static void SendGameErrorEvent(const std::string& eventName, const Data& eventData = {});  // survived

  // A button that offers a reward for an advertisement came into view, or was pressed.
  static void SendShowAdRewardBtnEvent(const std::string& eventName, const Data& eventData = {});
  static void SendClickAdRewardBtnEvent(const std::string& eventName, const Data& eventData = {});

  // What became of an advertisement: for the place that asked for it, and as the native side said it.
  static void SendRewardAdResultEvent(const std::string& eventName, AdResultEnum typeEnum);
  static void SendSdkRewardAdResultEvent(AdResultEnum typeEnum, const std::string& errMsg);
  static void SendSdkFullScreenAdResultEvent(AdResultEnum typeEnum, const std::string& errMsg);
  static void SendSdkBannerAdResultEvent(AdResultEnum typeEnum, const std::string& errMsg);
  static void SendSdkRewardAdEvent(const std::string& evenName, const std::string& errMsg = "");

  // For the page that offers to share the game.
  static void SendShareShowEvent(const std::string& eventName, const Data& eventData = {});
  static void SendShareClickEvent(const std::string& eventName, const Data& eventData = {});
  static void SendShareSuccessEvent(const std::string& eventName, const Data& eventData = {});
  static void SendShareFailEvent(const std::string& eventName, const Data& eventData = {});
  static void SendShareCancelEvent(const std::string& eventName, const Data& eventData = {});

  static void LogEventToken(const std::string& token);  // of AnalysisEventTokenConfig
  static void LogSceneIdEventToken(int sceneId);
  static void LogRewardAdCountEventToken(int adCount);

  // Who plays, for a service that wants to know.
  static OrderedMap<std::string, std::string> GenAnalysisCommonParamDict();
};

}  // namespace Tamber
