#include "framework/file_lock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <system_error>
#include <thread>
#include <utility>

namespace Quillon {

void FileLock::Unlock() {
  if (file >= 0) close(std::exchange(file, -1));
}

bool FileLock::TryLock(const std::filesystem::path& path) {
  using namespace std::chrono_literals;
  constexpr int TRIES = 11;
  if (file >= 0) return true;
  file = open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
  if (file < 0) throw std::system_error(errno, std::generic_category(), path.string());
  for (int i = 0; i < TRIES; ++i) {
    if (i > 0) std::this_thread::sleep_for(50ms);
    if (flock(file, LOCK_EX | LOCK_NB) == 0) return true;
  }
  Unlock();
  return false;
}

}  // namespace Quillon
