#pragma once

#include <vector>

#include "engine/types/instance.h"
#include "framework/names.h"

namespace Tamber {

class AbstractSvr;

// All services in their order, in which they start.
//
// What one moment has changed is on the disk as a whole or not at all: money and what it bought stand in several
// records, which are always saved together.
class MainSvr {
 public:
  static constexpr Instance<MainSvr> INSTANCE{};

  void Init();      // loads all records; the tables must be there
  void PostInit();  // from here on the services run
  void SaveAllDataRightNow();
  void NextSvrDoSave();  // a service's turn; the first one's begins a round, which saves all that has changed
  // For what can't be paid again, like diamonds and advertisements: it is safe before the player sees it.
  void SaveBeforeDrawing();
  bool HasInit() const { return hasInit; }

  // Ends the game in this process, when its objects are gone: so are the services, tables, listeners and the
  // connection to the saved game, and another game can start.
  static void Reset();

 private:
  void SelfInit();
  void SetGameRules();
  void SaveChanges();
  static bool SaveInTransaction(const std::vector<AbstractSvr*>& services);

  std::vector<AbstractSvr*> SVR_LIST;
  int curSaveSvrIndex = -1;
  bool hasInit = false;
};

}  // namespace Tamber
