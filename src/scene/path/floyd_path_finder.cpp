#include "scene/path/floyd_path_finder.h"

#include <algorithm>

#include "engine/platform/log.h"

namespace Tamber {

void FloydPathFinder::Init(const PathPointList& pointList) {
  points_ = pointList;
  places_.clear();
  for (std::size_t i = 0; i < points_.size(); ++i) places_.emplace(points_[i], i);
  ways_.assign(points_.size() * points_.size(), {});
  Join();
  Shorten();
  paths_.clear();
  paths_.reserve(ways_.size());
  for (std::size_t from = 0; from < points_.size(); ++from) {
    for (std::size_t to = 0; to < points_.size(); ++to) {
      PathPointList path{points_[from]};
      if (Append(from, to, path)) {
        LeaveSeats(path);
        paths_.emplace_back(std::move(path));
      } else {
        paths_.emplace_back();
      }
    }
  }
}

void FloydPathFinder::Join() {
  constexpr float PARTS_OF_UNIT = 100;
  for (std::size_t from = 0; from < points_.size(); ++from) {
    const Vec2 place = points_[from]->GetRanPos();
    for (const PathPoint* neighbour : points_[from]->canArrivedPointList) {
      const auto to = places_.find(neighbour);
      if (to == places_.end()) continue;
      const float distance = (neighbour->GetRanPos() - place).Length();
      WayOf(from, to->second) = {static_cast<int>(distance * PARTS_OF_UNIT), static_cast<int>(to->second)};
    }
  }
}

void FloydPathFinder::Shorten() {
  for (std::size_t via = 0; via < points_.size(); ++via) {
    for (std::size_t from = 0; from < points_.size(); ++from) {
      const int first = WayOf(from, via).distance;
      if (first == NO_WAY) continue;
      for (std::size_t to = 0; to < points_.size(); ++to) {
        const int second = WayOf(via, to).distance;
        Way& way = WayOf(from, to);
        if (second < NO_WAY - first && first + second < way.distance) {
          way = {first + second, static_cast<int>(via)};
        }
      }
    }
  }
}

// Lengthens a path that ends with `from`, so that it ends with `to`.
bool FloydPathFinder::Append(std::size_t from, std::size_t to, PathPointList& path) {
  if (from == to) return true;
  const int via = WayOf(from, to).via;
  if (via == -1) return false;
  if (static_cast<std::size_t>(via) == to) {
    path.push_back(points_[to]);
    return true;
  }
  return Append(from, static_cast<std::size_t>(via), path) && Append(static_cast<std::size_t>(via), to, path);
}

void FloydPathFinder::LeaveSeats(PathPointList& path) const {
  const auto isSeat = [](const PathPoint* point) { return point->type == PathPointTypeEnum::TABLE_AROUND; };
  if (path.size() > 2 && std::any_of(path.begin() + 1, path.end() - 1, isSeat)) {
    LogError("find MIDDLE TableAroundPoint. from:{0}->to:{1}", path.front()->ToString(),
             path.back()->ToString());
  }
  std::erase_if(path, isSeat);
}

const PathPointList* FloydPathFinder::GetPath(const PathPoint* from, const PathPoint* to) const {
  const auto start = places_.find(from), end = places_.find(to);
  if (start == places_.end() || end == places_.end()) return nullptr;
  const auto& path = paths_[start->second * points_.size() + end->second];
  return path ? &*path : nullptr;
}

}  // namespace Tamber
