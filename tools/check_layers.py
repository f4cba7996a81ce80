#!/usr/bin/env python3
"""Checks that every layer of src/ includes only itself and the layers below it, and that ARCHITECTURE.md shows them."""
import pathlib
import re
import sys

source = pathlib.Path(__file__).resolve().parent.parent / "src"
layers = re.search(r"set\(LAYERS ([^)]*)\)", (source / "CMakeLists.txt").read_text()).group(1).split()
faults = 0
shown = re.findall(r"^ +[├└]─ (\w+)/", (source.parent / "ARCHITECTURE.md").read_text(encoding="utf-8"), re.MULTILINE)
if shown[::-1] != layers:
    print(f"ARCHITECTURE.md shows the layers {shown[::-1]} instead of {layers}")
    faults += 1
for file in sorted(source.rglob("*")):
    layer = file.relative_to(source).parts[0]
    if file.suffix not in (".h", ".cpp") or layer not in layers:
        continue
    for number, line in enumerate(file.read_text().splitlines(), 1):
        included = re.match(r'#include "(\w+)/', line)
        if included and included.group(1) in layers[layers.index(layer) + 1 :]:
            print(f"{file.relative_to(source.parent)}:{number}: {layer} must not know {included.group(1)}")
            faults += 1
sys.exit(faults > 0)
