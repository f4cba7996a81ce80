/*
 * Answers native calls on a desktop by looking up the class and method names in a fixed table of
 * plain functions. Each call is logged first; an entry with a function then runs it on the
 * arguments, and an entry without one answers with empty text. The id and the key-value store live
 * in two files of the data folder, which are read afresh at each call, so no copy in memory can go
 * stale.
 */
#include "framework/plugins/native_side.h"

#include <fmt/ranges.h>

#include "engine/platform/application.h"
#include "engine/platform/resources.h"
#include "engine/types/ordered_map.h"
#include "engine/types/string_util.h"
#include "framework/file_util.h"
#include "framework/json_util.h"
#include "framework/plugins/reward_ad_panel.h"

namespace Quillon {

namespace {

using Arguments = std::vector<std::string>;
using Values = OrderedMap<std::string, std::string>;

// What the device remembers lies beside the saved game, so that it outlives a wipe of the game.
std::filesystem::path IdFile() { return application.dataFolder / "device-id"; }
std::filesystem::path ValuesFile() { return application.dataFolder / "device-values.json"; }

// When ReadFile has no value to give, the text is empty, so a first run needs no case of its own.
std::string ReadText(const std::filesystem::path& file) { return ReadFile(file).value_or(""); }

// The answer is "" whether or not the writing worked, so a caller learns of a failure only from
// the log.
std::string WriteText(const std::filesystem::path& file, const std::string& text) {
  try {
    FileUtil::WriteFile(file, std::as_bytes(std::span(text)));
  } catch (const std::exception& e) {
    LogError("{0} can't be written, {1}", file.string(), e.what());
  }
  return "";
}

Values ReadValues() {
  // Text that yields no object counts as an empty store.
  const auto values = JsonUtil::ToObject<Values>(ReadText(ValuesFile()));
  return values ? *values : Values();
}

std::string GetId(const Arguments&) { return std::string(Trim(ReadText(IdFile()))); }
std::string SaveId(const Arguments& id) { return WriteText(IdFile(), id.at(0)); }

// Reads the whole store, changes one entry and writes everything back, so the other keys keep
// their values. Setting a key again replaces its data.
std::string PutValue(const Arguments& keyAndData) {
  Values values = ReadValues();
  values[keyAndData.at(0)] = keyAndData.at(1);
  return WriteText(ValuesFile(), JsonUtil::ToString(values));
}
std::string GetValue(const Arguments& keyAndDefault) {
  const Values values = ReadValues();
  const auto found = values.find(keyAndDefault.at(0));
  return found == values.end() ? keyAndDefault.at(1) : found->second;
}

// Returns as soon as the panel is asked for; the outcome reaches the receiver later as messages.
// Arguments after the second are not used.
std::string ShowRewardAd(const Arguments& receiverMethodAndUnit) {
  RewardAdPanel::Show(receiverMethodAndUnit.at(0), receiverMethodAndUnit.at(1));
  return "";
}

struct NativeMethod {
  std::string_view className, name;
  std::string (*call)(const Arguments&) = nullptr;  // none where the line in the log is all that happens
};

constexpr NativeMethod NATIVE_METHODS[] = {
    {"com.zovododevi.util.UUIDStorage", "getUUID", GetId},
    {"com.zovododevi.util.UUIDStorage", "saveUUID", SaveId},
    {"com.zovododevi.util.SharePreferenceUtils", "put", PutValue},
    {"com.zovododevi.util.SharePreferenceUtils", "tryGet", GetValue},
    {"com.zovododevi.applovin_max_ad.MaxAdMgr", "ShowRewardAd", ShowRewardAd},
    {"com.zovododevi.adjust_analysis.AdjustAnalysisMgr", "LogEventToken"},
    {"com.zovododevi.util.DeviceUtil", "vibrate"},
    {"com.zovododevi.util.OpenUrlUtil", "openUrlInBrowser"},
    {"com.zovododevi.util.InstallUtil", "installApk"},
    {"currentActivity", "goGoogleStoreReview"},
};

}  // namespace

std::string CallNative(const std::string& className, const std::string& method, const Arguments& arguments) {
  LogInfo("native call {0}.{1}({2})", className, method, fmt::join(arguments, ", "));
  for (const NativeMethod& known : NATIVE_METHODS) {
    // Both names have to match. A known method without a function, such as "vibrate", returns ""
    // here and so never reaches the error below.
    if (known.className == className && known.name == method) return known.call ? known.call(arguments) : "";
  }
  LogError("no native method {0}.{1}", className, method);
  return "";
}

}  // namespace Quillon
