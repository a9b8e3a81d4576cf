// How heroes grow on the practice side: every step of it, with what the answers say has changed.
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "practice/Practice.h"
#include "practice/Visitor.h"
#include <gtest/gtest.h>

namespace {

struct PracticeGrowth : testing::Test {
    std::unique_ptr<Practice> practice;
    std::unique_ptr<Visitor> visitor;
    void enter(int server, int level = 1) {
        practice = std::make_unique<Practice>(
            PracticeOptions{.designData = besideProgram("assets/cache"), .level = level, .chance = 1});
        visitor = std::make_unique<Visitor>(practice->port(server));
        visitor->login("lin");
        visitor->ask("Role.register", {{"roleName", "晨"}, {"major", 1}});
        visitor->login("lin");
    }
    struct Case {
        std::string command;
        JsonObject request;
        std::string path, value; // in the answer
    };
    void expect(std::initializer_list<Case> cases) {
        for (auto& c : cases) {
            SCOPED_TRACE(c.command + " " + compact(c.request));
            JsonValue answer = visitor->ask(c.command, c.request);
            EXPECT_EQ(at(answer, c.path), c.value) << compact(answer).substr(0, 600);
        }
    }
    ~PracticeGrowth() override { EXPECT_EQ(practice->log().errors(), std::vector<std::string>()); }
};

TEST_F(PracticeGrowth, TakesEveryStep) {
    enter(9);
    expect({
        {"RoleUpgrade.start", {{"pid", 5001}}, "change.heros.update.5001.upgrade_level", "3"},
        {"RoleUpgrade.start", {{"pid", 5001}}, "error", "Resource.Item.Failed.hero_upgrade_card"},
        {"RoleWake.start", {{"pid", 5002}}, "change.heros.update.5002.wake_level", "12"},
        {"RoleWake.start", {{"pid", 5002}}, "error", "还差几颗觉醒石"},
        {"RoleWake.set", {{"pid", 5003}, {"pos", 2}}, "data.stones.s2", "stone_hp_3"},
        {"RoleWake.auto", {{"pid", 5003}}, "data.stones.s4", "stone_crit_3"}, // merged of lower ones
        {"RoleWake.merge", {{"id", "stone_hp_2"}}, "change.items.update.7064.num", "34"},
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
        {"RoleHero.jobs", {}, "data.list.6", "8"},
        {"Magic.open", {{"id", 3}}, "change.quality", "5"},
        {"Magic.open", {{"id", 4}}, "error", "秘宝还没有集齐"},
        {"Magic.getinfo", {}, "data.id", "3"},
    });
}

// A newcomer who has just reached the door finds behind it what the first star needs.
TEST_F(PracticeGrowth, LeadsFromTheFirstLevelToTheFirstStar) {
    enter(10, 22);
    expect({
        {"RoleHero.getHeros", {}, "data.list.5002.level", "24"},
        {"RoleHero.addexp", {{"pid", 5002}, {"sysid", "food_1"}, {"num", 1}}, "error", "Resource.Item.Failed.food_1"},
        {"RoleItem.use", {{"id", 7001}, {"num", 1}}, "error", ""}, // the gift of the first day
        {"RoleHero.addexp", {{"pid", 5002}, {"sysid", "food_1"}, {"num", 4}}, "change.heros.update.5002.exp", "1200"},
        {"RoleWake.auto", {{"pid", 5002}}, "data.stones.s5", "stone_speed_1"},
        {"RoleWake.start", {{"pid", 5002}}, "change.heros.update.5002.wake_level", "1"},
        {"Magic.getinfo", {}, "data.list.treasure_9", "1"},
    });
}

} // namespace
