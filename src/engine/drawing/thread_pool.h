#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <thread>
#include <vector>

namespace engine {

// Threads that share out numbered pieces of work.
class ThreadPool {
 public:
  explicit ThreadPool(int size);  // the calling thread is one of them
  ~ThreadPool();

  int GetSize() const { return static_cast<int>(threads_.size()) + 1; }

  // Calls piece(0) to piece(count - 1), in any order and with up to so many threads, and returns when all are
  // done.
  void ParallelFor(int count, int threads, const std::function<void(int)>& piece);

 private:
  void Work();

  const std::function<void(int)>* piece_ = nullptr;
  std::atomic<std::uint64_t> next_ = 0;  // how many pieces there are, and in the lower half the next one
  std::atomic<std::uint32_t> done_ = 0;
  std::atomic<std::uint32_t> calls_ = 0;
  std::atomic<bool> isOver_ = false;
  std::vector<std::jthread> threads_;
};

}  // namespace engine
