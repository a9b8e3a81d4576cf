#include "game/SampleFights.h"
#include "adventure/AdventureData.h"
#include "battle/BattleHub.h"
#include "battle/BattleTables.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "data/records/Menus.h"
#include "hub/IndexMain.h"

namespace {
constexpr auto& Data = Services::Data;
constexpr auto& Cache = Services::Cache;

struct Side {
    std::string name;
    int64_t power;
    std::vector<int> fighters; // below 100: rows of monster_info, else of hero_info; the first half stands in front
};
struct Blow {
    int from, skill;                       // fighters are numbered from 1, the left side first
    std::vector<std::pair<int, int>> hits; // number of the fighter, and percent of the hit points: negative if lost
    bool crit = false;                     // the first hit is critical
};

JsonValue reportOf(Fight::Type type, const Side& left, const Side& right, const std::vector<Blow>& blows) {
    constexpr int whole = 7600;
    boost::json::array team, hero, action;
    std::vector<int> hp{0};
    for (auto* side : {&left, &right}) {
        const int number = int(team.size()) + 1, half = int(side->fighters.size() + 1) / 2;
        team.push_back({{"index", number}, {"name", side->name}, {"cpi", side->power}});
        for (int i = 0; int id : side->fighters) {
            const bool threeLines = side->fighters.size() > 10;
            const int pos = threeLines || i < half ? i + 1 : i - half + 6, all = whole - 300 * i++;
            hero.push_back({{"index", int(hp.size())}, {"sysid", id}, {"npc", int(id < 100)}, {"teamid", number},
                {"pos", pos}, {"hp", all}, {"hp_max", all}});
            hp.push_back(all);
        }
    }
    for (auto& blow : blows) {
        boost::json::array to;
        for (auto [id, part] : blow.hits) {
            const int change = part * whole / 100;
            hp[size_t(id)] += change;
            to.push_back(
                {{"id", id}, {"damage", change}, {"hp", hp[size_t(id)]}, {"crit", int(blow.crit && to.empty())}});
        }
        const int number = int(action.size()) + 1;
        action.push_back({{"id", number}, {"count", number}, {"type", 1}, {"from", blow.from}, {"round", 1},
            {"data", {{"skillid", blow.skill}}}, {"to", to}});
    }
    return JsonObject{{"type", int(type)}, {"winner", 0}, {"team", team}, {"hero", hero}, {"action", action}};
}

JsonValue bandReport(const std::vector<Blow>& blows) { // ten heroes against a giant
    const Side ten{"逐光守望者", 91911, {104, 1001, 1025, 1002, 1021, 1003, 1033, 1005, 1010, 1007}};
    return reportOf(Fight::Adventure, ten, {"断崖巨人", 88788, {12}}, blows);
}

void showAt(int site, const JsonValue& report) {
    auto*& here = Data->of<AdventureData>().nowMain;
    auto* before = std::exchange(here, Cache->mainList[site]);
    auto& hub = *Services::main->battle;
    if (hub.battlePanel.visible()) hub.battlePanel.hide(); // it still shows the last report
    Data->of<BattleData>().initBattle(report);
    hub.showBattlePanel();
    here = before;
}

// Shows the skill with a hero who has it.
void showGreat(const Skill_info& skill) {
    int who = 1021;
    for (auto& hero : Cache->heroList)
        for (int known : {hero.hero_skill_1, hero.hero_skill_2, hero.hero_skill_3, hero.hero_skill_4, hero.hero_skill_5,
                 hero.hero_skill_6, hero.hero_skill_7, hero.hero_skill_8})
            if (known == skill.id) who = hero.uid;
    const bool harms = skill.effect_value.starts_with("dmg");
    const std::vector<std::pair<int, int>> enemies{{3, -38}, {4, -31}}, friends{{1, 20}, {2, 26}};
    const Blow blow{1, skill.id, harms ? enemies : friends, harms && skill.appraise > 6};
    const Side own{Cache->heroList[who]->name, 96400, {who, 1025}}, other{"守路的怪物", 88329, {10, 7}};
    showAt(skill.id % 13 + 1, reportOf(Fight::Adventure, own, other, {blow, blow}));
}
} // namespace

void listSampleFights(PanelList& all) {
    const auto bridge = [] {
        showAt(3, reportOf(Fight::Adventure, {"小满", 13260, {101, 1001, 1025}}, {"拦路的狼", 12000, {6, 5}},
                      {{1, 105, {{4, -9}}}, {5, 401, {{2, -6}}}, {3, 501, {{2, 5}}}}));
    };
    const auto snow = [] {
        showAt(9, reportOf(Fight::Adventure, {"小满", 96400, {104, 1001, 1025, 1002, 1003, 1033}},
                      {"雪地狼群", 88329, {7, 7, 4, 10, 13, 8}},
                      {{6, 309, {{7, -31}, {8, -22}, {9, -25}}, true}, {10, 402, {{1, -16}}}}));
    };
    const auto giant = [] {
        showAt(1, reportOf(Fight::First, {"小满", 2600, {101, 1021}}, {"断崖巨人", 9999, {12}},
                      {{1, 101, {{3, -14}}}, {3, 407, {{1, -5}, {2, -4}}}, {2, 110, {{3, -86}}, true}}));
    };
    const auto band = [] {
        showAt(8, bandReport({{11, 407,
                                  {{1, -33}, {2, -15}, {3, -69}, {4, -21}, {5, -9}, {6, -27}, {7, -12}, {8, -40},
                                      {9, -18}, {10, -24}}},
                      {1, 101, {{11, -9}}}, {3, 105, {{11, -9}}}}));
    };
    const auto crowd = [] {
        const std::vector<int> ours{104, 1001, 1025, 1002, 1053, 1003, 1033, 1005, 1010, 1007, 1038, 1054, 1004, 1031,
            1012},
            theirs{1047, 1037, 1018, 1050, 1024, 1026, 1019, 1011, 1013, 1009, 1046, 1040, 1015, 1022, 1017};
        showAt(11, reportOf(Fight::Other, {"逐光守望者", 490898, ours}, {"月亮请假了", 684300, theirs},
                       {{12, 311, {{16, -58}, {17, -27}, {18, -31}, {19, -24}, {20, -38}}, true}, {25, 105, {{3, -9}}},
                           {3, 105, {{18, -9}}}}));
    };
    const auto won = [](const char* reward) {
        auto fight = [reward] {
            showAt(8, bandReport({{1, 101, {{11, -9}}}}));
            Services::Socket->Ask("Practice.won", {{"reward", reward}}); // its answer waits behind the fight
        };
        auto end = [hub = Services::main->battle] {
            hub->battlePanel->showResult();
            hub->takeLoot(); // so that no window shows it over the next panel
        };
        // A frame later, so that what waits behind the last fight is handed out before.
        Services::main->process().after(0, {Services::main.get(), fight});
        Services::main->process().after(1, {Services::main.get(), end});
    };
    for (auto& site : Cache->mainList) {
        auto stand = [id = site.id] {
            showAt(id, reportOf(Fight::Adventure, {"小满", 13260, {101, 1001}}, {"守路的怪物", 12000, {6, 5}},
                           {{1, 101, {{3, -9}}}}));
        };
        all.add("Battle.site" + std::to_string(site.id), stand).after(1.2f);
    }
    all.add("Battle.bridge", bridge).after(1.86f);
    all.add("Battle.snow", snow).after(2.08f);
    all.add("Battle.giant", giant).after(2.74f);
    all.add("Battle.band", band).after(1.9f);
    all.add("Battle.won", [won] { won("2:exp:75000;2:coin:9200"); }).after(3.4f);
    all.add("Battle.wonMuch", [won] { won("2:exp:1000;2:coin:3800;3:iron_ore:10;3:forge_hammer:1;3:stone_atk_1:1"); })
        .after(3.4f);
    const auto taken = [won] {
        won("2:exp:75000;2:coin:9200");
        auto take = [hub = Services::main->battle] { hub->battlePanel->resultPanel->endBtn->tap(); };
        Services::main->process().after(4, {Services::main.get(), take});
    };
    all.add("Battle.taken", taken).after(3.66f);
    all.add("Battle.crowd", crowd).after(2.1f);
    for (auto& skill : Cache->SkillInfo)
        if (!skill.effect_icon.empty())
            all.add("Battle.great" + std::to_string(skill.id), [id = skill.id] { showGreat(*Cache->SkillInfo[id]); })
                .after(1.84f);
}
