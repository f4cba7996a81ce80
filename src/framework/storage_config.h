#pragma once

#include "engine/platform/application.h"
#include "framework/names.h"

namespace Quillon {

// Where the saved game lies.
class StorageConfig {
 public:
  static constexpr const char* DEFAULT_SQLITE_FILE_NAME = "data.sqlite";
  static std::filesystem::path STORAGE_PATH_PREFIX() { return application.dataFolder / "Storage"; }
  static std::string ShownFolder() { return std::filesystem::absolute(STORAGE_PATH_PREFIX()).string(); }
  static std::filesystem::path APK_PATH_PREFIX() { return application.dataFolder / "Apk"; }

  // The password of stores that are opened with encryption. None is built in.
  static inline std::string ENCRYPT_KEY;
};

}  // namespace Quillon
