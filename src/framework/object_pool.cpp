/*
 * Moves objects between two lists: Get takes one from the free list, or instantiates the template
 * if none is left, and Free puts it back. The lists hold Refs, which turn empty when an object is
 * destroyed elsewhere, so entries must be tested before use. Only objects in the used list are
 * accepted back; the others go to RefuseToFree.
 */
#include "framework/object_pool.h"

#include <algorithm>

#include "engine/objects/template.h"
#include "engine/platform/log.h"

namespace Quillon {

ObjectPool::ObjectPool(std::string originPath, Object* freeParent, int initNum)
    : templatePath(std::move(originPath)), freeObjParent(freeParent) {
  for (int i = 0; i < initNum; ++i) {
    Object* obj = CreateObj(freeParent);
    // Gives up at the first failure and leaves the pool smaller; Get will try to create again.
    if (!obj) return;
    obj->SetActive(false);
    freeObjList.emplace_back(obj);
  }
}

Object* ObjectPool::CreateObj(Object* parent) { return Instantiate(templatePath, parent); }

Object* ObjectPool::Get(Object* parent) {
  if (!parent) parent = freeObjParent;
  // Objects that were handed out and then destroyed with their surroundings are no longer counted.
  std::erase_if(usedObjList, [](const Ref<Object>& used) { return !used; });
  Object* obj = nullptr;
  // Waiting objects may have been destroyed too; their empty entries are dropped on the way.
  while (!obj && !freeObjList.empty()) {
    obj = freeObjList.back();
    freeObjList.pop_back();
  }
  if (obj) {
    obj->SetParent(parent);
  } else if (!(obj = CreateObj(parent))) {
    return nullptr;
  }
  obj->SetActive(true);
  usedObjList.emplace_back(obj);
  return obj;
}

int ObjectPool::GetUsedCount() const {
  return static_cast<int>(
      std::ranges::count_if(usedObjList, [](const Ref<Object>& used) { return used != nullptr; }));
}

void ObjectPool::Free(Object* obj) {
  auto used = std::ranges::find(usedObjList, obj, &Ref<Object>::Get);
  // A null obj could match the emptied entry of a destroyed object, hence the test of its own.
  if (!obj || used == usedObjList.end()) return RefuseToFree(obj);
  usedObjList.erase(used);
  obj->SetActive(false);
  obj->SetParent(freeObjParent);
  freeObjList.emplace_back(obj);
}

void ObjectPool::RefuseToFree(Object* obj) {
  const bool isFree = obj && std::ranges::count(freeObjList, obj, &Ref<Object>::Get);
  LogError("[{0}] pool: usedObjList remove fail. obj in freeList?{1}, in usedList?{2}", templatePath, isFree,
           false);
  if (!obj) return;
  if (reportError) {
    reportError(isFree ? "ObjectPoolRepeatFreebject" : "ObjectPoolFreeUnknownObject",
                {{"objName", obj->name}});
  }
  obj->SetActive(false);
  // An object freed twice still waits in freeObjList and has to live on for the next Get. An
  // unknown one has no place in the pool.
  if (!isFree) obj->Destroy();
}

}  // namespace Quillon
