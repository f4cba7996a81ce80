#include "engine/platform/memory.h"

#include <malloc.h>

namespace engine {

void GiveBackLargeBlocks() {
  constexpr int LARGE = 64 << 10;
  mallopt(M_MMAP_THRESHOLD, LARGE);  // said aloud, it no longer grows with the largest block that was freed
}

}  // namespace engine
