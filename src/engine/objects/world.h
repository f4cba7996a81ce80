#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/objects/object.h"
#include "engine/time/scheduler.h"
#include "engine/time/tween.h"

namespace engine {

// The object tree, or scene graph, and its life. There is one world at a time; it can be destroyed and made again
// inside one process.
class World {
 public:
  World();
  ~World();
  static World& Current();
  static bool Exists();

  // An empty object at the top of the current scene, or below a parent.
  Object* Make(std::string name, Object* parent = nullptr);

  // Objects at the top that are marked to stay survive LoadScene.
  void KeepAcrossScenes(Object* object);
  // At the end of the frame destroys the current scene and instantiates the template "Scene/<name>".
  void LoadScene(std::string name);
  const std::string& SceneName() const { return sceneName_; }
  bool HasLostScene() const { return hasLostScene_; }  // its template is broken: the game can't go on

  // One frame that took that many real seconds. Everything but drawing happens in here.
  void Frame(double realSeconds);
  void ApplicationPause(bool paused);
  void ApplicationQuit();

  Object* Root() const { return root_.get(); }
  Object* Backstage() const { return backstage_; }  // inactive: things are put together here before they wake
  Object* Find(std::string_view name) const;        // an active object anywhere
  // Calls that once, at the end of this frame, unless the owner is gone by then.
  void BeforeDrawing(Tracked* owner, std::function<void()> call) {
    beforeDrawing_.emplace_back(owner, std::move(call));
  }

  // Calls a method of any component of the named object; false, with a log line, when there is none.
  bool SendMessage(std::string_view objectName, std::string_view method, const std::string& text);

  template <class T>
  std::vector<T*> FindAll() const {
    return root_->AllBelow<T>();
  }

  Scheduler& GetScheduler() { return scheduler_; }
  Tweens& GetTweens() { return tweens_; }

 private:
  friend class Object;
  friend class Component;
  void Enter(Component* component);  // takes part in frames from now on
  void Leave(Component* component);
  std::vector<Ref<Component>> Everybody() const;  // active components, safe to keep while they act
  void StartNew();
  void RunFixedSteps();
  void DestroyMarked();
  void PrepareDrawing();
  void SwitchScene();

  std::unique_ptr<Object> root_;
  Object* kept_ = nullptr;   // parent of what survives scenes
  Object* scene_ = nullptr;  // parent of the current scene
  Object* backstage_ = nullptr;
  std::string sceneName_;
  std::string nextScene_;
  bool hasLostScene_ = false;
  std::vector<Component*> frames_;  // null where a component has left; closed up between frames
  std::vector<Component*> fixedSteps_;
  std::vector<Ref<Component>> starting_;
  std::vector<Ref<Object>> destroyed_;
  std::vector<std::pair<Ref<Tracked>, std::function<void()>>> beforeDrawing_;
  Scheduler scheduler_;
  Tweens tweens_;
};

}  // namespace engine
