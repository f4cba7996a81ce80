#pragma once

#include <vector>

#include "engine/platform/log.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll_view.h"
#include "framework/drag_listeners.h"
#include "shell/object_mgr.h"

// Virtualized lists, of any length, with views for only those items that are near the visible part. Views come from the
// object pool and go back to it.
namespace Quillon {

struct Padding {
  float left = 0, right = 0, top = 0, bottom = 0;
};

// The view of an item. Derive from it and show the data in UpdateData.
template <class T>
class ItemRender : public Component {
 public:
  FIELDS_OF(ItemRender, Component)

  virtual void UpdateData(const T& newData) { data = newData; }
  virtual void RemoveProcess() {}  // it goes back to the pool
  void Refresh() { UpdateData(data); }

 protected:
  T data{};
};

// An item, its place, and its view while it has one.
template <class T>
class ItemHolder {
 public:
  ItemHolder(T itemData, Vec2 itemSize, Object* parent, std::string type)
      : data(std::move(itemData)), size(itemSize), parentTransform(parent), renderType(std::move(type)) {}

  void Show() {
    if (render) return;
    Object* view = Tamber::ObjectMgr::instance->Get(renderType, parentTransform);
    if (!view) return;
    view->GetRect()->SetAnchoredPosition(pos);
    render = view->Get<ItemRender<T>>();
    render->UpdateData(data);
  }
  void Hide() {
    if (!render) return;
    Tamber::ObjectMgr::instance->Free(renderType, &render->GetObject());
    std::exchange(render, {})->RemoveProcess();
  }
  void Refresh() {
    if (render) render->Refresh();
  }
  void SetShown(bool shown) { shown ? Show() : Hide(); }

  T data;
  Vec2 size;
  Vec2 pos;  // anchored
  Ref<ItemRender<T>> render;

 private:
  Ref<Object> parentTransform;
  std::string renderType;  // the pool's name for the views
};

template <class T>
class ScrollList : public ScrollView {
 public:
  FIELDS_OF(ScrollList, ScrollView)
  MulticastEvent<> onScrollEvent;

  void Add(ItemHolder<T> itemHolder) { dataList.push_back(std::move(itemHolder)); }
  void Add(const T& data, int width, int height, const std::string& renderType) {
    Add({data, Vec2(static_cast<float>(width), static_cast<float>(height)), content, renderType});
  }
  void UpdatePadding(const Padding& padding, float itemPadding) {
    listPadding = padding;
    itemSpacing = itemPadding;
  }
  void RefreshItem() {
    for (ItemHolder<T>& item : dataList) item.Refresh();
  }
  void HideAll() {
    for (ItemHolder<T>& item : dataList) item.Hide();
  }
  ItemRender<T>* GetRender(int index) const { return dataList.at(static_cast<std::size_t>(index)).render; }
  void ScrollTo(int index) {
    LogInfo("target idx:{0}", index);
    SetNormalizedPosition({static_cast<float>(index) / static_cast<float>(dataList.size()), 0});
  }
  void OnScroll(Vec2 pos) {
    if (dataList.empty() || pos == lastPos) return;
    onScrollEvent.Invoke();
    lastPos = pos;
    FindVisitable(pos);
    UpdateVisitable();
    ProcessOnScroll(pos, content->GetRect()->GetSize().y - ViewSize().y);
  }

  // For those who hand drags on that began elsewhere.
  void OnBeginDrag(const DragPos& dragPos) { OnDragBegin(dragPos.pointerEventData); }
  void OnDrag(const DragPos& dragPos) { OnDragMove(dragPos.pointerEventData); }
  void OnEndDrag(const DragPos& dragPos) { OnDragEnd(dragPos.pointerEventData); }

  void OnCreate() override { onValueChanged.AddListener(this, &ScrollList::OnScroll); }
  // Happens by itself soon after something was added; call it when the views are needed at once.
  void OnFixedStep() override {
    if (dataList.empty()) return;
    UpdateLayout();
    UpdateVisitable();
  }

 protected:
  virtual void UpdateLayout() = 0;              // gives each item its place, and the content its size
  virtual void UpdateVisitable() = 0;           // shows and hides
  virtual void FindVisitable(Vec2 scroll) = 0;  // which part of the content is seen, and half an item more

  virtual void ProcessOnScroll(Vec2 /*pos*/, float /*scrollHeight*/) {}

  Vec2 ViewSize() const { return GetObject().GetRect()->GetSize(); }

  std::vector<ItemHolder<T>> dataList;
  Padding listPadding;
  float itemSpacing = 10;
  Vec2 lastPos{-1, -1};
};

template <class T>
class ScrollListHorizontal : public ScrollList<T> {
 public:
  FIELDS_OF(ScrollListHorizontal, ScrollList<T>)

  void OnCreate() override {
    ScrollList<T>::OnCreate();
    maxVisitableX = this->ViewSize().x;
  }

 protected:
  void UpdateLayout() override {
    const Vec2 first = this->dataList.front().size;
    float x = this->listPadding.left + first.x / 2;
    for (ItemHolder<T>& item : this->dataList) {
      item.pos = {x, -(this->listPadding.top + first.y / 2)};
      x += item.size.x + this->itemSpacing;
    }
    this->content->GetRect()->SetSize({x - first.x / 2 + this->listPadding.right,
                                       this->listPadding.top + this->listPadding.bottom + first.y});
  }
  void FindVisitable(Vec2 scroll) override {
    const float view = this->ViewSize().x, half = this->dataList.front().size.x / 2;
    const float offset = scroll.x * (this->content->GetRect()->GetSize().x - view);
    minVisitableX = offset - half;
    maxVisitableX = offset + view + half;
  }
  void UpdateVisitable() override {
    for (ItemHolder<T>& item : this->dataList) {
      item.SetShown(minVisitableX <= item.pos.x && item.pos.x <= maxVisitableX);
    }
  }

 private:
  float minVisitableX = 0, maxVisitableX = 0;
};

template <class T>
class ScrollListVertical : public ScrollList<T> {
 public:
  FIELDS_OF(ScrollListVertical, ScrollList<T>)

  void OnCreate() override {
    ScrollList<T>::OnCreate();
    maxVisitableY = this->ViewSize().y;
  }

 protected:
  void UpdateLayout() override {
    float sum = 0;
    for (ItemHolder<T>& item : this->dataList) {
      item.pos = {0, sum + this->listPadding.bottom};
      sum += item.size.y + this->itemSpacing;
    }
    this->content->GetRect()->SetSize(
        {this->listPadding.left + this->listPadding.right + this->dataList.front().size.x,
         sum + this->listPadding.top + this->listPadding.bottom});
  }
  void FindVisitable(Vec2 scroll) override {
    const float view = this->ViewSize().y, half = this->dataList.front().size.y / 2;
    const float offset = scroll.y * (this->content->GetRect()->GetSize().y - view);
    minVisitableY = offset - half;
    maxVisitableY = offset + view + half;
  }
  void UpdateVisitable() override {
    constexpr float MORE_ABOVE = 300;
    for (ItemHolder<T>& item : this->dataList) {
      const float top = item.pos.y + item.size.y;
      item.SetShown(minVisitableY <= top && top <= maxVisitableY + MORE_ABOVE);
    }
  }

 private:
  float minVisitableY = 0, maxVisitableY = 0;
};

}  // namespace Quillon
