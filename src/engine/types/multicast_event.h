#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <typeinfo>
#include <vector>

#include "engine/objects/tracked.h"

namespace engine {

// A list of listeners that are called one after another, in the order in which they came, before Invoke
// returns. A listener is a target and one of its methods; the same pair added twice is called twice, and
// removing the pair removes both. Objects and components of the tree that are gone are skipped. Who comes or
// goes during a call counts from the next call on.
template <class... Args>
class MulticastEvent {
 public:
  using Call = std::function<void(Args...)>;

  template <class T, class Result, class Base, class... Taken>
  void AddListener(T* target, Result (Base::*method)(Taken...)) {
    Listener listener = Name(target, method);
    listener.call = [target, method](Args... args) {
      if constexpr (sizeof...(Taken) == 0) {
        (target->*method)();
      } else {
        (target->*method)(args...);
      }
    };
    Add(std::move(listener));
  }
  // A closure that is called for as long as its owner lives.
  void AddListener(Tracked* owner, Call call) {
    Listener listener;
    listener.Belong(owner);
    listener.call = std::move(call);
    Add(std::move(listener));
  }
  // A closure that is always called.
  void AddListener(Call call) { AddListener(nullptr, std::move(call)); }

  template <class T, class Result, class Base, class... Taken>
  void RemoveListener(T* target, Result (Base::*method)(Taken...)) {
    const Listener wanted = Name(target, method);
    Change(
        [&](Listeners& list) { std::erase_if(list, [&](const Listener& l) { return l.IsSame(wanted); }); });
  }
  // All closures and methods of that owner.
  void RemoveListeners(const Tracked* owner) {
    Change([&](Listeners& list) {
      std::erase_if(list, [&](const Listener& l) { return l.owner.Get() == owner; });
    });
  }
  void RemoveAllListeners() { listeners_.reset(); }
  bool HasListeners() const { return listeners_ && !listeners_->empty(); }

  void Invoke(Args... args) const {
    const auto listeners = listeners_;  // as it stands now
    if (!listeners) return;
    for (const Listener& listener : *listeners) {
      if (!listener.hasOwner || listener.owner) listener.call(args...);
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
    const void* target = nullptr;
    const std::type_info* methodType = nullptr;
    std::array<char, 2 * sizeof(void*)> method{};
    bool hasOwner = false;
    Ref<Tracked> owner;
    Call call;

    void Belong(Tracked* to) {
      hasOwner = to != nullptr;
      owner = to;
    }
    bool IsSame(const Listener& other) const {
      return target == other.target && methodType && other.methodType && *methodType == *other.methodType &&
             method == other.method;
    }
  };
  using Listeners = std::vector<Listener>;

  template <class T, class Method>
  static Listener Name(T* target, Method method) {
    Listener listener;
    listener.target = target;
    listener.methodType = &typeid(Method);
    static_assert(sizeof method <= sizeof listener.method);
    std::memcpy(listener.method.data(), &method, sizeof method);
    if constexpr (std::is_base_of_v<Tracked, T>) listener.Belong(target);
    return listener;
  }
  void Add(Listener listener) {
    Change([&](Listeners& list) {
      std::erase_if(list,
                    [](const Listener& l) { return l.hasOwner && !l.owner; });  // nobody would hear them
      list.push_back(std::move(listener));
    });
  }
  // A running call keeps the old list.
  template <class How>
  void Change(How&& how) {
    auto changed = listeners_ ? std::make_shared<Listeners>(*listeners_) : std::make_shared<Listeners>();
    how(*changed);
    listeners_ = std::move(changed);
  }

  std::shared_ptr<const Listeners> listeners_;
};

}  // namespace engine
