// However a player grows, dresses and parts: the power that the windows tell is the sum of what has brought it, the
// client hears of each change, and nothing is different after the next start.
#include "PracticeTest.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "heroes/growth/GrowthTables.h"
#include "practice/Deed.h"
#include <cmath>
#include <random>

namespace {

// How strong a hero is at least: the page for feeding says so.
std::pair<int64_t, int64_t> attackAndHealth(CacheData& design, const Thing& hero) {
    auto* who = design.heroList[int(hero.number("sysid"))];
    auto* step = design.getUpgradeByQuality(int(hero.number("quality")), int(hero.number("upgrade_level")));
    const float more = step ? float(step->effect_rate + 100) / 100 : 1,
                rate = design.of<GrowthTables>().HeroCapLevelList[int(hero.number("level"))]->rate();
    return {std::ceil(more * (rate * float(who->atk))), std::ceil(more * (rate * float(who->hp)))};
}

const Deeds help = {
    {"Test.rich",
        [](Deed& d) {
            for (auto* key : {"coin", "gold", "food_4", "hero_upgrade_card", "dragon_fang", "mithril_ore"})
                d.add(key, 100000000);
            for (auto& row : d.design.ItemList)
                if (row.id.starts_with("stone_") || row.id.starts_with("mastery_") || row.id.starts_with("spirit_"))
                    d.add(row.id, 10000);
                else if (row.id.starts_with("hero_1") || !row.equip_type.empty())
                    d.add(row.id, 1);
            for (const char* rune : {"101", "102", "203", "304", "501"})
                d.add(rune, 1);
            for (int i = 1; i <= 24; ++i)
                d.record("treasures").part("list")["treasure_" + std::to_string(i)] = 1;
        }},
    {"Test.page",
        [](Deed& d) {
            for (auto& [pid, hero] : d.list("RoleHero.getHeros")) {
                const auto [attack, health] = attackAndHealth(d.design, hero);
                if (hero.number("atk") < attack || hero.number("hp") < health) d.data[pid] = hero.all;
            }
        }},
};

struct PracticeStrength : TemporaryFolder, PracticeTest { // the program ends first, as it still saves then
    PracticeOptions options{.data = path, .designData = besideProgram("assets/cache"), .deeds = &help, .chance = 1};
    std::mt19937 luck{1};
    std::string uid;
    int64_t power = 0; // as the client has it, which adds up the changes
    JsonObject heroes; // the same

    int any(size_t below) { return int(luck() % below); }
    Json anyOf(Json all) { return all.members().begin()[any(all.members().size())].value(); }
    JsonValue hear(const std::string& command, const JsonObject& request = {}) {
        visitor->send(command, request);
        for (JsonValue told = visitor->receive();; told = visitor->receive()) {
            const Json change = Json(told)["change"], changed = change["heros"];
            power += change["cpi"].big();
            for (auto* kind : {"create", "update"})
                for (auto& [pid, hero] : changed[kind].members())
                    heroes[pid] = hero;
            for (Json pid : changed["delete"])
                heroes.erase(pid.text());
            if (told.is_null() || at(told, "c") + "." + at(told, "m") == command) return told;
        }
    }
    void start(int server) {
        practice.reset();
        practice = std::make_unique<Practice>(options);
        visitor = std::make_unique<Visitor>(practice->port(server));
        last = visitor->login("lin");
    }
    std::pair<std::string, JsonObject> anyDeed() {
        const JsonValue bag = visitor->ask("RoleItem.list"), runes = visitor->ask("WorldWar.getRuneList");
        const Json item = anyOf(Json(bag)["data"]["list"]), all = Json(runes)["data"]["list"];
        const int hero = anyOf(JsonValue(heroes))["pid"].number(), one = 1 + any(5), id = item["id"].number(),
                  rune = all[any(all.size())]["id"].number();
        const std::string kind = item["sysid"].text(), place = kind.substr(0, kind.find('_'));
        const std::pair<std::string, JsonObject> deeds[] = {
            {"RoleHero.addexp", {{"pid", hero}, {"sysid", "food_4"}, {"num", one}}},
            {"RoleUpgrade.start", {{"pid", hero}}},
            {"RoleWake.set", {{"pid", hero}, {"pos", one}}},
            {"RoleWake.auto", {{"pid", hero}}},
            {"RoleWake.start", {{"pid", hero}}},
            {"RoleWake.autoSkill", {{"pid", hero}}},
            {"RoleWake.upSkill", {{"pid", hero}}},
            {"Gem.wake", {{"heroid", hero}}},
            {"Gem.up", {{"heroid", hero}}},
            {"RoleTeam.upWeaponType", {{"type", one}}},
            {"RoleTeam.setWeaponType", {{"type", one}}},
            {"RoleHero.unlock", {{"id", 3 * one}}},
            {"RoleHero.change", {{"id", 3 * one}}},
            {"Magic.open", {{"id", one}}},
            {"RoleTeam.sethero", {{"pos", 1 + any(9)}, {"pid", any(3) ? hero : 0}}},
            {"RoleHero.sell", {{"pid", hero}}},
            {"RoleItem.use", {{"id", id}, {"num", 1}}},
            {"RoleTeam.takeon2", {{"type", one}, {"pos", place}, {"itemid", id}}},
            {"RoleTeam.takeoff2", {{"type", one}, {"pos", place}}},
            {"Collect.set", {{"type", 1 + any(2)}, {"id", 1 + any(12)}, {"pos", any(4)}}},
            {"League.donate", {{"id", one}, {"type", 4}}},
            {"League.change", {{"id", 1 + any(3)}}},
            {"WorldWar.setRune", {{"type", 1 + any(2)}, {"heroid", hero}, {"pos", 1 + any(4)}, {"id", rune}}},
            {"WorldWar.enchantRune", {{"id", rune}}},
        };
        return deeds[any(std::size(deeds))];
    }
    void check() {
        const JsonValue card = hear("Role.info", {{"uid", uid}}), roster = hear("RoleHero.getHeros"),
                        teams = hear("RoleTeam.getinfo"), book = hear("Collect.getinfo"), weak = hear("Test.page");
        const Json parts = Json(card)["data"];
        int64_t fighting = 0, strength = 0, worn = 0, cards = 0;
        for (auto& [pid, hero] : Json(roster)["data"]["list"].members()) {
            if (!Json(hero)["pos"].number()) continue;
            strength += Json(hero)["cpi"].big();
            ++fighting;
        }
        for (Json team : Json(teams)["data"]["list"])
            worn += team["cpi"].big() + team["bonus_cpi"].big();
        for (auto& [chapter, more] : Json(book)["data"]["cpis"].members())
            cards += fighting * Json(more).big();
        EXPECT_EQ(parts["team_cpi"].big(), strength);
        EXPECT_EQ(parts["equip_cpi"].big(), worn);
        EXPECT_EQ(parts["collect_cpi"].big(), cards);
        EXPECT_EQ(parts["cpi"].big(), strength + worn + cards + parts["goddess_cpi"].big());
        EXPECT_EQ(parts["cpi"].big(), power) << "the client has heard of another one";
        EXPECT_GT(power, 0);
        EXPECT_TRUE(Json(roster)["data"]["list"].value() == JsonValue(heroes)) << "the client has heard of others";
        EXPECT_EQ(compact(Json(weak)["data"].value()), "{}") << "weaker than the page for feeding says";
    }
};

TEST_F(PracticeStrength, IsTheSumOfWhatHasBroughtIt) {
    for (int server : {9, 2, 10}) {
        start(server);
        visitor->ask("Role.register", {{"roleName", "晨"}, {"major", 1}});
        start(server);
        uid = at(last, "data.uid");
        power = std::stoll(at(last, "data.cpi"));
        heroes = Json(visitor->ask("RoleHero.getHeros"))["data"]["list"].members();
        hear("Test.rich");
        for (int deeds = 0; deeds < 150 && !HasFailure(); ++deeds) {
            const auto [command, request] = anyDeed();
            SCOPED_TRACE(std::to_string(server) + " " + command + " " + compact(request));
            const JsonValue answer = hear(command, request);
            if (at(answer, "error").empty()) check();
            if (deeds % 50 != 49) continue;
            options.clock += 86400;
            start(server);
            EXPECT_EQ(at(last, "data.cpi"), std::to_string(power));
            check();
        }
    }
}

} // namespace
