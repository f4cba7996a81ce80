/*
 * Keeps the elements in a plain vector in order of arrival and looks for the smallest only when
 * one is taken, so adding is quick and taking needs a pass over the list.
 */
#pragma once

#include <algorithm>
#include <stdexcept>

#include "framework/extend_util.h"

namespace Quillon {

// Gives its smallest element first and, of equal ones, the oldest.
template <class T>
class PriorityQueue {
 public:
  void Enqueue(const T& e) { list.push_back(e); }
  T DequeueMin() {
    if (list.empty()) {
      LogError("Queue is empty!");
      throw std::logic_error("Queue is empty!");
    }
    // min_element finds the first of equal elements, and erase keeps the order of the rest;
    // together they let the oldest go first.
    const auto least = std::ranges::min_element(list);
    T result = std::move(*least);
    list.erase(least);
    return result;
  }
  bool IsNullOrEmpty() const { return list.empty(); }
  // The last element has its comma too: 1 and 2 give "[1,2,]".
  std::string ToString() const {
    std::string text = "[";
    for (const T& element : list) text += fmt::format("{},", element);
    return text + "]";
  }

 private:
  std::vector<T> list;
};

}  // namespace Quillon
