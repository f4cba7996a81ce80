#pragma once

#include <string>
#include <vector>

#include "engine/ui/label.h"
#include "framework/names.h"

namespace Quillon {

// What fills a placeholder: a text, or the key of one.
struct LocalizationParam {
  std::string param;
  bool needLocalization = false;
  FIELDS(LocalizationParam, param, needLocalization)
};

// Gives the label beside it the text of a key, in the player's language:
//   <Label name="title" with="LocalizationText" key="common_profit"/>
// With varies="true" it is another wording each time, if the text has several.
class LocalizationText : public Component {
 public:
  using ParamList = std::vector<LocalizationParam>;

  std::string key;
  bool varies = false;
  ParamList localizationParamList;
  SHARED_COMPONENT(LocalizationText, Component, key, varies, localizationParamList)

  // Each shows its result at once. An empty text leaves the old one on screen.
  void SetKeyWithParam(const std::string& textKey, ParamList params = {});
  void SetKeyWithNonLocalizationParam(const std::string& textKey, const std::vector<std::string>& params);
  void SetKeyWithNeedLocalizationParam(const std::string& textKey, const std::vector<std::string>& params);
  void SetKeyAsText(const std::string& text);
  // The same text with other parameters.
  void SetNonLocalizationParam(const std::vector<std::string>& params);
  void SetNeedLocalizationParam(const std::vector<std::string>& params);
  void SetLocalizationParamList(ParamList params);

  void OnCreate() override;

 private:
  bool Init();
  void ChangeLanguage();
  void Refresh();
  void UpdateValue();
  void UpdateParams();
  void UpdateText();

  Ref<Label> label;
  bool keyNeedLocalization = true;
  std::vector<std::string> paramList;  // as they are shown
  std::string value;                   // with its placeholders
};

}  // namespace Quillon
