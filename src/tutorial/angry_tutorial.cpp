#include "tutorial/angry_tutorial.h"

namespace Tamber::inline Scene::inline Tutorial {

void AngryTutorial::OnCreate() { instance = this; }

}  // namespace Tamber::inline Scene::inline Tutorial
