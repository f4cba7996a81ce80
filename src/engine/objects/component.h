#pragma once

#include <functional>
#include <string>

#include "engine/objects/tracked.h"
#include "engine/time/routine.h"
#include "engine/types/fields.h"

namespace engine {

struct Brush;
class Component;
class Object;

// The registry entry of a kind of component: how to make one, and which steps it takes part in, so that
// components without a per-frame step cost nothing per frame.
struct ComponentKind {
  const Type* type = nullptr;
  Component* (*make)() = nullptr;
  void* (*self)(Component*) = nullptr;  // the address that the type's fields start from
  bool hasFrame = false;
  bool hasFixedStep = false;
  bool hasDraw = false;
  bool needsRect = false;  // the class has a constant NEEDS_RECT

  template <class T>
  static const ComponentKind& Of();
  static const ComponentKind* Find(std::string_view name);
  static bool Register(const ComponentKind& kind);
  static std::vector<const ComponentKind*> All();
};

// A part of an object that gives it looks or behaviour. Derive, list the fields with COMPONENT and override
// the steps that are needed; the engine calls them in the order in which they stand here.
class Component : public Tracked {
 public:
  bool enabled = true;  // set it in a template or before the object is active; afterwards use SetEnabled
  FIELDS(Component, enabled)

  // When the object is first active: while it is being made, before its maker gets it.
  virtual void OnCreate() {}
  virtual void OnEnable() {}      // each time that it becomes active
  virtual void OnStart() {}       // once, before its first frame
  virtual void OnFixedStep() {}   // every 0.02 s of game time
  virtual void OnFrame() {}       // every frame
  virtual void OnDraw(Brush&) {}  // whenever the screen is painted, parents before their children
  virtual void OnDisable() {}
  virtual void OnDestroy() {}  // only if OnCreate was called
  virtual void OnApplicationPause(bool /*paused*/) {}
  virtual void OnApplicationQuit() {}

  Object& GetObject() const { return *object_; }
  const ComponentKind& GetKind() const { return *kind_; }

  void SetEnabled(bool value);
  // Whether the component is enabled and its object active, with all objects above it.
  bool IsActive() const;

  // The component of that type on the same object, or null.
  template <class T>
  T* Get() const;

  // Starts a routine that lives until it ends, is stopped, or the object is switched off or destroyed.
  RoutineHandle StartRoutine(Routine routine);
  void StopRoutines();

  // Calls that go on while the object is switched off, and end with it.
  RoutineHandle CallLater(double seconds, std::function<void()> call);
  RoutineHandle CallEvery(double firstSeconds, double periodSeconds, std::function<void()> call);

 private:
  friend class Object;
  friend class World;
  Object* object_ = nullptr;
  const ComponentKind* kind_ = nullptr;
  int frameIndex_ = -1;  // places in the world's lists, -1 for none
  int fixedIndex_ = -1;
  bool created_ = false;
  bool started_ = false;
  bool running_ = false;  // between OnEnable and OnDisable
};

template <class T>
const ComponentKind& ComponentKind::Of() {
  static const ComponentKind kind = [] {
    ComponentKind made;
    made.type = &TypeOf<T>();
    if constexpr (!std::is_abstract_v<T> && std::is_default_constructible_v<T>) {
      made.make = []() -> Component* { return new T; };
    }
    made.self = [](Component* component) -> void* { return static_cast<T*>(component); };
    made.hasFrame = !std::is_same_v<decltype(&T::OnFrame), void (Component::*)()>;
    made.hasFixedStep = !std::is_same_v<decltype(&T::OnFixedStep), void (Component::*)()>;
    made.hasDraw = !std::is_same_v<decltype(&T::OnDraw), void (Component::*)(Brush&)>;
    made.needsRect = requires { T::NEEDS_RECT; };
    return made;
  }();
  return kind;
}

template <class T>
struct ComponentRegistration {
  ComponentRegistration() { ComponentKind::Register(ComponentKind::Of<T>()); }
};

}  // namespace engine

// The field list of a component. It also makes the component known by name to templates.
//   class AutoRotate : public Component { float aniTime = 1; COMPONENT(AutoRotate, Component, aniTime) ... };
#define COMPONENT(Class, Base, ...)   \
  FIELDS_OF(Class, Base, __VA_ARGS__) \
  inline static const engine::ComponentRegistration<Class> registration{};

// The same for a component whose header many files include. Each of them would compile its registration anew,
// so that stands in the component's own source:
//   const ComponentRegistration<Image> Image::registration;
#define SHARED_COMPONENT(Class, Base, ...) \
  FIELDS_OF(Class, Base, __VA_ARGS__)      \
  static const engine::ComponentRegistration<Class> registration;
