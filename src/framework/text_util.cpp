#include "framework/text_util.h"

#include <algorithm>

#include "engine/objects/object.h"
#include "engine/types/string_util.h"
#include "engine/ui/rect.h"

namespace Quillon {

void TextUtil::SetTextWithEllipsis(Label* textComponent, const std::string& value) {
  constexpr int ROOM_FOR_ELLIPSIS = 3;
  const Vec2 room = textComponent->GetObject().GetRect()->GetSize();
  const Label& label = *textComponent;
  const TextStyle style{.fontSize = label.fontSize,
                        .isBold = label.isBold,
                        .lineSpacing = label.lineSpacing,
                        .wraps = label.wraps};
  const int fitting = CountFittingCharacters(value, style, room);
  textComponent->SetText(fitting >= CountCharacters(value)
                             ? value
                             : std::string(FirstCharacters(value, fitting - ROOM_FOR_ELLIPSIS)) + "…");
}

}  // namespace Quillon
