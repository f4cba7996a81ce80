/*
 * Answers HTTP requests on the loopback address for tests that need a server. The constructor
 * binds a free port and starts a thread; Run there accepts one connection at a time, has Read take
 * it apart, passes the request to the handler and sends what it returns. The handler runs in that
 * thread, so what it shares with a test needs care. The destructor stops the thread before it
 * closes any socket.
 */
#pragma once

#include <arpa/inet.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <functional>
#include <optional>
#include <string>
#include <thread>
#include <vector>

#include "engine/types/ordered_map.h"

// A small HTTP server on this machine that answers one request after another in a thread of its own.
class HttpServer {
 public:
  struct Request {
    std::string method, path;                             // without the query
    engine::OrderedMap<std::string, std::string> fields;  // of the query or the form, unescaped once
    engine::OrderedMap<std::string, std::string> headers;
  };
  struct Answer {
    int status = 200;
    std::string body;
  };
  // Without an answer the connection stays silent.
  using Handler = std::function<std::optional<Answer>(const Request&)>;

  explicit HttpServer(Handler handler) : handler_(std::move(handler)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto* any = reinterpret_cast<sockaddr*>(&address);
    // The port is still 0, so bind picks a free one, and getsockname then writes it into address
    // for Url.
    if (bind(listener_, any, size) || listen(listener_, 16) || getsockname(listener_, any, &size))
      std::abort();
    port_ = ntohs(address.sin_port);
    // Started last, when the socket listens and the other members are ready for Run.
    thread_ = std::thread([this] { Run(); });
  }
  ~HttpServer() {
    stop_ = true;
    // Waits for a request in progress too. After it nobody else touches silent_, so no lock is
    // needed.
    thread_.join();
    for (int connection : silent_) close(connection);
    close(listener_);
  }

  std::string Url() const { return "http://127.0.0.1:" + std::to_string(port_); }

  static std::string Unescape(const std::string& text) {
    std::string plain;
    for (std::size_t i = 0; i < text.size(); ++i) {
      if (text[i] == '%') {
        // Needs two hex digits after the sign: "%2B" becomes '+', and as the result isn't looked
        // at again, it doesn't turn into a space.
        plain += static_cast<char>(std::stoi(text.substr(i + 1, 2), nullptr, 16));
        i += 2;
      } else {
        plain += text[i] == '+' ? ' ' : text[i];
      }
    }
    return plain;
  }

 private:
  void Run() {
    while (!stop_) {
      pollfd waiting{listener_, POLLIN, 0};
      // Wakes after 5 ms without a connection, so that stop_ is noticed soon.
      if (poll(&waiting, 1, 5) != 1) continue;
      const int connection = accept(listener_, nullptr, nullptr);
      const std::optional<Answer> answer = handler_(Read(connection));
      if (!answer) {
        // Kept open, so the client goes on waiting instead of seeing the end of the connection.
        silent_.push_back(connection);
        continue;
      }
      const std::string text =
          "HTTP/1.1 " + std::to_string(answer->status) +
          " X\r\nConnection: close\r\nContent-Length: " + std::to_string(answer->body.size()) + "\r\n\r\n" +
          answer->body;
      // MSG_NOSIGNAL keeps a client that has hung up from ending the whole test with SIGPIPE.
      send(connection, text.data(), text.size(), MSG_NOSIGNAL);
      close(connection);
    }
  }

  static Request Read(int connection) {
    std::string text;
    const auto readUntil = [&](auto&& isWhole) {
      char part[4096];
      // Asks isWhole before it reads, because a body that came along with the headers would
      // otherwise leave recv waiting.
      for (ssize_t size; !isWhole() && (size = recv(connection, part, sizeof part, 0)) > 0;)
        text.append(part, static_cast<std::size_t>(size));
    };
    std::size_t end = 0;
    readUntil([&] { return (end = text.find("\r\n\r\n")) != std::string::npos; });
    Request request;
    // For "GET /a?x=1 HTTP/1.1" the target runs from 4 to 10, which gives the method GET, the path
    // /a and the query x=1.
    const std::size_t target = text.find(' ') + 1, targetEnd = text.find(' ', target);
    request.method = text.substr(0, target - 1);
    std::string query = text.substr(target, targetEnd - target);
    request.path = query.substr(0, query.find('?'));
    // Without a '?' the path is the whole target, and erase stops at the end and leaves an empty
    // query.
    query.erase(0, request.path.size() + 1);
    for (std::size_t line = text.find("\r\n") + 2; line < end;) {
      const std::size_t colon = text.find(": ", line), next = text.find("\r\n", line);
      request.headers[text.substr(line, colon - line)] = text.substr(colon + 2, next - colon - 2);
      line = next + 2;
    }
    if (request.method == "POST") {
      // Headers, the blank line's 4 bytes and the body. A POST must name its Content-Length in
      // this spelling; its form replaces the query.
      const std::size_t size = end + 4 + std::stoul(request.headers["Content-Length"]);
      readUntil([&] { return text.size() >= size; });
      query = text.substr(end + 4);
    }
    for (std::size_t start = 0; start < query.size();) {
      // Splits before unescaping, so an escaped '&' or '=' stays part of its value. In "a=1&b=2"
      // the first field ends at 3 and the next starts at 4.
      const std::size_t next = std::min(query.find('&', start), query.size()),
                        equals = query.find('=', start);
      request.fields[Unescape(query.substr(start, equals - start))] =
          Unescape(query.substr(equals + 1, next - equals - 1));
      start = next + 1;
    }
    return request;
  }

  Handler handler_;
  // Opened before the constructor's body runs, which goes on to bind it.
  int listener_ = socket(AF_INET, SOCK_STREAM, 0);
  int port_ = 0;
  std::atomic<bool> stop_ = false;
  std::vector<int> silent_;
  std::thread thread_;
};
