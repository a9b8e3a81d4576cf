// Switching between the panels of the hub.
#include "core/popups/DialogManager.h"
#include "hub/Homes.h"
#include "hub/HubRows.h"
#include "hub/HubTest.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "hub/windows/PlayerInfoPanel.h"
#include <malloc.h>

namespace {

struct APanel : BaseBehaviour { // like a panel of a feature
    Field<Label> nameTxt{this, "nameTxt"};
    Field<List> list{this, "list"};
    Field<Button> okBtn{this, "okBtn"}, closeBtn{this, "closeBtn"};
    Replies replies{this, {{CMD.Mall_buy, {this, [](const Message&) {}}},
                              {CMD.Mall_getinfo, {this, [](const Message&) {}}, Replies::Alive}}};
    Bindings bindings{this, [this](auto& bind) { bind(Data->role->gold, nameTxt, AtOnce); }};
    int shown = 0;
    bool closes = false; // its list, whenever it is shown
    void onEnable() override {
        ++shown;
        if (closes) list->setActive(false);
    }
};

struct Trial : HubPart {
    PanelSlot<APanel> shop{this, {.name = "shop", .bars = {.res = true}, .closing = 90, .resident = true}};
    PanelSlot<APanel> first{this, {.name = "first", .closing = 80}};
    PanelSlot<APanel> lone{this, {.name = "lone", .closing = 70, .alone = true}};
    PanelSlot<APanel> window{this, {.name = "window"}};
    PanelSlot<APanel> shelf{this, {.name = "shelf", .backTo = "shop"}};
    PanelSlot<APanel> drawer{this, {.name = "drawer", .backTo = "shelf"}};
    PanelSlot<APanel> award{this, {.name = "award", .ownRewards = AllMessages, .first = true}};
    PanelSlot<APanel> offer{this, {.name = "offer", .popUp = true}};
    PanelSlot<APanel> fight{this, {.name = "fight", .resident = true, .fight = true}};
    std::string log;
    void odd(Json j) {
        log += "o";
        boost::json::value_to<int>(j.value());
    }
    void good(Json j) { log += j.text(); }
    void join(HubRows& hub) override {
        hub.change(1002, "b", {this, &Trial::good});
        hub.changes(1001, "c", {this, [this](std::string_view name, Json) { log += name; }});
        hub.change(1000, "a", {this, &Trial::odd});
    }
};

struct Navigation : HubTest {
    Trial* trial = nullptr;
    void SetUp() override {
        makeScene();
        hub->take(trial);
        enter();
    }
};

TEST_F(Navigation, ReturnsToThePanelBeforeTheFight) {
    auto& hub = *this->hub;
    trial->shop.show();
    EXPECT_TRUE(hub.resPanel->isActive() && !hub.TopPanel->isActive() && !client.shows("IndexPanel"));
    hub.town->playerInfoPanel.showOver();
    trial->fight.show();
    EXPECT_TRUE(hub.inBattle() && !hub.town->playerInfoPanel.visible());
    client.reply("Chat.msg", "{}"); // waits until the fight is over
    hub.showLastPanel();
    EXPECT_TRUE(hub.town->playerInfoPanel.visible());
    EXPECT_TRUE(trial->shop.visible() && !trial->fight.visible() && hub.resPanel->isActive() && !hub.inBattle());
    trial->first.load();
    hub.showIndexPanel(); // the overlay is closed
    EXPECT_TRUE(client.shows("IndexPanel") && !trial->first.loaded() && trial->shop.loaded());
    EXPECT_TRUE(hub.TopPanel->isActive() && client.shows("road/expBar"));
    trial->fight.show();
    hub.showLastPanel();
    EXPECT_TRUE(client.shows("road/expBar")) << "back in the town all is as before";
}

TEST_F(Navigation, AClosingButtonWithoutAHandlerClosesItsSlot) {
    trial->shop.show();
    trial->first.showOver();
    client.press("first/closeBtn");
    EXPECT_FALSE(trial->first.loaded());
    client.press("shop/closeBtn");
    EXPECT_FALSE(trial->shop.visible());
    EXPECT_TRUE(client.shows("IndexPanel"));
}

TEST_F(Navigation, APanelLeadsBackToWhereOneCameFrom) {
    trial->shelf.show();
    client.press("shelf/closeBtn");
    EXPECT_TRUE(client.shows("IndexPanel")) << "nobody came through the shop";

    trial->shop.show();
    trial->shelf.show();
    trial->fight.show();
    hub->showLastPanel();
    EXPECT_TRUE(trial->shelf.visible());
    client.press("shelf/closeBtn");
    EXPECT_EQ(hub->nowPanel(), trial->shop.node());
    EXPECT_TRUE(hub->resPanel->isActive());
    trial->drawer.show();
    client.press("drawer/closeBtn");
    EXPECT_EQ(hub->nowPanel(), trial->shop.node()) << "nobody came through the shelf, but it would lead there";
    client.press("shop/closeBtn");
    EXPECT_TRUE(client.shows("IndexPanel"));
    trial->shelf.show();
    client.press("shelf/closeBtn");
    EXPECT_TRUE(client.shows("IndexPanel")) << "that was another time";
}

TEST_F(HubTest, PanelsThatLeadBackInACircleAreToldAndEndInTheTown) {
    struct Ring : HubPart {
        PanelSlot<APanel> one{this, {.name = "one", .backTo = "two", .resident = true}};
        PanelSlot<APanel> two{this, {.name = "two", .backTo = "one", .resident = true}};
        PanelSlot<APanel> lost{this, {.name = "lost", .backTo = "nowhere"}};
    }* ring = nullptr;
    hub->take(ring);
    enter();
    EXPECT_EQ(client.errors(), (std::vector<std::string>{"one never leads back to the town, as two leads to one",
                                   "two never leads back to the town, as one leads to two",
                                   "lost never leads back to the town, as lost leads to nowhere"}));
    ring->one.show();
    client.press("one/closeBtn");
    EXPECT_TRUE(client.shows("IndexPanel"));
}

TEST_F(Navigation, AWindowGoesAndComesWithThePanelBelowIt) {
    trial->shop.show();
    trial->window.showOver();
    trial->award.load().setActive(true); // a pop-up
    for (auto* next : {&trial->shelf, &trial->fight}) {
        next->show();
        EXPECT_FALSE(trial->window.visible());
        EXPECT_EQ(trial->award.visible(), next != &trial->fight) << "its button would wait for the end of the fight";
        next == &trial->fight ? hub->showLastPanel() : next->leave();
        EXPECT_TRUE(trial->window.visible() && trial->award.visible());
    }
    trial->shelf.show();
    hub->showIndexPanel();
    EXPECT_FALSE(trial->window.loaded()) << "the player has left the shop";
    trial->shop.show();
    EXPECT_FALSE(trial->window.visible());
}

struct Told : BaseBehaviour { // what a window shows
    Replies replies{this, {{CMD.Mall_getinfo, {this, [](const Message&) {}}, Replies::State}}};
};

TEST_F(Navigation, AWindowClosesIfWhatWasTappedThereGotNoAnswer) {
    enum Ends { Breaks, Refused };
    enum Where { OverAPage, WithinAPage, Current };
    struct Case {
        const char* about;
        bool closes;
        Ends ends = Breaks;
        Where where = OverAPage;
        std::function<void(Node&)> more = {};
    };
    const Case cases[] = {
        {"it would offer the same again", true},
        {"also a window that belongs to the page", true, Breaks, WithinAPage},
        {"a refusal is an answer", false, Refused},
        {"there is nothing below it", false, Breaks, Current},
        {"it asks anew by itself", false, Breaks, OverAPage, [](Node& n) { n.child("told").add<Told>(); }},
        {"the player writes there", false, Breaks, OverAPage, [](Node& n) { n.child("inputTxt").add<Input>(); }},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.about);
        trial->shelf.show();
        auto& window = c.where == OverAPage     ? trial->window.showOver()
                       : c.where == WithinAPage ? trial->shelf.node()->child("InnerPanel").add<APanel>()
                                                : *trial->shelf.get();
        if (c.more) c.more(window.node());
        Ref<APanel> open = &window;
        window.okBtn->onClick = {&window, [] { Socket->Ask(CMD.Mall_buy); }};
        client.step(1);
        client.reply("Mall.getinfo");
        client.step();
        client.process.touches().rest();
        client.press(window.node().name + "/okBtn");
        window.okBtn->tap(); // a second tap is not sent
        client.step();
        EXPECT_TRUE(open && open->isActive());
        c.ends == Refused ? client.refuse("Mall.buy", "no") : client.hangUp();
        client.step(.1);
        EXPECT_EQ(!open || !open->isActive(), c.closes);
        if (c.ends == Breaks) client.press("DialogManager/okBtn");
        client.step();
        client.reply("Role.loginr");
        client.reply("Role.getInfo", R"({"item":{"list":{}}})");
        hub->showIndexPanel();
        trial->window.close();
        trial->shelf.close();
    }
}

TEST_F(Navigation, AnotherOverlayGivesWayToTheOneThatOpens) {
    trial->lone.show();
    Ref<Node> opened = trial->lone.node();
    trial->first.load();
    trial->lone.show();
    EXPECT_TRUE(opened);
    EXPECT_FALSE(trial->first.loaded());
}

TEST_F(Navigation, APanelUnderTheCurrentOneIsNotSeen) {
    trial->award.show();
    EXPECT_FALSE(hub->showsRewards());
    hub->showIndexPanel(); // the pop-up stays open above the town
    EXPECT_TRUE(trial->award.visible() && hub->showsRewards());
    trial->fight.show();
    trial->fight.close();
    client.reply("Role.getInfo", "{}", R"({"ticket":9})"); // after a fight, messages are no longer held back
    EXPECT_EQ(Data->role->ticket, 9);
}

TEST_F(Navigation, AWindowWithinAPanelGoesBelowWithIt) {
    trial->shelf.show();
    Node& inner = trial->shelf.node()->child("inner");
    inner.page = true;
    auto above = [&](const Node& one, const Node& other) {
        client.step(.1); // so that they are laid out
        auto& all = client.process.pages();
        return std::ranges::find(all, &one) > std::ranges::find(all, &other);
    };
    EXPECT_TRUE(above(inner, *trial->shelf.node()));
    trial->award.show();
    EXPECT_TRUE(above(*trial->award.node(), inner));
    trial->shelf.show();
    EXPECT_TRUE(above(inner, *trial->award.node()));

    trial->window.showOver();
    Node& sheet = trial->window.node()->child("sheet");
    sheet.page = true;
    client.step(.1);
    trial->offer.load().setActive(true);
    EXPECT_TRUE(above(*trial->offer.node(), sheet)) << "it was opened there";
}

TEST_F(Navigation, APanelThatWasLeftByAnotherWayIsShownAnew) {
    trial->shelf.show();
    trial->award.show();
    hub->showIndexPanel();
    trial->shelf.show();
    EXPECT_EQ(trial->shelf->shown, 2) << "what it shows may have changed meanwhile";
}

TEST_F(Navigation, AListIsAsItWasLeftForWhoComesBackAndAtItsStartForWhoOpensIt) {
    trial->shop.show();
    auto& list = *trial->shop->list;
    for (int row = 0; row < 99; ++row)
        list.node().child("row").add<Label>().set("行");
    list.moveTo(300);
    list.used = true;
    trial->fight.show();
    hub->showLastPanel();
    EXPECT_EQ(list.offset, 300);
    EXPECT_TRUE(list.used) << "its rows keep their places";
    trial->shelf.show();
    trial->shelf.leave();
    EXPECT_EQ(list.offset, 300);
    trial->shelf.show();
    trial->first.load(); // is closed in place of the shop
    hub->showIndexPanel();
    trial->shop.show();
    EXPECT_EQ(list.offset, 0);
    EXPECT_FALSE(list.used);
    list.moveTo(300);
    trial->shop->closes = true;
    trial->fight.show();
    hub->showLastPanel();
    list.setActive(true);
    EXPECT_EQ(list.offset, 0) << "it is opened anew, too";
}

TEST_F(Navigation, PopUpsLieAboveTheBarsAndWaitForEachOther) {
    trial->shop.show();
    auto& news = trial->first.load();
    news.setActive(true);
    auto pages = client.process.pages();
    auto place = [&](const Component& c) { return std::ranges::find(pages, &c.node()) - pages.begin(); };
    client.process.arrange();
    pages = client.process.pages();
    EXPECT_TRUE(place(*trial->shop.get()) < place(*hub->resPanel) && place(*hub->resPanel) < place(news));
    for (char c : {'1', '2'})
        hub->addShowList({trial, [this, c] {
                              trial->log += c;
                              trial->award.load().setActive(true);
                          }});
    auto come = [&] {
        client.step(1);
        return trial->log;
    };
    trial->fight.show();
    EXPECT_EQ(come(), "") << "during a fight";
    hub->showLastPanel();
    EXPECT_EQ(come(), "1");
    trial->award.hide();
    EXPECT_EQ(come(), "12");
}

TEST_F(Navigation, WhoFollowsAPopUpGetsTheRestInTheTown) {
    bool told = false;
    for (bool stays : {true, false}) { // it may lead to where the player is already
        told = false;
        if (stays)
            trial->shop.show();
        else
            hub->showIndexPanel();
        trial->offer.load().setActive(true);
        hub->addShowList({hub, [&] { told = true; }});
        client.step();
        trial->shop.show();
        trial->offer.close();
        client.step(1);
        EXPECT_EQ(told, stays);
    }
    hub->showIndexPanel();
    client.step(1);
    EXPECT_TRUE(told);
}

TEST_F(Navigation, PopUpsWaitUntilEveryRevealIsOver) {
    auto &one = client.make<APanel>("one"), &other = client.make<APanel>("other");
    bool told = false;
    auto tells = [&] {
        client.step(1);
        return told;
    };
    hub->reveal(one);
    hub->reveal(one, .5f);
    hub->reveal(other);
    hub->addShowList({hub, [&] { told = true; }});
    EXPECT_FALSE(tells()) << "the other goes on";
    other.setActive(false);
    EXPECT_TRUE(tells()) << "it ends with its panel";
}

TEST_F(Navigation, WhoTapsOnAfterAFightOpensNothingBeforeThePopUp) {
    auto& town = *hub->town->indexPanel.get();
    auto& fingers = client.process.touches();
    const Vec2 button = town.packBtn->node().onCanvas(), other = town.equipBtn->node().onCanvas();
    std::string log;
    town.packBtn->onClick = {&town, [&] { log += "bag "; }};
    town.equipBtn->onClick = {&town, [&] { log += "equipment "; }};
    auto tap = [&](Vec2 at) {
        fingers.press(at);
        fingers.release(at);
        client.step(.6);
    };
    auto& fight = trial->fight.show();
    auto& loot = client.make<APanel>("loot");
    fight.node().dress.hint = "free";
    fight.okBtn->node().size = {300, 80};
    fight.okBtn->node().moveTo(button);
    fight.okBtn->onClick = {&fight, [&] {
                                hub->showIndexPanel();
                                hub->reveal(loot);
                                hub->addShowList({hub, [&] { log += "level "; }});
                            }};
    client.step(2);
    for (int i = 0; i < 4; ++i)
        tap(button);
    EXPECT_EQ(log, "");
    tap(other);
    EXPECT_EQ(log, "equipment ") << "who wants something else is heard";
    loot.setActive(false);
    client.step(1);
    tap(button);
    EXPECT_EQ(log, "equipment level bag ");
}

TEST_F(Navigation, APopUpThatWaitsAgainCallsNoCrowd) {
    int asked = 0;
    std::function<void()> wait = [&] {
        if (++asked < 1000) hub->addShowList({hub, wait});
    };
    wait();
    client.step(6);
    EXPECT_LE(asked, 22) << "one look every .3 seconds";
}

TEST_F(Navigation, AWindowWithoutADoorBelongsToTheOneThatOpenedIt) {
    auto homeOfQuestion = [&] {
        Dialog->show("?", "?");
        client.process.arrange();
        auto home = Dialog->node().dress.home;
        Dialog->hide();
        return home;
    };
    Node& mail = trial->shop.show().node();
    mail.dress.home = homeOf("EmailPanel", "SocialHub");
    EXPECT_EQ(mail.dress.home->picture, "letter");
    client.step();
    EXPECT_EQ(homeOfQuestion(), mail.dress.home);
    hub->showIndexPanel();
    EXPECT_EQ(homeOfQuestion(), hub->town->indexPanel.node()->dress.home);
}

TEST_F(Navigation, AClosedPanelLeavesNothingBehind) {
    client.reply("Role.getInfo");
    auto openAndClose = [&](int times) {
        for (int i = 0; i < times; ++i) {
            trial->shop.show();
            client.step();
            trial->shop.close();
            hub->showIndexPanel();
            client.step();
        }
        return mallinfo2().uordblks;
    };
    size_t after = openAndClose(2000); // by then, everything in the town has moved once
    EXPECT_LT(openAndClose(1000), after + 5000);
}

TEST_F(Navigation, AnOddMemberOfAChangeCostsItselfOnly) {
    client.reply("Mall.buy", "{}", R"({"b":"b","a":"x","gold":"?","ticket":7,"c":{"1":5,"2":{"n":1},"3":"x"}})");
    EXPECT_EQ(trial->log, "o2b");
    EXPECT_EQ(Data->role->ticket, 7);
    EXPECT_EQ(client.errors().size(), 4u);
}

} // namespace
