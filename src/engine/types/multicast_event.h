#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <vector>

#include "engine/objects/tracked.h"

namespace engine {

// A list of listeners that are called one after another, in the order in which they came, before Invoke
// returns. A listener lives as long as its owner, an object or component of the tree: nobody has to remove
// one. Listeners that are added or removed during a call count from the next call on.
template <class... Args>
class MulticastEvent {
 public:
  using Call = std::function<void(Args...)>;

  // A method of the target, with the event's arguments or with none.
  template <class T, class Result, class Base, class... Taken>
  [[gnu::cold]] void AddListener(T* target, Result (Base::*method)(Taken...)) {
    Call call = [target, method](Args... args) {
      if constexpr (sizeof...(Taken) == 0) {
        (target->*method)();
      } else {
        (target->*method)(args...);
      }
    };
    if constexpr (std::is_base_of_v<Tracked, T>) {
      AddListener(target, std::move(call));
    } else {
      AddListener(std::move(call));
    }
  }
  // A closure that is called for as long as its owner lives.
  void AddListener(Tracked* owner, Call call) { Add({owner, owner != nullptr, std::move(call)}); }
  // A closure that is always called.
  void AddListener(Call call) { AddListener(nullptr, std::move(call)); }

  // For an owner that lives on but doesn't want to hear any more.
  void RemoveListeners(const Tracked* owner) {
    std::erase_if(Change(), [&](const Listener& listener) { return listener.owner.Get() == owner; });
  }
  void RemoveAllListeners() { listeners_.reset(); }
  bool HasListeners() const { return listeners_ && !std::ranges::all_of(*listeners_, &Listener::IsGone); }

  void Invoke(Args... args) const {
    const std::shared_ptr<const Listeners> listeners = listeners_;  // as it stands now
    if (!listeners) return;
    for (const Listener& listener : *listeners) {
      if (!listener.IsGone()) listener.call(args...);
    }
  }

  static void DescribeReference(Type& type) {
    type.kind = Kind::EVENT;
    type.listen = [](void* event, Tracked* owner, std::function<void()> call) {
      static_cast<MulticastEvent*>(event)->AddListener(owner, [call = std::move(call)](Args...) { call(); });
    };
  }

 private:
  struct Listener {
    Ref<Tracked> owner;
    bool hasOwner = false;
    Call call;

    bool IsGone() const { return hasOwner && !owner; }
  };
  using Listeners = std::vector<Listener>;

  [[gnu::cold]] void Add(Listener listener) {
    Listeners& listeners = Change();
    std::erase_if(listeners, [](const Listener& old) { return old.IsGone(); });
    listeners.push_back(std::move(listener));
  }
  // The list, to be changed. A running call keeps the old one.
  [[gnu::cold]] Listeners& Change() {
    if (!listeners_) {
      listeners_ = std::make_shared<Listeners>();
    } else if (listeners_.use_count() > 1) {
      listeners_ = std::make_shared<Listeners>(*listeners_);
    }
    return *listeners_;
  }

  std::shared_ptr<Listeners> listeners_;
};

}  // namespace engine
