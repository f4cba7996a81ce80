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
  LocalizationMgr::SWITCH_LANGUAGE_EVENT.AddListener(this, &BaseLocalizationItem::ChangeLanguage);
  Refresh();
}

const std::string* BaseLocalizationItem::FindPath(LanguageEnum language) const {
  const auto found = std::find_if(languageItemList.rbegin(), languageItemList.rend(),
                                  [=](const LanguageItem& item) { return item.languageEnum == language; });
  return found == languageItemList.rend() ? nullptr : &found->path;
}

void BaseLocalizationItem::ChangeLanguage() {
  if (HasHolder()) LogInfo("{0} yet. not need repeated init.", GetWords().knownHolder);
  Refresh();
}

void BaseLocalizationItem::Refresh() {
  const Words words = GetWords();
  if (!HasHolder()) {
    LogError("{0}:null or dict:{1} is null", words.holder, languageItemList.size());
    return;
  }
  const LanguageEnum language = LocalizationMgr::INSTANCE->CurLanguageEnum();
  const std::string* path = FindPath(language);
  if (!path) {
    LogError("can't find {0} with language:{1}, use DEFAULT_LANGUAGE", words.kind, NameOf(language));
    path = FindPath(LocalizationMgr::DEFAULT_LANGUAGE);
  }
  if (!path || !Show(*path)) LogError("can't find {0}", words.kind);
}

bool LocalizationImage::HasHolder() const { return Get<Image>() != nullptr; }

bool LocalizationImage::Show(const std::string& path) {
  Sprite* sprite = FindSprite(path);
  if (!sprite) return false;
  Image* image = Get<Image>();
  image->SetSprite(sprite);
  if (setNativeSize) image->SetNativeSize();
  return true;
}

bool LocalizationSpriteRenderer::HasHolder() const { return Get<SpriteRenderer>() != nullptr; }

bool LocalizationSpriteRenderer::Show(const std::string& path) {
  Sprite* sprite = FindSprite(path);
  if (sprite) Get<SpriteRenderer>()->SetSprite(sprite);
  return sprite != nullptr;
}

bool LocalizationMaterial::HasHolder() const { return Get<Image>() != nullptr; }

bool LocalizationMaterial::Show(const std::string& path) {
  std::shared_ptr<Material> material = Material::Load(path);
  if (!material) return false;
  Get<Image>()->SetMaterial(std::move(material));
  return true;
}

}  // namespace Quillon
