#pragma once

#include <map>
#include <string>

#include "framework/object_pool.h"

namespace Tamber {

// Pools the short-lived objects of the showrooms, such as guests, coins and bubbles, and lends them out by the class of
// their main component. They come back with Free, as they are then, and are lent again.
//   FlyItem* item = ObjectMgr::instance->Get<FlyItem>(layer);
class ObjectMgr : public Component {
 public:
  inline static Ref<ObjectMgr> instance;
  SHARED_COMPONENT(ObjectMgr, Component)

  // Below the manager's own object if no parent is given; null, with an error in the log, for a class that
  // has no template.
  template <class T>
  T* Get(Object* parent = nullptr) {
    Object* object = Get(TypeOf<T>().name, parent);
    return object ? object->Get<T>() : nullptr;
  }
  Object* Get(const std::string& type, Object* parent);

  template <class T>
  void Free(T* obj) {
    if (obj) Free(TypeOf<T>().name, &obj->GetObject());
  }
  void Free(const std::string& type, Object* obj);

  template <class T>
  int GetUsedCount() const {
    return GetUsedCount(TypeOf<T>().name);
  }
  int GetUsedCount(const std::string& type) const;

  // The template of each class.
  static const std::map<std::string, std::string> OBJ_TYPE2_PATH_DICT;

  // Made with so many objects in store; the one that is there already if there is one.
  ObjectPool* CreatePool(const std::string& type, int initCnt, Object* parent = nullptr);

  void OnCreate() override { instance = this; }

 private:
  std::map<std::string, ObjectPool, std::less<>> objectPoolDict;
};

}  // namespace Tamber
