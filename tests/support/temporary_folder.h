#pragma once

#include <stdlib.h>

#include <filesystem>
#include <fstream>
#include <string>

#include "engine/platform/resources.h"

// A folder that no other test shares, not even one that runs at the same time, and that is gone with its
// owner.
class TemporaryFolder {
 public:
  TemporaryFolder() {
    std::string name = std::filesystem::temp_directory_path() / "showroom-XXXXXX";
    path = mkdtemp(name.data());
  }
  ~TemporaryFolder() { std::filesystem::remove_all(path); }
  TemporaryFolder(const TemporaryFolder&) = delete;

  void Write(const std::string& file, const std::string& text) const {
    std::filesystem::create_directories((path / file).parent_path());
    std::ofstream(path / file) << text;
  }

  std::filesystem::path path;
};

// The same in place of the game's resources.
class TemporaryResources : public TemporaryFolder {
 public:
  TemporaryResources() { engine::SetResourceFolder(path); }
  ~TemporaryResources() { engine::SetResourceFolder(usual_); }

 private:
  const std::filesystem::path usual_ = engine::ResourceFolder();
};
