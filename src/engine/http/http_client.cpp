#include "engine/http/http_client.h"

#include <curl/curl.h>
#include <fmt/core.h>

#include <chrono>

#include "engine/http/url_escape.h"
#include "engine/types/string_util.h"

namespace engine {

namespace {

constexpr long MOST_REDIRECTS = 5;
constexpr std::size_t LONGEST_ANSWER = 32 << 20;  // bytes

std::string FormText(const HttpFields& fields) {
  std::string text;
  for (const auto& [name, value] : fields) {
    text += (text.empty() ? "" : "&") + UrlEscape(name) + "=" + UrlEscape(value);
  }
  return text;
}

// Escapes only what no address may hold, so that an address with a blank or a Chinese letter still arrives.
std::string SoundUrl(const std::string& url) {
  std::string sound;
  for (const char character : url) {
    const auto byte = static_cast<unsigned char>(character);
    sound += byte <= 32 || byte > 126 ? fmt::format("%{:02X}", byte) : std::string(1, character);
  }
  return sound;
}

std::size_t Receive(const char* bytes, std::size_t, std::size_t count, void* body) {
  auto& received = *static_cast<std::string*>(body);
  if (received.size() + count > LONGEST_ANSWER) return 0;  // which ends the transfer with an error
  received.append(bytes, count);
  return count;
}

std::vector<HttpClient*>& Clients() {
  static std::vector<HttpClient*> clients;
  return clients;
}

}  // namespace

struct HttpClient::Transfer {
  int number;
  HttpRequest request;
  CURLM* multi = nullptr;  // once it is sent
  CURL* easy = curl_easy_init();
  curl_slist* headers = nullptr;
  std::string body;

  Transfer(int n, HttpRequest sent) : number(n), request(std::move(sent)) {}
  Transfer(const Transfer&) = delete;
  ~Transfer() {
    if (multi) curl_multi_remove_handle(multi, easy);
    curl_easy_cleanup(easy);
    curl_slist_free_all(headers);
  }
};

HttpClient::HttpClient() {
  static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
  static_cast<void>(ready);
  multi_ = curl_multi_init();
  Clients().push_back(this);
}

HttpClient::~HttpClient() {
  std::erase(Clients(), this);
  transfers_.clear();
  curl_multi_cleanup(multi_);
}

int HttpClient::Send(HttpRequest request) {
  const int number = ++lastRequest_;
  transfers_[number] = std::make_unique<Transfer>(number, std::move(request));
  unsent_.push_back(number);
  return number;
}

void HttpClient::Abort(int request) { transfers_.erase(request); }

float HttpClient::GetProgress(int request) const {
  const auto found = transfers_.find(request);
  if (found == transfers_.end()) return 0;
  curl_off_t whole = 0;
  curl_easy_getinfo(found->second->easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &whole);
  return whole > 0 ? static_cast<float>(found->second->body.size()) / static_cast<float>(whole) : 0;
}

void HttpClient::Poll() {
  int count = 0;
  curl_multi_perform(multi_, &count);
  while (const CURLMsg* message = curl_multi_info_read(multi_, &count)) {
    Transfer* transfer = nullptr;
    curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
    Finish(*transfer, message->data.result);
  }
  StartUnsent();
}

void HttpClient::StartUnsent() {
  for (int request : std::exchange(unsent_, {})) {
    if (transfers_.contains(request)) Start(*transfers_[request]);
  }
}

void HttpClient::Flush(double seconds) {
  using Clock = std::chrono::steady_clock;
  const auto end = Clock::now() + std::chrono::duration<double>(seconds);
  for (HttpClient* client : Clients()) {
    client->StartUnsent();
    for (int running = 1; running > 0;) {
      curl_multi_perform(client->multi_, &running);
      const auto left = std::chrono::duration_cast<std::chrono::milliseconds>(end - Clock::now()).count();
      if (left <= 0) break;
      if (running > 0) curl_multi_poll(client->multi_, nullptr, 0, static_cast<int>(left), nullptr);
    }
  }
}

void HttpClient::Start(Transfer& transfer) {
  CURL* easy = transfer.easy;
  const HttpRequest& request = transfer.request;
  const std::string url = SoundUrl(request.url);
  const char* allowed = EqualIgnoringCase(url.substr(0, 6), "https:") ? "https" : "http,https";
  for (const auto& [name, value] : request.headers) {
    transfer.headers = curl_slist_append(transfer.headers, (name + ": " + value).c_str());
  }
  curl_easy_setopt(easy, CURLOPT_URL, url.c_str());
  curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, allowed);
  curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, allowed);
  curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
  curl_easy_setopt(easy, CURLOPT_MAXREDIRS, MOST_REDIRECTS);
  curl_easy_setopt(easy, CURLOPT_HTTPHEADER, transfer.headers);
  if (request.form) curl_easy_setopt(easy, CURLOPT_COPYPOSTFIELDS, FormText(*request.form).c_str());
  curl_easy_setopt(easy, CURLOPT_TIMEOUT, static_cast<long>(request.timeoutSeconds));
  curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L);  // a slow name server must not delay the end of the game
  curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, Receive);
  curl_easy_setopt(easy, CURLOPT_WRITEDATA, &transfer.body);
  curl_easy_setopt(easy, CURLOPT_PRIVATE, &transfer);
  transfer.multi = multi_;
  curl_multi_add_handle(multi_, easy);
}

void HttpClient::Finish(Transfer& transfer, int result) {
  long status = 0;
  curl_easy_getinfo(transfer.easy, CURLINFO_RESPONSE_CODE, &status);
  HttpResponse response{static_cast<int>(status), std::move(transfer.body), ""};
  if (result != CURLE_OK) {
    response.error = curl_easy_strerror(static_cast<CURLcode>(result));
  } else if (status >= 400) {
    response.error = fmt::format("HTTP status {}", status);
  }
  const auto onResponse = std::move(transfer.request.onResponse);
  transfers_.erase(transfer.number);  // before the call, which may send and abort others
  onResponse(std::move(response));
}

}  // namespace engine
