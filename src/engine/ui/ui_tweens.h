#pragma once

#include "engine/time/tween_functions.h"

namespace engine {
class CanvasGroup;
class Graphic;
class Image;
}  // namespace engine

// Tweens of what the user interface is made of.
namespace engine::tween {

TweenHandle Fade(CanvasGroup* group, float alpha, float seconds);
TweenHandle Fade(Graphic* graphic, float alpha, float seconds);
TweenHandle Colour(Graphic* graphic, Color to, float seconds);
TweenHandle FillAmount(Image* image, float to, float seconds);
TweenHandle AnchoredMove(Object* object, Vec2 to, float seconds);
TweenHandle Size(Object* object, Vec2 to, float seconds);

}  // namespace engine::tween
