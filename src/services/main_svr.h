#pragma once

#include <vector>

#include "engine/types/instance.h"
#include "framework/names.h"

namespace Tamber {

class AbstractSvr;

// All services in their order: in it they start, and take turns in saving.
class MainSvr {
 public:
  static constexpr Instance<MainSvr> INSTANCE{};

  void Init();      // loads all records; the tables must be there
  void PostInit();  // from here on the services run
  void SaveAllDataRightNow();
  void NextSvrDoSave();
  bool HasInit() const { return hasInit; }

  // Ends the game in this process, when its objects are gone: so are the services, tables, listeners and the
  // connection to the saved game, and another game can start.
  static void Reset();

 private:
  void SelfInit();
  void SetGameRules();

  std::vector<AbstractSvr*> SVR_LIST;
  int curSaveSvrIndex = -1;
  bool hasInit = false;
};

}  // namespace Tamber
