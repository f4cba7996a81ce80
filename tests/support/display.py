"""A display that nobody sees: as much of an X server as a window of the game needs, without extensions."""
import os, pathlib, socket, struct, threading

ROOT, VISUAL, COLORS = 0x100, 0x21, 0x20


class Display:
    """Serves from the start until close(), which is how a display goes away."""

    def __init__(self):
        folder = pathlib.Path("/tmp/.X11-unix")
        folder.mkdir(exist_ok=True)
        self.socket = socket.socket(socket.AF_UNIX)
        for self.number in range(200, 1000):
            try:
                self.socket.bind(f"{folder}/X{self.number}")
                break
            except OSError: pass
        self.socket.listen()
        self.clients = []
        threading.Thread(target=self.accept, daemon=True).start()

    def accept(self):
        while True:
            try: client = self.socket.accept()[0]
            except OSError: return
            self.clients.append(client)
            threading.Thread(target=serve, args=[client], daemon=True).start()

    def close(self):
        os.unlink(f"/tmp/.X11-unix/X{self.number}")
        self.socket.close()
        for client in self.clients: client.shutdown(socket.SHUT_RDWR)


def receive(client, count):
    got = b""
    while len(got) < count:
        part = client.recv(count - len(got))
        if not part: raise ConnectionError
        got += part
    return got


def greet(client):
    name, data = struct.unpack("<6xHH2x", receive(client, 12))
    receive(client, (name + 3) // 4 * 4 + (data + 3) // 4 * 4)
    formats = b"".join(struct.pack("<BBB5x", depth, bits, 32) for depth, bits in ((1, 1), (24, 32), (32, 32)))
    visual = struct.pack("<BxH4xIBBHIII4x", 24, 1, VISUAL, 4, 8, 256, 0xff0000, 0xff00, 0xff)
    screen = struct.pack("<IIIIIHHHHHHIBBBB", ROOT, COLORS, 0xffffff, 0, 0, 1920, 1080, 500, 300, 1, 1, VISUAL, 0, 0,
                         24, 1) + visual
    body = struct.pack("<IIIIHHBBBBBBBB4x", 1, 0x200000, 0x1fffff, 0, 4, 65535, 1, 3, 0, 0, 32, 32, 8, 255)
    body += b"none" + formats + screen
    client.sendall(struct.pack("<BxHHH", 1, 11, 0, len(body) // 4) + body)


def serve(client):
    try:
        greet(client)
        answer_all(client)
    except OSError: pass


def answer_all(client):
    number, atoms, mapped = 0, {}, set()
    while True:
        request, _, length = struct.unpack("<BBH", receive(client, 4))
        if length == 0: length = struct.unpack("<I", receive(client, 4))[0] - 1
        body = receive(client, length * 4 - 4)
        window, number = body[:4], (number + 1) & 0xffff
        # What is answered to each request that wants an answer: a byte, 24 bytes, and the rest.
        answers = {
            3: (0, struct.pack("<IHBBIIBBBBI", VISUAL, 1, 0, 0, 0, 0, 0, 0, 2 * (window in mapped), 0, COLORS), bytes(12)),
            14: (24, struct.pack("<IhhHHH", ROOT, 0, 0, 750, 1000, 0), b""),                    # its size
            15: (0, struct.pack("<II", ROOT, 0), b""),                                          # its parents
            16: (0, struct.pack("<I", atoms.setdefault(body[4:], len(atoms) + 70)), b""),       # a name's number
            38: (1, struct.pack("<II", ROOT, 0), b""),                                          # the mouse
            43: (0, struct.pack("<I", 1), b""),                                                 # who has the keyboard
            44: (0, b"", bytes(8)),                                                             # the keys
            101: (1, b"", bytes(4 * body[1]) if len(body) > 1 else b""),                        # their letters
            119: (1, b"", bytes(8)),
            **{plain: (0, b"", b"") for plain in (17, 20, 23, 26, 31, 40, 84, 98, 99, 103, 106)}}
        if request in answers:
            byte, fixed, rest = answers[request]
            client.sendall(struct.pack("<BBHI", 1, byte, number, len(rest) // 4) + fixed.ljust(24, b"\0") + rest)
        if request in (8, 10):  # now it can be seen, or no more
            (mapped.add if request == 8 else mapped.discard)(window)
            client.sendall((struct.pack("<BxH", 19 if request == 8 else 18, number) + window * 2).ljust(32, b"\0"))
