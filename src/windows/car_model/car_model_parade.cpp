#include "windows/car_model/car_model_parade.h"

#include "data/constants/car_model_module_config.h"
#include "engine/objects/template.h"
#include "engine/time/game_time.h"
#include "engine/ui/rect.h"

namespace Tamber {

static constexpr float GAP = 124, SPEED = 90;

namespace {

void Dress(Armature& figure, int carModelId) {
  figure.Show(std::to_string(carModelId));
  figure.Play(CarModelModuleConfig::SHOW_LOVE_ANIM_NAME, 0);
}

}  // namespace

void CarModelParade::Show(const std::vector<int>& carModelIds) {
  ids = carModelIds;
  const auto room = static_cast<std::size_t>(GetObject().GetRect()->GetSize().x / GAP);
  isMarching = ids.size() > room;
  const std::size_t count = isMarching ? room + 2 : ids.size();
  for (std::size_t i = 0; i < count; ++i) {
    auto* figure = Instantiate<Armature>("Prefab/Window/CarModel/CarModelParader", &GetObject());
    Dress(*figure, ids[i % ids.size()]);
    const float place =
        isMarching ? static_cast<float>(i) : static_cast<float>(i) - static_cast<float>(count - 1) / 2;
    figure->GetObject().SetLocalPosition({place * GAP, figure->GetObject().LocalPosition().y});
    figures.emplace_back(figure);
  }
  next = count;
}

void CarModelParade::OnFrame() {
  if (!isMarching) return;
  const float way = static_cast<float>(gameTime.delta) * SPEED;
  const float left = -GetObject().GetRect()->GetSize().x / 2 - GAP / 2;
  for (const Ref<Armature>& figure : figures) {
    Object& object = figure->GetObject();
    Vec3 place = object.LocalPosition();
    place.x -= way;
    if (place.x < left) {
      place.x += GAP * static_cast<float>(figures.size());
      Dress(*figure, ids[next++ % ids.size()]);
    }
    object.SetLocalPosition(place);
  }
}

}  // namespace Tamber
