#!/usr/bin/env python3
"""Checks that every window that is opened by its name exists and takes what it is given.

Open<int>("LevelUpWindow", level) needs a class LevelUpWindow that Takes<int>."""
import pathlib
import re
import sys

source = pathlib.Path(__file__).resolve().parent.parent / "src"
texts = {file: file.read_text() for file in sorted(source.rglob("*")) if file.suffix in (".h", ".cpp")}


def arguments(text, start):
    """What stands between the angle brackets that open at `start`, without its spaces."""
    depth, end = 0, start
    while True:
        depth += {"<": 1, ">": -1}.get(text[end], 0)
        end += 1
        if depth == 0:
            return re.sub(r"\s+", "", text[start + 1 : end - 1]), end


taken = {}  # the arguments of each window, by its class
for text in texts.values():
    for window in re.finditer(r"class (\w+)(?: final)?\s+: ([^{;]*)\{", text):
        takes = window.group(2).find("Takes<")
        taken[window.group(1)] = arguments(window.group(2), takes + 5)[0] if takes >= 0 else ""

faults = 0
for file, text in texts.items():
    aliases = dict(re.findall(r"using (\w+) = ([^;]+);", text))
    for call in re.finditer(r"\bOpen(<|\()", text):
        given, end = arguments(text, call.end() - 1) if call.group(1) == "<" else ("", call.end() - 1)
        name = re.match(r'\(\s*"(\w+)"', text[end:])
        if not name:
            continue
        for alias, meaning in aliases.items():
            given = re.sub(rf"\b{alias}\b", re.sub(r"\s+", "", meaning), given)
        wanted = taken.get(name.group(1))
        if given != wanted:
            line = text.count("\n", 0, call.start()) + 1
            print(f"{file.relative_to(source.parent)}:{line}: {name.group(1)} takes <{wanted}>, not <{given}>"
                  if wanted is not None else
                  f"{file.relative_to(source.parent)}:{line}: there is no window {name.group(1)}")
            faults += 1
sys.exit(faults > 0)
