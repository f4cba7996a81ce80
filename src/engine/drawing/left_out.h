#pragma once

namespace engine {

// Whether the latest frame had to do without a picture that is not painted yet. Until it is there, the next
// frames do without it, too, instead of stopping to wait for it.
inline bool isPictureLeftOut = false;

}  // namespace engine
