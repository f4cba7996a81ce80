#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/platform/log.h"
#include "engine/ui/label.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/toggle.h"
#include "framework/game_obj_util.h"

namespace Quillon {

class ConsoleWindow;

// Keeps the latest lines of the log and shows them in a window that can be moved by its title.
class Console : public ComponentSingleton<Console> {
 public:
  static constexpr std::size_t MAX_MESSAGE_NUM = 300;
  static constexpr std::size_t DELETE_MESSAGE_NUM_EACH_TIME = 50;

  struct ConsoleMessage {
    std::string message;
    std::string stackTrace;
    LogType type = LogType::LOG;
  };

  COMPONENT(Console, ComponentSingleton<Console>)

  void Init();  // from then on it listens to the log
  void EnableShowUi();
  void DisableShowUi();
  bool IsShown() const { return canvas; }
  void HandleLog(LogType type, const std::string& message, const std::string& stackTrace);

  std::vector<ConsoleMessage> messageList;  // oldest first
  bool collapse = false;                    // hides what only repeats the line before
  // How the window was left.
  bool scrollToBottom = true;
  Vec2 windowPos;
  std::vector<const ConsoleMessage*> GetShownMessages() const;

  void OnDestroy() override { sink.reset(); }

 private:
  std::unique_ptr<LogSink> sink;
  Ref<Object> canvas;
  Ref<ConsoleWindow> window;
};

// What a control is for. The window says so while the mouse is over it.
class Tooltip : public Component {
 public:
  std::string text;
  COMPONENT(Tooltip, Component, text)
};

// The window itself.
class ConsoleWindow : public Component, public DragHandler {
 public:
  Ref<ScrollView> scroll;
  Ref<Object> lines;  // the parent of the lines
  Ref<Label> line;    // each line is made like this one
  Ref<Toggle> collapse, scrollToBottom;
  Ref<Label> tooltip;
  COMPONENT(ConsoleWindow, Component, scroll, lines, line, collapse, scrollToBottom, tooltip)

  void Close() { Console::GetInstance()->DisableShowUi(); }
  void Clear();
  METHODS(ConsoleWindow, Close, Clear)

  void OnCreate() override;
  void OnFrame() override;
  void OnDragMove(const Touch& touch) override;

  void ShowLater() { isOld = true; }

 private:
  void ShowLines();
  void ShowTooltip();
  bool isOld = true;
};

}  // namespace Quillon
