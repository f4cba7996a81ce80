#pragma once

#include <memory>
#include <string_view>

#include "engine/drawing/pixels.h"

namespace engine {

// The picture in the bytes of a PNG file, or null.
std::unique_ptr<Pixels> ReadPng(std::string_view bytes);

}  // namespace engine
