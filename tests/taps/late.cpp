// Whoever taps on while the server has not answered yet. At rest a window shows the same as if it had answered at once.
#include "Walk.h"
#include "engine/widgets/Widgets.h"
#include <gtest/gtest.h>

namespace {

// Answers wait here while the player taps.
struct Ear : Wire::User {
    explicit Ear(std::shared_ptr<User> to) : to(std::move(to)) {}
    void connected() override { to->connected(); }
    void received(std::string_view bytes) override { waiting += bytes; }
    void closed(const std::string& why) override { to->closed(why); }
    std::shared_ptr<User> to;
    std::string waiting;
};

struct Late : Walk {
    std::shared_ptr<Ear> ear;
    bool silent = false;
    Late() : Walk({}, {.width = 320, .height = 568}) {
        process.one<GameSocket>().open = [this](auto& host, int port, auto user) {
            ear = std::make_shared<Ear>(std::move(user));
            return practice.line()(host, port, ear);
        };
        enter(9);
    }
    void frame() override {
        if (!silent && ear) ear->to->received(std::exchange(ear->waiting, {}));
        Walk::frame();
    }
    Node* step(Node* page, const std::string& what) { // a widget of that page, or else a panel
        if (Node* button = page ? seek(*page, what) : nullptr) {
            press(*button);
            return page;
        }
        home();
        return open(what);
    }
};

std::string textOf(const Node& n) {
    if (!n.active() || n.name == "res") return ""; // res: the bar with a clock
    auto* label = n.get<Label>();
    std::string all = label && !label->text().empty() ? label->text() + "\n" : "";
    for (auto& c : n.children())
        all += textOf(*c);
    return all;
}

TEST(LateAnswers, LeaveNothingOut) {
    const struct {
        const char* opened;
        std::vector<const char*> tapped; // while the server is silent
    } cases[] = {
        {"Wow3TargetPanel", {"tabBtn3", "tabBtn1", "tabBtn3", "tabBtn10"}},
        {"MazePanel", {"tabBtn2", "tabBtn3"}},
        {"AdventureGuidePanel.offers", {"AdventureGuidePanel.offers", "AdventureGuidePanel.offers"}},
        {"RunePanel.evolve", {"RunePanel.evolve", "panel3/list/#3"}},
    };
    Late late;
    for (auto& c : cases) {
        std::string shown[2];
        for (const bool silent : {false, true}) {
            Node* page = late.step(nullptr, c.opened);
            late.silent = silent;
            for (auto* what : c.tapped)
                page = late.step(page, what);
            late.silent = false;
            late.rest(3);
            shown[silent] = page ? textOf(*page) : "";
        }
        EXPECT_EQ(shown[true], shown[false]) << c.tapped.back();
        EXPECT_FALSE(shown[false].empty()) << c.tapped.back();
    }
}

} // namespace
