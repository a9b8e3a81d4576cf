// The town menu: when doors open, what the lights mean, where links lead.
#include "engine/flow/Audit.h"
#include "engine/widgets/Touches.h"
#include "hub/HubRows.h"
#include "hub/HubTest.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

namespace {

// Two events with lanterns, and a row whose button is missing.
struct Trial : HubPart {
    int opened = 0;
    RoleData& role = *Data->role;
    void open() { ++opened; }
    void join(HubRows& hub) override {
        hub.menu({
            .name = "Trial",
            .button = "trialBtn",
            .lantern = "star",
            .open = {this, &Trial::open},
            .link = {this, &Trial::open},
            .event = {.state = &role.act_neko, .fresh = 2, .seen = 1},
            .waits = {{role.glory, "TrialLater"}},
            .light = "wishes",
        });
        hub.menu({
            .button = "otherBtn",
            .lantern = "star",
            .open = {this, &Trial::open},
            .waits = {role.glory},
            .light = "wishes",
        });
        hub.menu({.name = "TrialLost", .button = "noBtn"});
    }
};

struct Town : HubTest {
    IndexPanel* town = nullptr;
    Trial* trial = nullptr;
    void SetUp() override {
        makeScene();
        hub->take(trial);
        client.design(
            R"({"menus": [{"id": "MazePanel1", "name": "迷宫", "level": 12}, {"id": "LadderPanel", "name": "天梯", "level": 15},
            {"id": "ArenaPanel", "level": 15}, {"id": "FirendFightPanel", "level": 20}, {"id": "KnightWarPanel", "level": 20},
            {"id": "Trial", "name": "试", "level": 12}, {"id": "TrialLater", "level": 14}, {"id": "ActivityPanel", "level": 12},
            {"id": "ActGoldheroPanel", "level": 14}, {"id": "MagicGirlPanel", "name": "魔法少女", "level": 12},
            {"id": "LuckCardPanel", "level": 60}, {"id": "ColorDiamonWelfarePanel", "level": 60}],
            "setting": [{"name": "act_countdown_time", "value": "30"}, {"name": "act_seven_real_deadline", "value": "8"},
            {"name": "act_week_card_bonus_time", "value": "48"}, {"name": "dungeon_no_hint_num", "value": "20"}, {"name": "goblin_shop_reset_time", "value": "9"}],
            "role_levelup_exp": [], "hero_info": []})");
    }
    void visit(std::string_view role) {
        enter(role);
        town = hub->town->indexPanel.get();
        client.errors(); // one row names no existing button
    }
};

TEST_F(Town, OpensItsDoorsWithTheLevel) {
    visit(R"({"level": 10, "act_neko": 2, "ladder": 1, "friendwar": 1})");
    EXPECT_FALSE(town->mazeBtn->enabled || town->challengeBtn->enabled || client.shows("trialBtn"));
    client.press("mazeBtn/unOpen");
    EXPECT_EQ(client.toasts().back(), "迷宫将在12级开放");
    Data->role->level.update(13);
    EXPECT_TRUE(town->mazeBtn->enabled && !client.shows("mazeBtn/unOpen") && !town->challengeBtn->enabled &&
                client.shows("trialBtn"));
    Data->role->level.update(15);
    EXPECT_TRUE(town->challengeBtn->enabled && town->arenaBtn->enabled && !town->kingwarBtn->enabled &&
                client.shows("challengeBtn/tipNum"));
    Data->role->ladder.update(0); // numbers behind a closed door don't count
    EXPECT_FALSE(client.shows("challengeBtn/tipNum"));
    Data->role->kingwar_open = Data->role->now() + 86400;
    Data->role->level.update(20);
    EXPECT_FALSE(town->kingwarBtn->enabled) << "the first war of the kings begins tomorrow";
    Data->role->kingwar_open.update(0);
    EXPECT_TRUE(town->kingwarBtn->enabled);
}

TEST_F(Town, TellsWhatIsNewAndWhatWaits) {
    visit(R"({"level": 13, "act_neko": 2, "league_gift": 1, "league_pray": 1})");
    EXPECT_TRUE(client.shows("trialBtn/tipNum"));
    client.press("trialBtn");
    EXPECT_TRUE(trial->opened == 1 && Data->role->act_neko == 1 && !client.shows("trialBtn/tipNum"));
    for (int wishes : {2, 0}) {
        client.reply("Wish.light", "{}", R"({"wishes": )" + std::to_string(wishes) + "}");
        for (auto* dot : {"trialBtn/tipNum", "otherBtn/tipNum"})
            EXPECT_EQ(client.shows(dot), wishes > 0) << dot;
    }
    Data->role->glory.update(3);
    // The other entry counts it from level 14.
    EXPECT_TRUE(client.shows("otherBtn/tipNum") && !client.shows("trialBtn/tipNum"));
    Data->role->level.update(14);
    EXPECT_TRUE(client.shows("trialBtn/tipNum"));
    Data->role->league_pray.update(0); // the gift is still waiting
    EXPECT_TRUE(client.shows("leagueBtn/tipNum"));
    for (int odd : {7, 8, 7})
        Data->role->act_neko.update(odd);
    EXPECT_EQ(client.errors().size(), 2u);
    EXPECT_TRUE(client.shows("trialBtn"));
    Data->role->act_neko.update(0);
    EXPECT_FALSE(client.shows("trialBtn"));
}

TEST_F(Town, WhatWasSeenIsNoLongerNew) {
    visit(R"({"level": 20, "act_herolimit": 1, "act_festival": 1})");
    client.reply("Chat.msg", R"({"type": 2, "uid": "9"})");
    static constexpr const char *chat = "chatBtn/chatTipSign", *heroes = "giftBtn28/tipNum",
                                *festival = "giftBtn29/tipNum";
    for (auto* dot : {chat, heroes, festival})
        EXPECT_TRUE(client.shows(dot)) << dot;
    for (auto* name : {"chatBtn", "giftBtn28", "giftBtn29"})
        town->button(name)->tap();
    hub->showIndexPanel();
    town->refresh();
    for (auto* dot : {chat, heroes})
        EXPECT_FALSE(client.shows(dot)) << dot;
    EXPECT_TRUE(client.shows(festival)) << "nobody has looked at its gift";
}

TEST_F(Town, ALevelThatComesWhileAWindowIsOpenLightsItsLanterns) {
    visit(R"({"level": 11, "act_neko": 2})");
    hub->hideAllPanel();
    Data->role->level.update(12);
    hub->showIndexPanel();
    EXPECT_TRUE(client.shows("trialBtn/tipNum"));
    EXPECT_TRUE(client.shows("trialBtn/~glow")) << "it burns, as something waits";
    EXPECT_EQ(client.text("trialBtn/~txt"), "试") << "it has no short name";
}

TEST_F(Town, AsksWhatWaitsOnceTheStreetIsOpen) {
    visit(R"({"level": 11})");
    for (int asked : {0, 1}) {
        hub->town->showSettingPanel();
        client.step();
        hub->town->settingPanel.close();
        client.step();
        EXPECT_EQ(sent("ActSplendid.getinfo"), asked);
        Data->role->level.update(12);
    }
    client.errors(); // the settings have no tables here
}

TEST_F(Town, AsksForTheGoldenHeroesOnceTheyAreThere) {
    visit(R"({"level": 13, "act_goldenhero": 1})");
    EXPECT_EQ(sent("ActGoldenHero.getinfo"), 0);
    Data->role->level.update(14);
    EXPECT_EQ(sent("ActGoldenHero.getinfo"), 1);
    client.reply("ActGoldenHero.getinfo", R"({"list": [{"heroid": 7}]})");
    Data->role->level.update(15);
    EXPECT_EQ(sent("ActGoldenHero.getinfo"), 1);
    for (int next : {0, 2}) // the event ends, then another one begins
        Data->role->act_goldenhero.update(next);
    EXPECT_EQ(sent("ActGoldenHero.getinfo"), 2);
}

TEST_F(Town, HasNoMemberPagesWithoutTheirRows) {
    visit(R"({"level": 60, "tolovip": 2, "tolovplus": 2, "vote": 2})");
    EXPECT_TRUE(client.shows("giftBtn25"));
    EXPECT_FALSE(client.shows("giftBtn22") || client.shows("giftBtn24"));
}

TEST_F(Town, TakesDownTheLanternOfTheTrialAsItEnds) { // it promises a return for payments
    visit(R"({"level": 60, "beta": 1})");
    EXPECT_TRUE(client.shows("giftBtn4"));
    Data->role->beta.update(0);
    EXPECT_FALSE(client.shows("giftBtn4"));
}

TEST_F(Town, FollowsLinksByName) {
    visit(R"({"level": 11, "act_neko": 2})");
    EXPECT_FALSE(town->showPanelByMenu("Trial"));
    EXPECT_EQ(client.toasts().back(), "12级开放试");
    Data->role->level.update(12);
    EXPECT_TRUE(town->showPanelByMenu("Trial") && trial->opened == 1);
    for (auto* name : {"TrialLater", "KnightWarPanel", "nobody", "nobody"})
        EXPECT_FALSE(town->showPanelByMenu(name)) << name;
    EXPECT_EQ(client.errors().size(), 1u); // the others are refused because of their level
}

TEST_F(Town, IsLinkedByTheNamesOfItsDoors) {
    visit(R"({"level": 11})");
    for (std::string_view name : {"LeaguePanel", "WelfarePanel", "HunterPanel", "GodnessPanel", "LeagueWarPanel",
             "HerosPanel", "HerosPanel_Formation", "HerosPanel_ExpPanel", "HerosPanel_StonePanel",
             "HerosPanel_EvolutionPanel", "HerosPanel_GemPanel", "HeroMajorPanel1", "BagPanel", "EquipPanel",
             "MagicAndProfilePanel", "CallPanel", "MysteryPanel", "BottomMask", "FirendFightPanel", "ArenaPanel",
             "LadderPanel", "CollectPanel", "MergePanel", "MergePanel_EquipMergy", "MergePanel_HeroMergy",
             "EquipExchangePanel", "EmailPanel", "FirendPanel", "ChatPanel", "SettingPanel", "ActivityPanel",
             "MerchantPanel", "MealPanel", "FortuneCatPanel", "MazePanel1", "ChangeMajorPanel", "RechargePanel",
             "RechargeReturnPanel", "ColorDiamonWelfarePanel", "LimitWelfarePanel", "FirstWelfarePanel", "DailyPanel",
             "DailyActivePanel", "QuestAndHeroPanel", "TavernPanel", "RecuitPanel", "KnightPanel", "LandWarFirstPanel",
             "LuckCardPanel", "KnightWarShopPanel", "Wow3WorkshopPanel", "RuneSetPanel", "RuneEcmPanel", "RuneDevPanel",
             "RuneDecPanel", "IndexPanel", "ActFestivalPanel", "AnniversaryPanel", "ActGoldPanel", "MagicGirlPanel"})
        EXPECT_TRUE(std::ranges::any_of(hub->rows().menus(), [&](auto& row) { return row.name == name && row.link; }))
            << name;
}

TEST_F(Town, FollowsALinkToAnEventWhileItRuns) {
    visit(R"({"level": 12})");
    EXPECT_FALSE(town->showPanelByMenu("MagicGirlPanel"));
    EXPECT_EQ(client.toasts().back(), "现在不是魔法少女的时间");
    Data->role->mgirl_type.update(1);
    EXPECT_TRUE(town->showPanelByMenu("MagicGirlPanel"));
}

TEST_F(Town, EachSignOpensItsOwnHouse) { // the signs are close together
    visit(R"({"level": 60})");
    client.process.arrange();
    int signs = 0;
    for (auto& house : town->node().children()) {
        const Node* sign = house->live() && house->get<Button>() ? house->find("~txt") : nullptr;
        if (!sign || sign->dress.look != "sign") continue;
        ++signs;
        Touch* met = client.process.touches().under(sign->onCanvas());
        EXPECT_EQ(met ? met->node().name : "", house->name);
    }
    EXPECT_GT(signs, 8);
}

static constexpr const char* manyEvents = R"({"level": 60, "herobank": 1, "act_forever": 1, "act_mall": 1, "paymore": 1,
    "payonce": 1, "vote": 2, "reg_time": 1716170400})";

TEST_F(Town, HangsTheLanternsThatBurnOverTheHouses) {
    visit(manyEvents);
    auto hangs = [&](const char* name) {
        const Node& n = town->button(name)->node();
        return n.live() && std::abs(n.onCanvas().y) < client.process.canvasSize().y / 2;
    };
    EXPECT_TRUE(hangs("giftBtn6")) << "it ends soon";
    EXPECT_TRUE(hangs("giftBtn25")) << "it is new";
    EXPECT_FALSE(hangs("giftBtn19"));
    EXPECT_FALSE(client.shows("lanterns/giftBtn/tipNum"));
    EXPECT_TRUE(client.shows("giftBtn25/~glow"));
    town->button("giftBtn25")->tap();
    EXPECT_FALSE(client.shows("giftBtn25/~glow")) << "its window may lie over the town";
    hub->showIndexPanel();
    EXPECT_FALSE(client.shows("giftBtn25/tipNum"));
}

TEST_F(Town, FindsALanternWhereItWasLeft) {
    visit(manyEvents);
    const Node& lantern = town->button("giftBtn25")->node();
    const Vec2 place = lantern.onCanvas();
    town->button("giftBtn25")->tap();
    hub->showIndexPanel();
    EXPECT_EQ(lantern.onCanvas(), place) << "although it has gone out";
    client.press("lanterns/giftBtn");
    client.step(1);
    EXPECT_FALSE(client.shows("giftBtn25/~says")) << "in the sky it hangs among the dark ones";
}

TEST_F(Town, HangsALanternWhereItWillBeAtTheNextStart) {
    auto places = [&] {
        std::map<float, std::string> all;
        for (auto& lantern : town->lanterns->lanterns)
            if (const Node& n = lantern->node(); n.live()) all[n.onCanvas().x] = n.name;
        return all;
    };
    visit(R"({"level": 20, "act_countdown": 2, "reg_time": 1})");
    Data->role->vote.update(2);
    const auto before = places();
    SetUp();
    visit(R"({"level": 20, "act_countdown": 2, "reg_time": 1, "vote": 2})");
    EXPECT_EQ(places(), before);
}

TEST_F(Town, OpensTheSkyWithAllLanterns) {
    visit(manyEvents);
    client.press("lanterns/giftBtn");
    client.step(1);
    int hang = 0, burn = 0;
    for (auto& lantern : town->lanterns->lanterns) {
        Node& n = lantern->node();
        if (!n.live()) continue;
        ++hang;
        burn += lantern->burns();
        EXPECT_EQ(client.process.touches().under(n.onCanvas()), lantern->button.get()) << n.name;
    }
    EXPECT_GT(hang, 10);
    EXPECT_EQ(client.text("sky/titleTxt"), tr("LanternsPanel.titleTxt", hang, burn));
    EXPECT_LT(town->taskBtn->node().onCanvas().y, -client.process.canvasSize().y / 2);
    client.press("lanterns/sky/ground/closeBtn");
    client.step(1);
    EXPECT_FALSE(client.shows("lanterns/sky"));
    EXPECT_EQ(client.process.touches().under(town->taskBtn->node().onCanvas()), town->taskBtn.get());
    client.press("lanterns/giftBtn");
    client.step(1);
    client.press("giftBtn19");
    client.press("ActFourPanel/closeBtn");
    EXPECT_TRUE(client.shows("lanterns/sky")) << "from where the player came";
    client.step(1);
    const Vec2 fresh = town->button("giftBtn25")->node().onCanvas(),
               next = town->button("giftBtn16")->node().onCanvas();
    client.press("giftBtn25");
    client.press("QuestionnairePanel/closeBtn");
    EXPECT_FALSE(client.shows("giftBtn25/~glow"));
    EXPECT_EQ(town->button("giftBtn25")->node().onCanvas(), fresh) << "although it has gone out";
    EXPECT_EQ(town->button("giftBtn16")->node().onCanvas(), next);
    client.press("giftBtn16");
    hub->showIndexPanel();
    EXPECT_FALSE(client.shows("lanterns/sky")) << "the way leads to the road";

    client.press("giftBtn16");
    client.press("ActFourPanel/closeBtn");
    EXPECT_FALSE(client.shows("lanterns/sky"));
}

// The clock shows 10:00 on 20 May.
TEST_F(Town, CountsTheDaysOfNewcomers) {
    int now = 1716170400, day = 86400;
    visit(R"({"level": 20, "act_countdown": 0, "act_timelimit": 0, "reg_time": )" + std::to_string(now - 1790) + "}");
    EXPECT_EQ(client.text("giftBtn7/timeTxt"), "00:00:10");
    EXPECT_TRUE(client.shows("giftBtn3") && client.shows("giftBtn6") && !client.shows("giftBtn7/tipNum"));
    client.step(11);
    EXPECT_TRUE(Data->role->act_countdown == 1 && client.shows("giftBtn7/tipNum"));
    client.reply("Role.loginr", R"({"act_countdown": 0})");
    EXPECT_TRUE(client.shows("giftBtn7/tipNum")) << "the present still waits after a new sign-in";
    client.reply("ActCountdown.reward");
    EXPECT_FALSE(client.shows("giftBtn7"));
    Data->role->reg_time = now - 8 * day + 3600; // the week ends at the hour at which the player registered …
    town->refresh();
    EXPECT_TRUE(client.shows("giftBtn3") && !client.shows("giftBtn6"));
    Data->role->act_crazy7.update(1); // … unless there is an award: then it has ended at midnight
    EXPECT_FALSE(client.shows("giftBtn3"));
}

TEST_F(Town, HasRoomForAll) {
    visit(R"({"level": 60, "wow_open": 1, "reg_time": 1716170400, "act_festival": 1, "act_neko": 2})");
    for (auto [w, h] : {std::pair(640, 1136), std::pair(640, 1386), std::pair(1280, 800)}) {
        client.process.fitCanvas(w, h);
        for (auto& fault : audit(town->node()))
            ADD_FAILURE() << w << " x " << h << ": " << fault;
        for (auto& row : hub->rows().menus()) {
            Button* b = row.button.empty() ? nullptr : town->button(row.button);
            if (!b || !b->isActive()) continue;
            Node& n = b->node();
            if (auto* lantern = n.get<Lantern>()) { // the one that was visited last hangs over the town
                town->lanterns->visited(*lantern);
                town->lanterns->fit();
            }
            EXPECT_EQ(client.process.touches().under(n.onCanvas()), b)
                << w << " x " << h << ": a finger does not reach " << row.button;
        }
    }
}

} // namespace
