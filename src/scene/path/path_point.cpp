/*
 * Turns the place and name of a waypoint object into its kind and grid numbers, and decides from
 * these which waypoints are neighbours. OnCreate does the reading once; CheckCanArriveByRowOrCol
 * then compares two points that have been read. Numbers that could not be read stay at -1, which
 * IsSame matches with nothing.
 */
#include "scene/path/path_point.h"

#include <charconv>
#include <cstdlib>
#include <optional>

#include "data/constants/table_module_config.h"
#include "engine/platform/log.h"

namespace Tamber {

const ComponentRegistration<PathPoint> PathPoint::registration;

namespace {

struct TwoTexts {
  std::string_view first, second;
};

std::optional<TwoTexts> SplitInTwo(std::string_view text, char separator) {
  const std::size_t at = text.find(separator);
  // Exactly one separator is allowed: "3.2" gives "3" and "2", while "32" and "3.2.1" give
  // nothing.
  if (at == std::string_view::npos || text.find(separator, at + 1) != std::string_view::npos) {
    LogError("str:{0}, split:{1} is invalid", text, separator);
    return std::nullopt;
  }
  return TwoTexts{text.substr(0, at), text.substr(at + 1)};
}

// Reads a number; a text that is none leaves the old one.
void ReadNumber(std::string_view text, int& number) {
  // Goes through a local, since "12a" is read as 12 before the check for leftover text turns it
  // down.
  int read = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), read);
  if (error == std::errc{} && end == text.data() + text.size()) {
    number = read;
  } else {
    LogError("\"{0}\" in the name of a waypoint is no number", text);
  }
}

void ReadTwoNumbers(std::string_view text, int& first, int& second) {
  if (const auto parts = SplitInTwo(text, '.')) {
    ReadNumber(parts->first, first);
    ReadNumber(parts->second, second);
  }
}

bool IsSame(int a, int b) { return a != -1 && a == b; }

}  // namespace

void PathPoint::OnCreate() {
  const Object* holder = GetObject().GetParent();
  // The holders must stand side by side in the order of the enumeration, and each point needs a
  // parent.
  type = static_cast<PathPointTypeEnum>(holder->SiblingIndex());
  pointId = static_cast<int>(GetObject().SiblingIndex());
  const std::string& name = GetObject().name;
  if (type == PathPointTypeEnum::MAIN_PATH) {
    ReadTwoNumbers(name, row, col);
  } else if (type == PathPointTypeEnum::TABLE_AROUND) {
    // "3.2_1.2" gives row 3, column 2, table 1 and seat order 2.
    const auto parts = SplitInTwo(name, '_');
    if (!parts) return;
    ReadTwoNumbers(parts->first, row, col);
    ReadTwoNumbers(parts->second, canArrivedTableId, canArrivedSeatOrderInTable);
    TableModuleConfig::TableIdAndSeatOrderInTableToSeatId(canArrivedTableId, canArrivedSeatOrderInTable,
                                                          canArrivedSeatIdInScene);
  }
}

bool PathPoint::CheckSameRowAndCol(const PathPoint& another) const {
  return IsSame(row, another.row) && IsSame(col, another.col);
}

bool PathPoint::CheckCanArriveByRowOrCol(const PathPoint* another) const {
  using enum PathPointTypeEnum;
  if (!another || type == KEY || another->type == KEY) return false;
  if (type == TABLE_AROUND && another->type == TABLE_AROUND) return false;
  // A seat joins the walkway only at the very spot it shares with it, never from the next one.
  if (type != another->type) return CheckSameRowAndCol(*another);
  // 3.2 joins 3.3, but neither 3.4 nor, across the corner, 4.3.
  if (IsSame(row, another->row)) return std::abs(col - another->col) < 2;
  return IsSame(col, another->col) && std::abs(row - another->row) < 2;
}

}  // namespace Tamber
