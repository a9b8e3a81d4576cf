// The bag, the teams' equipment and the workshop.
#include "data/records/Items.h"
#include "PracticeTest.h"
#include "data/ItemInfo.h"
#include "practice/Deed.h"
#include <set>

struct PracticeItems : PracticeTest {};

TEST_F(PracticeItems, AreWornForgedAndMerged) {
    enter(9);
    expect({
        // a piece comes and another one goes; the team is stronger by the difference
        {"RoleTeam.takeon2", {{"type", 5}, {"pos", "chest"}, {"itemid", 7026}}, "change.cpi", "6753"},
        {"RoleItem.list", {}, "data.list.7020.flag", "0"},
        {"RoleTeam.getinfo", {}, "data.list.4.cpi", "20853"},
        {"RoleTeam.takeon2", {{"type", 5}, {"pos", "ring"}, {"itemid", 7029}}, "error", "这支队伍用不上它"},
        {"RoleTeam.takeon2", {{"type", 4}, {"pos", "chest"}, {"itemid", 7026}}, "error", "这件装备现在穿不上"},
        {"RoleTeam.takeoff2", {{"type", 5}, {"pos", "chest"}}, "change.cpi", "-10062"},
        // a sword of 28174, and the bonus for five good pieces, which was 14 percent
        {"RoleTeam.takeoff2", {{"type", 1}, {"pos", "mainhand"}}, "change.cpi", "-41593"},
        // materials go, a piece comes, luck rises; a full bar brings the best
        {"RoleMerge.compose", {{"type", 1}, {"level", 4}, {"luckly", 1}}, "data.item.quality", "6"},
        {"RoleItem.list", {}, "data.list.7074.num", "8"},
        {"RoleItem.list", {}, "data.list.7085.num", "12"}, // dragon pieces are the best without luck stones
        {"RoleMerge.composeInfo", {}, "data.show.4_1.value", "0"},
        {"RoleMerge.compose", {{"type", 3}, {"level", 4}, {"luckly", 0}}, "error", "Resource.Item.Failed.stone_crit_2"},
        // many become one
        {"RoleMerge.equip", {{"data", "7089,7090,7091,7092,7093,7094"}}, "data.list", "3:ring_3:1;2:merge_point:30"},
        {"RoleMerge.equip", {{"data", "7024,7024"}}, "error", "其中有不能使用的道具"},
        {"RoleMerge.equip", {{"data", "7024,7033"}}, "error", "只能合成同一部位的装备"},
        {"RoleMerge.hero", {{"data", "7050,7051,7057,7099,7100"}}, "change.items.delete", "[7050,7051,7057,7099,7100]"},
        {"RoleItem.mergex", {{"data", "piece_1046:1"}}, "change.items.delete", "[7058]"},
        {"RoleItem.list", {}, "data.list.7047.num", "1"}, // the new card doesn't join the locked one
        {"RoleItem.merge", {{"itemid", "stone_atk_1"}}, "change.items.update.7062.num", "39"},
        {"RoleItem.use", {{"id", 7076}, {"num", 2}}, "change.items.update.7076.num", "1"},
        {"Maze.getinfo", {}, "data.search_num_2", "3"}, // instead of 5
        // the end is the one that was told before
        {"RoleMerge.decompose", {{"type", 1}, {"value", "7030"}, {"op", 0}}, "data.res",
            "3:mithril_ore:12;3:forge_hammer:1"},
        {"RoleMerge.decompose", {{"type", 1}, {"value", "7030"}, {"op", 0}}, "change", ""},
        {"RoleMerge.decompose", {{"type", 1}, {"value", "7030"}, {"op", 1}}, "change.items.delete", "[7030]"},
        // the shop
        {"RoleMerge.exchange", {{"id", 2}}, "error", "已经换走了"},
        {"RoleMerge.exchange", {{"id", 1}}, "change.merge_point", "540"},
        {"RoleMerge.info", {}, "data.item.1.status", "1"},
        {"RoleMerge.flush", {}, "data.flush_num", "2"},
    });
}

TEST_F(PracticeItems, WhatIsOpenedOrDrunkDoesWhatItSays) {
    enter(9);
    auto gathered = [&] {
        practice->pass(7200);
        return std::atof(ask("RoleExplore.update", {{"type", "exp"}}, "data.exp").c_str());
    };
    gathered();
    const double plain = gathered();
    visitor->ask("RoleItem.use", {{"id", 7082}, {"num", 1}}); // half as much again, for one of the two hours
    EXPECT_NEAR(gathered() / plain, 1.25, .01);
    EXPECT_NEAR(gathered() / plain, 1, .01);
    const std::string ticket = ask("RoleItem.use", {{"id", 7070}, {"num", 1}}, "change.give");
    EXPECT_TRUE(ticket.starts_with("3:hero_") && ticket.ends_with(":1;2:summon_soul:10")) << ticket;
}

TEST_F(PracticeItems, ABonusThatDidNotCountIsNotTakenAway) {
    const practice::Deeds deeds{{"Test.age", [](Deed& d) { // as an earlier program has kept the teams
                                     for (auto& team : d.record("teams").rows("list"))
                                         team.as_object().erase("bonus_cpi");
                                 }}};
    own = &deeds;
    enter(9);
    ask("Test.age", {}, "");
    expect({{"RoleTeam.takeoff2", {{"type", 1}, {"pos", "mainhand"}}, "change.cpi", "-28174"}});
}

// Whoever carries something can use or merge it, or is led to where it is needed.
TEST(PracticeBag, AllOfThemAreGoodForSomething) {
    // They are spent behind doors that open only at times.
    static const std::set<std::string_view> elsewhere{"red_voucher", "special_coin", "shield_8h"};
    const practice::Deeds deeds = {{"Test.fill",
        [](Deed& d) {
            boost::json::array opens, merges, idle;
            for (auto& row : d.design.ItemList) {
                if (row.type == ItemInfo::TypeEnergy) continue;
                d.add(row.id, row.can_compose ? 100 : 1);
                const bool fitted = row.can_equip || row.kind == ItemInfo::KindStone || row.id.starts_with("treasure_");
                if (row.can_use && row.use_level <= d.role.number("level")) opens.emplace_back(row.id);
                if (row.can_compose) merges.emplace_back(row.id);
                if (!row.can_use && !row.can_compose && row.menu.empty() && !fitted && !elsewhere.contains(row.id))
                    idle.emplace_back(row.id);
            }
            d.data = {{"opens", opens}, {"merges", merges}, {"idle", idle}};
        }}};
    Practice practice{{.designData = besideProgram("assets/cache"), .deeds = &deeds, .chance = 1}};
    Visitor v(practice.port(9));
    v.login("lin");
    v.ask("Role.register", {{"roleName", "晨"}, {"major", 1}});
    const JsonValue filled = v.ask("Test.fill"), bag = v.ask("RoleItem.list");
    EXPECT_EQ(at(filled, "data.idle"), "[]");
    std::map<std::string, int> ids;
    for (auto& [id, item] : Json(bag)["data"]["list"].members())
        ids[Json(item)["sysid"].text()] = Json(item)["id"].number();
    for (Json item : Json(filled)["data"]["opens"])
        EXPECT_EQ(at(v.ask("RoleItem.use", {{"id", ids[item.text()]}, {"num", 1}}), "error"), "") << item.text();
    for (Json item : Json(filled)["data"]["merges"])
        EXPECT_EQ(at(v.ask("RoleItem.merge", {{"itemid", item.text()}}), "error"), "") << item.text();
}
