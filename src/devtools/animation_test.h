#pragma once

#include <string>

#include "engine/armature/armature.h"
#include "engine/drawing/camera.h"
#include "engine/ui/label.h"
#include "engine/ui/text_input.h"
#include "framework/names.h"

namespace StaticResources {

using namespace engine;

// Fills a grid with as many animated figures as the developer asks for, to see how many the machine can show.
class AnimationTest : public Component {
 public:
  Ref<Camera> camera;
  Ref<Object> layout;  // the parent of the figures
  std::string animationTemplate;
  Ref<TextInput> inputField;
  Ref<Label> countText;

  void UpdateView();
  void SizeIncrease() { camera->size *= 1.5f; }
  void SizeDecrease() { camera->size /= 1.5f; }
  void ShowConsole();
  METHODS(AnimationTest, UpdateView, SizeIncrease, SizeDecrease, ShowConsole)
  COMPONENT(AnimationTest, Component, camera, layout, animationTemplate, inputField, countText)

  void TestFlow(int count);
  void ClearAll();
  int GetCurCount() const { return curCount; }

 private:
  Routine Flow(int count);

  int curCount = 0;
  RoutineHandle flowCor;
};

// Makes each copy another guest, in another mood.
class AnimationTestFigure : public Component {
 public:
  COMPONENT(AnimationTestFigure, Component)
  void OnCreate() override;
};

}  // namespace StaticResources
