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
    t.unfold = [&](const Node*, const std::string& text) { told = text; };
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
        t.rest();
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

TEST_F(Fingers, ReadWhatLiesBelowTheAreaThatClosesTheWindow) {
    t.unfold = [&](const Node*, const std::string& text) { note.log += text; };
    auto hold = [&] {
        note.log.clear();
        t.rest();
        t.press({});
        p.step(.6);
        t.release({});
        return note.log;
    };
    Button& sword = button(p.root(), "sword");
    sword.tells = [] { return "木剑"; };
    Button& black = button(p.root(), "black", {}, {640, 1136});
    EXPECT_EQ(hold(), "木剑") << "whoever has read does not press";
    EXPECT_EQ(tap({}), "black");
    black.setActive(false);
    sword.enable(false);
    EXPECT_EQ(tap({}), "木剑") << "what rests tells it, too";
    button(sword.node(), "buy", {}, {40, 40}).node().dress.look = "button";
    EXPECT_EQ(hold(), "buy") << "this is not about what lies around the button";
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
    p.root().find("b")->get<Button>()->calm = true;
    EXPECT_EQ(tap({40, 10}), "") << "nobody pays beside the button";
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

struct QuestionPanel : Component {
    Field<Button> cancelBtn{this, "cancelBtn"}, okBtn{this, "okBtn"};
};

TEST_F(Fingers, LeaveAWindowByRefusing) {
    Node& window = p.root().child("");
    auto& panel = window.add<QuestionPanel>();
    p.arrange();
    tap(panel.okBtn->node().onCanvas());
    EXPECT_TRUE(window.active()) << "it does what its handler says, and has none";
    tap(panel.cancelBtn->node().onCanvas());
    EXPECT_FALSE(window.active());
    window.setActive(true);
    Node& letter = window.child("letter");
    letter.add<LetterPanel>().closeBtn->tap(); // by code, before it was ever drawn
    EXPECT_FALSE(letter.active());
    EXPECT_TRUE(window.active());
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
    t.rest();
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
    EXPECT_EQ(held, "+-+-+-+-+-"); // every press that is heard is followed by a release
    auto& c = button(p.root(), "c");
    c.onClick = {&note, [&] {
                     c.node().destroyNow();
                     note.log += '!';
                 }};
    EXPECT_EQ(tap({}), "!");
}

// One place, at which each tap that is heard brings the next thing. "+": in a window that opens.
TEST_F(Fingers, AreNotHeardByWhatHasJustComeToThem) {
    struct Case {
        std::vector<std::string> things;
        double pause; // from one tap to the next
        int taps;
        const char* heard;
    };
    const Case cases[] = {
        // Nobody pays what was only asked about, nor closes what they haven't seen.
        {{"buy", "+yes", "buy"}, .12, 8, "buy "},
        {{"buy", "+yes", "buy"}, .33, 2, "buy "},
        {{"summon", "+closeBtn", "summon"}, .6, 2, "summon "},
        {{"+closeBtn", "+closeBtn", ""}, .6, 2, "+closeBtn "},
        {{"buy", "+calm", "buy"}, .12, 30, "buy "},
        {{"buy", "+calm", "buy"}, .45, 4, "buy "},
        {{"buy", "+calm", "buy"}, .8, 2, "buy +calm "},
        // But every finger gets through.
        {{"buy", "+yes", "buy"}, .12, 12, "buy +yes "},
        {{"buy", "+yes", "buy"}, .45, 4, "buy +yes "},
        {{"buy", "+calm", "buy"}, .45, 6, "buy +calm "},
        {{"buy", "+yes", "buy"}, .8, 3, "buy +yes buy "},
        // What stays the same hears steady taps, and one a second of quick ones.
        {{"hit", "hit", "hit", "hit"}, .45, 4, "hit hit hit hit "},
        {{"hit", "hit", "hit", "hit"}, .12, 12, "hit hit "},
        {{"often", "often", "often", "often"}, .05, 4, "often often often often "},
        {{"closeBtn", "often", "often"}, .05, 8, "closeBtn "}, // the drum below a window that was closed
        // What is free is taken at any speed. Then nobody is led away.
        {{"reward", "reward", "reward", "goBtn", ""}, .12, 8, "reward reward reward "},
        {{"reward", "reward", "reward", "goBtn", ""}, .45, 4, "reward reward reward "},
        {{"reward", "reward", "reward", "goBtn", ""}, .8, 4, "reward reward reward goBtn "},
    };
    Node &row = box(p.root(), "row"), &window = box(p.root(), "window", {}, Process::canvas);
    row.record = 1;
    window.page = true;
    for (auto& c : cases) {
        size_t next = 0;
        std::function<void()> bring = [&] {
            const std::string thing = c.things[next++];
            const bool opens = thing[0] == '+';
            row.destroyChildren();
            window.destroyChildren();
            window.setActive(false);
            window.setActive(opens);
            if (thing.empty()) return;
            Button& now = button(opens ? window : row, thing.substr(opens));
            now.calm = now.node().name == "calm";
            now.reward = now.node().name == "reward";
            now.often = now.node().name == "often";
            now.onClick = {&note, [&, thing] {
                               note.log += thing + " ";
                               if (next < c.things.size()) bring();
                           }};
        };
        bring();
        p.step(12); // the taps before are forgotten
        note.log.clear();
        for (int i = 0; i < c.taps; ++i) {
            t.press({});
            t.release({5, 3});
            p.step(c.pause);
        }
        EXPECT_EQ(note.log, c.heard) << c.things[1] << " " << c.pause << " " << c.taps;
    }
}

// Whoever drums at its edge misses it by a little now and then, which counts, too.
TEST_F(Fingers, TapQuicklyAtTheEdge) {
    button(p.root(), "drum").often = true;
    p.step(1);
    for (float x : {45.f, 55.f, 45.f, 55.f}) {
        t.press({x, 0});
        t.release({x, 0});
        p.step(.12);
    }
    EXPECT_EQ(note.log, "drumdrumdrumdrum");
}

TEST_F(Fingers, CloseOneWindowAfterAnother) {
    for (auto [name, cross] : {std::pair("below", "backBtn"), {"above", "closeBtn"}}) {
        Node& window = box(p.root(), name, {}, Process::canvas);
        window.page = true;
        button(window, cross).onClick = {&note, [&] {
                                             note.log += window.name + " ";
                                             window.setActive(false);
                                         }};
    }
    p.step(1);
    for (int i = 0; i < 2; ++i) {
        t.press({});
        t.release({});
        p.step(.45);
    }
    EXPECT_EQ(note.log, "above below ");
}

// Two thumbs in turn: the first opens a question, the second is where its "yes" comes up.
TEST_F(Fingers, AgreeToNothingThatHasOnlyJustComeUp) {
    Node& question = box(p.root(), "question", {}, Process::canvas);
    question.page = true;
    question.setActive(false);
    button(p.root(), "ask", {-100, 0}).onClick = {&note, [&] { question.setActive(true); }};
    Button& yes = button(question, "yes", {100, 0});
    yes.calm = true;
    yes.onClick = note.say("yes ");
    for (auto [pause, heard] : {std::pair(.2, ""), {.45, "yes "}}) {
        p.step(2);
        for (float x : {-100.f, 100.f}) {
            t.press({x, 0});
            t.release({x, 0});
            p.step(pause);
        }
        EXPECT_EQ(note.log, heard) << pause;
        question.setActive(false);
    }
}

// A guest who was answered goes, and the others move up: under a finger that has set out for the one before. Gifts can
// be taken from them at any speed, and nobody goes when a letter is read.
TEST_F(Fingers, AnswerOnlyWhomTheyHaveSeen) {
    struct Case {
        const char* button;
        double pause; // after a tap on the first row
        int then;     // the row that is tapped next
        const char* heard;
    };
    const Case cases[] = {
        {"noBtn", .5, 2, "1 "},
        {"noBtn", .5, 1, "1 "},
        {"noBtn", .8, 2, "1 3 "},
        {"noBtn", .8, 1, "1 2 "},
        {"reward", .1, 2, "1 3 "},
        {"reward", .1, 1, "1 2 "},
        {"oftenBtn", .25, 2, "1 "}, // one after another, but only where the finger stays
        {"oftenBtn", .25, 1, "1 2 "},
        {"readBtn", .1, 2, "1 2 "},
    };
    for (auto& c : cases) {
        auto& guests = box(p.root(), "guests", {}, {300, 600}).add<List>();
        auto placeOf = [](int place) { return Vec2{0, 250 - 100.f * float(place)}; };
        auto moveUp = [&] {
            int place = 0;
            for (auto& row : guests.node().children())
                row->moveTo(placeOf(++place));
        };
        for (size_t guest = 1; guest <= 4; ++guest) {
            Node& row = box(guests.node(), "row");
            row.record = guest;
            Button& answer = button(row, c.button);
            answer.often = answer.node().name == "oftenBtn";
            answer.reward = answer.node().name == "reward";
            answer.onClick = {&note, [&, guest] {
                                  note.log += std::to_string(guest) + " ";
                                  if (c.button != std::string("readBtn")) row.destroyNow();
                                  moveUp();
                              }};
        }
        moveUp();
        p.step(1);
        note.log.clear();
        t.rest();
        for (int place : {1, c.then}) {
            t.press(placeOf(place));
            t.release(placeOf(place));
            p.step(c.pause);
        }
        EXPECT_EQ(note.log, c.heard) << c.button << " " << c.pause << " " << c.then;
        guests.node().destroyNow();
    }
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
    // What one finger has pulled between two frames doesn't throw the list for the next one.
    swipe({}, {0, 400});
    t.release({0, 400});
    thrown = s.offset;
    swipe({}, {0, 20});
    p.frame();
    t.release({0, 20});
    p.step(2);
    EXPECT_LT(s.offset, thrown + 400);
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
