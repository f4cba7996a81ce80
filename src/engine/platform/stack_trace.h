#pragma once

#include "engine/platform/log.h"

namespace engine {

// Which of the calls that led to a line of the log are told with it: those of the program itself, or all.
ENUMERATION(StackTraceLogType, NONE, SCRIPT_ONLY, FULL)

// To find a trace out takes time, so only exceptions have one.
void SetStackTrace(LogType type, StackTraceLogType calls);
std::string TakeStackTrace(LogType type);

}  // namespace engine
