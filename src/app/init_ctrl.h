#pragma once

#include "engine/objects/object.h"
#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber::inline Scene {

// The loading page, seen while the application starts.
class InitCtrl : public Component {
 public:
  Ref<Object> adviceObj;
  Ref<Label> versionTxt;
  Ref<Object> yearTipsObj;
  Ref<Label> yearTipsNumText;
  COMPONENT(InitCtrl, Component, adviceObj, versionTxt, yearTipsObj, yearTipsNumText)

  void OnCreate() override;
  void OnStart() override;
};

}  // namespace Tamber::inline Scene
