#pragma once

#include <sys/resource.h>

#include <csignal>

// As long as it lives, no file can grow beyond a few kilobytes.
class FullDisk {
 public:
  FullDisk() {
    getrlimit(RLIMIT_FSIZE, &usual_);
    const rlimit full{4096, usual_.rlim_max};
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
