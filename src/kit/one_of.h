#pragma once

#include <string_view>

#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

// Shows one of its children at a time:
//   <Rect name="offer" with="OneOf"> <Label name="full"/> <Use template="..." name="price"/> </Rect>
//   offer->Show(isFull ? "full" : "price");
class OneOf : public Component {
 public:
  COMPONENT(OneOf, Component)

  void Show(std::string_view name) const;
};

}  // namespace Tamber
