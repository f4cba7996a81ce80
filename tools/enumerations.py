"""The enumerations of the game, as its headers list them: the tables name their members."""
import re
from functools import cache
from pathlib import Path

SOURCES = Path(__file__).resolve().parent.parent / "src"
LIST = re.compile(r"^ENUMERATION\((\w+),([^)]*)\)", re.MULTILINE)


@cache
def _all():
    lists = (found for file in SOURCES.rglob("*.h") for found in LIST.findall(file.read_text(encoding="utf-8")))
    return {name: _numbered(members) for name, members in lists}


def _numbered(members):
    numbers, following = {}, 0
    for member in members.split(","):
        name, _, number = member.partition("=")
        numbers[name.strip()] = following = int(number) if number else following
        following += 1
    return numbers


def members(name):
    """The members of an enumeration by name, each with its number."""
    return _all()[name]
