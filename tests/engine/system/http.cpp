// Requests to a small server on this machine.
#include "engine/system/Http.h"
#include "engine/Process.h"
#include <boost/asio.hpp>
#include <gtest/gtest.h>
#include <thread>

namespace {

using boost::asio::ip::tcp;
using namespace std::chrono_literals;

// Answers by path, one request for each connection. "/drip" never ends. "/silent" never answers and waits until the
// client gives up.
class Server {
public:
    std::map<std::string, std::string> answers; // path to everything behind "HTTP/1.1 "
    std::string seen;                           // the last request's first line, a blank and its body
    std::atomic<int> left = 0;                  // number of clients that gave up

    Server() : thread_([this] { run(); }) {}
    ~Server() {
        stop_ = true;
        tcp::iostream wake(at_);
        thread_.join();
    }
    std::string url(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(at_.port()) + path; }

private:
    void run() {
        for (;;) {
            tcp::iostream s;
            acceptor_.accept(s.socket());
            if (stop_) return;
            std::string verb, path, line, body;
            s >> verb >> path;
            size_t size = 0;
            while (std::getline(s, line) && line != "\r")
                if (line.starts_with("Content-Length: ")) size = std::stoul(line.substr(16));
            body.resize(size);
            s.read(body.data(), long(size));
            seen = verb + " " + path + " " + body;
            if (path == "/drip") { // a few bytes now and then, without an end
                for (s << "HTTP/1.1 200 OK\r\n\r\n"; s << "..." << std::flush;)
                    std::this_thread::sleep_for(50ms);
            } else if (path == "/silent") {
                s.get();
                ++left;
            } else {
                s << "HTTP/1.1 " << answers[path] << std::flush;
            }
        }
    }
    boost::asio::io_context io_;
    tcp::acceptor acceptor_{io_, {boost::asio::ip::address_v4::loopback(), 0}};
    tcp::endpoint at_ = acceptor_.local_endpoint();
    std::atomic<bool> stop_ = false;
    std::thread thread_;
};

template <class F> bool soon(Process& p, F done) {
    constexpr auto patience = 60s; // the machine may be busy
    for (auto end = std::chrono::steady_clock::now() + patience; !done(); std::this_thread::sleep_for(2ms), p.frame())
        if (std::chrono::steady_clock::now() > end) return false;
    return true;
}

struct Asker : Component {
    std::string heard;
    void end(const HttpRequest& r) { heard += r.ok() ? r.body : "(" + r.error + ")"; }
};

TEST(Http, AnswersAndErrorsAreToldInAFrame) {
    Server server;
    server.answers = {{"/data", "200 OK\r\nContent-Length: 5\r\n\r\nhello"},
        {"/moved", "302 Found\r\nLocation: /data\r\nContent-Length: 0\r\n\r\n"},
        {"/file", "302 Found\r\nLocation: file:///etc/passwd\r\nContent-Length: 0\r\n\r\n"},
        {"/missing", "404 Not Found\r\nContent-Length: 2\r\n\r\nno"},
        {"/short", "200 OK\r\nContent-Length: 50\r\n\r\nhello"}, {"/large", "200 OK\r\n\r\n" + std::string(101, 'x')}};
    setenv("http_proxy", "http://127.0.0.1:1", 1); // isn't asked for what this machine has
    Process p;
    struct {
        std::string url;
        int status;
        std::string body, error; // error: a part of the message, the same in all versions of the library
    } cases[] = {
        {server.url("/data"), 200, "hello", ""},
        {server.url("/moved"), 200, "hello", ""},
        {server.url("/missing"), 404, "no", "404"},
        {server.url("/file"), 302, "", "disabled"},
        {server.url("/short"), 200, "hello", "45 bytes"},
        {server.url("/large"), 200, "", "larger than 100 bytes"},
        {server.url("/silent"), 0, "", "too slow"},
        {server.url("/drip"), 200, "", "too slow"},
        {"http://127.0.0.1:1/", 0, "", "connect"},
        {"file:///etc/passwd", 0, "", "disabled"},
        {"", 0, "", "URL"},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.url);
        Asker& a = p.root().child("").add<Asker>();
        p.http().patience = c.error == "too slow" ? 1 : 30;
        auto r = p.http().get(c.url, {&a, &Asker::end}, 100);
        ASSERT_TRUE(soon(p, [&] { return !p.http().running(); }));
        EXPECT_EQ(r->status, c.status);
        if (!c.url.ends_with("/drip")) EXPECT_EQ(r->body, c.body);
        EXPECT_EQ(r->ok(), c.error.empty());
        if (c.url.ends_with("/short")) EXPECT_FLOAT_EQ(r->progress, .1f);
        EXPECT_NE(r->error.find(c.error), r->error.npos) << r->error;
        EXPECT_EQ(a.heard, r->ok() ? c.body : "(" + r->error + ")");
    }
}

TEST(Http, FormsArriveAsTheyWere) {
    Server server;
    server.answers["/form"] = "200 OK\r\nContent-Length: 0\r\n\r\n";
    Process p;
    auto r = p.http().post(server.url("/form"), {{"name", "晨 旗&=+%"}, {"empty", ""}, {"id-_.~", "1"}});
    ASSERT_TRUE(soon(p, [&] { return r->ok(); }));
    EXPECT_EQ(server.seen, "POST /form name=%E6%99%A8%20%E6%97%97%26%3D%2B%25&empty=&id-_.~=1");
}

TEST(Http, AnAnswerThatThrowsCostsOnlyItself) {
    Server s;
    Process p;
    int told = 0;
    auto fail = [&](const HttpRequest&) {
        ++told;
        throw std::runtime_error("no such row");
    };
    for (int i = 0; i < 2; ++i)
        p.http().get(s.url("/none"), {&p.root(), fail});
    EXPECT_TRUE(soon(p, [&] { return told == 2; }));
    EXPECT_EQ(p.log.errors().size(), 2);
}

TEST(Http, WhatNobodyWaitsForEnds) {
    Server server;
    auto p = std::make_unique<Process>();
    auto& a = p->root().child("a").add<Asker>();
    p->http().get(server.url("/silent"), {&a, &Asker::end});
    p->frame();
    std::this_thread::sleep_for(50ms);
    p->frame();
    EXPECT_EQ(server.left, 0);
    a.node().destroy();
    EXPECT_TRUE(soon(*p, [&] { return server.left == 1; }));

    auto held = p->http().get(server.url("/silent"));
    held->cancel();
    EXPECT_TRUE(soon(*p, [&] { return !p->http().running(); }));

    p->http().get(server.url("/silent")); // still running when the program ends
    p->frame();
    std::this_thread::sleep_for(50ms);
    auto start = std::chrono::steady_clock::now();
    p.reset();
    EXPECT_LT(std::chrono::steady_clock::now() - start, 10s) << "it waits for the request, which fails after 15";
}

} // namespace
