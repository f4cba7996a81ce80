#pragma once

#include <string>

#include "engine/drawing/sprite.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"

namespace Tamber {

// An offer of the bank. It looks at itself again every second, and whenever the diamonds or the day change; its
// button is grey while it can't be had, and a lock hangs on its picture before the showroom that brings it.
class BankItem : public Component {
 public:
  Sprite* btnEnableImg = nullptr;
  Sprite* btnDisableImg = nullptr;
  Ref<Image> btnBgImg;
  Ref<Object> itemImg;  // from where coins and diamonds fly
  Ref<Object> lockImg;
  FIELDS_OF(BankItem, Component, btnEnableImg, btnDisableImg, btnBgImg, itemImg, lockImg)
  METHODS(BankItem, OnBuyBtnClick)

  void OnStart() override;

 protected:
  virtual void RefreshView() = 0;
  virtual void OnBuyBtnClick() = 0;

  void SetCanBuy(bool canBuy) { btnBgImg->SetSprite(canBuy ? btnEnableImg : btnDisableImg); }
  void ShakeHead();                                              // the answer to who can't pay
  static bool IsLocked(int sceneId);                             // before that showroom is open
  static bool ExplainLock(int sceneId, const std::string& tip);  // the same, and tells the player why
  // How many purchases are left today: "1/2", or a red 0 for an offer that can't be had.
  static void ShowRest(LocalizationText& text, int rest, int limit, bool canHave);
  void CloseBank();
};

}  // namespace Tamber
