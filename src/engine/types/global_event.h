#pragma once

#include <functional>
#include <vector>

namespace engine {

inline std::vector<std::function<void()>>& GlobalEventClearers() {
  static std::vector<std::function<void()>> clearers;
  return clearers;
}

// An event that lives as long as the program. When a game ends in a process that starts another one, the
// listeners of the old game must not hear of the new one: ForgetGlobalListeners removes them all.
template <class Event>
class GlobalEvent : public Event {
 public:
  GlobalEvent() {
    GlobalEventClearers().push_back([this] { this->RemoveAllListeners(); });
  }
};

inline void ForgetGlobalListeners() {
  for (const auto& clear : GlobalEventClearers()) clear();
}

}  // namespace engine
