#pragma once

#include <optional>
#include <vector>

#include "engine/drawing/sprite_renderer.h"
#include "home/garage/racing_car.h"

namespace Tamber {

// What stands in the racing garage: the cars, or a board until racing is unlocked, and the trophies won.
class RacingScene : public Component {
 public:
  inline static Ref<RacingScene> instance;
  Ref<Object> carHolder;
  std::vector<Ref<Garage::RacingCar>> racingCarList;  // in the order of the table
  std::vector<Ref<SpriteRenderer>> trophyDesk;        // by trophy id, from 1
  Ref<Object> unlockPanel;
  Ref<LocalizationText> descText;
  COMPONENT(RacingScene, Component, carHolder, racingCarList, trophyDesk, unlockPanel, descText)

  void Init();

  std::optional<Vec2> GetTrophyPos(int trophyId) const;  // its place on the desk
  void RefreshTrophy(int trophyId);

  void OnCreate() override { instance = this; }

 private:
  void RefreshShowState();
  SpriteRenderer* GetTrophySpriteRendererById(int trophyId) const;  // null, with a log line, without a place
};

}  // namespace Tamber
