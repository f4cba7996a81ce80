#pragma once

#include <filesystem>
#include <optional>
#include <span>
#include <string>

#include "framework/names.h"

namespace Quillon {

// Whole files. Failures of the file system are thrown, but for GetMD5HashFromFile.
class FileUtil {
 public:
  using Path = std::filesystem::path;

  static std::optional<std::string> ReadFile(const Path& path);  // none when there is no such file
  static bool CheckFileExist(const Path& fullPath) { return std::filesystem::exists(fullPath); }
  // Both make the folder and replace an old file. Texts begin with a byte-order mark, which ReadFile takes
  // off.
  static bool WriteFile(const Path& path, const std::string& fileContent);
  static bool WriteFile(const Path& path, std::span<const std::byte> fileData);  // false without data
  static void CreateDir(const Path& fullPath);  // the folder that the path lies in
  static void DeleteFile(const Path& path);
  static void DeleteDir(const Path& path);
  static std::string GetMD5HashFromFile(const Path& fullPath);  // "" when it can't be read
};

}  // namespace Quillon
