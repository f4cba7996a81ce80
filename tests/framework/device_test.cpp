#include <gtest/gtest.h>

#include "engine/platform/application.h"
#include "engine/platform/log.h"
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

}  // namespace
