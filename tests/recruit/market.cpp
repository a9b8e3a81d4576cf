// The negotiation market with its rooms, and scouting.
#include "PracticeTest.h"
#include "adventure/AdventureData.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/records/Heroes.h"
#include "hub/HubTest.h"
#include "practice/World.h"
#include "recruit/RecruitHub.h"
#include "recruit/RecuitPanel.h"
#include "recruit/TavernPanel.h"

namespace {

struct HeroMarket : HubTest {
    void SetUp() override {
        makeScene(
            R"({"setting": [{"name": "scout_refresh_free_num", "value": "3"}, {"name": "scout_place_max", "value": "2"},
                {"name": "goblin_shop_reset_time", "value": "12"}, {"name": "hero_collect_alert_level", "value": "99"}, {"name": "food_alert_num", "value": "9"},
                {"name": "scout_normal_money", "value": "2:coin:5000"}, {"name": "scout_pro_gold", "value": "2:gold:100"}],
            "scout_refresh_pay": [{"num": 1, "req": "2:gold:10"}, {"num": 2, "req": "2:gold:25"}],
            "scout_buy_place": [{"num": 1, "req": "2:gold:50"}, {"num": 2, "req": "2:gold:70"}],
            "scout_info": [{"scout_level": 1, "name": "乡道", "unlock_level": 1}, {"scout_level": 2, "name": "湖畔", "unlock_level": 3}, {"scout_level": 3, "name": "雄关", "unlock_level": 5}, {"scout_level": 4, "name": "远海", "unlock_level": 40}],
            "item_info": [{"id": "hero_soul", "icon": "gem", "type": 7}, {"id": "coin", "icon": "coin", "type": 7}],
            "hero_info": [{"uid": 1, "name": "米拉", "model": "saber", "appraise": 4, "sign_res": "2:coin:20"}, {"uid": 2, "name": "洛克", "model": "saber", "appraise": 2}]})");
        enter(R"({"role_name":"艾琳","level":28,"gold":500,"hero_soul":900,"server_time":1716170400})");
    }
};

TEST_F(HeroMarket, SellsWhatWasAskedForOrNothing) {
    hub->recruit->showTavernPanel();
    auto info = [&](std::string_view more) {
        client.reply("RoleMerge.heroInfo", R"({"room_max":3,)" + std::string(more) + "}");
        client.step();
    };
    constexpr const char* offers = R"("players":{"1":{"price":900},"2":{"price":50,"status":2},"77":{"price":1}})";
    info(std::string(offers) + R"(,"flush_hero_num":3)");
    EXPECT_FALSE(client.shows("TavernPanel/hero2/changeBtn"));
    EXPECT_FALSE(client.shows("TavernPanel/hero3")) << "nobody knows that hero";
    EXPECT_EQ(client.numbers("TavernPanel"), "900 900 0% 50 0% 0/3");
    client.press("TavernPanel/hero1/changeBtn");
    EXPECT_EQ(client.text("DialogManager/context"), "确定花费 900 英雄之魂，换取米拉的英雄卡吗？");
    info(R"("players":{"1":{"price":950}})");
    EXPECT_FALSE(client.shows("DialogManager")) << "the price is another one";
    client.press("TavernPanel/hero1/changeBtn");
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(RoleMerge.exchangeHero {"uid":1})");
    EXPECT_EQ(client.numbers("TavernPanel/freshBtn"), "3/3");
    client.reply("RoleMerge.exchangeHero", R"({"flush_hero_num":7})");
    EXPECT_EQ(client.numbers("TavernPanel/freshBtn"), "25");
    client.press("TavernPanel/freshBtn"); // after four paid refreshes the price no longer rises
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 25 钻石刷新吗？");
}

TEST_F(HeroMarket, RoomsHaveTheNumberThatTheServerGives) {
    hub->recruit->showTavernPanel();
    auto info = [&](std::string_view kept) {
        client.reply("RoleMerge.heroInfo", R"({"room_max":3,"buy_num":1,"negotiate":)" + std::string(kept) + "}");
        client.step();
    };
    info(R"({"2":{"id":1,"price":900,"expire":1716170430},"0":{"id":2,"price":50,"expire":1716170000}})");
    EXPECT_FALSE(client.shows("TavernPanel/keep1/view/hero")) << "that deadline has passed";
    client.press("TavernPanel/keep3");
    EXPECT_EQ(client.text("okPanel/heroNameTxt"), "米拉");
    client.press("okPanel/okBtn");
    EXPECT_EQ(asked(), R"(RoleMerge.exchangeNegotiate {"id":2})");
    client.reply("RoleMerge.exchangeNegotiate",
        R"({"room_max":3,"buy_num":1,"negotiate":{"2":{"id":1,"expire":1716170430}}})");
    client.press("TavernPanel/keep3");
    info(R"({"2":{"id":2,"expire":1716170430}})");
    EXPECT_FALSE(client.shows("okPanel")) << "somebody else is there now";
    client.press("TavernPanel/keep3");
    client.step(31);
    EXPECT_FALSE(client.shows("okPanel"));
    EXPECT_EQ(client.text("TavernPanel/keep3/timeTxt"), "空房");
    EXPECT_TRUE(client.toasts().back().ends_with("等不及，离开了客房"));
    EXPECT_EQ(asked(), "RoleMerge.heroInfo") << "perhaps they are for sale again";
    client.press("TavernPanel/keep4");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 70 钻石多租一间客房吗？");
    client.press("DiamondsDialogManager/cancelBtn");
    client.reply("RoleMerge.heroInfo", R"({"room_max":4,"buy_num":2})");
    client.press("TavernPanel/keep5");
    EXPECT_EQ(client.toasts().back(), tr("KeepScrollItem.Tip")) << "there are no more";
}

TEST_F(HeroMarket, ARoomCostsWhatWasAskedFor) { // the answer to the purchase before may come late
    Data->of<AdventureData>().id = 3;
    struct Case {
        void (RecruitHub::*open)();
        std::string room;
        const char *tells, *now, *buys, *next;
    };
    for (auto& c : {
             Case{&RecruitHub::showTavernPanel, "TavernPanel/keep4", "RoleMerge.heroInfo",
                 R"({"room_max":3,"buy_num":0})", "RoleMerge.heroInfo", R"({"room_max":4,"buy_num":1})"},
             Case{&RecruitHub::showRecuitPanel, "RecuitPanel/KeepList/#4", "RoleScout.getinfo",
                 R"({"storageMax":3,"buyNum":0})", "RoleScout.buyPlace", R"({"storageMax":4,"buyNum":1})"},
         }) {
        (*hub->recruit.*c.open)();
        client.reply(c.tells, c.now);
        client.press(c.room);
        EXPECT_EQ(client.numbers("DiamondsDialogManager/context"), "50");
        client.reply(c.buys, c.next);
        client.step();
        EXPECT_FALSE(client.shows("DiamondsDialogManager")) << "the next one costs 70";
    }
}

TEST_F(HeroMarket, ScoutsAskBeforeSomebodyGoodIsLost) {
    Data->of<AdventureData>().id = 3; // the site that opens the second level
    auto& panel = client.make<RecuitPanel>("RecuitPanel");
    panel.node().depth = 10; // above the town
    client.reply("RoleScout.getinfo", R"({"normalNum":1,"storageMax":3,"list":[1,99,2],"status":{}})");
    EXPECT_EQ(client.text("RecuitPanel/recuiteTypeTxt"), "湖畔");
    EXPECT_EQ(client.numbers("RecuitPanel"), "100 1");
    EXPECT_FALSE(client.shows("RecuitPanel/KeepList/#3/lockImg"));
    EXPECT_TRUE(client.shows("RecuitPanel/KeepList/#4/lockImg")) << "three rooms are open";
    for (const char* there : {"雄关", "雄关"}) { // the next one needs a higher level of the player
        client.press("RecuitPanel/RightBtn");
        EXPECT_EQ(client.text("RecuitPanel/recuiteTypeTxt"), there);
    }
    EXPECT_EQ(client.toasts().back(), "40级以后才能去那里寻访");
    client.press("RecuitPanel/leftBtn");
    client.press("RecuitPanel/RecuitBtn1");
    EXPECT_TRUE(client.shows("DialogManager"));
    client.press("DialogManager/cancelBtn");

    client.press("RecuitPanel/hero1/recuitBtn");
    client.press("confirmPanel/recuitBtn");
    EXPECT_EQ(asked(), R"(RoleScout.sign {"uid":1,"storage":0})");
    client.refuse("RoleScout.sign", "金币不足");
    client.step();
    EXPECT_TRUE(panel.confirmPanel->recuitBtn->enabled);
    client.press("confirmPanel/recuitBtn");
    client.reply("RoleScout.sign", R"({"status":{"1":"1"}})");
    EXPECT_TRUE(client.shows("recuitOk/hero"));
    panel.recuitOk->setActive(false);
    client.step();
    client.press("RecuitPanel/RecuitBtn1");
    EXPECT_EQ(asked(), R"(RoleScout.search {"level":2,"type":1})") << "nobody good is left";
    EXPECT_FALSE(client.errors().empty()) << "99 is unknown";

    client.press("RecuitPanel/hero2/recuitBtn");
    client.press("confirmPanel/recuitBtn");
    client.press("confirmPanel/closeBtn");
    client.reply("RoleScout.sign",
        R"({"status":{"1":"1","2":"1"},"storageMax":7,"storage":{"1":{"uid":2,"expire":1716170430}}})");
    EXPECT_FALSE(client.shows("recuitOk/hero")) << "the player has closed the question";
    EXPECT_EQ(panel.KeepList->Length(), 8) << "seven rooms, and one to rent";
    client.press("RecuitPanel/KeepList/#1");
    EXPECT_TRUE(client.shows("confirmPanel/noKeepBtn"));
    client.reply("RoleScout.buyPlace", R"({"storageMax":2147483647,"buyNum":1})");
    EXPECT_EQ(panel.KeepList->Length(), 201) << "nobody waits for two billion rooms";
    client.errors(); // 99 again
}

struct MarketPractice : PracticeTest {};
struct ScoutPractice : PracticeTest {};

TEST_F(MarketPractice, KeepsHeroesInRooms) {
    enter(9);
    expect({
        {"RoleMerge.addNegotiate", {{"uid", 1051}}, "data.players.1051.status", "2"},
        {"RoleMerge.addNegotiate", {{"uid", 1030}}, "data", ""}, // there is one room
        {"RoleMerge.exchangeNegotiate", {{"id", 1}}, "change.hero_soul", "1500"},
        {"RoleMerge.heroInfo", {}, "data.players.1051.status", "1"}, // nobody waits in the room
        {"RoleMerge.addNegotiate", {{"uid", 1030}}, "data.negotiate.1.id", "1030"},
        {"RoleMerge.delNegotiate", {{"id", 1}}, "data.players.1030.status", "0"}, // for sale again
        {"RoleScout.buyPlace", {}, "data.storageMax", "4"},
    });
    practice->pass(60);
    ask("RoleMerge.heroInfo", {}, "");
    EXPECT_EQ(Json(last)["data"]["negotiate"].members().size(), 1u) << "one has left";
}

TEST_F(ScoutPractice, FindsWhomThePlacePromises) {
    enter(9);
    const PracticeOptions options{.designData = besideProgram("assets/cache")};
    practice::World world{options, practice->log()};
    for (int i = 0; i < 40; ++i) {
        ask("RoleScout.search", {{"level", 2}, {"type", 2}}, "");
        int best = 0;
        for (Json id : Json(last)["data"]["list"])
            best = std::max(best, world.design().heroList[id.number()]->appraise);
        EXPECT_GE(best, int(Quality::Violet)) << compact(last);
    }
}

} // namespace
