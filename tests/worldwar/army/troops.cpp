// The army of the world war: moving heroes in a troop, and sending a troop.
#include "PracticeTest.h"
#include "core/popups/TipsManager.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "heroes/HeroData.h"
#include "worldwar/WorldWarTest.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/soldiers/Wow3RecruitAccPanel.h"
#include "worldwar/army/soldiers/Wow3RecruitPanel.h"
#include "worldwar/army/troops/March.h"
#include "worldwar/army/troops/SoldierCost.h"
#include "worldwar/army/troops/Wow3BattlePanel.h"
#include "worldwar/army/troops/Wow3MainPanel.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/society/WorldWarSocietyData.h"

namespace {

TEST(Marches, TakeAsLongAsTheServerSays) {
    EXPECT_EQ(marchDistance({0, 0}, {7, 1}, .5f), 4);
    EXPECT_EQ(marchSeconds(12, 3, 5), 8);
    EXPECT_EQ(marchSeconds(12, 3, 7), 6);
    EXPECT_EQ(marchSeconds(12, 3, 0), 0) << "nobody moves";
    const std::pair<int, int> farming[] = {{100, 1800}, {101, 1800}, {3000, 60}, {12000, 60}};
    for (auto [soldiers, seconds] : farming)
        EXPECT_EQ(farmSeconds(soldiers), seconds) << soldiers;
}

TEST(SoldierCosts, FourFifthsComeBack) {
    const std::tuple<int, int, int> cases[] = {{1, 1, 1}, {3, 1, 2}, {7, 3, 17}, {201, 1, 161}, {12345, 3, 29628}};
    for (auto [soldiers, cost, back] : cases)
        EXPECT_EQ(SoldierCost::refund(soldiers, cost), back) << soldiers;
}

struct TroopTest : WorldWarTest {
    static constexpr const char* heroes = R"({"heros":{
        "11":{"troopid":1,"num":500,"max":600,"power":50,"speed":30,"stamina":80,"level":20},
        "12":{"troopid":1,"num":200,"max":600,"power":20,"speed":0,"stamina":10,"level":20},
        "13":{"troopid":0,"num":0,"max":600,"power":30,"speed":20,"stamina":100,"level":20},
        "14":{"troopid":2,"num":300,"max":600,"power":40,"speed":25,"stamina":9,"level":20},
        "15":{"troopid":2,"num":10,"conscript":5,"expire":2000,"stamina":50}},
        "list":[{"id":1,"num":700,"speed":30,"power":70,"leader":11,"posmax":3},{"id":2,"num":310,"leader":14,"posmax":2,"speed":25}]})";
    void SetUp() override {
        makeScene(R"({"setting": [{"name": "wow_stamina_cost", "value": "10"},
                {"name": "wow_grow_cost", "value": "2"}, {"name": "wow_troop_per_base", "value": "100"},
                {"name": "wow_troop_speed_ratio", "value": "600"}, {"name": "wow_fortress_speed_multi", "value": "300"},
                {"name": "wow_troop_evaluate", "value": "0.5,1,1.5,2,3"}, {"name": "wow_distance_plus", "value": "0.02"},
                {"name": "wow_conscription_cost_1", "value": "2:wood:1"}, {"name": "wow_land_change_cd", "value": "60"},
                {"name": "wow_troop_conscription_per", "value": "10"}],
            "wow_personal_building_info": [{"id": 1, "name": "草地", "level": 1, "output_h": "2:food:60"}, {"id": 10, "name": "水域"}]})");
        enter(R"({"role_name":"艾琳","uid":"7","level":60,"wow_open":1,"server_time":1000})");
        client.reply("RoleHero.getHeros",
            R"({"list":{"10":{"pid":10,"name":"我","master":1},"11":{"pid":11,"name":"甲"},
            "12":{"pid":12,"name":"乙"},"13":{"pid":13,"name":"丙"},"14":{"pid":14,"name":"丁"},"15":{"pid":15,"name":"戊"}}})");
        hub->worldMap->showWorldWarPanel();
        client.step(.1);
        client.reply("WorldWar.getinfo", R"({"x":478,"y":770,"city":3,"login":{},"list":{"24|39":[],"25|39":[]}})");
        client.step(.1);
    }
    Wow3ArmyPanel& city() {
        hub->worldArmy->showWow3ArmyPanel();
        client.step(.1);
        say("troop", heroes);
        say("conscriptinfo", R"({"troopid":1,"rnum":40,"heros":{"1":11,"2":12,"6":13}})");
        return *hub->worldArmy->wow3MainPanel->armyPanel;
    }
    HeroPtr hero(int pid) { return Data->hero->getHeroInfo(pid); }
};

TEST_F(TroopTest, AreAsTheLastAnswerSays) {
    auto& army = Data->of<WorldWarArmyData>();
    for (const char* forts : {R"([{"id":4,"x":1,"y":2},{"id":5,"x":3,"y":4}])", R"([{"id":5,"x":3,"y":4}])"})
        say("troop", R"({"list":[{"id":1}],"heros":{},"fortress":)" + std::string(forts) + "}");
    EXPECT_FALSE(army.bases.contains(4)) << "it was given up";
    EXPECT_EQ(army.bases[5].x, 3);
    say("troop", R"({"list":{}})"); // no soldiers of any level, for an older window
    EXPECT_EQ(army.troops.size(), 1u);
}

TEST_F(TroopTest, WhoHasStrengthForOneMarchIsSeenToHaveIt) {
    for (int stamina : {9, 10}) {
        hub->worldArmy->showWow3ArmyPanel();
        client.step(.1);
        say("troop", R"({"heros":{"11":{"troopid":1,"num":500,"max":600,"stamina":)" + std::to_string(stamina) +
                         R"(}},"list":[{"id":1,"num":500,"leader":11,"posmax":3}]})");
        say("conscriptinfo", R"({"troopid":1,"heros":{"1":11}})");
        auto& place = hub->worldArmy->wow3MainPanel->armyPanel->Grid->places[0];
        EXPECT_EQ(place.strengthTxt->text(), std::to_string(stamina) + "/100");
        EXPECT_EQ(place.stamina->color, stamina == 10 ? "barFill" : "barRed");
        hub->worldArmy->wow3MainPanel.close();
    }
}

TEST_F(TroopTest, ACarriedHeroStandsThereAtOnceAndLosesSoldiersOnlyWhenAsked) {
    auto& army = city();
    ASSERT_TRUE(army.isActive());
    EXPECT_EQ(army.cityTxt->text(), "主城") << "where the troop stands";
    auto& places = army.Grid->places;
    EXPECT_EQ(army.info().speed, 30) << "the slowest who moves at all";
    EXPECT_TRUE(places[3].isLock);
    army.carried(hero(13), places[2], places[2].node()); // to the empty place
    EXPECT_EQ(asked(), R"(WorldWar.sethero {"troopid":1,"pos":3,"heroid":13})");
    EXPECT_EQ(places[2].info, hero(13));
    EXPECT_EQ(army.info().power, 70) << "what the troop is worth follows with the answer";
    army.carried(hero(11), places[0], places[1].node()); // before the last answer
    EXPECT_EQ(sent("WorldWar.sethero"), 1);
    say("sethero", R"({"troopid":1,"pos":3,"heroid":13,"num":100})");
    EXPECT_EQ(asked(), R"(WorldWar.sethero {"troopid":1,"pos":2,"heroid":11})");
    say("sethero", R"({"troopid":1,"pos":2,"heroid":11,"num":500,"oldid":12,"oldnum":200})");
    EXPECT_EQ(army.info().power, 100);
    EXPECT_EQ(army.info().speed, 20);
    EXPECT_EQ(army.places(), (TroopPlaces{12, 11, 13, 0, 0}));
    EXPECT_EQ(army.info().leader, 12) << "who stands first";
    army.showPanel();
    EXPECT_EQ(army.places(), (TroopPlaces{12, 11, 13, 0, 0})) << "the model says the same";

    army.carried(hero(14), places[0], places[1].node()); // another troop is opened before the answer
    army.rightBtn->tap();
    say("conscriptinfo", R"({"troopid":2,"heros":{"1":14,"2":15}})");
    EXPECT_EQ(army.info().id, 1);
    say("sethero", R"({"troopid":1,"pos":2,"heroid":14,"num":300,"oldid":11,"oldnum":500})");
    EXPECT_EQ(army.info().id, 2);
    EXPECT_EQ(army.places(), (TroopPlaces{11, 15, 0, 0, 0}));
    army.carried(hero(14), places[1], places[0].node());
    say("sethero", R"({"troopid":2,"pos":1,"heroid":14,"num":300,"oldid":11,"oldnum":500})");
    army.leftBtn->tap();
    say("conscriptinfo", R"({"troopid":1,"rnum":40,"heros":{"1":12,"2":11,"3":13}})");

    army.carried(hero(12), places[0], army.scrollView->node()); // has 200 soldiers, who may stay
    say("sethero", R"({"troopid":1,"pos":1,"heroid":0,"oldid":12,"oldnum":200})");
    EXPECT_EQ(soldiersOf(12).troopid, 0);
    army.carried(hero(11), places[1], army.scrollView->node()); // has 300 soldiers more than may stay
    EXPECT_TRUE(army.tipPanel->isActive());
    EXPECT_EQ(sent("WorldWar.sethero"), 5);
    army.tipPanel->okBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.sethero {"troopid":1,"pos":2,"heroid":0})");
    client.refuse("WorldWar.sethero", "不行");
    client.step(.1);
    EXPECT_EQ(army.places(), (TroopPlaces{0, 11, 13, 0, 0})) << "back";
}

TEST_F(TroopTest, TheBenchIsInOrderAgainWhenSomebodyHasLeftItForAFreePlace) {
    auto& army = city();
    auto bench = [&] {
        std::string all;
        for (int i = 0; auto* row = army.scrollView->row(i); ++i)
            all += (i ? " " : "") + std::to_string(row->info->pid);
        return all;
    };
    auto& places = army.Grid->places;
    EXPECT_EQ(bench(), "14 15 13") << "members of other troops first";
    army.carried(hero(14), *army.scrollView->row(0), army.scrollView->row(2)->node());
    EXPECT_EQ(bench(), "13 15 14") << "as the player wants it";
    EXPECT_EQ(army.chosen(), 14);
    army.carried(hero(12), places[1], army.scrollView->row(0)->node());
    EXPECT_EQ(bench(), "12 15 14") << "the two change places";
    EXPECT_EQ(army.chosen(), 12) << "who was carried";
    say("sethero", R"({"troopid":1,"pos":2,"heroid":13,"num":100,"oldid":12,"oldnum":200})");
    army.carried(hero(14), *army.scrollView->row(2), places[2].node());
    EXPECT_EQ(bench(), "15 12");
}

TEST_F(TroopTest, SomeCantBeMoved) {
    auto& army = city();
    auto& places = army.Grid->places;
    army.carried(hero(13), places[3], places[3].node()); // a locked place
    army.carried(hero(15), places[2], places[2].node()); // this hero conscripts
    say("finish", R"({"troop":1,"state":1})");
    EXPECT_EQ(army.info().state, 2);
    army.carried(hero(13), places[2], places[2].node()); // the troop is away
    EXPECT_EQ(sent("WorldWar.sethero"), 0);
    say("finish", R"({"troop":1,"state":4})");
    EXPECT_EQ(asked(), "WorldWar.troop") << "soldiers may have fallen";
    army.carried(hero(14), places[2], places[0].node()); // from troop 2: the heroes change places, no soldiers are lost
    EXPECT_EQ(asked(), R"(WorldWar.sethero {"troopid":1,"pos":1,"heroid":14})");
    say("sethero", R"({"troopid":1,"pos":1,"heroid":14,"num":300,"oldid":11,"oldnum":500})");
    EXPECT_EQ(soldiersOf(11).troopid, 2);
    EXPECT_EQ(troopOf(2)->num, 510);
    say("conscriptdone", R"({"list":{"15":77,"99":5}})");
    EXPECT_EQ(soldiersOf(15).num, 77);
}

TEST_F(TroopTest, TheServerCountsTheTroopAnewAfterEitherSheetForSoldiers) {
    auto& army = city();
    auto& hurry = hub->worldArmy->wow3RecruitAccPanel;
    auto& recruit = hub->worldArmy->wow3RecruitPanel;
    for (bool hurries : {false, true}) {
        (hurries ? army.accBtn : army.recruitBtn)->tap();
        client.step(.1);
        say("troop", heroes);
        const long before = sent("WorldWar.troop");
        (hurries ? hurry->closeBtn : recruit->closeBtn)->tap();
        client.step(.1);
        EXPECT_EQ(sent("WorldWar.troop"), before + 1) << hurries;
        say("troop", heroes);
    }
}

TEST_F(TroopTest, AMarchIsSentByTheTroopThatWasTapped) {
    auto march = [&](March type) -> Wow3BattlePanel& {
        hub->worldArmy->showWow3BattlePanel({.type = TILE_LAND, .x = 475, .y = 766},
            Cache->WowPersonalBuildingInfoList[1], type);
        client.step(.1);
        EXPECT_EQ(asked(), R"(WorldWar.troop {"go":1})");
        say("troop", heroes);
        client.step(.3);
        return *hub->worldArmy->wow3BattlePanel.get();
    };
    auto& panel = march(March::Attack);
    auto& land = *hub->worldMap->worldWarPanel->map->land;
    EXPECT_EQ(land.chosen, (WorldPos{475, 766})) << "the goal is marked";
    ASSERT_EQ(panel.itemScrollView->Length(), 2);
    auto tap = [&](int id) {
        panel.itemScrollView->rows()[size_t(id - 1)]->itself->tap();
        say("conscriptinfo",
            id == 1 ? R"({"troopid":1,"heros":{"1":11,"2":12}})" : R"({"troopid":2,"heros":{"1":14}})");
    };
    tap(1);
    auto& sheet = *panel.ensurePanel;
    EXPECT_EQ(asked(), R"(WorldWar.evaluate {"troopid":1,"x":475,"y":766})");
    EXPECT_EQ(sheet.timeTxt->text(), "00:01:40"); // for 5 tiles
    EXPECT_FALSE(sheet.tip1->active()) << "empty until its own answer is there";
    say("evaluate", R"({"val":150,"total":9,"team_num":1})");
    EXPECT_EQ(sheet.ribbon->name(), "troopRibbon4");
    tap(2);
    EXPECT_FALSE(sheet.tip1->active());
    sheet.gotoBtn->tap();
    EXPECT_EQ(sent("WorldWar.attack"), 0) << "one point of stamina is missing";
    auto& taken = *Data->of<WorldWarArmyData>().hero(11);
    taken.conscript = 50; // whether such a troop may go is up to the server
    taken.expire = int(Data->role->now()) + 600;
    tap(1);
    sheet.gotoBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.attack {"x":475,"y":766,"type":1,"troop":1})");
    client.refuse("WorldWar.attack", "这支部队还在征兵");
    client.step();
    EXPECT_TRUE(sheet.isActive()) << "nobody has set out";
    sheet.gotoBtn->tap();
    say("attack", "{}");
    client.step(.3);
    EXPECT_FALSE(panel.isActive());
    EXPECT_FALSE(land.chosen);

    march(March::Farm);
    tap(1);
    EXPECT_EQ(asked(), R"(WorldWar.getGrowRes {"x":475,"y":766})");
    sheet.gotoBtn->tap();
    EXPECT_EQ(sent("WorldWar.attack"), 2) << "there is no licence";
    for (int licences : {1, 2}) {
        Data->of<WorldWarData>().license_num = licences;
        sheet.gotoBtn->tap();
        EXPECT_EQ(sent("WorldWar.attack"), 1 + licences) << "two are enough";
    }
    tap(2);
    say("attack");
    EXPECT_TRUE(sheet.isActive()) << "another troop was chosen meanwhile";
}

TEST_F(TroopTest, ATroopThatComesHomeMovesNoOther) {
    hub->worldArmy->showWow3BattlePanel({.type = TILE_LAND, .x = 475, .y = 766}, nullptr, March::Attack);
    client.step(.1);
    std::string army = R"({"heros":{"11":{"troopid":1,"num":500}},"list":[{"id":9})";
    for (int id = 1; id < 9; ++id)
        army += R"(,{"num":500,"leader":11,"id":)" + std::to_string(id) + "}";
    say("troop", army + "]}");
    client.step(.3);
    auto& troops = *hub->worldArmy->wow3BattlePanel->itemScrollView;
    troops.moveTo(200);
    say("finish");
    say("troop", army + "]}");
    EXPECT_EQ(troops.offset, 200);
}

TEST_F(TroopTest, WhoIsToldOfNoTroopsComesBackToTheMap) {
    auto& war = *hub->worldMap->worldWarPanel.get();
    war.openBtn->tap();
    hub->worldArmy->showWow3BattlePanel({.type = TILE_LAND, .x = 475, .y = 766}, nullptr, March::Attack);
    client.step(.1);
    client.refuse("WorldWar.troop", "不行");
    client.step(1);
    EXPECT_FALSE(war.Grid2->active()) << "the sheet has its place";
    hub->worldArmy->wow3BattlePanel->sheet->black->tap();
    EXPECT_FALSE(hub->worldArmy->wow3BattlePanel.visible());
}

TEST_F(TroopTest, OfALargeGarrisonAsManyFiguresLieAsFallToTheTroop) {
    hub->worldArmy->showWow3BattlePanel({.type = TILE_BUILDING_LARGE, .x = 475, .y = 766}, nullptr, March::AttackFree);
    client.step(.1);
    say("troop", heroes);
    client.step(.3);
    auto& panel = *hub->worldArmy->wow3BattlePanel.get();
    auto& sheet = *panel.ensurePanel;
    auto verdict = [&] {
        panel.itemScrollView->rows()[0]->itself->tap();
        say("conscriptinfo", R"({"troopid":1,"heros":{"1":11,"2":12}})");
        say("evaluate", R"({"val":200,"total":9000,"team_num":14})");
        return sheet.verdictTxt->text();
    };
    verdict();
    EXPECT_EQ(sheet.ownTxt->text(), tr("Wow3BattleEnsurePanel.own", 7));
    EXPECT_EQ(std::ranges::count(sheet.guards, "lie", [](auto& one) { return one->action; }), 4) << "of nine";
    Data->role->alliance_id = "w1";
    auto& members = Data->of<WorldWarSocietyData>().allianceMemberList;
    members = {{.uid = "7"}};
    EXPECT_EQ(verdict(), tr("Wow3BattleEnsurePanel.alone")) << "nobody else belongs to it";
    members.push_back({.uid = "8"});
    EXPECT_EQ(verdict(), tr("Wow3BattleEnsurePanel.together"));
}

struct PracticeTroops : PracticeTest {};

TEST_F(PracticeTroops, AMarchTakesTheLandItWasToldToTake) {
    enter(9);
    ask("WorldWar.getinfo", {}, "");
    const JsonObject target{{"x", 434}, {"y", 835}, {"type", 1}, {"troop", 1}, {"troopid", 1}};
    EXPECT_LE(std::stoi(ask("WorldWar.evaluate", target, "data.val")), 100);
    const int before = std::stoi(ask("WorldWar.troop", {}, "data.heros.5002.num"));
    EXPECT_EQ(ask("WorldWar.attack", target, "error"), "");
    expect({
        {"WorldWar.troop", {}, "data.list.0.state", "2"},
        {"WorldWar.troop", {}, "data.heros.5002.stamina", "64"},
        {"WorldWar.evaluate", {{"troopid", 3}, {"x", 438}, {"y", 844}}, "data", "{}"}, // an ally's city: no opponent
        {"WorldWar.attack", target, "error", "这支部队还没有回来"},
        {"WorldWar.sethero", {{"troopid", 1}, {"pos", 1}, {"heroid", 5019}}, "error", "部队不在主城"},
        {"WorldWar.attack", {{"x", 434}, {"y", 834}, {"type", 1}, {"troop", 3}}, "error", "体力不足"},
    });
    practice->pass(60);
    const std::string own = ask("WorldWar.tile", {{"x", 436}, {"y", 838}}, "data.uid");
    EXPECT_EQ(ask("WorldWar.tile", target, "data.uid"), own);
    EXPECT_LE(std::stoi(ask("WorldWar.troop", {}, "data.heros.5002.num")), before);
    expect({
        {"WorldWar.sethero", {{"troopid", 3}, {"pos", 2}, {"heroid", 0}}, "data.oldnum", "200"},
        {"WorldWar.sethero", {{"troopid", 3}, {"pos", 2}, {"heroid", 5019}}, "data.num", "100"},
        {"WorldWar.sethero", {{"troopid", 3}, {"pos", 5}, {"heroid", 5020}}, "error", "这个位置还没有开放"},
        {"WorldWar.tips", {}, "data.troop", "1"},
        {"WorldWar.sethero", {{"troopid", 3}, {"pos", 4}, {"heroid", 5011}}, "error", ""},
        {"WorldWar.tips", {}, "data.troop", "0"}, // nobody is left
    });
    EXPECT_EQ(ask("WorldWar.sethero", {{"troopid", 2}, {"pos", 3}, {"heroid", 0}}, "data.oldnum"), "200");
    EXPECT_NE(at(last, "change.food"), "") << "most of what the others have cost comes back";
}

TEST_F(PracticeTroops, EachMarchEndsAsItWasSaidToEnd) {
    enter(9, 1, 2); // a chance by which nobody takes the field that is farmed here
    ask("WorldWar.getinfo", {}, "");
    auto sent = [this](int troop, WorldPos to, int type) {
        const JsonObject march{{"x", to.x}, {"y", to.y}, {"type", type}, {"troop", troop}, {"troopid", troop}};
        EXPECT_EQ(ask("WorldWar.attack", march, "error"), "");
        practice->pass(400); // the march and its task are over
        return march;
    };
    expect({{"WorldWar.fortressInfo", {{"id", 1}}, "data.troop.0.heros.1.heroid", "5014"}});
    const int before = std::stoi(ask("WorldWar.troop", {}, "data.heros.5002.num"));
    const int learnt = std::stoi(ask("RoleHero.getHeros", {}, "data.list.5002.exp"));
    const WorldPos city{427, 831}; // held by nobody, and far too strong for one army
    EXPECT_GT(std::stoi(ask("WorldWar.evaluate", {{"troopid", 1}, {"x", city.x}, {"y", city.y}}, "data.val")), 200);
    sent(1, city, 2);
    EXPECT_EQ(ask("WorldWar.tile", {{"x", city.x}, {"y", city.y}}, "data.alliance_id"), "w1") << "others came to help";
    const std::string own = ask("WorldWar.tile", {{"x", 436}, {"y", 838}}, "data.uid");
    EXPECT_NE(ask("WorldWar.tile", {{"x", city.x}, {"y", city.y}}, "data.hurt_rank").find(own), std::string::npos);
    EXPECT_LT(std::stoi(ask("WorldWar.troop", {}, "data.heros.5002.num")), before / 2);
    EXPECT_GT(std::stoi(ask("RoleHero.getHeros", {}, "data.list.5002.exp")), learnt) << "also from a defeat";
    expect({{"WorldWar.troop", {}, "data.list.0.state", "0"}});

    sent(1, {435, 841}, 10); // to the player's fortress
    expect({
        {"WorldWar.troop", {}, "data.list.0.place", "1"},
        {"WorldWar.getGrowRes", {{"x", 434}, {"y", 840}}, "data.res", "2:food:1140"},
    });
    expect({{"WorldWar.getinfo", {}, "data.license_num", "20"}}); // two licences are free again
    sent(1, {434, 840}, 6);                                       // from the fortress to a field beside it
    expect({{"WorldWar.tile", {{"x", 434}, {"y", 840}}, "data.grow", "1"}});
    practice->pass(1800);
    expect({
        {"WorldWar.tile", {{"x", 434}, {"y", 840}}, "data.grow", "0"},
        {"WorldWar.troop", {}, "data.list.0.state", "0"},
    });
    sent(1, {434, 840}, 16);
    expect({{"WorldWar.tile", {{"x", 434}, {"y", 840}}, "data.guard_list.0.troop", "1"}});

    sent(2, {438, 843}, 16); // helps to guard an ally's city, from a tile beside it
    ask("WorldWar.getinfo", {}, "");
    EXPECT_NE(compact(last).find("438,843,2,,,1|1,"), std::string::npos) << "the map shows it also after a restart";
}

} // namespace
