/*
 * Keeps the object tree in step as it changes: who owns whom, what is active and where everything
 * stands. Places are lazy: setters mark an object and all below it as moved, and ToWorld works the
 * place out when it is next asked for. Activity goes down at once: UpdateActive wakes or puts to
 * sleep the object's own components, then its children. The steps called on the way may change the
 * tree, so the loops there are written to bear that.
 */
#include "engine/objects/object.h"

#include <algorithm>
#include <cmath>
#include <deque>

#include "engine/objects/freeze.h"
#include "engine/objects/world.h"
#include "engine/time/game_time.h"
#include "engine/ui/rect.h"

namespace engine {

namespace {

// What turns about the axes of the screen is seen ever more from its edge.
Vec2 FindSeenScale(const Vec3& rotation, const Vec3& scale) {
  // A turn of 60 degrees about y halves the width, as its cosine is 0.5; one about x does the same
  // to the height.
  if (rotation.x == 0 && rotation.y == 0) return scale;
  constexpr float RADIAN = 0.017453292f;
  return {scale.x * std::cos(rotation.y * RADIAN), scale.y * std::cos(rotation.x * RADIAN)};
}

}  // namespace

Object::Object() = default;
// The set of frozen objects holds bare addresses, so a new object at this one's address would
// otherwise start out frozen.
Object::~Object() { Freeze(*this, false); }

Rect* Object::MakeRect() {
  if (!rect_) {
    rect_ = std::make_unique<Rect>(*this);
    rect_->Refit();
  }
  return rect_.get();
}

std::size_t Object::SiblingIndex() const {
  if (!parent_) return 0;
  auto place = std::ranges::find(parent_->children_, this, &std::unique_ptr<Object>::get);
  return static_cast<std::size_t>(place - parent_->children_.begin());
}

void Object::SetSiblingIndex(std::size_t index) {
  auto& siblings = parent_->children_;
  // Of A B C D, moving A to 2 gives B C A D, and moving D to 1 gives A D B C. Too large an index
  // means the last place.
  auto from = siblings.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
  auto to = siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size() - 1));
  if (from < to) {
    std::rotate(from, from + 1, to + 1);
  } else {
    std::rotate(to, from, from + 1);
  }
}

void Object::SetParent(Object* parent, bool keepWorld) {
  if (!parent) parent = World::Current().scene_;
  const Vec3 world = Position();
  const Vec2 anchored = rect_ ? rect_->GetAnchoredPosition() : Vec2();
  if (parent != parent_) {
    if (rect_) rect_->TellParent();
    auto& siblings = parent_->children_;
    auto place = siblings.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
    // Taken out before the erase, which would otherwise destroy the object.
    std::unique_ptr<Object> self = std::move(*place);
    siblings.erase(place);
    parent->children_.push_back(std::move(self));
    parent_ = parent;
  }
  // MarkMoved stops at a mark that is already set, so it is cleared first.
  moved_ = false;
  MarkMoved();
  if (rect_) {
    rect_->Refit();
    rect_->SetAnchoredPosition(anchored);
    rect_->TellParent();
  }
  if (keepWorld) SetPosition(world);
  // Last, as this may run the components' steps, which then find the new parent and place.
  UpdateActive(parent->activeInTree_);
}

bool Object::IsBelow(const Object* ancestor) const {
  for (const Object* object = this; object; object = object->parent_) {
    if (object == ancestor) return true;
  }
  return false;
}

Object* Object::AddChild(std::string childName) { return World::Current().Make(std::move(childName), this); }

Object* Object::Find(std::string_view wanted) {
  std::deque<Object*> next{this};
  while (!next.empty()) {
    Object* object = next.front();
    next.pop_front();
    if (object->name == wanted) return object;
    for (const auto& child : object->children_) next.push_back(child.get());
  }
  return nullptr;
}

// An empty path gives the object itself, and going above the root gives null. Each step takes the
// first child of that name; a twin is not tried when the rest of the path fails.
Object* Object::FindPath(std::string_view path) {
  Object* object = this;
  while (object && !path.empty()) {
    const std::size_t end = path.find('/');
    const std::string_view step = path.substr(0, end);
    path = end == std::string_view::npos ? std::string_view() : path.substr(end + 1);
    if (step == "..") {
      object = object->parent_;
      continue;
    }
    auto child = std::ranges::find_if(object->children_, [&](const auto& c) { return c->name == step; });
    object = child == object->children_.end() ? nullptr : child->get();
  }
  return object;
}

std::string Object::Path() const {
  // The root and the two holders below it are the world's own.
  if (!parent_ || !parent_->parent_ || !parent_->parent_->parent_) return name;
  return parent_->Path() + "/" + name;
}

void Object::Destroy() {
  if (destroyed_) return;
  destroyed_ = true;
  World::Current().destroyed_.push_back(this);
}

void Object::SetActive(bool active) {
  if (active_ == active) return;
  active_ = active;
  if (rect_) rect_->TellParent();
  if (parent_) UpdateActive(parent_->activeInTree_);
}

void Object::UpdateActive(bool parentActive) {
  const bool active = parentActive && active_;
  // Switching on an object below an inactive one ends here: only active_ has changed, and the
  // children stay as they are.
  if (active == activeInTree_) return;
  activeInTree_ = active;
  if (active) {
    Wake();
  } else {
    Sleep();
  }
  // A step may add, move or switch off children; those that are no longer here have been seen to already.
  std::vector<Ref<Object>> below;
  for (const auto& child : children_) below.emplace_back(child.get());
  for (const Ref<Object>& child : below) {
    // activeInTree_ is read anew for each child, as a step may have switched this object
    // meanwhile.
    if (child && child->parent_ == this) child->UpdateActive(activeInTree_);
  }
}

void Object::Wake() {
  // By index, since a step may add components and so move the vector's storage. created_ is set
  // before OnCreate, so that a nested Wake doesn't call it again.
  for (std::size_t i = 0; i < components_.size() && activeInTree_; ++i) {
    Component* component = components_[i].get();
    if (!component->created_) {
      component->created_ = true;
      component->OnCreate();
    }
    if (component->enabled && activeInTree_) World::Current().Enter(component);
  }
}

void Object::Sleep() {
  for (std::size_t i = 0; i < components_.size(); ++i) {
    World::Current().Leave(components_[i].get());
    components_[i]->StopRoutines();
  }
}

void Object::TellDestroyed() {
  destroyed_ = true;
  for (std::size_t i = 0; i < children_.size(); ++i) children_[i]->TellDestroyed();
  for (std::size_t i = 0; i < components_.size(); ++i) {
    if (components_[i]->created_) components_[i]->OnDestroy();
  }
}

void Object::SetLayerBelow(int layer) {
  layer_ = layer;
  for (const auto& child : children_) child->SetLayerBelow(layer);
}

void Object::SetLocalPosition(const Vec3& position) {
  position_ = position;
  MarkMoved();
}

void Object::SetLocalRotation(const Vec3& rotation) {
  rotation_ = rotation;
  MarkMoved();
}

void Object::SetLocalScale(const Vec3& scale) {
  scale_ = scale;
  MarkMoved();
}

void Object::MarkMoved() {
  if (moved_) return;  // then all below are marked too
  moved_ = true;
  for (const auto& child : children_) child->MarkMoved();
}

const Affine& Object::ToWorld() const {
  if (moved_) {
    const Affine local = Affine::Of(position_, rotation_.z, FindSeenScale(rotation_, scale_));
    const Affine place = parent_ ? parent_->ToWorld() * local : local;
    // Only a real change counts: x set from 5 to 9 and back before anyone asks leaves latestMove_
    // as it was.
    if (place != toWorld_) latestMove_ = gameTime.frame;
    toWorld_ = place;
    moved_ = false;
  }
  return toWorld_;
}

Vec3 Object::Position() const {
  const Affine& place = ToWorld();
  float z = 0;
  // Affine is flat, so depth is simply summed: 2 in the parent and 3 here give 5, whatever the
  // parent's scale.
  for (const Object* object = this; object; object = object->parent_) z += object->position_.z;
  return {place.tx, place.ty, z};
}

void Object::SetPosition(const Vec3& position) {
  if (!parent_) return SetLocalPosition(position);
  const Vec2 local = parent_->ToWorld().Inverse() * position;
  SetLocalPosition({local.x, local.y, position.z - parent_->Position().z});
}

Component* Object::Add(const ComponentKind& kind) {
  Component* component = components_.emplace_back(kind.make()).get();
  // Both are set before OnCreate can run, which may use them. On an inactive object OnCreate waits
  // for Wake.
  component->object_ = this;
  component->kind_ = &kind;
  if (kind.needsRect) MakeRect();
  if (activeInTree_) {
    component->created_ = true;
    component->OnCreate();
    if (component->enabled && activeInTree_) World::Current().Enter(component);
  }
  return component;
}

}  // namespace engine
