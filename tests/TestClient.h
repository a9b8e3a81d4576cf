// The real client without a window, at a server that the test plays. Clock, time zone and chance are fixed.
//
//   TestClient client;
//   auto& panel = client.make<KnightPanel>("KnightPanel");
//   client.reply("Union.getinfo", R"({"name":"晨"})");
//   client.press("KnightPanel/joinBtn");
//   EXPECT_EQ(client.sent().back().text(), R"(Union.join {"id":7})");
//   EXPECT_EQ(client.text("KnightPanel/nameTxt"), "晨");
//
// Every error in the log fails the test, unless the test has taken it with errors().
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

    // The player
    // "KnightPanel/joinBtn", wherever the panel hangs; what is shown goes before what is hidden
    Node& at(std::string_view path);
    bool shows(std::string_view path);
    std::string text(std::string_view path); // what a label says, without markup
    // All that a window, a row or a box says, from top to bottom and in a line from left to right; a row's texts stay
    // together: "商队 · 面包 · 购买 · 20 · 刷新"
    std::string says(std::string_view path);
    std::string numbers(std::string_view path); // only the numbers in it, whatever the words: "20 5/10 +30% 00:05"
    void press(std::string_view path);       // as a finger would; fails the test when it meets something else
    void step(double seconds = 0);           // at least one frame
    template <class T> T& make(std::string name) { return process.root().child(std::move(name)).template add<T>(); }

    // The server. What it says has reached the client when the call returns.
    void reply(std::string_view command, std::string_view data = "{}", std::string_view change = "");
    void refuse(std::string_view command, std::string_view error);
    void say(std::string_view message); // a whole message
    void bytes(std::string_view raw);   // anything at all
    void hangUp(const std::string& why = "");
    enum { Answers, Refuses, Silent } server = Answers; // how it meets the next connection

    // The design data that the client reads: {"setting": [{"name": "wow_help", "value": "3"}], "hero_info": [...]}
    void design(std::string_view tables);
    // Texts that the game does not have, from a file like those in assets/texts
    void addTexts(const std::string& file);

    struct Request {
        std::string command;
        JsonValue data; // null: there was none
        std::string text() const;
    };
    const std::vector<Request>& sent() const { return sent_; }
    std::function<void(std::string_view)> onBytes; // as they leave
    const std::vector<std::string>& toasts() const { return toasts_; }
    std::vector<std::string> errors(); // since it was last asked
    std::string usual;                 // errors that begin so are none

    // The phone: calls are written down and answered from here.
    std::vector<std::vector<std::string>> hostCalls; // method, arguments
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
    Process process; // ends before all others: what hides with it still says good-bye
};
