#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>

#include "engine/objects/tracked.h"

namespace engine {

// A routine is a coroutine, a function that waits:
//
//   Routine Blink(Ref<Image> image) {
//     while (image) {
//       image->SetEnabled(!image->enabled);
//       co_await Seconds(0.5);
//     }
//   }
//   component->StartRoutine(Blink(image));
// Arguments are copied into it; a lambda's captures are not, so give it parameters instead. It can wait for
// another routine with co_await (give a lambda or an aggregate a name before you pass it there: GCC 12
// destroys it twice). Waits run on game time. A wait in seconds starts where the last one should have ended,
// so that many short waits take exactly their sum at any frame rate.
class Routine {
 public:
  struct promise_type;
  using Frame = std::coroutine_handle<promise_type>;

  Routine(Routine&& other) noexcept : frame_(std::exchange(other.frame_, nullptr)) {}
  Routine& operator=(Routine&&) = delete;
  ~Routine() {
    if (frame_) frame_.destroy();
  }

  // Waiting for a routine runs it at once and goes on when it has ended.
  bool await_ready() const { return !frame_ || frame_.done(); }
  std::coroutine_handle<> await_suspend(Frame waiting);
  void await_resume() const {}

 private:
  friend class Scheduler;
  explicit Routine(Frame frame) : frame_(frame) {}
  Frame frame_;
};

class RunningRoutine;

// Names a started routine or call, so that it can be stopped. Stopping one that has ended does nothing.
class RoutineHandle {
 public:
  RoutineHandle() = default;
  explicit RoutineHandle(std::weak_ptr<RunningRoutine> routine) : routine_(std::move(routine)) {}
  void Stop();
  bool IsRunning() const;

 private:
  std::weak_ptr<RunningRoutine> routine_;
};

struct Seconds {
  double seconds;
  explicit Seconds(double s) : seconds(s) {}
  bool await_ready() const { return false; }
  void await_suspend(Routine::Frame waiting) const;
  void await_resume() const {}
};

struct NextFrame {
  bool await_ready() const { return false; }
  void await_suspend(Routine::Frame waiting) const;
  void await_resume() const {}
};

struct EndOfFrame {
  bool await_ready() const { return false; }
  void await_suspend(Routine::Frame waiting) const;
  void await_resume() const {}
};

// Waits until somebody calls the function that is handed to `ask`:
//   co_await Called([&](auto done) { AfterClose(window, done); });
// The routine ends when that function is thrown away without having been called.
class Called {
 public:
  using Answer = std::function<void()>;
  explicit Called(std::function<void(Answer)> ask) : ask_(std::move(ask)) {}
  bool await_ready() const { return false; }
  void await_suspend(Routine::Frame waiting) const;
  void await_resume() const {}

 private:
  std::function<void(Answer)> ask_;
};

struct Routine::promise_type {
  RunningRoutine* running = nullptr;
  std::coroutine_handle<promise_type> waiting;  // the routine that waits for this one

  Routine get_return_object() { return Routine(Frame::from_promise(*this)); }
  std::suspend_always initial_suspend() noexcept { return {}; }
  struct Continue {
    bool await_ready() noexcept { return false; }
    std::coroutine_handle<> await_suspend(Frame ended) noexcept;
    void await_resume() noexcept {}
  };
  Continue final_suspend() noexcept { return {}; }
  void return_void() {}
  void unhandled_exception() { std::terminate(); }
};

}  // namespace engine
