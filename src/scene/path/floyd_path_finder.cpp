/*
 * Works out the shortest path between each two points ahead of time with the Floyd-Warshall
 * method, so that a later question costs two look-ups and an index. Init numbers the points, Join
 * enters the direct neighbours into the table of ways, Shorten improves it, and Append and
 * LeaveSeats turn each entry into a list of points. Both tables are laid out row by row, with the
 * start as row and the end as column.
 */
#include "scene/path/floyd_path_finder.h"

#include <algorithm>

#include "engine/platform/log.h"

namespace Tamber {

namespace {

std::string ToString(const PathPointList& path) {
  std::string text;
  for (const PathPoint* point : path) text += (text.empty() ? "" : ",") + point->ToString();
  return "[" + text + "]";
}

}  // namespace

void FloydPathFinder::Init(const PathPointList& pointList) {
  points = pointList;
  places.clear();
  for (std::size_t i = 0; i < points.size(); ++i) places.emplace(points[i], i);
  ways.assign(points.size() * points.size(), {});
  Join();
  Shorten();
  paths.clear();
  paths.reserve(ways.size());
  for (std::size_t from = 0; from < points.size(); ++from) {
    for (std::size_t to = 0; to < points.size(); ++to) {
      PathPointList path{points[from]};
      if (Append(from, to, path)) {
        LeaveSeats(path);
        paths.emplace_back(std::move(path));
      } else {
        // The empty entry keeps those after it at from * size + to, where GetPath looks for them.
        paths.emplace_back();
      }
    }
  }
}

void FloydPathFinder::Join() {
  constexpr float PARTS_OF_UNIT = 100;
  for (std::size_t from = 0; from < points.size(); ++from) {
    const Vec2 place = points[from]->GetRanPos();
    for (const PathPoint* neighbour : points[from]->canArrivedPointList) {
      const auto to = places.find(neighbour);
      // A neighbour outside Init's list has no index. The entry made below is one-way: the way
      // back needs the neighbour to list this point too.
      if (to == places.end()) continue;
      const auto distance = static_cast<int>((neighbour->GetRanPos() - place).Length() * PARTS_OF_UNIT);
      if (distance < 0) LogError("dis:{0} < 0", distance);
      WayOf(from, to->second) = {distance, static_cast<int>(to->second)};
    }
  }
}

void FloydPathFinder::Shorten() {
  // `via` must be the outermost loop, so that each round builds on ways over all earlier points.
  // With 0-1 at 100 and 1-2 at 150, round 1 gives 0-2 the entry {250, 1}.
  for (std::size_t via = 0; via < points.size(); ++via) {
    for (std::size_t from = 0; from < points.size(); ++from) {
      const int first = WayOf(from, via).distance;
      if (first == NO_WAY) continue;
      for (std::size_t to = 0; to < points.size(); ++to) {
        const int second = WayOf(via, to).distance;
        if (second == NO_WAY) continue;
        // Two large distances would overflow an int, hence 64 bits.
        const std::int64_t sum = std::int64_t{first} + second;
        if (sum > NO_WAY) {
          LogError("tmpDis:{0} < {1} or {2}", static_cast<int>(sum), first, second);
        } else if (Way& way = WayOf(from, to); sum < way.distance) {
          way = {static_cast<int>(sum), static_cast<int>(via)};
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
    path.push_back(points[to]);
    return true;
  }
  // Fills in both halves around `via`: for {250, 1} the path 0 grows by 1, then by 2.
  if (Append(from, static_cast<std::size_t>(via), path))
    return Append(static_cast<std::size_t>(via), to, path);
  LogError("can't find path between {0} and {1}, should never happen!", points[from]->ToString(),
           points[to]->ToString());
  return false;
}

void FloydPathFinder::LeaveSeats(PathPointList& path) const {
  const auto isSeat = [](const PathPoint* point) { return point->type == PathPointTypeEnum::TABLE_AROUND; };
  const auto complain = [&](const char* what) {
    LogError("find {0} TableAroundPoint. from:{1}->to:{2}, paath:{3}", what, path.front()->ToString(),
             path.back()->ToString(), ToString(path));
  };
  if (std::ranges::count_if(path, isSeat) > 2) complain("more than 2");
  // The size is tested first because with a single point begin() + 1 would lie behind end() - 1.
  if (path.size() > 2 && std::any_of(path.begin() + 1, path.end() - 1, isSeat)) complain("MIDDLE");
  // Comes last, as the messages above name both ends. The path from a seat to itself ends up
  // empty, but is not null.
  std::erase_if(path, isSeat);
}

const PathPointList* FloydPathFinder::GetPath(const PathPoint* from, const PathPoint* to) const {
  const auto start = places.find(from), end = places.find(to);
  if (start == places.end() || end == places.end()) return nullptr;
  const auto& path = paths[start->second * points.size() + end->second];
  return path ? &*path : nullptr;
}

}  // namespace Tamber
