#pragma once

#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "data/lookup.h"
#include "framework/extend_util.h"

namespace Tamber {

// Chooses what somebody says. All lines come equally often and in no order, but one that has just been heard rests
// until most others have had their turn. Null when there is nothing to say.
template <class Line>
const Line* DrawFreshLine(std::vector<const Line*> lines) {
  static std::map<std::string, int> lastTurns;  // by the line's content; 0 for never
  static int turn = 0;
  ExtendUtil::Shuffle(lines);
  std::ranges::stable_sort(lines, {}, [](const Line* line) { return lastTurns[line->content]; });
  lines.resize((lines.size() + 2) / 3);  // the third that has rested longest
  const Line* line = RandomOf(lines);
  if (line) lastTurns[line->content] = ++turn;
  return line;
}

template <class Line>
const Line* DrawFreshLine(const std::vector<Line>& lines) {
  return DrawFreshLine(FilterBy(lines, [](const Line&) { return true; }));
}

}  // namespace Tamber
