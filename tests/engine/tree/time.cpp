// Frames, timers and tweens.
#include "engine/Process.h"
#include "engine/widgets/Widgets.h"
#include <cstdlib>
#include <gtest/gtest.h>
#include <new>

static thread_local size_t allocations = 0; // painting threads are not counted
void* operator new(size_t size, const std::nothrow_t&) noexcept {
    ++allocations;
    return std::malloc(size);
}
void* operator new(size_t size) {
    if (void* p = operator new(size, std::nothrow)) return p;
    throw std::bad_alloc();
}
void operator delete(void* p) noexcept { std::free(p); }
void operator delete(void* p, size_t) noexcept { std::free(p); }

namespace {

struct Ticker : Component {
    int ticks = 0;
    std::string log;
    std::function<void()> then;
    void tick() {
        ++ticks;
        if (then) then();
    }
    void a() { log += 'a'; }
    void b() { log += 'b'; }
    void again() {
        ++ticks;
        invoke(0, &Ticker::again);
    }
};

TEST(Timers, RunOnceForEachPeriodThatHasPassed) {
    struct {
        float delay, every, scale;
        double seconds;
        int calls;
    } cases[] = {{1, 0, 1, 3, 1}, {1, 1, 1, 3, 3}, {0, .1f, 1, 60, 601}, {.001f, .001f, 1, 1, 1000}, {1, 1, 3, 3, 9},
        {1, 1, 0, 3, 0}, {1, 1, 9, 1, 3}};
    for (auto& c : cases) {
        Process p;
        p.timeScale = c.scale;
        auto& t = p.root().child("a").add<Ticker>();
        t.invoke(c.delay, &Ticker::tick, c.every);
        p.step(c.seconds);
        EXPECT_EQ(t.ticks, c.calls) << c.delay << ' ' << c.every << ' ' << c.scale;
    }
}

TEST(Timers, MayBeStartedAndCancelledByTimers) {
    Process p;
    auto& t = p.root().child("a").add<Ticker>();
    t.invoke(1, &Ticker::tick, 1);
    t.then = [&] {
        t.cancelInvoke(&Ticker::tick);
        t.invoke(.002f, &Ticker::b);
        t.invoke(.001f, &Ticker::a);
        t.invoke(.001f, &Ticker::b);
    };
    p.step(1);
    EXPECT_EQ(t.log, "");
    p.frame(); // sorted by time, then by order of creation
    EXPECT_EQ(t.log, "abb");
    p.step(5);
    EXPECT_EQ(t.ticks, 1);
    // "As soon as possible" is once per frame.
    t.ticks = 0;
    t.again();
    p.step(1);
    EXPECT_NEAR(t.ticks, 61, 1);
    t.cancelInvokes();
    t.ticks = 0;
    p.step(1);
    EXPECT_EQ(t.ticks, 0);
}

TEST(Time, AdvancesInWholeFrames) {
    Process p;
    p.step(.5 / 60);
    p.step(.4 / 60);
    EXPECT_EQ(p.real(), 0);
    p.step(.2 / 60);
    EXPECT_DOUBLE_EQ(p.real(), 1. / 60);
    auto& t = p.root().child("a").add<Ticker>();
    t.invoke(1, &Ticker::tick, 1);
    t.then = [&] { p.quitting = true; };
    p.step(10);
    EXPECT_EQ(t.ticks, 1);
}

TEST(Tweens, HoldTheirStartAndEndOnce) {
    Process p;
    Node& n = p.root().child("a");
    auto& t = n.add<Ticker>();
    p.tween(n, Motion::Alpha, .2f, 1, 1, 1).then({&t, &Ticker::a});
    p.step(.5);
    EXPECT_EQ(n.alpha, .2f);
    p.timeScale = 0;
    p.step(5);
    p.timeScale = 2;
    EXPECT_EQ(n.alpha, .2f);
    // The tween pauses.
    n.setActive(false);
    p.step(5);
    n.setActive(true);
    EXPECT_EQ(n.alpha, .2f);
    p.step(.75);
    EXPECT_EQ(n.alpha, 1);
    EXPECT_EQ(t.log, "a");

    p.timeScale = 1;
    Tween& again = p.tween(n, Motion::Alpha, 0, .5f, 0).then({&t, &Ticker::a}); // 0 s: ends, but not in this call
    EXPECT_EQ(n.alpha, 0);
    p.tween(n, Motion::Alpha, 0, .7f, 0).then({&t, &Ticker::b}); // the same tween, restarted; it keeps both handlers
    EXPECT_EQ(&again, p.tweenOf(n, Motion::Alpha));
    EXPECT_EQ(t.log, "a");
    p.frame();
    p.frame();
    EXPECT_EQ(n.alpha, .7f);
    EXPECT_EQ(t.log, "aab");
    p.tween(n, Motion::Alpha, 0, 1, 1).then({&t, &Ticker::a}).only({&t, &Ticker::b});
    p.step(1);
    EXPECT_EQ(t.log, "aabb");

    t.then = [&] { p.tween(n, Motion::Turn, 0, 90, .5f).then({&t, &Ticker::tick}); };
    // Restarts in its own end handler.
    t.tick();
    p.step(2);
    EXPECT_EQ(t.ticks, 5);
    again.stop();
    p.tweenOf(n, Motion::Turn)->stop();
    p.step(2);
    EXPECT_EQ(t.ticks, 5);
}

TEST(Tweens, RunInRealTimeAndInCircles) {
    Process p;
    Node& n = p.root().child("a");
    p.tween(n, Motion::Scale, Vec2{0, 0}, Vec2{1, 2}, 1).with(Ease::Linear).looping(Play::PingPong);
    p.tween(n, Motion::Turn, 0, 360, 1).with(Ease::Linear).looping(Play::Loop).inRealTime();
    p.timeScale = 2;
    p.step(100.25);
    EXPECT_NEAR(n.scale.x, .5f, .001f);
    EXPECT_NEAR(n.turn, 90, .1f);
    p.step(.5); // on the way back
    EXPECT_NEAR(n.scale.y, 1, .001f);
}

TEST(Tweens, GoOnFromWhereTheNodeIs) {
    Process p;
    Node& n = p.root().child("a");
    p.tween(n, Motion::Shift, Vec2{}, Vec2{100, 0}, 1).with(Ease::Linear);
    p.step(.5);
    p.tweenTo(n, Motion::Shift, Vec2{50, 50}, 1).with(Ease::Linear);
    p.step(.5);
    EXPECT_NEAR(n.shift.x, 50, .1f);
    EXPECT_NEAR(n.shift.y, 25, .1f);
    p.tweenTo(n, Motion::Shift, Vec2{}, 0); // at once
    EXPECT_EQ(n.shift, Vec2());
    p.step(1);
    EXPECT_EQ(n.shift, Vec2());
}

TEST(Frames, AllocateNothingWhileNothingHappens) {
    Process p;
    Node& panel = p.root().child("a");
    for (int i = 0; i < 300; ++i) {
        Node& n = panel.child(std::to_string(i));
        if (i % 3)
            n.add<Label>().set("text");
        else
            n.add<Button>();
        if (i % 10 == 0) n.add<Ticker>().invoke(1, &Ticker::tick, .05f);
    }
    p.tween(panel, Motion::Alpha, 0, 1, 9).looping(Play::Loop);
    p.step(3);
    size_t before = allocations;
    p.step(2);
    EXPECT_EQ(allocations, before);
}

} // namespace
