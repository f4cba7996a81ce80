#include "engine/platform/stack_trace.h"

#include <execinfo.h>

#include <array>
#include <cstdlib>

namespace engine {

namespace {

std::array<StackTraceLogType, 5> wantedTraces{};  // by kind of line

}  // namespace

void SetStackTrace(LogType type, StackTraceLogType calls) {
  wantedTraces[static_cast<std::size_t>(type)] = calls;
}

std::string TakeStackTrace(LogType type) {
  const StackTraceLogType wanted = wantedTraces[static_cast<std::size_t>(type)];
  if (type != LogType::EXCEPTION || wanted == StackTraceLogType::NONE) return {};
  constexpr int DEEPEST = 32, OWN = 2;  // the first calls are those of the log
  void* calls[DEEPEST];
  const int count = backtrace(calls, DEEPEST);
  char** names = backtrace_symbols(calls, count);
  const std::string own = names[OWN - 1], program = own.substr(0, own.find('('));
  std::string trace;
  for (int i = OWN; i < count; ++i) {
    const std::string name = names[i];
    if (wanted == StackTraceLogType::FULL || name.starts_with(program)) trace += name + "\n";
  }
  std::free(names);
  return trace;
}

}  // namespace engine
