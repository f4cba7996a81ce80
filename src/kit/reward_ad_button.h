#pragma once

#include <string>

#include "app/analysis_mgr.h"
#include "engine/objects/object.h"
#include "engine/types/multicast_event.h"
#include "framework/names.h"

namespace Tamber {

// One of RewardAdControlName. A template that names another one is refused: its advertisements would be counted
// nowhere, and never run out.
struct RewardAdKey : std::string {
  using std::string::string;
  using std::string::operator=;
};
void DescribeValue(TypeTag<RewardAdKey>, Type& type);

// Offers something for watching an advertisement. The template says which, and what happens when it was
// watched to the end:
//   <Use template="Prefab/Window/Common/AdButton" adKey="LuckyBag" caption="lucky_bag_take"
//     onWatched="Receive"/>
// It counts and reports everything itself, takes one tap at a time, and is grey for as long as the player has
// seen enough for today. It reports that it is seen whenever it becomes active: a window that offers it only at
// the end of a show, or only sometimes, keeps it switched off until then. With reportsShown="false" the window
// calls ReportShown when it wants that counted.
class RewardAdButton : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  RewardAdKey adKey;       // the place whose advertisements are counted together
  std::string adName;      // under which it is reported, if that is not the key
  std::string adType;      // reported with it, if there is one: coin, diamond
  std::string adPosition;  // likewise, where a place offers it in several ways: Window
  bool isCounted = true;
  bool isLimited = true;  // by what the player may watch in a day
  bool reportsShown = true;
  bool reportsGrey = true;     // also when there is no advertisement left for today
  bool explainsLimit = false;  // also when the last advertisement of the day was used up elsewhere meanwhile
  Ref<Object> adBtn, noAdBtn;
  MulticastEvent<> onClick;  // before the advertisement
  MulticastEvent<> onWatched;
  MulticastEvent<> onSkipped;  // the player has left it early
  COMPONENT(RewardAdButton, Component, adKey, adName, adType, adPosition, isCounted, isLimited, reportsShown,
            reportsGrey, explainsLimit, adBtn, noAdBtn, onClick, onWatched, onSkipped)
  METHODS(RewardAdButton, Watch, ExplainLimit)

  std::string adReason;  // reported with it, if there is one: why this is offered

  void SetMultiple(int times);  // the {0} of its caption: how many times more it pays

  void Watch();
  void ExplainLimit() const;
  void Refresh();  // whether the player may still watch it today
  void ReportShown() const;

  void OnCreate() override;
  void OnEnable() override;

 private:
  void ReceiveReward();
  void Wake();  // for the next tap
  bool IsBlocked() const;
  AnalysisMgr::Data ReportedData() const;
  const std::string& ReportedName() const { return adName.empty() ? adKey : adName; }

  bool isPending = false;
};

}  // namespace Tamber
