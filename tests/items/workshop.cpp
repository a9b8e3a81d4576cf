// The workshop and the exchange shop as players use them.
#include "core/panels/PanelList.h"
#include "core/popups/DialogManager.h"
#include "engine/widgets/Touches.h"
#include "hub/HubTest.h"
#include "items/BagData.h"
#include "items/EquipData.h"
#include "items/ItemsHub.h"
#include "items/merge/MergyPanel.h"

namespace {

struct Workshop : HubTest {
    void SetUp() override {
        makeScene(
            R"({"item_info": [{"id": "ore", "type": 5, "name": "矿石"}, {"id": "luck", "type": 5, "name": "幸运石"},
                {"id": "sword", "type": 1, "name": "剑", "equip_type": "mainhand", "effect_base": 3, "appraise": 4},
                {"id": "king_sword", "type": 1, "name": "王剑", "equip_type": "mainhand", "effect_base": 5, "appraise": 6},
                {"id": "ring", "type": 1, "name": "戒指", "equip_type": "ring", "effect_base": 1, "appraise": 2},
                {"id": "card", "type": 4, "name": "托比", "hero_compose_index": 2}, {"id": "rare", "type": 4, "name": "艾琳", "appraise": 5, "hero_compose_index": 4}],
            "equip_index": [{"id": 1, "weapon_type": 1, "equip_type": "mainhand"}, {"id": 2, "weapon_type": 2, "equip_type": "mainhand"}],
            "new_equip_compose": [
                {"id": 1, "desc": "精钢", "step": 1, "type": 1, "start_level": 13, "end_level": 29, "req_1": "3:ore:10", "req_2": "3:ore:1", "req_3": "3:ore:2", "req_extra": "3:luck:4"},
                {"id": 2, "desc": "秘银", "step": 2, "type": 1, "start_level": 30, "end_level": 40, "req_1": "3:ore:20", "req_2": "3:ore:1", "req_3": "3:ore:2", "req_extra": "3:luck:2"},
                {"id": 3, "step": 1, "type": 2}, {"id": 4, "step": 2, "type": 2}, {"id": 5, "step": 1, "type": 3}, {"id": 6, "step": 2, "type": 3}],
            "new_equip_exchange": [{"id": 1, "res": "3:ore:3", "req": "3:luck:2", "visible_level": 1},
                {"id": 2, "res": "3:ore:5", "req": "3:luck:3", "visible_level": 40}, {"id": 3, "visible_level": 41}],
            "menus": [{"id": "MergePanel", "level": 13}],
            "equip_exchange_refresh": [{"num": 1, "gold": "2:gold:10"}, {"num": 2, "gold": "2:gold:20"}],
            "setting": [{"name": "new_equip_luck_max", "value": "100"}, {"name": "equip_compose_diff", "value": "3"},
                {"name": "equip_exchange_free_num", "value": "1"}, {"name": "hero_compose_day", "value": "2:3;4:4"}, {"name": "new_equip_exchange_level", "value": "40"}, {"name": "goblin_shop_reset_time", "value": "12"}, {"name": "hero_collect_alert_level", "value": "99"}, {"name": "food_alert_num", "value": "10"}, {"name": "hero_num_alert_level", "value": "99"}]})");
        enter();
    }
    void bag(const std::string& items) {
        Data->bag->initData(JsonValue(boost::json::parse(R"({"max": 50, "list": {)" + items + "}}")));
    }
    static std::string pieces(const char* sysid, int from, int count, const char* more = "") { // cheaper ones first
        std::string all;
        for (int id = from; id < from + count; ++id)
            all += (all.empty() ? "" : ", ") + ("\"" + std::to_string(id) + R"(": {"id": )") + std::to_string(id) +
                   R"(, "sysid": ")" + sysid + R"(", "num": 1, "cpi": )" + std::to_string(id * 10) + more + "}";
        return all;
    }
    void mergeFive(const char* card, int from, int day, int group) { // with one tap
        bag(pieces(card, from, 5));
        Data->role->server_day = day;
        hub->items->showMergePanel1(1);
        client.press("MergePanel1/herosPanel/autoBtn");
        client.press("MergePanel1/herosPanel/quickPanel/group" + std::to_string(group) + "/mergeBtn");
    }
    static constexpr const char* page = "MergePanel1/equipPanel/";
    std::string at(const std::string& path) { return page + path; }
};

TEST_F(Workshop, ForgesAndSaysWhetherItIsBetter) {
    struct {
        int level;
        const char* step;
    } steps[] = {{5, "精钢装备 ▼"}, {20, "精钢装备 ▼"}, {30, "秘银装备 ▼"}, {90, "秘银装备 ▼"}};
    for (auto& s : steps) {
        Data->role->level = s.level;
        hub->items->showMergePanel1(0);
        EXPECT_EQ(client.text(at("compose/popupList/chosenTxt")), s.step) << "level " << s.level;
        hub->items->hideMergePanel1();
    }
    bag(R"("1": {"id": 1, "sysid": "ore", "num": 10}, "2": {"id": 2, "sysid": "sword", "num": 1, "flag": 1, "cpi": 300, "major": {"atk": 50, "hp": 9}},
        "3": {"id": 3, "sysid": "sword", "num": 1, "flag": 1, "cpi": 500})");
    Data->equip->initData(JsonValue(
        boost::json::parse(R"({"list": [{"type": 1, "equip": {"s1": "3"}}, {"type": 2, "equip": {"s1": "2"}}]})")));
    Data->equip->init();
    Data->role->level = 20;
    hub->items->showMergePanel1(0);
    const std::string info = R"({"logs": [], "show": {"1_1": {"key": 4, "value": 30}}})";
    client.reply("RoleMerge.composeInfo", info);
    EXPECT_EQ(client.text(at("compose/progressTxt")), "30/100");
    EXPECT_EQ(client.text(at("compose/composeItem1/countTxt")), "10/10");
    EXPECT_FALSE(client.shows(at("compose/composeItem1/addSign"))) << "there is enough";
    EXPECT_TRUE(client.shows(at("compose/composeItem1/nameTxt"))) << "the picture alone doesn't say what to look for";
    EXPECT_EQ(client.numbers(at("compose")), "10/10 10/1 10/2 30/100 0/4");
    client.press(at("compose/composeBtn"));
    EXPECT_EQ(asked(), R"(RoleMerge.compose {"type":1,"level":1,"luckly":0})") << "there are no luck stones";
    client.refuse("RoleMerge.compose", "no");
    client.press(at("compose/stoneToggle"));
    client.reply("RoleMerge.composeInfo", info);
    client.press(at("compose/composeBtn"));
    EXPECT_EQ(asked(), R"(RoleMerge.compose {"type":1,"level":1,"luckly":1})") << "as the player has left it";
    client.reply("RoleMerge.compose",
        R"({"type": 1, "level": 1, "show": 4, "value": 45, "item": {"id": 9, "sysid": "sword", "num": 1, "cpi": 400, "major": {"atk": 40}, "minor": {"atk": 25}}})");
    const size_t sent = client.sent().size();
    client.press(at("compose/composeBtn"));
    EXPECT_EQ(client.sent().size(), sent) << "the piece is just coming out of the fire";
    EXPECT_EQ(client.text(at("compose/progressTxt")), "45/100");
    client.step(3);
    EXPECT_EQ(client.text(at("awardPanel/infoBg/defTxt")), "+100") << "over the weakest piece that is worn";
    EXPECT_EQ(client.text(at("awardPanel/infoBg/scoreTxt")), "400");
    EXPECT_EQ(client.text(at("awardPanel/mBg/props/line1/gainTxt")), "+15");
    EXPECT_EQ(client.text(at("awardPanel/mBg/props/line2/gainTxt")), "-9");
    client.press(at("awardPanel/black"));
    EXPECT_FALSE(client.shows(at("awardPanel")));
}

TEST_F(Workshop, MaterialsAreExchangedFromALevelOn) {
    bag(R"("1": {"id": 1, "sysid": "ore", "num": 7}, "2": {"id": 2, "sysid": "luck", "num": 2})");
    for (int level : {39, 40}) {
        Data->role->level = level;
        hub->items->showMergePanel1(0);
        EXPECT_EQ(client.at(at("compose/exchangeBtn")).touchArea()->enabled, level == 40);
        if (level == 39) hub->items->hideMergePanel1();
    }
    client.press(at("compose/exchangeBtn"));
    const std::string offers = at("stoneGuidePanel/scroll");
    EXPECT_EQ(client.numbers(offers), "5 7 2/3 5 3 7 2/2 3") << "the third is for level 41";
    client.press(offers + "/#2/exchangeBtn");
    EXPECT_EQ(asked(), R"(RoleMerge.composeexchange {"id":1})");
    client.reply("RoleMerge.composeexchange", "{}",
        R"({"items": {"update": {"1": {"id": 1, "sysid": "ore", "num": 10}}, "delete": [2]}})");
    EXPECT_EQ(client.numbers(offers), "5 10 0/3 5 3 10 0/2 3");

    bag(R"("2": {"id": 2, "sysid": "luck", "num": 7})");
    client.step(1);
    const Vec2 button = client.at(offers + "/#2/exchangeBtn").onCanvas();
    client.process.touches().press(button); // holds it
    for (int left : {5, 3, 1}) {
        client.step(1);
        EXPECT_EQ(asked(), R"(RoleMerge.composeexchange {"id":1})");
        client.reply("RoleMerge.composeexchange", "{}",
            R"({"items": {"update": {"2": {"id": 2, "sysid": "luck", "num": )" + std::to_string(left) + "}}}}");
    }
    const long exchanged = sent("RoleMerge.composeexchange");
    client.step(1);
    client.process.touches().release(button);
    EXPECT_EQ(exchanged, 4);
    EXPECT_EQ(sent("RoleMerge.composeexchange"), exchanged) << "one stone is too little";
}

TEST_F(Workshop, LuckStonesThatWereGotForAPieceGoIntoIt) {
    auto withLuck = [this] {
        client.press(at("compose/composeBtn"));
        client.refuse("RoleMerge.compose", "no");
        return asked().ends_with(R"("luckly":1})");
    };
    bag("");
    hub->items->showMergePanel1(0);
    client.reply("RoleMerge.composeInfo", R"({"logs": []})");
    EXPECT_FALSE(withLuck());
    client.reply("RoleMerge.composebuy", "{}", R"({"items": {"update": {"2": {"id": 2, "sysid": "luck", "num": 4}}}})");
    EXPECT_TRUE(withLuck());
    client.press(at("compose/stoneToggle"));
    client.reply("RoleMerge.composebuy", "{}", R"({"items": {"update": {"2": {"id": 2, "sysid": "luck", "num": 8}}}})");
    EXPECT_FALSE(withLuck()) << "the player saves them";
}

TEST_F(Workshop, ARefusalEndsAnExchangeThatIsHeld) {
    Data->role->level = 40;
    bag(R"("2": {"id": 2, "sysid": "luck", "num": 70})");
    hub->items->showMergePanel1(0);
    client.press(at("compose/exchangeBtn"));
    client.step(1);
    client.process.touches().press(client.at(at("stoneGuidePanel/scroll/#2/exchangeBtn")).onCanvas());
    for (int i = 0; i < 3; ++i) {
        client.step(1);
        EXPECT_EQ(sent("RoleMerge.composeexchange"), 1);
        if (!i) client.refuse("RoleMerge.composeexchange", "背包满了");
    }
}

TEST_F(Workshop, SixBecomeOne) {
    bag(pieces("ring", 10, 5) + ", " + pieces("sword", 20, 7) + ", " + pieces("sword", 1, 1, R"(, "is_lock": 1)") +
        ", " + pieces("king_sword", 40, 1));
    hub->items->showMergePanel1(0);
    client.reply("RoleMerge.composeInfo", R"({"logs": []})");
    client.reply("RoleMerge.info", "{}", R"({"items": {}})");
    EXPECT_TRUE(client.shows(at("tabBtn2/tipNum"))) << "the light of the town leads here";
    client.press(at("tabBtn2"));
    client.press(at("merge/okBtn"));
    EXPECT_EQ(client.text("DialogManager/context"), "合成会用掉剑，确定吗？");
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(RoleMerge.equip {"data":"20,21,22,23,24,25"})") << "the cheapest, and no locked one";
    client.refuse("RoleMerge.equip", "no");

    client.press(at("merge/item3")); // selects the pieces by hand
    client.press(at("merge/selectPanel/scroll/#1"));
    EXPECT_LT(client.at(at("merge/selectPanel/scroll/#9")).alpha, 1) << "a ring doesn't go with a sword";
    client.press(at("merge/selectPanel/scroll/#9"));
    client.press(at("merge/selectPanel/scroll/#2"));
    client.press(at("merge/selectPanel/scroll/#2"));
    client.press(at("merge/selectPanel/scroll/#3"));
    client.press(at("merge/selectPanel/okBtn"));
    client.reply("Role.getInfo", R"({"nothing":{}})"); // a new day has begun
    client.press(at("merge/okBtn"));
    EXPECT_EQ(client.text("DialogManager/context"), "合成会用掉王剑，确定吗？") << "also what was picked";
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(RoleMerge.equip {"data":"25,40"})") << "the first one lies in the slot that was tapped";
    client.refuse("RoleMerge.equip", "no");

    bag(pieces("ring", 1, 1) + ", " + pieces("sword", 20, 6) + ", " + pieces("ring", 50, 5));
    client.press(at("merge/autoBtn"));
    client.press(at("merge/okBtn"));
    EXPECT_EQ(asked(), R"(RoleMerge.equip {"data":"1,50,51,52,53,54"})") << "the cheapest piece decides for its place";
}

TEST_F(Workshop, BreaksDownWhatWasTold) {
    bag(pieces("ring", 10, 2) + ", " + pieces("sword", 30, 1) + ", " + pieces("king_sword", 20, 3));
    hub->items->showMergePanel1(0);
    client.reply("RoleMerge.composeInfo", R"({"logs": []})");
    client.press(at("tabBtn3"));
    EXPECT_EQ(client.numbers(at("decompose")), "2 0 1 220 210 200") << "of the plain ones";
    client.press(at("decompose/scroll/#1"));
    client.press(at("decompose/scroll/#3"));
    client.press(at("decompose/decomposeBtn"));
    EXPECT_EQ(asked(), R"(RoleMerge.decompose {"type":1,"value":"22,20","op":0})");
    client.reply("RoleMerge.decompose", R"({"type": 1, "op": 0, "counts": {"6": 2}, "res": "3:ore:7"})");
    EXPECT_EQ(client.text("DialogManager/context"), "分解后无法找回：红色x2。\n可以得到 矿石x7。确定分解吗？");
    hub->items->mergePanel1->equipPanel->decompose->tap(21);
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(RoleMerge.decompose {"type":1,"value":"22,20","op":1})") << "not what was ticked since";
    client.reply("RoleMerge.decompose", R"({"type": 1, "op": 1})",
        R"({"items": {"update": {"9": {"id": 9, "sysid": "ore", "num": 7}}, "delete": [20, 22]}})");
    client.press(at("tabBtn1"));
    EXPECT_EQ(client.text(at("compose/composeItem1/countTxt")), "7/10") << "the forge has the new materials";
}

TEST_F(Workshop, OpensAnewAtTheForgeWithAllNews) {
    Data->role->level = 12;
    hub->items->showEquipPanel();
    EXPECT_FALSE(client.shows("EquipPanel/mergyBtn")) << "as in the town";
    client.press("EquipPanel/backBtn");
    Data->role->level = 13;
    hub->items->showEquipPanel();
    for (int visit = 0; visit < 2; ++visit) {
        SCOPED_TRACE(visit);
        client.reply("RoleTeam.getinfo", "{}");
        client.press("EquipPanel/mergyBtn");
        client.reply("RoleMerge.composeInfo", R"({"logs": ["艾琳打造了王剑"]})");
        EXPECT_TRUE(client.shows(at("compose/tip/tipTxt")));
        client.step(14);
        EXPECT_FALSE(client.shows(at("compose/tip/tipTxt")));
        client.press(at("tabBtn3"));
        client.press(at("decompose/colour1"));
        client.press(at("decompose/autoBtn"));
        EXPECT_EQ(asked(), R"(RoleMerge.decompose {"type":0,"value":"2,3","op":0})");
        client.refuse("RoleMerge.decompose", "no");
        client.press("MergePanel1/returnBtn");
    }
}

TEST_F(Workshop, MergesHeroCardsOfAGroup) {
    bag(pieces("card", 10, 5) + ", " + pieces("card", 20, 1, R"(, "is_lock": 1)") + ", " + pieces("rare", 30, 5));
    Data->role->server_day = 3;
    hub->items->showMergePanel1(1);
    client.press("MergePanel1/herosPanel/autoBtn");
    EXPECT_EQ(client.text("MergePanel1/herosPanel/quickPanel/group2/countTxt"), "5/5");
    EXPECT_FALSE(client.shows("MergePanel1/herosPanel/quickPanel/group4")) << "opens tomorrow";
    client.press("MergePanel1/herosPanel/quickPanel/group2/mergeBtn");
    EXPECT_EQ(asked(), R"(RoleMerge.hero {"data":"10,11,12,13,14"})");
    client.refuse("RoleMerge.hero", "no");
    EXPECT_TRUE(client.shows("MergePanel1/herosPanel/quickPanel/group2/mergeBtn"));
    client.press("MergePanel1/herosPanel/quickPanel/group2/mergeBtn");
    client.reply("RoleMerge.hero", R"({"heroid": "rare", "soul": "0"})",
        R"({"items": {"delete": [10, 11, 12, 13, 14]}})");
    client.step(3);
    EXPECT_EQ(client.text("AwardGivePanel/grid/itembox1/itemTxt"), "艾琳");
    EXPECT_FALSE(client.shows("AwardGivePanel/grid/itembox2")) << "no soul stayed behind";
}

TEST_F(Workshop, CardsSelectedByHandStayAtMidnight) {
    bag(pieces("card", 10, 5));
    hub->items->showMergePanel1(1);
    client.press("MergePanel1/herosPanel/item1");
    for (int row = 1; row <= 5; ++row)
        client.press("MergePanel1/herosPanel/selectPanel/scroll/#" + std::to_string(row));
    client.press("MergePanel1/herosPanel/selectPanel/okBtn");
    client.reply("Role.getInfo", R"({"nothing":{}})");
    client.press("MergePanel1/herosPanel/okBtn");
    EXPECT_EQ(asked(), R"(RoleMerge.hero {"data":"10,11,12,13,14"})");
}

TEST_F(Workshop, AsksBeforeRareCardsAreMerged) {
    mergeFive("rare", 30, 4, 4);
    EXPECT_EQ(client.text("DialogManager/context"), "要把这五张卡合成一张吗？\n艾琳、艾琳、艾琳、艾琳、艾琳");
    EXPECT_EQ(sent("RoleMerge.hero"), 0);
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(RoleMerge.hero {"data":"30,31,32,33,34"})");
}

TEST_F(Workshop, WhoLeavesBeforeTheNewCardComesMissesNothingElse) {
    mergeFive("card", 10, 3, 2);
    hub->items->showMergePanel1(0); // opens the other page before the answer
    client.reply("RoleMerge.hero", R"({"heroid": "rare", "soul": "0"})");
    bool told = false;
    hub->addShowList({hub, [&] { told = true; }});
    client.step(1);
    EXPECT_TRUE(told) << "what else came doesn't wait for a card that nobody sees";
}

TEST_F(Workshop, TheShopSellsOnlyWhatWasAskedAbout) {
    auto offers = [](const char* sysid, int refreshes) {
        return R"({"flush_num": )" + std::to_string(refreshes) + R"(, "item": {"1": {"sysid": ")" + sysid +
               R"(", "price": 90, "item_info": {"sysid": ")" + sysid +
               R"(", "num": 1, "cpi": 25}}, "2": {"status": 1, "item_info": {"sysid": "ring"}}}})";
    };
    Data->role->merge_point = 90;
    bag(pieces("sword", 1, 1, R"(, "flag": 1)")); // a worn piece with a combat power of 10
    Data->equip->initData(JsonValue(boost::json::parse(R"({"list": [{"type": 1, "equip": {"s1": "1"}}]})")));
    Data->equip->init();
    hub->items->showEquipExchangePanel();
    client.reply("RoleMerge.info", offers("sword", 0));
    EXPECT_EQ(client.text("EquipExchangePanel/list/#2/exchangeBtn/stateTxt"), "已兑换");
    EXPECT_EQ(client.numbers("EquipExchangePanel/list/#1"), "+0 90 25 +15");
    client.press("EquipExchangePanel/list/#1/exchangeBtn");
    client.reply("RoleMerge.info", offers("ring", 1));
    client.step();
    EXPECT_FALSE(client.shows("DialogManager")) << "another piece lies there now";
    EXPECT_EQ(client.numbers("EquipExchangePanel/countTxt"), "0/1") << "the free one is used";
    Data->role->merge_point = 0; // the server says what is missing
    client.step();
    client.press("EquipExchangePanel/list/#1/exchangeBtn");
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(RoleMerge.exchange {"id":1})");
    client.reply("RoleMerge.exchange", offers("ring", 2));
    EXPECT_EQ(client.text("EquipExchangePanel/countTxt"), "刷新需要 20 钻石") << "the second one that is paid";
    client.press("EquipExchangePanel/freshBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 20 钻石刷新吗？");
}

TEST_F(Workshop, OddAnswersLeaveItUsable) {
    bag(R"("1": {"id": 1, "sysid": "ore", "num": 50}, "2": {"id": 2, "sysid": "unknown", "num": 1}, )" +
        pieces("king_sword", 20, 6));
    hub->items->showMergePanel1(0);
    for (auto* all :
        {"null", "{}", "[]",
            R"({"logs": 5, "show": {"1_1": 7}, "item": {"sysid": "unknown"}, "list": "3:unknown", "counts": [], "res": ":;"})"}) {
        client.reply("RoleMerge.composeInfo", all);
        client.reply("RoleMerge.info", all);
        client.press(at("compose/composeBtn"));
        client.reply("RoleMerge.compose", all);
        client.step(3);
        client.press(at("awardPanel/black"));
        client.press(at("tabBtn2"));
        client.press(at("merge/okBtn"));
        client.press("DialogManager/okBtn");
        client.reply("RoleMerge.equip", all);
        client.step(3);
        hub->items->awardGivePanel.hide();
        client.press(at("tabBtn3"));
        client.press(at("decompose/scroll/#1"));
        client.press(at("decompose/decomposeBtn"));
        client.reply("RoleMerge.decompose", all);
        client.step(1);
        client.press(at("tabBtn1"));
    }
    client.errors(); // the log reports the bad rows
    EXPECT_EQ(client.text(at("compose/composeItem1/countTxt")), "50/10");
}

} // namespace
