#include "framework/localization_text.h"

#include <fmt/args.h>

#include "engine/objects/object.h"
#include "framework/json_util.h"
#include "framework/localization_mgr.h"

namespace Quillon {

const ComponentRegistration<LocalizationText> LocalizationText::registration;

namespace {

LocalizationText::ParamList MakeParams(const std::vector<std::string>& params, bool needLocalization) {
  LocalizationText::ParamList list;
  for (const std::string& param : params) list.push_back({param, needLocalization});
  return list;
}

}  // namespace

void LocalizationText::OnCreate() {
  if (label || !Init()) return;
  if (varies) key = LocalizationMgr::INSTANCE->NextWording(key);
  Refresh();
}

bool LocalizationText::Init() {
  if (label) return true;
  label = Get<Label>();
  if (!label) {
    LogError("obj don't has text component");
    return false;
  }
  LocalizationMgr::SWITCH_LANGUAGE_EVENT.AddListener(this, &LocalizationText::ChangeLanguage);
  return true;
}

void LocalizationText::ChangeLanguage() {
  const LocalizationMgr& texts = *LocalizationMgr::INSTANCE.Get();
  if (!keyNeedLocalization) key = texts.ToCurrentLanguage(key);
  for (auto& [param, needLocalization] : localizationParamList) {
    if (!needLocalization) param = texts.ToCurrentLanguage(param);
  }
  Refresh();
}

void LocalizationText::Refresh() {
  UpdateValue();
  UpdateParams();
  UpdateText();
}

void LocalizationText::UpdateValue() {
  value = keyNeedLocalization ? LocalizationMgr::INSTANCE->GetLocalizationText(key) : key;
}

void LocalizationText::UpdateParams() {
  paramList.clear();
  for (const auto& [param, needLocalization] : localizationParamList) {
    paramList.push_back(needLocalization ? LocalizationMgr::INSTANCE->GetLocalizationText(param) : param);
  }
}

void LocalizationText::UpdateText() {
  if (value.empty() || !Init()) return;
  if (paramList.empty()) return label->SetText(value);
  fmt::dynamic_format_arg_store<fmt::format_context> arguments;
  for (const std::string& param : paramList) arguments.push_back(std::cref(param));
  try {
    label->SetText(fmt::vformat(value, arguments));
  } catch (const fmt::format_error& e) {
    LogWarning("UpdateText Failed... err={0}, key={1}", e.what(), key);
    LogWarning("UpdateText Failed... value={0}, param={1}", value, JsonUtil::ToString(paramList));
    label->SetText(value);
  }
}

void LocalizationText::SetKeyWithParam(const std::string& textKey, ParamList params) {
  key = textKey;
  keyNeedLocalization = true;
  localizationParamList = std::move(params);
  Refresh();
}

void LocalizationText::SetKeyWithNonLocalizationParam(const std::string& textKey,
                                                      const std::vector<std::string>& params) {
  SetKeyWithParam(textKey, MakeParams(params, false));
}

void LocalizationText::SetKeyWithNeedLocalizationParam(const std::string& textKey,
                                                       const std::vector<std::string>& params) {
  SetKeyWithParam(textKey, MakeParams(params, true));
}

void LocalizationText::SetKeyAsText(const std::string& text) {
  key = text;
  keyNeedLocalization = false;
  localizationParamList.clear();
  Refresh();
}

void LocalizationText::SetNonLocalizationParam(const std::vector<std::string>& params) {
  SetLocalizationParamList(MakeParams(params, false));
}

void LocalizationText::SetNeedLocalizationParam(const std::vector<std::string>& params) {
  SetLocalizationParamList(MakeParams(params, true));
}

void LocalizationText::SetLocalizationParamList(ParamList params) {
  localizationParamList = std::move(params);
  keyNeedLocalization = true;
  UpdateParams();
  UpdateText();
}

}  // namespace Quillon
