#pragma once

#include <deque>
#include <functional>

#include "framework/window_base.h"

namespace Quillon {

ENUMERATION(ShowNextWindowMode, AUTO, HAND)

// Shows windows one after another: each when the one before is removed (AUTO), or when its owner says so
// (HAND).
class WindowQueue : public Tracked {
 public:
  using ShowWindow = std::function<WindowBase*()>;

  explicit WindowQueue(ShowNextWindowMode theMode) : mode(theMode) {}

  void AddWindow(ShowWindow showWindowFunction);
  void ShowNext();
  bool IsEmpty() const { return !showingWindow && windowFunctionList.empty(); }
  WindowBase* GetShowingWindow() const { return showingWindow; }

 private:
  void OnRemoved(WindowBase* window);

  std::deque<ShowWindow> windowFunctionList;
  Ref<WindowBase> showingWindow;
  ShowNextWindowMode mode;
};

}  // namespace Quillon
