#pragma once

#include <cstdint>
#include <type_traits>

#include "engine/types/type.h"

namespace engine {

// The base of everything that lives in the object tree. A Ref to it notices when it is gone.
class Tracked {
 public:
  Tracked();
  virtual ~Tracked();
  Tracked(const Tracked&) = delete;
  Tracked& operator=(const Tracked&) = delete;

  // Tells whether that slot still holds the object of that generation.
  static bool IsAlive(std::uint32_t slot, std::uint32_t generation);

 private:
  template <class T>
  friend class Ref;
  std::uint32_t slot_;
  std::uint32_t generation_;
};

// A weak handle: it reads null once its object is gone. Everybody who may outlive an object holds it this
// way.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) : target_(target) {
    if (target) {
      slot_ = target->slot_;
      generation_ = target->generation_;
    }
  }
  template <class U>
  requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : Ref(other.Get()) {}

  T* Get() const { return target_ && Tracked::IsAlive(slot_, generation_) ? target_ : nullptr; }
  T* operator->() const { return Get(); }
  T& operator*() const { return *Get(); }
  operator T*() const { return Get(); }
  template <class U>
  bool operator==(const Ref<U>& other) const {
    return Get() == other.Get();
  }

  static void DescribeReference(Type& type);

 private:
  T* target_ = nullptr;
  std::uint32_t slot_ = 0;
  std::uint32_t generation_ = 0;
};

}  // namespace engine
