#pragma once

#include <atomic>
#include <functional>
#include <memory>

namespace engine {

// Work that is done in the background. A caller who needs it before its turn has come does it himself, with
// Finish.
class Errand {
 public:
  explicit Errand(std::function<void()> work) : work_(std::move(work)) {}

  void Finish();  // does it, or waits for the thread that has begun
  bool IsFinished() const { return state_ == FINISHED; }

 private:
  enum State { OPEN, BEGUN, FINISHED };
  std::atomic<State> state_ = OPEN;
  std::function<void()> work_;
};

// NOW comes first, as somebody looks for it already; SOMETIME waits until there is nothing else to do.
enum class Hurry { NOW, SOON, SOMETIME };

// An errand that was sent for sometime may be sent again when it is needed soon.
void Send(std::shared_ptr<Errand> errand, Hurry hurry = Hurry::SOON);

// Returns when everything that is needed soon is done.
void FinishErrands();

}  // namespace engine
