#include "windows/color_egg/color_egg_talk_choose_item.h"

#include "app/analysis_mgr.h"
#include "data/constants/ad_names.h"
#include "engine/objects/object.h"
#include "engine/platform/log.h"
#include "shell/texture_mgr.h"

namespace Tamber {

using enum EasterEggTalkChooseTypeEnum;

void ColorEggTalkChooseItem::Init(const EasterEggConfig::TalkChooseConfig& choice,
                                  std::function<void()> clickCb) {
  clickCallback = std::move(clickCb);
  ShowState(true);
  LocalizationText* label = nullptr;
  switch (choice.type) {
    case COST_COIN:
    case COST_DIAMOND:
      label = SetAs(diamondPart, diamondText);
      SetCost(choice);
      break;
    case WATCH_AD:
      label = SetAs(adPart, adText);
      AnalysisMgr::SendShowAdRewardBtnEvent(RewardAdControlName::AD_EASTER_EGG_TALK);
      break;
    case DIRECTLY_RECEIVE:
      label = SetAs(normalPart, normalText);
      break;
    case REJECT:
      label = SetAs(refusePart, refuseText);
      break;
    default:
      LogError("unknown type:{0}", static_cast<int>(choice.type));
      label = SetAs(refusePart, refuseText);
  }
  if (!choice.reply.empty()) label->SetKeyWithParam(choice.reply);
}

void ColorEggTalkChooseItem::ShowState(bool isShown) { GetObject().SetActive(isShown); }

LocalizationText* ColorEggTalkChooseItem::SetAs(Object* part, LocalizationText* label) {
  for (Object* other : {adPart.Get(), diamondPart.Get(), refusePart.Get(), normalPart.Get()}) {
    other->SetActive(other == part);
  }
  return label;
}

void ColorEggTalkChooseItem::SetCost(const EasterEggConfig::TalkChooseConfig& choice) {
  const ItemTypeEnum type = choice.type == COST_COIN ? ItemTypeEnum::COIN : ItemTypeEnum::DIAMOND;
  costIcon->SetSprite(TextureMgr::instance->GetItemSprite(type, 0, 0));
  diamondNum->SetText(choice.requireValue.GetShowString());
}

}  // namespace Tamber
