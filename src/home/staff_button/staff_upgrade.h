#pragma once

#include <memory>
#include <string>

#include "data/enums/person_enums.h"
#include "data/enums/showroom_enums.h"
#include "data/records/attribute_data.h"
#include "data/tables/attribute_upgrade_config.h"
#include "framework/names.h"

namespace Tamber {

ENUMERATION(AttributeUpgradeBtnTypeEnum, WAITER, CHEF, GUEST)

// What a staff button shows and sells: the next step of one kind of staff in the showroom on screen.
class BottomUpgradeBtnDataHolder {
 public:
  virtual ~BottomUpgradeBtnDataHolder() = default;

  // The one of that kind. Buttons, tutorials and hints share them.
  static BottomUpgradeBtnDataHolder& Of(AttributeUpgradeBtnTypeEnum type);

  void Init();  // turns to the showroom on screen
  int GetSceneId() const { return curSceneId; }

  virtual std::string GetTitle() const = 0;          // these two are language keys
  virtual std::string GetAttributeDesc() const = 0;  // with a place for the number
  virtual std::string GetAttributeNumText() const = 0;
  virtual int GetCurLevelIndex() const = 0;  // counted over all steps of the showroom
  virtual int GetCurLevel() const = 0;       // of the attribute that is next
  virtual int GetMaxLevel() const = 0;
  int GetShowLevel() const { return std::min(GetCurLevel() + 1, GetMaxLevel()); }
  bool ReachMaxLevel() const { return GetCurLevel() >= GetMaxLevel(); }
  virtual float GetProgressBarFillAmount() const = 0;
  virtual BigNumber GetCurCostCoin() const = 0;
  // Whether the next step brings somebody or something new, and the language key that then says so.
  virtual bool IsThisLevelUnlockNumUpgrade() const = 0;
  virtual std::string GetUnlockNumUpgradeDesc() const = 0;
  virtual bool OnClick() = 0;  // buys the step

 protected:
  virtual void Refresh() = 0;

  int curSceneId = 0;
};

// What waiters, chefs and guests have in common.
template <class AttributeId>
class StaffUpgrade : public BottomUpgradeBtnDataHolder {
 public:
  int GetCurLevelIndex() const override;
  int GetCurLevel() const override { return data ? data->level : 0; }
  int GetMaxLevel() const override { return config ? config->GetMaxLevel() : 0; }
  BigNumber GetCurCostCoin() const override { return config ? config->GetUpgradeCostCoin(GetCurLevel()) : 0; }
  float GetProgressBarFillAmount() const override;

 protected:
  virtual const AttributeTables<AttributeId>& GetTables() const = 0;
  virtual int CountOpenSteps() const = 0;
  virtual std::shared_ptr<AttributeData<AttributeId>> GetData(AttributeId id) const = 0;
  void Refresh() override;

  AttributeId GetNextId() const { return orderConfig ? orderConfig->id : AttributeId{}; }
  std::string GetPercentText() const;  // of the attribute at the level to be bought

  const AttributeUpgradeOrderConfig<AttributeId>* orderConfig = nullptr;
  const AttributeUpgradeConfig<AttributeId>* config = nullptr;
  std::shared_ptr<AttributeData<AttributeId>> data;
};

}  // namespace Tamber
