#pragma once

#include "scene/trouble/harass_guest.h"

namespace Tamber {

class Table;

// Lets somebody sit down on the last car of the newest showroom that has a model, now and then. He stays
// until the player sends him away.
class HarassGuestMgr : public Component {
 public:
  inline static Ref<HarassGuestMgr> instance;
  COMPONENT(HarassGuestMgr, Component)

  void Init();
  void ShowHarassGuest();
  void HideHarassGuest();
  bool HaveGuest() const { return nowGuest != nullptr; }

  void OnCreate() override { instance = this; }

 private:
  void OnMainRefresh(int ms);
  void TutorialShowHarassGuest();
  void ShowHarassGuest(Table& stand);
  void LookAfterGuest();

  std::int64_t curCdTimeAccumulationMs = 0;  // towards the next chance
  Ref<HarassGuest> nowGuest;
};

}  // namespace Tamber
