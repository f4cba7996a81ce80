#pragma once

#include <filesystem>
#include <string>

namespace engine {

enum class RuntimePlatform { ANDROID, IOS };

// What the game may ask about the program and the device it runs on. Set before the game starts.
struct Application {
  std::string version = "1.0.0";  // from 1.0.0 on the game runs as a production build
  RuntimePlatform platform = RuntimePlatform::ANDROID;
  std::string deviceModel;
  bool isEditor = false;
  std::filesystem::path dataFolder = "showroom-data";  // for all that outlives a run
  std::string language;                                // of the device, as locales are named: zh_CN
};

inline Application application;

}  // namespace engine
