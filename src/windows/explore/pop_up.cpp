#include "windows/explore/pop_up.h"

#include "engine/time/tween_functions.h"
#include "framework/names.h"

namespace Tamber {

void PopUp(Object& button, float delay) {
  button.SetLocalScale({0, 0, 1});
  const auto jump = tween::MakeSequence(&button);
  jump->Insert(delay, tween::Scale(&button, 1.3f, 0.25f)->SetEase(Ease::IN_OUT_SINE));
  jump->Append(tween::Scale(&button, 1, 0.1f));
}

}  // namespace Tamber
