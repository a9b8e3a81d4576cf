// Small parts used by most screens.
#include "TestClient.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/CommonResPanel.h"
#include "core/panels/CountdownLabel.h"
#include "core/panels/DynamicCountLabel.h"
#include "core/panels/Typewriter.h"
#include "core/popups/DialogManager.h"
#include "core/popups/Diamond.h"
#include "core/popups/FreePlace.h"
#include "core/popups/TipsManager.h"
#include "core/popups/Tooltip.h"
#include "core/tools/StringUtil.h"
#include "data/Prices.h"
#include "data/ResourceManager.h"
#include "data/records/Events.h"
#include "engine/draw/Text.h"
#include "engine/widgets/Touches.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include <gtest/gtest.h>

namespace {

struct ShopPanel : BaseBehaviour {
    Field<DynamicCountLabel> cpiTxt{this, "cpiTxt"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Field<Typewriter> says{this, "talkTxt"};
    int done = 0;
    void buy() { ++done; }
};

struct Pieces : testing::Test {
    TestClient client;
    ShopPanel& shop = client.make<ShopPanel>("ShopPanel");
};

TEST_F(Pieces, NumbersRollInTenSteps) {
    auto rolled = [&](const char* from, int64_t to) {
        shop.cpiTxt->set(from);
        shop.cpiTxt->showCount(to);
        std::string all = shop.cpiTxt->text();
        for (int i = 0; i < 60; ++i) {
            client.step();
            if (std::string now = shop.cpiTxt->text(); !all.ends_with(" " + now) && all != now) all += " " + now;
        }
        return all;
    };
    EXPECT_EQ(rolled("100", 150), "105 110 115 120 125 130 135 140 145 150");
    EXPECT_EQ(rolled("100", 105), "100 105");
    EXPECT_EQ(rolled("战力", -20), "-2 -4 -6 -8 -10 -12 -14 -16 -18 -20");
    // The last call counts.
    shop.cpiTxt->showCount(1000);
    shop.cpiTxt->showCount(0);
    client.step(1);
    EXPECT_EQ(shop.cpiTxt->text(), "0");
}

TEST_F(Pieces, ToastsRiseOneAfterTheOther) {
    auto seen = [&] {
        std::string all;
        for (auto& toast : client.at("TipsManager/panel").children())
            all += toast->find("label")->get<Label>()->text();
        return all;
    };
    for (char c = 'a'; c < 'h'; ++c)
        shop.Tip->show(std::string(1, c));
    client.step();
    std::string moments;
    for (int i = 0; i < 8; ++i) {
        moments += seen() + " ";
        client.step(.4);
    }
    EXPECT_EQ(moments, "a ab abc abcd bcde cdef defg efg ");
    client.step(3);
    EXPECT_EQ(seen(), "");
    shop.Tip->show("i");
    client.step();
    EXPECT_EQ(seen(), "i");
    client.step(.5);
    for (auto* reason : {"i", "j", "j"})
        shop.Tip->remind(reason);
    client.step(1);
    EXPECT_EQ(seen(), "ij") << "whoever asks again is still told";
    client.step(4);
    std::string all, told;
    for (int i = 0; i < 30; ++i) {
        shop.Tip->show(i % 3 ? "b" : "a");
        all += i % 3 ? "b" : "a";
    }
    client.step();
    for (; !seen().empty(); client.step(.4))
        if (told.size() < all.size()) told += seen().back();
    EXPECT_EQ(told, all) << "none is left out, also if many wait";
}

TEST_F(Pieces, LongToastsHaveRoomForAllTheirLines) {
    std::string lines;
    for (int i = 0; i < 10; ++i)
        lines += "很长的话";
    for (std::string text : {lines, std::string("二\n三"), std::string("四")})
        shop.Tip->show(text);
    client.step(1.9);
    float below = -1000;
    auto& toasts = client.at("TipsManager/panel").children();
    ASSERT_EQ(toasts.size(), 3u);
    for (auto toast = toasts.rbegin(); toast != toasts.rend(); ++toast) {
        Node &n = **toast, &text = *n.find("label");
        EXPECT_GE(n.size.y, text.get<Label>()->block().size.y);
        EXPECT_GE(n.size.x, text.get<Label>()->block().size.x);
        EXPECT_EQ(n.dress.look, "sign");
        EXPECT_GE(n.pos().y - n.size.y / 2, below + 10);
        below = n.pos().y + n.size.y / 2;
    }
}

TEST_F(Pieces, ToastsLieBesideWhatIsRead) {
    shop.node().page = true; // as in the game
    shop.node().dress.hint = "free";
    Node& words = shop.node().child("words");
    words.dress.hint = "free";
    words.dress.look = "sign";
    words.size = {500, 90};
    words.add<Label>().set("念念不忘");
    shop.Tip->show("a");
    client.step(1);
    const Node& toast = *client.at("TipsManager/panel").children().front();
    EXPECT_GT(std::abs(toast.onCanvas().y), 30);
    const Vec2 place = toast.onCanvas();
    words.moveTo(place);
    client.step(.5);
    EXPECT_EQ(toast.onCanvas(), place) << "whoever reads it finds it where it was";
    words.dress.look = "speech:7";
    words.size.x = 150; // covers less than a quarter of the toast's place
    words.moveTo(toast.onCanvas());
    client.step(.5);
    EXPECT_GT(std::abs(toast.onCanvas().y - words.onCanvas().y), 30) << "nothing lies on what somebody says";
    client.step(4);
    words.setActive(false);
    Node& hero = shop.node().child("hero");
    hero.size = {340, 340};
    hero.moveTo({0, -100});
    hero.add<Animation>().show("saber");
    shop.Tip->show("a");
    client.step(1);
    EXPECT_LT(client.at("TipsManager/panel").children().front()->onCanvas().y, -100) << "nor on a hero of this size";
    hero.setActive(false);
    client.step(4);
    shop.node().child("celebration");
    Node& card = shop.node().child("bg");
    card.size = {500, 300};
    card.moveTo({0, 20});
    shop.Tip->show("a");
    client.step(1);
    EXPECT_LT(client.at("TipsManager/panel").children().front()->onCanvas().y, -130) << "a reward is seen whole";
    client.step(4);
    card.setActive(false);
    hero.setActive(true);
    hero.size = {160, 160};
    for (auto* text : {"a", "b", "c"})
        shop.Tip->show(text);
    client.step(1);
    for (auto& toast : client.at("TipsManager/panel").children())
        EXPECT_GT(std::abs(toast->onCanvas().y + 30), 60) << "and so is whoever is celebrated";
}

TEST_F(Pieces, ToastsLeaveABannerFree) {
    shop.node().page = true;
    shop.node().dress.hint = "free";
    Node& banner = shop.node().child("banner");
    banner.dress.hint = "free";
    banner.dress.look = "plate";
    banner.size = {226, 120};
    Label& level = banner.child("levelTxt").add<Label>();
    shop.Tip->show("a");
    client.step(1);
    const Node& toast = *client.at("TipsManager/panel").children().front();
    level.node().size = {30, 30};
    banner.moveTo(toast.onCanvas()); // it slides in afterwards
    level.set("11");
    client.step(.8);
    EXPECT_GE(std::abs(toast.onCanvas().y - banner.onCanvas().y), (toast.size.y + banner.size.y) / 2);
}

TEST_F(Pieces, ToastsLieBesideThoseWhoAreTappedNext) {
    shop.node().page = true;
    shop.node().dress.hint = "free";
    Node& hero = shop.node().child("hero");
    hero.dress.hint = "free";
    hero.size = {150, 160};
    hero.add<Button>();
    shop.Tip->show("a");
    client.step(1);
    EXPECT_GT(std::abs(client.at("TipsManager/panel").children().front()->onCanvas().y), 90);
}

TEST_F(Pieces, WhatIsReadOnAPageWithinAPageCountsOnce) {
    shop.node().page = true;
    shop.node().dress.hint = "free";
    Node& inner = shop.node().child("inner");
    inner.page = true;
    inner.dress.hint = "free";
    Node& price = inner.child("price");
    price.dress.look = "sign";
    price.add<Label>().set("9");
    auto toast = [&](float wide) {
        price.size = {wide, 20};
        return freePlace(client.at("TipsManager"), {300, 36}, {}, {0, 100}).y;
    };
    EXPECT_EQ(toast(6), 0) << "so little may be covered";
    EXPECT_NE(toast(12), 0);
}

TEST_F(Pieces, CountdownsFollowTheServersClock) {
    auto& role = *shop.Data->role;
    role.server_time = 5000;
    role.record_server_time = StringUtil::GetTimeStamp();
    shop.cdTxt->show(5000 + 86400 + 2, {&shop, &ShopPanel::buy});
    EXPECT_EQ(shop.cdTxt->text(), "01天00:00:02");
    client.step(3.1);
    EXPECT_EQ(shop.cdTxt->text(), "23:59:59");
    shop.cdTxt->show(role.now() + 2, {&shop, &ShopPanel::buy}, CountdownLabel::Minutes);
    shop.setActive(false);
    client.step(1);
    EXPECT_EQ(shop.done, 0);
    client.step(5);
    EXPECT_EQ(shop.cdTxt->text(), "00:00");
    EXPECT_EQ(shop.done, 1);
}

TEST_F(Pieces, CountdownsSayWhenTheyAreOver) {
    auto& role = *shop.Data->role;
    shop.cdTxt->showUntil(role.now() + 1, {&shop, &ShopPanel::buy});
    EXPECT_TRUE(shop.cdTxt->isActive());
    client.step(2);
    EXPECT_FALSE(shop.cdTxt->isActive());
    EXPECT_EQ(shop.done, 1);
    shop.cdTxt->showUntil(role.now()); // has passed already
    EXPECT_FALSE(shop.cdTxt->isActive());
    client.process.texts = [](std::string_view key) {
        return std::string(key == "ShopPanel.cdTxt" ? "还有 {0}" : key == "ShopPanel.cdTxt.over" ? "打烊了" : "");
    };
    shop.cdTxt->show(role.now() + 1);
    EXPECT_EQ(shop.cdTxt->text(), "还有 00:00:01");
    client.step(2);
    EXPECT_EQ(shop.cdTxt->text(), "打烊了");
    shop.cdTxt->show(role.now() + 60);
    shop.cdTxt->set("休息");
    client.step(2);
    EXPECT_EQ(shop.cdTxt->text(), "休息");
}

TEST_F(Pieces, WhatIsNewIsAskedForWhenTheServerSurelyHasIt) {
    auto& role = *shop.Data->role;
    const int end = role.now() + 2;
    shop.cdTxt->askAt(end, {&shop, &ShopPanel::buy});
    for (; role.now() <= end; client.step(.1))
        EXPECT_EQ(shop.done, 0);
    client.step(.3);
    EXPECT_EQ(shop.done, 1);
}

// As if the device's clock were a day ahead: each answer contains a moment that has already passed here.
TEST_F(Pieces, WhatHasExpiredIsNotAskedForAgainAndAgain) {
    const int end = Services::Data->role->now() - 86400;
    Handler<> over{&shop, [&] { client.socket().Send("Shop.getinfo"); }};
    client.socket().addCallBack("Shop.getinfo", {&shop, [&](const Message&) { shop.cdTxt->askAt(end, over); }});
    shop.cdTxt->askAt(end, over);
    size_t answered = 0;
    for (int i = 0; i < 200; ++i) { // 100 seconds
        client.step(.5);
        for (; answered < client.sent().size(); ++answered)
            client.reply("Shop.getinfo");
    }
    EXPECT_GE(answered, 2u) << "the clocks may differ by a second only";
    EXPECT_LE(answered, 24u);
}

TEST_F(Pieces, WhatIsSaidHasItsPlaceBeforeItIsSeen) {
    shop.says->show("[ff0000]早[-]，" + plain("[晨旗]艾琳"), {&shop, &ShopPanel::buy});
    for (int i = 0; i < 5; ++i) {
        EXPECT_EQ(shop.says->label->plainText(), "早，[晨旗]艾琳");
        EXPECT_EQ(shop.done, 0);
        client.step(.05);
    }
    client.step(1);
    EXPECT_EQ(shop.done, 1);
}

TEST_F(Pieces, SpendingIsConfirmedOnceIfThePlayerWishes) {
    auto ask = [&] { confirmSpend(DiamondsTip::ArenaBuy, "花费 50 钻石？", {&shop, &ShopPanel::buy}); };
    ask();
    client.press("DiamondsDialogManager/checkBox");
    client.press("DiamondsDialogManager/cancelBtn");
    EXPECT_EQ(shop.done, 0);
    ask();
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(shop.done, 1);
    ask();
    client.press("DiamondsDialogManager/checkBox");
    client.press("DiamondsDialogManager/okBtn");
    ask();
    EXPECT_EQ(shop.done, 3);
    shop.Data->clearAllData();
    ask();
    EXPECT_EQ(shop.done, 3);
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "花费 50 钻石？");
}

TEST_F(Pieces, AFingerThatTapsOnDoesNotTickThatItWantsToPayUnasked) {
    auto ask = [&] { confirmSpend(DiamondsTip::ArenaBuy, "花费 50 钻石？", {&shop, &ShopPanel::buy}); };
    ask();
    auto& box = client.at("DiamondsDialogManager/checkBox");
    const Vec2 there = box.onCanvas();
    client.press("DiamondsDialogManager/cancelBtn");
    for (int i = 0; i < 12; ++i) {
        client.process.touches().press(there);
        client.process.touches().release(there);
        if (i == 0) ask();
        client.step(.25);
    }
    EXPECT_FALSE(box.need<Toggle>().on());
    client.step(1);
    client.press("DiamondsDialogManager/checkBox");
    EXPECT_TRUE(box.need<Toggle>().on());
}

struct PrizePanel : BaseBehaviour {
    Field<ItemGrid> rewards{this, "rewards"};
    Fields<ItemBox> items{this, "item#", 2};
    Field<CommonResPanel> res{this, "res"};
    Field<BaseAvatar> avatar{this, "avatar"};
    std::string log;
    void one() { log += "1"; }
    void two() { log += "2"; }
    void again() { avatar->showAttack({this, &PrizePanel::one}); }
};

struct Prizes : testing::Test {
    TestClient client;
    PrizePanel* panel = nullptr;
    void SetUp() override {
        client.design(R"({
            "item_info": [{"id": "hero_1", "type": 4, "name": "晨", "icon": "saber", "desc": "英雄", "appraise": 4},
                          {"id": "coin", "name": "金币", "icon": "coin", "appraise": 2}, {"id": "odd", "icon": "nobody drew this"}],
            "wow_rune_info": [{"id": 7, "quality": 5, "shape": 2, "icon_1": 3, "icon_2": 4}],
            "scout_refresh_pay": [{"num": 1, "req": "2:gold:10"}, {"num": 2, "req": "2:gold:25"}]})");
        panel = &client.make<PrizePanel>("PrizePanel");
    }
    static std::string look(const ItemBox& box) { // frame, icon, background, number
        return box.box->name() + " " + box.icon->name() + " " +
               (box.heroBg->node().active() ? box.heroBg->name() : "-") + " " +
               (box.countTxt->node().active() ? box.countTxt->text() : "-");
    }
};

TEST_F(Prizes, RewardTextsBecomeIcons) {
    panel->rewards->show("3:hero_1:2;2:coin:1280000;3:odd:1;3:gone:1");
    auto boxes = panel->rewards->boxes();
    EXPECT_EQ(look(*boxes[0]), "quality4 head_saber iconColor4 x2");
    EXPECT_EQ(look(*boxes[1]), "quality2 coin - x128万");
    EXPECT_EQ(look(*boxes[2]), "quality2 99999 - x1");
    EXPECT_EQ(look(*boxes[3]), "quality2 99999 - x1");
    EXPECT_EQ(client.errors(), (std::vector<std::string>{"no picture is called \"nobody drew this\""})); // logged once
    panel->rewards->show("3:odd:1", ItemBox::NoNumber); // boxes are used again
    EXPECT_EQ(look(*boxes[0]), "quality2 99999 - -");
    EXPECT_FALSE(boxes[1]->isActive());
    // A rune, here without a picture, is moved to the free area of its shape.
    panel->rewards->show("7:7:1");
    client.errors();
    EXPECT_EQ(boxes[0]->icon->node().shift.y, -10);
    panel->rewards->show("3:coin:5");
    EXPECT_EQ(boxes[0]->icon->node().shift.y, 0);
    showItems(panel->items, "3:coin:5");
    EXPECT_EQ(look(panel->items[0]), "quality2 coin - x5");
    EXPECT_FALSE(panel->items[1].isActive());
}

TEST_F(Prizes, AHeldFingerIsToldWhatItIs) {
    panel->rewards->show("3:hero_1:2");
    client.step(.1);
    client.process.touches().press(panel->rewards->boxes()[0]->node().onCanvas());
    EXPECT_EQ(client.text("Tooltip/plate/text"), "晨\n英雄");
    panel->rewards->show("3:coin:2");
    EXPECT_TRUE(client.shows("Tooltip"));
    panel->setActive(false);
    client.step();
    EXPECT_FALSE(client.shows("Tooltip"));
    Tooltip::show(panel->node(), "打开它，就能进行一次黄金召唤。一次打开十张，必得最高品质的英雄。");
    client.step();
    EXPECT_FALSE(client.at("Tooltip/plate/text").get<Label>()->abridged()) << "it grows with its text";
}

TEST_F(Prizes, ATapThatDoesNothingElseTellsWhatItIs) {
    panel->rewards->show("3:hero_1:2");
    client.step(.1);
    auto& finger = client.process.touches();
    const Vec2 icon = panel->rewards->boxes()[0]->node().onCanvas();
    auto tap = [&](Vec2 to, double rests = .1) {
        finger.press(icon);
        if (rests > 0) client.step(rests);
        if (to != icon) finger.drag(to);
        finger.release(to);
        client.step(1);
        return client.shows("Tooltip");
    };
    EXPECT_TRUE(tap(icon, 0)) << "the finger came and went between two frames";
    finger.press({0, -500});
    client.step();
    EXPECT_FALSE(client.shows("Tooltip")) << "the next touch closes it";
    finger.release({0, -500});
    EXPECT_FALSE(tap(icon + Vec2{0, 60})) << "the finger went on";
    EXPECT_TRUE(tap(icon));
    EXPECT_FALSE(tap(icon)) << "it was read";
    EXPECT_TRUE(tap(icon));
    finger.wheel(icon, 1);
    EXPECT_FALSE(client.shows("Tooltip")) << "the wheel scrolls it away";
    EXPECT_TRUE(tap(icon));
    panel->setActive(false);
    client.step();
    EXPECT_FALSE(client.shows("Tooltip"));
}

TEST_F(Prizes, ATapOnAnIconIsForItsRow) {
    struct Row : BaseBehaviour {
        Field<Button> self{this, ""};
        Field<ItemBox> item{this, "item"};
    };
    Row& row = client.make<Row>("Row");
    row.self->node().size = {300, 100};
    int taps = 0;
    row.self->onClick = {&row, [&] { ++taps; }};
    client.step();
    auto& fingers = client.process.touches();
    auto hold = [&](double seconds) {
        fingers.rest();
        fingers.press(row.item->node().onCanvas());
        client.step(seconds);
        fingers.release(row.item->node().onCanvas());
        return taps;
    };
    EXPECT_EQ(hold(.1), 1);
    EXPECT_EQ(hold(.6), 1); // holding shows a description instead
    client.press("Row");
    EXPECT_EQ(taps, 2);
    row.item->button->onClick = {&row, [&] { taps = 100; }};
    EXPECT_EQ(hold(.1), 100);
}

TEST_F(Prizes, LaterPurchasesCostTheLastPrice) {
    auto& rows = panel->Cache->ScoutRefreshPayList;
    for (auto [time, price] : {std::pair(1, 10), {2, 25}, {9, 25}})
        EXPECT_EQ(priceOf(rows, time, &scout_refresh_pay::req), price);
}

TEST_F(Prizes, TheResourceBarFollowsThePlayer) {
    auto& role = *panel->Data->role;
    role.coin.update(120000);
    role.ticket.update(7);
    EXPECT_EQ(client.text("res/coinTxt") + client.text("res/ticketTxt") + client.text("res/timeTxt"), "12万710:00AM");
    panel->setActive(false);
    role.coin.update(5);
    EXPECT_EQ(client.text("res/coinTxt"), "12万");
    panel->setActive(true);
    EXPECT_EQ(client.text("res/coinTxt"), "5");
}

TEST_F(Prizes, WhatWasWonFliesToItsPurse) {
    auto& diamond = client.make<Diamond>("Diamond");
    Node &purse = client.process.root().child("purse"), &chest = client.process.root().child("chest");
    purse.moveTo({-200, 500});
    chest.moveTo({150, -300});
    auto flying = [&] {
        std::vector<Node*> all;
        for (auto& c : diamond.node().children())
            if (c->active()) all.push_back(c.get());
        return all;
    };
    auto far = [](const Node& a, const Node& b) {
        Vec2 way = a.rest() - b.rest();
        return std::hypot(way.x, way.y);
    };
    diamond.show("coin", 0, purse);
    client.step(.8);
    EXPECT_EQ(flying().size(), 0u);
    diamond.show("coin", 35, purse, &chest); // they start at once
    client.step(.3);
    ASSERT_EQ(flying().size(), 20u);
    for (Node* one : flying())
        EXPECT_LT(far(*one, chest), 120);
    client.step(1.55);
    ASSERT_GT(flying().size(), 0u);
    EXPECT_LT(far(*flying().front(), purse), 1);
    client.step(.5);
    EXPECT_EQ(flying().size(), 0u);
    for (auto& [thing, many] : {std::pair("coin", 9000), {"ticket", 2}, {"exp", 500}, {"bread", 30}})
        diamond.show(thing, many, purse, &chest);
    client.step(.3);
    EXPECT_EQ(flying().size(), 24u) << "all together";
}

TEST_F(Prizes, AvatarsDoWhatTheyAreToldOnce) {
    BaseAvatar& a = *panel->avatar;
    a.show("saber");
    a.changeState = BaseAvatar::walk;
    a.changeDirect = BaseAvatar::Right;
    client.step();
    EXPECT_EQ(a.model->action, "walk");
    EXPECT_EQ(a.model->node().scale.x, -1);
    EXPECT_EQ(a.shadow->node().scale.x, 1);
    a.showAttack({panel, &PrizePanel::one});
    client.step(.1);
    // Replaces the first handler.
    a.showAttack({panel, &PrizePanel::two});
    client.step(1);
    EXPECT_EQ(panel->log, "2");
    EXPECT_EQ(a.model->action, "stand");
    // A handler can start the next attack.
    a.showAttack({panel, &PrizePanel::again});
    client.step(2);
    EXPECT_EQ(std::exchange(panel->log, "2"), "21");
    a.showJump({}, {10, 5}, {panel, &PrizePanel::one});
    a.showJump({}, {}, {panel, &PrizePanel::two}); // ignored during a jump
    client.step(1);
    EXPECT_EQ(panel->log, "21");
    EXPECT_EQ(a.model->node().rest(), (Vec2{10, 5}));
    a.showMoveTo({50, 0}, {panel, &PrizePanel::one}, 1);
    client.step(.5);
    EXPECT_EQ(a.State(), BaseAvatar::walk);
    client.step(.6);
    EXPECT_EQ(a.node().rest(), (Vec2{50, 0}));
    EXPECT_EQ(panel->log + a.model->action, "211stand");
    a.changeDirect = BaseAvatar::Left;
    a.showEmotion(BaseAvatar::Love);
    client.step(.3);
    EXPECT_TRUE(a.face->isActive());
    EXPECT_EQ(a.face->node().scale.x, 1) << "it looks the same way";
    client.step(3);
    EXPECT_FALSE(a.face->isActive());
}

TEST_F(Prizes, AvatarsForgetHowTheyStoodBefore) {
    BaseAvatar& a = *panel->avatar;
    a.pose("saber", {.feet = {-50, 0}, .high = 100, .does = "wave", .shadow = false});
    EXPECT_EQ(a.model->node().scale.x, -1) << "looks to the middle";
    EXPECT_EQ(a.model->action, "wave");
    a.changeState = BaseAvatar::walk;
    client.step();
    a.pose("", {});
    EXPECT_FALSE(a.isActive());
    a.pose("ailin", {{50, 0}, 100});
    EXPECT_TRUE(a.isActive());
    EXPECT_TRUE(a.shadow->isActive());
    EXPECT_EQ(a.model->node().scale.x, 1) << "at once";
    client.step();
    EXPECT_EQ(a.model->action, "stand");
}

} // namespace
