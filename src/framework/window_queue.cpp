#include "framework/window_queue.h"

#include "engine/platform/log.h"

namespace Quillon {

void WindowQueue::AddWindow(ShowWindow showWindowFunction) {
  windowFunctionList.push_back(std::move(showWindowFunction));
  if (mode == ShowNextWindowMode::AUTO) ShowNext();
}

void WindowQueue::ShowNext() {
  // A window that can't be opened must not hold up the others.
  while (!showingWindow && !windowFunctionList.empty()) {
    LogInfo("try show next...");
    const ShowWindow show = std::move(windowFunctionList.front());
    windowFunctionList.pop_front();
    showingWindow = show();
    if (!showingWindow) continue;
    showingWindow->onWindowRemove.AddListener(this, &WindowQueue::OnRemoved);
    LogInfo("show next:{0}", showingWindow->GetObject().name);
  }
}

void WindowQueue::OnRemoved(WindowBase* window) {
  LogInfo("on window remove:{0}", window->GetObject().name);
  showingWindow = nullptr;
  if (mode == ShowNextWindowMode::AUTO) ShowNext();
}

}  // namespace Quillon
