#pragma once

#include "framework/names.h"

namespace engine {
class Component;
class Object;
}  // namespace engine

namespace Tamber {

// Hides the button that takes a reward as it is, until the player has seen that an advertisement gives more. Its room
// stays free, so that no other button moves away from under his finger.
void ShowLater(Component& window, Object& button);

}  // namespace Tamber
