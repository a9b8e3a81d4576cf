// Hooks, references and owners, on which all panels rely.
#include "engine/Process.h"
#include "engine/tree/Fields.h"
#include "engine/widgets/Widgets.h"
#include <gtest/gtest.h>

namespace {

struct Probe : Component {
    std::string log;
    std::function<void()> first, last; // called in onCreate; called in onDisable
    void onCreate() override {
        log += 'c';
        if (first) first();
    }
    void onEnable() override { log += 'e'; }
    void onStart() override { log += 's'; }
    void onUpdate() override { log += 'u'; }
    void onDisable() override {
        log += 'd';
        if (last) last();
    }
    void tick() { log += 't'; }
    void end() { // continues after its own destruction
        node().destroyNow();
        log += 'x';
    }
};

struct Inner : Component { // checks its panel in its first hook
    bool saw = false;
    void onCreate() override;
};
struct OuterPanel : Component {
    Field<Inner> first{this, "first"};
    Field<Label> caption{this, "okBtn/Label"};
    Field<Button> okBtn{this, "okBtn"};
    Fields<Sprite> stars{this, "star#", 3, Hidden};
};
void Inner::onCreate() {
    saw = bool(node().around<OuterPanel>()->okBtn) && !node().around<OuterPanel>()->stars[0].isActive();
}

TEST(Hooks, RunOnceInOrderAndBeforeTheCallReturns) {
    Process p;
    Node& n = p.root().child("a");
    n.setActive(false);
    auto& a = n.add<Probe>();
    p.step(1);
    EXPECT_EQ(a.log, "");
    n.setActive(true);
    n.setActive(true);
    EXPECT_EQ(a.log, "ce");
    n.setActive(false);
    p.frame();
    n.setActive(true);
    p.frame();
    p.frame();
    EXPECT_EQ(a.log, "cedesuu");
    p.root().setActive(false);
    p.frame();
    EXPECT_EQ(a.log, "cedesuud");
    p.root().setActive(true);
    n.destroy();
    p.frame();
    EXPECT_EQ(p.root().find("a"), nullptr);
}

TEST(Hooks, MayHideOrDestroyTheirOwnNode) {
    Process p;
    Node& n = p.root().child("a");
    n.setActive(false);
    auto& a = n.add<Probe>();
    a.first = [&] { n.setActive(false); };
    n.setActive(true);
    EXPECT_EQ(a.log, "c"); // further hooks are skipped
    n.setActive(true);
    EXPECT_EQ(a.log, "ce");
    a.last = [&] { // setActive can't revive it
        n.setActive(false);
        n.setActive(true);
        n.destroyNow();
    };
    n.destroyNow();
    EXPECT_EQ(a.log, "ced");

    Node& m = p.root().child("b");
    m.setActive(false);
    Ref<Probe> b = &m.add<Probe>();
    b->first = [&] { m.destroyNow(); };
    m.setActive(true);
    EXPECT_FALSE(b);
}

// The first hook of a child changes the tree around it.
TEST(Hooks, MayChangeTheTreeAroundThem) {
    Process p;
    Node &a = p.root().child("a"), &away = p.root().child("away");
    a.setActive(false);
    away.setActive(false);
    std::vector<Probe*> all;
    for (int i = 0; i < 5; ++i)
        all.push_back(&a.child(std::to_string(i)).add<Probe>());
    Probe* made = nullptr;
    Ref<Probe> gone = all[2];
    all[1]->first = [&] {
        made = &a.child("made").add<Probe>();
        gone->node().destroyNow();
        all[3]->node().moveUnder(away);
        all[4]->setActive(false);
    };
    a.setActive(true);
    EXPECT_FALSE(gone);
    EXPECT_EQ(all[0]->log + ' ' + all[1]->log + ' ' + all[3]->log + ' ' + all[4]->log + ' ' + made->log, "ce ce   ce");
    p.frame();
    all[3]->node().moveUnder(a);
    EXPECT_EQ(all[3]->log, "ce");
    a.moveUnder(all[3]->node()); // refused
    EXPECT_EQ(a.parent(), &p.root());

    all[0]->last = [&] { a.destroyNow(); }; // a row destroys its own panel
    all[0]->setActive(false);
    EXPECT_EQ(p.root().find("a"), nullptr);
    EXPECT_EQ(all[0]->log + ' ' + all[1]->log + ' ' + made->log, "cesud cesud cesud");
}

TEST(Hooks, ThatThrowCostOnlyThemselves) {
    Process p;
    Node& n = p.root().child("a");
    n.setActive(false);
    auto &a = n.add<Probe>(), &b = n.child("b").add<Probe>();
    a.first = [] { throw std::runtime_error("no such hero"); };
    n.setActive(true);
    auto fails = [] { throw 1; };
    p.after(0, {&a, fails});
    a.invoke(0, &Probe::tick);
    p.tween(n, Motion::Alpha, 0, 1, 0).then({&a, fails}).then({&a, &Probe::tick});
    p.step(1. / 60);
    EXPECT_EQ(a.log, "cesutt");
    EXPECT_EQ(b.log, "cesu");
    EXPECT_EQ(p.log.errors(), (std::vector<std::string>{"Probe: no such hero", "handler failed", "handler failed"}));
}

TEST(Hooks, ComeAfterTheWholePanelIsBound) {
    Process p;
    auto& panel = p.root().child("a").add<OuterPanel>();
    EXPECT_TRUE(panel.first->saw);
    EXPECT_EQ(&panel.caption->node(), panel.okBtn->node().find("Label"));
    EXPECT_EQ(panel.stars[2].node().number, 3);
    EXPECT_FALSE(panel.stars[0].isActive());
}

TEST(Hooks, FindTheServicesWhenTheProcessEnds) {
    struct Store : Component {
        std::string* seen = nullptr;
        void note(const char* s) {
            if (seen) *seen += s;
        }
        void onDisable() override { note(" over"); }
    };
    struct Late : Component {};
    std::string seen;
    {
        Process p;
        auto& panel = p.root().child("a").add<Probe>(); // made before the service
        p.one<Store>().seen = &seen;
        panel.last = [&] {
            p.one<Store>().note("panel");
            p.one<Late>();
        };
        EXPECT_EQ(p.found<Late>(), nullptr);
        EXPECT_EQ(&p.one<Store>(), p.found<Store>());
    }
    EXPECT_EQ(seen, "panel over");
}

TEST(Owners, NothingOutlivesThem) {
    Process p;
    Ref<Probe> a = &p.root().child("a").add<Probe>();
    Handler<> h{a.get(), &Probe::tick}, same{a.get(), &Probe::tick}, other{a.get(), &Probe::end},
        own{a.get(), [&] { a->tick(); }}, copy = own;
    EXPECT_TRUE(h == same && !(h == other) && own == copy && !(own == h));
    a->invoke(1, &Probe::tick, 1);
    a->invoke(2.5f, &Probe::end);
    a->invoke(2.5f, &Probe::tick);
    a->setActive(false);
    p.step(2);
    EXPECT_EQ(a->log, "cedtt"); // timers continue while it is hidden
    Probe* memory = a.get();
    int told = 0;
    Node& other1 = p.root().child("b");
    p.after(.5f, {&other1, [&] { // after its destruction, in the same frame
                      ++told;
                      EXPECT_FALSE(a);
                      EXPECT_EQ(memory->log, "cedttx");
                      // Using it is harmless.
                      a->tick();
                      a->node().child("x").add<Probe>().invoke(0, &Probe::tick);
                  }});
    p.step(9);
    EXPECT_EQ(told, 1);
    // These do nothing.
    h();
    own();
}

TEST(Pool, KeepsWhatWasGivenBack) {
    Process p;
    Pool<Probe> pool;
    Node &a = p.root().child("a"), &b = p.root().child("b");
    Probe& one = pool.take(a);
    one.invoke(1, &Probe::tick);
    p.tween(one.node(), Motion::Alpha, 1, 0, .5f);
    p.step(.25);
    pool.give(one);
    pool.give(one);
    p.step(2);
    EXPECT_EQ(&pool.take(b), &one);
    EXPECT_NE(&pool.take(b), &one);
    EXPECT_EQ(one.node().alpha, 1);
    EXPECT_EQ(one.log.find('t'), std::string::npos);
    pool.give(one);
    b.destroyNow();
    EXPECT_NE(&pool.take(a), &one);
}

} // namespace
