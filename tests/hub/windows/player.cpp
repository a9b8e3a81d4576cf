// The card of another player.
#include "hub/HubTest.h"
#include "hub/town/TownHub.h"
#include "hub/windows/PlayerInfoPanel.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include "social/SocialHub.h"

namespace {

struct PlayerCard : HubTest {
    void SetUp() override {
        HubTest::SetUp();
        design(R"({"league_position": [{"position": "3", "name": "元帅"}], "hero_num": [{"num": 7, "level": 25}],
            "item_info": [{"id": "ring_1", "type": 1, "icon": "ring_ring_1"}]})");
        enter(R"({"uid": "7", "role_name": "艾琳", "level": 28})");
    }
    void open(std::string_view uid) { hub->town->showPlayerInfoPanel(std::string(uid)); }
    PlayerInfoPanel& card() { return *hub->town->playerInfoPanel.get(); }
};

TEST_F(PlayerCard, ShowsWhatTheServerTells) {
    open("8");
    EXPECT_FALSE(card().isActive());
    client.reply("Role.info",
        R"({"uid": "8", "role_name": "[b]晨", "open": 6, "level": 28, "exp": 1200, "league_id": 1, "league_pos": 3, "isfriend": 1, "hp": 12345, "atk": 2, "def": 3, "speed": 4, "hit": 5, "dodge": 6, "crit": 7, "tenacity": 8,
        "cpi": 900, "collect_cpi": 11, "equip_cpi": 12, "team_cpi": 13, "goddess_cpi": 14,
        "heros": [{"pos": 1, "name": "甲", "mod": "tobi", "cpi": 5}, {"pos": 2, "name": "乙", "mod": "miya", "cpi": 9}, {"pos": 4, "name": "丙"}, {"pos": 6, "name": "丁"}],
        "equip": [{"type": 3, "cpi": 50, "equip": {"s2": {"sysid": "ring_1", "num": 1}}}],
        "combat_logs": [{"combatid": "f1", "type": "[22ff22]天梯[-]", "win": 1, "time": 1716170400, "role_name": "乙"}, {"combatid": "f2", "win": 0}]})");
    EXPECT_EQ(client.text("PlayerInfoPanel/nameTxt"), "[b]晨");
    EXPECT_EQ(client.text("posTxt"), "元帅");
    EXPECT_EQ(client.numbers("PlayerInfoPanel"), "28 900 11 12 13 14 4/6 0 5 0 9 0 0 0 0 25");
    EXPECT_EQ(client.text("detailPanel/expTxt"), tr("PlayerInfoPanel.expTxt.1", 3800));
    EXPECT_TRUE(client.shows("firendBtn") && !client.shows("extraLogo"));
    card().detailPanel->setActive(true);
    EXPECT_EQ(client.numbers("detailPanel"), "12,345 2 3 4 5 6 7 8 3,800");
    EXPECT_EQ(client.text("formation/onlineTxt"), "4/6");
    std::string places;
    for (auto& p : card().places)
        places += p->info ? p->info->name : p->lockImg->isActive() ? "-" : "_";
    EXPECT_EQ(places, "甲乙_丙_丁---------");
    EXPECT_EQ(card().companions[0].model->model, "miya") << "the strongest";
    auto worn = [&] {
        std::string all;
        for (auto& team : card().equipItem) {
            for (auto& box : team->items)
                all += box->node().active() ? "x" : ".";
            all += team->cpiTxt->text() + " ";
        }
        return all;
    };
    EXPECT_EQ(worn(), ".....0 .....0 .x...50 .....0 .....0 ");
    auto fights = card().combatLogScrollView->rows();
    ASSERT_EQ(fights.size(), 2u);
    EXPECT_EQ(fights[0]->winImg->name() + " " + fights[1]->winImg->name() + " " + fights[0]->timeTxt->text(),
        "winmark losemark 2024-05-20 10:00:00");
    EXPECT_EQ(fights[0]->typeTxt->plainText(), "天梯") << "in the server's colour";

    client.press("PlayerInfoPanel/tabBtn3");
    open("7"); // nothing of the last player is left
    client.reply("Role.info",
        R"({"uid": "7", "role_name": "艾琳", "open": 15, "level": 30, "isfriend": 1, "heros": []})");
    EXPECT_TRUE(client.shows("PlayerInfoPanel/formation"));
    EXPECT_FALSE(client.shows("posTxt") || client.shows("firendBtn"));
    EXPECT_EQ(client.text("detailPanel/expTxt"), tr("PlayerInfoPanel.expTxt.2"));
    EXPECT_EQ(client.text("formation/onlineTxt"), "0/15");
    EXPECT_EQ(worn(), ".....0 .....0 .....0 .....0 .....0 ");
    EXPECT_EQ(card().combatLogScrollView->Length(), 0);
}

TEST_F(PlayerCard, ActsOnThePlayerItShows) {
    open("8");
    client.reply("Role.info",
        R"({"uid": "8", "role_name": "晨", "mod": "saber", "combat_logs": [{"combatid": "f1"}]})");
    open("9");
    client.refuse("Role.info", "没有这个玩家");
    client.press("PlayerInfoPanel/fightBtn");
    EXPECT_EQ(asked(), R"(Friend.fight {"uid":"8"})");
    EXPECT_EQ(client.toasts().size(), 1u);
    client.reply("Combat.complete"); // without a fight
    EXPECT_FALSE(hub->inBattle());
    client.press("PlayerInfoPanel/tabBtn3");
    client.step();
    client.press("combatLogScrollView/CombatLogItem/replayBtn");
    EXPECT_EQ(asked(), R"(Arena.combatlog {"id":"f1"})");
    client.press("PlayerInfoPanel/chatBtn");
    EXPECT_FALSE(card().isActive());
    EXPECT_EQ(client.text("ChatPanel/priNameTxt"), "对 晨 说");
}

TEST_F(PlayerCard, OnlyTheLastOneTappedOpens) {
    // The first request is still unanswered.
    open("8");
    open("9");
    client.reply("Role.info", R"({"uid": "8", "role_name": "八"})");
    EXPECT_FALSE(card().isActive());
    EXPECT_EQ(asked(), R"(Role.info {"uid":"9"})");
    client.reply("Role.info", R"({"uid": "9", "role_name": "九"})");
    EXPECT_EQ(client.text("nameTxt"), "九");
    open("8");
    client.press("PlayerInfoPanel/smallCloseBtn");
    client.reply("Role.info", R"({"uid": "8", "role_name": "八"})");
    EXPECT_FALSE(card().isActive()) << "closed meanwhile";
}

} // namespace
