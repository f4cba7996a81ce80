/*
 * Passes requests for rewarded advertisements to the native side and turns its text answers into a
 * result and a message for the stored callback. The three native entries differ only in the
 * callback they choose; Answer does the parsing for them all. Callbacks stay stored after an
 * answer, since one advertisement may report several results.
 */
#include "framework/plugins/max_ad_mgr.h"

#include "framework/plugins/native_side.h"

namespace Quillon {

namespace {

// By value: the callback may ask for the next advertisement and so replace itself.
void Answer(MaxAdMgr::AdCallback callback, const std::string& paramsStr) {
  // Without a callback the text isn't even parsed, so an unknown result goes unnoticed then.
  if (paramsStr.empty() || !callback) return;
  const std::size_t split = paramsStr.find('*');
  std::string message = split == std::string::npos ? "" : paramsStr.substr(split + 1);
  // Keeps what stands before a second star: "CLOSE*abc*d" gives "abc". If there is none, find
  // returns npos and min keeps the full length.
  message.resize(std::min(message.size(), message.find('*')));
  // With no star at all split is npos, and substr takes the whole text as the name.
  callback(AdResultEnumHelper::ParseString(paramsStr.substr(0, split)), message);
}

}  // namespace

AdResultEnum AdResultEnumHelper::ParseString(const std::string& adResult) {
  // Names have to match exactly, capitals included.
  for (const EnumMember& member : TypeOf<AdResultEnum>().members) {
    if (member.name == adResult) return static_cast<AdResultEnum>(member.number);
  }
  LogWarning("no advertisement result is called {0}", adResult);
  return AdResultEnum::ILLEGAL;
}

void MaxAdMgr::ShowRewardAd(const std::string& adPosition, AdCallback callback) {
  // Stored before the native call, so that even an immediate answer finds the new callback.
  rewardAdCallback = std::move(callback);
  CallNative("com.zovododevi.applovin_max_ad.MaxAdMgr", "ShowRewardAd",
             {"MaxAdMgr", "OnNativeRewardAdCallback", GetRewardAdId(adPosition)});
}

void MaxAdMgr::OnNativeBannerAdCallback(const std::string& paramsStr) {
  LogInfo("native BannerAdCallback message: {0}", paramsStr);
  Answer(bannerAdCallback, paramsStr);
}

void MaxAdMgr::OnNativeFullScreenAdCallback(const std::string& paramsStr) {
  LogInfo("native OnNativeFullScreenAdCallback message: {0}", paramsStr);
  Answer(fullScreenAdCallback, paramsStr);
}

void MaxAdMgr::OnNativeRewardAdCallback(const std::string& paramsStr) {
  LogInfo("native OnNativeRewardAdCallback message: {0}", paramsStr);
  Answer(rewardAdCallback, paramsStr);
}

}  // namespace Quillon
