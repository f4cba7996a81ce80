#include "engine/drawing/thread_pool.h"

#include <algorithm>

namespace engine {

ThreadPool::ThreadPool(int size) {
  for (int i = 1; i < size; ++i) {
    threads_.emplace_back([this] {
      for (std::uint32_t calls = 0; !isOver_; Work()) {
        calls_.wait(calls);
        calls = calls_;
      }
    });
  }
}

ThreadPool::~ThreadPool() {
  isOver_ = true;
  ++calls_;
  calls_.notify_all();
}

void ThreadPool::ParallelFor(int count, int threads, const std::function<void(int)>& piece) {
  if (count <= 0) return;
  piece_ = &piece;
  done_ = 0;
  next_ = static_cast<std::uint64_t>(count) << 32;
  const int called = std::min({count, threads, GetSize()}) - 1;
  if (called > 0) ++calls_;
  for (int i = 0; i < called; ++i) calls_.notify_one();
  Work();
  // A helper that comes late finds nothing left, so the caller waits for the pieces and not for the helpers.
  for (std::uint32_t done = done_; done < static_cast<std::uint32_t>(count); done = done_) done_.wait(done);
}

void ThreadPool::Work() {
  while (true) {
    const std::uint64_t ticket = next_++;
    const auto index = static_cast<std::uint32_t>(ticket);
    const std::uint64_t count = ticket >> 32;
    if (index >= count) return;
    (*piece_)(static_cast<int>(index));
    if (++done_ == count) done_.notify_one();
  }
}

}  // namespace engine
