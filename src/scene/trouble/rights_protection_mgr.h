#pragma once

#include "scene/trouble/rights_protection_guest.h"

namespace Tamber {

// Brings a crying customer into the newest showroom now and then, but never past the secretary, nor while nobody is
// there to calm him.
class RightsProtectionMgr : public Component {
 public:
  inline static Ref<RightsProtectionMgr> instance;
  COMPONENT(RightsProtectionMgr, Component)

  void Init();
  void ShowRightsProtectionGuest();
  void HideRightsProtectionGuest();
  bool HaveGuest() const { return nowGuest != nullptr; }  // he goes with his showroom, too

  void OnCreate() override { instance = this; }

 private:
  void OnMainRefresh(int ms);

  std::int64_t curCdTimeAccumulationMs = 0;  // towards the next chance
  Ref<RightsProtectionGuest> nowGuest;
};

}  // namespace Tamber
