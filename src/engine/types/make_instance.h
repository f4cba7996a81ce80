#pragma once

#include "engine/types/instance.h"

// For the source of a class that exists once, and for no other: see instance.h.
namespace engine {

template <class T>
std::unique_ptr<T> Instance<T>::object_;

template <class T>
void Instance<T>::Make() {
  object_ = std::make_unique<T>();
  InstanceClearers().push_back([] { object_.reset(); });
}

}  // namespace engine
