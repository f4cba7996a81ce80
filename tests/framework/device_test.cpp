#include <gtest/gtest.h>

#include "engine/platform/application.h"
#include "engine/platform/log.h"
#include "framework/plugins/native_callback_dispatcher.h"
#include "framework/plugins/quillon_sdk_native_bridge.h"
#include "support/temporary_folder.h"

namespace {

using namespace Quillon;

TEST(Device, RemembersValuesOutsideTheSavedGame) {
  const TemporaryFolder folder;
  application.dataFolder = folder.path;
  EXPECT_EQ(QuillonSdkNativeBridge::NativeStorageGet("a"), "");
  QuillonSdkNativeBridge::NativeStorageSet("a", R"({"x":"\u4f60"})");
  QuillonSdkNativeBridge::NativeStorageSet("b", "2");
  std::filesystem::remove_all(application.dataFolder / "Storage");
  EXPECT_EQ(QuillonSdkNativeBridge::NativeStorageGet("a"), R"({"x":"\u4f60"})");
}

TEST(Device, NamesThatItDoesNotKnowAreErrors) {
  LogRecord log;
  QuillonSdkNativeBridge::Vibrate(VibrateTime::SHORT);
  EXPECT_TRUE(log.Has("vibrate([0, 40], false)"));
  EXPECT_FALSE(log.Has("no native method"));
  CallNative("com.zovododevi.util.DeviceUtil", "sing");
  EXPECT_TRUE(log.Has("no native method"));
}

TEST(Device, AnswersFindTheirTypesLatestListener) {
  NativeCallbackDispatcher dispatcher;
  std::vector<std::string> heard;
  const auto listen = [&](const std::vector<std::string>& fields) { heard = fields; };
  dispatcher.SetCallback(NativeCallbackType::BANNER_AD, [](const auto&) { FAIL(); });
  dispatcher.SetCallback(NativeCallbackType::BANNER_AD, listen);
  dispatcher.OnNativeCallback("BANNER_AD*a*b");
  EXPECT_EQ(heard, (std::vector<std::string>{"a", "b"}));
  dispatcher.OnNativeCallback("BANNER_AD");
  EXPECT_TRUE(heard.empty());
  LogRecord log;
  dispatcher.OnNativeCallback("REWARD_AD*a");
  EXPECT_TRUE(log.Has("unknown native callback type: REWARD_AD"));
}

}  // namespace
