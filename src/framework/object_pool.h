#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/objects/object.h"
#include "framework/names.h"

namespace Quillon {

// Keeps instances of one template for reuse: free ones wait, inactive, under one parent. A freed object comes
// back as it was left, and the last freed first.
class ObjectPool {
 public:
  // Told of objects that were freed twice or never came from here: event name and its data.
  using ErrorReport =
      std::function<void(const std::string& eventName, const std::map<std::string, std::string>& data)>;
  inline static ErrorReport reportError;

  ObjectPool(std::string originPath, Object* freeParent, int initNum);

  Object* Get(Object* parent = nullptr);
  void Free(Object* obj);
  int GetUsedCount() const;  // of those that still live
  int Size() const { return GetUsedCount() + static_cast<int>(freeObjList.size()); }

 private:
  Object* CreateObj(Object* parent);
  void RefuseToFree(Object* obj);

  std::string templatePath;
  Ref<Object> freeObjParent;
  std::vector<Ref<Object>> freeObjList;
  std::vector<Ref<Object>> usedObjList;
};

}  // namespace Quillon
