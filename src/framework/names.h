#pragma once

// The game's code names the layers below it plainly: the framework sees the engine, the game sees both.
namespace engine {}
namespace Quillon {
using namespace engine;
}
namespace Tamber {
using namespace engine;
using namespace Quillon;
}  // namespace Tamber
