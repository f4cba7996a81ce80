#pragma once

#include "windows/reward/reward_show_window.h"

namespace Tamber {

// Shows what the player has just bought; it is his already. He may send it off to his purse at any time.
class ShoppingGetItemWindow : public RewardShowWindow, public Takes<ItemConfig> {
 public:
  COMPONENT(ShoppingGetItemWindow, RewardShowWindow)
  METHODS(ShoppingGetItemWindow, CloseBtnClick)

  void Init(ItemConfig config) override;
  void CloseBtnClick() { Close(); }
  void OnCloseBtnClick() override { Close(); }

 protected:
  void OnShown() override { tapArea->onClick.AddListener(this, &ShoppingGetItemWindow::CloseBtnClick); }
  void TakePlainly() override { Close(); }
  void Close() override;

 private:
  void SendCoinsHome(const Complete& landed);
};

}  // namespace Tamber
