#include "windows/explore/explore_revive_window.h"

#include "data/constants/application_module_config.h"
#include "data/tables/explore_config.h"
#include "engine/objects/template.h"
#include "engine/ui/ui_tweens.h"
#include "services/explore_svr.h"
#include "services/item_svr.h"
#include "shell/texture_mgr.h"
#include "windows/explore/explore_window.h"
#include "windows/explore/pop_up.h"

namespace Tamber {

void ReviveRewardItem::Init(const ItemConfig& config) {
  itemImg->SetSprite(TextureMgr::instance->GetItemSprite(config));
  itemName->SetKeyAsText(ItemSvr::INSTANCE->GetItemName(config, true));
  itemNum->SetText("x" + config.number.GetShowString(ApplicationModuleConfig::REWARD_VALUE_VALID_DIGIT));
}

void ExploreReviveWindow::SetParent(ExploreWindow* window) { exploreWindow = window; }

void ExploreReviveWindow::Init(const std::vector<ItemConfig>& rewardList) {
  constexpr std::size_t ROOM_FOR_PEOPLE = 7;
  peopleImg->SetActive(rewardList.size() < ROOM_FOR_PEOPLE);
  for (const ItemConfig& reward : rewardList) {
    Object* tile = InstantiateLike(&reviveRewardItem->GetObject(), middleContent);
    tile->SetActive(true);
    tile->Get<ReviveRewardItem>()->Init(reward);
  }
  const ExploreSvr& walks = *ExploreSvr::INSTANCE;
  reviveTime->SetText(
      fmt::format("({}/{})", walks.GetRestReviveNum(), ExploreConfigAccessor::INSTANCE->GetMaxReviveNum()));
  reviveBtn->isLimited = walks.GetCurReviveNum() == 0;
  reviveBtn->GetObject().SetActive(true);
  Appear();
}

void ExploreReviveWindow::Appear() {
  constexpr float DROP_SECONDS = 0.3f, RISE_SECONDS = 0.2f, FADE_SECONDS = 0.5f, THINK_SECONDS = 2.5f;
  constexpr float ABOVE = 8, TOO_LOW = 0.5f;
  const float ground = peopleImg->Position().y;
  peopleImg->SetPosition({peopleImg->Position().x, ground + ABOVE});
  const auto fall = tween::MakeSequence(peopleImg);
  fall->Append(tween::MoveY(peopleImg, ground - TOO_LOW, DROP_SECONDS)->SetEase(Ease::IN_OUT_SINE));
  fall->Append(tween::MoveY(peopleImg, ground, RISE_SECONDS));
  float delay = DROP_SECONDS;
  for (const Ref<CanvasGroup>& part : {topDesc, middleImg, bottomDesc}) {
    part->alpha = 0;
    tween::Fade(part.Get(), 1, FADE_SECONDS)->SetDelay(delay);
    delay += FADE_SECONDS;
  }
  PopUp(reviveBtn->GetObject(), delay);
  PopUp(*giveUpBtn, delay + THINK_SECONDS);
}

void ExploreReviveWindow::Revive() {
  exploreWindow->Revive();
  GetObject().Destroy();
}

void ExploreReviveWindow::GiveUpBtnClick() {
  exploreWindow->RealFail();
  GetObject().Destroy();
}

}  // namespace Tamber
