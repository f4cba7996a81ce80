/*
 * Sets the contract for sharing a link: ShareUrl takes one callback for each outcome, and the
 * OnNative methods are where the native side reports which outcome it was. An implementation has
 * to keep the callbacks until that report arrives.
 */
#pragma once

#include "engine/objects/component.h"
#include "framework/plugins/share_platform_enum.h"

namespace Quillon {

// What tells a player's friends about the game.
class IShareMgr : public Component {
 public:
  using Callback = std::function<void()>;
  using FailCallback = std::function<void(const std::string& error)>;
  FIELDS_OF(IShareMgr, Component)

  virtual void Init(const Callback& complete) = 0;
  virtual void ShareUrl(SharePlatformEnum sharePlatformEnum, const std::string& title,
                        const std::string& description, const std::string& url, Callback success,
                        FailCallback fail, Callback cancel) = 0;

  virtual void OnNativeShareSuccessCallback() = 0;
  // Only a failure brings a text along.
  virtual void OnNativeShareFailCallback(const std::string& paramsStr) = 0;
  virtual void OnNativeShareCancelCallback() = 0;
};

}  // namespace Quillon
