#include "tutorial/angry_tutorial.h"

namespace Tamber {

void AngryTutorial::OnCreate() { instance = this; }

}  // namespace Tamber
