#include "engine/ui/ui_tweens.h"

#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"

namespace engine::tween {

namespace {

template <class T, class Owner, class Holder>
TweenHandle Field(Owner* owner, T Holder::*field, const T& to, float seconds) {
  return Value<T>(
      owner, [=] { return owner->*field; }, [=](const T& value) { owner->*field = value; }, to, seconds);
}

}  // namespace

TweenHandle Fade(CanvasGroup* group, float alpha, float seconds) {
  return Field(group, &CanvasGroup::alpha, alpha, seconds);
}

TweenHandle Fade(Graphic* graphic, float alpha, float seconds) {
  return Value<float>(
      graphic, [=] { return graphic->color.a; }, [=](const float& value) { graphic->color.a = value; }, alpha,
      seconds);
}

TweenHandle Colour(Graphic* graphic, Color to, float seconds) {
  return Field(graphic, &Graphic::color, to, seconds);
}

TweenHandle FillAmount(Image* image, float to, float seconds) {
  return Field(image, &Image::fillAmount, to, seconds);
}

TweenHandle AnchoredMove(Object* object, Vec2 to, float seconds) {
  return Value<Vec2>(
      object, [=] { return object->GetRect()->GetAnchoredPosition(); },
      [=](const Vec2& value) { object->GetRect()->SetAnchoredPosition(value); }, to, seconds);
}

TweenHandle Size(Object* object, Vec2 to, float seconds) {
  return Value<Vec2>(
      object, [=] { return object->GetRect()->GetSize(); },
      [=](const Vec2& value) { object->GetRect()->SetSize(value); }, to, seconds);
}

}  // namespace engine::tween
