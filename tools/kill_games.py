#!/usr/bin/env python3
"""kill_games.py PROGRAM KILLS [SCRIPT...]: kills the game that often in the middle of each play script, and tells in which
steps what the player owns has reached the disk. Money and what it bought must stand in the same step; diamonds that
went away alone are marked as TORN. Ends at once when a record doesn't fit its checksum."""
import concurrent.futures, hashlib, json, os, pathlib, random, re, sqlite3, subprocess, sys, tempfile, threading, time

GAMES = 4  # at once
# What changes with time or with every sale.
RESTLESS = re.compile(r"time|duration|coin$|coin\.|exp\.|earn|interval|profit|guest\.|curstar|login|talk|gameid|ms$", re.I)


def start(program, script, data):
    """The running game, from the moment on at which the player can play."""
    game = subprocess.Popen([program, "--headless", "--no-introduction", "--seed", "1", "--clock", "2026-03-02T12:00:00",
                             "--data", data, "--play", script], stdout=subprocess.PIPE, stderr=subprocess.STDOUT, cwd=data)
    for line in game.stdout:
        if b"UserCanOperation" in line: break
    threading.Thread(target=game.stdout.read, daemon=True).start()
    return game


def flatten(value, path, into):
    if isinstance(value, dict):
        for key, part in value.items(): flatten(part, f"{path}.{key}", into)
    elif isinstance(value, list):
        for i, part in enumerate(value): flatten(part, f"{path}.{part.get('id', i) if isinstance(part, dict) else i}", into)
    elif not RESTLESS.search(path):
        into[path] = value


def read(data):
    """How long the player had played when the records were written, and what he owned."""
    saved = sqlite3.connect(f"{data}/Storage/data.sqlite")
    rows = dict(saved.execute("select key, value from visitor"))
    saved.close()
    for key, text in rows.items():
        checksum = hashlib.md5(text.encode()).hexdigest()
        if rows.get(key + ".sum", checksum) != checksum: raise ValueError(f"{key} is damaged")
    owned = {}
    for key, text in rows.items():
        if text[:1] in "[{": flatten(json.loads(text), key, owned)
    return json.loads(rows["time_filter"])["totalOnlineDuration"] if "time_filter" in rows else 0, owned


def kill(program, script, seconds):
    with tempfile.TemporaryDirectory() as data:
        game = start(program, script, data)
        try:
            game.wait(seconds)
        except subprocess.TimeoutExpired:
            game.kill()
            game.wait()
            return read(data)
    return None  # it had ended


def report(states):
    before = {}
    for played, owned in sorted(states, key=lambda state: state[0]):
        changes = [f"{path} {before[path]}>{value}" for path, value in owned.items() if before.get(path, value) != value]
        records = sorted({change.split(".")[0] for change in changes})
        torn = records == ["user"] and owned["user.diamond"] < before["user.diamond"]
        if changes: print(f"  {played // 1000:5}:{' TORN' * torn} {' '.join(records)}: {', '.join(changes)[:1000]}")
        before = owned


def main():
    program, kills = os.path.abspath(sys.argv[1]), int(sys.argv[2])
    plays = (pathlib.Path(__file__).resolve().parent.parent / "tests/play").glob("*.play")
    scripts = [pathlib.Path(file) for file in sys.argv[3:]] or sorted(file for file in plays if ".later" not in file.name)
    total = 0
    with concurrent.futures.ThreadPoolExecutor(GAMES) as games, tempfile.TemporaryDirectory() as folder:
        for script in scripts:
            blind = f"{folder}/{script.name}"  # takes no pictures
            pathlib.Path(blind).write_text(re.sub(r"^(shot|tree) .*$", "", script.read_text(), flags=re.M))
            with tempfile.TemporaryDirectory() as data:
                game, begin = start(program, blind, data), time.time()
                game.wait()
            moments = [random.uniform(0, time.time() - begin) for _ in range(kills)]
            states = [state for state in games.map(lambda moment: kill(program, blind, moment), moments) if state]
            print(f"{script.name}: {len(states)} kills", flush=True)
            report(states)
            total += len(states)
    print(f"{total} kills")


main()
