/*
 * Computes what is left of a boost on the wall clock.
 */
#include "data/records/buff_total_data.h"

#include "framework/date_util.h"

namespace Tamber {

std::int64_t BuffData::restTimeMsOutGame() const {
  // Not clamped: started at 1000 for 5000, it gives -1000 at 7000.
  return effectiveStartTimeMs + validityTimeMs - DateUtil::GetCurMillisecond();
}

}  // namespace Tamber
