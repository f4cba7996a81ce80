#pragma once

#include <string>
#include <vector>

#include "engine/platform/log.h"

// The names of the events that were reported for analysis, as the log has them.
inline std::vector<std::string> ReportedEvents(const engine::LogRecord& log) {
  std::vector<std::string> events;
  for (const std::string& line : log.lines) {
    const std::size_t start = line.find("LogEvent=[");
    if (start != std::string::npos) events.push_back(line.substr(start + 10, line.find(']') - start - 10));
  }
  return events;
}
