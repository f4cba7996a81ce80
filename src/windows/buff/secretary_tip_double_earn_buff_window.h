#pragma once

#include "windows/buff/double_earn_buff_window.h"

namespace Tamber {

// The same boost, as an idea of the secretary's. It is never free.
class SecretaryTipDoubleEarnBuffWindow : public DoubleEarnBuffWindow {
 public:
  COMPONENT(SecretaryTipDoubleEarnBuffWindow, DoubleEarnBuffWindow)

 protected:
  const Boost& GetBoost() const override {
    static const Boost BOOST = [this] {
      Boost paid = DoubleEarnBuffWindow::GetBoost();
      paid.isFirstTimeFree = false;
      return paid;
    }();
    return BOOST;
  }
  void ShowTime(const std::string& time) override {
    descText->SetKeyWithNonLocalizationParam("secretary_tip_double_earning_desc", {time});
  }
};

}  // namespace Tamber
