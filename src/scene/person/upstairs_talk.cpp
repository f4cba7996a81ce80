#include "scene/person/upstairs_talk.h"

#include "framework/random_util.h"
#include "services/store_scene_svr.h"

namespace Tamber {

namespace {

std::optional<std::string> Draw(int sceneId, const std::string& key, int lines) {
  const bool isReady = StoreSceneSvr::INSTANCE->GetFirstSceneAllConditionFinishButNotUnlock() == sceneId + 1;
  if (!isReady || RandomUtil::RandomInclude(0, 1) == 0) return std::nullopt;
  return key + std::to_string(RandomUtil::RandomInclude(1, lines));
}

}  // namespace

std::optional<std::string> DrawStaffTalkOfUpstairs(int sceneId) {
  return Draw(sceneId, "waiter_talk_upstairs_", 4);
}

std::optional<std::string> DrawGuestTalkOfUpstairs(int sceneId) {
  return Draw(sceneId, "guest_word_upstairs_", 5);
}

}  // namespace Tamber
