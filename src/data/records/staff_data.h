#pragma once

#include "data/enums/person_enums.h"

// What a showroom knows of its staff while it is open; never saved.
namespace Tamber {

struct WaiterData {
  WaiterStateEnum state = WaiterStateEnum::UNSET;
  WaiterAniEnum aniState = WaiterAniEnum::UNSET;
};

struct ChefData {
  int id = 0;  // the place in the kitchen, from 1
  bool isUnlock = false;
};

struct BbqDeskData {
  bool isUnlock = false;
  int sceneId = 0;  // chooses the desk's picture
};

}  // namespace Tamber
