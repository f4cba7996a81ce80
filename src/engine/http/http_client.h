#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/types/ordered_map.h"

namespace engine {

using HttpFields = OrderedMap<std::string, std::string>;

struct HttpResponse {
  int status = 0;  // 0 when none came
  std::string body;
  std::string error;  // what went wrong on the way, or a status of 400 and above; "" for a success
};

struct HttpRequest {
  std::string url;
  std::optional<HttpFields> form{};  // sent with POST; without one it is a GET
  HttpFields headers{};
  int timeoutSeconds = 0;  // 0 for none
  std::function<void(HttpResponse)> onResponse{};
};

// Requests over HTTP that never keep the game waiting. Any number may be under way; each is answered once,
// from Poll, in a later frame than it was sent and in the order in which the answers come. Servers must prove
// with a certificate who they are. What is not yet answered is dropped with the client.
class HttpClient {
 public:
  HttpClient();
  ~HttpClient();
  HttpClient(const HttpClient&) = delete;
  HttpClient& operator=(const HttpClient&) = delete;

  int Send(HttpRequest request);         // answers a number that names the request
  void Abort(int request);               // it is never answered
  float GetProgress(int request) const;  // of the answer's body, 0 to 1

  void Poll();  // once a frame

  // Waits, for at most that many seconds, until the requests of the whole program are on their way. To be
  // called before the program ends or makes no frames for a while. Their answers wait for the next Poll.
  static void Flush(double seconds);

 private:
  struct Transfer;
  void StartUnsent();
  void Start(Transfer& transfer);
  void Finish(Transfer& transfer, int result);

  void* multi_;
  std::map<int, std::unique_ptr<Transfer>> transfers_;
  std::vector<int> unsent_;
  int lastRequest_ = 0;
};

}  // namespace engine
