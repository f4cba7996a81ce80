#pragma once

#include "windows/bank/bank_item.h"

namespace Tamber {

// What one of the rows below sells: levels that stay, each dearer than the one before.
struct BankUpgrade {
  int (*getLevel)();
  float (*getValue)(int level);
  bool (*reachMax)();
  int (*getCostDiamond)(int level);  // to the next level
  bool (*upgrade)();
  const char* gainText;  // the key of "10 more"
  const char* event;
  int unlockSceneId = 1;
  const char* unlockTip = "";
};

// An offer of the bank that makes something better for good.
class BankUpgradeItem : public BankItem {
 public:
  Ref<LocalizationText> itemNumText;           // what the next level adds
  Ref<LocalizationText> curMaxEffectTimeText;  // what the player has
  Ref<Object> diamondImg;
  Ref<Label> buyCostNumText;
  Ref<Object> fullLevelText;  // a tick instead of the price
  FIELDS_OF(BankUpgradeItem, BankItem, itemNumText, curMaxEffectTimeText, diamondImg, buyCostNumText,
            fullLevelText)

 protected:
  virtual const BankUpgrade& GetUpgrade() const = 0;

 private:
  void RefreshView() override;
  void OnBuyBtnClick() override;
};

// The coins of merchants.
class BankUpgradeAdPeopleRewardCoinItem : public BankUpgradeItem {
 public:
  COMPONENT(BankUpgradeAdPeopleRewardCoinItem, BankUpgradeItem)

 private:
  const BankUpgrade& GetUpgrade() const override;
};

// The coins that explorations find.
class BankUpgradeExploreRewardCoinItem : public BankUpgradeItem {
 public:
  COMPONENT(BankUpgradeExploreRewardCoinItem, BankUpgradeItem)

 private:
  const BankUpgrade& GetUpgrade() const override;
};

// The seconds of a hot-sell fever.
class BankUpgradeHotSellDurationTimeItem : public BankUpgradeItem {
 public:
  COMPONENT(BankUpgradeHotSellDurationTimeItem, BankUpgradeItem)

 private:
  const BankUpgrade& GetUpgrade() const override;
};

// The hours for which the showrooms earn without the player.
class BankUpgradeOfflineMaxEffectTimeItem : public BankUpgradeItem {
 public:
  COMPONENT(BankUpgradeOfflineMaxEffectTimeItem, BankUpgradeItem)

 private:
  const BankUpgrade& GetUpgrade() const override;
};

}  // namespace Tamber
