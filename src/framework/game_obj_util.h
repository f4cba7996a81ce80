#pragma once

#include <functional>
#include <vector>

#include "engine/objects/world.h"
#include "engine/platform/log.h"
#include "framework/names.h"
#include "framework/sorting_layer_enum.h"

namespace Quillon {

namespace GameObjUtil {

using Tamber::SortingLayerEnum;

// The one component of type T, found in the tree or created on an object of its name that survives scene
// loads.
template <class T>
T* GetInstanceOrCreate() {
  World& world = World::Current();
  const std::string& name = TypeOf<T>().name;
  const std::vector<T*> found = world.FindAll<T>();
  if (!found.empty()) {
    if (found.size() > 1) {
      LogError("find more than one obj[{0}] exist!", name);
    } else {
      LogInfo("find exist [{0}]!", name);
    }
    return found.front();
  }
  Object* object = world.Find(name);
  LogInfo("{0} object {1}", object ? "found" : "create", name);
  if (!object) object = world.Make(name);
  T* component = object->Add<T>();
  LogInfo("create {0} success", name);
  world.KeepAcrossScenes(object);
  return component;
}

template <class T>
std::vector<T*> GetCompsInChildrenAsList(Object* obj) {
  return obj->AllBelow<T>();
}

// From the last child to the first, so that the action may remove the child.
void IterateAllChild(Object* tran, const std::function<void(Object*)>& action);
// The object itself and everything below it, breadth-first.
std::vector<Object*> GetAllChild(Object* parent);
void SetAllGameObjLayer(Object* obj, int layer);

// Puts the canvas beside the component into that sorting layer. It needs no other care in a new scene: it
// fits itself to the camera that shows its render layer.
void ResetCanvasScaleMode(const Component* component, SortingLayerEnum sortingLayerEnum);
bool IsPointerOverUIObject();

}  // namespace GameObjUtil

// The base of components that exist once, are created on first use and stay across scene loads. They may have
// another base, like what others know of them.
template <class T, class Base = Component>
class ComponentSingleton : public Base {
 public:
  FIELDS_OF(ComponentSingleton, Base)

  static T* GetInstance() {
    if (!INSTANCE) INSTANCE = GameObjUtil::GetInstanceOrCreate<T>();
    return INSTANCE;
  }

 protected:
  inline static Ref<T> INSTANCE;
};

}  // namespace Quillon
