"""Reading and writing the data tables of resources/config.

Tables are JSON written for people: a row stands on one line as long as it fits, long lists of numbers are wrapped.
"""
import json
from pathlib import Path

FOLDER = Path(__file__).resolve().parent.parent / "resources" / "config"
WIDTH = 130


def load(name, folder=FOLDER):
    return json.loads((Path(folder) / f"{name}.json").read_text(encoding="utf-8"), object_pairs_hook=_once)


def _once(pairs):
    entries = dict(pairs)
    if len(entries) < len(pairs):
        keys = [key for key, _ in pairs]
        raise ValueError("said twice: " + ", ".join(sorted(key for key in entries if keys.count(key) > 1)))
    return entries


def save(name, table, folder=FOLDER):
    (Path(folder) / f"{name}.json").write_text(_expanded(table, "") + "\n", encoding="utf-8")


def _compact(value):
    if isinstance(value, dict):
        return "{" + ", ".join(f"{json.dumps(k)}: {_compact(v)}" for k, v in value.items()) + "}"
    if isinstance(value, list):
        return "[" + ", ".join(map(_compact, value)) + "]"
    if isinstance(value, float) and abs(value) >= 1e7:
        mantissa, exponent = f"{value:.15e}".split("e")
        return f"{float(mantissa)}e{int(exponent)}"
    return json.dumps(value, ensure_ascii=False)


def _text(value, indent):
    """On one line if it fits behind the indentation, else expanded."""
    line = _compact(value)
    return line if len(indent) + len(line) < WIDTH else _expanded(value, indent)


def _expanded(value, indent):
    inner = indent + "  "
    if isinstance(value, dict):
        short = [f"{json.dumps(k)}: {_compact(v)}" for k, v in value.items() if _is_scalar(v)]
        long = [f"{inner}{json.dumps(k)}: {_text(v, inner)}" for k, v in value.items() if not _is_scalar(v)]
        return "{\n" + ",\n".join(([_wrapped(short, inner)] if short else []) + long) + "\n" + indent + "}"
    if isinstance(value, list) and value and all(map(_is_scalar, value)):
        return "[\n" + _wrapped([_compact(v) for v in value], inner) + "\n" + indent + "]"
    if isinstance(value, list):
        return "[\n" + ",\n".join(inner + _text(v, inner) for v in value) + "\n" + indent + "]"
    return _compact(value)


def _is_scalar(value):
    return not isinstance(value, (dict, list)) or (isinstance(value, dict) and list(value) == ["value"])


def _wrapped(words, indent):
    lines = [indent + words[0]]
    for word in words[1:]:
        if len(lines[-1]) + len(word) + 3 > WIDTH:
            lines[-1] += ","
            lines.append(indent + word)
        else:
            lines[-1] += ", " + word
    return "\n".join(lines)
