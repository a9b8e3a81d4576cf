// Requests to the server: who gets the answer, and what further taps do meanwhile.
#include "TestClient.h"
#include "core/session/Replies.h"
#include "engine/widgets/Touches.h"
#include <gtest/gtest.h>
#include <sstream>

namespace {

struct Hearer : BaseBehaviour {
    std::string heard;
    Replies replies{this, {
                              {"A.buy", {this, &Hearer::on}, Replies::Alive},
                              {CMD.Change, {this, [this](const Message&) { heard += "change "; }}, Replies::Alive},
                          }};
    void on(const Message&) { heard += "listener "; }
};

// Each test is a story in words:
//   buy:1 row:1 page:1 fight:1   the player taps number 1: a purchase, a button in a row, a page, a fight
//   card:1                       another window requests a page
//   plain:page                   a request without a tap
//   +buy -buy                    the server answers or refuses
//   close, hangup, connect, battle, over, 19s
//   +other   another message, for which nobody waits
// The result is written in the same way: "buy1=3" is the third answer of the server.
struct Story {
    TestClient client;
    Hearer& hub = client.make<Hearer>("hub");
    Component& panel = client.make<Component>("panel");
    int answers = 0;

    void ask(const std::string& kind, int id) {
        std::string command = "A." + (kind == "card" ? "page" : kind), before = hub.heard, name = std::to_string(id);
        JsonObject data{{"id", id}};
        GameSocket::SocketCallback then{&panel,
            [this, kind, name](const Message& m) { hub.heard += kind + name + "=" + m.data().text() + " "; }};
        Handler<> lost{&panel, [this, name] { hub.heard += "lost" + name + " "; }};
        auto& socket = client.socket();
        if (kind == "buy") socket.Ask(command, data, then, lost);
        if (kind == "row") socket.AskInTurn(command, data, then, lost);
        if (kind == "page") socket.AskNewest(command, data, then, lost);
        if (kind == "card")
            socket.AskNewest(command, data,
                {&hub, [this, name](const Message& m) { hub.heard += "card" + name + "=" + m.data().text() + " "; }});
        if (kind == "fight") socket.Ask({command, "A.report"}, data, then, lost);
        EXPECT_EQ(hub.heard, before) << "inside the call";
    }
    void tell(const std::string& word) {
        auto colon = word.find(':');
        std::string rest = word.substr(colon == word.npos ? 1 : colon + 1);
        if (word == "close") return panel.node().destroyNow();
        if (word == "hangup") return client.hangUp();
        if (word == "battle") return client.socket().holdReplies(&hub);
        if (word == "over") return client.socket().holdReplies(nullptr);
        if (word == "connect") return client.press("DialogManager/okBtn");
        if (std::isdigit(word.front()) && word.ends_with('s')) return client.step(std::stod(word));
        if (word[0] == '+') return client.reply("A." + rest, std::to_string(++answers), rest == "buy" ? "{}" : "");
        if (word[0] == '-') return client.refuse("A." + rest, "no");
        if (word.starts_with("plain")) return void(client.socket().Send("A." + rest));
        ask(word.substr(0, colon), std::stoi(rest));
    }
    std::string sent() {
        std::string all;
        for (auto& r : client.sent())
            if (r.command.starts_with("A."))
                all += r.command.substr(2) + (r.data.is_null() ? "" : Json(r.data)["id"].text()) + " ";
        return all;
    }
};

TEST(Asking, EachRequestHearsItsOwnAnswer) {
    struct {
        const char *about, *story, *sent, *heard;
    } cases[] = {
        {"after the change and all listeners", "buy:1 +buy", "buy1 ", "change listener buy1=1 "},
        {"refused", "buy:1 -buy buy:2", "buy1 buy2 ", "lost1 "},
        {"the panel has closed", "buy:1 close +buy", "buy1 ", "change listener "},
        {"bought once, whatever is asked meanwhile", "buy:1 page:1 buy:1 +page +buy buy:2", "buy1 page1 buy2 ",
            "lost1 page1=1 change listener buy1=2 "},
        {"what the program asks has an answer of its own", "plain:page page:1 +page +page", "page page1 ", "page1=2 "},
        {"rows wait in line", "row:1 row:2 row:1 row:3 +row -row +row", "row1 row2 row3 ",
            "lost1 row1=1 lost2 row3=2 "},
        {"also when the window closes", "row:1 row:2 close +row +row", "row1 row2 ", ""},
        {"a broken line loses them all", "row:1 row:2 row:3 hangup", "row1 ", "lost1 lost2 lost3 "},
        {"the newest page wins", "page:1 page:2 page:3 +page +page", "page1 page3 ", "lost1 lost2 page3=2 "},
        {"but not over that of another window", "page:1 card:2 +page +page", "page1 page2 ", "page1=1 card2=2 "},
        {"nor is it what the program asks for", "page:1 plain:page plain:page +page +page", "page1 page ", "page1=1 "},
        {"a push answers", "fight:1 +fight fight:2 +report", "fight1 ", "lost2 fight1=2 "},
        {"a push would have answered", "fight:1 -fight fight:2", "fight1 fight2 ", "lost1 "},
        {"no answer for too long", "buy:1 row:1 row:2 11s +other 8s buy:2 2s buy:3 +buy", "buy1 row1 row2 buy3 ",
            "lost2 lost1 lost1 change listener buy3=2 "},
        {"a silent line", "buy:1 11s buy:2 2s connect buy:3 +buy", "buy1 buy3 ", "lost2 lost1 change listener buy3=1 "},
        {"nobody waits", "plain:page 30s buy:1 +buy", "page buy1 ", "change listener buy1=1 "},
        {"without a connection each tap asks the player, and nothing is kept", "hangup buy:1 buy:2 1s connect 1s", "",
            "lost1 lost2 "},
        {"an answer that waits for the end of a battle", "buy:1 battle +buy buy:2 over 1s buy:3", "buy1 buy3 ",
            "change listener buy1=1 lost2 "},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.about);
        Story story;
        std::istringstream words(c.story);
        for (std::string word; words >> word;)
            story.tell(word);
        story.client.step();
        EXPECT_EQ(story.sent(), c.sent);
        EXPECT_EQ(story.hub.heard, c.heard);
    }
}

TEST(Asking, WhoAsksAgainAtOnceStopsNothing) {
    TestClient client;
    auto& socket = client.socket();
    auto& panel = client.make<Hearer>("panel");
    int lost = 0;
    Handler<> again{&panel, [&] {
                        ++lost;
                        socket.Ask("A.buy", {}, {}, again);
                    }};
    socket.Ask("A.buy");
    client.step(1);
    EXPECT_FALSE(socket.waitingSince("A.sell"));
    EXPECT_NEAR(client.process.real() - socket.waitingSince("A.buy").value(), 1, .01);
    again();
    client.step(.1);
    EXPECT_GT(lost, 1);
}

TEST(Asking, ARefusalIsForgottenOnceTheNextRequestHasEnded) {
    TestClient client;
    auto& socket = client.socket();
    auto refused = [&] {
        socket.Ask("A.buy");
        client.refuse("A.buy", "no");
        return socket.refused();
    };
    EXPECT_TRUE(refused());
    socket.Ask("A.buy");
    client.reply("A.buy");
    EXPECT_FALSE(socket.refused());
    EXPECT_TRUE(refused());
    socket.Ask("A.buy");
    client.hangUp();
    EXPECT_FALSE(socket.refused()) << "it may have been done";
}

TEST(Asking, AButtonShowsThatItsRequestIsUnderWay) {
    TestClient client;
    auto& panel = client.make<Hearer>("panel");
    auto& button = panel.node().child("buyBtn").add<Button>();
    button.node().size = {100, 50};
    button.node().moveTo({});
    button.onClick = {&panel, [&] { client.socket().Ask("A.buy"); }};
    client.press("panel/buyBtn");
    client.step(.4);
    EXPECT_FALSE(client.shows("panel/buyBtn/~wait"));
    client.step(.2);
    EXPECT_TRUE(client.shows("panel/buyBtn/~wait"));
    client.reply("A.buy");
    EXPECT_FALSE(client.shows("panel/buyBtn/~wait"));
}

// A second tap on a button whose first one has bought something.
TEST(Asking, AButtonRestsUntilItCanBeSeenWhatItBuysNext) {
    enum Manner { NextStep, SameAgain };
    enum Answer { Done, Refused, Lost };
    struct {
        const char* about;
        Manner manner;
        Answer answer;
        double answered, tapped; // seconds after the first tap
        size_t sent;
    } cases[] = {
        {"too soon to have read the new price", NextStep, Done, .05, .6, 1},
        {"read", NextStep, Done, .05, .8, 2},
        {"the same at the same price", SameAgain, Done, .05, .45, 2},
        {"not answered yet", NextStep, Done, 1, .8, 1},
        {"not answered yet, the same", SameAgain, Done, 1, .8, 1},
        {"a late answer", NextStep, Done, 1, 1.6, 1},
        {"a late answer, read", NextStep, Done, 1, 1.8, 2},
        {"refused, so nothing is new", NextStep, Refused, .05, .45, 2},
        {"lost", NextStep, Lost, 21, 21.5, 2},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.about);
        TestClient client;
        auto& panel = client.make<Hearer>("panel");
        auto& button = panel.node().child("upBtn").add<Button>();
        button.node().size = {100, 50};
        button.node().moveTo({});
        button.onClick = {&panel,
            [&] { c.manner == NextStep ? client.socket().Ask("A.up") : client.socket().AskInTurn("A.up", {}); }};
        auto tap = [&] {
            client.process.touches().press({});
            client.process.touches().release({});
        };
        auto answer = [&] {
            if (c.answer == Done) client.reply("A.up");
            if (c.answer == Refused) client.refuse("A.up", "no");
            if (c.answer == Lost) { // the player is asked whether to connect again
                client.press("DialogManager/okBtn");
                client.step(.1);
                client.reply("Role.loginr");
            }
        };
        tap();
        client.step(std::min(c.answered, c.tapped));
        c.answered < c.tapped ? answer() : tap();
        client.step(std::abs(c.tapped - c.answered));
        c.answered < c.tapped ? tap() : answer();
        client.step();
        auto asked = [](auto& request) { return request.command == "A.up"; };
        EXPECT_EQ(size_t(std::ranges::count_if(client.sent(), asked)), c.sent);
    }
}

TEST(Asking, ServicesHearAndAreToldAfterTheNextLogin) {
    Story story;
    for (const char* word : {"buy:1", "row:1", "row:2", "battle", "+buy"})
        story.tell(word);
    story.client.socket().InitHandler();
    story.tell("over");
    story.client.step();
    EXPECT_EQ(story.hub.heard, "lost1 lost1 lost2 ");
    story.tell("+buy");
    EXPECT_EQ(story.hub.heard, "lost1 lost1 lost2 change listener ");
}

// A window with a ranking and pages. Tests tell its story with the words above, and these:
//   show, hide, page:1   the window and its pages
//   answer               everything that was asked for on this connection is answered
//   +login, +day         the sign-in is answered; a new day begins
struct RankingPanel : BaseBehaviour {
    Field<Label> title{this, "title"}, rankTxt{this, "rankTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    std::string heard;
    void ask() { Socket->Send("A.ranking"); }
    void turn(int page) {
        auto told = [this, page](const Message&) { heard += "page" + std::to_string(page) + " "; };
        Socket->AskNewest("A.page", {{"id", page}}, {this, told});
    }
    void onEnable() override { ask(); }
    void onRanks(const Message&) { heard += "ranking "; }
    Field<List> list{this, "list"};
    Replies replies{this, {{"A.ranking", {this, &RankingPanel::onRanks}}}};
};

TEST(Asking, AListSaysThatItIsEmptyOnlyAfterTheAnswer) {
    TestClient client;
    client.make<RankingPanel>("RankingPanel");
    auto seen = [&] { return client.at("RankingPanel/list/~none").fade; };
    client.step(2);
    EXPECT_EQ(seen(), 0);
    client.hangUp();
    client.step(2);
    EXPECT_EQ(seen(), 0) << "it will be asked for again";
    client.press("DialogManager/okBtn");
    client.reply("Role.loginr", R"({"uid":"7"})");
    client.reply("A.ranking");
    client.step(1);
    EXPECT_EQ(seen(), 1);
}

TEST(Asking, WhatAWindowShowsIsAskedForAgain) {
    struct {
        const char *about, *story, *sent, *heard;
    } cases[] = {
        {"after the next sign-in", "show page:1 hangup connect +login answer", "ranking page1 ranking page1 ",
            "ranking page1 "},
        {"not what was answered", "show page:1 answer hangup connect +login", "ranking page1 ", "ranking page1 "},
        {"nor for a window that is hidden", "show page:1 hangup hide connect +login", "ranking page1 ", ""},
        {"nor what the window itself has asked for again", "show page:1 hangup hide show page:2 connect +login answer",
            "ranking page1 ranking page2 ", "ranking page2 "},
        {"also what was asked for without a connection", "show answer hangup page:1 page:2 connect +login answer",
            "ranking page2 ", "ranking page2 "},
        {"once if one answer does not come", "show page:1 11s +other 10s 11s +other 10s +other 60s",
            "ranking page1 ranking page1 ", ""},
        {"and when a new day begins", "show 11s +other 10s 11s +other 10s +day +ranking", "ranking ranking ranking ",
            "ranking "},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.about);
        Story story;
        auto& client = story.client;
        Node& node = client.process.root().child("RankingPanel");
        node.setActive(false);
        auto& panel = node.add<RankingPanel>();
        std::istringstream words(c.story);
        size_t answered = client.sent().size();
        for (std::string word; words >> word;) {
            if (word == "show" || word == "hide") {
                panel.setActive(word == "show");
            } else if (word.starts_with("page:")) {
                panel.turn(word.back() - '0');
            } else if (word == "+login" || word == "+day") {
                client.reply(word == "+day" ? "Daily.init" : "Role.loginr");
            } else if (word == "answer") {
                for (; answered < client.sent().size(); ++answered)
                    if (auto& command = client.sent()[answered].command; command.starts_with("A."))
                        client.reply(command);
            } else {
                if (word == "hangup") answered = client.sent().size();
                story.tell(word);
            }
            client.step();
        }
        EXPECT_EQ(story.sent(), c.sent);
        EXPECT_EQ(panel.heard, c.heard);
    }
}

} // namespace
