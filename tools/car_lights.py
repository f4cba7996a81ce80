#!/usr/bin/env python3
"""Writes resources/car_lights.json: where the headlight beams of each car start, in units from the car's own place.

Run it after a car's eyes have moved in its drawing.
"""
import json
import re
from pathlib import Path

RESOURCES = Path(__file__).resolve().parent.parent / "resources"
PIXELS_PER_UNIT = 100


def middle(drawing, part):
    """The middle of the first round shape of a part."""
    text = drawing[drawing.index(f'id="{part}"'):]
    x, y = re.search(r'cx="([\d.]+)" cy="([\d.]+)"', text).groups()
    return float(x), float(y)


def lights(car):
    drawing = (RESOURCES / f"drawings/cars/car_{car}.svg").read_text()
    x0, y0 = middle(drawing, "shadow")
    return [{"x": round((x - x0) / PIXELS_PER_UNIT, 2), "y": round((y0 - y) / PIXELS_PER_UNIT, 2), "z": 0}
            for x, y in (middle(drawing, "light_far"), middle(drawing, "light_near"))]


entries = [{"carId": car, "carUpgradeLevel": version, "posList": lights(car)}
           for car in range(1, 34) for version in (1, 2, 3)]
lines = ",\n".join("  " + json.dumps(entry) for entry in entries)
(RESOURCES / "car_lights.json").write_text('{"carLightsPositionInfoList": [\n' + lines + "\n]}\n")
