#include "shell/start_refusal.h"

#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/platform/tell_user.h"
#include "engine/program/program.h"
#include "framework/storage_config.h"

namespace Tamber {

void StartRefusal::Show(Reason theReason) {
  Object* page = World::Current().Find("page");
  if (auto* refusal = Instantiate<StartRefusal>("Prefab/Window/StartRefusal", page)) refusal->Init(theReason);
}

void StartRefusal::Init(Reason theReason) {
  constexpr double LONG_ENOUGH_TO_READ = 8;
  reason = theReason;
  const bool isInUse = reason == IN_USE;
  title->SetKeyWithParam(isInUse ? "start_in_use_title" : "start_cannot_open_title");
  text->SetKeyWithParam(isInUse ? "start_in_use_text" : "start_cannot_open_text");
  folder->SetText(isInUse ? "" : StorageConfig::ShownFolder());
  TellUser(isInUse ? "The game is open already." : "The saved game can't be opened: " + folder->text);
  if (isInUse) CallLater(LONG_ENOUGH_TO_READ, [this] { Quit(); });
}

void StartRefusal::Quit() { QuitProgram(reason); }

}  // namespace Tamber
