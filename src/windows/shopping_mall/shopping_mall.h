#pragma once

#include "framework/window_base.h"
#include "windows/shopping_mall/buy_coin_item.h"

namespace Tamber {

// Sells packs of coins for diamonds.
class ShoppingMall : public WindowBase {
 public:
  Ref<BuyCoinItem> buyCoinItem;  // the look of a pack
  Ref<Object> buyCoinItemList;
  COMPONENT(ShoppingMall, WindowBase, buyCoinItem, buyCoinItemList)
  METHODS(ShoppingMall, CloseBtnClick)

  void OnStart() override { Init(); }
  void CloseBtnClick() { Close(); }

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::NONE; }

 private:
  void Init();
};

}  // namespace Tamber
