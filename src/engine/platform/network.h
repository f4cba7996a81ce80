#pragma once

namespace engine {

// Whether the device has any way out, such as a cable or a wireless network that it has joined.
bool IsNetworkReachable();

}  // namespace engine
