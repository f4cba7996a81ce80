#include "windows/after_sell/after_sell_demand_item_bubble.h"

#include "engine/platform/log.h"
#include "engine/time/tween_functions.h"
#include "engine/ui/ui_tweens.h"
#include "services/after_sell_svr.h"
#include "shell/texture_mgr.h"
#include "windows/after_sell/after_sell_demand_item_in_scene.h"

namespace Tamber {

void AfterSellDemandItemBubble::Init(int lane, const std::vector<ItemConfig>& itemConfigList) {
  laneId = lane;
  demandItemConfigList = itemConfigList;
  for (std::size_t i = 0; i < demandItemImgList.size(); ++i) {
    const bool isUsed = i < demandItemConfigList.size();
    demandItemImgList[i]->GetObject().SetActive(isUsed);
    if (!isUsed) continue;
    demandItemImgList[i]->SetSprite(
        TextureMgr::instance->GetAfterSellDemandItemSprite(demandItemConfigList[i].id));
  }
  constexpr float HALF_A_ROW = 35;
  const bool isOneRow = demandItemConfigList.size() <= 2;
  slots->SetLocalPosition({0, isOneRow ? -HALF_A_ROW : 0});
  HideGivenItems();
}

void AfterSellDemandItemBubble::Show() {
  GetObject().SetActive(true);
  GetObject().SetLocalScale({0.3f, 0.3f, 1});
  tween::Scale(&GetObject(), 1, 0.25f)->SetEase(Ease::OUT_BACK);
  HideGivenItems();
}

void AfterSellDemandItemBubble::HideGivenItems() {
  for (std::size_t i = 0; i < demandItemImgList.size() && i < demandItemConfigList.size(); ++i) {
    HideIfGiven(i);
  }
}

// And the bubble with the last one.
void AfterSellDemandItemBubble::HideIfGiven(std::size_t index) {
  if (AfterSellSvr::INSTANCE->CheckGuestDemandItemState(laneId, demandItemConfigList[index])) {
    demandItemImgList[index]->GetObject().SetActive(false);
  }
  const auto isSeen = [](const Ref<Image>& slot) { return slot->GetObject().IsSelfActive(); };
  if (std::ranges::none_of(demandItemImgList, isSeen)) Hide();
}

void AfterSellDemandItemBubble::PlayDemonItemInSceneFlyToBubbleAnim(
    const AfterSellDemandItemInScene& itemInScene, std::function<void()> complete) {
  const int propId = static_cast<int>(itemInScene.propId);
  const auto demand = std::ranges::find(demandItemConfigList, propId, &ItemConfig::id);
  if (demand == demandItemConfigList.end()) {
    return LogError("wrong demand item config, type:{0}", propId);
  }
  const auto index = static_cast<std::size_t>(demand - demandItemConfigList.begin());
  const Image* slot = demandItemImgList[index];

  // It flies beside the bubble, which may be gone before it arrives.
  Object* flying = GetObject().GetParent()->AddChild("flyingItem");
  Image* picture = flying->Add<Image>();
  picture->SetSprite(itemInScene.picture->GetSprite());
  picture->SetNativeSize();
  flying->SetPosition(itemInScene.GetObject().Position());
  const auto way = tween::MakeSequence(flying);
  way->Insert(0, tween::Move(flying, slot->GetObject().Position(), 0.5f)->SetEase(Ease::IN_CIRC));
  way->Insert(0, tween::Scale(flying, 0.5f, 0.4f));
  way->Insert(0, tween::RotateBy(flying, 720, 0.5f)->SetEase(Ease::IN_SINE));
  way->InsertCallback(0.5f, [picture, slot] {
    picture->SetSprite(slot->GetSprite());
    picture->SetNativeSize();
  });
  way->Insert(0.6f, tween::Scale(flying, 1.5f, 0.2f));
  way->Insert(0.6f, tween::Fade(picture, 0, 0.2f));
  way->OnComplete([this, index, flying, complete = std::move(complete)] {
    HideIfGiven(index);
    flying->Destroy();
    if (complete) complete();
  });
}

}  // namespace Tamber
