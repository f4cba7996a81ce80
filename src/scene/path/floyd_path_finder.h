#pragma once

#include <optional>
#include <unordered_map>

#include "scene/path/path_point.h"

namespace Tamber {

// Finds the shortest way between any two points once, when a showroom opens, so that nobody has to think
// while walking.
class FloydPathFinder {
 public:
  void Init(const PathPointList& pointList);
  // Null where no way leads. Seats are not part of it: it ends, or begins, on the walkway beside them.
  const PathPointList* GetPath(const PathPoint* from, const PathPoint* to) const;
  std::size_t Size() const { return points.size(); }

 private:
  static constexpr int NO_WAY = 2147483647;
  struct Way {
    int distance = NO_WAY;  // hundredths of a unit
    int via = -1;           // a point between; the end itself where both are neighbours
  };

  Way& WayOf(std::size_t from, std::size_t to) { return ways[from * points.size() + to]; }
  void Join();
  void Shorten();
  bool Append(std::size_t from, std::size_t to, PathPointList& path);
  void LeaveSeats(PathPointList& path) const;

  PathPointList points;
  std::unordered_map<const PathPoint*, std::size_t> places;
  std::vector<Way> ways;
  std::vector<std::optional<PathPointList>> paths;
};

}  // namespace Tamber
