#pragma once

// The game's code names the layers below it plainly: the framework sees the engine, the game sees both.
// Inner namespaces (Quillon::Util, Tamber::Model, Tamber::Enum, Tamber::Scene, ...) are inline and one level
// deep: a class Guest and a namespace Guest could not both be named plainly.
namespace engine {}
namespace Quillon {
using namespace engine;
}
namespace Tamber {
using namespace engine;
using namespace Quillon;
}  // namespace Tamber
