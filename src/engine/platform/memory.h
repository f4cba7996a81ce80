#pragma once

namespace engine {

// Has the memory of every dropped picture given back at once. Otherwise the C library keeps it for what is
// asked for next, and a game that has seen all showrooms holds twice as much as it uses. Called once, at the
// start.
void GiveBackLargeBlocks();

}  // namespace engine
