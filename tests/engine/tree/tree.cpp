// A tree in which every hook, timer and end handler may do anything to any part of it.
#include "engine/Process.h"
#include "engine/widgets/Touches.h"
#include <gtest/gtest.h>
#include <random>

namespace {

struct Chaos {
    std::mt19937 source;
    int depth = 0;
    int any(int n) { return int(source() % unsigned(n)); }
};

struct Wild : Component {
    Chaos* chaos = nullptr;
    bool created = false, on = false, started = false;
    void onCreate() override { expect(!std::exchange(created, true) && isActive()); }
    void onEnable() override { expect(created && !std::exchange(on, true) && isActive()); }
    void onStart() override { expect(on && !std::exchange(started, true)); }
    void onUpdate() override { expect(on && started && isActive()); }
    void onDisable() override { expect(std::exchange(on, false) && !isActive()); }
    void late() { expect(true); }
    void expect(bool right) {
        EXPECT_TRUE(right && life()->runs);
        act();
    }
    ~Wild() override { EXPECT_FALSE(on); }

    static void grow(Node& n, Chaos& chaos) {
        Node& c = n.child("");
        c.setActive(false);
        c.add<Wild>().chaos = &chaos;
        c.setActive(true);
    }
    Node& somewhere() {
        auto& all = process().root().children();
        if (all.size() < 2) return node();
        Node* n = all[size_t(1 + chaos->any(int(all.size()) - 1))].get(); // the first one holds the services
        for (int i = chaos->any(6); i > 0 && !n->children().empty(); --i)
            n = n->children()[size_t(chaos->any(int(n->children().size())))].get();
        return *n;
    }
    void act() {
        if (!chaos || chaos->depth > 5 || chaos->any(3)) return;
        ++chaos->depth;
        for (int i = 0; i < 3; ++i)
            change(chaos->any(2) ? node() : somewhere());
        --chaos->depth;
    }
    void change(Node& n) {
        switch (chaos->any(16)) {
        case 0: return n.destroyNow();
        case 1: return n.destroy();
        case 2: return n.setActive(false);
        case 3:
        case 12: return n.setActive(true);
        case 4: return n.moveUnder(somewhere());
        case 5: return n.toLast();
        case 6: return invoke(.01f * float(chaos->any(50)), &Wild::late, .02f);
        case 7: return cancelInvokes();
        case 8: return void(process().tween(n, Motion(chaos->any(7)), 1, .5f, .1f).then({this, &Wild::late}));
        case 9: return void(process().tweenTo(n, Motion(chaos->any(7)), 1, .1f, .1f).only({this, &Wild::late}));
        default:
            if (n.children().size() < 8) grow(n, *chaos);
        }
    }
};

void expectWhole(const Node& n, bool above) {
    EXPECT_EQ(n.live(), above && n.active());
    EXPECT_TRUE(n.life()->runs);
    if (auto* w = n.get<Wild>()) EXPECT_EQ(w->on, n.live());
    for (auto& c : n.children())
        expectWhole(*c, n.live());
}

TEST(Tree, StaysWholeWhateverItsPartsDo) {
    for (unsigned seed = 0; seed < 50 && !HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        Chaos chaos{std::mt19937(seed)};
        Process p;
        for (int frame = 0; frame < 100; ++frame) {
            if (p.root().children().size() < 5) Wild::grow(p.root(), chaos);
            // Otherwise everything would stay hidden.
            p.root().children()[size_t(chaos.any(int(p.root().children().size())))]->setActive(true);
            p.frame();
            expectWhole(p.root(), true);
        }
    }
}

TEST(Places, LieAroundTheirMiddle) {
    constexpr size_t oneLine = SIZE_MAX;
    static constexpr struct {
        size_t i, count, each;
        Vec2 at;
    } cases[] = {
        {0, 1, oneLine, {0, 0}},
        {0, 2, oneLine, {-5, 0}},
        {2, 3, oneLine, {10, 0}},
        {2, 5, 3, {10, 10}},
        {3, 5, 3, {-5, -10}}, // the last line is centred, too
        {5, 6, 3, {10, -10}},
        {0, 3, 1, {0, 20}},
    };
    for (auto& [i, count, each, at] : cases)
        EXPECT_EQ(inMiddle(i, count, {10, 20}, each), at) << i << " of " << count << " in lines of " << each;
}

} // namespace
