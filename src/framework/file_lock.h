#pragma once

#include <filesystem>

namespace Quillon {

// Keeps other runs of the game away from something for as long as it lives. The system takes it back from a
// program that was killed.
class FileLock {
 public:
  FileLock() = default;
  ~FileLock() { Unlock(); }
  FileLock(const FileLock&) = delete;
  FileLock& operator=(const FileLock&) = delete;

  // Makes the file if need be. False when somebody else holds it, also after a moment, in which a game that
  // is just closing lets go.
  bool TryLock(const std::filesystem::path& path);
  void Unlock();

 private:
  int file = -1;
};

}  // namespace Quillon
