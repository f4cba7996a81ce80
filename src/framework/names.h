#pragma once

// The game's code names the layers below it plainly: the framework sees the engine, the game sees both.
// All of the game stands in Tamber. A part gets a namespace of its own only where a class of it shares its name with
// another one; it then also has a name of its own in templates (TEMPLATE_NAME).
namespace engine {}
namespace Quillon {
using namespace engine;
}
namespace Tamber {
using namespace engine;
using namespace Quillon;
}  // namespace Tamber
