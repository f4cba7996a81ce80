#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "engine/objects/tracked.h"

namespace engine {

inline std::vector<std::function<void()>>& GlobalEventClearers() {
  static std::vector<std::function<void()>> clearers;
  return clearers;
}

// An event that lives as long as the program. It is made by its first listener, so that a header can hold it
// without code in every source that includes it. When a game ends in a process that starts another one, the
// listeners of the old game must not hear of the new one: ForgetGlobalListeners removes them all.
template <class Event>
class GlobalEvent {
 public:
  template <class... Listener>
  void AddListener(Listener&&... listener) {
    Made().AddListener(std::forward<Listener>(listener)...);
  }
  void RemoveListeners(const Tracked* owner) {
    if (event_) event_->RemoveListeners(owner);
  }
  void RemoveAllListeners() {
    if (event_) event_->RemoveAllListeners();
  }
  bool HasListeners() const { return event_ && event_->HasListeners(); }

  template <class... Args>
  void Invoke(Args&&... args) const {
    if (event_) event_->Invoke(std::forward<Args>(args)...);
  }

 private:
  Event& Made() {
    if (!event_) {
      event_ = new Event;  // for good
      GlobalEventClearers().push_back([this] { event_->RemoveAllListeners(); });
    }
    return *event_;
  }

  Event* event_ = nullptr;
};

inline void ForgetGlobalListeners() {
  for (const auto& clear : GlobalEventClearers()) clear();
}

}  // namespace engine
