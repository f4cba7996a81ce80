#pragma once

#include <map>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/platform/log.h"
#include "framework/action_queue.h"
#include "framework/big_number.h"
#include "framework/window_base.h"

namespace Tamber {

// What HideSomeWindow hides. Layer 1 is hidden with any of them.
ENUMERATION(WindowLayerEnum, LAYER1, LAYER3, LAYER2)

// Opens every window, one above the other, and knows which are open. It sits on the canvas of the windows,
// below which each layer is an object; the third one holds the toasts.
//   WindowMgr::instance->Show<BankWindow>(1)->Init();
class WindowMgr : public Component {
 public:
  inline static Ref<WindowMgr> instance;
  Ref<Object> layer1, layer2, layer3;
  SHARED_COMPONENT(WindowMgr, Component, layer1, layer2, layer3)

  // A new window of that class; null, with an error in the log, when it has no template.
  template <class T>
  T* Show(int layer) {
    const std::string path = FindPath(TypeOf<T>().name);
    return path.empty() ? nullptr : Show<T>(path, layer);
  }
  template <class T>
  T* Show(const std::string& templatePath, int layer) {
    Object* object = Open(templatePath, layer);
    T* window = object ? object->Get<T>() : nullptr;
    if constexpr (std::is_base_of_v<WindowBase, T>) {
      if (window) Welcome(*window);
    }
    return window;
  }
  // The window of a class that the caller knows by name only; null while there is no such class.
  WindowBase* Show(const std::string& className, int layer);
  Object* GetWindowLayer(int layer) const;

  // The template of each window class.
  static const std::map<std::string, std::string> OBJ_TYPE_2_PATH_DICT;

  int GetWindowCount() const;  // without toasts
  bool NoWindow() const { return GetWindowCount() <= 0; }
  const std::vector<Ref<WindowBase>>& GetShowingWindowList() const { return showingWindowList; }
  void CheckAllWindowClose(WindowBase* window);

  // The message is a text, or with needLocation the key of one.
  void ShowNormalToast(const std::string& msg, bool needLocation = false, float showTime = 1,
                       float appearTime = 0.3f, float disTime = 0.2f);
  void ShowTipsToast(const std::string& msg, bool needLocation = false, float showTime = 1,
                     float appearTime = 0.3f, float disTime = 0.2f);
  // The player can't pay: tells so, or offers a way to the missing coins.
  void ShowCoinNotEnoughToast(BigNumber totalNeedCoin);
  void ShowDiamondNotEnoughToast();

  void HideSomeWindow(WindowLayerEnum layer);
  void ReshowAllWindow();

  // Whether nothing else asks for the player's attention.
  bool CanShow(bool waitHotSellComplete) const;
  // A step for the queues of windows that pop up by themselves: it ends when that is so.
  ActionQueue::Action CreateWaitUntilCanShowAction(bool waitHotSellComplete, float delayRepeatCheckSecond);

  void ResetCamera();  // for each new scene
  float GetWindowHeight() const;
  float GetWindowWidth() const;

  void OnCreate() override;
  void OnFrame() override;

 private:
  static std::string FindPath(const std::string& className);  // "" and an error in the log when there is none
  Object* Open(const std::string& templatePath, int layer);
  void Welcome(WindowBase& window);
  void OnExitDetect();
  Routine WaitUntilCanShow(bool waitHotSellComplete, float delayRepeatCheckSecond,
                           ActionQueue::Complete complete);

  int nextWindowSortingOrder = 0;
  std::vector<Ref<WindowBase>> showingWindowList;  // in the order in which they were opened
};

// Whether that class of windows is part of the program.
bool HasWindow(const std::string& className);

// Opens a window by the name of its class and tells it what it Takes, from any layer above this one:
//   Open<int>("LevelUpWindow", level);
// Null when there is no such window, or no windows at all. tools/check_windows.py looks after names and arguments.
template <class... Args>
WindowBase* Open(const std::string& className, Args... args) {
  WindowBase* window = WindowMgr::instance ? WindowMgr::instance->Show(className, 1) : nullptr;
  if (auto* taker = dynamic_cast<Takes<Args...>*>(window)) {
    taker->Init(std::move(args)...);
  } else if (window && sizeof...(Args) > 0) {
    LogError("{0} takes something else", className);
  }
  return window;
}

}  // namespace Tamber
