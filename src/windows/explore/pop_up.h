#pragma once

namespace engine {
class Object;
}

namespace Tamber {

// Lets a button jump into view after that time.
void PopUp(engine::Object& button, float delay);

}  // namespace Tamber
