#include "engine/objects/tracked.h"

#include <vector>

namespace engine {

namespace {

// Every living thing holds a numbered slot, which is given to another one after its end. `generations` counts how
// many have ended in each slot.
struct Slots {
  std::vector<std::uint32_t> generations;
  std::vector<std::uint32_t> free;
};

Slots& AllSlots() {
  static auto* slots = new Slots;  // never destroyed: static objects may hold handles to the very end
  return *slots;
}

}  // namespace

Tracked::Tracked() {
  Slots& slots = AllSlots();
  if (slots.free.empty()) {
    slot_ = static_cast<std::uint32_t>(slots.generations.size());
    slots.generations.push_back(0);
  } else {
    slot_ = slots.free.back();
    slots.free.pop_back();
  }
  generation_ = slots.generations[slot_];
}

Tracked::~Tracked() {
  Slots& slots = AllSlots();
  ++slots.generations[slot_];
  slots.free.push_back(slot_);
}

bool Tracked::IsAlive(std::uint32_t slot, std::uint32_t generation) {
  return AllSlots().generations[slot] == generation;
}

}  // namespace engine
