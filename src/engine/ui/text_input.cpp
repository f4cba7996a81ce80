#include "engine/ui/text_input.h"

#include <algorithm>

#include "engine/input/input.h"
#include "engine/objects/object.h"
#include "engine/time/game_time.h"
#include "engine/types/texts.h"
#include "engine/ui/rect.h"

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

void TextInput::Focus() {
  focused = this;
  isSelected = false;
}

void TextInput::OnFrame() {
  if (!IsFocused()) return Show();
  if (input.entered) onEnter.Invoke();
  if (input.selectedAll) isSelected = true;
  if (!input.text.empty()) SetText(TakeUnselected() + input.text);
  if (input.erased) {
    const std::string rest = TakeUnselected();
    SetText(std::string(Shorten(rest, rest.empty() ? 0 : rest.size() - 1)));
  }
  Show();
}

std::string TextInput::TakeUnselected() { return std::exchange(isSelected, false) ? "" : text; }

void TextInput::Show() {
  constexpr double BLINK_SECONDS = 0.5;
  const bool isHintShown = placeholder && text.empty();  // also to those who may type already
  const bool isMarked = IsFocused() && isSelected && !text.empty();
  const bool isCursorOn = IsFocused() && !isHintShown && !isMarked &&
                          static_cast<long>(gameTime.realNow / BLINK_SECONDS) % 2 == 0;
  if (label) label->SetText(text + (isCursorOn ? "|" : ""));
  if (placeholder) placeholder->SetActive(isHintShown);
  if (!mark) return;
  mark->SetActive(isMarked);
  if (!isMarked || !label) return;
  const float room = label->GetObject().GetRect()->GetSize().x;
  mark->GetRect()->SetSize({std::min(label->GetPreferredSize().x, room), mark->GetRect()->GetSize().y});
}

}  // namespace engine
