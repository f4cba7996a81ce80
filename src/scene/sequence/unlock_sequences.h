#pragma once

#include <functional>

#include "engine/drawing/sprite.h"
#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

class CarModel;
class SceneDecorateItem;
class Table;

// How new things arrive in a showroom: in the light, while all the rest is dark. They go on when the showroom
// is removed meanwhile, so whoever waits for one is always told. Places are those of the showrooms' world.
namespace UnlockSequences {

using Action = std::function<void()>;

// A car has got a new look. It starts where it was bought; of the rocket only the new floor comes down.
void PlayDishUpgradeChangeImgEffect(Vec2 pos, Table& car, Sprite* picture, Action complete,
                                    bool needShowTextEffect);
// A racing car in the garage, which is hidden until `land` lets it bounce on its place.
void PlayRacingCarUnlockEffect(Object& car, Sprite* picture, Action land, Action complete);
void PlaySceneDecorateUnlockEffect(SceneDecorateItem& item, Action complete);
// The action is called when he stands at his desk.
void PlayChefUnlockEffect(Vec2 pos, Object& chef, int sceneId, Action complete);
void ShowWaiterUnlockEffect(Vec2 pos, Object& waiter, Action midComplete, Action allComplete);
void ShowCarModelUnlockEffect(CarModel& model, Action allComplete);
void ShowSceneUnlockEffect(int sceneId);

}  // namespace UnlockSequences

}  // namespace Tamber
