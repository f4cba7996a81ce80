#include "engine/objects/tracked.h"

#include <vector>

namespace engine {

namespace {

// Every living thing holds a numbered slot, which is given to another one after its end. `lives` counts how
// many have ended in each slot.
struct Places {
  std::vector<std::uint32_t> lives;
  std::vector<std::uint32_t> free;
};

Places& AllPlaces() {
  static auto* places = new Places;  // never destroyed: static objects may hold handles to the very end
  return *places;
}

}  // namespace

Tracked::Tracked() {
  Places& places = AllPlaces();
  if (places.free.empty()) {
    place_ = static_cast<std::uint32_t>(places.lives.size());
    places.lives.push_back(0);
  } else {
    place_ = places.free.back();
    places.free.pop_back();
  }
  life_ = places.lives[place_];
}

Tracked::~Tracked() {
  Places& places = AllPlaces();
  ++places.lives[place_];
  places.free.push_back(place_);
}

bool Tracked::IsAlive(std::uint32_t place, std::uint32_t life) { return AllPlaces().lives[place] == life; }

}  // namespace engine
