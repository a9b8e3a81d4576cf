// Changes of the player's data: at the start of a session, and with other messages.
#include "battle/Battle.h"
#include "battle/BattleHub.h"
#include "core/popups/TipsManager.h"
#include "dungeons/quests/QuestData.h"
#include "heroes/HeroData.h"
#include "hub/HubTest.h"
#include "hub/session/RoleHub.h"
#include "items/BagData.h"
#include "items/EquipData.h"
#include "items/ItemsHub.h"
#include "items/MergyData.h"
#include "pieces/AwardGivePanel.h"
#include "social/ChatData.h"

namespace {

constexpr std::string_view bundle = R"({
    "quest": {"list": {"101": {"id": 101, "num": 1, "max": 2}}},
    "chat": {"list1": [{"type": 1, "msg": "早"}]},
    "wake": {"7": {"level": 1}},
    "item": {"list": {"1": {"id": 1, "sysid": "bread", "num": 5}, "2": {"id": 2, "sysid": "card", "num": 1}, "3": {"id": 3, "sysid": "card", "num": 1},
        "4": {"id": 4, "sysid": "card", "num": 1}, "5": {"id": 5, "sysid": "card", "num": 1}}},
    "team": {"list": [{"type": 1, "equip": {}}]},
    "hero": {"list": {"7": {"pid": 7, "sysid": 1001, "pos": 1, "level": 3, "level_max": 9, "quality": 4, "master": 1}}},
    "weapon_type": {"master": 1, "list": []}})";

struct Changes : HubTest {
    void SetUp() override {
        makeScene();
        client.design(
            R"({"role_levelup_exp": [{"level": 30, "value": "900"}], "weapon_type_change": [], "act_level_gift": [], "weapon_type_bonus": [{"id": 1, "req_id": "stone"}],
            "weapon_type_level": [{"level": 1, "req_num": 1}, {"level": 2, "req_num": 3}],
            "setting": [{"name": "goblin_shop_reset_time", "value": "12"}, {"name": "hero_collect_alert_level", "value": "50"},
                {"name": "food_alert_num", "value": "10"}, {"name": "hero_num_alert_level", "value": "20"}],
            "quest_info": [{"id": 101}, {"id": 102, "title": "晨练", "type": 1}], "hero_upgrade": [],
            "menus": [{"id": "MergePanel_HeroMergy", "level": 1}, {"id": "HerosPanel_EvolutionPanel", "level": 99}],
            "hero_info": [{"uid": 1001, "appraise": 4}, {"uid": 1002, "appraise": 5}, {"uid": 1003, "appraise": 3}],
            "item_info": [{"id": "bread", "type": 10, "kind": 2}, {"id": "sword", "type": 1, "equip_type": "mainhand"},
                {"id": "blade", "type": 1, "equip_type": "mainhand", "use_level": 30},
                {"id": "card", "type": 4, "appraise": 2, "loot_id": "hero:1003"}, {"id": "card2", "name": "西蒙", "type": 4, "appraise": 5, "loot_id": "hero:1002"},
                {"id": "piece", "type": 8, "compose": "10:x"}, {"id": "stone", "type": 5}],
            "equip_index": [{"id": 1, "weapon_type": 1, "equip_type": "mainhand"}]})");
        enter(
            R"({"role_name":"艾琳","level":28,"cpi":1000,"gold":5,"ticket":9,"fight_max":2,"signin":1,"icon":"a","mod":"a"})");
        client.errors(); // the town needs more settings than these
    }
    void change(std::string_view delta) { client.reply("Mall.buy", "{}", delta); }
};

TEST_F(Changes, TakeTheValuesOfTheRole) {
    change(
        R"({"icon":"b","coin":"5000000000","cpi":150,"gold":300,"ticket":4,"exp":20,"wood":7,"act_target":{"1":{"num":2,"max":2},"2":{"num":"1","max":"2"}}})");
    EXPECT_EQ(Data->role->cpi, 1150);
    EXPECT_EQ(Data->role->gold * 100 + Data->role->ticket * 10 + Data->role->wood, 30047);
    EXPECT_EQ(Data->role->coin, 5000000000);
    EXPECT_EQ(Data->role->mod.get() + std::to_string(Data->role->act_target), "b0"); // the last value of "mod" counts
    EXPECT_EQ(Data->role->lastExp, 20);
    client.reply("Role.loginr", R"({"icon":"b","mod":"c"})");
    EXPECT_EQ(Data->role->mod.get(), "c") << "who wears another figure still does after a new sign-in";
}

TEST_F(Changes, SwitchesNeedNoRowOfTheirOwn) {
    change(R"({"act_festival":1,"signin":0,"role_name":7,"cpi":5,"act_target":{"1":{"num":1,"max":1}},"nobody":3,
        "vip_gift":{"1":1}})");
    EXPECT_EQ(Data->role->act_festival, 1);
    EXPECT_EQ(Data->role->signin, 0);
    EXPECT_EQ(Data->role->vip_gift, 0);
    EXPECT_EQ(Data->role->role_name.get(), "艾琳");
    EXPECT_EQ(Data->role->cpi, 1005) << "more by 5: it has a row";
    EXPECT_EQ(Data->role->act_target, 1);
}

TEST_F(Changes, AreSeenOnTheBars) {
    design();
    change(R"({"level":29,"exp":2000,"gold":150000,"coin":99999,"quality":5})");
    EXPECT_EQ(client.text("road/expBar/expTxt"), "升级还需 7000");
    EXPECT_EQ(
        client.text("TopPanel/res/goldTxt") + client.text("TopPanel/res/coinTxt") + client.text("TopPanel/levelText"),
        "15万9999929");
    change(R"({"level":2000000000})"); // above the last level
    EXPECT_EQ(client.text("road/expBar/expTxt"), "已满级");
    EXPECT_EQ(client.at("road/expBar/expLine").get<Gauge>()->held, 1);
    client.errors();
}

TEST_F(Changes, TheBundleFillsTheModelsAndMayComeTwice) {
    // There is no data yet that could change.
    change(
        R"({"items":{"update":{"1":{"id":1,"sysid":"bread","num":5,"addnum":5}}},"heros":{"update":{"7":{"pid":7}}}})");
    EXPECT_TRUE(Data->bag->itemList.empty() && Data->hero->heroList.empty());
    client.reply("Role.getInfo", bundle);
    EXPECT_EQ(Data->hero->formationTip, 1) << "one of two places is free, though nobody sits on the bench";
    change(R"({"heros":{"create":{"8":{"pid":8,"sysid":1001,"pos":0,"level":1}}}})");
    client.reply("Role.getInfo", R"({"chat":{"list1":[]},"wake":{"7":{"level":5}},"item":{"list":{}}})");
    EXPECT_EQ(Data->of<ChatData>().msgList.size(), 1u);
    EXPECT_EQ(Data->hero->getHeroStone(7).level, 1);
    EXPECT_TRUE(Data->bag->itemList.empty() && Data->of<QuestData>().questList.contains(101));
}

TEST_F(Changes, ANewLevelTellsOfThePieceThatWaitedForIt) {
    client.reply("Role.getInfo", bundle);
    change(R"({"items":{"update":{"9":{"id":9,"sysid":"blade","num":1,"cpi":5}}}})");
    EXPECT_EQ(Data->equip->hasMergyNew, 0);
    change(R"({"level":30})");
    EXPECT_EQ(Data->equip->hasMergyNew, 1);
}

TEST_F(Changes, WhatWaitedBeforeTheLoginLightsTheDots) {
    std::string later(bundle);
    later.insert(later.find(R"("1": {"id": 1, "sysid": "bread")"),
        R"("7": {"id": 7, "sysid": "sword", "num": 1, "cpi": 5}, "6": {"id": 6, "sysid": "card", "num": 1}, "8": {"id": 8, "sysid": "piece", "num": 10}, "9": {"id": 9, "sysid": "stone", "num": 3},)");
    client.reply("Role.getInfo", later);
    EXPECT_EQ(Data->of<MergyData>().heroTip, 1);
    EXPECT_EQ(Data->bag->pieceTip, 1);
    EXPECT_EQ(Data->equip->majorTip, 1);
    EXPECT_TRUE(client.shows("equipBtn/tipNum"));
}

TEST_F(Changes, NewItemsLightTheDots) {
    client.reply("Role.getInfo", bundle);
    change(R"({"heros":{"update":{"7":5}}})");
    EXPECT_EQ(Data->hero->heroList.size(), 1u);
    change(
        R"({"items":{"update":{"9":{"id":9,"sysid":"sword","num":1,"cpi":5},"1":{"id":1,"sysid":"bread","num":12,"addnum":7},
        "8":{"id":8,"sysid":"piece","num":10},"x":3},"delete":[5]}})");
    EXPECT_EQ(Data->equip->hasMergyNew, 1);
    EXPECT_EQ(Data->bag->foodTip * 10 + Data->bag->pieceTip, 11);
    EXPECT_EQ(Data->of<MergyData>().heroTip, 0);
    EXPECT_EQ(client.errors().size(), 1u); // about x
    change(R"({"items":{"update":{"5":{"id":5,"sysid":"card","num":1},"6":{"id":6,"sysid":"card","num":1}}}})");
    EXPECT_EQ(Data->of<MergyData>().heroTip, 1);
    for (int stones : {2, 3}) {
        change(R"({"items":{"update":{"4":{"id":4,"sysid":"stone","num":)" + std::to_string(stones) + "}}}}");
        EXPECT_EQ(Data->equip->majorTip, stones == 3) << "what a mastery takes";
    }
}

TEST_F(Changes, OffersTheBestOfTheNewHeroes) {
    client.reply("Role.getInfo", bundle);
    change(R"({"items":{"update":{"6":{"id":6,"sysid":"card2","num":2,"addnum":0}}}})"); // was there before
    client.step(1);
    EXPECT_FALSE(client.shows("NewHeroPanel"));
    change(
        R"({"items":{"update":{"5":{"id":5,"sysid":"card","num":1,"addnum":1},"6":{"id":6,"sysid":"card2","num":3,"addnum":1},
        "7":{"id":7,"sysid":"card2","num":1,"addnum":1}}}})");
    client.step(1);
    EXPECT_EQ(client.text("NewHeroPanel/nameTxt"), "西蒙");
    client.press("NewHeroPanel/closeBtn");
    change(R"({"heros":{"create":{"9":{"pid":9,"sysid":1002}}},
        "items":{"update":{"8":{"id":8,"sysid":"card2","num":1,"addnum":1}}}})");
    client.step(1);
    EXPECT_FALSE(client.shows("NewHeroPanel")) << "he is there already";
}

TEST_F(Changes, SomebodyNewIsMetBeforeAnotherEvolves) {
    client.design(
        R"({"role_levelup_exp": [], "hero_upgrade": [{"id": 1, "hero_appraise": 4, "level": 1, "card_num": 1}],
        "setting": [{"name": "hero_collect_alert_level", "value": "99"}, {"name": "food_alert_num", "value": "9"}],
        "hero_info": [{"uid": 1001, "appraise": 4, "hero_card": "known"}, {"uid": 1002, "appraise": 5}],
        "item_info": [{"id": "known", "name": "托比", "type": 4, "appraise": 4, "loot_id": "hero:1001"},
            {"id": "new", "name": "西蒙", "type": 4, "appraise": 5, "loot_id": "hero:1002"}],
        "menus": [{"id": "HerosPanel_EvolutionPanel", "level": 16}]})");
    client.reply("Role.getInfo", bundle);
    change(R"({"coin":100,"items":{"update":{"8":{"id":8,"sysid":"known","num":1,"addnum":1},
        "9":{"id":9,"sysid":"new","num":1,"addnum":1}}}})");
    client.step(1);
    EXPECT_EQ(client.text("NewHeroPanel/nameTxt"), "西蒙");
    client.press("NewHeroPanel/closeBtn");
    client.step(1);
    EXPECT_EQ(client.text("NewHeroPanel/nameTxt"), "托比");
    client.press("NewHeroPanel/closeBtn");
    EXPECT_FALSE(client.shows("NewHeroPanel"));
    change(R"({"items":{"update":{"10":{"id":10,"sysid":"known","num":1,"addnum":1}}}})");
    change(R"({"items":{"delete":[10]}})");
    client.step(1);
    EXPECT_FALSE(client.shows("NewHeroPanel")) << "the card was used before its turn came";
}

TEST_F(Changes, QuestsGoOnUnderTheirNextNumber) {
    client.reply("Role.getInfo", bundle);
    change(R"({"quest":{"102":{"id":101,"num":2,"max":2,"state":1},"odd":{"id":3}}})");
    EXPECT_TRUE(Data->of<QuestData>().questList.contains(102) && !Data->of<QuestData>().questList.contains(101));
    client.step(.5);
    EXPECT_TRUE(client.shows("questTip"));
    EXPECT_EQ(client.errors().size(), 1u);
}

TEST_F(Changes, CelebrateLevelsPowerAndRewards) {
    change(R"({"give":"3:bread:5"})");
    client.step(.5);
    EXPECT_FALSE(hub->items->awardGivePanel.visible()) << "a little bread flies home";
    change(R"({"level":29,"cpi":50,"give":"3:bread:5;2:gold:5"})");
    client.step(.5);
    EXPECT_TRUE(hub->items->awardGivePanel.visible());
    EXPECT_FALSE(hub->role->levelUpPanel.visible()) << "one thing at a time";
    client.press("AwardGivePanel/black");
    client.step(.5);
    EXPECT_EQ(client.numbers("LevelUpPanel"), "30 29 28");
    client.press("LevelUpPanel/ok");
    EXPECT_FALSE(hub->canShowGuide()) << "the next pop-up would cover a lesson at once";
    client.step();
    EXPECT_TRUE(hub->canShowGuide());
    EXPECT_EQ(client.numbers("FightUpPanel"), "1000 +50"); // waited until the level was confirmed
    EXPECT_EQ(client.hostCalls.size(), 0u);                // the SDK is not signed in
    change(R"({"cpi":-60})");
    client.step(5);
    EXPECT_FALSE(client.shows("FightUpPanel"));
    EXPECT_EQ(client.text("TopPanel/cpiTxt"), "990");
}

TEST_F(Changes, TwoLevelsAtOnceAreAnnouncedOnceAndSurviveAFight) {
    design(
        R"({"weapon_type_change": [{"id": 1, "type": 1, "name": "剑豪", "condition": 30}], "hero_info": [{"uid": 1001}]})");
    change(R"({"level":29})");
    change(R"({"level":30,"cpi":50})");
    client.step(.5);
    EXPECT_EQ(client.numbers("LevelUpPanel"), "30 29") << "there is no level 31";
    hub->battle->showBattlePanel();
    client.step(.5);
    EXPECT_FALSE(client.shows("NewMajorPanel")) << "the player has not read of the level yet";
    hub->showLastPanel();
    client.press("LevelUpPanel/ok");
    client.step(1);
    EXPECT_TRUE(client.shows("FightUpPanel"));
    EXPECT_FALSE(client.shows("NewMajorPanel")) << "it would cover the new power";
    client.step(2);
    EXPECT_TRUE(client.shows("NewMajorPanel"));
    EXPECT_FALSE(hub->role->levelUpPanel.visible());
}

TEST_F(Changes, ANewLevelWaitsForTheEndOfAFight) {
    change(R"({"level":29})");
    hub->battle->showBattlePanel(); // before the pop-up has come
    client.step(2);
    EXPECT_FALSE(hub->role->levelUpPanel.visible());
    hub->showLastPanel();
    client.step(.5);
    EXPECT_TRUE(hub->role->levelUpPanel.visible());
}

TEST_F(Changes, NewPowerThatAFightCoversHoldsNothingUp) {
    change(R"({"cpi":50})");
    client.step(.5);
    hub->battle->showBattlePanel();
    client.step(6);
    hub->showLastPanel();
    change(R"({"level":29})");
    client.step(1);
    EXPECT_FALSE(client.shows("FightUpPanel"));
    EXPECT_TRUE(hub->role->levelUpPanel.visible());
}

TEST_F(Changes, MorePlacesInTheFormationAreToldOnce) {
    change(R"({"fight_max":3,"level":29})");
    client.step(.5);
    EXPECT_FALSE(client.shows("OpenHeroMaxPanel")) << "the new level is read first";
    client.press("LevelUpPanel/ok");
    client.step(.5);
    EXPECT_TRUE(client.shows("OpenHeroMaxPanel"));
    client.press("OpenHeroMaxPanel/smallCloseBtn");
    change(R"({"fight_max":3})");
    client.step(.5);
    EXPECT_FALSE(client.shows("OpenHeroMaxPanel"));
}

TEST_F(Changes, PopUpsComeOneAfterTheOther) {
    client.reply("Role.getInfo", bundle);
    change(R"({"fight_max":3,"level":29,"items":{"update":{"6":{"id":6,"sysid":"card2","num":1,"addnum":1}}}})");
    client.step(1);
    for (const char* close : {"LevelUpPanel/ok", "NewHeroPanel/closeBtn", "OpenHeroMaxPanel/smallCloseBtn"}) {
        int seen = 0;
        for (const char* panel : {"LevelUpPanel", "OpenHeroMaxPanel", "NewHeroPanel"})
            seen += client.shows(panel);
        EXPECT_EQ(seen, 1) << close;
        client.press(close);
        client.step(1);
    }
}

TEST_F(Changes, ARewardIsToldAfterAFightThatBeganAtOnce) {
    change(R"({"give":"3:bread:5;2:gold:5"})");
    client.step(.1);
    hub->battle->showBattlePanel();
    client.step(1);
    EXPECT_FALSE(hub->items->awardGivePanel.visible());
    hub->showLastPanel();
    client.step(1);
    EXPECT_TRUE(hub->items->awardGivePanel.visible());
}

TEST_F(Changes, WhatIsToldWithARewardComesAfterIt) { // and so needs not make way for it
    change(R"({"give":"3:bread:5;2:gold:5"})");
    client.step();
    Services::Tip->show("读完的信收起来了");
    auto& toasts = client.at("TipsManager/panel").children();
    client.step(.2);
    EXPECT_TRUE(toasts.empty());
    client.step(.5);
    EXPECT_TRUE(hub->items->awardGivePanel.visible());
    EXPECT_EQ(toasts.size(), 1u);
}

TEST_F(Changes, AStormOfChatPasses) {
    client.reply("Role.getInfo", bundle);
    for (int i = 0; i < 10000; ++i)
        client.socket().receive(
            {"Chat.msg", boost::json::parse(R"({"c":"Chat","m":"msg","data":{"type":1,"uid":"2","msg":")" +
                                            std::to_string(i) + "\"}}")});
    client.step(1); // only some hundred are handled per frame
    EXPECT_EQ(Data->of<ChatData>().allChatList->back().msg, "9999");
    EXPECT_EQ(Data->of<ChatData>().allChatList->size(), 8u);
}

} // namespace
