// Hooks, references and owners: what every panel relies on.
#include "engine/Fields.h"
#include "engine/Process.h"
#include "engine/Widgets.h"
#include <gtest/gtest.h>

namespace {

struct Probe : Component {
    std::string log;
    std::function<void()> first;
    void onCreate() override {
        log += 'c';
        if (first) first();
    }
    void onEnable() override { log += 'e'; }
    void onStart() override { log += 's'; }
    void onDisable() override { log += 'd'; }
    void tick() { log += 't'; }
    void end() { node().destroyNow(), log += 'x'; } // goes on after its own end
};

struct Inner : Component { // looks at its panel in its first hook
    bool saw = false;
    void onCreate() override;
};
struct OuterPanel : Component {
    Field<Inner> first{this, "first"};
    Field<Label> caption{this, "okBtn/Label"};
    Field<Button> okBtn{this, "okBtn"};
    Fields<Sprite> stars{this, "star#", 3, Hidden};
};
void Inner::onCreate() { saw = bool(node().around<OuterPanel>()->okBtn); }

TEST(Hooks, RunOnceInOrderAndBeforeTheCallReturns) {
    Process p;
    Node& n = p.root().child("a");
    n.setActive(false);
    auto& a = n.add<Probe>();
    p.step(1);
    EXPECT_EQ(a.log, "");
    n.setActive(true), n.setActive(true);
    EXPECT_EQ(a.log, "ce");
    p.frame(), n.setActive(false), n.setActive(true), p.frame();
    EXPECT_EQ(a.log, "cesde");
}

TEST(Hooks, MayHideOrDestroyTheirOwnNode) {
    Process p;
    Node& n = p.root().child("a");
    n.setActive(false);
    auto& a = n.add<Probe>();
    a.first = [&] { n.setActive(false); };
    n.setActive(true);
    EXPECT_EQ(a.log, "c"); // what would follow is skipped
    n.setActive(true);
    EXPECT_EQ(a.log, "ce");
    Node& m = p.root().child("b");
    m.setActive(false);
    Ref<Probe> b = &m.add<Probe>();
    b->first = [&] { m.destroyNow(); };
    m.setActive(true);
    EXPECT_FALSE(b);
}

TEST(Hooks, ComeAfterTheWholePanelIsBound) {
    Process p;
    auto& panel = p.root().child("a").add<OuterPanel>();
    EXPECT_TRUE(panel.first->saw);
    EXPECT_EQ(&panel.caption->node(), panel.okBtn->node().find("Label"));
    EXPECT_EQ(panel.stars[2].node().number, 3);
    EXPECT_FALSE(panel.stars[0].isActive());
}

TEST(Owners, NothingOutlivesThem) {
    Process p;
    Ref<Probe> a = &p.root().child("a").add<Probe>();
    Handler<> h{a.get(), &Probe::tick}, same{a.get(), &Probe::tick}, other{a.get(), &Probe::end};
    EXPECT_TRUE(h == same && !(h == other));
    a->invoke(1, &Probe::tick, 1), a->invoke(2.5f, &Probe::end);
    a->setActive(false);
    p.step(2);
    EXPECT_EQ(a->log, "cedtt"); // timers run on while hidden, each repeat in its turn
    p.step(9);
    EXPECT_FALSE(a);
    h(); // nothing happens
    Ref<Node> b = &p.root().child("b");
    b->destroy();
    EXPECT_TRUE(b);
    p.frame();
    EXPECT_FALSE(b);
}

} // namespace
