// Which area gets a touch, and which one gets the drag.
#include "engine/Process.h"
#include "engine/sound/Sound.h"
#include "engine/widgets/Touches.h"
#include <gtest/gtest.h>

namespace {

struct Note : Component {
    std::string log;
    Handler<> say(std::string what) {
        return {this, [this, what] { log += what; }};
    }
};

struct Fingers : testing::Test {
    Process p;
    Touches& t = p.touches();
    Note& note = p.root().child("note").add<Note>();
    Node& box(Node& under, std::string name, Vec2 at = {}, Vec2 size = {100, 100}) {
        Node& n = under.child(std::move(name));
        n.size = size;
        n.moveTo(at);
        return n;
    }
    Button& button(Node& under, const std::string& name, Vec2 at = {}, Vec2 size = {100, 100}) {
        auto& b = box(under, name, at, size).add<Button>();
        b.onClick = note.say(name);
        return b;
    }
    Scroll& list(Node& under, bool lying = false, float length = 1000) {
        Node& n = box(under, "list", {}, {300, 300});
        auto& s = n.add<Scroll>();
        s.length = length;
        s.lying = lying;
        n.clip = true;
        return s;
    }
    std::string tap(Vec2 at) {
        note.log.clear();
        t.rest();
        t.press(at);
        t.release(at);
        return note.log;
    }
    void swipe(Vec2 from, Vec2 to, bool frames = false) {
        t.press(from);
        for (int i = 1; i <= 10; ++i) {
            t.drag(from + (to - from) * (float(i) / 10));
            if (frames) p.frame();
        }
    }
};

TEST_F(Fingers, ReadWhatATextHasNoRoomFor) {
    const std::string all = "每晚八点在王都城下集合，带好粮食";
    std::string told;
    t.unfold = [&](const Label* text) { told = text ? text->text() : ""; };
    Node& row = box(list(p.root()).node(), "row", {}, {300, 100});
    auto& text = box(row, "text", {}, {90, 26}).add<Label>();
    text.set(all);
    text.cut = "每晚八点…";
    tap({});
    EXPECT_EQ(told, all);
    tap({});
    EXPECT_EQ(told, "") << "read";

    auto& near = button(row, "near", {75, 0}, {50, 30});
    EXPECT_EQ(tap({42, 0}), "near") << "small buttons reach farther than they are seen";
    EXPECT_EQ(told, "") << "the tap was for the button";
    near.setActive(false);

    Vec2 carried;
    auto& whole = row.add<Button>();
    whole.enabled = false;
    tap({});
    EXPECT_EQ(told, all) << "a button that rests uses no tap";
    tap({});
    whole.enabled = true;
    whole.onClick = note.say("row");
    whole.onMove = {&whole, [&](Vec2 step) { carried = carried + step; }};
    EXPECT_EQ(tap({}), "row");
    EXPECT_EQ(told, "") << "the tap was for the row";
    auto holdIt = [&] {
        note.log.clear();
        t.press({});
        p.step(.6);
        EXPECT_EQ(told, all);
    };
    holdIt();
    t.release({});
    EXPECT_EQ(note.log, "") << "whoever has read does not press";
    holdIt();
    t.drag({40, 0});
    EXPECT_EQ(told, "");
    EXPECT_GT(carried.x, 30) << "but still carries";
    t.release({40, 0});
    holdIt();
    text.setActive(false);
    p.frame();
    EXPECT_EQ(told, "") << "nothing is told of what is gone";
}

TEST_F(Fingers, MeetWhatIsDrawnLast) {
    button(p.root(), "a");
    button(p.root(), "b");
    Node &a = *p.root().find("a"), &b = *p.root().find("b");
    EXPECT_EQ(tap({}), "b"); // the later sibling is on top
    a.depth = 1;
    EXPECT_EQ(tap({}), "a");
    auto& inner = button(b, "inner").node();
    inner.layer = 1; // layers count for the whole page
    EXPECT_EQ(tap({}), "inner");
    Node &low = box(p.root(), "low"), &high = box(p.root(), "high");
    low.page = high.page = true;
    high.depth = 5;
    low.depth = 2;
    button(high, "c");
    button(low, "d").node().layer = 2;
    EXPECT_EQ(tap({}), "c");
    EXPECT_FALSE(p.tap("low/d"));
    high.setActive(false);
    EXPECT_TRUE(p.tap("low/d"));
    low.find("d")->get<Button>()->enable(false); // a disabled button still covers
    EXPECT_EQ(tap({}), "");
    low.find("d")->alpha = 0;
    EXPECT_EQ(tap({}), "inner");
    low.size = p.canvasSize(); // a window's background stops touches
    EXPECT_EQ(tap({}), "");
    low.dress.hint = "free"; // only a frame around the screen
    EXPECT_EQ(tap({}), "inner");
    low.add<Sprite>().set("castle"); // a picture fills its background
    EXPECT_EQ(tap({}), "");
}

TEST_F(Fingers, AreNotStoppedByWhatPassesBy) {
    button(p.root(), "door");
    Node& news = box(p.root(), "news", {}, Process::canvas);
    news.page = true;
    news.dress.hint = "free";
    Node& strip = box(news, "strip");
    strip.dress.look = "plate";
    EXPECT_EQ(tap({}), "door");
    button(strip, "away", {300, 0});
    EXPECT_EQ(tap({}), "") << "now it is a small window";
    strip.dress.look = "speech:7";
    EXPECT_EQ(tap({}), "door") << "one taps whom a balloon covers";
}

TEST_F(Fingers, MeanTheNearestButtonWhereTheyMeetNothing) {
    list(p.root());
    button(p.root(), "a", {}, {40, 40});
    button(p.root(), "b", {70, 0}, {40, 40});
    EXPECT_EQ(tap({-32, 0}), "a");
    EXPECT_EQ(tap({-38, 0}), "");
    EXPECT_EQ(tap({40, 10}), "b");
    EXPECT_EQ(p.sound().last(), "click");
}

struct LetterPanel : Component {
    Field<Label> contentTxt{this, "contentTxt"};
    Field<Button> closeBtn{this, "closeBtn"}, okBtn{this, "okBtn"};
    void onCreate() override { contentTxt->set("晨旗升起之处"); }
};

TEST_F(Fingers, LeaveAWindowByItsCrossOrBesideIt) {
    Node& window = p.root().child("");
    auto& panel = window.add<LetterPanel>();
    auto leaves = [&](Vec2 at) {
        window.setActive(true);
        tap(at);
        return !window.active();
    };
    p.arrange();
    Vec2 half = window.find("~sheet")->size * .5f, cross = panel.closeBtn->node().onCanvas();
    EXPECT_TRUE(leaves(cross));
    EXPECT_TRUE(leaves({0, -half.y - 60}));
    EXPECT_FALSE(leaves({0, -half.y + 5}));
    panel.closeBtn->onClick = note.say("closes");
    tap({0, -half.y - 60});
    EXPECT_EQ(note.log, "closes");
    panel.closeBtn->setActive(false); // a window without it needs an answer
    EXPECT_FALSE(leaves({0, -half.y - 60}));
    EXPECT_EQ(note.log, "");
}

TEST_F(Fingers, PressNothingBelowAWindowAtTheEdgeOfTheScreen) {
    button(p.root(), "below", {0, -620}, {200, 140}); // no window covers what lies beyond the edge
    p.root().child("").add<LetterPanel>().closeBtn->onClick = note.say("closes");
    p.arrange();
    EXPECT_EQ(tap({0, -562}), "closes");
}

TEST_F(Fingers, FollowScaleTurnAndClip) {
    Node& outer = box(p.root(), "outer", {100, 0}, {400, 100});
    outer.turn = 90;
    outer.scale = {2, 2};
    outer.clip = true;
    button(outer, "a", {100, 0}, {20, 20});
    button(outer, "out", {250, 0}, {20, 20});
    EXPECT_EQ(tap({100, 200}), "a");
    EXPECT_EQ(tap({100, 219}), "a");
    EXPECT_EQ(tap({100, 236}), "");
    EXPECT_EQ(tap({100, 500}), "");
    Node& window = box(p.root(), "window"); // a window that is just opening
    window.page = true;
    button(window, "w");
    p.tween(window, Motion::Place, Vec2{-250, 0}, Vec2{0, 0}, 1).with(Ease::Linear);
    p.step(.2);
    EXPECT_EQ(tap({-160, 0}), "w");
    EXPECT_EQ(tap({0, 0}), "");
    Vec2 back = outer.fromCanvas(outer.onCanvas({7, 9}));
    EXPECT_NEAR(back.x, 7, .001f);
    EXPECT_NEAR(back.y, 9, .001f);
}

TEST_F(Fingers, MeetTheWholeOfAButtonThatSinks) {
    button(p.root(), "a");
    for (int tap = 0; tap < 3; ++tap) {
        t.press({49, 0}); // near its edge
        p.step(.1);
        t.release({49, 0});
        p.step(.35);
    }
    EXPECT_EQ(note.log, "aaa");
}

TEST_F(Fingers, TapAgainOnWhatSwings) {
    Node& wish = button(p.root(), "a").node();
    for (int tap = 0; tap < 3; ++tap) {
        t.press({});
        t.release({});
        for (float x : {20.f, -20.f, 0.f}) {
            wish.moveTo({x, 0});
            p.step(.15);
        }
    }
    EXPECT_EQ(note.log, "aaa");
}

TEST_F(Fingers, TapOnlyWhatTheyPressed) {
    auto& b = button(p.root(), "a");
    std::string held;
    b.onHold = {&note, [&](bool on) { held += on ? '+' : '-'; }};
    b.onLong = note.say("long");
    t.press({});
    t.drag({30, 0});
    t.drag({0, 0});
    t.release({});
    EXPECT_EQ(note.log, ""); // it moved away: a drag
    // While the button is still moving back.
    t.press({});
    t.drag({5, 5});
    p.step(.1);
    t.release({5, 5});
    t.rest();
    t.press({});
    t.release({});
    EXPECT_EQ(note.log, "aa");
    // Long presses use real time.
    p.timeScale = 0;
    t.press({});
    p.step(.6);
    t.release({});
    EXPECT_EQ(note.log, "aalong");
    b.tap();
    EXPECT_EQ(note.log, "aalonga");
    t.press({});
    b.node().setActive(false);
    t.release({});
    b.node().setActive(true);
    t.press({});
    b.enable(false, "too early");
    t.release({});
    std::string told;
    p.toast = [&](const std::string& text) { told += text; };
    t.rest();
    t.press({});
    t.release({});
    EXPECT_EQ(told, "too early");
    // Covered by another node meanwhile.
    b.enable(true);
    t.press({});
    box(p.root(), "news").page = true;
    button(*p.root().find("news"), "n");
    t.release({});
    p.root().find("news")->destroyNow();
    EXPECT_EQ(note.log, "aalonga");
    t.press({});
    b.node().destroyNow();
    t.drag({50, 50});
    t.release({50, 50});
    EXPECT_EQ(held, "+-+-+-+-+-+-+-+-"); // every press is followed by a release
    auto& c = button(p.root(), "c");
    c.onClick = {&note, [&] {
                     c.node().destroyNow();
                     note.log += '!';
                 }};
    EXPECT_EQ(tap({}), "!");
}

// A button opens a question with its answer at the same place. Whoever says yes uncovers the button again.
TEST_F(Fingers, AreTooHastyForWhatHasJustComeUp) {
    Node& layer = box(p.root(), "layer", {}, p.canvasSize());
    Node& page = box(p.root(), "question", {}, Process::canvas);
    layer.page = page.page = true;
    button(p.root(), "buy").onClick = {&note, [&] {
                                           note.log += "buy ";
                                           page.setActive(true);
                                       }};
    Button& yes = button(page, "yes");
    yes.onClick = {&note, [&] {
                       note.log += "yes ";
                       page.setActive(false);
                   }};
    auto& next = layer.add<Button>();
    next.onClick = {&note, [&] {
                        note.log += "next ";
                        layer.setActive(note.log.size() < 10); // it tells two things
                    }};
    auto tapAt = [&](std::vector<double> times, bool covered = false) {
        page.setActive(false);
        layer.setActive(covered);
        p.step(3);
        t.rest();
        note.log.clear();
        const double start = p.real();
        for (double when : times) {
            p.step(start + when + .001 - p.real());
            t.press({});
            t.release({5, 3});
        }
        return note.log;
    };
    EXPECT_EQ(tapAt({0, .13, .27, .4}), "buy ");
    EXPECT_EQ(tapAt({0, .32}), "buy ");
    EXPECT_EQ(tapAt({0, .13, .27, .4, .72}), "buy ");
    EXPECT_EQ(tapAt({0, .2, .4, .6, .8, 1, 1.2}), "buy ") << "each tap that was too quick renews the time";
    EXPECT_EQ(tapAt({0, .45, .9, 1.35}), "buy yes ") << "steady taps are meant once all can be seen";
    EXPECT_EQ(tapAt({0, .7}), "buy yes ");
    EXPECT_EQ(tapAt({0, .7, 1.02}), "buy yes ") << "uncovered again";
    EXPECT_EQ(tapAt({0, .7, 1.4}), "buy yes buy ");
    EXPECT_EQ(tapAt({0, .2, .4, .6, .8, 1, 1.2}, true), "next next ") << "hammering turns pages, but buys nothing";

    yes.onClick = {&note, [&] { // the same window asks something else
                       note.log += "yes ";
                       page.setActive(false);
                       page.setActive(true);
                   }};
    EXPECT_EQ(tapAt({0, .7, 1.02}), "buy yes ");
    yes.onClick = note.say("yes ");
    p.root().find("buy")->get<Button>()->onClick = {&note, [&] {
                                                        page.setActive(true);
                                                        p.tween(page, Motion::Place, Vec2{0, -90}, Vec2{}, 1);
                                                    }};
    EXPECT_EQ(tapAt({0, .7}), "") << "it is still moving in";
    yes.node().name = "closeBtn";
    EXPECT_EQ(tapAt({0, .35}), "") << "nor is it closed before it was seen";
    EXPECT_EQ(tapAt({0, 1.4}), "yes ");
    yes.often = true; // a drum
    EXPECT_EQ(tapAt({0, 1.4, 1.5, 1.6}), "yes yes yes ");
    p.root().find("buy")->get<Button>()->onClick = {&note, [&] {
                                                        note.log += "buy ";
                                                        layer.setActive(true); // shows what was won
                                                    }};
    EXPECT_EQ(tapAt({0, .6}), "buy next ");
    EXPECT_EQ(tapAt({0, .2, .4, .6, .8, 1}), "buy ") << "hammering doesn't close it unseen";
    EXPECT_EQ(tapAt({0, .2, .4, .6, .8, 1, 1.3}), "buy next ");
}

// Whoever takes one thing after another from the first row of a list is heard each time, but isn't led away by what
// comes there at the end.
TEST_F(Fingers, GoOnWithTheNextRow) {
    Node& row = box(p.root(), "row");
    Button& get = button(row, "get");
    Node& bar = box(p.root(), "bar", {}, Process::canvas); // lies above and lets taps through
    bar.page = true;
    bar.dress.hint = "free";
    button(bar, "menu", {0, 500});
    struct Case {
        const char* next; // the button of the row that comes after a tap
        double pause;
        const char* heard;
        float aside = 0; // more than its half: the tap only counts for it as it is near
    };
    for (auto& c : {Case{"get", .4, "get get get "}, {"go", .4, "get "}, {"go", .65, "get "}, {"go", .65, "get ", 55},
             {"go", 1, "get go "}, {"go", 1.3, "get go go "}}) {
        row.record = 1;
        row.moveTo({});
        get.node().name = "get";
        get.onClick = {&note, [&] {
                           note.log += get.node().name + " ";
                           ++row.record;
                           get.node().name = c.next;
                           row.moveTo({c.aside, 0});
                       }};
        p.step(3);
        t.rest();
        note.log.clear();
        for (int i = 0; i < 3; ++i) {
            t.press({});
            p.step(.05);
            t.release({});
            p.step(c.pause - .05);
        }
        EXPECT_EQ(note.log, c.heard) << c.next << " " << c.pause;
    }
}

// Each reward is claimed by the first tap after it has come to the finger. The button that comes last leads away.
TEST_F(Fingers, TakeWhatIsFreeAtAnySpeed) {
    struct Case {
        const char* button;
        double pause;
        const char* heard;
    };
    Node& list = box(p.root(), "list");
    for (auto& c : {Case{"getBtn", .1, "123"}, {"getBtn", .2, "123"}, {"getBtn", .25, "123"}, {"getBtn", .35, "123"},
             {"getBtn", .5, "123"}, {"addBtn", .2, "123"}, {"buyBtn", .2, "1"}, {"noBtn", .2, "1"}}) {
        std::function<void(size_t)> show = [&](size_t record) {
            list.destroyChildren();
            Node& row = box(list, "row");
            row.record = record;
            Button& take = button(row, record < 4 ? c.button : "goBtn");
            take.often = take.node().name == "addBtn";
            auto answer = [&show, record] { show(record + 1); };
            take.onClick = {&note, [&, record, answer] {
                                note.log += std::to_string(record);
                                p.after(.12f, {&note, answer});
                            }};
        };
        show(1);
        p.step(3);
        t.rest();
        note.log.clear();
        for (int taps = 0; taps < 12; ++taps) {
            t.press({});
            t.release({});
            p.step(c.pause);
        }
        p.step(1);
        EXPECT_EQ(note.log, c.heard) << c.button << " " << c.pause;
    }
}

// A row that was answered goes, and the others move up: under a finger that has set out for the one before.
TEST_F(Fingers, AnswerOnlyWhomTheyHaveSeen) {
    struct Place {
        int row;
        std::string button;
        Vec2 at() const { return {button == "getBtn" ? -100.f : button == "noBtn" ? 0.f : 100.f, -100.f * float(row)}; }
    };
    struct Case {
        Place first;
        double pause;
        Place then;
        const char* heard;
    };
    const Case cases[] = {
        {{1, "okBtn"}, .5, {2, "noBtn"}, "okBtn1 "},
        {{1, "okBtn"}, .5, {2, "okBtn"}, "okBtn1 "},
        {{1, "okBtn"}, 1.3, {2, "noBtn"}, "okBtn1 noBtn3 "},
        {{1, "noBtn"}, .5, {1, "noBtn"}, "noBtn1 "},
        {{1, "okBtn"}, .5, {1, "okBtn"}, "okBtn1 okBtn2 "}, // the finger stays for the next one
        {{2, "okBtn"}, .5, {1, "noBtn"}, "okBtn2 noBtn1 "}, // who stands above hasn't moved
        {{1, "getBtn"}, .5, {2, "getBtn"}, "getBtn1 getBtn3 "},
    };
    Node& list = box(p.root(), "list");
    Ref<Node> answered;
    auto moveUp = [&] {
        if (answered) answered->destroyNow();
        int place = 0;
        for (auto& row : list.children())
            row->moveTo(Place{++place, "noBtn"}.at());
    };
    for (auto& c : cases) {
        list.destroyChildren();
        for (size_t guest = 1; guest <= 4; ++guest) {
            Node& row = box(list, "row");
            row.record = guest;
            auto answer = [&, guest](const std::string& name) {
                note.log += name + std::to_string(guest) + " ";
                answered = &row;
            };
            for (std::string name : {"getBtn", "noBtn", "okBtn"})
                button(row, name, Place{0, name}.at(), {90, 90}).onClick = {&note, [=] { answer(name); }};
        }
        moveUp();
        p.step(3);
        t.rest();
        note.log.clear();
        for (auto& tap : {c.first, c.then}) {
            t.press(tap.at());
            t.release(tap.at());
            moveUp();
            p.step(c.pause);
        }
        EXPECT_EQ(note.log, c.heard) << c.first.button << " " << c.then.button << " " << c.pause;
    }
}

TEST_F(Fingers, KnowAListThatCouldBeRead) {
    Node& page = box(p.root(), "page", {}, Process::canvas);
    page.page = true;
    Node& list = box(page, "list", {}, {300, 600});
    auto placeOf = [](int row) { return Vec2{0, -100.f * float(row)}; };
    for (int i = 1; i <= 3; ++i) {
        Node& row = box(list, "row", placeOf(i));
        row.record = size_t(i);
        button(row, "go").onClick = note.say(std::to_string(i));
    }
    auto tapRow = [&](int row) {
        t.press(placeOf(row));
        t.release(placeOf(row));
        p.step(.8);
    };
    p.step(3);
    tapRow(1);
    page.setActive(false); // for a fight
    p.step(5);
    page.setActive(true);
    p.step(.8);
    tapRow(2);
    p.step(20);
    list.children()[2]->record = 4; // somebody else has come there
    p.step(20);
    tapRow(1);
    tapRow(3);
    EXPECT_EQ(note.log, "1213");
}

// Whoever refuses one guest after another, without haste, is heard again once the next one could be seen. And rows that
// moved long ago are no news.
TEST_F(Fingers, ReachEveryRowInTheEnd) {
    struct Tap {
        double when;
        int row;
        float aside = 0; // where "ok" is
        Vec2 at() const { return {aside, -100.f * float(row)}; }
    };
    struct Case {
        double moves; // the first row leaves at this time by itself; 0: when it is answered
        std::vector<Tap> taps;
        const char* heard;
    };
    const Case cases[] = {
        {0, {{0, 0}, {.9, 0}, {1.8, 0}, {2.7, 0}, {3.6, 0}}, "1 2 3 "},
        {0, {{0, 0}, {1.1, 0}, {2.2, 0}}, "1 2 "},
        {0, {{0, 0}, {.2, 0}, {.4, 0}, {.6, 0}, {.8, 0}, {1, 0}, {1.2, 0}, {1.4, 0}, {1.6, 0}}, "1 "},
        {0, {{0, 0}, {.9, 1, 100}, {1.8, 1, 100}}, "1 okBtn"}, // another button, elsewhere
        {15, {{0, 3}, {30, 1}, {30.8, 2}}, "4 3 4 "},
    };
    for (auto& c : cases) {
        Node& list = box(p.root(), "list");
        auto moveUp = [&] {
            int place = 0;
            for (auto& row : list.children())
                row->moveTo({0, -100.f * float(place++)});
        };
        Ref<Node> leaves;
        for (size_t guest = 1; guest <= 6; ++guest) {
            Node& row = box(list, "row");
            row.record = guest;
            button(row, "okBtn", {100, 0}, {90, 90});
            button(row, "noBtn", {}, {90, 90}).onClick = {&note, [&, guest] {
                                                              note.log += std::to_string(guest) + " ";
                                                              if (c.moves == 0) leaves = &row;
                                                          }};
        }
        moveUp();
        p.step(3);
        t.rest();
        note.log.clear();
        const double start = p.real();
        auto until = [&](double when) { p.step(start + when + .001 - p.real()); };
        double moves = c.moves;
        for (auto& tap : c.taps) {
            if (moves > 0 && tap.when > moves) {
                until(std::exchange(moves, 0));
                list.children().front()->destroyNow();
                moveUp();
            }
            until(tap.when);
            t.press(tap.at());
            t.release(tap.at());
            if (leaves) leaves->destroyNow();
            moveUp();
        }
        EXPECT_EQ(note.log, c.heard) << c.moves << " " << c.taps[1].when;
        list.destroyNow();
    }
}

// What was claimed is still seen for a moment, and the finger taps on where its button was.
TEST_F(Fingers, MeetNoPriceWhereARewardWas) {
    Node& rows = list(p.root()).node();
    Node &claimed = box(rows, "row"), &missed = box(rows, "row", {0, -200});
    claimed.record = 1;
    missed.record = 2;
    Button& get = button(claimed, "getBtn");
    button(missed, "payBtn");
    auto leave = [&] {
        claimed.setActive(false);
        missed.moveTo({});
    };
    get.onClick = {&note, [&] {
                       note.log += "getBtn ";
                       get.setActive(false);
                       p.after(.8f, {&note, leave});
                   }};
    for (int i = 0; i < 6; ++i) {
        t.press({});
        t.release({});
        p.step(.6);
    }
    EXPECT_EQ(note.log, "getBtn ");
}

TEST_F(Fingers, ScrollTheListTheyCanMove) {
    Scroll &tall = list(p.root()), &wide = list(tall.node(), true);
    wide.node().size = {300, 100};
    button(wide.node(), "a");
    // Beyond the start it follows only in part, and comes back.
    swipe({}, {0, -60});
    t.release({0, -60});
    EXPECT_NEAR(tall.offset, -24, 5);
    p.step(1);
    EXPECT_EQ(tall.offset, 0);
    swipe({}, {5, 60});
    t.release({5, 60});
    EXPECT_NEAR(tall.offset, 60, .01f);
    EXPECT_NEAR(wide.node().pos().y, 60, .01f);
    swipe({0, 60}, {-70, 65});
    t.release({-70, 65});
    EXPECT_NEAR(wide.offset, 70, .01f);
    EXPECT_EQ(note.log, "");
    wide.length = 0; // nothing to scroll: the other one takes drags in any direction
    swipe({0, 60}, {0, 90});
    t.release({0, 90});
    EXPECT_NEAR(tall.offset, 90, .01f);
    t.wheel({0, 90}, -1);
    EXPECT_NEAR(tall.offset, 150, .01f);
}

TEST_F(Fingers, ThrowAListAndStopIt) {
    Scroll& s = list(p.root(), false, 5000);
    button(s.node(), "a", {0, -400}, {300, 3000});
    swipe({}, {0, 100}, true);
    t.release({0, 100});
    float thrown = s.offset;
    p.step(.2);
    EXPECT_GT(s.offset, thrown + 50);
    EXPECT_EQ(tap({}), ""); // only stops the movement
    thrown = s.offset;
    p.step(1);
    EXPECT_EQ(s.offset, thrown);
    EXPECT_EQ(tap({}), "a");
    // The finger stayed still before it was released.
    swipe({}, {0, 100}, true);
    p.step(.3);
    t.release({0, 100});
    thrown = s.offset;
    p.step(1);
    EXPECT_NEAR(s.offset, thrown, 1);
    s.moveTo(4600);
    swipe({}, {0, 100}, true);
    t.release({0, 100});
    p.step(3);
    EXPECT_EQ(s.offset, s.room());
}

TEST_F(Fingers, CarryThingsOutOfAList) {
    Scroll& bench = list(p.root());
    auto& item = box(bench.node(), "hero").add<Drag>();
    item.onClick = note.say("tap");
    item.onStart = note.say("start");
    Node* got = nullptr;
    item.onDrop = {&note, [&](Node& n) { got = &n; }};
    Node& slot = box(p.root(), "slot", {250, 100});
    button(slot, "inSlot");
    slot.add<Drop>().onDrop = {&note, [&](Node& n) { note.log += "got " + n.name; }};
    EXPECT_EQ(tap({}), "tap");
    // Along the list: the list scrolls.
    swipe({}, {0, -50});
    t.release({0, -50});
    bench.moveTo(0);
    EXPECT_EQ(got, nullptr);
    // A finger that has rested on it carries it that way, too.
    t.press({});
    p.step(.6);
    t.drag({0, -50});
    EXPECT_TRUE(p.root().find("carried"));
    t.release({0, -50});
    EXPECT_EQ(bench.offset, 0);
    note.log.clear();
    swipe({}, {250, 90});
    EXPECT_NEAR(p.root().find("carried/hero")->onCanvas().x, 250, 1);
    t.release({250, 90});
    EXPECT_EQ(note.log, "startgot hero");
    EXPECT_EQ(got, &slot);
    EXPECT_EQ(p.root().find("carried"), nullptr);
    item.copies = false;
    // Dropped where there is no target.
    swipe({}, {-250, 10});
    t.release({-250, 10});
    EXPECT_EQ(got, &item.node());
    EXPECT_EQ(item.node().alpha, 1);
    // The list was rebuilt meanwhile.
    swipe({}, {-250, 10});
    bench.node().destroyChildren();
    t.release({-250, 10});
    EXPECT_EQ(p.root().find("carried"), nullptr);
}

} // namespace
