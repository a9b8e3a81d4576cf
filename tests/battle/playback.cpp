// The battle screen.
#include "battle/BattleData.h"
#include "battle/BattleHub.h"
#include "engine/system/Preferences.h"
#include "hub/HubTest.h"
#include "items/ItemsHub.h"

namespace {

struct Playback : HubTest {
    void SetUp() override {
        makeScene(R"({"skill_info": [{"id": 7, "name": "破晓", "effect_icon": "great"}],
                   "buff_info": [{"id": 1, "name": "眩晕", "type": 3, "buff": 1}],
                   "item_info": [{"id": "coin", "name": "金币", "type": 7}, {"id": "exp", "name": "经验", "type": 7},
                       {"id": "friendship", "name": "友情点", "type": 7}]})");
        enter();
    }
    // Two against two: 1 and 2 on the left, 11 and 12 on the right, each with 100 hit points.
    static JsonValue report(std::string_view actions, int winner = 0) {
        JsonValue all = boost::json::parse(
            R"({"type": 1, "skills": [7], "team": [{"index": 0, "name": "艾琳", "cpi": 5, "sign": "旗还在"}, {"index": 1, "name": "夜", "cpi": 7}],
                "hero": [{"index": 1, "teamid": 0, "pos": 1, "hp": 100, "hp_max": 100, "mod": "tobi", "weapon_type": 1},
                         {"index": 2, "teamid": 0, "pos": 6, "hp": 100, "hp_max": 100, "mod": "miya", "weapon_type": 2},
                         {"index": 11, "teamid": 1, "pos": 1, "hp": 100, "hp_max": 100, "mod": "pipu", "weapon_type": 3},
                         {"index": 12, "teamid": 1, "pos": 1, "hp": 100, "hp_max": 100, "mod": "anni", "weapon_type": 5}]})");
        all.as_object()["action"] = boost::json::parse(actions);
        all.as_object()["winner"] = winner;
        return all;
    }
    void fight(const JsonValue& report) { client.reply("Combat.complete", boost::json::serialize(report)); }
    Battle& screen() { return *hub->battle->battlePanel.get(); }
    bool over() { return client.shows("BattlePanel/result"); }
    double untilOver(double most = 60) { // returns real seconds
        double passed = 0;
        for (; !over() && passed < most; passed += .1)
            client.step(.1);
        client.step(1); // until the word of the result appears
        return passed;
    }
    int64_t hp(int fighter) { return Data->of<BattleData>().getHeroInfo(fighter)->hp; }
};

constexpr std::string_view blow = R"([{"id": 1, "count": 1, "from": 1, "round": 2, "data": {"skillid": 7},
    "to": [{"id": 11, "damage": -60, "hp": 40, "crit": 1}, {"id": 12, "damage": -100, "hp": 0}]}])";

TEST_F(Playback, ShowsAFightAndLeadsBack) {
    fight(report(blow));
    EXPECT_TRUE(hub->inBattle());
    EXPECT_EQ(client.text("heading/nameTxt1"), "艾琳");
    EXPECT_EQ(client.numbers("heading"), "5 1 7");
    EXPECT_EQ(client.process.timeScale, 2);
    client.reply("Role.notify", "{}", R"({"gold": 77})"); // is held back until the fight ends
    EXPECT_LT(untilOver(), 6);
    EXPECT_EQ(client.text("heading/roundSign"), "2");
    EXPECT_EQ(hp(11), 40);
    EXPECT_TRUE(client.shows("result/win") && !client.shows("result/lose") && !client.shows("skipBtn"));
    EXPECT_EQ(Data->role->gold, 5);

    client.press("result/replayBtn"); // starts again
    EXPECT_EQ(hp(11), 100);
    EXPECT_FALSE(over());
    untilOver();
    EXPECT_EQ(hp(11), 40);

    client.press("result/endBtn");
    client.step();
    EXPECT_TRUE(client.shows("IndexPanel") && !hub->inBattle());
    EXPECT_EQ(client.process.timeScale, 1);
    EXPECT_EQ(Data->role->gold, 77);
}

TEST_F(Playback, GoesOnWhateverTheReportSays) {
    struct {
        const char *what, *actions;
    } cases[] = {
        {"no action", "[]"},
        {"an unknown type",
            R"([{"id": 1, "count": 1, "type": 4, "from": 1}, {"id": 2, "count": 1, "type": 77, "from": 11}])"},
        {"nobody acts", R"([{"id": 1, "count": 1, "from": 99, "to": [{"id": 98}]}])"},
        {"no target",
            R"([{"id": 1, "count": 1, "from": 1}, {"id": 2, "count": 2, "from": 2}, {"id": 3, "count": 3, "from": 12}])"},
        {"a buff that nobody knows",
            R"([{"id": 1, "count": 1, "type": 2, "from": 1, "data": {"buffid": 9}}, {"id": 2, "count": 2, "type": 3, "from": 1}])"},
        {"triggers in the opening", R"([{"id": 1, "count": 0, "type": 8, "from": 1}])"},
        {"triggers without effects",
            R"([{"id": 1, "count": 1, "type": 8, "from": 1}, {"id": 2, "count": 2, "from": 1}])"},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.what);
        fight(report(c.actions, 1));
        EXPECT_LT(untilOver(), 8);
        EXPECT_TRUE(client.shows("result/lose"));
        client.press("result/endBtn");
        client.step();
        EXPECT_FALSE(hub->inBattle());
    }
    fight(boost::json::parse(R"({"team": [], "type": 1})")); // nothing to show
    client.step();
    EXPECT_FALSE(hub->inBattle());
}

TEST_F(Playback, WhoSkipsReadsHowCloseItWas) {
    const std::string healed =
        std::string(blow.substr(0, blow.size() - 1)) +
        R"(, {"id": 2, "count": 2, "type": 8, "from": 11, "data": {"effects": "{\"11\": {\"hp\": 50}}"}}])";
    struct {
        std::string_view actions;
        int winner;
        const char* word;
    } cases[] = {{blow, 0, "胜利"}, {blow, 1, "惜败"}, {healed, 1, "败北"}}; // the blow leaves the right side a fifth
    for (auto& c : cases) {
        fight(report(c.actions, c.winner));
        screen().showResult();
        EXPECT_EQ(client.text(c.winner ? "result/lose/loseTxt" : "result/win/winTxt"), c.word);
        client.press("result/endBtn");
        client.step();
    }
    JsonValue alone = report(R"([{"id": 1, "count": 1, "from": 1, "to": [{"id": 12}, {"id": 13}]}])", 1);
    auto& heroes = alone.at("hero").as_array();
    heroes.push_back(heroes.back());
    heroes.back().as_object()["index"] = 13;
    fight(alone);
    screen().showResult();
    EXPECT_EQ(client.text("result/lose/loseTxt"), "惜败") << "one of three stands, though unharmed";
}

TEST_F(Playback, AnUnknownWeaponStillHits) {
    JsonValue odd = report(blow);
    odd.at("hero").at(0).as_object()["weapon_type"] = 9;
    fight(odd);
    untilOver();
    EXPECT_EQ(hp(11), 40);
}

TEST_F(Playback, WhoeverGoesOnAfterADeadlyEffectCanBeSeen) {
    // The report keeps the hit points of effects to itself: the loss only looks deadly.
    const std::string loss =
        R"([{"id": 1, "count": 1, "type": 8, "from": 1, "data": {"effects": "{\"11\": {\"hp\": -100}}"}},)";
    for (auto* goesOn : {R"({"id": 2, "count": 2, "from": 11, "to": [{"id": 1, "damage": -9, "hp": 91}]}])",
             R"({"id": 2, "count": 2, "from": 1, "to": [{"id": 11, "damage": -9, "hp": 41}]}])"}) {
        fight(report(loss + goesOn));
        while (!over())
            client.step(.1);
        const BattleAvatar& loser = *screen().army2->allHeros.at(11);
        EXPECT_TRUE(loser.hpLine->isActive()) << goesOn;
        EXPECT_EQ(loser.node().alpha, 1) << goesOn;
        client.press("result/endBtn");
        client.step();
    }
}

TEST_F(Playback, KeepsTheSpeedThatThePlayerChose) {
    auto& kept = client.process.preferences();
    constexpr auto key = "UserInfo.txt?tag=speed";
    for (auto [text, speed] : {std::pair{"0", 2.f}, {"1.2", 1.2f}, {"3", 3.f}, {"-5", 2.f}, {"fast", 2.f}}) {
        kept.set(key, std::string(text));
        fight(report("[]"));
        EXPECT_EQ(client.process.timeScale, speed) << text;
        screen().showResult();
        client.press("result/endBtn");
        client.step();
    }
    kept.remove(key);
    fight(report("[]"));
    client.press("quickBtn"); // without VIP there are two speeds
    EXPECT_EQ(client.text("quickBtn/speedTxt") + kept.text(key), "X11.2");
    client.press("quickBtn");
    EXPECT_EQ(client.text("quickBtn/speedTxt"), "X2");
    Data->role->vip = 2;
    client.press("quickBtn");
    EXPECT_EQ(client.process.timeScale, 3);
    client.press("pauseBtn");
    EXPECT_EQ(client.process.timeScale, 0);
    EXPECT_TRUE(client.shows("paused"));
    client.press("pauseBtn");
    EXPECT_EQ(client.process.timeScale, 3);
}

TEST_F(Playback, NobodyStaysInAFightThatLeadsNowhere) {
    for (int type : {int(Fight::First), int(Fight::Guest), 8}) { // the story, and two types without a way back
        JsonValue all = report("[]");
        all.as_object()["type"] = type;
        fight(all);
        screen().showResult();
        client.press("result/endBtn");
        client.step();
        EXPECT_TRUE(client.shows("IndexPanel") && !hub->inBattle()) << type;
    }
}

TEST_F(Playback, CanBeSkippedAfterTenSeconds) {
    JsonValue all = report("[]");
    for (int i = 1; i < 40; ++i) // a long fight
        all.at("action").as_array().push_back(
            {{"id", i}, {"count", i}, {"from", 1}, {"to", boost::json::array{{{"id", 11}, {"hp", 9}}}}});
    all.at("team").at(0).at("cpi") = 900;                        // also an easy one
    for (auto [vip, seconds] : {std::pair{4, 11.7}, {3, 3.7}}) { // VIP 3 can skip earlier than all others
        Data->role->vip = vip;
        fight(all);
        client.process.timeScale = 1;
        client.step(seconds - .2);
        EXPECT_FALSE(client.shows("skipBtn")) << vip;
        client.step(.4);
        client.press("skipBtn");
        EXPECT_TRUE(over());
        client.press("result/endBtn");
        client.step();
    }
    Data->role->vip = 0;
    fight(all);
    client.step(.6);
    EXPECT_EQ(client.text("endTimeTxt"), "6秒后可以跳过") << "at double speed";
    client.press("quickBtn");
    client.step(.2);
    EXPECT_EQ(client.text("endTimeTxt"), "9秒后可以跳过");
}

TEST_F(Playback, TheBeatenAreLedToHelpFromALevelOn) {
    design(R"({"menus": [{"id": "AdventureGuidePanel", "level": 12}]})");
    for (int level : {11, 12}) {
        Data->role->level = level;
        fight(report("[]", 1));
        screen().showResult();
        client.step(1);
        EXPECT_EQ(client.shows("result/guideBtn"), level == 12);
        EXPECT_TRUE(client.shows("result/lose/adviceTxt"));
        EXPECT_EQ(client.text("result/lose/adviceTxt"), level == 12 ? "战力还差 2" : "让英雄们吃饱，再带上更多伙伴");
        client.press("result/endBtn");
        client.step();
    }
}

TEST_F(Playback, TheWinnerOfTheReportDecidesWhoeverFights) {
    for (auto [winner, name] : {std::pair{0, "艾琳"}, {1, "艾琳"}, {2, "晨"}}) {
        JsonValue all = report("[]", winner);
        all.at("team").at(0).as_object()["name"] = name;
        fight(all);
        screen().showResult();
        client.step(1);
        EXPECT_EQ(client.shows("result/win"), winner == 0) << winner;
        EXPECT_EQ(client.shows("result/lose"), winner != 0) << winner;
        client.press("result/endBtn");
        client.step();
    }
}

TEST_F(Playback, WordsTellTheirNumbers) {
    fight(report(R"([{"id": 1, "count": 1, "from": 1, "data": {"suck": 12},
        "to": [{"id": 11, "damage": -60, "hp": 40, "crit": 1, "back": 1}, {"id": 12, "damage": 30, "hp": 30, "revive": 1}]},
        {"id": 2, "count": 2, "type": 8, "from": 1, "data": {"effects": "{\"2\": {\"hp\": 5}}"}},
        {"id": 3, "count": 2, "type": 8, "from": 1, "data": {"effects": "{\"2\": {\"hp\": 7}}"}}])"));
    std::set<std::string> said;
    while (!over()) {
        client.step(.1);
        for (auto& word : screen().effects->words->children())
            if (word->live()) said.insert(word->at("text").need<Label>().text());
    }
    for (const char* word : {"反击 +1", "复活 +30", "吸取生命 +12", "恢复 +12"}) // the last one: two effects at once
        EXPECT_TRUE(said.contains(word)) << word;
}

TEST_F(Playback, NumbersOfOneBlowKeepApart) {
    JsonValue all = report("[]");
    boost::json::array heros{
        {{"index", 99}, {"teamid", 1}, {"pos", 1}, {"hp", 9}, {"npc", 1}, {"mod", "juren_stone"}, {"weapon_type", 4}}};
    boost::json::array hits;
    constexpr int many = 10;
    for (int i = 1; i <= many; ++i) {
        heros.push_back({{"index", i}, {"teamid", 0}, {"pos", i}, {"hp", 99999}, {"mod", "tobi"}, {"weapon_type", 1}});
        hits.push_back({{"id", i}, {"damage", -12345 - i}, {"hp", i == 1 ? 0 : 5000}});
    }
    all.as_object()["hero"] = heros;
    all.as_object()["action"] = {{{"id", 1}, {"count", 1}, {"from", 99}, {"to", hits}},
        {{"id", 2}, {"count", 2}, {"from", 2}, {"to", boost::json::array{{{"id", 99}, {"hp", 9}}}}}};
    fight(all);
    std::vector<Node*> numbers;
    for (int i = 0; i < 100 && numbers.empty(); ++i) {
        client.step(.1);
        for (auto& word : screen().effects->words->children())
            if (word->live()) numbers.push_back(word.get());
    }
    ASSERT_EQ(numbers.size(), size_t(many));
    for (Node* one : numbers)
        for (Node* other : numbers) {
            const Vec2 apart = one->pos() - other->pos(), room = one->at("text").need<Label>().measure();
            EXPECT_TRUE(one == other || std::abs(apart.x) >= room.x || std::abs(apart.y) >= room.y * .6f)
                << apart.x << ", " << apart.y;
        }
    client.step(1);
    auto& pennants = screen().ours->pennants;
    EXPECT_EQ(std::ranges::count_if(pennants, [](auto& one) { return one->isActive(); }), many - 1) << "one has fallen";
}

// Who has won waits, but may be tired by then: the number is about the next fight.
TEST_F(Playback, TheBeatenReadWhatTheNextFightNeeds) {
    design(R"({"menus": [{"id": "AdventureGuidePanel", "level": 1}]})");
    for (auto [waits, says] : {std::pair("0", "战力还差 2"), {"9", "战力还差 4"}, {"1", "对手累了，现在再去就能赢"}}) {
        Socket->Ask(CMD.RoleExplore_event, {{"index", 1}});
        fight(report("[]", 1));
        client.reply("RoleExplore.event", R"({"waits": )" + std::string(waits) + "}");
        screen().showResult();
        client.step(1);
        EXPECT_EQ(client.text("result/lose/adviceTxt"), says);
        EXPECT_EQ(client.shows("result/guideBtn"), waits != std::string_view("1")) << "who has enough needs no advice";
        client.press("result/endBtn");
        client.step();
    }
}

TEST_F(Playback, WhoWatchesOthersIsNotToldWhatTheyLack) {
    design(R"({"menus": [{"id": "AdventureGuidePanel", "level": 12}]})");
    JsonValue others = report("[]", 1);
    others.at("team").at(0).as_object()["name"] = "白鹿团";
    for (int level : {11, 12}) {
        Data->role->level = level;
        fight(others);
        screen().showResult();
        client.step(1);
        EXPECT_FALSE(client.shows("result/lose/adviceTxt")) << level;
        client.press("result/endBtn");
        client.step();
    }
}

// Loot is shown once: on the cloth, or in a window if it doesn't fit there.
TEST_F(Playback, LootThatFliesHomeOpensNoWindow) {
    constexpr std::string_view loot = R"({"give": "2:exp:50;2:coin:100"})", more = R"({"give": "2:coin:7;2:exp:7"})",
                               six = R"({"give": "2:exp:1;2:coin:100;2:exp:3;2:exp:4;2:exp:5;2:exp:6"})",
                               many = R"({"give": "2:exp:1;2:exp:2;2:exp:3;2:exp:4;2:exp:5;2:exp:6;2:exp:7"})";
    struct {
        const char* what;
        std::string_view answer, push; // push: changes that are held back during the fight
        int winner;
        bool lies, window;
    } cases[] = {
        {"the same", loot, "", 0, true, false},
        {"more than that", loot, more, 0, true, true},
        {"as much again", loot, loot, 0, true, true},
        {"nothing", "", "", 0, false, false},
        {"something, but not for the fight", "", more, 0, false, true},
        {"as many things as have room", six, "", 0, true, false},
        {"too many things", many, "", 0, false, true},
        {"a consolation", more, "", 1, false, true},
    };
    auto leave = [this] {
        client.press("result/endBtn");
        client.step(1.2);
        EXPECT_FALSE(hub->inBattle());
    };
    auto window = [this] { return hub->items->awardGivePanel.visible(); };
    for (auto& c : cases) {
        SCOPED_TRACE(c.what);
        Socket->Ask(CMD.RoleExplore_event, {{"index", 1}});
        fight(report("[]", c.winner));
        client.reply("RoleExplore.event", "{}", c.answer);
        if (!c.push.empty()) client.reply("Role.notify", "{}", c.push);
        screen().showResult();
        client.step(1);
        EXPECT_EQ(client.shows("result/loot"), c.lies);
        if (c.lies) EXPECT_EQ(client.text("result/loot/thing2/amountTxt"), "+100");
        if (c.lies) EXPECT_EQ(screen().resultPanel->loot->cloth->node().alpha, 1) << "also after an earlier fight";
        if (c.answer == loot) EXPECT_EQ(client.says("result/loot"), "+50 · +100 · 经验 · 金币");
        leave();
        client.step(2); // other windows wait until the loot has arrived
        EXPECT_EQ(window(), c.window);
        hub->items->awardGivePanel.close();
        client.step(8); // rewards that follow closely open no window
    }
    Data->role->friendship = 20;
    Socket->Ask(CMD.RoleExplore_event, {{"index", 1}});
    fight(report("[]"));
    client.reply("RoleExplore.event", "{}", R"({"friendship": 30, "coin": 0})");
    screen().showResult();
    client.step(1);
    EXPECT_EQ(client.says("result/loot"), "+10 · 友情点") << "the answer names no reward";
    leave();
    client.step(2);

    Socket->Ask(CMD.RoleExplore_event, {{"index", 1}}); // its answer comes after the fight
    fight(report("[]"));
    screen().showResult();
    EXPECT_FALSE(client.shows("result/loot"));
    leave();
    client.reply("RoleExplore.event", "{}", loot);
    client.step(1);
    EXPECT_TRUE(window());
}

TEST_F(Playback, ASecondReportWaitsForTheFirst) {
    fight(report(blow));
    fight(report("[]", 1));
    EXPECT_LT(untilOver(), 8);
    EXPECT_TRUE(client.shows("result/win"));
    client.press("result/endBtn");
    client.step();
    EXPECT_TRUE(hub->inBattle());
    untilOver();
    EXPECT_TRUE(client.shows("result/lose"));
}

} // namespace
