// Buttons, switches, sliders, text fields and lists.
#include "engine/Process.h"
#include "engine/widgets/Touches.h"
#include "engine/widgets/WaySlider.h"
#include <gtest/gtest.h>

namespace {

struct Row : Component {
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Button> buyBtn{this, "buyBtn"};
};
struct ShopPanel : Component {
    Field<List> list{this, "list"};
    Template<Row> row{"row"};
    std::string log;
    void onCreate() override { fill(30); }
    void fill(int count) {
        list->clear();
        for (int i = 0; i < count; ++i)
            add(std::to_string(100 + i));
        list->reposition();
    }
    Row& add(const std::string& name) {
        Row& r = row.make(list->node());
        r.nameTxt->set(r.node().name = name);
        r.buyBtn->onClick = {&r, [this, &r] { // the handler of a row rebuilds the list and continues
                                 fill(3);
                                 log += r.node().name;
                                 r.nameTxt->set("sold");
                                 r.buyBtn->enable(false);
                                 r.setActive(false);
                             }};
        return r;
    }
    float high(std::string_view name) { return list->node().find(name)->pos().y; }
};

TEST(Lists, AreRebuiltByTheirRows) {
    Process p;
    auto& shop = p.root().child("ShopPanel").add<ShopPanel>();
    EXPECT_TRUE(p.tap("ShopPanel/list/101/buyBtn"));
    EXPECT_EQ(shop.log, "101");
    EXPECT_EQ(shop.list->node().children().size(), 3);
    p.step(1);
    EXPECT_TRUE(p.tap("ShopPanel/list/101/buyBtn"));
}

TEST(Lists, KeepOrderAndPlace) {
    Process p;
    auto& shop = p.root().child("ShopPanel").add<ShopPanel>();
    List& list = *shop.list;
    EXPECT_GT(list.room(), 100);
    EXPECT_TRUE(p.tap("ShopPanel/list/129/buyBtn")); // the list scrolls to it
    shop.fill(30);
    EXPECT_EQ(list.offset, 0);
    float first = shop.high("100");
    list.reveal(*list.node().find("120"));
    EXPECT_GT(list.offset, 100);
    float offset = list.offset, before = shop.high("120");
    list.reveal(*list.node().find("120"));
    EXPECT_EQ(list.offset, offset);

    for (const char* above : {"100", "101", "102"})
        list.node().find(above)->destroyNow();
    list.refresh();
    EXPECT_NEAR(shop.high("120"), before, .1f) << "it stays in view when rows above it go";
    EXPECT_LT(list.offset, offset - 50);
    list.reposition();
    EXPECT_EQ(list.offset, 0);
    EXPECT_NEAR(list.node().children()[0]->pos().y, first, .1f);
}

TEST(Panes, BeginAnewWithAnotherRecord) {
    Process p;
    Node& view = p.root().child("view");
    view.size = {300, 200};
    auto& pane = view.add<Scroll>();
    pane.length = 900;
    auto &titleTxt = view.child("titleTxt").add<Label>(), &leftTxt = view.child("leftTxt").add<Label>();
    auto shows = [&](std::string title, std::string left) {
        pane.moveTo(100);
        titleTxt.set(title);
        leftTxt.set(left);
        return pane.offset;
    };
    shows("晨星 1", "二天");
    EXPECT_EQ(shows("晨星 2", "一天"), 100); // the same text with another number
    EXPECT_EQ(shows("暮星 2", "一天"), 0);
}

TEST(Toggles, FollowAllTheSameWhenCodeSwitchesThem) {
    Process p;
    Node& tabs = p.root().child("tabs");
    int told = 0;
    std::vector<Toggle*> all;
    for (int i = 0; i < 3; ++i) {
        auto& t = tabs.child("tab" + std::to_string(i)).add<Toggle>();
        t.node().at("Animation/highLight/Label");
        t.node().at("Animation/gray/Label");
        t.group = true;
        t.page = &p.root().child("page" + std::to_string(i));
        t.onChange = {&tabs, [&](bool) { ++told; }};
        all.push_back(&t);
    }
    auto shown = [&] {
        std::string s;
        for (auto* t : all)
            s += std::to_string(t->on()) + std::to_string(t->page->active()) +
                 std::to_string(t->node().find("Animation/highLight")->active()) +
                 std::to_string(t->node().find("Animation/gray")->active()) + ' ';
        return s;
    };
    all[0]->set(true);
    EXPECT_EQ(shown(), "1110 0001 0001 ");
    all[2]->set(true);
    all[2]->set(true);
    EXPECT_EQ(shown(), "0001 0001 1110 ");
    EXPECT_EQ(told, 0);
    // Tapping the one that is on changes nothing.
    all[1]->tap();
    all[1]->tap();
    EXPECT_EQ(shown(), "0001 1110 0001 ");
    EXPECT_EQ(told, 1);
    struct Rebuilds : Component {
        Node* tabs;
        void onDisable() override { tabs->destroyChildren(); }
    };
    all[1]->page->add<Rebuilds>().tabs = &tabs;
    all[0]->tap(); // hiding the page destroys the tabs
    EXPECT_TRUE(tabs.children().empty());
}

TEST(Sliders, RestOnTheirSteps) {
    Process p;
    Node& n = p.root().child("slider");
    n.size = {200, 40};
    n.moveTo({});
    auto& s = n.add<Slider>();
    std::string told;
    s.onChange = {&s, [&](float v) { told += std::to_string(int(std::lround(v * 100))) + ' '; }};
    s.set(.5f);
    s.set(0.f / 0.f * 1);
    EXPECT_EQ(s.value(), 0);
    s.set(7);
    s.steps = 4;
    auto& t = p.touches();
    t.press({-45, 0});
    t.release({-45, 0});
    t.press({-45, 0});
    t.drag({10, 0});
    t.drag({12, 0});
    t.drag({500, 0});
    t.release({500, 0});
    EXPECT_EQ(told, "25 50 100 ");
}

TEST(Sliders, RunAlongASlantingWayIntoTheDistance) {
    Process p;
    Node& n = p.root().child("slider");
    n.size = {200, 300};
    n.moveTo({});
    auto& s = n.add<WaySlider>();
    s.way = {.from = {-60, -100}, .to = {0, 80}, .deep = 2};
    s.set(.5f);
    EXPECT_NEAR(s.knob().x, -20, .01f) << "the near half is twice as long";
    EXPECT_NEAR(s.knob().y, 20, .01f);
    auto& t = p.touches();
    t.press({-40, -40});
    t.drag({-30, -10});
    EXPECT_NEAR(s.knob().x, -30, .01f) << "exactly under the finger";
    EXPECT_NEAR(s.knob().y, -10, .01f);
    t.drag({50, 300});
    EXPECT_EQ(s.value(), 1);
    s.way = {.from = {5, 5}, .to = {5, 5}}; // the line has no length
    t.drag({-50, -300});
    t.release({-50, -300});
    EXPECT_EQ(s.value(), 0);
}

TEST(Inputs, CountAndEraseWholeCharacters) {
    Process p;
    Node& n = p.root().child("input");
    n.size = {200, 40};
    n.moveTo({});
    auto& in = n.add<Input>();
    auto& t = p.touches();
    t.type("lost");
    ASSERT_TRUE(p.tap("input"));
    std::string told;
    p.texts = [](std::string_view key) { return std::string(key); };
    p.toast = [&](const std::string& text) { told = text; };
    in.limit = 6;
    t.type("a龙😀\n");
    EXPECT_EQ(told, "");
    t.type("b😀");
    EXPECT_EQ(in.text(), "a龙😀b"); // the second would be cut in half
    EXPECT_EQ(told, "Input.full") << "the player learns why nothing more comes";
    in.set("王都城下见，带好粮食");
    t.type("c");
    EXPECT_EQ(in.text(), "王都城下见，带好粮食") << "what others wrote is saved again whole";
    in.limit = 0;
    in.set("e\u0301👨‍👩‍👧👍🏽🇫🇷🇩🇪");
    for (int left : {4, 3, 2, 1, 0}) {
        int chars = 0;
        t.key(Key::Erase);
        t.key(Key::First);
        for (size_t at = ~0ul; at != in.caret(); ++chars) {
            at = in.caret();
            t.key(Key::Right);
        }
        EXPECT_EQ(chars - 1, left);
    }
    in.set("ab");
    t.key(Key::Left);
    t.type("-");
    t.key(Key::Delete);
    EXPECT_EQ(in.text(), "a-");
    n.setActive(false);
    t.type("hidden");
    n.setActive(true);
    t.press({0, 300});
    t.release({0, 300});
    t.type("lost");
    EXPECT_EQ(in.text(), "a-");
}

TEST(Inputs, GiveWayToWhatIsTypedWhenNobodyTypedThemBefore) {
    Process p;
    Node& n = p.root().child("input");
    n.size = {200, 40};
    n.moveTo({});
    auto& in = n.add<Input>();
    auto& t = p.touches();
    in.limit = 4;
    in.set("逐光旅人");
    p.tap("input");
    t.type("Ann");
    EXPECT_EQ(in.text(), "Ann");
    // the player's own text stays
    t.press({0, 300});
    t.release({0, 300});
    p.tap("input");
    t.type("a");
    EXPECT_EQ(in.text(), "Anna");
    in.set("ab");
    t.key(Key::All);
    t.key(Key::Left);
    t.type("-");
    t.key(Key::All);
    t.key(Key::Erase);
    EXPECT_EQ(in.text(), "");
    // the second tap sets the caret
    in.set("ab");
    t.press({0, 300});
    t.release({0, 300});
    p.tap("input");
    p.tap("input");
    t.type("c");
    EXPECT_EQ(in.text(), "abc");
}

TEST(Inputs, EndWithTheBackKey) {
    Process p;
    Node& n = p.root().child("input");
    n.size = {200, 40};
    n.moveTo({});
    auto& in = n.add<Input>();
    p.tap("input");
    p.touches().key(Key::Back);
    EXPECT_FALSE(in.focused());
    EXPECT_FALSE(p.touches().wentDown(Key::Back));
    p.touches().key(Key::Back);
    EXPECT_TRUE(p.touches().wentDown(Key::Back));
}

TEST(Inputs, PutTheCaretWhereTheFingerIs) {
    struct NamePanel : Component {
        Field<Input> nameInput{this, "nameInput"}, noticeInput{this, "noticeInput"};
    };
    Process p;
    auto& panel = p.root().child("NamePanel").add<NamePanel>();
    panel.noticeInput->lines = true;
    p.arrange();
    p.step(1); // it has been seen
    struct {
        Input* in;
        std::string text;
        int line;
        std::string rest;
    } cases[] = {{panel.nameInput.get(), "五六[b]七八", 0, "[b]七八"},
        {panel.noticeInput.get(), "一二三四\n五六[b]七八", 0, "三四\n五六[b]七八"},
        {panel.noticeInput.get(), "一二三四\n五六[b]七八", 1, "[b]七八"}};
    for (auto& c : cases) {
        c.in->set(c.text);
        p.arrange();
        Node* label = c.in->node().find("~in/~text");
        ASSERT_TRUE(label);
        // after two characters
        Vec2 at = label->onCanvas({38 - label->size.x / 2, label->size.y / 2 - 26 * float(c.line) - 10});
        p.touches().press(at);
        p.touches().release(at);
        EXPECT_EQ(c.in->text().substr(c.in->caret()), c.rest);
    }
}

// What lies under the finger may have come since the first tap.
TEST(Taps, AQuickSecondOneIsForNobody) {
    struct {
        const char* about;
        double later; // seconds
        float away;
        bool often;
        const char* name;
        int heard;
    } cases[] = {
        {"at once", .1, 0, false, "hit", 1},
        {"a little aside", .2, 40, false, "hit", 1},
        {"on the next thing", .1, 60, false, "hit", 2},
        {"after a while", .45, 0, false, "hit", 2},
        {"a button that is made for it", .1, 0, true, "hit", 2},
        {"an arrow that turns pages", .1, 0, false, "rightBtn", 2},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.about);
        Process p;
        auto& button = p.root().child(c.name).add<Button>();
        button.node().size = {300, 100};
        button.node().moveTo({});
        button.often = c.often;
        int heard = 0;
        button.onClick = {&button, [&] { ++heard; }};
        for (float x : {0.f, c.away}) {
            p.touches().press({x, 0});
            p.touches().release({x, 0});
            p.step(c.later);
        }
        EXPECT_EQ(heard, c.heard);
        EXPECT_TRUE(p.tap(c.name) && heard == c.heard + 1) << "tests are never too quick";
    }
}

struct Ender : Component {
    int ended = 0;
    void end() { ++ended; }
};

TEST(Frames, RunOnceAndEndOrGoOn) {
    Process p;
    auto& f = p.root().child("spark").add<Frames>();
    auto& e = p.root().child("e").add<Ender>();
    f.play("spark", 6, false, {&e, &Ender::end});
    p.step(.45);
    EXPECT_TRUE(f.playing() && !e.ended);
    p.step(.1);
    EXPECT_TRUE(!f.playing() && e.ended == 1);
    f.play("spark", 6);
    p.step(9);
    EXPECT_TRUE(f.playing());
}

} // namespace
