// The heroes' panel: moving heroes, dismissal, red dots for growth, and announcements of new levels.
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "heroes/CardPanel.h"
#include "heroes/HeroData.h"
#include "heroes/HeroGrowth.h"
#include "heroes/HeroShowListPanel.h"
#include "heroes/HeroesHub.h"
#include "heroes/HerosPanel.h"
#include "heroes/NewFormationPanel.h"
#include "heroes/NewHeroPanel.h"
#include "hub/HubTest.h"
#include "items/BagData.h"

namespace {

struct Heroes : HubTest {
    static constexpr const char* roster = R"({"hero": {"list": {
        "1": {"pid": 1, "sysid": 11, "name": "晨", "pos": 1, "master": 1, "quality": 5, "level": 9, "level_max": 60, "cpi": 500},
        "2": {"pid": 2, "sysid": 12, "name": "托比", "pos": 2, "quality": 5, "level": 3, "level_max": 60, "level_bonus": 1, "cpi": 300, "open_skill": 1,
            "hp": 11, "atk": 12, "def": 13, "speed": 14, "hit": 15, "dodge": 16, "crit": 17, "tenacity": 18},
        "3": {"pid": 3, "sysid": 13, "name": "米娅", "pos": 0, "quality": 5, "level": 1, "level_max": 60, "cpi": 100}}}})";
    void SetUp() override {
        makeScene(R"({"hero_num": [{"num": 4, "level": 25}], "menus": [{"id": "HeroMajorPanel1", "level": 12}],
            "hero_info": [{"uid": 11, "name": "晨", "appraise": 5, "weapon_type": 1, "model": "saber"},
                {"uid": 12, "name": "托比", "appraise": 5, "weapon_type": 2, "model": "tobi", "hero_skill_1": 1, "hero_skill_2": 2, "hero_card": "card", "sp_weapon_type": 1, "comprehensive": 90},
                {"uid": 13, "name": "米娅", "appraise": 6, "weapon_type": 2, "model": "miya", "server_day": 4, "comprehensive": 10}],
            "skill_info": [{"id": 1, "name": "挥斩"}, {"id": 2, "name": "突刺"}],
            "combine_skill_info": [{"id": 1, "name": "桥上", "hero_list": "11,12", "req_num": 2}, {"id": 2, "name": "雨夜", "hero_list": "12,14", "req_num": 2}],
            "hero_level_bonus": [{"id": 1, "level_req": 3, "num_req": 2}],
            "hero_upgrade": [{"id": 1, "hero_appraise": 5, "level": 1, "card_num": 2, "card_num_special": 4, "extra_req": "2:coin:100"}],
            "hero_awake": [{"id": 1, "appraise": 5, "weapon_type": 2, "star_level": 1, "stone_1": "3:s1:2", "stone_2": "3:s1:1", "stone_3": "3:s1:1", "stone_4": "3:s2:1", "stone_5": "3:s2:1"}],
            "hero_awake_level": [{"id": 1, "appraise": 5, "weapon_type": 2, "level_up_num": 3}],
            "hero_awake_merge": [{"id": "s2", "material_req": "3:s1:1"}],
            "hero_sp_weapon_type": [{"type": 1, "req_1": "3:s1:1;3:s2:1"}],
            "hero_sp_weapon_level": [{"level": 1, "num_5": 2, "coin_num_5": 50}],
            "item_info": [{"id": "card", "type": 4}, {"id": "s1"}, {"id": "s2"}, {"id": "coin"}, {"id": "spirit_2"}],
            "setting": [{"name": "hero_to_bag_level", "value": "20"}, {"name": "hero_exp_piece_list", "value": "s1"}, {"name": "sp_weapon_awake_max", "value": "1"}, {"name": "sp_weapon_material_item", "value": "spirit_1,spirit_2"}]})");
        bundleComes = false;
        enter(
            R"({"role_name": "晨", "level": 28, "cpi": 800, "coin": 100, "fight_max": 3, "server_day": 3, "signin": 1})");
        client.reply("Role.getInfo", roster);
    }
    NewFormationPanel& open() {
        hub->heroes->showHerosPanel(HerosPanel::Formation);
        client.step(.5);
        return *client.at("HerosPanel/panel1").get<NewFormationPanel>();
    }
    static void carry(NewFormationPanel& page, HeroUpItem& from, Node& to) { page.carried(from.info, from, to); }
    std::string seen() { // names by place
        std::string out;
        for (int pos = 1; pos <= 4; ++pos)
            out += client.text("panel1/FormationItem" + std::to_string(pos) + "/heroNameTxt") + " ";
        return out;
    }
};

TEST_F(Heroes, AreSetOneMoveAfterTheOther) {
    auto& page = open();
    EXPECT_EQ(seen(), "晨 托比 空位 25级开放 ");
    EXPECT_EQ(client.text("panel1/onlineTxt"), "2/3");
    HeroBenchItem& resting = *page.scroll->row(0);
    carry(page, page.places[0], page.places[3].node()); // this place is locked
    carry(page, page.places[0], page.places[0].node());
    EXPECT_EQ(sent("RoleTeam.sethero"), 0);
    carry(page, page.places[0], page.places[1].node());
    carry(page, resting, page.places[2].node());
    EXPECT_EQ(seen(), "托比 晨 米娅 25级开放 ") << "what a finger has set stands there at once";
    EXPECT_EQ(asked(), R"(RoleTeam.sethero {"pos":2,"pid":1})");
    EXPECT_EQ(sent("RoleTeam.sethero"), 1);
    client.reply("RoleTeam.sethero", "{}",
        R"({"heros": {"update": {"1": {"pid": 1, "sysid": 11, "name": "晨", "pos": 2, "master": 1}, "2": {"pid": 2, "sysid": 12, "name": "托比", "pos": 1}}}})");
    EXPECT_EQ(asked(), R"(RoleTeam.sethero {"pos":3,"pid":3})") << "the next one waited for its turn";
    client.refuse("RoleTeam.sethero", "这个位置还没有开放");
    client.step();
    EXPECT_EQ(seen(), "托比 晨 空位 25级开放 ") << "it goes back when the server refuses";
    carry(page, page.places[0], page.scroll->node());
    EXPECT_EQ(asked(), R"(RoleTeam.sethero {"pos":1,"pid":0})");
    carry(page, page.places[1], page.scroll->node());
    EXPECT_EQ(seen(), "空位 晨 空位 25级开放 ") << "the last one stays";
}

TEST_F(Heroes, StayInTheHandDuringANewSignIn) {
    auto& page = open();
    auto& finger = client.process.touches();
    const Vec2 seat = page.scroll->row(0)->node().onCanvas(), place = page.places[2].node().onCanvas();
    finger.press(seat);
    for (Vec2 at : {seat + Vec2{0, 40}, place})
        finger.drag(at);
    client.reply("Role.loginr");
    client.reply("Role.getInfo", roster);
    finger.release(place);
    EXPECT_EQ(asked(), R"(RoleTeam.sethero {"pos":3,"pid":3})");
    client.hangUp();
    client.step(1);
    EXPECT_EQ(seen(), "晨 托比 米娅 25级开放 ") << "the server may have done it";
    client.press("DialogManager/okBtn"); // connects again
    client.step(1);
    client.reply("Role.getInfo", roster);
    EXPECT_EQ(seen(), "晨 托比 空位 25级开放 ") << "it has not";
}

TEST_F(Heroes, KeepTheChosenSkillWhenTheyAreToldAgain) {
    open();
    client.press("panel1/FormationItem2");
    client.press("lower/skills/box2");
    client.reply("Role.getInfo", roster);
    EXPECT_TRUE(client.text("lower/skillTxt").starts_with("突刺"));
    EXPECT_TRUE(client.shows("lower/skills/box2/select"));
    client.press("panel1/FormationItem1");
    client.press("panel1/FormationItem2");
    EXPECT_TRUE(client.text("lower/skillTxt").starts_with("挥斩")) << "another hero begins with the first";
}

TEST_F(Heroes, AreMissedInAFreePlaceUntilThePlayerHasSeenIt) {
    auto& free = Data->hero->formationTip;
    EXPECT_EQ(free, 1);
    open();
    client.reply("Role.notify", "{}", R"({"heros": {"update": {"2": {"pid": 2, "sysid": 12, "pos": 2}}}})");
    EXPECT_EQ(free, 0);
    client.reply("Role.notify", "{}", R"({"heros": {"create": {"4": {"pid": 4, "sysid": 13, "pos": 0}}}})");
    EXPECT_EQ(free, 1) << "somebody new could take it";
}

TEST_F(Heroes, HaveDoorsThatOpenAndCloseWithTheLevel) {
    struct {
        int level;
        bool mastery, cards;
    } cases[] = {{11, false, true}, {12, true, true}, {19, true, true}, {20, true, false}};
    for (auto& c : cases) {
        Data->role->level = c.level;
        open();
        EXPECT_EQ(client.shows("panel1/lower/majorBtn"), c.mastery) << c.level;
        EXPECT_EQ(client.shows("panel1/lower/bagBtn"), c.cards) << c.level;
        hub->showIndexPanel();
    }
}

TEST_F(Heroes, AreDismissedOnlyByTheDialogThatNamesThem) {
    open();
    client.press("panel1/FormationItem2");
    client.press("lower/sayBtn");
    EXPECT_FALSE(client.shows("HeroFireOutPanel")) << "what comes back is not known yet";
    client.press("panel1/FormationItem1");
    client.reply("RoleHero.getSellRes", R"({"res": "2:coin:50"})");
    EXPECT_EQ(client.text("fireOutPanel/title"), "遣散托比");
    EXPECT_EQ(client.text("fireOutPanel/comboTxt"), "组合技桥上会失效，战力也会下降。");
    EXPECT_TRUE(client.shows("fireOutPanel/bonusTxt"));
    client.press("fireOutPanel/okBtn");
    EXPECT_EQ(asked(), R"(RoleHero.sell {"pid":2,"master":0})");
    client.reply("RoleHero.sell", "{}", R"({"heros": {"delete": [2]}})");
    EXPECT_EQ(seen(), "晨 空位 空位 25级开放 ");
    client.press("lower/sayBtn");
    hub->heroes->hideHerosPanel();
    client.reply("RoleHero.getSellRes", R"({"res": "2:coin:5"})");
    open();
    EXPECT_FALSE(client.shows("fireOutPanel")) << "the page was left before the answer";
}

TEST_F(Heroes, WaitForWhatTheBagCanDo) {
    struct {
        const char* items;
        int64_t coins;
        bool stones, evolves, gem;
    } cases[] = {
        {R"({})", 999, false, false, false},
        {R"({"1": {"id": 1, "sysid": "s1", "num": 2}, "2": {"id": 2, "sysid": "s2", "num": 1}})", 0, true, false, true},
        {R"({"1": {"id": 1, "sysid": "s1", "num": 3}})", 0, true, false, false}, // the missing stones can be merged
        {R"({"1": {"id": 1, "sysid": "s1", "num": 1}})", 0, false, false, false},
        {R"({"1": {"id": 1, "sysid": "card", "num": 2}})", 101, false, true, false},
        {R"({"1": {"id": 1, "sysid": "card", "num": 2}})", 100, false, false, false},
        {R"({"1": {"id": 1, "sysid": "spirit_2", "num": 2}})", 50, false, false, true},
    };
    HeroInfo hero = *Data->hero->getHeroInfo(2);
    for (auto [level, evolved, says] : {std::tuple{59, 0, "100%"}, {60, 0, "先进化"}, {60, 1, "已满级"}}) {
        hero.level = level;
        hero.upgrade_level = evolved;
        EXPECT_EQ(HeroGrowth::way(hero, HeroGrowth::Experience).state, says);
    }
    for (auto& c : cases) {
        Data->bag->initData(JsonValue(boost::json::parse(std::string(R"({"list": )") + c.items + "}")));
        Data->role->coin = c.coins;
        auto& heroes = *Data->hero;
        heroes.stoneTip = heroes.evolutionTip = 0;
        hub->heroes->checkHeroStone();
        hub->heroes->checkGemTip();
        EXPECT_EQ(heroes.stoneTip == 1, c.stones) << c.items;
        EXPECT_EQ(heroes.evolutionTip == 1, c.evolves) << c.items << c.coins;
        EXPECT_EQ(heroes.gemTip == 1, c.gem) << c.items;
    }
}

TEST_F(Heroes, AreAnnouncedOneByOneWhenTheyRise) {
    auto rise = [&](const std::vector<std::pair<int, int>>& levels) { // by pid
        std::string all;
        for (auto [pid, level] : levels) {
            const std::string id = std::to_string(pid);
            all += (all.empty() ? "\"" : ",\"") + id + R"(": {"pid": )" + id + R"(, "sysid": 1)" + id +
                   R"(, "name": "x", "level": )" + std::to_string(level) + "}";
        }
        client.reply("RoleHero.addexp", "{}", R"({"heros": {"update": {)" + all + "}}}");
    };
    auto banner = [&] {
        return client.shows("heroLevelPanel") ? client.text("heroLevelPanel/banner/levelTxt") : "none";
    };
    hub->heroes->showHerosPanel(HerosPanel::Experience); // wherever the player is
    rise({{2, 4}, {3, 2}});
    EXPECT_EQ(banner(), "Lv.4");
    client.step(2.3);
    EXPECT_EQ(banner(), "Lv.2");
    client.step(2.3);
    EXPECT_EQ(banner(), "none");
    rise({{1, 10}, {2, 5}});
    rise({{2, 6}, {3, 3}});
    EXPECT_EQ(banner(), "Lv.10");
    client.step(2.3);
    EXPECT_EQ(banner(), "Lv.3") << "who rose last; the others are not told late";
    client.step(2.3);
    EXPECT_EQ(banner(), "none");
}

TEST_F(Heroes, AreNotInvitedByAFingerThatStillTapsThroughADraw) {
    auto offer = [&] {
        hub->heroes->showNewHeroOpen(ItemInfo::createItemInfoByBaseId("card", 1), 100, NewHeroPanel::Joins);
    };
    offer();
    client.step(2);
    const Vec2 button = client.at("NewHeroPanel/changeBtn").onCanvas();
    auto tap = [&] {
        client.process.touches().press(button);
        client.process.touches().release(button);
        client.step(.2);
    };
    hub->heroes->hideNewHeroOpen();
    tap();
    offer();
    for (int taps = 0; taps < 10; ++taps)
        tap();
    constexpr const char* joins = R"(RoleItem.use {"id":0,"num":"1"})";
    EXPECT_NE(asked(), joins);
    client.step(.3);
    tap();
    EXPECT_EQ(asked(), joins);
}

TEST_F(Heroes, HaveACardOfTheirOwn) {
    hub->heroes->showCardPanel(*Data->hero->getHeroInfo(2));
    EXPECT_EQ(asked(), R"(Comment.getCount {"id":12})");
    client.reply("Comment.getCount", R"({"count": 8})");
    EXPECT_EQ(client.text("CardPanel/countTxt"), "8");
    EXPECT_EQ(client.text("sroll/#1/skillTxt"), "挥斩 Lv.0");
    EXPECT_TRUE(client.text("sroll/#2/skillTxt").ends_with("（觉醒后开启）"));
    EXPECT_TRUE(client.shows("CardPanel/doors"));
    EXPECT_EQ(client.numbers("CardPanel/skillPage/stats"), "11 12 13 14 15 16 17 18");
    EXPECT_FALSE(client.shows("CardPanel/tabBtn3")) << "nobody to fight side by side with";
    hub->heroes->showCardPanel(*Cache->heroList[12]);
    EXPECT_FALSE(client.shows("CardPanel/doors"));
    client.step(2);
    EXPECT_EQ(client.text("CardPanel/cpiTxt"), "90") << "it has counted up";
}

TEST_F(Heroes, AreListedOnceTheyAreThere) {
    auto names = [](int major, int quality, HeroShowListPanel::Order order) {
        std::string out;
        for (auto* who : HeroShowListPanel::getHeroList(major, quality, order, 0))
            out += who->name;
        return out;
    };
    EXPECT_EQ(names(0, 0, HeroShowListPanel::ByQuality), "托比晨") << "one comes tomorrow";
    Data->role->server_day = 4;
    Cache->flashHeroList();
    EXPECT_EQ(names(0, 0, HeroShowListPanel::NewFirst), "米娅托比晨");
    EXPECT_EQ(names(0, 6, HeroShowListPanel::ByQuality), "米娅");
    EXPECT_EQ(names(2, 5, HeroShowListPanel::ByQuality), "托比");
}

} // namespace
