#include "engine/platform/network.h"

#include <ifaddrs.h>
#include <net/if.h>

namespace engine {

bool IsNetworkReachable() {
  ifaddrs* all = nullptr;
  if (getifaddrs(&all) != 0) return true;  // nobody knows
  bool isReachable = false;
  for (const ifaddrs* each = all; each; each = each->ifa_next) {
    const bool isConnected = (each->ifa_flags & IFF_UP) && (each->ifa_flags & IFF_RUNNING);
    if (isConnected && !(each->ifa_flags & IFF_LOOPBACK)) isReachable = true;
  }
  freeifaddrs(all);
  return isReachable;
}

}  // namespace engine
