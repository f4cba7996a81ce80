#include "engine/ui/text_input.h"

#include "engine/input/input.h"
#include "engine/objects/object.h"
#include "engine/time/game_time.h"

namespace engine {

namespace {

void EraseLast(std::string& text) {
  while (!text.empty() && (static_cast<unsigned char>(text.back()) & 0xC0) == 0x80) text.pop_back();
  if (!text.empty()) text.pop_back();
}

}  // namespace

void TextInput::SetText(std::string written) {
  while (limit > 0 && CountCharacters(written) > limit) EraseLast(written);
  if (written == text) return;
  text = std::move(written);
  Show();
  onValueChanged.Invoke();
}

void TextInput::OnFrame() {
  if (!IsFocused()) return;
  if (!input.text.empty()) SetText(text + input.text);
  if (input.erased) {
    std::string shorter = text;
    EraseLast(shorter);
    SetText(std::move(shorter));
  }
  Show();
}

void TextInput::Show() {
  constexpr double BLINK_SECONDS = 0.5;
  const bool isCursorOn = IsFocused() && static_cast<long>(gameTime.realNow / BLINK_SECONDS) % 2 == 0;
  if (label) label->SetText(text + (isCursorOn ? "|" : ""));
  if (placeholder) placeholder->SetActive(text.empty() && !IsFocused());
}

}  // namespace engine
