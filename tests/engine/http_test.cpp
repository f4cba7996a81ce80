#include <gtest/gtest.h>

#include <chrono>

#include "engine/http/http_client.h"
#include "support/http_server.h"
#include "support/temporary_folder.h"

namespace {

using namespace engine;

class Http : public testing::Test {
 protected:
  // Polls until so many requests are answered.
  void Wait(std::size_t count) {
    const auto giveUp = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (answers.size() < count && std::chrono::steady_clock::now() < giveUp) {
      client.Poll();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    ASSERT_EQ(answers.size(), count);
  }
  HttpResponse Ask(HttpRequest request) {
    answers.clear();
    request.onResponse = Keep();
    client.Send(std::move(request));
    Wait(1);
    return answers.front();
  }
  std::function<void(HttpResponse)> Keep() {
    return [this](HttpResponse answer) { answers.push_back(std::move(answer)); };
  }

  HttpServer server{[](const HttpServer::Request& request) -> std::optional<HttpServer::Answer> {
    if (request.path == "/silence") return std::nullopt;
    if (request.path == "/flood") return HttpServer::Answer{200, std::string(40 << 20, 'x')};
    if (request.path == "/missing") return HttpServer::Answer{404, "no such thing"};
    std::string said = request.method + " " + request.path;
    for (const auto& [name, value] : request.fields) said += " " + name + "=" + value;
    const auto hat = request.headers.find("hat");
    return HttpServer::Answer{201,
                              said + (hat == request.headers.end() ? "" : " in a " + hat->second + " hat")};
  }};
  HttpClient client;
  std::vector<HttpResponse> answers;
};

TEST_F(Http, AnswersComeWithStatusAndText) {
  struct Case {
    HttpRequest request;
    int status;
    const char* body;
    bool isSuccess = true;
  };
  const std::string url = server.Url();
  const Case cases[] = {
      {{url + "/get?a=1&b=\u4f60 c", {}, {{"hat", "red"}}}, 201, "GET /get a=1 b=\u4f60 c in a red hat"},
      {{url + "/post", HttpFields{{"a&b", "1 +=%/\u4f60"}, {"c", ""}}},
       201,
       "POST /post a&b=1 +=%/\u4f60 c="},
      {{url + "/post", HttpFields{}}, 201, "POST /post"},
      {{url + "/missing"}, 404, "no such thing", false},
      {{url + "/silence", {}, {}, 1}, 0, "", false},
      {{"http://127.0.0.1:1/"}, 0, "", false},
      {{"/api/version"}, 0, "", false},
      {{"file:///etc/hostname"}, 0, "", false},
  };
  for (const Case& c : cases) {
    const HttpResponse answer = Ask(c.request);
    EXPECT_EQ(answer.status, c.status) << c.request.url;
    EXPECT_EQ(answer.body, c.body) << c.request.url;
    EXPECT_EQ(answer.error.empty(), c.isSuccess) << c.request.url << answer.error;
  }
}

TEST_F(Http, AnEndlessAnswerIsCutOff) {
  const HttpResponse answer = Ask({server.Url() + "/flood"});
  EXPECT_FALSE(answer.error.empty());
  EXPECT_LE(answer.body.size(), 32u << 20);
}

TEST_F(Http, RequestsRunSideBySideAndCanBeDropped) {
  client.Send({server.Url() + "/silence", {}, {}, 0, Keep()});
  int doomed = 0;
  client.Send({server.Url() + "/first", {}, {}, 0, [&](HttpResponse answer) {
                 client.Abort(doomed);
                 client.Send({server.Url() + "/second", {}, {}, 0, Keep()});
                 answers.push_back(std::move(answer));
               }});
  doomed = client.Send({server.Url() + "/silence", {}, {}, 1, Keep()});
  Wait(2);
  EXPECT_EQ(answers[1].body, "GET /second");
}

TEST_F(Http, RequestsLeaveBeforeTheEnd) {
  client.Send({server.Url() + "/last", {}, {}, 0, Keep()});
  HttpClient::Flush(10);
  EXPECT_TRUE(answers.empty());
  client.Poll();
  ASSERT_EQ(answers.size(), 1u);
  EXPECT_EQ(answers[0].body, "GET /last");
}

// Anybody can sign a certificate for himself.
TEST_F(Http, AServerMustProveWhoItIs) {
  const TemporaryFolder folder;
  const std::string in = "cd " + folder.path.string();
  const std::string make =
      " && openssl req -x509 -newkey rsa:2048 -nodes -subj /CN=localhost -keyout key -out certificate 2>&1";
  FILE* other =
      popen((in + make +
             " && exec openssl s_server -accept 127.0.0.1:0 -naccept 1 -www -key key -cert certificate 2>&1")
                .c_str(),
            "r");
  char line[256];
  int port = 0;
  while (!port && fgets(line, sizeof line, other)) sscanf(line, "ACCEPT 127.0.0.1:%d", &port);
  const HttpResponse answer = Ask({"https://localhost:" + std::to_string(port)});
  EXPECT_EQ(answer.body, "");
  EXPECT_NE(answer.error.find("certificate"), std::string::npos) << answer.error;
  pclose(other);
}

}  // namespace
