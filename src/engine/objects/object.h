#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/objects/component.h"
#include "engine/types/geometry.h"

namespace engine {

class Rect;

// A node of the scene graph: a name, a place relative to its parent, children, and components that give it life.
// Objects are made by World (or a template) and owned by their parent. Destroy() waits for the end of the
// frame.
class Object : public Tracked {
 public:
  std::string name;

  Object* GetParent() const { return parent_; }
  const std::vector<std::unique_ptr<Object>>& Children() const { return children_; }
  std::size_t ChildCount() const { return children_.size(); }
  Object* Child(std::size_t index) const { return children_[index].get(); }
  std::size_t SiblingIndex() const;
  void SetSiblingIndex(std::size_t index);
  // Keeps the local place, or with keepWorld the place on the screen.
  void SetParent(Object* parent, bool keepWorld = false);
  bool IsBelow(const Object* ancestor) const;  // an object is below itself

  Object* AddChild(std::string childName);
  // Breadth-first, the object itself included, inactive ones too.
  Object* Find(std::string_view wanted);
  // "a/b/c" from this object's children down; ".." is the parent.
  Object* FindPath(std::string_view path);
  std::string Path() const;  // names from the top, separated by "/"

  void Destroy();
  bool IsDestroyed() const { return destroyed_; }  // true from Destroy() on

  void SetActive(bool active);
  bool IsSelfActive() const { return active_; }
  bool IsActive() const { return activeInTree_; }

  // The render layer chooses the cameras that see the object.
  int GetLayer() const { return layer_; }
  void SetLayer(int layer) { layer_ = layer; }
  void SetLayerBelow(int layer);  // this object and all below it

  // Places. "Local" is relative to the parent; rotations are in degrees, counted counter-clockwise about z.
  const Vec3& LocalPosition() const { return position_; }
  const Vec3& LocalRotation() const { return rotation_; }
  const Vec3& LocalScale() const { return scale_; }
  void SetLocalPosition(const Vec3& position);
  void SetLocalRotation(const Vec3& rotation);
  void SetLocalScale(const Vec3& scale);
  Vec3 Position() const;
  void SetPosition(const Vec3& position);
  const Affine& ToWorld() const;
  long LatestMove() const { return latestMove_; }  // the frame in which ToWorld last gave another answer

  template <class T>
  T* Add() {
    return static_cast<T*>(Add(ComponentKind::Of<T>()));
  }
  Component* Add(const ComponentKind& kind);
  template <class T>
  T* Get() const;
  // Depth-first, from this object down; only active components unless told otherwise.
  template <class T>
  T* GetBelow(bool includeInactive = false) const;
  template <class T>
  std::vector<T*> AllBelow(bool includeInactive = false) const;
  // From this object up.
  template <class T>
  T* GetAbove() const;
  const std::vector<std::unique_ptr<Component>>& Components() const { return components_; }

  // The object's rectangle when it is part of the user interface, else null.
  Rect* GetRect() const { return rect_.get(); }
  Rect* MakeRect();  // at the first call

  ~Object() override;

 private:
  friend class World;
  friend class Rect;
  friend class TemplateReader;
  Object();

  void UpdateActive(bool parentActive);
  void Wake();
  void Sleep();
  void MarkMoved();
  void TellDestroyed();
  template <class Use>
  bool EachBelow(bool includeInactive, Use&& use) const;

  Object* parent_ = nullptr;
  std::vector<std::unique_ptr<Object>> children_;
  std::vector<std::unique_ptr<Component>> components_;
  std::unique_ptr<Rect> rect_;
  Vec3 position_, rotation_, scale_{1, 1, 1};
  mutable Affine toWorld_;
  mutable bool moved_ = true;
  mutable long latestMove_ = 0;
  int layer_ = 0;
  bool active_ = true;
  bool activeInTree_ = false;
  bool destroyed_ = false;
  // The part of a template that it was made from, so that it can be made again.
  struct {
    std::shared_ptr<const void> scope;
    void* node = nullptr;
  } madeFrom_;
};

template <class T>
T* Object::Get() const {
  for (const auto& component : components_) {
    if (T* found = dynamic_cast<T*>(component.get())) return found;
  }
  return nullptr;
}

// Calls use(component) depth-first until it answers true.
template <class Use>
bool Object::EachBelow(bool includeInactive, Use&& use) const {
  if (!includeInactive && !activeInTree_) return false;
  for (const auto& component : components_) {
    if ((includeInactive || component->enabled) && use(component.get())) return true;
  }
  for (const auto& child : children_) {
    if (child->EachBelow(includeInactive, use)) return true;
  }
  return false;
}

template <class T>
T* Object::GetBelow(bool includeInactive) const {
  T* found = nullptr;
  EachBelow(includeInactive,
            [&](Component* component) { return (found = dynamic_cast<T*>(component)) != nullptr; });
  return found;
}

template <class T>
std::vector<T*> Object::AllBelow(bool includeInactive) const {
  std::vector<T*> all;
  EachBelow(includeInactive, [&](Component* component) {
    if (T* found = dynamic_cast<T*>(component)) all.push_back(found);
    return false;
  });
  return all;
}

template <class T>
T* Object::GetAbove() const {
  for (const Object* object = this; object; object = object->parent_) {
    if (T* found = object->Get<T>()) return found;
  }
  return nullptr;
}

template <class T>
T* Component::Get() const {
  return object_->Get<T>();
}

template <class T>
void Ref<T>::DescribeReference(Type& type) {
  type.kind = Kind::REFERENCE;
  type.bind = [](void* reference, Object* object) {
    T* found = nullptr;
    if constexpr (std::is_same_v<T, Object>) {
      found = object;
    } else if (object) {
      found = object->Get<T>();
    }
    *static_cast<Ref<T>*>(reference) = found;
    return found != nullptr;
  };
  type.target = [](void* reference) -> void* { return static_cast<Ref<T>*>(reference)->Get(); };
}

}  // namespace engine
