#pragma once

#include <string>

#include "engine/types/multicast_event.h"
#include "engine/ui/label.h"
#include "engine/ui/touch_handlers.h"

namespace engine {

// A line that the player writes into, after tapping it.
class TextInput : public Component, public ClickHandler {
 public:
  static constexpr bool NEEDS_RECT = true;

  std::string text;
  int limit = 0;  // characters, 0 for any number
  Ref<Label> label;
  Ref<Object> placeholder;  // seen while there is no text
  Ref<Object> mark;         // behind the text when all of it is selected, and gives way to whatever comes
  MulticastEvent<> onValueChanged;
  MulticastEvent<> onEnter;
  COMPONENT(TextInput, Component, text, limit, label, placeholder, mark, onValueChanged, onEnter)

  void SetText(std::string written);
  void Focus();  // the player can write at once
  bool IsFocused() const { return focused_ == this; }

  void OnCreate() override { Show(); }
  void OnTouchClick(const Touch&) override { Focus(); }
  void OnFrame() override;

 private:
  void Show();
  Box GetField() const;
  std::string TakeUnselected();  // the text, or nothing of it

  bool isSelected_ = false;
  inline static Ref<TextInput> focused_;
};

}  // namespace engine
