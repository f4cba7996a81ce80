#pragma once

#include "engine/ui/canvas.h"
#include "framework/names.h"

namespace Tamber::inline Scene::inline Home {

// The controller of the home scene: ties it to the start-up of the application and builds its managers in
// their order.
class HomeCtrl : public Component {
 public:
  inline static Ref<HomeCtrl> instance;
  COMPONENT(HomeCtrl, Component)

  Canvas* GetHomeUICanvas() const { return homeUICanvas; }
  void HomeUICanvasClickEnable(bool state);

  void OnCreate() override;
  void OnStart() override { Init(); }
  void OnDestroy() override { instance = nullptr; }

 private:
  void Init();

  Ref<Canvas> homeUICanvas;
};

}  // namespace Tamber::inline Scene::inline Home
