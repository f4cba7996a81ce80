#pragma once

#include "engine/drawing/camera.h"
#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber {

// The loading page, seen while the application starts. When all is ready a car takes off and lifts the page
// away from the scene that lies below by then.
class InitCtrl : public Component {
 public:
  inline static Ref<InitCtrl> instance;
  Ref<Object> adviceObj;
  Ref<Label> versionTxt;
  Ref<Object> yearTipsObj;
  Ref<Label> yearTipsNumText;
  Ref<Object> fontNotice;
  Ref<Label> fontNoticeText;
  Ref<Camera> camera;
  Ref<Object> page, logo, car, booster, fill;
  COMPONENT(InitCtrl, Component, adviceObj, versionTxt, yearTipsObj, yearTipsNumText, fontNotice,
            fontNoticeText, camera, page, logo, car, booster, fill)

  void OnCreate() override;
  void OnStart() override;

 private:
  bool TellIfFontIsMissing();
  Routine Load();
  void ShowProgress(float progress);
  void TakeOff();
};

}  // namespace Tamber
