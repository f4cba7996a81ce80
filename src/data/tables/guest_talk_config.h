/*
 * Describes two kinds of guest speech, each with an accessor that loads it.
 * GuestWordConfigAccessor keeps short lines by showroom and hands out only a drawn text, never the
 * entry. GuestTalkConfigAccessor keeps the rules of a talk and the talks of each guest; callers
 * fetch a guest's entry by id and call RandomTalk on it. The weights, ranges and multiples are
 * handed out as they stand, and rolling them is up to the caller.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "data/records/item_config.h"
#include "data/tables/abstract_config_accessor.h"

// What guests say.
namespace Tamber {

// The rules of the talk with a guest.
struct GuestTalkConfig {
  // The position of a weight decides what it stands for, so the entries must keep this order.
  std::vector<int> discountRandomWeightList;  // of a star and of praise
  std::vector<int> chatRandomWeightList;      // of a star, praise, coins and nothing
  // Lower end of the range whose upper end is chatMaxRandomRewardMultiple; nothing here checks
  // that they are in order.
  int chatMinRandomRewardMultiple = 0;        // of the car's price
  int chatMaxRandomRewardMultiple = 0;
  int adRewardDefaultStarNumber = 0;
  int adRewardDefaultPraiseNumber = 0;
  int adRewardDefaultDishPriceMultiple = 0;
  std::vector<int> adRewardMultipleList;  // by talks since the last advertisement
  FIELDS(GuestTalkConfig, discountRandomWeightList, chatRandomWeightList, chatMinRandomRewardMultiple,
         chatMaxRandomRewardMultiple, adRewardDefaultStarNumber, adRewardDefaultPraiseNumber,
         adRewardDefaultDishPriceMultiple, adRewardMultipleList)
};

struct TalkContentConfig {
  int id = 0;
  std::string topic;
  std::string bossReply;
  std::string guestReply;
  FIELDS(TalkContentConfig, id, topic, bossReply, guestReply)
};

// The texts of one guest, found by guestId; the rules in GuestTalkConfig are shared by all guests.
struct GuestTalkContentConfig {
  int guestId = 0;
  std::string discountReply;
  std::string serveDishReply;
  std::vector<TalkContentConfig> randomTalkConfigList;
  FIELDS(GuestTalkContentConfig, guestId, discountReply, serveDishReply, randomTalkConfigList)

  const TalkContentConfig* RandomTalk() const;
};

// How a talk ended.
struct GuestTalkResultData {
  // False until the talk is known to have succeeded, so a result left untouched counts as a
  // failure.
  bool talkSuccess = false;
  ItemConfig reward;
  std::vector<ItemConfig> rewardList;
};

// The lines in a guest's bubble.
class GuestWordConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<GuestWordConfigAccessor> INSTANCE{};
  void Init() override;

  // A language key in which {0} stands for a car; none when the showroom has no such line.
  std::optional<std::string> RandomGuestBuyTalkContent(int sceneId) const;
  std::optional<std::string> RandomGuestAngryLeaveContent(int sceneId) const;
  // As with the other two, the draw is remembered: asking for a line makes it rest, even if it is
  // not shown in the end.
  std::optional<std::string> RandomGuestNoBuyLeaveContent(int sceneId) const;

 private:
  // Private, since callers only get the text. DrawFreshLine reads the member content by that name
  // and keeps its history under it, so renaming it breaks the draw.
  struct ContentConfig {
    int id = 0;
    int sceneId = 0;
    std::string content;
    FIELDS(ContentConfig, id, sceneId, content)
  };
  struct GuestWordModuleConfig {
    std::vector<ContentConfig> buyTalkContentList;
    std::vector<ContentConfig> angryLeaveContentList;
    std::vector<ContentConfig> noBuyLeaveContentList;
    FIELDS(GuestWordModuleConfig, buyTalkContentList, angryLeaveContentList, noBuyLeaveContentList)
  };
  // Static, because the list is passed in: one method serves all three lists.
  static std::optional<std::string> RandomLine(const std::vector<ContentConfig>& lines, int sceneId);

  GuestWordModuleConfig guestWordModuleConfig;
};

class GuestTalkConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<GuestTalkConfigAccessor> INSTANCE{};
  void Init() override;

  const std::vector<int>& GetDiscountRandomWeightList() const {
    return guestTalkConfig.discountRandomWeightList;
  }
  const std::vector<int>& GetChatRandomWeightList() const { return guestTalkConfig.chatRandomWeightList; }
  int GetChatMinRandomRewardMultiple() const { return guestTalkConfig.chatMinRandomRewardMultiple; }
  int GetChatMaxRandomRewardMultiple() const { return guestTalkConfig.chatMaxRandomRewardMultiple; }
  int GetAdRewardDefaultStarNumber() const { return guestTalkConfig.adRewardDefaultStarNumber; }
  int GetAdRewardDefaultPraiseNumber() const { return guestTalkConfig.adRewardDefaultPraiseNumber; }
  int GetAdRewardDefaultDishPriceMultiple() const { return guestTalkConfig.adRewardDefaultDishPriceMultiple; }
  const std::vector<int>& GetAdRewardMultipleList() const { return guestTalkConfig.adRewardMultipleList; }
  // Points into guestTalkConfigList, so it must not be kept across another Init.
  const GuestTalkContentConfig* GetGuestTalkConfig(int guestId) const;

 private:
  GuestTalkConfig guestTalkConfig;
  std::vector<GuestTalkContentConfig> guestTalkConfigList;
};

}  // namespace Tamber
