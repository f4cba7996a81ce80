/*
 * Loads the guests' bubble lines and their longer talks, and picks from them at random. Bubble
 * lines are first narrowed to the showroom and then drawn so that recently heard ones rest; talks
 * are drawn without that memory.
 */
#include "data/tables/guest_talk_config.h"

#include "data/lookup.h"
#include "data/tables/fresh_line.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::GuestWordConfigAccessor>;
template class engine::Instance<Tamber::GuestTalkConfigAccessor>;

namespace Tamber {

const TalkContentConfig* GuestTalkContentConfig::RandomTalk() const {
  return RandomEntry(randomTalkConfigList);
}

void GuestWordConfigAccessor::Init() {
  guestWordModuleConfig = ConfigUtil::LoadJson<GuestWordModuleConfig>(ResConfigPathConfig::GUEST_WORD);
}

std::optional<std::string> GuestWordConfigAccessor::RandomLine(const std::vector<ContentConfig>& lines,
                                                               int sceneId) {
  // With six lines for the showroom, the draw is among the (6 + 2) / 3 = 2 that have rested
  // longest. The three kinds of lines have the same type and so share one history, kept by
  // content: a text heard in one list also rests in the others.
  const ContentConfig* line = DrawFreshLine(FilterBy(lines, &ContentConfig::sceneId, sceneId));
  return line ? std::optional(line->content) : std::nullopt;
}
std::optional<std::string> GuestWordConfigAccessor::RandomGuestBuyTalkContent(int sceneId) const {
  return RandomLine(guestWordModuleConfig.buyTalkContentList, sceneId);
}
std::optional<std::string> GuestWordConfigAccessor::RandomGuestAngryLeaveContent(int sceneId) const {
  return RandomLine(guestWordModuleConfig.angryLeaveContentList, sceneId);
}
std::optional<std::string> GuestWordConfigAccessor::RandomGuestNoBuyLeaveContent(int sceneId) const {
  return RandomLine(guestWordModuleConfig.noBuyLeaveContentList, sceneId);
}

// Two separate tables: the rules that hold for all guests, and the texts of each guest.
void GuestTalkConfigAccessor::Init() {
  guestTalkConfig = ConfigUtil::LoadJson<GuestTalkConfig>(ResConfigPathConfig::GUEST_TALK);
  guestTalkConfigList =
      ConfigUtil::LoadJson<std::vector<GuestTalkContentConfig>>(ResConfigPathConfig::GUEST_TALK_CONTENT);
}

const GuestTalkContentConfig* GuestTalkConfigAccessor::GetGuestTalkConfig(int guestId) const {
  return FindBy(guestTalkConfigList, &GuestTalkContentConfig::guestId, guestId);
}

}  // namespace Tamber
