#!/usr/bin/env python3
"""Writes the columns of the data tables that follow curves.

What exists (cars, showrooms, models, races) is written by hand in resources/config; what it costs and earns comes from
the numbers below. build/simulate then shows what a keen player reaches on each day, and how he races. Nothing else is to
do: a saved game notices new prices of cars, and what its player holds keeps its worth.
"""
from itertools import accumulate, groupby
from math import ceil, log

import tables

# ---- What is earned --------------------------------------------------------------------------------------------------
FIRST_PRICE = 30  # the first car of the first showroom at level 1
SHOWROOM_PRICE = 40  # a showroom's cars sell for this many times those of the showroom before
# The last car of a showroom sells for this many times the first, or for more where that would lower what the showroom
# earns, which follows the average price of its cars.
BEST_CAR = 10
# With each level a car sells for this many times as much, in the first showroom and in the last one with cars: the
# later a showroom, the longer its levels must stay worth their tap beside all that the others earn.
PRICE_PER_LEVEL = (1.045, 1.12)

# ---- What things cost, in units of the showroom's first car price times its pace -------------------------------------
PACE = [3, 14, 30, 54, 108, 118, 132, 146, 160, 220]  # how long each showroom keeps the player busy
CAR_UPGRADE, CAR_UPGRADE_GROWTH = 0.5, 1.045  # costs grow that much faster than the price
# By the number of cars. The first is a gift, and a dearer one also sells for more.
CAR_UNLOCKS = {5: (2.4, 5.8, 10, 16), 4: (1.5, 4, 11), 3: (1.7, 9)}
GUESTS, GUESTS_GROWTH = 4, 1.17
STAFF_SPEED, STAFF_SPEED_GROWTH = 3.5, 1.33
STAFF_MEMBER, STAFF_MEMBER_GROWTH = 6, 3
WAITER_SHARE = 0.65  # of what engineers cost, who gain more with each level

# ---- How far things go -----------------------------------------------------------------------------------------------
CAR_LEVELS = 60
CAR_LOOKS = [1, 5, 12, 22, 35]  # a car's look changes at these levels, soonest at first
GUEST_SPEED = (19, 50, 600, 900)  # then one level more, with which they come every second instead of every other
WAITER_SPEED = (15, 50, 290)
BUILD_SPEED = (15, 50, 390)
STAFF_MEMBERS = 4

# ---- What a showroom must reach before the next opens ----------------------------------------------------------------
# Player level, level of all its cars, engineers, guest level. From the sixth on, earnings count instead of guests.
GOALS = {2: (7, 18, 2, 8), 3: (16, 24, 2, 8), 4: (25, 30, 3, 10), 5: (33, 30, 3, 12), 6: (40, 30, 3, 0),
         7: (47, 30, 4, 0), 8: (54, 30, 4, 0), 9: (61, 30, 4, 0), 10: (67, 30, 4, 0)}
EARNING_GOAL = 0.4  # a minute, as a share of what the showroom would earn with these cars and the best of staff
OPENING_GIFT, OPENING_GIFT_DIAMONDS = 5, 100  # coins for the first purchases, in units of what things cost there

# ---- The player's levels ---------------------------------------------------------------------------------------------
PLAYER_LEVELS = 140
FIRST_EXPERIENCE, EXPERIENCE_GROWTH = 1200, 1.72
LEVEL_REWARD = 0.25  # coins for a new level, as a share of its experience
# Experience and reward of the first levels, which come between the other novelties of the first quarter of an hour.
# Each buys something at once.
EARLY_LEVELS = [(180, 150), (5000, 500), (5500, 650), (6500, 850), (7500, 1100), (12000, 2500)]

# ---- The rocket ------------------------------------------------------------------------------------------------------
ROCKET_STAGES = (9, 10, 10)  # looks before each launch
ROCKET_STAGE_LEVELS = 5
ROCKET_UPGRADE = 20
ROCKET_GROWTH = 1.06  # of its price and of what the next level costs, so that each level is worth as much as the first
IGNITION_DIAMONDS = (100, 150, 200)  # the last level before a launch

# ---- Car models ------------------------------------------------------------------------------------------------------
MODEL_PRICE = 5  # added to the price of the car it stands on
# With each level up to these it adds so many times as much. That keeps pace with the prices of the newest showroom, so
# one level raises each of them by 2 % or more until the last rocket has flown. From level 44 on, at which the sixth
# showroom opens, they rise faster; at level 81 the last cars have reached their highest price.
MODEL_PRICE_PER_LEVEL = {44: 1.55, 81: 1.69, PLAYER_LEVELS: 1.22}
MODEL_UPGRADE_MINUTES = 1  # of what a player of this level earns
# Every so many levels there is a lesson for diamonds, or for watching an advertisement.
MODEL_LESSON_LEVELS, MODEL_LESSON_DIAMONDS = 10, 10

# ---- Side features: prices in minutes of what a player of a level earns ----------------------------------------------
EARNING, EARNING_PER_LEVEL = 44, 1.64  # coins a minute, as simulated
AFTER_SALES_LANE_MINUTES = 10
EXPLORE_CARDS = {30: 30, 60: 30, 120: 20, 240: 12, 450: 8}  # seconds of earning on a card with coins, and how often
MERCHANT_MINUTES, MERCHANT_CONSOLATION_MINUTES = 10, 2  # of earning, for who watches his advertisement and who doesn't
RACING_UPGRADE_MINUTES = 2
# From that attribute value on, parts are priced for a player of that level. So steep that the cars of one day are much
# alike, whatever luck he had with parts: the races are made for them, and taps decide them.
RACING_UPGRADES = {0: 32} | {50 + 5 * step: 36 + 4.5 * step for step in range(27)}

COIN, DIAMOND, EARNING_MINUTE = "COIN", "DIAMOND", "COIN_SCENE_EARNING_MINUTE"
SPEED = {"guest": "WELCOME_SPEED", "waiter": "MOVE_SPEED", "chef": "BUILD_SPEED"}
MEMBERS = {"waiter": "WAITER_NUMBER", "chef": "CHEF_NUMBER"}


def amount(number):
    return {"value": float(f"{number:.3g}")}


def growing(first, growth, count):
    return [first * growth**step for step in range(count)]


def between(ends, share):
    return ends[0] + (ends[1] - ends[0]) * share


def price_unit(showroom):
    return FIRST_PRICE * SHOWROOM_PRICE ** (showroom - 1)


def cost_unit(showroom):
    return price_unit(showroom) * PACE[showroom - 1]


def worths(unlocks, per_level):
    """What the cars of a showroom sell for at level 1, in units of the first.

    Each brings at least as much as those before it do on average, for whoever always buys the cheapest next.
    """
    found = [1]
    for place, unlock in enumerate(unlocks, 1):
        levels = [max(0, ceil(log(unlock / CAR_UPGRADE / worth, per_level * CAR_UPGRADE_GROWTH))) for worth in found]
        average = sum(worth * per_level**level for worth, level in zip(found, levels)) / place
        found.append(max(BEST_CAR ** (place / len(unlocks)), average))
    return found


def fill_cars(cars):
    for showroom, row in cars.items():
        per_level = between(PRICE_PER_LEVEL, (int(showroom) - 1) / (len(cars) - 1))
        unlocks = CAR_UNLOCKS[len(row)]
        for place, (car, worth) in enumerate(zip(row, worths(unlocks, per_level))):
            price = price_unit(int(showroom)) * worth
            cost = cost_unit(int(showroom))
            unlock = cost * (0, *unlocks)[place]
            upgrades = growing(cost * CAR_UPGRADE * worth, per_level * CAR_UPGRADE_GROWTH, CAR_LEVELS - 1)
            prices = growing(price, per_level, CAR_LEVELS)
            looks = [sum(level >= first for first in CAR_LOOKS) for level in range(1, CAR_LEVELS + 1)]
            car["levelToStageIdList"] = [1] + looks
            car["levelToUpgradeCostCoinList"] = [amount(cost) for cost in [unlock] + upgrades]
            car["levelToSellCoinList"] = [amount(price) for price in prices[:1] + prices]


def fill_rocket(rocket):
    showroom = rocket["sceneId"]
    ends = [ROCKET_STAGE_LEVELS * stage for stage in range(1, sum(ROCKET_STAGES) + 1)]
    starts = [0] + [end + 1 for end in ends[:-1]]
    rocket["stageConfigList"] = [
        {"stage": stage, "minLevel": start, "maxLevel": end} for stage, (start, end) in enumerate(zip(starts, ends), 1)
    ]
    last = [0, *accumulate(ROCKET_STAGES)]
    rocket["launchStageConfigList"] = [
        {"stage": launch, "minLevel": starts[last[launch - 1]], "maxLevel": ends[last[launch] - 1]}
        for launch in range(1, len(ROCKET_STAGES) + 1)
    ]
    prices = growing(price_unit(showroom) * BEST_CAR, ROCKET_GROWTH, ends[-1])
    costs = growing(cost_unit(showroom) * ROCKET_UPGRADE, ROCKET_GROWTH, ends[-1])
    ignition = {launch["maxLevel"] - 1: diamonds
                for launch, diamonds in zip(rocket["launchStageConfigList"], IGNITION_DIAMONDS)}
    rocket["upgradeConfigList"] = [
        {"level": level, "sellPrice": amount(price), "upgradeCostType": DIAMOND if level in ignition else COIN,
         "upgradeCostNum": amount(ignition.get(level, cost))}
        for level, (price, cost) in enumerate(zip(prices, costs), 1)
    ]


def speed_attribute(person, showroom, first_cost, growth, levels, first, best, *beyond):
    values = [round(between((first, best), level / (levels - 1)), 1) for level in range(levels)] + list(beyond)
    return attribute(SPEED[person], showroom, growing(first_cost, growth, len(values) - 1), values)


def attribute(kind, showroom, costs, values):
    """Levels start at 1, so the first cost and the first value only hold a place."""
    return {"id": kind, "sceneId": showroom,
            "levelToUpgradeCostCoinList": [amount(0)] + [amount(cost * cost_unit(showroom)) for cost in costs],
            "levelToAttributeList": [float(value) for value in values[:1] + values]}


def staff(person, showroom, speed, share=1):
    return [speed_attribute(person, showroom, STAFF_SPEED * share, STAFF_SPEED_GROWTH, *speed),
            attribute(MEMBERS[person], showroom, growing(STAFF_MEMBER * share, STAFF_MEMBER_GROWTH, STAFF_MEMBERS - 1),
                      list(range(1, STAFF_MEMBERS + 1)))]


def upgrade_order(rows):
    """One button buys all upgrades of a showroom's waiters (or engineers, or guests), the cheapest first.

    Its bar fills over a run of equal steps, so it shows how far the next waiter or engineer is.
    """
    steps = sorted((cost["value"], row["id"]) for row in rows for cost in row["levelToUpgradeCostCoinList"][1:])
    runs = [list(run) for _, run in groupby(kind for _, kind in steps)]
    places = [(kind, place, len(run)) for run in runs for place, kind in enumerate(run, 1)]
    return [{"levelIndex": index, "sameAttributeIndex": place, "sameAttributeTotal": total, "id": kind}
            for index, (kind, place, total) in enumerate(places, 1)]


def model_prices():
    prices = [MODEL_PRICE]
    for last_level, growth in MODEL_PRICE_PER_LEVEL.items():
        prices += growing(prices[-1], growth, last_level - len(prices) + 1)[1:]
    return prices


def fill_models(models):
    def cost_of(level, coins):
        is_lesson = level % MODEL_LESSON_LEVELS == 0
        return {"upgradeCostType": DIAMOND if is_lesson else COIN,
                "upgradeCostNum": amount(MODEL_LESSON_DIAMONDS if is_lesson else coins)}

    models["carModelUpgradeConfigList"] = [
        {"level": level, "addCarPrice": amount(price), **cost_of(level, cost)}
        for level, price, cost in zip(
            range(1, PLAYER_LEVELS + 1),
            model_prices(),
            growing(MODEL_UPGRADE_MINUTES * EARNING, EARNING_PER_LEVEL, PLAYER_LEVELS))
    ]


def minutes_of_earning(minutes, player_level):
    return amount(minutes * EARNING * EARNING_PER_LEVEL ** (player_level - 1))


def fill_rewards(explore, merchants):
    explore["randomCoinConfigList"] = [{"coinProfitSecond": seconds, "weight": weight}
                                       for seconds, weight in EXPLORE_CARDS.items()]
    for merchant in merchants:
        for reward, minutes in (("acceptRewardItemConfig", MERCHANT_MINUTES),
                                ("rejectRewardItemConfig", MERCHANT_CONSOLATION_MINUTES)):
            if merchant[reward]["type"] == EARNING_MINUTE:
                merchant[reward]["number"] = amount(minutes)


def fill_side_features(after_sales, racing):
    for lane in after_sales["laneList"]:
        minutes = AFTER_SALES_LANE_MINUTES if lane["canUnlockUserLevel"] > 1 else 0
        lane["levelToUpgradeCostCoinList"] = [minutes_of_earning(minutes, lane["canUnlockUserLevel"])]
    racing["carPartUpgradeCostConfigList"] = [
        {"startAttributeVal": value, "costCoin": minutes_of_earning(RACING_UPGRADE_MINUTES, player_level)}
        for value, player_level in RACING_UPGRADES.items()
    ]


def fill_goals(scene, cars):
    """The three numbers of a goal are the same where they mean the same: for the text, the hint and the test."""
    def goal(key, text, number, level, progress, value=0):
        return {"key": key, "description": f"store_scene_unlock_{text}", "number": number, "level": level,
                "value": amount(value), "totalProgress": progress}

    player, car_level, engineers, guests = GOALS[scene["id"]]
    prices = [car["levelToSellCoinList"][car_level]["value"] for car in cars]
    earning = EARNING_GOAL * 60 * sum(prices) / len(prices) / 2
    scene["unlockConditionList"] = [
        goal("USER_LEVEL", "user_level", player, player, player),
        goal("DISH_LEVEL", "car_level", len(cars), car_level, len(cars)),
        goal("CHEF_UNLOCK_NUMBER", "chef_number", engineers, 0, engineers),
        goal("GUEST_REFRESH_TIME_LEVEL", "guest_level", guests, guests, guests) if guests else
        goal("HIGHEST_STORE_SCENE_EARNING", "earning", 0, 0, 1, earning),
    ]
    scene["unlockRewardList"] = [{"type": COIN, "number": amount(cost_unit(scene["id"]) * OPENING_GIFT)}]
    scene["otherUnlockRewardList"] = [{"type": DIAMOND, "number": amount(OPENING_GIFT_DIAMONDS)}]


def write_tables(folder=tables.FOLDER):
    cars = tables.load("small_dish", folder)
    fill_cars(cars)
    rockets = tables.load("rocket", folder)
    fill_rocket(rockets[0])
    scenes = tables.load("scene", folder)
    for scene in scenes[1:]:
        fill_goals(scene, cars[str(scene["id"] - 1)])
    models = tables.load("car_model", folder)
    fill_models(models)
    after_sales, racing = tables.load("after_sell", folder), tables.load("racing_car", folder)
    fill_side_features(after_sales, racing)
    explore, merchants = tables.load("explore", folder), tables.load("ad_people", folder)
    fill_rewards(explore, merchants)
    written = {"small_dish": cars, "rocket": rockets, "scene": scenes, "car_model": models, "after_sell": after_sales,
               "racing_car": racing, "explore": explore, "ad_people": merchants}

    levels = [(exp, exp * LEVEL_REWARD) for exp in growing(FIRST_EXPERIENCE, EXPERIENCE_GROWTH, PLAYER_LEVELS)]
    written["user_level"] = [{"exp": amount(exp), "coin": amount(coin)}
                             for exp, coin in EARLY_LEVELS + levels[len(EARLY_LEVELS):]]

    showrooms = [scene["id"] for scene in scenes]
    for person, attributes in {
        "guest": lambda showroom: [speed_attribute("guest", showroom, GUESTS, GUESTS_GROWTH, *GUEST_SPEED)],
        "waiter": lambda showroom: staff("waiter", showroom, WAITER_SPEED, WAITER_SHARE),
        "chef": lambda showroom: staff("chef", showroom, BUILD_SPEED),
    }.items():
        rows = {showroom: attributes(showroom) for showroom in showrooms}
        written[f"{person}_attribute_upgrade"] = [row for group in rows.values() for row in group]
        written[f"{person}_attribute_upgrade_order"] = {str(s): upgrade_order(group) for s, group in rows.items()}

    for name, table in written.items():
        tables.save(name, table, folder)
    return written


if __name__ == "__main__":
    write_tables()
