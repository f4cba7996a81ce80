#include "engine/platform/tell_user.h"

#include <iostream>

#include "engine/platform/log.h"

namespace engine {

void TellUser(const std::string& message) {
  WriteLog(LogType::ERROR, message);
  std::cerr << message << std::endl;
}

}  // namespace engine
