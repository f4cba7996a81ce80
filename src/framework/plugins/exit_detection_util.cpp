/*
 * Runs the stored action in each frame that finds input.back set; without an action nothing
 * happens.
 */
#include "framework/plugins/exit_detection_util.h"

#include "engine/input/input.h"

namespace Quillon::inline Util {

void ExitDetectionUtil::OnFrame() {
  if (input.back && onExistDetectAction) onExistDetectAction();
}

}  // namespace Quillon::inline Util
