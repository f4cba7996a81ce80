#include "engine/ui/text_input.h"

#include "engine/input/input.h"
#include "engine/objects/object.h"
#include "engine/time/game_time.h"
#include "engine/types/texts.h"

namespace engine {

void TextInput::SetText(std::string written) {
  std::erase_if(written,
                [](char c) { return c >= 0 && c < ' '; });  // a line end that was pasted, for example
  if (limit > 0) written.resize(FirstCharacters(written, limit).size());
  if (written == text) return;
  text = std::move(written);
  Show();
  onValueChanged.Invoke();
}

void TextInput::OnFrame() {
  if (!IsFocused()) return;
  if (input.entered) onEnter.Invoke();
  if (!input.text.empty()) SetText(text + input.text);
  if (input.erased) SetText(std::string(Shorten(text, text.empty() ? 0 : text.size() - 1)));
  Show();
}

void TextInput::Show() {
  constexpr double BLINK_SECONDS = 0.5;
  const bool isHintShown = placeholder && text.empty();  // also to those who may type already
  const bool isCursorOn =
      IsFocused() && !isHintShown && static_cast<long>(gameTime.realNow / BLINK_SECONDS) % 2 == 0;
  if (label) label->SetText(text + (isCursorOn ? "|" : ""));
  if (placeholder) placeholder->SetActive(isHintShown);
}

}  // namespace engine
