#include "engine/objects/component.h"

#include <map>

#include "engine/objects/world.h"
#include "engine/platform/log.h"

namespace engine {

namespace {

std::map<std::string, const ComponentKind*, std::less<>>& Kinds() {
  static auto* kinds = new std::map<std::string, const ComponentKind*, std::less<>>;
  return *kinds;
}

}  // namespace

bool ComponentKind::Register(const ComponentKind& kind) {
  if (!kind.make) return false;
  auto [place, isNew] = Kinds().emplace(kind.type->name, &kind);
  if (!isNew && place->second != &kind) LogError("two components are called {0}", kind.type->name);
  return isNew;
}

const ComponentKind* ComponentKind::Find(std::string_view name) {
  auto found = Kinds().find(name);
  return found == Kinds().end() ? nullptr : found->second;
}

std::vector<const ComponentKind*> ComponentKind::All() {
  std::vector<const ComponentKind*> all;
  for (const auto& [name, kind] : Kinds()) all.push_back(kind);
  return all;
}

bool Component::IsActive() const { return enabled && object_->IsActive(); }

void Component::SetEnabled(bool value) {
  if (enabled == value) return;
  enabled = value;
  if (!created_ || !object_->IsActive()) return;
  if (value) {
    World::Current().Enter(this);
  } else {
    World::Current().Leave(this);
  }
}

RoutineHandle Component::StartRoutine(Routine routine) {
  if (!object_->IsActive()) {
    LogWarning("a routine can't start, {0} is inactive", object_->Path());
    return {};
  }
  return World::Current().GetScheduler().Start(this, std::move(routine));
}

void Component::StopRoutines() { World::Current().GetScheduler().StopAll(this); }

RoutineHandle Component::CallLater(double seconds, std::function<void()> call) {
  return World::Current().GetScheduler().Call(this, seconds, -1, std::move(call));
}

RoutineHandle Component::CallEvery(double firstSeconds, double periodSeconds, std::function<void()> call) {
  return World::Current().GetScheduler().Call(this, firstSeconds, periodSeconds, std::move(call));
}

}  // namespace engine
