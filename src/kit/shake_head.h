#pragma once

#include "framework/names.h"

namespace engine {
class Object;
}  // namespace engine

namespace Tamber {

// A button's answer to somebody who can't pay.
void ShakeHead(Object& button);

}  // namespace Tamber
