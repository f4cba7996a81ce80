#pragma once

#include <vector>

#include "engine/objects/object.h"
#include "engine/ui/rect.h"

namespace engine {

ENUMERATION(Arrangement, ROW, COLUMN, GRID)

// Arranges its active children, in their order, before the next picture, or at once with Rebuild. A grid
// fills its rows from the left; a row and a column put their children side by side at their own sizes.
class LayoutGroup : public Component, public Rect::Arranger {
 public:
  static constexpr bool NEEDS_RECT = true;

  Arrangement arrangement = Arrangement::ROW;
  Vec2 spacing;
  Box padding;  // left, bottom, right, top
  // Where the children stand in the room that is left: 0 is left or bottom, 1 right or top.
  Vec2 align{0.5f, 0.5f};
  Vec2 cellSize;           // GRID: all children get this size
  int columns = 0;         // GRID: 0 for as many as fit
  bool fitsWidth = false;  // takes the width, or height, that the children need
  bool fitsHeight = false;
  SHARED_COMPONENT(LayoutGroup, Component, arrangement, spacing, padding, align, cellSize, columns, fitsWidth,
                   fitsHeight)

  void Rebuild();

  void ChildrenChanged() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  Vec2 PlaceInLine(const std::vector<Rect*>& children, std::vector<Vec2>& centers) const;
  Vec2 PlaceInGrid(const std::vector<Rect*>& children, std::vector<Vec2>& centers) const;

  bool isDirty_ = false;
  bool isPlacing_ = false;
};

}  // namespace engine
