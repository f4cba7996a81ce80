#pragma once

#include <string>

#include "framework/names.h"

namespace Quillon {

// What the attribution service calls the milestones that it counts. These are placeholders: the service
// issues the real ones, of six small letters and digits, for each game.
struct AnalysisEventTokenConfig {
  static constexpr const char* GL_ENTER_LOADING_PAGE = "gl0001";
  static constexpr const char* GL_DATA_LOAD_FINISH = "gl0002";
  static constexpr const char* GL_NU_ENTER_HOME_PAGE = "gl0003";
  static constexpr const char* GL_NU_INIT_HOME_FINISH = GL_DATA_LOAD_FINISH;
  static constexpr const char* GL_NU_TUTORIAL_BEGINNER_ACTION_FINISH = "gl0005";
  static constexpr const char* GL_NU_USER_CAN_OPERATION = "gl0006";
  static constexpr const char* GL_OU_ENTER_HOME_PAGE = "gl0007";
  static constexpr const char* GL_OU_INIT_HOME_FINISH = "gl0008";
  static constexpr const char* GL_OU_USER_CAN_OPERATION = "gl0009";
  static constexpr const char* AD_SRB_RICH = "ad0001";
  static constexpr const char* AD_SRB_EXPLORE_REVIVE = "ad0002";
  static constexpr const char* AD_SRB_SPONSOR = "ad0003";
  static constexpr const char* AD_SRB_DOUBLE_EARNING = "ad0004";
  static constexpr const char* AD_SRB_SECRETARY = "ad0005";
  static constexpr const char* AD_CRB_RICH = "ad0006";
  static constexpr const char* AD_CRB_EXPLORE_REVIVE = "ad0007";
  static constexpr const char* AD_CRB_SPONSOR = "ad0008";
  static constexpr const char* AD_CRB_DOUBLE_EARNING = "ad0009";
  static constexpr const char* AD_CRB_SECRETARY = "ad0010";

  static std::string GetToken(int sceneId);  // for the opening of a showroom
  // For so many rewarded advertisements watched; "" for most numbers.
  static std::string GetRewardAdCountEventToken(int adCount);
};

}  // namespace Quillon
