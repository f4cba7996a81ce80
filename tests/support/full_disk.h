#pragma once

#include <sys/resource.h>

#include <csignal>

// As long as it lives, no file can grow beyond that many bytes.
class FullDisk {
 public:
  explicit FullDisk(rlim_t most = 4096) {
    getrlimit(RLIMIT_FSIZE, &usual_);
    const rlimit full{most, usual_.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
  }
  ~FullDisk() {
    setrlimit(RLIMIT_FSIZE, &usual_);
    std::signal(SIGXFSZ, before_);
  }
  FullDisk(const FullDisk&) = delete;

 private:
  rlimit usual_{};
  void (*before_)(int) = std::signal(SIGXFSZ, SIG_IGN);
};
