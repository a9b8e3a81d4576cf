// Panels that are laid out from the names of their widgets, layout files, and the audit.
#include "engine/flow/Flow.h"
#include "engine/Process.h"
#include "engine/flow/Audit.h"
#include "engine/flow/Layouts.h"
#include "engine/widgets/Touches.h"
#include <gtest/gtest.h>

namespace {

std::string joined(const std::vector<std::string>& lines) {
    std::string out;
    for (auto& l : lines)
        out += l + "\n";
    return out;
}

// --- a panel with its rows ---

struct Member : Component {
    Field<Sprite> icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"}, timeTxt{this, "timeTxt"};
    Field<Button> lookBtn{this, "lookBtn"};
};
struct OrderPanel : Component {
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> noticeTxt{this, "info/noticeTxt"}, newsTxt{this, "info/newsTxt", Hidden};
    Field<List> list{this, "list"};
    Field<Slider> soundSlider{this, "soundSlider"};
    Field<Input> wordInput{this, "wordInput"};
    Fields<Button> doors{this, "door#Btn", 3};
    Template<Member> row{"row"};
    void fill(int count) {
        for (int i = 0; i < count; ++i) {
            auto& m = row.make(list->node());
            m.icon->set("head_saber");
            m.nameTxt->set("艾琳");
            m.timeTxt->set("00:09:30");
        }
    }
};

struct Order : testing::Test {
    std::map<std::string, std::string, std::less<>> texts{{"OrderPanel.title", "骑士团"},
        {"OrderPanel.doorBtn", "进入"}, {"OrderPanel.soundSlider", "音效"}, {"OrderPanel.wordInput", "口令"},
        {"OrderPanel.noticeTxt", "公告 {0}"}, {"OrderPanel.newsTxt", "新"}, {"Member.lookBtn", "查看"},
        {"Member.nameTxt.caption", "团员"}};
    Process p;
    OrderPanel* panel = nullptr;
    Order() {
        p.texts = [this](std::string_view key) {
            auto t = texts.find(key);
            return t == texts.end() ? "" : t->second;
        };
    }
    OrderPanel& open(int rows = 0) {
        panel = &p.root().child("OrderPanel").add<OrderPanel>();
        panel->fill(rows);
        p.arrange();
        return *panel;
    }
    float top(const Component& c) { return c.node().onCanvas().y + c.node().size.y / 2; }
};

TEST_F(Order, StandsInReadingOrderWithItsTexts) {
    auto& o = open(30);
    o.noticeTxt->set("每晚 20:00");
    p.arrange();
    EXPECT_EQ(joined(audit(o.node())), "");
    EXPECT_EQ(o.node().find("~title")->get<Label>()->text(), "骑士团");
    // A row uses texts of its own class, wherever it is.
    EXPECT_EQ(o.list->node().find("row/lookBtn/~txt")->get<Label>()->text(), "查看");
    EXPECT_EQ(o.doors[1].node().find("~txt")->get<Label>()->text(), "进入"); // numbered widgets share a text
    EXPECT_GT(top(*o.closeBtn), top(*o.noticeTxt));
    EXPECT_GT(top(*o.noticeTxt), top(*o.list));
    EXPECT_GT(top(*o.list), top(*o.soundSlider));
    EXPECT_GT(top(*o.soundSlider), top(*o.wordInput));
    EXPECT_GT(top(*o.wordInput), top(o.doors[0]));
    EXPECT_EQ(o.doors[0].node().pos().y, o.doors[2].node().pos().y);
    float before = o.list->node().size.y;
    o.newsTxt->setActive(true); // the list makes room for it
    p.arrange();
    EXPECT_LT(o.list->node().size.y, before);
}

TEST_F(Order, TheSheetIsAsTallAsItsContentAndNeverShrinks) {
    auto& o = open(4);
    auto sheet = [&] { // upper edge and height
        p.arrange();
        Node& n = *o.node().find("~sheet");
        return Vec2{n.rest().y + n.size.y / 2, n.size.y};
    };
    auto fill = [&](int rows) {
        o.list->node().destroyChildren();
        p.frame();
        o.fill(rows);
        return sheet();
    };
    float few = sheet().y, more = fill(6).y;
    EXPECT_GT(more, few);
    EXPECT_LT(more, 1000);
    o.node().setActive(false);
    o.node().setActive(true);
    EXPECT_EQ(fill(4).y, few) << "hidden, it forgets";

    p.step(.5);
    Vec2 seen = sheet(), full = fill(60);
    EXPECT_GT(full.y, seen.y);
    EXPECT_EQ(full.x, seen.x) << "what lies above stays under the finger";
    EXPECT_EQ(fill(1), full);
    EXPECT_EQ(fill(0), full);
    p.fitCanvas(640, 1700);
    EXPECT_NEAR(sheet().x, sheet().y / 2, 20) << "in a window of another size it goes back to the middle";
    EXPECT_EQ(joined(audit(o.node())), "");
}

TEST_F(Order, OnlyWhatWasTouchedIsLaidOutAgain) {
    auto& o = open(100);
    auto& rows = o.list->node().children();
    auto& time = *rows[2]->get<Member>()->timeTxt;
    unsigned row = rows[2]->laid.run, other = rows[50]->laid.run, page = o.node().laid.put;
    time.set("00:09:29");
    p.arrange();
    EXPECT_EQ(rows[2]->laid.run, row) << "a text that has its room moves nothing";
    time.set("00:09:29 · 离线");
    p.arrange();
    EXPECT_GT(rows[2]->laid.run, row);
    EXPECT_EQ(rows[50]->laid.run, other);
    EXPECT_EQ(o.node().laid.put, page);
}

TEST_F(Order, AFurtherLineFindsRoom) {
    auto& o = open(4);
    o.noticeTxt->set("今晚八点，王都城下见");
    p.arrange();
    const float before = o.noticeTxt->node().size.y;
    o.noticeTxt->set("今晚八点\n王都城下见"); // narrower than before
    p.arrange();
    EXPECT_GT(o.noticeTxt->node().size.y, before);
}

TEST_F(Order, LeavesAloneWhatCodeHasMoved) {
    auto& o = open();
    float beside = o.doors[1].node().pos().x;
    o.doors[0].node().moveTo({11, 22});
    EXPECT_NE(o.doors[1].node().pos().x, beside); // the others fill the gap
    EXPECT_EQ(o.doors[0].node().pos(), (Vec2{11, 22}));
}

TEST_F(Order, FollowsSlidersAndInputs) {
    auto& o = open();
    Node& knob = *o.soundSlider->node().find("~knob");
    o.soundSlider->set(1);
    p.frame();
    p.frame();
    EXPECT_FLOAT_EQ(knob.rest().x + knob.size.x / 2, o.soundSlider->node().size.x / 2);
    o.wordInput->set("晨x");
    p.frame();
    p.frame();
    EXPECT_EQ(o.wordInput->node().find("~in/~text")->get<Label>()->text(), "晨x");
}

TEST_F(Order, LongCaptionsShrinkAndAreCut) {
    texts["OrderPanel.doorBtn"] = "进入很久很久以前的要塞";
    texts["OrderPanel.title"] = "一个特别特别长的标题，长得无论如何也放不下，所以只能截断了";
    auto& o = open();
    auto &title = *o.node().find("~title")->get<Label>(), &door = *o.doors[0].node().find("~txt")->get<Label>();
    EXPECT_TRUE(title.cut.ends_with("…"));
    EXPECT_EQ(title.text(), texts["OrderPanel.title"]);
    EXPECT_LE(title.measure().x, title.node().size.x);
    EXPECT_LE(door.measure(door.wraps ? door.node().size.x : 0).x, door.node().size.x);
}

// Texts from outside can be three times as long as expected.
TEST_F(Order, ALongTextKeepsToItsPlaceAndShowsItsNumber) {
    auto& label = open().node().child("nameTxt").add<Label>();
    label.node().moveTo({});
    auto shown = [&](Vec2 place, int size, std::string text) {
        label.size = size;
        label.node().size = place;
        label.node().touch();
        label.set(text);
        p.arrange();
        const Vec2 need = label.measure(label.wraps ? place.x : 0);
        EXPECT_LE(need.x, place.x + (label.letters.empty() ? 0 : 10)) << text;
        EXPECT_LE(need.y, place.y + 12) << text;
        EXPECT_EQ(label.text(), text);
        return label.cut.empty() ? text : label.cut;
    };
    const std::string name = "苍穹之翼赛弗";
    EXPECT_EQ(shown({120, 30}, 18, name), name);
    EXPECT_EQ(shown({120, 30}, 22, name), name) << "a little smaller";
    EXPECT_EQ(shown({80, 50}, 22, name), name) << "in two lines";
    EXPECT_EQ(shown({80, 30}, 22, "[ff0808]" + name + "[-]+12"), "[ff0808]苍…[-]+12");
    EXPECT_EQ(shown({100, 30}, 18, "群号680114520123"), "群号…") << "a part of it would be another one";
    EXPECT_EQ(shown({80, 30}, 18, "城外，(443,839)集合"), "城外…") << "neither comma nor bracket stays alone";
    EXPECT_EQ(shown({80, 30}, 22, "赛弗"), "赛弗");
    EXPECT_EQ(label.shownSize(), 22) << "as it was given";
    label.letters = "gold";
    EXPECT_NE(shown({80, 30}, 22, name), name);
}

TEST(Flow, WhatIsTooTallSlidesBetweenHeaderAndFooter) {
    Process p;
    Node& page = p.root().child("LongPanel");
    page.kind = "LongPanel";
    page.child("title").add<Label>().set("公告");
    for (int i = 0; i < 30; ++i)
        page.child("part" + std::string(1, char('a' + i % 26)) + "x").child("nameTxt").add<Label>().set("第几章");
    page.child("okBtn").add<Button>();
    p.arrange();
    Node &last = *page.children()[30], &ok = *page.find("okBtn"), &title = *page.find("title");
    float foot = ok.pos().y + ok.size.y / 2, head = title.pos().y;
    EXPECT_LT(last.pos().y, foot);
    for (int i = 0; i < 9; ++i) {
        p.touches().press({0, 0});
        p.touches().drag({0, 300});
        p.touches().release({0, 300});
    }
    p.step(3);
    EXPECT_GT(last.pos().y - last.size.y / 2, foot);
    EXPECT_EQ(title.pos().y, head);
    EXPECT_GT(title.depth, page.find("~banner")->depth) << "the title is covered";
    EXPECT_TRUE(p.tap("LongPanel/okBtn"));
}

// --- rows that show a state ---

struct QuestItem : Component {
    Field<Sprite> ownBg{this, "ownBg", Hidden};
    Field<Label> nameTxt{this, "nameTxt"}, questTxt{this, "questTxt"};
    Field<Button> goBtn{this, "goBtn"}, claimBtn{this, "claimBtn"};
};

TEST(Flow, RowsSayHowThingsStand) {
    Process p;
    p.texts = [](std::string_view) { return "领取"; };
    Node& page = p.root().child("QuestPanel");
    page.kind = "QuestPanel";
    auto& row = page.child("list").add<List>().node().child("row").add<QuestItem>();
    row.claimBtn->reward = true;
    row.nameTxt->set("迷宫寻宝");
    row.questTxt->set("打开宝箱。 (4/10)");
    auto paper = [&](bool claims, bool own, bool past) {
        row.claimBtn->enable(claims);
        row.ownBg->set(own ? "star" : "");
        row.ownBg->setActive(own);
        row.claimBtn->node().dress.hint = past ? "past" : "";
        row.claimBtn->node().touch();
        p.arrange();
        EXPECT_EQ(joined(audit(page)), "");
        return row.node().dress.look;
    };
    EXPECT_EQ(paper(false, false, false), "paper");
    EXPECT_EQ(paper(true, false, false), "paperGold");
    EXPECT_EQ(row.claimBtn->node().dress.look, "primary");
    EXPECT_EQ(row.goBtn->node().dress.look, "plain");
    EXPECT_EQ(paper(false, true, false), "paperGold");
    EXPECT_EQ(paper(false, false, true), "paperGrey");

    // The progress is a bar, which follows the text.
    auto far = [&](const char* text) {
        row.questTxt->set(text);
        p.arrange();
        EXPECT_FALSE(row.questTxt->cut.ends_with(")"));
        return row.node().find("~way questTxt")->get<Sprite>()->part();
    };
    EXPECT_FLOAT_EQ(far("打开宝箱。 (4/10)"), .4f);
    EXPECT_FLOAT_EQ(far("打开宝箱。 (5/10)"), .5f);
    EXPECT_FLOAT_EQ(far("打开宝箱。 (9000/12万)"), .075f);
    EXPECT_FLOAT_EQ(far("(3/4)"), .75f) << "it says nothing else";
    row.questTxt->set("打开宝箱。");
    p.arrange();
    EXPECT_EQ(row.node().find("~way questTxt")->size, Vec2{});

    std::string endless;
    for (int i = 0; i < 300; ++i)
        endless += "打开宝箱。";
    row.questTxt->set(endless);
    p.arrange();
    EXPECT_TRUE(row.questTxt->abridged());
    EXPECT_LT(row.node().size.y, 240) << "others want to be seen, too";
}

// --- layout files ---

TEST_F(Order, LayoutFilesChangeLooksAndPlaces) {
    p.layouts().read(R"({
        "OrderPanel": {
            "closeBtn": {"at": [-40, -30], "edge": "top right", "size": [50, 50]},
            "door2Btn": {"look": "primary"},
            "coinTxt": {"at": [0, 400], "size": [120, 30], "icon": "coin"},
            "info": {"flow": "free"}
        },
        "Member": {"lookBtn": {"hidden": true}}
    })",
        "Order.json");
    auto& o = open(1);
    EXPECT_EQ(o.closeBtn->node().pos(), (Vec2{280, 538}));
    p.fitCanvas(640, 1400);
    EXPECT_EQ(o.closeBtn->node().pos(), (Vec2{280, 670}));
    for (bool on : {true, false, true}) {
        o.doors[1].enable(on);
        p.arrange();
        EXPECT_EQ(o.doors[1].node().dress.look, on ? "primary" : "off");
    }
    EXPECT_EQ(o.node().find("coinTxt/~icon")->get<Sprite>()->name(), "coin");
    EXPECT_GT(o.node().find("coinTxt/~icon")->size.x, 0);
    EXPECT_FALSE(o.list->node().find("row/lookBtn")->active());
    EXPECT_EQ(joined(p.log.errors()), "");
}

TEST_F(Order, WideWindowsKeepButtonsBesideTheSceneAndLengthenTables) {
    p.layouts().read(R"({"OrderPanel": {
        "closeBtn": {"at": [-40, -30], "edge": "top right", "size": [50, 50]},
        "info": {"at": [0, 0], "size": [700, 90], "reach": "left right", "flow": "free"}
    }})",
        "Order.json");
    auto& o = open(1);
    for (int more : {0, 1380, 200}) {
        p.fitCanvas(640 + more, 1136);
        EXPECT_EQ(o.closeBtn->node().pos(), (Vec2{280, 538}));
        EXPECT_EQ(o.node().find("info")->size.x, float(700 + more));
    }
    o.node().find("info")->size.x = 300;
    p.fitCanvas(2020, 1136);
    p.arrange();
    EXPECT_EQ(o.node().find("info")->size.x, 300) << "code has given it another width";
}

TEST_F(Order, SidesKeepTheirDistanceToTheWindowForWhichTheyReach) {
    p.layouts().read(R"({"OrderPanel": {
        "~long": {"at": [0, 100], "size": [600, 400], "sprite": "lamp", "reach": "bottom"},
        "~high": {"at": [0, 100], "size": [600, 400], "sprite": "lamp", "reach": "top bottom"}
    }})",
        "Order.json");
    auto& o = open();
    p.fitCanvas(640, 1136 + 250);
    auto &longer = *o.node().find("~long"), &higher = *o.node().find("~high");
    EXPECT_EQ(longer.pos(), (Vec2{0, 100 - 125.f / 2}));
    EXPECT_EQ(longer.size, (Vec2{600, 400 + 125}));
    EXPECT_EQ(higher.pos(), (Vec2{0, 100}));
    EXPECT_EQ(higher.size, (Vec2{600, 400 + 250}));
}

TEST_F(Order, ButtonsOnAMapStandInTheCornersOfTheWindow) {
    p.layouts().read(R"({"OrderPanel": {
        "": {"size": [640, 1136], "reach": "left right"},
        "closeBtn": {"at": [-40, -30], "edge": "top right", "size": [50, 50]}
    }})",
        "Order.json");
    auto& o = open(1);
    p.fitCanvas(2020, 1136);
    EXPECT_EQ(o.closeBtn->node().pos(), (Vec2{970, 538}));
}

TEST_F(Order, LayoutFilesSayNothingTwice) {
    p.layouts().read(R"({
        "OrderPanel": {"like": "Shop", "door#Btn": {"look": "primary"}, "door2Btn": {"look": "quiet"},
            "closeBtn": {"at": [9, -30]}},
        "Odd": {"like": "Odd"}, "Member": {"like": "Nobody"}
    })",
        "Order.json");
    p.layouts().read(R"({"Shop": {"closeBtn": {"size": [50, 50], "edge": "top"}, "lamp": {"sprite": "lamp"}}})",
        "Shop.json");
    auto& o = open(1);
    EXPECT_EQ(o.doors[0].node().dress.look + o.doors[1].node().dress.look, "primaryquiet");
    EXPECT_EQ(o.closeBtn->node().pos(), (Vec2{9, 538}));
    EXPECT_FALSE(o.node().find("lamp")); // the other class has no such widget
    EXPECT_EQ(joined(p.log.errors()), "layouts/Order.json: Member cannot be like \"Nobody\"\n");
}

TEST_F(Order, AScreenCanHaveTwoSetsOfPlaces) {
    p.layouts().read(R"({"OrderPanel": {"closeBtn": {"at": [9, -30], "edge": "top", "size": [50, 50]}},
        "OrderPanel.night": {"closeBtn": {"at": [-80, -90]}}})",
        "Order.json");
    auto& o = open(1);
    for (bool night : {true, false}) {
        p.layouts().arrange(o, "night", night);
        EXPECT_EQ(o.closeBtn->node().pos(), night ? (Vec2{-80, 478}) : (Vec2{9, 538}));
    }
    EXPECT_EQ(joined(p.log.errors()), "");
}

TEST_F(Order, ABoardGrowsWithItsRoom) {
    p.layouts().read(R"({"Member": {"": {"board": [100, 50]}, "lookBtn": {"at": [20, 10], "size": [10, 10]}}})",
        "Order.json");
    auto& row = *open(3).list->node().find("row");
    Node& look = *row.find("lookBtn");
    Vec2 place = look.pos();
    EXPECT_FLOAT_EQ(row.size.x, row.size.y * 2);
    EXPECT_FLOAT_EQ(place.x, row.size.x * .2f);
    EXPECT_FLOAT_EQ(look.scale.x, row.size.x / 100);
}

TEST_F(Order, MistakesInLayoutFilesAreToldOnce) {
    p.layouts().read(
        R"({"OrderPanel": {"closeBtn": {"sise": [1, 2], "at": "left"}, "dorBtn": {"size": [9, 9]}, "sign": {"text": "Sign"}, "info/~bar": {"sprite": "star"}}})",
        "Order.json");
    open();
    panel->node().destroyNow();
    open();
    EXPECT_EQ(joined(p.log.errors()), "layouts/Order.json: OrderPanel \"closeBtn\": there is no property \"sise\"\n"
                                      "layouts/Order.json: OrderPanel \"closeBtn\": \"at\" cannot be \"left\"\n"
                                      "layouts/Order.json: OrderPanel \"info/~bar\": the name ~bar belongs to the "
                                      "flow, take another one\n"
                                      "layouts/Order.json: OrderPanel has no \"dorBtn\"\n"
                                      "layouts/Order.json: OrderPanel asks for the text \"Sign\", which is missing\n");
}

// --- the audit ---

TEST_F(Order, TheAuditFindsWhatPlayersWouldStumbleOver) {
    texts.erase("OrderPanel.doorBtn");
    texts["OrderPanel.newsTxt"] = "放不下的一句很长很长的话";
    auto& o = open(9);
    o.newsTxt->setActive(true);
    o.newsTxt->node().moveTo({0, 0});
    o.newsTxt->node().size = {60, 26};
    o.newsTxt->size = 16;
    o.newsTxt->fixed = Label::Size;
    o.doors[0].node().moveTo({0, -900});
    o.doors[0].node().size = {90, 40};
    o.list->node().moveTo({0, 200});
    o.list->node().size = {500, 40};
    std::string all = joined(audit(o.node()));
    for (const char* fault : {"OrderPanel/door2Btn has no text: OrderPanel.door2Btn",
             "OrderPanel/info/newsTxt has no room for its text: ", "OrderPanel/info/newsTxt is too small to read: 16",
             "OrderPanel/door1Btn leaves OrderPanel by 352", "OrderPanel/list is a list only 40 high"})
        EXPECT_NE(all.find(fault), all.npos) << fault << "\n" << all;
    o.newsTxt->set("至6月25日");
    EXPECT_NE(joined(audit(o.node())).find("OrderPanel/info/newsTxt has no room for its text: 至"), std::string::npos);
    Node& over = o.doors[1].node();
    over.moveTo(o.doors[2].node().pos());
    EXPECT_NE(joined(audit(o.node())).find("OrderPanel/door2Btn lies on door3Btn"), std::string::npos);

    o.node().child("backBtn").add<Button>().node().dress = {.look = "primary", .fixed = true};
    EXPECT_NE(joined(audit(o.node())).find("OrderPanel/backBtn is called like a closing button"), std::string::npos);

    Node& slipped = o.node().find("info")->child("seeBtn").add<Button>().node();
    slipped.size = {80, 80};
    slipped.moveTo({0, 900});
    EXPECT_NE(joined(audit(o.node())).find("OrderPanel/info/seeBtn is out of a finger's reach"), std::string::npos);

    o.noticeTxt->set("OrderPanel.notes"); // the key is seen if its text is missing
    EXPECT_NE(joined(audit(o.node())).find("there is no text OrderPanel.notes"), std::string::npos);
    o.node().dress.hint = "free"; // the layout file has a place for each widget, so a new one has none
    o.node().child("gainTxt").add<Label>().set("收益");
    EXPECT_NE(joined(audit(o.node())).find("OrderPanel/gainTxt has no place in the layout: 收益"), std::string::npos);
    o.node().dress = {.board = {640, 1136}}; // so has one in a drawing
    EXPECT_NE(joined(audit(o.node())).find("OrderPanel/gainTxt has no place in the layout: 收益"), std::string::npos);
}

} // namespace
