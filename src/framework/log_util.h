#pragma once

#include "engine/platform/stack_trace.h"
#include "framework/names.h"

namespace Quillon {

// What the log tells of the calls that led to a line.
class LogUtil {
 public:
  static void SetStackTraceLogType(LogType logType, StackTraceLogType stackTraceLogType) {
    SetStackTrace(logType, stackTraceLogType);
  }
  static void SetStackTraceLogType(StackTraceLogType stackTraceLogType) {
    for (const EnumMember& kind : TypeOf<LogType>().members) {
      SetStackTrace(static_cast<LogType>(kind.number), stackTraceLogType);
    }
  }
};

}  // namespace Quillon
