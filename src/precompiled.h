// What nearly every source uses, compiled once. No source may count on it: each includes what it needs.
#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <ranges>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/objects/object.h"
#include "engine/platform/log.h"
#include "engine/types/fields.h"
#include "engine/types/geometry.h"
#include "engine/types/multicast_event.h"
