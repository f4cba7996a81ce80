/*
 * Reads an effect's named numbers from a resource and paints the effect as a soft band of light,
 * whose place follows from the values at the moment of drawing.
 */
#include "engine/drawing/material.h"

#include <sstream>

#include "engine/drawing/brush.h"
#include "engine/platform/resources.h"

namespace engine {

std::shared_ptr<Material> Material::Load(std::string_view path) {
  const auto text = ReadResource(path);
  if (!text) return nullptr;
  auto material = std::make_shared<Material>();
  std::istringstream stream(*text);
  float value = 0;
  // Ends at the first name that no number follows, and drops the rest; of equal names the last one
  // counts.
  for (std::string name; stream >> name >> value;) material->values_[name] = value;
  return material;
}

float Material::GetFloat(std::string_view name) const {
  const auto found = values_.find(name);
  return found == values_.end() ? 0 : found->second;
}

void Material::DrawOver(const Brush& brush, const Sprite& sprite, const Affine& toWorld,
                        const Box& box) const {
  constexpr float LATEST = 1.2f;
  constexpr int LAYERS = 6;  // one upon the other they make the band soft
  const float duration = GetFloat("_Duration"), width = GetFloat("_Width");
  const float passed = duration > 0 ? GetFloat("_PassTime") / duration / LATEST : 0;
  if (passed <= 0 || passed >= 1 || box.width <= 0) return;
  // Half the band and half its lean, as a share of the box's width, so that it starts and ends
  // beside the box. With a margin of 0.2 the middle goes from -0.2 to 1.2.
  const float margin = width / 2 + Brush::BAND_LEAN / 2 * box.height / box.width;
  const float middle = -margin + passed * (1 + 2 * margin);
  for (int i = 1; i <= LAYERS; ++i) {
    const float reach = width / 2 * static_cast<float>(i) / LAYERS;
    brush.DrawBand(sprite, toWorld, box, {1, 1, 1, GetFloat("_Strength") / LAYERS}, middle - reach,
                   middle + reach);
  }
}

}  // namespace engine
