#pragma once

#include <string>

#include "engine/ui/label.h"
#include "framework/names.h"

namespace Quillon {

class TextUtil {
 public:
  // Shows the text, or as much of its beginning as fits into the label and an ellipsis.
  static void SetTextWithEllipsis(Label* textComponent, const std::string& value);
};

}  // namespace Quillon
