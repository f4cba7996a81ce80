#pragma once

#include <string>

#include "engine/types/fields.h"

namespace Tamber {

// What friends see of a shared game.
struct ShareInfo {
  std::string title;
  std::string description;
  std::string url;
  FIELDS(ShareInfo, title, description, url)
};

}  // namespace Tamber
