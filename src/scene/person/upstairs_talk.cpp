#include "scene/person/upstairs_talk.h"

#include <vector>

#include "data/tables/fresh_line.h"
#include "framework/random_util.h"
#include "services/store_scene_svr.h"

namespace Tamber {

namespace {

std::optional<std::string> Draw(int sceneId, const std::string& key, int lines) {
  const bool isReady = StoreSceneSvr::INSTANCE->GetFirstSceneAllConditionFinishButNotUnlock() == sceneId + 1;
  if (!isReady || RandomUtil::RandomInclude(0, 1) == 0) return std::nullopt;
  struct Line {
    std::string content;
  };
  std::vector<Line> all;
  for (int i = 1; i <= lines; ++i) all.push_back({key + std::to_string(i)});
  return DrawFreshLine(all)->content;
}

}  // namespace

std::optional<std::string> DrawStaffTalkOfUpstairs(int sceneId) {
  return Draw(sceneId, "waiter_talk_upstairs_", 10);
}

std::optional<std::string> DrawGuestTalkOfUpstairs(int sceneId) {
  return Draw(sceneId, "guest_word_upstairs_", 10);
}

}  // namespace Tamber
