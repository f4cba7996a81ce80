"""What a row of each data table looks like: its members and the kind of each."""
from enumerations import members


class MapOf:
    """Any names, all with values of one shape."""

    def __init__(self, shape):
        self.shape = shape


def member_of(enumeration, *some):
    """The names of an enumeration's members, all or only some."""
    return frozenset(some or members(enumeration))


AMOUNT = {"value": float}
ITEM_TYPE = member_of("ItemTypeEnum")
MONEY = member_of("ItemTypeEnum", "COIN", "DIAMOND")
ROAD = member_of("RacingRoadTypeEnum")
DRIVE_EVENT = member_of("RacingDriveEventTypeEnum") - {"NONE"}

ITEM = {"type": ITEM_TYPE, "id?": int, "number": AMOUNT, "level?": int, "validityTimeMs?": int}
ITEM["itemList?"] = [ITEM]
LINE = {"id": int, "sceneId": int, "content": str}
WAIT = {"minRandTimeMs": int, "maxRandTimeMs": int}
DAY = {"day": int, "reward": ITEM}
STAGE = {"stage": int, "minLevel": int, "maxLevel": int}
CAR = {"id": int, "sceneId": int, "nameId": str, "carType": member_of("CarTypeEnum"),
       "sizeType": member_of("CarSizeTypeEnum"), "arenaId": member_of("ArenaTypeEnum")}
AFTER_SALES_PROP = {"id": int, "type": member_of("ItemTypeEnum", "AFTER_SELL_REPAIR_PROP", "AFTER_SELL_WASH_PROP"),
                    "needTimeMs": int, "profitTimeMs": int}
TASK = {"id": int, "title": str, "description": str, "icon": str, "category": member_of("TaskAchievementCategoryEnum"),
        "conditionKey": member_of("TaskAchievementConditionKeyEnum")}


def attributes(enumeration):
    return [{"id": member_of(enumeration), "sceneId": int, "levelToUpgradeCostCoinList": [AMOUNT],
             "levelToAttributeList": [float]}]


def attribute_order(enumeration):
    return MapOf([{"levelIndex": int, "sameAttributeIndex": int, "sameAttributeTotal": int,
                   "id": member_of(enumeration)}])


SHAPES = {
    "user_level": [{"exp": AMOUNT, "coin": AMOUNT}],
    "scene": [{
        "id": int, "name": str, "description": str, "unlockFunctionList": [member_of("FunctionTypeEnum")],
        "unlockConditionList": [{"key": member_of("SceneUnlockConditionKeyEnum"), "description": str, "number": int,
                                 "level": int, "value": AMOUNT, "totalProgress": int}],
        "unlockRewardList": [ITEM], "otherUnlockRewardList": [ITEM],
    }],
    "table_upgrade": [{"sceneId": int, "idToUnlockCostCoinList": [AMOUNT]}],
    "small_dish": MapOf([CAR | {"levelToStageIdList": [int], "levelToUpgradeCostCoinList": [AMOUNT],
                                "levelToSellCoinList": [AMOUNT]}]),
    "rocket": [CAR | {
        "upgradeConfigList": [{"level": int, "sellPrice": AMOUNT, "upgradeCostType": MONEY,
                               "upgradeCostNum": AMOUNT}],
        "stageConfigList": [STAGE], "launchStageConfigList": [STAGE],
    }],
    "guest_info": MapOf([{"id": int, "nameId": str, "sceneId": int, "description": str}]),
    "guest_attribute_upgrade": attributes("GuestAttributeIdEnum"),
    "guest_attribute_upgrade_order": attribute_order("GuestAttributeIdEnum"),
    "waiter_attribute_upgrade": attributes("WaiterAttributeIdEnum"),
    "waiter_attribute_upgrade_order": attribute_order("WaiterAttributeIdEnum"),
    "waiter_talk": {"welcomeList": [LINE], "goodbyeList": [LINE], "vipGoodbyeList": [LINE]},
    "chef_attribute_upgrade": attributes("ChefAttributeIdEnum"),
    "chef_attribute_upgrade_order": attribute_order("ChefAttributeIdEnum"),
    "offline_earning": [{"id": member_of("OfflineEarningAttributeIdEnum"), "name": str, "description": str, "icon": str,
                         "levelToUpgradeCostCoinList": [AMOUNT], "levelToAttributeList": [float]}],
    "task": [TASK | {"randomTotalProgressList": [int], "totalProgressToRewardList": [ITEM]}],
    "achievement": [[TASK | {"requireValue": int, "totalProgress": int, "reward": ITEM}]],
    "sign_in_reward": [DAY],
    "activity_sign_in": {"activitySignInId": member_of("ActivitySignInIdEnum"), "activityStartTimestamp": int,
                         "activityEndTimestamp": int, "rewardConfigList": [DAY]},
    "guest_word": {"buyTalkContentList": [LINE], "angryLeaveContentList": [LINE], "noBuyLeaveContentList": [LINE]},
    "bank_coin": [{"id": int, "name": str, "icon": str, "earnCoinProfitTimeMs": int, "costDiamond": int}],
    "lucky_bag": {"maxReceiveNumberDaily": int, "diamondRewardNumber": int, "coinRewardComputeSecond": int,
                  "perReceiveIntervalTimeMs": int, "minLevelForAutoShowLuckyBagWindow": int},
    "explore": {
        "maxReviveNum": int, "exploreNeedOnlineTimeMsList": [int],
        "firstExploreResultConfigList": [{"round": int, "rewardType": ITEM_TYPE, "mustFail": bool}],
        "randomStarGroupCarModelList": [int],
        "randomCardConfig": {"totalRoundNum": int, "cardNumPerRound": int, "maxBombCardNum": int,
                             "maxDiamondCardNum": int, "maxRacingCarPartNum": int, "mustIncludeCarModelCardNum": int,
                             "extraCarModelWeight": int},
        "randomCoinConfigList": [{"coinProfitSecond": int, "weight": int}],
        "randomDiamondConfigList": [{"diamond": int, "weight": int}],
    },
    "praise": {
        "defaultAppearFeatureDishPercent": int, "defaultAppearCoinPercent": int, "defaultAppearDiamondPercent": int,
        "coinProfitSecond": int, "boxRewardCount": int, "maxOpenBoxCountDaily": int, "needPraiseCountList": [int],
        "diamondNumberList": [int], "excludeFeatureDishRewardPercentList": [int], "randomDishWeightList": [int],
    },
    "ad_control": {
        "maxDailyTotalWatchAdCount": int, "individualAdMinWatchCountDict": MapOf(int), "commonWatchCountAdList": [str],
        "bannerAdControlDict": MapOf(bool), "fullScreenAdControlDict": MapOf(bool), "fullScreenAdMediaType": str,
        "fullScreenAdProtectMillisecondAfterLogin": int, "fullScreenAdProtectMillisecondAfterPlayFullScreenAd": int,
        "fullScreenAdProtectMillisecondAfterPlayRewardAd": int,
    },
    "ad_platform": {"adPlatformNumberList": [{"platform": str, "leftIncludeRange": int, "rightExcludeRange": int}]},
    "ad_people": [{"guestId": int, "askWord": str, "rejectWord": str, "acceptRewardItemConfig": ITEM,
                   "rejectRewardItemConfig": ITEM}],
    "guest_talk": {
        "discountRandomWeightList": [int], "chatRandomWeightList": [int], "chatMinRandomRewardMultiple": int,
        "chatMaxRandomRewardMultiple": int, "adRewardDefaultStarNumber": int, "adRewardDefaultPraiseNumber": int,
        "adRewardDefaultDishPriceMultiple": int, "adRewardMultipleList": [int],
    },
    "guest_talk_content": [{"guestId": int, "discountReply": str, "serveDishReply": str,
                            "randomTalkConfigList": [{"id": int, "topic": str, "bossReply": str, "guestReply": str}]}],
    "test_drive": {
        "maxDailyTestDriveNum": int, "appearIntervalTimeList": [WAIT | {"testDriveNum": int}],
        "coinRewardConfig": {"baseRatio": float, "guestHappyRatio": float, "sceneProfitSec": int},
        "coinRewardSec": int, "diamondRewardNum": int, "roadList": [{"id": int}], "propList": [{"id": int}],
        "demandGroupList": [{"id": int, "guestNameId": str, "demandList": [{
            "itemType": member_of("ItemTypeEnum", "CAR", "CAR_MODEL", "TEST_DRIVE_ROAD", "TEST_DRIVE_PROP"),
            "itemId": int, "carStageLevel": int, "demandDesc": str, "happyReply": str, "angryReply": str}]}],
        "guestHappyTalkContentList": [str], "guestAngryTalkContentList": [str],
    },
    "after_sell": {
        "laneList": [{"id": int, "type": member_of("AfterSellCarLaneTypeEnum"), "canUnlockUserLevel": int,
                      "unlockType": member_of("AfterSellLaneUnlockTypeEnum"),
                      "levelToUpgradeCostCoinList": [AMOUNT], "levelToWorkSpeedUpgradeRatio": [AMOUNT]}],
        "demandRandomConfig": {"minDemandNum": int, "maxDemandNum": int, "maxPropNum": int},
        "guestRefreshIntervalTimeConfig": WAIT,
        "laneGuestLimitConfig": {"maxFinishGuestNumDailyPerLane": int,
                                 "laneWorkConfigList": [{"timeMultiple": float, "coinProfitMultiple": float}]},
        "repairPropList": [AFTER_SALES_PROP], "washPropList": [AFTER_SALES_PROP],
    },
    "reputation": {
        "defaultReputationValue": int, "newStageCoinRewardMin": int,
        "reputationValueConfigList": [{
            "stage": int, "minValue": int, "maxValue": int, "profitPercent": int, "maxShowRandomDanMuNum": int,
            "randomWorseDanMuTextList": [str], "randomBetterDanMuTextList": [str], "showHeartNum": int,
            "showDiamondNum": int, "showSilverCrownNum": int, "showGoldCrownNum": int}],
        "changeValueConfigDict": MapOf(int),
        "firstNormalWorseDanMuTextList": [str], "firstNormalBetterDanMuTextList": [str],
        "firstWorseDanMuTextList": [str], "firstBetterDanMuTextList": [str],
        "reputationRaiseSceneConfigList": [{"startSceneId": int, "raiseValue": int,
                                            "reason": member_of("ReputationChangeReasonEnum")}],
    },
    "car_model": {
        "carModelGroupProfitPercent": int,
        "carModelDetailConfigList": [{
            "id": int, "groupId": member_of("CarModelGroupIdEnum") - {"NONE"}, "nameId": str, "name": str,
            "description": str,
            "obtainMethodList": [member_of("CarModelObtainMethodEnum")], "starToUpgradeNeedNumberList": [int],
            "starToProfitPercentList": [int]}],
        "carModelUpgradeConfigList": [{"level": int, "addCarPrice": AMOUNT, "upgradeCostType": MONEY,
                                       "upgradeCostNum": AMOUNT}],
    },
    "car_skin": {"carSkinDetailConfigList": [{"id": int, "sceneId": int, "carId": int, "iconId": int,
                                              "profitPercent": int}]},
    "easter_egg": {
        "maxFreeHintNumberDaily": int,
        "easterEggDetailConfigList": [{
            "id": int, "sceneId": int, "iconId": int, "needHammerNumber": int, "type": member_of("EasterEggTypeEnum"),
            "clueList": [{"id": int, "eggId": int, "type": member_of("EasterEggClueTypeEnum"), "requireId": int,
                          "requireValue": int}],
            "rewardList": [ITEM]}],
        "talkConfigList": [{
            "id": int, "happenWeight": int, "guestId": int, "errorChooseId": int, "contentList": [str],
            "chooseConfigList": [{"id": int, "type": member_of("EasterEggTalkChooseTypeEnum"), "requireValue": AMOUNT,
                                  "reply": str}]}],
    },
    "racing_car": {
        "carConfigList": [{
            "id": int, "iconId": int, "nameId": str, "prefabRoadType": ROAD, "speed": int, "speedLimit": int,
            "acceleration": int, "accelerationLimit": int, "wheel": int, "wheelLimit": int, "strikePower": int,
            "strikePowerLimit": int, "unlockCondition": member_of("RacingCarUnlockConditionEnum"),
            "unlockRequireId": int, "unlockRequireValue": int}],
        "contestConfigList": [{
            "id": int, "trophyId": int, "iconId": int, "difficulty": int, "roadType": ROAD, "trophyNumLimit": int,
            "unlockNeedTrophyStar": int, "standardTime": int, "standardAttribute": int, "rewardCoinEarningMinute": int,
            "rewardDiamond": int, "rewardCarPartNum": int, "driveEventList": [DRIVE_EVENT],
            "playerIdList": [int]}],
        "driveEventConfigList": [{"type": DRIVE_EVENT, "operatorBtnIconId": int, "nameId": str}],
        "trophyConfigList": [{"id": int, "iconId": int, "star": int, "nameId": str}],
        "trophyUpgradeConfigList": [{"level": int, "num": int}],
        "carPartConfigList": [{"id": member_of("RacingCarPartIdEnum"), "iconId": int, "nameId": str,
                               "growAttributeType": member_of("RacingAttributeTypeEnum")}],
        "playerConfigList": [{"id": int, "iconId": int, "carId": int, "carSkinId": int, "costTimeRateList": [float],
                              "nameId": str}],
        "carPartUpgradeCostConfigList": [{"startAttributeVal": int, "costCoin": AMOUNT}],
    },
    "language": MapOf({"zh_CN": str, "zh_TW": str}),
    "push": [{"id": int, "type": member_of("PushTypeEnum"), "regularDailyPushTimeArr": [float],
              "regularOncePushTime": float, "pushContentArr": [str]}],
    "version": MapOf(int),
}


def misfits(value, shape, place=""):
    """Yields a sentence for everything in the value that its shape doesn't allow."""
    if isinstance(shape, dict):
        if not isinstance(value, dict):
            yield f"{place} must be an object"
            return
        for name, member in shape.items():
            plain = name.rstrip("?")
            if plain in value:
                yield from misfits(value[plain], member, f"{place}.{plain}")
            elif plain == name:
                yield f"{place} lacks {name}"
        for name in value:
            if name not in shape and f"{name}?" not in shape:
                yield f"{place} has an unknown member {name}"
    elif isinstance(shape, MapOf):
        if not isinstance(value, dict):
            yield f"{place} must be an object"
            return
        for name, member in value.items():
            yield from misfits(member, shape.shape, f"{place}.{name}")
    elif isinstance(shape, list):
        if not isinstance(value, list):
            yield f"{place} must be a list"
            return
        for index, row in enumerate(value):
            yield from misfits(row, shape[0], f"{place}[{index}]")
    elif isinstance(shape, frozenset):
        if value not in shape:
            yield f"{place} can't be {value}"
    elif not (type(value) is shape or (shape is float and type(value) is int)):
        yield f"{place} must be of type {shape.__name__}, not {value!r}"
