#pragma once

#include "data/records/item_config.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_ad_bubble.h"

namespace Tamber {

// A merchant asks the player to watch his advertisement. A refusal earns a little, too; closed without an
// answer, he waits on.
class AdPeopleWindow : public WindowBase,
                       public Takes<Guest*, GuestAdBubble*, const AdPeopleConfig*>,
                       public IHasCloseBtn {
 public:
  Ref<LocalizationText> guestName, guestDescription;  // on his visiting card
  Ref<LocalizationText> askWordTxt;
  Ref<Label> rewardCoinText;
  Ref<Image> guestImg;
  Ref<Object> coinIconObj, diamondIconObj;
  COMPONENT(AdPeopleWindow, WindowBase, guestName, guestDescription, askWordTxt, rewardCoinText, guestImg,
            coinIconObj, diamondIconObj)
  METHODS(AdPeopleWindow, Accept, Reject)

  void Init(Guest* guest, GuestAdBubble* adBubble, const AdPeopleConfig* config) override;
  void OnCloseBtnClick() override { Close(); }

 protected:
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::NONE; }

 private:
  void Accept();  // the advertisement was watched
  void Reject();
  void PayAndLeave(const ItemConfig& reward);
  void Fly(const ItemConfig& reward, std::function<void()> complete);
  void GuestLeave();

  const AdPeopleConfig* adPeopleConfig = nullptr;
  ItemConfig acceptRewardItemConfig, rejectRewardItemConfig;
  Ref<Guest> targetGuest;
};

}  // namespace Tamber
