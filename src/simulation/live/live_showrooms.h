#pragma once

#include "app/game_views.h"
#include "engine/objects/object.h"
#include "framework/names.h"
#include "scene/store_scene_mgr.h"
#include "simulation/headless_game.h"

namespace Tamber {

// The showrooms at work in a game without pictures, and somebody who looks at one of them.
class LiveShowrooms {
 public:
  explicit LiveShowrooms(HeadlessGame& theGame);
  ~LiveShowrooms();

  void LookAt(int sceneId);
  void Watch(double seconds);
  // Does what a player with two quick fingers would: calls guests, hears those who want to order, comforts
  // the angry, keeps one finger on the kitchen, collects the stars and starts a fever with them.
  void TakePart(double seconds);

  StoreSceneMgr& Column() const { return *column; }
  StoreSceneFacade& Current() const { return *column->GetCurInner()->GetFacade(); }

 private:
  void Tap();
  void TryPickStar();
  void SetFever(bool isOn);

  HeadlessGame& game;
  Ref<Object> root;
  Ref<StoreSceneMgr> column;
  double feverLeft = 0;
  const GameViews usualViews = gameViews;  // there is no home screen
};

}  // namespace Tamber
