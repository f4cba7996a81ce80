#include "framework/localization_sprite.h"

#include <algorithm>

#include "engine/drawing/material.h"
#include "engine/drawing/sprite.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/object.h"
#include "engine/platform/log.h"
#include "engine/ui/image.h"
#include "framework/localization_mgr.h"

namespace Quillon {

void BaseLocalizationItem::OnCreate() {
  LocalizationMgr::SWITCH_LANGUAGE_EVENT.AddListener(this, &BaseLocalizationItem::Refresh);
  Refresh();
}

const std::string* BaseLocalizationItem::FindPath(LanguageEnum language) const {
  const auto found = std::find_if(languageItemList.rbegin(), languageItemList.rend(),
                                  [=](const LanguageItem& item) { return item.languageEnum == language; });
  return found == languageItemList.rend() ? nullptr : &found->path;
}

void BaseLocalizationItem::Refresh() {
  const LanguageEnum language = LocalizationMgr::INSTANCE->CurLanguageEnum();
  const std::string* path = FindPath(language);
  if (!path) {
    LogError("can't find {0} with language:{1}, use DEFAULT_LANGUAGE", GetKind(), NameOf(language));
    path = FindPath(LocalizationMgr::DEFAULT_LANGUAGE);
  }
  if (!path || !Show(*path)) LogError("can't find {0}", GetKind());
}

bool LocalizationImage::Show(const std::string& path) {
  Image* image = Get<Image>();
  Sprite* sprite = image ? FindSprite(path) : nullptr;
  if (!sprite) return false;
  image->SetSprite(sprite);
  if (setNativeSize) image->SetNativeSize();
  return true;
}

bool LocalizationSpriteRenderer::Show(const std::string& path) {
  auto* spriteRenderer = Get<SpriteRenderer>();
  Sprite* sprite = spriteRenderer ? FindSprite(path) : nullptr;
  if (sprite) spriteRenderer->SetSprite(sprite);
  return sprite != nullptr;
}

bool LocalizationMaterial::Show(const std::string& path) {
  Image* image = Get<Image>();
  std::shared_ptr<Material> material = image ? Material::Load(path) : nullptr;
  if (!material) return false;
  image->SetMaterial(std::move(material));
  return true;
}

}  // namespace Quillon
