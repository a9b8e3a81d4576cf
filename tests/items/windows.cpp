// The bag and the teams' equipment as players use them.
#include "core/popups/DialogManager.h"
#include "data/records/Items.h"
#include "engine/widgets/Touches.h"
#include "hub/HubTest.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "items/BagData.h"
#include "items/EquipData.h"
#include "items/ItemsHub.h"
#include "items/bag/Bag.h"
#include "items/equipment/EquipPanel.h"

namespace {

struct ItemWindows : HubTest {
    void SetUp() override {
        makeScene(R"({"menus": [{"id": "BagPanel", "level": 1}], "item_info": [
                {"id": "bread", "type": 10, "name": "面包", "appraise": 2, "can_use": 1, "use_level": 50, "can_sell": 1, "sell_price": 5},
                {"id": "cake", "type": 10, "name": "蛋糕", "desc": "软", "appraise": 3, "can_use": 1, "can_sell": 1, "sell_price": 5},
                {"id": "card", "type": 4, "name": "托比", "appraise": 1, "loot_id": "hero:1"},
                {"id": "gift_1", "type": 2, "can_use": 1, "use_level": 28},
                {"id": "piece", "type": 8, "name": "碎片", "compose": "10:card", "can_compose": 1},
                {"id": "shard", "type": 8, "name": "残片", "compose": "4:card", "can_compose": 1},
                {"id": "ruby", "type": 5, "name": "红石", "appraise": 3, "can_compose": 1},
                {"id": "sapphire", "type": 5, "name": "蓝石", "appraise": 2, "can_compose": 1},
                {"id": "sword", "type": 1, "name": "剑", "equip_type": "mainhand", "effect_base": 1, "appraise": 2}],
            "equip_index": [{"id": 1, "weapon_type": 1, "equip_type": "mainhand"}, {"id": 2, "weapon_type": 2, "equip_type": "mainhand"}],
            "new_equip_bonus": [{"id": 1, "effect_base": 1, "bonus_rate": 2}],
            "setting": [{"name": "dungeon_auto_level", "value": "20"}, {"name": "goblin_shop_reset_time", "value": "12"},
                {"name": "hero_collect_alert_level", "value": "99"}, {"name": "food_alert_num", "value": "10"}, {"name": "hero_num_alert_level", "value": "99"}],
            "vip": [{"level": 2, "bag_item_auto": 1}]})");
        enter();
        bag(R"("1": {"id": 1, "sysid": "bread", "num": 5}, "2": {"id": 2, "sysid": "cake", "num": 2},
            "3": {"id": 3, "sysid": "card", "num": 1}, "4": {"id": 4, "sysid": "card", "num": 1},
            "5": {"id": 5, "sysid": "piece", "num": 25}, "6": {"id": 6, "sysid": "piece", "num": 9}, "7": {"id": 7, "sysid": "shard", "num": 4})");
    }
    void bag(const std::string& items) {
        Data->bag->initData(JsonValue(boost::json::parse(R"({"max": 50, "list": {)" + items + "}}")));
    }
    std::string chosen() { return client.text("BagPanel/detail/nameTxt"); }
    std::string cell(const std::string& name) { // text of the first cell with that item
        auto& list = *hub->items->bagPanel->scroll;
        for (int i = 0; i < list.Length(); ++i)
            if (auto* row = list.row(i); row && row->itemInfo.baseInfo->name == name)
                return "BagPanel/scroll/#" + std::to_string(i + 1);
        return "";
    }
};

TEST_F(ItemWindows, TheChosenThingStaysChosen) {
    hub->items->showBagPanel();
    client.step();
    EXPECT_EQ(client.numbers("BagPanel"), "7 25 9 4 2 5 2") << "both cards of the chosen hero are counted";
    client.press(cell("蛋糕"));
    EXPECT_EQ(chosen(), "蛋糕");
    EXPECT_EQ(client.text("BagPanel/detail/descTxt"), "软");
    EXPECT_TRUE(client.shows("BagPanel/detail/useAllBtn")) << "there are two";
    client.reply("Quest.some", "{}", R"({"items": {"update": {"9": {"id": 9, "sysid": "cake", "num": 1}}}})");
    client.reply("RoleItem.list", R"({"max": 50})");
    EXPECT_EQ(chosen(), "蛋糕") << "whatever comes meanwhile";
    client.press("BagPanel/detail/useBtn");
    EXPECT_EQ(asked(), R"(RoleItem.use {"id":2,"num":"1"})");
    client.reply("RoleItem.use", "{}", R"({"items": {"delete": [2]}})");
    EXPECT_FALSE(chosen().empty()) << "another one takes its place";

    client.press(cell("面包"));
    EXPECT_FALSE(client.at("BagPanel/detail/useBtn").touchArea()->enabled) << "it is for level 50";
    client.press("BagPanel/tabBtn5");
    EXPECT_FALSE(client.shows("BagPanel/detail")) << "an empty tab has nothing to press";
}

TEST_F(ItemWindows, ALinkLeadsToWhatCanBeOpened) {
    hub->items->showBagPanel();
    client.press("BagPanel/tabBtn2"); // as the formation does for its hero cards
    EXPECT_EQ(cell("蛋糕"), "");
    EXPECT_TRUE(hub->town->indexPanel->showPanelByMenu("BagPanel"));
    client.step();
    EXPECT_NE(cell("蛋糕"), "");
}

TEST_F(ItemWindows, ALevelOpensWhatItPromises) {
    for (int level : {19, 20, 49, 50}) {
        Data->role->level = level;
        hub->items->showBagPanel();
        client.step();
        EXPECT_EQ(client.shows("BagPanel/autoBtn"), level >= 20) << level;
        client.press(cell("面包"));
        EXPECT_EQ(client.at("BagPanel/detail/useBtn").touchArea()->enabled, level >= 50) << level;
        hub->showIndexPanel();
    }
}

TEST_F(ItemWindows, AGiftCallsOnceItCanBeOpened) {
    bag(R"("1": {"id": 1, "sysid": "gift_1", "num": 1})");
    for (int level : {27, 28}) {
        Data->role->level = level;
        hub->town->indexPanel->refresh();
        EXPECT_EQ(client.shows("packBtn/tipNum"), level == 28);
    }
}

TEST_F(ItemWindows, SellingTellsWhatAllOfThemBring) {
    hub->items->showBagPanel();
    client.step();
    client.press(cell("面包"));
    client.press("BagPanel/detail/sellBtn");
    EXPECT_EQ(client.numbers("DialogManager/context"), "5 25");
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(RoleItem.sell {"id":1,"num":5})");
    client.reply("RoleItem.sell", "{}", R"({"items": {"delete": [1]}})");
    EXPECT_EQ(client.toasts().back(), tr("BagDetailItem.sold", 25));
    EXPECT_EQ(cell("面包"), "");
}

TEST_F(ItemWindows, TheLockGoesToTheCardThatWasAskedFor) {
    hub->items->showBagPanel();
    client.press("BagPanel/tabBtn2");
    client.press("BagPanel/scroll/#2");
    client.press("BagPanel/detail/lockBtn");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(RoleItem.lock {"itemid":4})");
    client.press("BagPanel/scroll/#1");
    client.reply("RoleItem.lock");
    EXPECT_EQ(Data->bag->itemList[3]->is_lock, 0);
    EXPECT_EQ(Data->bag->itemList[4]->is_lock, 1);
    EXPECT_FALSE(client.shows("BagPanel/scroll/#1/lockSign"));
    EXPECT_TRUE(client.shows("BagPanel/scroll/#2/lockSign"));
    client.press("BagPanel/detail/lockBtn");
    client.reply("RoleItem.list", "{}", R"({"items": {"delete": [3]}})"); // the question was about this one
    client.step();
    EXPECT_FALSE(client.shows("DiamondsDialogManager/okBtn"));
}

TEST_F(ItemWindows, AQuickTapAfterTheLastOneUsesNothingElse) {
    Data->role->level = 50; // both can be used
    for (int held : {2, 1}) {
        SCOPED_TRACE(held);
        bag(R"("1": {"id": 1, "sysid": "bread", "num": 5}, "2": {"id": 2, "sysid": "cake", "num": )" +
            std::to_string(held) + "}");
        hub->items->showBagPanel();
        client.step(1);
        client.press(cell("蛋糕"));
        client.step(1);
        auto& finger = client.process.touches();
        const long before = sent("RoleItem.use");
        auto tap = [&] {
            finger.press(client.at("BagPanel/detail/useBtn").onCanvas());
            finger.release(finger.finger());
        };
        tap();
        EXPECT_EQ(asked(), R"(RoleItem.use {"id":2,"num":"1"})");
        client.reply("RoleItem.use", "{}",
            held > 1 ? R"({"items": {"update": {"2": {"id": 2, "sysid": "cake", "num": 1}}}})"
                     : R"({"items": {"delete": [2]}})");
        client.step(.25);
        tap();
        client.step();
        EXPECT_EQ(sent("RoleItem.use") - before, held) << asked();
        if (held > 1) client.reply("RoleItem.use", "{}", R"({"items": {"delete": [2]}})");
        for (int more = 0; more < 8; ++more) {
            client.step(.25);
            tap();
        }
        EXPECT_EQ(sent("RoleItem.use") - before, held) << asked();
        hub->showIndexPanel();
    }
}

TEST_F(ItemWindows, AQuickTapAfterTheLastStonesMergesNoOthers) {
    bag(R"("1": {"id": 1, "sysid": "ruby", "num": 3}, "2": {"id": 2, "sysid": "sapphire", "num": 9})");
    hub->items->showBagPanel();
    client.press("BagPanel/tabBtn3");
    client.press(cell("红石"));
    client.step(1);
    auto& finger = client.process.touches();
    for (int taps = 0; taps < 2; ++taps) {
        finger.press(client.at("BagPanel/detail/mergyBtn").onCanvas());
        finger.release(finger.finger());
        if (!taps) client.reply("RoleItem.merge", "{}", R"({"items": {"delete": [1]}})");
        client.step(.35);
        EXPECT_EQ(asked(), R"(RoleItem.merge {"itemid":"ruby"})");
    }
    client.reply("RoleItem.merge", "{}", R"({"items": {"update": {"2": {"id": 2, "sysid": "sapphire", "num": 2}}}})");
    EXPECT_FALSE(client.at("BagPanel/detail/mergyBtn").touchArea()->enabled) << "it takes three";
}

TEST_F(ItemWindows, EachTabHasItsOwnOrder) {
    hub->items->showBagPanel();
    client.press(cell("面包"));
    client.press("BagPanel/tabBtn4");
    EXPECT_EQ(client.numbers("BagPanel/scroll"), "25 4 9") << "those that are complete stand first";
    client.press("BagPanel/scroll/#3");
    EXPECT_FALSE(client.at("BagPanel/detail/mergyBtn").touchArea()->enabled) << "one is missing";
    client.reply("Quest.some", "{}", R"({"items": {"update": {"6": {"id": 6, "sysid": "piece", "num": 10}}}})");
    EXPECT_FALSE(client.shows("BagPanel/tabBtn4/pieceTip")) << "the player sees that it is there";
}

TEST_F(ItemWindows, ReadyPiecesAreMadeWholeAtOneTap) {
    hub->items->showBagPanel();
    auto before = client.sent().size();
    client.press("BagPanel/autoBtn");
    EXPECT_EQ(client.sent().size(), before) << "not without the card that opens it";
    client.press("VipWarningPanel/closeBtn");
    Data->role->vip = 2;
    client.press("BagPanel/autoBtn");
    EXPECT_EQ(asked(), R"(RoleItem.mergex {"data":"piece:2;shard:1"})");
    client.reply("RoleItem.mergex", "{}", R"({"items": {"delete": [5, 6, 7]}})");
    client.press("BagPanel/autoBtn");
    EXPECT_EQ(client.toasts().back(), "还没有集齐的碎片");
}

TEST_F(ItemWindows, AnEmptySlotLeadsToTheGiftInTheBag) {
    bag(R"("1": {"id": 1, "sysid": "gift_1", "num": 1})");
    hub->items->showEquipPanel();
    client.reply("RoleTeam.getinfo", R"({"list": [{"type": 1}]})");
    EXPECT_TRUE(client.shows("EquipPanel/nothingTxt"));
    client.press("EquipPanel/equip1");
    EXPECT_EQ(client.numbers("EquipPanel/selectPanel/countTxt"), "0");
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(RoleItem.use {"id":1,"num":"1"})");
    client.reply("RoleItem.use", "{}",
        R"({"items": {"delete": [1], "update": {"2": {"id": 2, "sysid": "sword", "num": 1, "cpi": 30}}}})");
    ASSERT_TRUE(hub->items->equipPanel->selectPanel->scroll->row(0));
    EXPECT_TRUE(hub->items->equipPanel->selectPanel->scroll->row(0)->equipBtn->isActive());
    EXPECT_FALSE(client.shows("EquipPanel/nothingTxt"));
}

TEST_F(ItemWindows, OnlyTheServerDressesATeam) {
    constexpr const char* worn = R"({"list": [{"type": 1, "equip": {"s1": "1"}, "cpi": 100, "bonus": 0,
        "effect": {"hp": 1, "atk": 2, "def": 3, "speed": 4, "hit": 5, "dodge": 6, "crit": 7, "tenacity": 8}}]})";
    bag(R"("1": {"id": 1, "sysid": "sword", "num": 1, "flag": 1, "cpi": 100}, "2": {"id": 2, "sysid": "sword", "num": 1, "cpi": 130},
        "3": {"id": 3, "sysid": "sword", "num": 1, "cpi": 40})");
    hub->items->showEquipPanel();
    client.press("EquipPanel/btn2");
    client.reply("RoleTeam.getinfo", worn);
    EXPECT_EQ(hub->items->equipPanel->btn.chosen(), 1) << "where the player has gone meanwhile";
    client.press("EquipPanel/btn1");
    EXPECT_EQ(client.numbers("EquipPanel/props"), "1 2 3 4 5 6 7 8");
    EXPECT_TRUE(client.shows("EquipPanel/equip1/tipNum")) << "something better waits";
    client.press("EquipPanel/equip1");
    EXPECT_EQ(client.numbers("EquipPanel/selectPanel"), "3 +0 130 +30 +0 100 +0 40 -60");
    EXPECT_FALSE(client.shows("EquipPanel/selectPanel/scroll/#2/equipBtn"));
    client.press("EquipPanel/selectPanel/scroll/#1/equipBtn");
    EXPECT_EQ(asked(), R"(RoleTeam.takeon2 {"type":1,"pos":"mainhand","itemid":2})");
    client.refuse("RoleTeam.takeon2", "no");
    EXPECT_EQ(Data->equip->getEquipOn("mainhand", 1)->id, 1);

    client.press("EquipPanel/selectPanel/scroll/#1/equipBtn");
    client.reply("RoleTeam.takeon2",
        R"({"list": [{"type": 1, "equip": {"s1": "2"}, "cpi": 130, "bonus": 1}, {"type": 2, "bonus": 1}]})",
        R"({"cpi": 30, "items": {"update": {"1": {"id": 1, "sysid": "sword", "num": 1, "cpi": 100}, "2": {"id": 2, "sysid": "sword", "num": 1, "flag": 1, "cpi": 130}}}})");
    EXPECT_EQ(Data->equip->getEquipOn("mainhand", 1)->id, 2);
    EXPECT_FALSE(client.shows("EquipPanel/selectPanel"));
    EXPECT_EQ(client.numbers("EquipPanel/equipWelfareBonusTxt"), "2% 4%");
    client.step(1);
    EXPECT_TRUE(client.shows("EquipPanel/equipAwardPanel")) << "a bonus that is reached is celebrated";
    EXPECT_FALSE(client.shows("FightUpPanel")) << "nor does the new power lie on those who cheer";
    client.press("EquipPanel/equipAwardPanel/black");
    client.step(1);
    EXPECT_TRUE(client.shows("FightUpPanel"));
}

} // namespace
