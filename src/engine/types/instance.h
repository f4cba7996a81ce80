#pragma once

#include <functional>
#include <memory>
#include <vector>

namespace engine {

inline std::vector<std::function<void()>>& InstanceClearers() {
  static std::vector<std::function<void()>> clearers;
  return clearers;
}

// A singleton, the one object of its class, made on first use:
//   class BankSvr {
//    public:
//     static constexpr Instance<BankSvr> INSTANCE{};
//   };
//   BankSvr::INSTANCE->Buy(3);
// Only the source of the class makes it, so that no other compiles its constructor: bank_svr.cpp includes
// make_instance.h and says
//   template class engine::Instance<Tamber::BankSvr>;
// ForgetInstances drops them all, the newest first, so that the next game in the same process begins anew.
template <class T>
class Instance {
 public:
  T* operator->() const { return Get(); }
  operator T*() const { return Get(); }
  T* Get() const {
    if (!object_) Make();
    return object_.get();
  }

 private:
  static void Make();
  static std::unique_ptr<T> object_;
};

inline void ForgetInstances() {
  while (!InstanceClearers().empty()) {
    const auto clear = std::move(InstanceClearers().back());
    InstanceClearers().pop_back();
    clear();
  }
}

}  // namespace engine
