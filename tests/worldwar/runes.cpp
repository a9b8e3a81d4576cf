// Runes: the server's answers, the heroes who wear them, and the workshop.
#include "PracticeTest.h"
#include "core/popups/DialogManager.h"
#include "data/records/WorldWar.h"
#include "engine/widgets/Touches.h"
#include "heroes/HeroData.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "worldwar/WorldWarTest.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/runes/RunePanel.h"
#include "worldwar/runes/RuneSetPanel.h"
#include "worldwar/runes/WorldRunesHub.h"
#include "worldwar/runes/growth/RuneDecPanel.h"
#include "worldwar/runes/growth/RuneDevPanel.h"
#include "worldwar/runes/growth/RuneEcmPanel.h"
#include "worldwar/runes/workshop/Workshop.h"
#include "worldwar/runes/workshop/Wow3WorkshopPanel.h"

namespace {

struct RuneTest : WorldWarTest {
    void SetUp() override {
        makeScene(
            R"({"setting": [{"name": "wow_rune_time_1", "value": "600"}, {"name": "wow_rune_accelerate_time", "value": "1800"},
                {"name": "wow_rune_clearcd_cost", "value": "2:gold:50"}, {"name": "wow_rune_cost_1", "value": ""},
                {"name": "wow_rune_time_2", "value": "900"}, {"name": "wow_rune_cost_2", "value": ""}, {"name": "wow_rune_des_superior", "value": ""},
                {"name": "wow_rune_des_common", "value": ""}, {"name": "wow_distance_unit", "value": "1.5"}, {"name": "wow_rune_resolve_des", "value": "石"},
                {"name": "wow_recast_material", "value": "3:enchant_stone:5"}],
            "wow_rune_info": [
                {"id": 101, "name": "日", "shape": 1, "suit_id": 10001, "quality": 4, "cpi": 100, "icon_1": 10001, "icon_2": 10111,
                 "main_property": "atk_1_15", "affiliated_property_1": "hp"},
                {"id": 102, "name": "月", "shape": 2, "suit_id": 10001, "quality": 4, "cpi": 200, "icon_1": 10001, "icon_2": 10112,
                 "main_property": "hp_1_10"},
                {"id": 901, "name": "?", "shape": 5}],
            "wow_rune_evolution": [{"evolution_level": 1, "material_num": 1, "effect": 99}, {"evolution_level": 2, "material_num": 2, "effect": 150}],
            "wow_rune_enchant": [{"quality": 4, "enchant_num": 3, "material_1": "3:enchant_stone:3", "material_2": "3:enchant_stone:7"}],
            "menus": [{"id": "RuneEcmPanel", "name": "附魔"}],
            "item_info": [{"id": "enchant_stone", "type": 5, "name": "附魔石", "icon": "gem"}]})");
        enter(R"({"role_name":"艾琳","uid":"7","level":60,"wow_open":1,"fight_max":3,"server_time":1000})");
        client.reply("RoleHero.getHeros",
            R"({"list": {"5": {"pid": 5, "sysid": 1, "name": "托比", "mod": "tobi", "pos": 1, "master": 1}, "6": {"pid": 6, "sysid": 1, "name": "洛克", "mod": "tobi", "pos": 2}}})");
        hub->worldMap->showWorldWarPanel();
    }
    void told(const std::string& runes, const std::string& heroes = "{}") {
        client.reply("WorldWar.getRuneList", R"({"list": [)" + runes + "]}");
        client.reply("WorldWar.getHeroRune", R"({"list": )" + heroes + "}");
        client.step(.1);
    }
    WorldWarRuneData& model() { return Data->of<WorldWarRuneData>(); }
    const RuneInfo& rune(int id) { return *model().GetRuneInfoById(id); }
    template <class T> T& page(const char* name) {
        return *hub->worldRunes->runePanel->node().find(name)->template get<T>();
    }
};

TEST_F(RuneTest, GrowAndAreKnownToFit) {
    hub->worldRunes->showRunePanel(RunePanel::Set);
    told(
        R"({"id": 1, "sysid": 101, "upgrade": 1}, {"id": 2, "sysid": 101, "upgrade": 2}, {"id": 3, "sysid": 101, "heroid": 5})",
        R"({"5": {"slot": {"1": 3}}})");
    EXPECT_EQ(rune(1).properties(), (std::vector<std::pair<std::string, int>>{{"atk", 15}}))
        << "only whole hundreds count";
    EXPECT_EQ(rune(2).properties().front().second, 30);
    EXPECT_EQ(model().GetRuneCanUseCount(rune(1)), 1) << "neither itself nor a worn one";
    EXPECT_FALSE(model().canUpgrade(rune(1))) << "two are needed";
    EXPECT_FALSE(model().canUpgrade(rune(2))) << "it is at the top";
    EXPECT_EQ(*model().runeTipList, (std::map<int, std::vector<int>>{{6, {1}}})) << "whose place is free";

    client.reply("Test.change", "{}",
        R"({"rune": {"update": {"0": {}, "9": {"id": 9, "sysid": 102}}, "delete": [1, 2, 77]}})");
    client.step(.1);
    EXPECT_EQ(model().runeList->size(), 2u);
    EXPECT_EQ(*model().runeTipList, (std::map<int, std::vector<int>>{{5, {2}}, {6, {2}}}));

    auto& circle = page<RuneSetPanel>("panel1");
    circle.refresh();
    for (int chosen : {5, 6, 5}) {
        circle.row->choose(chosen);
        for (auto* one : circle.row->rows())
            if (one->info) EXPECT_EQ(one->tip->isActive(), one->info->pid != chosen) << one->info->pid;
    }
}

TEST_F(RuneTest, OddOnesAreLeftOut) {
    hub->worldRunes->showRunePanel(RunePanel::Ecm);
    told(
        R"({"id": 1, "sysid": 555}, {"id": 2, "sysid": 901}, {"id": 3, "sysid": 101, "heroid": 99, "upgrade": 50, "enchant": 9,
        "pro_ex": {"1": {"prop": "hp", "value": 5, "quality": 44}, "7": {"prop": "hp"}}})");
    EXPECT_EQ(model().runeList->size(), 1u);
    EXPECT_EQ(client.errors().size(), 2u);
}

TEST_F(RuneTest, AreSwappedBetweenHeroes) {
    struct {
        const char *answer, *first, *second; // runes of the two heroes after the answer
    } cases[] = {
        {R"({"type": 1, "heroid": 6, "pos": 1, "id": 3, "oldheroid": 5, "oldpos": 1, "oldid": 4})", "1:4", "1:3"},
        {R"({"type": 1, "heroid": 6, "pos": 2, "id": 8, "oldheroid": 0, "oldpos": 0, "oldid": 0})", "1:4", "1:3 2:8"},
        {R"({"type": 2, "heroid": 6, "pos": 1, "id": 3})", "1:4", "2:8"},
        {R"({"type": 1, "heroid": 6, "pos": 1, "id": 4, "oldheroid": 5, "oldpos": 1, "oldid": 0})", "", "1:4 2:8"},
    };
    model().InitHeroRuneList(boost::json::parse(R"({"list": {"5": {"slot": {"1": 3}}, "6": {"slot": {"1": 4}}}})"));
    auto worn = [&](int hero) {
        std::string all;
        for (auto& [place, id] : (*model().heroRuneHash)[hero])
            all += (all.empty() ? "" : " ") + std::to_string(place) + ":" + std::to_string(id);
        return all;
    };
    for (auto& c : cases) {
        model().RefreshHeroRuneHash(BaseData::json2info<WorldWarRuneData::SetRuneInfo>(boost::json::parse(c.answer)));
        EXPECT_EQ(worn(5), c.first) << c.answer;
        EXPECT_EQ(worn(6), c.second) << c.answer;
    }
}

TEST_F(RuneTest, WhatIsRecastBelongsToTheRune) {
    hub->worldRunes->showRunePanel(RunePanel::Ecm);
    const std::string full = R"("sysid": 101, "enchant": 3, "pro_ex": {"1": {"prop": "hp", "value": 1, "quality": 2},
        "2": {"prop": "hp", "value": 2, "quality": 2}, "3": {"prop": "hp", "value": 3, "quality": 2}}})";
    told(R"({"id": 1, )" + full + R"(, {"id": 2, )" + full);
    auto& panel = page<RuneEcmPanel>("panel2");
    panel.wingsBtn[2].tap();
    panel.tap(2);
    EXPECT_EQ(panel.halo->node().rest(), panel.wings[0].node().rest()) << "the first, until another one is chosen";
    panel.tap(1);
    panel.btnEcm->tap();
    EXPECT_EQ(asked(), R"(WorldWar.recastRune {"id":1,"pos":3})");
    client.reply("WorldWar.recastRune", R"({"id": 1, "pos": 3, )" + full);
    client.step(.6);
    panel.btnEcm->tap();
    EXPECT_EQ(sent("WorldWar.recastRune"), 1) << "whoever is in a hurry first sees what has come of it";
    EXPECT_FALSE(panel.moves->playing());
    panel.btnEcm->tap();
    EXPECT_EQ(sent("WorldWar.recastRune"), 2);
    EXPECT_EQ(asked(), R"(WorldWar.recastRune {"id":1,"pos":3})");
    client.reply("WorldWar.recastRune", R"({"id": 1, )" + full);
    client.step(3);
    panel.btnEcm->tap();
    EXPECT_EQ(asked(), R"(WorldWar.recastRune {"id":1,"pos":1})") << "the server names the next place";
}

TEST_F(RuneTest, EachStepHasItsPrice) {
    hub->worldRunes->showRunePanel(RunePanel::Ecm);
    const std::pair<int, const char*> enchantments[] = {{0, "3"}, {1, "7"}, {2, "7"}, {3, "5"}};
    for (auto& [had, price] : enchantments) {
        told(R"({"id": 1, "sysid": 101, "enchant": )" + std::to_string(had) + "}");
        EXPECT_EQ(client.numbers("panel2/btnEcm/constTxt"), price) << had << "; the last one is a recast";
    }
    hub->worldRunes->showRunePanel(RunePanel::Dev);
    struct {
        int step;
        const char *copies, *price;
        int offered;
    } evolutions[] = {{0, "", "0/1", 0}, {0, R"(, {"id": 2, "sysid": 101})", "1/1", 1},
        {1, R"(, {"id": 2, "sysid": 101})", "1/2", 1},
        {1, R"(, {"id": 2, "sysid": 101}, {"id": 3, "sysid": 101})", "2/2", 2}};
    for (auto& c : evolutions) {
        told(R"({"id": 1, "sysid": 101, "upgrade": )" + std::to_string(c.step) + "}" + c.copies);
        client.press("panel3/list/#1");
        EXPECT_EQ(client.numbers("panel3/btnOpt/constTxt"), c.price);
        auto& panel = page<RuneDevPanel>("panel3");
        panel.btnOpt->tap();
        EXPECT_EQ(panel.runeDevSelectPanel->list->Length(), c.offered) << c.price;
        panel.runeDevSelectPanel->setActive(false);
    }
}

TEST_F(RuneTest, AreInOrderWhenTheyAreFilteredOrOneHasEvolved) {
    hub->worldRunes->showRunePanel(RunePanel::Dev);
    told(R"({"id": 4, "sysid": 102, "heroid": 5}, {"id": 2, "sysid": 101}, {"id": 3, "sysid": 101})");
    auto& panel = page<RuneDevPanel>("panel3");
    panel.list->used = true;
    told(R"({"id": 4, "sysid": 102}, {"id": 2, "sysid": 101}, {"id": 3, "sysid": 101, "upgrade": 1, "heroid": 5})");
    EXPECT_EQ(panel.list->row(0)->upTxt->text(), "") << "the rows keep their places";
    panel.otherPanel->onChange();
    EXPECT_EQ(panel.list->row(0)->upTxt->text(), "+1") << "until the list is filtered";
    told(R"({"id": 4, "sysid": 102, "heroid": 5}, {"id": 2, "sysid": 101}, {"id": 3, "sysid": 101})");
    panel.tap(2);
    panel.btnOpt->tap();
    panel.runeDevSelectPanel->tap(3);
    EXPECT_EQ(panel.runeDevSelectPanel->list->rows()[0]->node().dress.look, "paperGold") << "one sees what is eaten";
    panel.runeDevSelectPanel->btnOk->tap();
    EXPECT_EQ(asked(), R"(WorldWar.upgradeRune {"id":2,"data":"3"})");
    client.reply("WorldWar.upgradeRune", R"({"id": 2, "sysid": 101, "upgrade": 1})", R"({"rune": {"delete": [3]}})");
    client.step(4);
    EXPECT_EQ(panel.list->row(0)->upTxt->text(), "+1") << "before the worn one";
}

TEST_F(RuneTest, NothingIsBrokenDownBeforeItsYieldIsKnown) {
    hub->worldRunes->showRunePanel(RunePanel::Dec);
    told(R"({"id": 1, "sysid": 101}, {"id": 2, "sysid": 102}, {"id": 3, "sysid": 101, "heroid": 5})");
    auto& panel = page<RuneDecPanel>("panel4");
    panel.tap(1);
    panel.tap(2);
    EXPECT_FALSE(panel.btnDec->enabled);
    client.reply("WorldWar.resolveRes", R"({"res": "3:enchant_stone:4"})");
    client.reply("WorldWar.resolveRes", R"({"res": "3:enchant_stone:9"})");
    client.step(.5);
    EXPECT_TRUE(panel.btnDec->enabled);
    EXPECT_EQ(panel.enchant_stoneTxt->text(), "9");
    panel.tap(2);
    panel.tap(2); // the player chooses it after all
    client.reply("WorldWar.resolveRes", R"({"res": "3:enchant_stone:4"})");
    client.step(.5);
    EXPECT_EQ(panel.enchant_stoneTxt->text(), "9");
    panel.btnDec->tap();
    client.step(.5);
    Dialog->okBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.resolveRune {"id":"1,2"})");
    client.refuse("WorldWar.resolveRune", "no");
    client.step(.1);
    panel.tap(1);
    panel.tap(2);
    client.reply("WorldWar.resolveRes", R"({"res": "3:enchant_stone:5"})");
    EXPECT_EQ(asked(), R"(WorldWar.resolveRes {"id":""})") << "each choice is weighed, also an empty one";
}

TEST_F(RuneTest, APreciousOneIsLetGoAtTheSecondTap) {
    hub->worldRunes->showRunePanel(RunePanel::Dec);
    told(R"({"id": 1, "sysid": 101}, {"id": 2, "sysid": 101, "enchant": 1}, {"id": 3, "sysid": 101, "upgrade": 1})");
    auto& panel = page<RuneDecPanel>("panel4");
    auto tap = [&](int row) {
        auto& touches = client.process.touches();
        const Vec2 at = panel.list->row(row)->node().onCanvas();
        touches.press(at);
        client.step();
        touches.release(at);
        client.step(.1);
    };
    auto lot = [&](int id) { return panel.stateOf(rune(id)); };
    constexpr double pause = 1;
    tap(1);
    tap(1);
    EXPECT_EQ(lot(2), RuneDecItem::Startled) << "a quick double tap is one";
    client.step(pause);
    tap(0);
    EXPECT_EQ(lot(1), RuneDecItem::Chosen) << "nobody holds a plain one";
    EXPECT_EQ(lot(2), RuneDecItem::Guarded) << "who taps elsewhere has thought better of it";
    tap(1);
    client.step(pause);
    tap(1);
    EXPECT_EQ(lot(2), RuneDecItem::Chosen);
    for (auto* stones : {"2", "9"}) // for the first rune, and for both
        client.reply("WorldWar.resolveRes", R"({"res": "3:enchant_stone:)" + std::string(stones) + R"("})");
    client.step(.5);
    panel.btnDec->tap();
    client.step(.5);
    EXPECT_EQ(client.text("DialogManager/context"), "2 枚符文里有 1 枚很珍贵，分解后无法找回，确定换成 9 颗附魔石吗？");
}

TEST_F(RuneTest, AStoneThatIsReadyAsksOnce) {
    hub->worldRunes->showWorkShopPanel();
    EXPECT_FALSE(hub->worldRunes->wow3WorkshopPanel->actBtn->isActive()) << "nobody knows yet which ones are open";
    client.reply("WorldWar.tech", "{}");
    const std::string end = std::to_string(Data->role->now() + 5);
    client.reply("WorldWar.workshop", R"({"max": 2, "list": [{"slot": 1, "type": 1, "expire": )" + end +
                                          R"(}, {"slot": 1, "expire": 9, "done": 1}]})");
    client.step(1);
    auto& items = hub->worldRunes->wow3WorkshopPanel->items;
    EXPECT_EQ(items[0].state, Wow3WorkshopItem::Making) << "the first one counts";
    EXPECT_EQ(items[1].state, Wow3WorkshopItem::Empty);
    EXPECT_EQ(items[2].state, Wow3WorkshopItem::Locked);
    const long before = sent("WorldWar.workshop");
    client.step(8);
    EXPECT_EQ(sent("WorldWar.workshop"), before + 1);
}

TEST_F(RuneTest, WhoClosesTheRecipesSeesTheWorkshopAsItIsNow) {
    hub->worldRunes->showWorkShopPanel();
    client.reply("WorldWar.tech", "{}");
    client.reply("WorldWar.workshop", R"({"max": 1})");
    client.step(2);
    auto& workshop = hub->worldRunes->wow3WorkshopPanel;
    for (bool makes : {false, true}) {
        workshop->actBtn->tap();
        client.step(1);
        const long before = sent("WorldWar.workshop");
        workshop->wow3WorkshopFormula->node().find(makes ? "btnMake" : "btnClose")->get<Button>()->tap();
        if (makes) client.reply("WorldWar.makeRune", R"({"slot": 1, "expire": 5000})");
        EXPECT_EQ(sent("WorldWar.workshop"), before + 1) << makes;
        EXPECT_EQ(asked(), "WorldWar.income") << makes;
        client.reply("WorldWar.workshop", R"({"max": 1})");
        client.step(2);
    }
    workshop->wow3WorkshopFormula->btn[1].tap();
    hub->worldRunes->hideWorkShopPanel();
    hub->worldRunes->showWorkShopPanel();
    workshop->wow3WorkshopFormula->show(1);
    EXPECT_EQ(workshop->wow3WorkshopFormula->btn.chosen(), 1) << "the recipe stays";
}

TEST_F(RuneTest, OneThatWasTakenOutLeavesNothingInTheSky) {
    hub->worldRunes->showWorkShopPanel();
    client.reply("WorldWar.tech", "{}");
    auto& workshop = hub->worldRunes->wow3WorkshopPanel;
    for (bool hurries : {false, true}) {
        SCOPED_TRACE(hurries);
        client.reply("WorldWar.workshop", R"({"max": 1, "list": [{"slot": 1, "type": 1, "expire": 9, "done": 1}]})");
        client.step(2);
        workshop->actBtn->tap();
        client.reply("WorldWar.pickRune", R"({"slot": 1})", R"({"give": "7:101:1"})");
        client.step(1.5);
        EXPECT_TRUE(workshop->rune->isActive());
        EXPECT_FALSE(client.shows("AwardGivePanel"));
        hurries ? workshop->actBtn->tap() : client.step(4);
        EXPECT_FALSE(workshop->rune->isActive());
        client.step(1);
        EXPECT_TRUE(client.shows("AwardGivePanel"));
        client.press("AwardGivePanel/black");
        EXPECT_EQ(workshop->items[0].state, Wow3WorkshopItem::Empty);
    }
    EXPECT_EQ(sent("WorldWar.pickRune"), 2);
}

TEST_F(RuneTest, ALateRuneComesOutOfItsOwnStone) {
    hub->worldRunes->showWorkShopPanel();
    client.reply("WorldWar.tech", "{}");
    client.reply("WorldWar.workshop",
        R"({"max": 2, "list": [{"slot": 1, "type": 1, "expire": 9, "done": 1}, {"slot": 2, "type": 1, "expire": 5000}]})");
    client.step(2);
    auto& workshop = hub->worldRunes->wow3WorkshopPanel;
    workshop->actBtn->tap();
    workshop->turnTo(2);
    client.reply("WorldWar.pickRune", R"({"slot": 1})", R"({"give": "7:101:1"})");
    client.step(1.5);
    EXPECT_EQ(workshop->items[0].state, Wow3WorkshopItem::Empty);
    EXPECT_EQ(workshop->items[1].state, Wow3WorkshopItem::Making);
}

TEST_F(RuneTest, TheStoneForWhichWasAskedIsHurried) {
    hub->worldRunes->showWorkShopPanel();
    client.reply("WorldWar.tech", "{}");
    client.reply("WorldWar.workshop",
        R"({"max": 2, "list": [{"slot": 1, "type": 1, "expire": 5000}, {"slot": 2, "type": 1, "expire": 5000}]})");
    client.step(2);
    auto& workshop = hub->worldRunes->wow3WorkshopPanel;
    EXPECT_EQ(workshop->actTxt->text(), "50 钻石立即完成") << "there is no hourglass";
    workshop->actBtn->tap();
    client.step(.5);
    workshop->turnTo(2); // as if that stone had just been finished
    client.step(1);
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(WorldWar.speedRune {"slot":1,"gold":1})");
}

TEST_F(RuneTest, ResearchMakesThemSoonerAndItsLastStepLengthensAnHourglass) {
    design(
        R"({"setting": [{"name": "wow_rune_time_1", "value": "1000"}, {"name": "wow_rune_accelerate_time", "value": "3600"}],
        "wow_city_science": [{"id": 20, "level_max": 4}],
        "wow_city_science_level": [{"id": 11901, "level": 1, "type_value_1": "15"},
            {"id": 12003, "level": 3, "type_value_2": "10"}, {"id": 12004, "level": 4, "type_value_2": "50"}]})");
    struct {
        const char* known;
        int seconds, minutes; // that it takes to make one, and that an hourglass saves
    } cases[] = {{"", 1000, 60}, {R"({"id": 19, "level": 1}, {"id": 20, "level": 3})", 850, 60},
        {R"({"id": 20, "level": 4})", 1000, 90}};
    hub->worldRunes->showWorkShopPanel();
    for (auto& c : cases) {
        client.reply("WorldWar.tech", R"({"list": [)" + std::string(c.known) + "]}");
        EXPECT_EQ(Workshop::makingTime(1), c.seconds) << c.known;
        EXPECT_EQ(Workshop::hurryMinutes(), c.minutes) << c.known;
    }
}

TEST_F(RuneTest, OpenFromTheTownWithTheMapBehindThem) {
    hub->worldMap->hideWorldWarPanel();
    auto& town = *hub->town->indexPanel.get();
    Data->role->wow_open = 0;
    EXPECT_FALSE(town.showPanelByMenu("RuneEcmPanel")) << "the world war is closed";
    Data->role->wow_open = 1;
    EXPECT_TRUE(town.showPanelByMenu("RuneEcmPanel"));
    client.step(.1);
    EXPECT_EQ(hub->worldRunes->runePanel->tab(), RunePanel::Ecm);
    hub->worldRunes->runePanel.leave();
    EXPECT_TRUE(hub->worldMap->worldWarPanel.visible());
}

// --- against the practice side ---

struct PracticeRunes : PracticeTest {};

TEST_F(PracticeRunes, StayWithThePlayerWhenTheirHeroLeaves) {
    enter(9);
    expect({{"RoleHero.sell", {{"pid", 5002}}, "change.rune.update.1.heroid", "0"}});
}

TEST_F(PracticeRunes, FromTheWorkshopToAnEnchantedHero) {
    enter(9);
    expect({
        {"WorldWar.tips", {}, "data.rune", "1"},
        {"WorldWar.tips", {}, "data.factory", "1"},
        {"WorldWar.workshop", {}, "data.list.0.done", "1"},
        {"WorldWar.pickRune", {{"slot", 2}}, "error", "符文还没有完成"},
        {"WorldWar.pickRune", {{"slot", 1}}, "change.give", "7:401:1"},
        {"WorldWar.tips", {}, "data.factory", "0"},
        {"WorldWar.makeRune", {{"slot", 4}, {"type", 1}}, "error", "这块石头还不能用"},
        {"WorldWar.makeRune", {{"slot", 1}, {"type", 1}}, "change.hinotama", "280"},
        {"WorldWar.speedRune", {{"slot", 1}}, "data.done", "1"},
        {"WorldWar.speedRune", {{"slot", 2}, {"gold", 1}}, "data.done", "1"},
        // the last one of a suit
        {"WorldWar.setRune", {{"type", 1}, {"heroid", 5002}, {"pos", 4}, {"id", 18}}, "data.oldid", "0"},
        {"RoleHero.getHeros", {}, "data.list.5002.rune_suit.10001", "2"},
        {"WorldWar.setRune", {{"type", 1}, {"heroid", 5003}, {"pos", 1}, {"id", 1}}, "data.oldheroid", "5002"},
        {"WorldWar.getHeroRune", {}, "data.list.5002.slot.1", "8"},
        {"RoleHero.getHeros", {}, "data.list.5002.rune_suit.10001", "1"},
        {"WorldWar.enchantRune", {{"id", 18}}, "data.enchant", "1"},
        {"WorldWar.recastRune", {{"id", 18}, {"pos", 2}}, "error", "这里还没有附魔"},
        {"WorldWar.recastRune", {{"id", 18}, {"pos", 1}}, "data.pos", "1"},
        {"WorldWar.upgradeRune", {{"id", 19}, {"data", "20,20"}}, "error", "已经不在了"},
        {"WorldWar.upgradeRune", {{"id", 19}, {"data", "20"}}, "data.upgrade", "1"},
        {"WorldWar.resolveRune", {{"id", "21,1"}}, "error", "还有英雄戴着它"},
        {"WorldWar.resolveRune", {{"id", "21"}}, "change.rune.delete", "[21]"},
    });
}

} // namespace
