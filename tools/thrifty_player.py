"""A player who earns what idle showrooms earn, buys what pays best and never watches an advertisement."""
from dataclasses import dataclass, field

START_COINS = 800
GOAL_WORTH = 0.15  # a step towards the next showroom counts as if it raised the earning by this share,
NEW_CAR_WORTH = 0.6  # and a new car is hard to resist
PLAYER_LEVEL, CAR_LEVEL, ENGINEERS, GUESTS, EARNING = 1, 3, 5, 7, 8  # what a showroom can ask for before it opens


@dataclass
class Thing:
    """A button that buys levels: a car, or all that a showroom spends on its guests, waiters or engineers."""

    showroom: int
    name: str
    costs: list  # by level: the price of the next one
    values: list  # by level: the price of a car, or the share of the best possible service
    level: int
    goal: int  # the level that the next showroom asks for

    @property
    def value(self):
        return self.values[self.level]


@dataclass
class Purchase:
    time: float  # seconds since the start
    wait: float  # seconds that the coins had to be earned
    thing: Thing
    level: int
    cost: float


@dataclass
class Opening:
    time: float
    player_level: int


@dataclass
class ThriftyPlayer:
    data: dict  # the tables by name
    time: float = 0
    coins: float = START_COINS
    experience: float = 0
    level: int = 1
    cars: dict = field(default_factory=dict)  # by showroom
    service: dict = field(default_factory=dict)
    purchases: list = field(default_factory=list)
    openings: list = field(default_factory=list)

    def play(self, hours):
        self.open_next_showroom()
        while self.time < hours * 3600:
            things = [thing for group in (self.cars, self.service) for row in group.values() for thing in row]
            if not (options := [thing for thing in things if thing.level < len(thing.costs)]):
                break
            self.buy(min(options, key=self.price_of_benefit))
            if self.goals_reached():
                self.open_next_showroom()

    def goals(self, showroom):
        conditions = next((row["unlockConditionList"] for row in self.data["scene"] if row["id"] == showroom), [])
        return {goal["key"]: goal["level"] or goal["number"] or goal["value"]["value"] for goal in conditions}

    def goals_reached(self):
        newest = len(self.openings)
        goals = self.goals(newest + 1)
        return (newest < len(self.data["scene"]) and self.level >= goals[PLAYER_LEVEL]
                and self.income() * 60 >= goals.get(EARNING, 0)
                and all(thing.level >= thing.goal for thing in self.cars[newest] + self.service[newest]))

    def open_next_showroom(self):
        self.openings.append(Opening(self.time, self.level))
        showroom = len(self.openings)
        goals = self.goals(showroom + 1)
        self.cars[showroom] = [
            Thing(showroom, car["nameId"], amounts(car["levelToUpgradeCostCoinList"]),
                  amounts(car["levelToSellCoinList"]), 0, goals.get(CAR_LEVEL, 0))
            for car in self.data["small_dish"].get(str(showroom), [])
        ] or [self.rocket(showroom)]
        self.cars[showroom][0].level = 1
        self.service[showroom] = [
            self.people(showroom, "guest", 1, goals.get(GUESTS, 1)),
            self.people(showroom, "waiter", 2, 1),
            self.people(showroom, "chef", 2, goals.get(ENGINEERS, 1)),
        ]

    def rocket(self, showroom):
        """Levels that cost diamonds are free here."""
        rows = self.data["rocket"][0]["upgradeConfigList"]
        costs = [row["upgradeCostNum"]["value"] if row["upgradeCostType"] == 0 else 0 for row in rows]
        return Thing(showroom, "rocket", [0] + costs[:-1], [0] + [row["sellPrice"]["value"] for row in rows], 0, 0)

    def people(self, showroom, kind, goal_attribute, goal):
        rows = {row["id"]: row for row in self.data[f"{kind}_attribute_upgrade"] if row["sceneId"] == showroom}
        levels = {attribute: 1 for attribute in rows}

        def service():
            now = {attribute: row["levelToAttributeList"][levels[attribute]] for attribute, row in rows.items()}
            return (now[1] + 100) * now.get(2, 1)

        costs, services, goal_level = [], [service()], 0
        for step in self.data[f"{kind}_attribute_upgrade_order"][str(showroom)]:
            attribute = step["id"]
            costs.append(rows[attribute]["levelToUpgradeCostCoinList"][levels[attribute]]["value"])
            levels[attribute] += 1
            services.append(service())
            if attribute == goal_attribute and levels[attribute] == goal:
                goal_level = len(costs)
        return Thing(showroom, kind, costs, [value / services[-1] for value in services], 0, goal_level)

    def income(self):
        """Coins a second."""
        return sum(self.showroom_income(showroom) for showroom in self.cars)

    def showroom_income(self, showroom):
        prices = [car.value for car in self.cars[showroom] if car.level]
        service = self.service[showroom]
        return sum(prices) / len(prices) / 2 * sum(thing.value for thing in service) / len(service)

    def price_of_benefit(self, thing):
        before = self.showroom_income(thing.showroom)
        thing.level += 1
        gain = self.showroom_income(thing.showroom) - before
        thing.level -= 1
        if thing.level < thing.goal:
            gain = max(gain, self.income() * (GOAL_WORTH if thing.level else NEW_CAR_WORTH))
        return thing.costs[thing.level] / gain if gain > 0 else float("inf")

    def buy(self, thing):
        cost = thing.costs[thing.level]
        wait = max(0, (cost - self.coins) / self.income())
        self.earn(wait)
        self.coins -= cost
        thing.level += 1
        self.purchases.append(Purchase(self.time, wait, thing, thing.level, cost))

    def earn(self, seconds):
        self.time += seconds
        earned = seconds * self.income()
        self.coins += earned
        self.experience += earned
        levels = self.data["user_level"]
        while self.level < len(levels) and self.experience >= levels[self.level - 1]["exp"]["value"]:
            reward = levels[self.level - 1]["coin"]["value"]
            self.experience += reward - levels[self.level - 1]["exp"]["value"]
            self.coins += reward
            self.level += 1


def amounts(column):
    return [entry["value"] for entry in column]
