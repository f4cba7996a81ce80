/*
 * Finds the token of a milestone in fixed tables, by showroom or by number of advertisements. The
 * two treat a miss differently: an unknown showroom is logged as an error and gets "default", an
 * unlisted count is only a warning and gets an empty text.
 */
#include "framework/plugins/analysis_event_token_config.h"

#include <map>

#include "engine/platform/log.h"

namespace Quillon {

namespace {

const std::map<int, std::string> SCENE_2_TOKEN_DICT = {
    {1, "sc0001"}, {2, "sc0002"}, {3, "sc0003"}, {4, "sc0004"}, {5, "sc0005"},
    {6, "sc0006"}, {7, "sc0007"}, {8, "sc0008"}, {9, "sc0009"}, {10, "sc0010"}};

// Only exact counts match: 10 gives "ac0010", 11 gives nothing.
const std::map<int, std::string> REWARD_AD_COUNT_2_TOKEN_DICT = {
    {5, "ac0005"}, {10, "ac0010"}, {20, "ac0020"}, {30, "ac0030"}};

}  // namespace

std::string AnalysisEventTokenConfig::GetToken(int sceneId) {
  const auto found = SCENE_2_TOKEN_DICT.find(sceneId);
  if (found != SCENE_2_TOKEN_DICT.end()) return found->second;
  LogError("unknown sceneId:{0}", sceneId);
  return "default";
}

std::string AnalysisEventTokenConfig::GetRewardAdCountEventToken(int adCount) {
  const auto found = REWARD_AD_COUNT_2_TOKEN_DICT.find(adCount);
  if (found != REWARD_AD_COUNT_2_TOKEN_DICT.end()) return found->second;
  LogWarning("unknown adCount token:{0}", adCount);
  return "";
}

}  // namespace Quillon
