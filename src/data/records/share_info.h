#pragma once

#include <string>

#include "engine/types/fields.h"

namespace Tamber::inline Model {

// What friends see of a shared game.
struct ShareInfo {
  std::string title;
  std::string description;
  std::string url;
  FIELDS(ShareInfo, title, description, url)
};

}  // namespace Tamber::inline Model
