// Runs that repeat their requests.
#include "core/panels/AutoRun.h"
#include "TestClient.h"
#include <gtest/gtest.h>
#include <sstream>

namespace {

struct HuntPanel : BaseBehaviour {
    AutoRun run{this, {this, &HuntPanel::next}, {this, [this] { log += "ended "; }}};
    std::string log;
    int left = 2; // floors
    void next() { left-- ? run.ask("A.hunt", {{"auto", 1}}, {this, &HuntPanel::fought}) : run.stop(); }
    void fought(const Message&) {
        log += "won ";
        invoke(1, &HuntPanel::goOn); // time for an animation
    }
    void goOn() { run.goOn(); }
};

// "go" and "stop" are taps of the player, + and - are answers and refusals of the server.
TEST(AutoRun, EndsOnceWhateverTheReason) {
    struct {
        const char *about, *story, *log;
        size_t sent;
    } cases[] = {
        {"nothing is left", "go + 1 + 1", "won won ended ", 2},
        {"tapped several times", "go go + go 1 + 1", "won won ended ", 2},
        {"stopped between two steps", "go + stop 1 1", "won ended ", 1},
        {"stopped while an answer is under way", "go stop stop + 1", "ended ", 1},
        {"refused", "go - 1", "ended ", 1},
        {"silent", "go 25", "ended ", 1},
        {"the line breaks", "go + 1 break 1", "won ended ", 2},
        {"hidden, and begun anew before the old answer has come", "go hide show + go + 1 1", "ended won ended ", 2},
        {"hidden while something is to be seen", "go + hide 1 show 1", "won ended ", 1},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.about);
        TestClient client;
        auto& panel = client.make<HuntPanel>("HuntPanel");
        std::istringstream story(c.story);
        for (std::string word; story >> word;) {
            if (word == "go")
                panel.run.start();
            else if (word == "stop")
                panel.run.stop();
            else if (word == "hide" || word == "show")
                panel.setActive(word == "show");
            else if (word == "break")
                client.hangUp();
            else if (word == "+")
                client.reply("A.hunt");
            else if (word == "-")
                client.refuse("A.hunt", "no");
            else
                client.step(std::stod(word) + .05);
        }
        EXPECT_EQ(panel.log, c.log);
        EXPECT_EQ(client.sent().size(), c.sent);
        EXPECT_FALSE(panel.run.runs());
    }
}

} // namespace
