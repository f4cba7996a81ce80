#pragma once

#include <fmt/core.h>

#include <functional>
#include <string>
#include <vector>

#include "engine/types/fields.h"

namespace engine {

ENUMERATION(LogType, ERROR, ASSERT, WARNING, LOG, EXCEPTION)

// Writes one line to the log: to standard output (unless switched off), where only its beginning is shown,
// and to every sink. What the threads in the background have to say is written by FlushLog, so that sinks
// need not expect it at any time.
void WriteLog(LogType type, const std::string& message, const std::string& stackTrace = {});
void FlushLog();  // called in every frame

// Texts carry numbered placeholders: LogInfo("path:{0} not exist", path).
template <class... Args>
void LogInfo(fmt::format_string<Args...> text, Args&&... args) {
  WriteLog(LogType::LOG, fmt::format(text, std::forward<Args>(args)...));
}
// What holds for the whole run, and need not be said again.
void LogInfoOnce(const std::string& message);
template <class... Args>
void LogWarning(fmt::format_string<Args...> text, Args&&... args) {
  WriteLog(LogType::WARNING, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void LogError(fmt::format_string<Args...> text, Args&&... args) {
  WriteLog(LogType::ERROR, fmt::format(text, std::forward<Args>(args)...));
}

// A production build switches the whole log off: neither output nor sinks get anything.
void EnableLog(bool enabled);

// Receives every log line for as long as it lives.
class LogSink {
 public:
  using Receiver =
      std::function<void(LogType type, const std::string& message, const std::string& stackTrace)>;
  explicit LogSink(Receiver receiver);
  ~LogSink();
  LogSink(const LogSink&) = delete;
  LogSink& operator=(const LogSink&) = delete;

  Receiver receive;
};

// Keeps the lines that are written while it lives; for tests.
class LogRecord {
 public:
  std::vector<std::string> lines;
  bool Has(std::string_view part) const;

 private:
  LogSink sink_{
      [this](LogType, const std::string& message, const std::string&) { lines.push_back(message); }};
};

}  // namespace engine
