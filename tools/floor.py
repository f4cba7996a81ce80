#!/usr/bin/env python3
"""Lays the floors in the drawings of the showrooms: tiles, planks or stones, seen from a little above.

    tools/floor.py resources/drawings/rooms/scene_*.svg

A floor is an empty group that says what it wants:

    <g data-floor="slabs 527 1147 size=90" stroke="#e3c898" stroke-width="2"></g>

that is the pattern, the y of the far and of the near edge, and if need be: size (a tile's width at the near edge),
tall (its depth in relation to that), from and to (x of the left and right edge), seed, some (the share of tiles that
are darker or lighter than the rest), and the colours darker, lighter and all. Of the diamonds only every second one is
laid, so that `all` makes them a chequerboard. The script fills the group anew each time.
"""
import random
import re
import sys

NARROWER = 0.74  # over the whole of a room, tiles shrink to this
BACK, FRONT, MIDDLE = 527, 1257, 375


def box(x, y, width, height):
    return [(x, y), (x + width, y), (x + width, y + height), (x, y + height)]


# the size of one repeat, and the corners of each tile in it
PATTERNS = {
    "tiles": ((1, 1), [box(0, 0, 1, 1)]),
    "bond": ((1, 2), [box(0, 0, 1, 1), box(0.5, 1, 1, 1)]),
    "planks": ((4, 3), [box(0, 0, 4, 1), box(1.4, 1, 4, 1), box(2.9, 2, 4, 1)]),
    "boards": ((3, 4), [box(0, 0, 1, 4), box(1, 1.3, 1, 4), box(2, 2.7, 1, 4)]),
    "diamonds": ((1, 1), [[(0.5, 0), (1, 0.5), (0.5, 1), (0, 0.5)]]),
    "hexagons": ((1, 1.5), [[(0.5, 0), (1, 0.25), (1, 0.75), (0.5, 1), (0, 0.75), (0, 0.25)],
                            [(1, 0.75), (1.5, 1), (1.5, 1.5), (1, 1.75), (0.5, 1.5), (0.5, 1)]]),
    "slabs": ((3, 3), [box(0, 0, 2, 1), box(2, 0, 1, 2), box(0, 1, 1, 2), box(1, 1, 1, 1), box(1, 2, 2, 1)]),
}


def lay(pattern, back, front, size=100, tall=1, seed=1, some=0.12, darker="", lighter="", all="none", **edges):
    """The paths of one floor: the joints of all tiles, then those few that have a colour of their own."""
    back, front, size, tall, some = float(back), float(front), float(size), float(tall), float(some)
    left, right = float(edges.get("from", 0)), float(edges.get("to", 750))
    dice = random.Random(int(seed))
    horizon = (BACK - NARROWER * FRONT) / (1 - NARROWER)  # where everything would shrink to nothing
    reach = FRONT - horizon
    depth = size * tall * 0.62 / reach  # how much farther away the next tile is

    def place(across, deep):
        nearness = 1 / (1 + deep * depth)
        return MIDDLE + across * size * nearness, horizon + reach * nearness

    (repeat_x, repeat_y), tiles = PATTERNS[pattern]
    found = {"joints": [], "darker": [], "lighter": []}
    columns = int(MIDDLE / size / NARROWER / repeat_x) + 2
    row = -2
    while place(0, row * repeat_y)[1] > back:
        for column in range(-columns, columns + 1):
            for tile in tiles:
                corners = [place(column * repeat_x + x, row * repeat_y + y) for x, y in tile]
                xs, ys = zip(*corners)
                luck = dice.random()
                if max(xs) <= left or min(xs) >= right or max(ys) <= back or min(ys) >= front:
                    continue
                line = "M" + " ".join(f"{min(max(x, left), right):.0f},{min(max(y, back), front):.0f}"
                                      for x, y in corners) + "Z"
                found["joints"].append(line)
                if luck < 2 * some:
                    found["darker" if luck < some else "lighter"].append(line)
        row += 1
    colours = {"joints": all, "darker": darker, "lighter": lighter}
    order = ("darker", "lighter", "joints") if all == "none" else ("joints", "darker", "lighter")
    return "".join(f'\n      <path class="{name}" fill="{colours[name]}" d="{"".join(found[name])}"/>'
                   for name in order if colours[name])


def fill(match):
    pattern, back, front, *rest = match[2].split()
    return f"{match[1]}{lay(pattern, back, front, **dict(word.split('=') for word in rest))}\n    </g>"


for name in sys.argv[1:] or sys.exit(__doc__):
    with open(name) as file:
        text = file.read()
    text = re.sub(r'(<g[^>]*data-floor="([^"]*)"[^>]*>).*?</g>', fill, text, flags=re.S)
    with open(name, "w") as file:
        file.write(text)
