#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/objects/tracked.h"
#include "engine/time/ease.h"

namespace engine {

class Tween;
using TweenHandle = std::shared_ptr<Tween>;

// A change that takes time. Made by the functions of engine/time/tween_functions.h, then configured in one
// chain:
//   tween::Scale(object, {1, 1}, 0.3f)->SetEase(Ease::OUT_BACK)->OnComplete([=] { ... });
// It begins at the next update, reads the value it starts from after its delay, and dies with its target
// without completing. Tweens are updated in the order in which they were made, so of two on one value the
// newer wins. A tween of no length jumps to its end and completes at the next update. A handle may be kept
// for as long as one likes.
class Tween : public std::enable_shared_from_this<Tween> {
 public:
  virtual ~Tween() = default;

  TweenHandle SetEase(Ease ease) { return ease_ = ease, shared_from_this(); }
  TweenHandle SetDelay(float seconds) { return delay_ = seconds, shared_from_this(); }
  // -1 repeats without end; with yoyo every second round runs backwards.
  TweenHandle SetLoops(int count, bool yoyo = false) {
    return loops_ = count, yoyo_ = yoyo, shared_from_this();
  }
  // Also changes a tween that runs.
  TweenHandle SetTimeScale(float scale) { return timeScale_ = scale, shared_from_this(); }
  // Lets it advance with fixed steps instead of frames.
  TweenHandle OnFixedSteps() { return fixed_ = true, shared_from_this(); }
  TweenHandle OnComplete(std::function<void()> call) {
    return onComplete_ = std::move(call), shared_from_this();
  }
  TweenHandle OnUpdate(std::function<void()> call) { return onUpdate_ = std::move(call), shared_from_this(); }

  void Pause() { paused_ = true; }
  void Play() { paused_ = false; }
  bool IsPlaying() const { return !over_ && !paused_; }
  bool IsOver() const { return over_; }

  // Drops it where it is. With complete it first jumps to its end and reports completion; an endless one just
  // stops.
  void Kill(bool complete = false);
  void Complete() { Kill(true); }

  float Length() const { return delay_ + (loops_ < 0 ? 0 : RoundLength() * static_cast<float>(loops_)); }

 protected:
  explicit Tween(float seconds) : seconds_(seconds) {}
  virtual float RoundLength() const { return seconds_ > 0 ? seconds_ : 0; }
  virtual void Begin() {}
  virtual void Show(float progress) = 0;  // eased, 0 to 1
  virtual void SeekRound(float seconds, bool backwards);

 private:
  friend class Tweens;
  friend class Sequence;
  void Advance(float seconds);
  bool Seek(float time);  // answers whether the end is reached
  void Finish();

  float seconds_;
  float delay_ = 0;
  float timeScale_ = 1;
  float time_ = 0;
  int loops_ = 1;
  Ease ease_ = DEFAULT_EASE;
  bool yoyo_ = false;
  bool fixed_ = false;
  bool paused_ = false;
  bool begun_ = false;
  bool over_ = false;
  Ref<Tracked> target_;
  std::function<void()> onComplete_, onUpdate_;
};

// Tweens one after another, side by side, or at given times, that behave as one.
class Sequence : public Tween {
 public:
  Sequence* Append(const TweenHandle& tween);
  Sequence* Join(const TweenHandle& tween);  // beside the one added last
  Sequence* Insert(float at, const TweenHandle& tween);
  Sequence* AppendInterval(float seconds);
  Sequence* AppendCallback(std::function<void()> call) { return InsertCallback(end_, std::move(call)); }
  Sequence* InsertCallback(float at, std::function<void()> call);

  Sequence() : Tween(0) {}

 protected:
  float RoundLength() const override { return end_; }
  void Show(float) override {}
  void SeekRound(float seconds, bool backwards) override;

 private:
  struct Step {
    float start;
    TweenHandle tween;
    std::function<void()> call;
    bool done = false;
  };
  std::vector<Step> steps_;
  float end_ = 0;
  float lastStart_ = 0;
  float shown_ = 0;
};

// All running tweens; World drives them.
class Tweens {
 public:
  TweenHandle Add(Tracked* target, TweenHandle tween);
  void Advance(double seconds) { AdvanceAll(static_cast<float>(seconds), false); }
  void AdvanceFixed(double seconds) { AdvanceAll(static_cast<float>(seconds), true); }
  void Kill(const Tracked* target, bool complete = false);  // all on this object or component
  void Clear() { running_.clear(); }
  std::size_t Count() const { return running_.size(); }

 private:
  void AdvanceAll(float seconds, bool fixed);
  std::vector<TweenHandle> running_;
};

}  // namespace engine
