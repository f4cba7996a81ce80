#include "windows/full_level_window.h"

#include "data/constants/ad_names.h"
#include "framework/random_util.h"
#include "services/store_scene_svr.h"
#include "shell/ad_mgr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void FullLevelWindow::OnStart() {
  const int newest = StoreSceneSvr::INSTANCE->GetHighestLevelSceneId();
  showroom->SetSprite(TextureMgr::instance->GetMapLightSprite(newest));
  descText->SetKeyWithParam(RandomUtil::RandomElement(descKeyList));
  for (const Ref<Particles>& effect : {leftSprinkle, rightSprinkle, star}) effect->Play();
  AudioMgr::instance->PlayEffect(AudioEffectEnum::SPRINKLE_FLOWER, AudioMgr::DEFAULT_VOLUME);
  AdMgr::ShowBannerAd(BannerAdControlName::SKILL_FULL_LEVEL);
}

void FullLevelWindow::CloseBtnClick() {
  Close();
  AdMgr::HideBannerAd(BannerAdControlName::SKILL_FULL_LEVEL);
}

}  // namespace Tamber
