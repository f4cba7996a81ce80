#pragma once

#include <string>
#include <vector>

#include "engine/objects/component.h"
#include "framework/language_enum.h"

namespace Quillon {

// The resource path of what is shown in a language.
struct LanguageItem {
  LanguageEnum languageEnum = LanguageEnum::UNKNOWN;
  std::string path;
  FIELDS(LanguageItem, languageEnum, path)
};

// The base of components that dress the one beside them in the player's language:
//   <Image name="title" with="LocalizationImage"
//          languageItemList="CHINESE_SIMPLIFIED, texture/title_cn; CHINESE_TRADITIONAL, texture/title_tw"/>
class BaseLocalizationItem : public Component {
 public:
  std::vector<LanguageItem> languageItemList;  // of two for one language the later counts
  FIELDS_OF(BaseLocalizationItem, Component, languageItemList)

  void OnCreate() override;

 protected:
  // The names in its log: of what it shows, and of what shows it.
  struct Words {
    const char *kind, *holder, *knownHolder;
  };
  virtual Words GetWords() const { return {"image", "spriteHolderComp", "hasGetSpriteHolderComp"}; }
  virtual bool HasHolder() const = 0;              // something beside it can show that
  virtual bool Show(const std::string& path) = 0;  // false when there is no such resource

 private:
  void ChangeLanguage();
  void Refresh();
  const std::string* FindPath(LanguageEnum language) const;
};

class LocalizationImage : public BaseLocalizationItem {
 public:
  bool setNativeSize = false;
  COMPONENT(LocalizationImage, BaseLocalizationItem, setNativeSize)

 protected:
  bool HasHolder() const override;
  bool Show(const std::string& path) override;
};

class LocalizationSpriteRenderer : public BaseLocalizationItem {
 public:
  COMPONENT(LocalizationSpriteRenderer, BaseLocalizationItem)

 protected:
  bool HasHolder() const override;
  bool Show(const std::string& path) override;
};

// Gives an image the material of the language.
class LocalizationMaterial : public BaseLocalizationItem {
 public:
  COMPONENT(LocalizationMaterial, BaseLocalizationItem)

 protected:
  Words GetWords() const override { return {"material", "MaterialHolderComp", "hasGetMaterialHolderComp"}; }
  bool HasHolder() const override;
  bool Show(const std::string& path) override;
};

}  // namespace Quillon
