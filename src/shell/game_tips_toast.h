#pragma once

#include "framework/game_toast.h"

namespace Tamber {

// A toast with longer lines.
class GameTipsToast : public GameToast {
 public:
  COMPONENT(GameTipsToast, GameToast)

 protected:
  static constexpr float TEXT_NUMBER_RATE = 0.035f;
  void RealShowTips(float) override { GameToast::RealShowTips(TEXT_NUMBER_RATE); }
};

}  // namespace Tamber
