// Heroes grow step by step, and the answers tell what has changed.
#include "PracticeTest.h"
#include "practice/Deed.h"

namespace {

struct PracticeGrowth : PracticeTest {};

TEST_F(PracticeGrowth, TakesEveryStep) {
    enter(9);
    expect({
        {"RoleUpgrade.start", {{"pid", 5001}}, "change.heros.update.5001.upgrade_level", "3"},
        {"RoleUpgrade.start", {{"pid", 5001}}, "error", "Resource.Item.Failed.hero_upgrade_card"},
        {"RoleHero.getHeros", {}, "data.list.5010.open_skill", "4"}, // by its five stars
        {"RoleWake.start", {{"pid", 5002}}, "change.heros.update.5002.wake_level", "12"},
        {"RoleWake.start", {{"pid", 5002}}, "error", "还差几颗觉醒石"},
        {"RoleWake.set", {{"pid", 5003}, {"pos", 2}}, "data.stones.s2", "stone_hp_3"},
        {"Role.getInfo", {}, "data.wake.5003.stones.s2", "stone_hp_3"}, // with each sign-in
        {"RoleWake.auto", {{"pid", 5003}}, "change.coin", ""},          // merging is left to the player
        {"RoleWake.merge", {{"id", "stone_hp_2"}}, "change.items.update.7064.num", "34"},
        {"RoleWake.merge", {{"id", "stone_atk_4"}}, "change.coin", "12390500"}, // 64000 less, as its recipe says
        {"RoleWake.upSkill", {{"pid", 5005}}, "error", "还差几颗觉醒石"},
        {"Gem.wake", {{"heroid", 5003}}, "change.heros.update.5003.gem_wake", "4"},
        {"Gem.wake", {{"heroid", 5005}}, "error", "这件武器已经完全苏醒"},
        {"Gem.up", {{"heroid", 5003}}, "change.heros.update.5003.gem_level", "5"},
        {"RoleTeam.upWeaponType", {{"type", 4}}, "error", "Resource.Item.Failed.mastery_4"},
        {"RoleTeam.setWeaponType", {{"type", 2}}, "data.master", "2"},
        {"RoleTeam.getWeaponTypes", {}, "data.master", "2"},
        {"RoleHero.unlock", {{"id", 9}}, "error", "等级不足"},
        {"RoleHero.unlock", {{"id", 8}}, "data.id", "8"},
        {"RoleHero.change", {{"id", 8}}, "data.old", "1"},
        {"Role.setmod", {{"heroid", 1001}}, "change.icon", "tobi"},
        {"RoleHero.change", {{"id", 2}}, "data.old", "8"},
        {"Role.getmod", {}, "data.custom", "1001"}, // the portrait that was chosen
        {"RoleHero.jobs", {}, "data.list.6", "8"},
        {"Magic.open", {{"id", 3}}, "change.quality", "5"},
        {"RoleHero.getHeros", {}, "data.list.5001.open_skill",
            "8"}, // they stay, though a better quality needs more stars
        {"Magic.open", {{"id", 4}}, "error", "秘宝还没有集齐"},
        {"Magic.getinfo", {}, "data.id", "3"},
    });
}

TEST_F(PracticeGrowth, AStoneAndAWeaponBringWhatTheirWindowsTell) {
    enter(9);
    auto value = [this](const std::string& name) {
        return std::stoi(ask("RoleHero.getHeros", {}, "data.list.5003." + name));
    };
    const int health = value("hp"), attack = value("atk");
    expect({{"RoleWake.set", {{"pid", 5003}, {"pos", 2}}, "error", ""}, {"Gem.wake", {{"heroid", 5003}}, "error", ""}});
    EXPECT_EQ(value("hp"), health + 360 + 458);
    EXPECT_EQ(value("atk"), attack + 53);
}

TEST_F(PracticeGrowth, AnEvolutionBringsWhatItPromises) {
    enter(9);
    const JsonValue fed = visitor->ask("RoleHero.addexp", {{"pid", 5001}, {"sysid", "food_4"}, {"num", 5}});
    ASSERT_EQ(at(fed, "error"), "");
    const JsonValue heroes = visitor->ask("RoleHero.getHeros", {});
    const JsonValue evolved = visitor->ask("RoleUpgrade.start", {{"pid", 5001}});
    EXPECT_EQ(at(evolved, "change.heros.update.5001.upgrade_cpi"), at(heroes, "data.list.5001.upgrade_next_cpi"));
    auto gained = [&](const std::string& value) {
        return std::stoi(at(evolved, ("change.heros.update.5001." + value).c_str())) -
               std::stoi(at(heroes, ("data.list.5001." + value).c_str()));
    };
    EXPECT_GE(gained("atk"), 80 - 51 + 1625 * 8 / 100) << "and 8 percent of what the level is worth";
    EXPECT_GE(gained("hp"), 535 - 342 + 9850 * 8 / 100);
}

TEST_F(PracticeGrowth, WhoBeginsLaterFillsAllPlacesAndCanWin) {
    for (auto [level, places, monsters] : {std::tuple{4, 3, 5000}, {8, 4, 12000}, {12, 5, 20000}, {16, 5, 32000},
             {20, 6, 51360}, {25, 7, 69416}, {36, 8, 113566}}) {
        enter(10, level);
        const JsonValue heroes = visitor->ask("RoleHero.getHeros", {});
        int fighting = 0;
        int64_t power = 0;
        for (auto& [pid, hero] : Json(heroes)["data"]["list"].members()) {
            fighting += Json(hero)["pos"].number() > 0;
            power += Json(hero)["pos"].number() > 0 ? Json(hero)["cpi"].big() : 0;
        }
        EXPECT_EQ(fighting, places) << level;
        EXPECT_GT(power, monsters) << level;
    }
}

TEST_F(PracticeGrowth, ANewHeroHasNoStonesOfWhoLeft) {
    enter(9);
    expect({
        {"RoleItem.use", {{"id", 7049}, {"num", 1}}, "change.heros.create.5022.level", "1"},
        {"RoleWake.auto", {{"pid", 5022}}, "data.stones.s1", "stone_hp_1"},
        {"RoleHero.sell", {{"pid", 5022}}, "change.heros.delete.0", "5022"},
        {"RoleItem.use", {{"id", 7050}, {"num", 1}}, "change.heros.create.5023.level", "1"}, // has its own number
    });
}

TEST_F(PracticeGrowth, ANewHeroHasTheBonusOfAll) {
    enter(9);
    expect({
        {"RoleItem.use", {{"id", 7049}, {"num", 1}}, "change.heros.create.5022.level_bonus", "7"},
        {"RoleHero.addexp", {{"pid", 5022}, {"sysid", "food_4"}, {"num", 9}}, "change.heros.update.5022.level", "26"},
        {"RoleHero.getHeros", {}, "data.list.5022.level_bonus_cpi", "2129"}, // 18 percent of what its level is worth
        {"RoleHero.sell", {{"pid", 5007}}, "change.heros.update.5022.level_bonus", "6"}, // the eighth of level 50
    });
}

TEST_F(PracticeGrowth, AGoddessStaysInHerFaction) {
    enter(9);
    auto powerIn = [this, uid = at(last, "data.uid")](int faction) {
        ask("League.change", {{"id", faction}}, "error");
        return std::stoi(ask("Role.info", {{"uid", uid}}, "data.cpi"));
    };
    const int there = powerIn(2), here = powerIn(1);
    for (int gift = 0; gift < 4; ++gift)
        expect({{"League.donate", {{"id", 4}, {"type", 4}}, "error", ""}});
    EXPECT_EQ(powerIn(2), there);
    EXPECT_GT(powerIn(1), here);
}

TEST_F(PracticeGrowth, WhatHoldsForAllDoesSoWithoutTheLeadHero) {
    enter(9);
    const std::string half = std::to_string((2700 - 4350) / 2); // more, as the main type counts for
    expect({{"RoleTeam.sethero", {{"pos", 2}, {"pid", 0}}, "error", ""},
        {"RoleTeam.setWeaponType", {{"type", 2}}, "change.cpi", half}});
}

TEST_F(PracticeGrowth, FoodIsKeptThatNobodyCanEatAnyMore) {
    const practice::Deeds deeds{{"Test.grow", [](Deed& d) {
                                     Thing& hero = d.hero(5004);
                                     hero.set("level", hero.number("level_max") - 1);
                                 }}};
    own = &deeds;
    enter(9);
    ask("Test.grow", {}, "");
    expect(
        {{"RoleHero.addexp", {{"pid", 5004}, {"sysid", "food_5"}, {"num", 3}}, "change.items.update.7039.num", "1"}});
}

// A newcomer who has just reached the door finds there all that the first star needs.
TEST_F(PracticeGrowth, LeadsFromTheFirstLevelToTheFirstStar) {
    enter(10, 22);
    expect({
        {"RoleHero.getHeros", {}, "data.list.5002.level", "24"},
        {"RoleHero.addexp", {{"pid", 5002}, {"sysid", "food_1"}, {"num", 2}}, "error", "Resource.Item.Failed.food_1"},
        {"RoleItem.use", {{"id", 7001}, {"num", 1}}, "error", ""}, // the gift of the first day
        {"RoleHero.addexp", {{"pid", 5002}, {"sysid", "food_1"}, {"num", 4}}, "change.heros.update.5002.exp", "1200"},
        {"RoleWake.auto", {{"pid", 5002}}, "data.stones.s5", "stone_speed_1"},
        {"RoleWake.start", {{"pid", 5002}}, "change.heros.update.5002.wake_level", "1"},
        {"Magic.getinfo", {}, "data.list.treasure_3", "1"},
    });
}

TEST_F(PracticeGrowth, FindsEachSecondLevelATreasureThoughNoneWasOpened) {
    enter(10, 64);
    EXPECT_EQ(ask("Magic.getinfo", {}, "data.list.treasure_24"), "1");
}

} // namespace
