// The real client without a window. The test plays the server. Clock, time zone and random numbers are fixed.
//
//   TestClient client;
//   auto& panel = client.make<KnightPanel>("KnightPanel");
//   client.reply("Union.getinfo", R"({"name":"晨"})");
//   client.press("KnightPanel/joinBtn");
//   EXPECT_EQ(client.sent().back().text(), R"(Union.join {"id":7})");
//   EXPECT_EQ(client.text("KnightPanel/nameTxt"), "晨");
//
// Errors in the log fail the test unless it has fetched them with errors().
#pragma once
#include "core/publisher/HostBridge.h"
#include "core/session/GameSocket.h"
#include "engine/Process.h"

class TestClient {
public:
    enum Start { SignedOut, SignedIn };
    explicit TestClient(Start start = SignedIn);
    ~TestClient();
    GameSocket& socket() { return process.one<GameSocket>(); }

    // The player.
    // Finds "KnightPanel/joinBtn" wherever the panel is in the tree; visible nodes are preferred.
    Node& at(std::string_view path);
    bool shows(std::string_view path);
    std::string text(std::string_view path); // text of a label without markup
    // All texts of a window, row or box, from top to bottom and from left to right. The texts of a row stay together:
    // "商队 · 面包 · 购买 · 20 · 刷新"
    std::string says(std::string_view path);
    std::string numbers(std::string_view path); // only the numbers in these texts: "20 5/10 +30% 00:05"
    void press(std::string_view path);          // taps like a finger; fails the test if something else would be hit
    void step(double seconds = 0);              // at least one frame
    template <class T> T& make(std::string name) { return process.root().child(std::move(name)).template add<T>(); }

    // The server. When these calls return, the client has received the message.
    void reply(std::string_view command, std::string_view data = "{}", std::string_view change = "");
    void refuse(std::string_view command, std::string_view error);
    void say(std::string_view message); // a complete message
    void bytes(std::string_view raw);   // any bytes
    void hangUp(const std::string& why = "");
    enum { Answers, Refuses, Silent } server = Answers; // how the server reacts to the next connection

    // Sets the design data: {"setting": [{"name": "wow_help", "value": "3"}], "hero_info": [...]}
    void design(std::string_view tables);
    // Adds texts that the game doesn't have, from a file like those in assets/texts.
    void addTexts(const std::string& file);

    struct Request {
        std::string command;
        JsonValue data; // null: the request had no data
        std::string text() const;
    };
    const std::vector<Request>& sent() const { return sent_; }
    std::function<void(std::string_view)> onBytes; // called with the bytes that the client sends
    const std::vector<std::string>& toasts() const { return toasts_; }
    std::vector<std::string> errors(); // errors since the last call
    std::string usual;                 // errors with this beginning are ignored

    // The phone: calls are recorded, and answered from hostAnswers.
    std::vector<std::vector<std::string>> hostCalls; // method, then arguments
    std::map<std::string, std::string> hostAnswers;
    HostBridge* host = nullptr;

private:
    struct TestWire;
    struct TestHost;
    void take(std::string_view frames);
    std::shared_ptr<Wire::User> wire_;
    std::vector<Request> sent_;
    std::vector<std::string> toasts_;
    size_t errors_ = 0;

public:
    Process process; // destroyed first, as hooks still use the other members
};
