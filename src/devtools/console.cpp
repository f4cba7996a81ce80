/*
 * Log messages flow from the sink through HandleLog into messageList, which lives in the Console
 * and so outlasts the window. The window keeps no copy: a new message only marks it as old, and
 * its next OnFrame builds the rows again from GetShownMessages. Its switches and its position are
 * written back to the Console, from which OnCreate restores them.
 */
#include "devtools/console.h"

#include "engine/input/input.h"
#include "engine/objects/template.h"
#include "engine/types/string_util.h"
#include "engine/ui/rect.h"
#include "engine/ui/touch_system.h"
#include "framework/text_util.h"

namespace Quillon {

void Console::Init() {
  // A second sink would put each message into the list twice.
  if (sink) return;
  sink = std::make_unique<LogSink>(
      [this](LogType type, const std::string& message, const std::string& stackTrace) {
        HandleLog(type, message, stackTrace);
      });
}

void Console::HandleLog(LogType type, const std::string& message, const std::string& stackTrace) {
  messageList.push_back({message, stackTrace, type});
  // The 301st message drops the oldest 50 and leaves 251, so the costly erase at the front comes
  // only once in 50 messages.
  if (messageList.size() > MAX_MESSAGE_NUM) {
    messageList.erase(messageList.begin(), messageList.begin() + DELETE_MESSAGE_NUM_EACH_TIME);
  }
  if (window) window->ShowLater();
}

// The pointers lead into messageList itself. Use them at once, since adding, trimming or clearing
// messages makes them invalid.
std::vector<const Console::ConsoleMessage*> Console::GetShownMessages() const {
  std::vector<const ConsoleMessage*> shown;
  for (std::size_t i = 0; i < messageList.size(); ++i) {
    // The comparison is with the neighbour in the full list, by text alone: A A B A is shown as A
    // B A.
    const bool isRepeated = i > 0 && messageList[i].message == messageList[i - 1].message;
    if (!collapse || !isRepeated) shown.push_back(&messageList[i]);
  }
  return shown;
}

void Console::EnableShowUi() {
  if (canvas) return;
  canvas = Instantiate("Prefab/DevTools/Console", &GetObject());
  if (canvas) window = canvas->GetBelow<ConsoleWindow>();
}

void Console::DisableShowUi() {
  if (canvas) canvas->Destroy();
  canvas = nullptr;
}

void ConsoleWindow::OnCreate() {
  line->GetObject().SetActive(false);
  Console& console = *Console::GetInstance();
  GetObject().GetRect()->SetAnchoredPosition(console.windowPos);
  scrollToBottom->Set(console.scrollToBottom);
  scrollToBottom->onValueChanged.AddListener(
      this, [](bool isOn) { Console::GetInstance()->scrollToBottom = isOn; });
  collapse->Set(console.collapse);
  collapse->onValueChanged.AddListener(this, [this](bool isOn) {
    Console::GetInstance()->collapse = isOn;
    ShowLater();
  });
}

void ConsoleWindow::Clear() {
  Console::GetInstance()->messageList.clear();
  ShowLater();
}

void ConsoleWindow::OnFrame() {
  // The mark is cleared before the rows are built, so a message logged meanwhile sets it again for
  // the next frame. However many messages a frame brings, they cost one rebuild.
  if (std::exchange(isOld, false)) ShowLines();
  if (scrollToBottom->isOn) scroll->SetNormalizedPosition({0, 0});
  ShowTooltip();
}

void ConsoleWindow::ShowTooltip() {
  Object* control = TouchSystem::HitTestUi(input.position);
  const auto* words = control ? control->GetAbove<Tooltip>() : nullptr;
  tooltip->SetText(words ? words->text : "");
}

void ConsoleWindow::ShowLines() {
  const auto messages = Console::GetInstance()->GetShownMessages();
  // Message n therefore sits in child n + 1, and the pattern is never overwritten.
  std::size_t used = 1;  // the first child is the pattern
  for (const Console::ConsoleMessage* message : messages) {
    Object* object =
        used < lines->ChildCount() ? lines->Child(used) : InstantiateLike(&line->GetObject(), lines);
    ++used;
    object->SetActive(true);
    const bool isBad = message->type == LogType::ERROR || message->type == LogType::EXCEPTION;
    auto* label = object->Get<Label>();
    label->color = isBad                               ? Color{1, 0.45f, 0.45f}
                   : message->type == LogType::WARNING ? Color{1, 0.85f, 0.3f}
                                                       : Color{};
    std::string text = message->message;
    // The trace is added before the cut, so it counts towards the 400 bytes.
    if (message->type == LogType::EXCEPTION) text += " || " + message->stackTrace;
    constexpr std::size_t LONGEST = 400;  // bytes; some lines hold a whole table
    TextUtil::SetTextWithEllipsis(label, std::string(Truncate(text, LONGEST)));
  }
  // Rows left over from a longer list are hidden and kept for reuse.
  for (std::size_t i = used; i < lines->ChildCount(); ++i) lines->Child(i)->SetActive(false);
}

void ConsoleWindow::OnDragMove(const Touch& touch) {
  GetObject().SetPosition(GetObject().Position() + Vec3(touch.step));
  Console::GetInstance()->windowPos = GetObject().GetRect()->GetAnchoredPosition();
}

}  // namespace Quillon
