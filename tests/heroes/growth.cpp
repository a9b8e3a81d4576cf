// The growth pages of heroes: what they promise, what they need, and which hero an answer refers to.
#include "core/tools/StringUtil.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "heroes/HerosPanel.h"
#include "heroes/MagicData.h"
#include "heroes/growth/HeroStoneMergyPanel.h"
#include "hub/HubRows.h"
#include "hub/HubTest.h"
#include "hub/guide/GuideManager.h"
#include "items/BagData.h"
#include "items/EquipData.h"

namespace {

constexpr std::string_view growth = R"({
    "setting": [{"name": "hero_to_bag_level", "value": "1"}, {"name": "goblin_shop_reset_time", "value": "12"}, {"name": "hero_collect_alert_level", "value": "99"},
        {"name": "food_alert_num", "value": "9"}, {"name": "hero_num_alert_level", "value": "99"},
        {"name": "hero_exp_piece_list", "value": "cake,pie"}, {"name": "hero_upgrade_max", "value": "5:2"},
        {"name": "hero_default_level_max", "value": "60"}, {"name": "sp_weapon_awake_max", "value": "2"},
        {"name": "sp_weapon_material_item", "value": "soul"}, {"name": "weapon_type_main_multi", "value": "150"}],
    "hero_info": [{"uid": 1, "name": "晨", "model": "saber", "appraise": 5, "weapon_type": 1, "job": 1, "atk": 100, "hp": 500,
            "hero_card": "card", "hero_skill_1": 1, "hero_skill_2": 2, "sp_weapon_type": 1, "weapon": "晓"},
        {"uid": 2, "name": "夜", "model": "miya", "appraise": 5, "weapon_type": 1, "hero_card": "card", "hero_skill_1": 1}],
    "skill_info": [{"id": 1, "name": "斩", "icon": "gem", "desc": "斩"}, {"id": 2, "name": "刺", "icon": "gem", "desc": "刺"}],
    "hero_exp": [{"level": 2, "exp": "100"}, {"level": 3, "exp": "200"}, {"level": 4, "exp": "300"}, {"level": 5, "exp": "0"}],
    "hero_cap_level": [{"level": 1, "cap_rate": "100"}, {"level": 2, "cap_rate": "115"}, {"level": 3, "cap_rate": "130"}],
    "hero_upgrade": [{"id": 1, "hero_appraise": 5, "level": 1, "card_num": 1, "extra_req": "2:coin:500", "effect": "atk:10;hp:50",
        "level_cap": 5, "effect_rate": 8, "wow_speed_sp": "3", "wow_power_sp": "12"},
        {"id": 2, "hero_appraise": 5, "level": 2, "card_num": 3, "extra_req": "2:coin:700", "effect": "atk:30;hp:90", "level_cap": 7, "effect_rate": 9, "wow_speed_sp": "5", "wow_power_sp": "20"}],
    "hero_level_bonus": [{"id": 1, "level_req": 3, "num_req": 1, "bonus_rate": 5}, {"id": 2, "level_req": 4, "num_req": 2, "bonus_rate": 11}],
    "hero_awake": [{"id": 1, "appraise": 5, "weapon_type": 1, "star_level": 1, "star_step": 1, "open_skill": 2,
        "stone_1": "3:ruby:2", "stone_2": "3:ruby2:1", "stone_3": "3:ruby:2", "stone_4": "3:ruby:2", "stone_5": "3:ruby:2"}],
    "hero_awake_level": [{"id": 1, "appraise": 5, "weapon_type": 1, "level_up_num": 3}],
    "hero_awake_merge": [{"id": "ruby2", "material_req": "3:ruby:1", "gold_req": "2:coin:10"},
        {"id": "ruby3", "material_req": "3:ruby2:1", "gold_req": "2:coin:30"}],
    "hero_sp_weapon_type": [{"type": 1, "name": "剑", "effect_1": "atk:5", "req_1": "3:soul:2;3:ruby:1", "effect_2": "atk:9",
        "req_2": "3:soul:9;3:ruby:1"}],
    "hero_sp_weapon_level": [{"level": 1, "effect_rate": 5, "awake_level": 1, "num_5": 3, "coin_num_5": 100}],
    "weapon_type_info": [{"id": 1, "representative": "1"}],
    "weapon_type_bonus": [{"id": 1, "req_id": "soul", "effect_base": "atk:25"}, {"id": 2, "req_id": "ruby", "effect_base": "hp:20;atk:4;def:4;crit:4;hit:6"}],
    "weapon_type_level": [{"level": 1, "multi_percent": 150}, {"level": 2, "req_num": 3, "multi_percent": 200}],
    "weapon_type_change": [{"id": 1, "type": 1, "name": "剑客", "condition": 1, "icon": "gem", "model": "saber"},
        {"id": 2, "type": 1, "name": "剑豪", "condition": 20, "icon": "gem", "model": "saber"},
        {"id": 3, "type": 1, "name": "剑圣", "condition": 50, "icon": "gem", "model": "saber"}],
    "treasure_formation": [{"id": 1, "name": "甲", "source_list": "treasure_1,treasure_2", "hero_appraise": 3, "effect": "atk:5", "color": "蓝"},
        {"id": 2, "name": "乙", "source_list": "treasure_3", "hero_appraise": 3, "effect": "atk:9", "color": "紫"}],
    "item_info": [{"id": "cake", "type": 10, "kind": 2, "icon": "bread", "effect_base": 60}, {"id": "pie", "type": 10, "kind": 2, "icon": "bread", "effect_base": 500},
        {"id": "card", "type": 4, "icon": "saber", "appraise": 5}, {"id": "coin", "type": 7, "name": "金币", "icon": "coin"},
        {"id": "ruby", "type": 5, "name": "红石", "icon": "gem", "appraise": 2}, {"id": "ruby2", "type": 5, "name": "大红石", "icon": "gem", "appraise": 3},
        {"id": "ruby3", "type": 5, "icon": "gem", "appraise": 4, "use_level": 28, "dungeon_id": "1,3"},
        {"id": "soul", "type": 5, "name": "灵", "icon": "gem", "appraise": 2},
        {"id": "treasure_1", "type": 5, "icon": "gem"}, {"id": "treasure_2", "type": 5, "icon": "gem"}, {"id": "treasure_3", "type": 5, "icon": "gem"}]
})";

struct Growth : HubTest {
    void SetUp() override {
        makeScene(growth);
        enter(R"({"role_name":"艾琳","level":28,"quality":4,"coin":200000,"fight_max":2})");
        bag(R"("1":{"id":1,"sysid":"cake","num":30},"2":{"id":2,"sysid":"ruby","num":3},"3":{"id":3,"sysid":"card","num":1},"4":{"id":4,"sysid":"soul","num":2})");
        heroes(
            R"("7":{"pid":7,"sysid":1,"name":"晨","pos":1,"quality":5,"level":1,"level_max":4,"cpi":100,"atk":100,"skill_level":1,"open_skill":1,"wake_cpi":31,"skill_cpi":4},
            "8":{"pid":8,"sysid":2,"name":"夜","pos":2,"quality":5,"level":1,"level_max":4,"cpi":90,"skill_level":1,"level_bonus_cpi":44})");
        Data->hero->gemTip.update(0);
    }
    static JsonValue list(std::string_view of) {
        return boost::json::parse(R"({"max":50,"list":{)" + std::string(of) + "}}");
    }
    void bag(std::string_view items) { Data->bag->initData(list(items)); }
    void heroes(std::string_view all) { client.reply("RoleHero.getHeros", boost::json::serialize(list(all))); }
    void open(int tab) {
        hub->heroes->showHerosPanel(tab);
        client.step();
    }
    void hold(std::string_view path, double seconds) {
        auto* button = client.at(path).get<Button>();
        button->onHold(true);
        client.step(seconds);
        button->onHold(false);
        client.step();
    }
    static std::string changed(std::string_view hero) { return R"({"heros":{"update":{)" + std::string(hero) + "}}}"; }
};

TEST_F(Growth, AMealIsSeenBeforeTheServerHearsOfIt) {
    open(HerosPanel::Experience);
    hold("panel2/foodBtn1", 1); // two cakes of 60 experience each, then a new level gets its pause
    EXPECT_EQ(asked(), R"(RoleHero.addexp {"pid":7,"sysid":"cake","num":2})");
    EXPECT_EQ(client.text("panel2/heroNameTxt1") + " " + client.text("panel2/expTxt"), "Lv.2 20/200");
    EXPECT_TRUE(client.text("panel2/nameTxt").ends_with("Lv.2"));
    EXPECT_EQ(Data->hero->getHeroInfo(7)->level, 1) << "only the server raises a hero";
    hold("panel2/foodBtn1", .42); // while the first meal waits for its answer
    EXPECT_EQ(sent("RoleHero.addexp"), 1);
    EXPECT_EQ(client.text("panel2/foodBtn1/hasTxt"), "26");
    client.reply("RoleHero.addexp", "{}",
        R"({"items":{"update":{"1":{"id":1,"sysid":"cake","num":28}}},"heros":{"update":{"7":{"pid":7,"sysid":1,"pos":1,"quality":5,"level":2,"level_max":4,"exp":20}}}})");
    EXPECT_EQ(asked(), R"(RoleHero.addexp {"pid":7,"sysid":"cake","num":2})");
    EXPECT_EQ(client.text("panel2/foodBtn1/hasTxt"), "26");
    client.refuse("RoleHero.addexp", "不吃了");
    EXPECT_EQ(client.text("panel2/heroNameTxt1") + " " + client.text("panel2/expTxt"), "Lv.2 20/200");
    EXPECT_EQ(client.text("panel2/foodBtn1/hasTxt"), "28");

    hold("panel2/foodBtn1", 4); // up to the hero's highest level
    EXPECT_EQ(client.text("panel2/heroNameTxt1"), "Lv.4");
    EXPECT_EQ(asked(), R"(RoleHero.addexp {"pid":7,"sysid":"cake","num":8})");
    hold("panel2/foodBtn2", .1);
    EXPECT_EQ(sent("RoleHero.addexp"), 3);

    client.reply("RoleHero.addexp", "{}",
        changed(R"("7":{"pid":7,"sysid":1,"pos":1,"quality":5,"level":1,"level_max":4})"));
    hold("panel2/foodBtn1", .2);
    EXPECT_EQ(asked(), R"(RoleHero.addexp {"pid":7,"sysid":"cake","num":1})") << "a tap is one meal";
    client.reply("RoleHero.addexp", "{}",
        changed(R"("7":{"pid":7,"sysid":1,"pos":1,"quality":5,"level":1,"level_max":4})"));
    Data->role->level = 2;
    hold("panel2/foodBtn1", 4);
    EXPECT_EQ(client.text("panel2/heroNameTxt1"), "Lv.2") << "who has caught up with the player waits for the next tap";
    EXPECT_TRUE(client.toasts().back().ends_with("已经2级了，再按一次就接着吃"));
}

TEST_F(Growth, WhoHasJustJoinedIsSeenToWait) {
    auto stand = [this](const char* pos) {
        client.reply("RoleTeam.sethero", "{}",
            changed(R"("7":{"pid":7,"sysid":1,"name":"晨","quality":5,"level":1,"skill_level":1,"pos":)" +
                    std::string(pos) + "}"));
    };
    bag(R"("2":{"id":2,"sysid":"ruby","num":20},"4":{"id":4,"sysid":"soul","num":2})");
    stand("0");
    open(HerosPanel::Formation);
    stand("1");
    for (int tab : {HerosPanel::Stones, HerosPanel::Weapon}) {
        open(tab);
        EXPECT_TRUE(client.shows("panel" + std::to_string(tab + 1) + "/row/#1/tip")) << tab;
    }
    EXPECT_FALSE(Data->hero->stoneTip || Data->hero->gemTip) << "the doors have been seen";
}

TEST_F(Growth, NobodyIsRemindedOfAMealThatLiftsNoOne) {
    JsonObject tables = boost::json::parse(growth).as_object();
    tables["hero_exp"] = boost::json::parse(R"([{"level": 2, "exp": "700"}])");
    design(boost::json::serialize(tables));
    auto meal = std::ranges::find(hub->rows().menus(), "HerosPanel_ExpPanel", &MenuRow::name);
    for (int cakes : {11, 12}) { // each of them brings 60
        bag(R"("1":{"id":1,"sysid":"cake","num":)" + std::to_string(cakes) + "}");
        EXPECT_EQ(meal->runs(), cakes == 12);
    }
}

TEST_F(Growth, TheTutorialLetsEachHeroEat) {
    JsonObject tables = boost::json::parse(growth).as_object();
    tables["guide"] = boost::json::parse(R"([{"id": 22004, "next_id": 22009, "click": 1, "desc": "吃"},
        {"id": 22009, "next_id": 22010, "click": 1, "desc": "下一位"}, {"id": 22010, "next_id": 22005, "click": 1, "desc": "还有一位"},
        {"id": 22005, "click": 1, "desc": "走"}])");
    design(boost::json::serialize(tables));
    Data->role->level = 2;
    bag(R"("1":{"id":1,"sysid":"pie","num":9})");
    hub->heroes->herosPanel.load().choose(8); // whoever was chosen first
    open(HerosPanel::Experience);
    hub->guide->showGuide(22004);
    std::string fed;
    for (int meal = 0; meal < 2; ++meal) {
        client.step(1);
        fed += std::to_string(hub->heroes->herosPanel->hero()) + " ";
        hold("panel2/foodBtn2", 1);
        EXPECT_TRUE(client.toasts().back().ends_with("吃饱了，松手吧")) << "the next press feeds somebody else";
        hub->guide->checkNext();
    }
    EXPECT_EQ(fed, "8 7 ");
    client.step(1);
    EXPECT_EQ(client.text("GuidePanel/msgBox/msgTxt"), "走") << "nobody else is hungry";
}

TEST_F(Growth, ANewLevelIsCelebratedAboveTheOneWhoHasEaten) {
    bag(R"("1":{"id":1,"sysid":"pie","num":9})");
    open(HerosPanel::Experience);
    hold("panel2/foodBtn2", .1);
    EXPECT_TRUE(client.shows("panel2/levelUpSign"));
    client.press("panel2/row/#2");
    EXPECT_FALSE(client.shows("panel2/levelUpSign"));
}

TEST_F(Growth, AMealPromisesNoMorePowerThanItBrings) {
    bag(R"("1":{"id":1,"sysid":"pie","num":1})");
    heroes(
        R"("7":{"pid":7,"sysid":1,"pos":1,"quality":5,"level":1,"level_max":4,"level_cpi":2098,"level_next_cpi":2413})");
    open(HerosPanel::Experience);
    hold("panel2/foodBtn2", .1);
    EXPECT_EQ(client.text("panel2/heroNameTxt1"), "Lv.3");
    EXPECT_EQ(client.numbers("panel2/cpiTxt1"), "2727") << "130 % of 2098";
}

TEST_F(Growth, AHandfulOfFoodLastsAndHundredsAreEatenInSeconds) {
    JsonObject tables = boost::json::parse(growth).as_object();
    auto& levels = tables["hero_exp"].emplace_array();
    for (int level = 2; level <= 61; ++level)
        levels.push_back({{"level", level}, {"exp", std::to_string(3 * level * level)}});
    design(boost::json::serialize(tables));
    struct {
        int pies, player, hero; // the levels at the beginning
        double seconds;
        const char* becomes;
    } cases[] = {
        {14, 80, 1, 3, "Lv.12"},
        {1000, 80, 1, 7, "Lv.60"},
        {1000, 80, 1, .15, "Lv.7"}, // a tap is one pie, also if that brings levels
        {1000, 30, 1, 7, "Lv.30"},  // who has caught up with the player waits
        {1000, 30, 30, 7, "Lv.60"},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.becomes);
        Data->role->level = c.player;
        bag(R"("1":{"id":1,"sysid":"pie","num":)" + std::to_string(c.pies) + "}");
        heroes(R"("7":{"pid":7,"sysid":1,"pos":1,"quality":5,"level_max":60,"level":)" + std::to_string(c.hero) + "}");
        open(HerosPanel::Experience);
        hold("panel2/foodBtn2", c.seconds);
        EXPECT_EQ(client.text("panel2/heroNameTxt1"), c.becomes);
        client.refuse("RoleHero.addexp", "不吃了");
        hub->heroes->hideHerosPanel();
    }
}

TEST_F(Growth, AnAnswerIsAboutTheHeroWhoWasAskedFor) {
    client.reply("RoleWake.getinfo", "{}"); // comes with each sign-in
    open(HerosPanel::Evolution);
    EXPECT_EQ(client.text("panel4/countTxt"), "1/1");
    EXPECT_FALSE(client.shows("panel4/row/#1/tip")) << "the page tells it";
    EXPECT_TRUE(client.shows("panel4/row/#2/tip"));
    client.press("panel4/okBtn");
    EXPECT_EQ(asked(), R"(RoleUpgrade.start {"pid":7})");
    hub->heroes->herosPanel->choose(8);
    open(HerosPanel::Evolution);
    client.reply("RoleUpgrade.start", "{}",
        changed(
            R"("7":{"pid":7,"sysid":1,"name":"晨","mod":"saber","pos":1,"quality":5,"level":1,"upgrade_level":1,"cpi":130})"));
    client.step(1);
    EXPECT_EQ(client.text("panel4/success/band/titleTxt"), "晨 进化 +1");
    EXPECT_EQ(client.text("panel4/success/band/gainTxt"), "+30");
    EXPECT_EQ(client.text("panel4/nameTxt"), "夜  Lv.1") << "the selection stays";
    open(HerosPanel::Stones);
    client.reply("RoleWake.getinfo", "{}");
    EXPECT_EQ(Data->hero->evolutionTip, 0) << "the player has seen who else can evolve";
}

TEST_F(Growth, AnAnswerForAClosedPageChoosesNobody) {
    client.reply("Quest.some", "{}", R"({"heros":{"create":{"9":{"pid":9,"sysid":2,"name":"星","pos":0}}}})");
    open(HerosPanel::Experience);
    hold("panel2/foodBtn1", .1);
    open(HerosPanel::Formation);
    hub->heroes->herosPanel->choose(9); // from the bench, whom only this page shows
    client.reply("RoleHero.addexp", "{}", changed(R"("7":{"pid":7,"sysid":1,"pos":1,"quality":5,"level":2})"));
    EXPECT_EQ(hub->heroes->herosPanel->hero(), 9);
    open(HerosPanel::Stones);
    client.reply("RoleWake.getinfo", "{}");
    client.press("panel3/autoBtn");
    open(HerosPanel::Formation);
    client.reply("RoleWake.auto", R"({"pid":7,"stones":{"s1":"ruby"}})");
    EXPECT_EQ(Data->hero->getHeroStone(7).stones.s1, "ruby");
}

TEST_F(Growth, EvolutionTellsTheNextStepAsFarAsThereIsOne) {
    struct {
        int step;
        const char* says;
        bool more;
    } cases[] = {{0, "0 +0 +130 +0 +0 +1 +170 +3 +12 65 +10 +50 +3 +12 +8% 1/1 500 0 0 1 90", true},
        {1, "+1 0 +1 +130 +3 +12 +2 +170 +5 +20 67 +20 +40 +2 +8 +9% 1/3 700 0 +1 0 1 90", true},
        {2, "+2 0 +2 +130 +5 +20 +2 +170 +5 +20 1/0 0 +2 0 1 90", false}};
    for (auto& c : cases) {
        client.reply("Quest.some", "{}",
            changed(
                R"("7":{"pid":7,"sysid":1,"pos":1,"quality":5,"upgrade_cpi":130,"upgrade_next_cpi":170,"upgrade_level":)" +
                std::to_string(c.step) + "}"));
        open(HerosPanel::Evolution);
        EXPECT_EQ(client.numbers("panel4"), c.says) << c.step;
        EXPECT_EQ(client.at("panel4/okBtn").touchArea()->enabled, c.more) << c.step;
        hub->heroes->hideHerosPanel();
    }
}

TEST_F(Growth, WhoIsGrownBringsABonusToAll) {
    auto grown = [&](int level, int bonus) {
        client.reply("RoleHero.addexp", "{}",
            changed(R"("7":{"pid":7,"sysid":1,"pos":1,"quality":5,"level_max":9,"level":)" + std::to_string(level) +
                    R"(,"level_bonus":)" + std::to_string(bonus) + "}"));
    };
    open(HerosPanel::Experience);
    hold("panel2/foodBtn1", .1);
    grown(2, 0);
    EXPECT_EQ(client.numbers("panel2/expWelfareBtn"), "");
    hold("panel2/foodBtn1", .1);
    grown(4, 1);
    EXPECT_EQ(client.numbers("panel2/expWelfareBtn"), "3");
    client.step(1);
    client.press("panel2/row/#2"); // the next hero is chosen before it is announced
    client.step(1);
    EXPECT_FALSE(client.shows("panel2/awardPanel"));
    client.step(1);
    EXPECT_EQ(client.numbers("panel2/awardPanel"), "1 3 +5% 2 4");
    client.step(1);
    client.press("panel2/awardPanel/black");
    client.press("panel2/expWelfareBtn");
    EXPECT_EQ(client.numbers("panel2/welfarePanel"), "4 1 2 4 5% 1 3 +44");
    EXPECT_TRUE(client.shows("panel2/welfarePanel/ranks/light1")) << "the next step asks for level 4";
    EXPECT_FALSE(client.shows("panel2/welfarePanel/ranks/light2"));
    open(HerosPanel::Evolution);
    grown(4, 2); // meanwhile
    open(HerosPanel::Experience);
    EXPECT_EQ(client.numbers("panel2/expWelfareBtn"), "4");
}

TEST_F(Growth, ADoorOpensForTheHeroOnWhoseCardItIs) {
    open(HerosPanel::Experience);
    hub->heroes->hideHerosPanel();
    hub->heroes->showHerosPanel(HerosPanel::Experience, 8);
    EXPECT_EQ(client.text("panel2/nameTxt"), "夜  Lv.1") << "not for the one who was chosen before";
    hub->heroes->hideHerosPanel();
    open(HerosPanel::Experience);
    EXPECT_EQ(client.text("panel2/nameTxt"), "晨  Lv.1") << "otherwise for the first of the formation";
}

TEST_F(Growth, SocketsTellWhatTheyNeed) {
    struct {
        const char *coin, *rubies;
        const char* socket;
        std::string says, opens;
    } cases[] = {
        {"200000", "2", "socket1", "可镶嵌 2/2", "wakePanel"},
        {"200000", "3", "socket2", "可合成 0/1", "mergyPanel"},
        {"100000", "3", "socket2", " 0/1", "mergyPanel"}, // merging costs more coins than that
        {"200000", "1", "socket1", " 1/2", "wakePanel"},
    };
    open(HerosPanel::Stones);
    EXPECT_EQ(client.numbers("panel3/cpiTxt"), "35") << "stars and skills";
    EXPECT_FALSE(client.shows("panel3/skills/box1/black"));
    EXPECT_TRUE(client.shows("panel3/skills/box2/black")) << "one skill is open";
    for (auto& c : cases) {
        SCOPED_TRACE(c.says);
        Data->role->coin = std::stoll(c.coin);
        bag(R"("2":{"id":2,"sysid":"ruby","num":)" + std::string(c.rubies) + "}");
        client.reply("RoleWake.getinfo", "{}");
        const bool can = c.rubies != std::string("1"); // the server merges stones for fewer coins, too
        EXPECT_EQ(client.at("panel3/autoBtn").touchArea()->enabled, can);
        std::string socket = "panel3/" + std::string(c.socket), tip = socket + "/tipTxt";
        EXPECT_EQ((client.shows(tip) ? client.text(tip) : "") + " " + client.text(socket + "/countTxt"), c.says);
        client.press(socket);
        EXPECT_TRUE(client.shows("panel3/" + c.opens));
        EXPECT_EQ(client.shows("panel3/wakePanel/awakeBtn"), c.says == cases[0].says) << "it can be fitted now";
        client.press("panel3/" + c.opens + "/closeBtn");
        client.step(.5);
    }
}

TEST_F(Growth, FiveStonesLightAStar) {
    open(HerosPanel::Stones);
    client.reply("RoleWake.getinfo", R"({"7":{"stones":{"s1":"ruby","s2":"ruby2","s3":"ruby","s4":"ruby"}}})");
    client.press("panel3/socket2");
    EXPECT_TRUE(client.shows("panel3/mergyPanel")) << "another one like the stone that is fitted";
    client.press("panel3/mergyPanel/closeBtn");
    client.step(.5);
    EXPECT_TRUE(client.shows("panel3/autoBtn"));
    Data->role->coin = 9000;
    client.press("panel3/autoBtn");
    EXPECT_EQ(asked(), R"(RoleWake.auto {"pid":7})");
    client.reply("RoleWake.auto",
        R"({"pid":7,"stones":{"s1":"ruby","s2":"ruby2","s3":"ruby","s4":"ruby","s5":"ruby"}})", R"({"coin":1000})");
    EXPECT_EQ(client.toasts().back(), "合成花了 8000 金币") << "the server has merged stones for it";
    client.press("panel3/row/#2");
    EXPECT_FALSE(client.shows("panel3/row/#1/tip")) << "by the new stones, not the old ones";
    client.press("panel3/row/#1");
    client.press("panel3/starBtn");
    client.reply("RoleWake.start", R"({"pid":7,"level":1})",
        changed(
            R"("7":{"pid":7,"sysid":1,"name":"晨","pos":1,"quality":5,"level":1,"wake_level":1,"star_step":1,"skill_level":1,"open_skill":2,"cpi":140})"));
    client.step(1);
    EXPECT_TRUE(client.shows("panel3/success")) << "a skill has opened";
    EXPECT_EQ(client.text("panel3/success/card/skillNameTxt"), "刺");
    EXPECT_EQ(client.text("panel3/row/#1/starLabel"), "★");
}

TEST_F(Growth, MaterialsThatCanBeMadeAreNotMissing) {
    open(HerosPanel::Stones);
    auto& panel = *client.at("panel3/mergyPanel").get<HeroStoneMergyPanel>();
    auto count = [&](int rubies) {
        bag(R"("2":{"id":2,"sysid":"ruby","num":)" + std::to_string(rubies) + "}");
        panel.show(ItemInfo::createItemInfoByBaseId("ruby3", 1));
        return panel.downCountTxt[0].text();
    };
    EXPECT_EQ(count(9), StringUtil::ofNeeded(0, 3, true));
    EXPECT_TRUE(panel.okBtn->enabled);
    EXPECT_NE(panel.costTxt->text().find("低一级"), std::string::npos) << "whose stones are used up";
    EXPECT_EQ(count(8), StringUtil::ofNeeded(0, 3, false));
    EXPECT_FALSE(panel.okBtn->enabled);
    for (int tap : {1, 2}) {
        client.press("mergyPanel/material1");
        EXPECT_TRUE(client.shows("mergyPanel/step2")) << tap;
        EXPECT_FALSE(client.shows("mergyPanel/step3")) << "a green stone is made of nothing";
    }
    for (int level : {27, 28}) {
        Data->role->level = level;
        count(8);
        EXPECT_EQ(client.shows("mergyPanel/limitTxt"), level == 27) << "it can be fitted from 28 on";
    }
    Data->role->rich_maxid = 2;
    client.press("mergyPanel/getBtn");
    EXPECT_EQ(asked(), R"(Rich.enter {"id":3})") << "the newest floor has it, too";
}

TEST_F(Growth, AWeaponIsWokenThenRaised) {
    open(HerosPanel::Weapon);
    client.step(1); // it has been seen
    EXPECT_EQ(client.text("panel5/awake/aItemBox1/countTxt"), "2/2");
    EXPECT_EQ(client.text("panel5/awake/awakeUpTxt"), "攻击+5 ↑\n");
    EXPECT_FALSE(client.shows("panel5/levelUp")) << "a level wants the first waking";
    const size_t parts = client.at("panel5").children().size();
    client.press("panel5/awake/awakeBtn");
    EXPECT_EQ(asked(), R"(Gem.wake {"heroid":7})");
    client.reply("Gem.wake", "{}", changed(R"("7":{"pid":7,"sysid":1,"pos":1,"quality":5,"gem_wake":1})"));
    EXPECT_EQ(client.numbers("panel5/levelUp"), "0 0% 5% 2/3 100");
    EXPECT_EQ(client.numbers("panel5/awake"), "1/2 +9 2/9 3/1");
    auto& finger = client.process.touches();
    finger.press(client.at("panel5/awake/awakeBtn").onCanvas());
    finger.release(client.at("panel5/awake/awakeBtn").onCanvas());
    EXPECT_EQ(asked(), R"(Gem.wake {"heroid":7})") << "a quick finger goes on with the next step";
    client.reply("Gem.wake", "{}",
        changed(R"("7":{"pid":7,"sysid":1,"pos":1,"quality":5,"gem_wake":2,"gem_level":1})"));
    EXPECT_EQ(client.numbers("panel5"), "0 +2 1 0 0 2 1 0 1 90");
    EXPECT_FALSE(client.shows("panel5/awake"));
    EXPECT_FALSE(client.shows("panel5/levelUp"));
    EXPECT_EQ(client.text("panel5/wakeTxt2"), "武器已经是最高等级");
    client.step(2);
    EXPECT_EQ(client.at("panel5").children().size(), parts) << "what has flown to the weapon is gone";
    open(HerosPanel::Formation);
    hub->heroes->herosPanel->choose(8);
    open(HerosPanel::Weapon);
    EXPECT_TRUE(client.shows("panel5/hasBtn")) << "who has none is shown where others are";
}

TEST_F(Growth, TheMainTypeCountsForMore) {
    hub->heroes->showMajorPanel();
    client.reply("RoleTeam.getWeaponTypes", R"({"master":1,"list":[{"type":1,"level":0,"cpi":1234}]})");
    client.step(1);
    EXPECT_EQ(client.text("HeroMajorPanel1/gains/cpiTxt"), "1851");
    EXPECT_TRUE(client.shows("HeroMajorPanel1/equip2/tipNum")) << "there are three rubies";
    bag(R"("2":{"id":2,"sysid":"ruby","num":2},"4":{"id":4,"sysid":"soul","num":2})");
    client.reply("RoleTeam.getWeaponTypes", R"({"master":1,"list":[{"type":1,"level":0,"cpi":1234}]})");
    EXPECT_FALSE(client.shows("HeroMajorPanel1/equip2/tipNum"));
    EXPECT_EQ(client.text("HeroMajorPanel1/gains/effect1"), "攻击 +37 → +50") << "what was never trained has level 1";
    EXPECT_EQ(client.text("HeroMajorPanel1/need/majorNeedTxt"), "灵 2/3");
    EXPECT_FALSE(client.at("HeroMajorPanel1/upBtn").touchArea()->enabled);
    bag(R"("4":{"id":4,"sysid":"soul","num":3})");
    client.reply("RoleTeam.getWeaponTypes", R"({"master":1,"list":[{"type":1,"level":0,"cpi":1234}]})");
    client.press("HeroMajorPanel1/upBtn");
    client.press("HeroMajorPanel1/equip2");
    EXPECT_EQ(client.numbers("HeroMajorPanel1/gains/effect1"), "+30 +9") << "the fifth value stands with the first";
    client.reply("RoleTeam.upWeaponType", R"({"type":1,"level":2,"cpi":2000})");
    EXPECT_EQ(client.text("HeroMajorPanel1/need/majorNeedTxt"), "已经炉火纯青");
    client.press("HeroMajorPanel1/smallCloseBtn");
    EXPECT_TRUE(client.shows("HerosPanel"));
}

TEST_F(Growth, AJobIsUnlockedAndTaken) {
    hub->heroes->showChangeMajorPanel(nullptr);
    client.reply("RoleHero.jobs", R"({"list":[1]})");
    EXPECT_TRUE(client.shows("ChangeMajorPanel/lockImg"));
    client.press("ChangeMajorPanel/lockBtn");
    EXPECT_EQ(asked(), R"(RoleHero.unlock {"id":2})");
    client.press("ChangeMajorPanel/item3"); // the player looks at another job
    client.reply("RoleHero.unlock", R"({"id":2})");
    EXPECT_EQ(client.text("ChangeMajorPanel/nameTxt"), "剑豪") << "the one that was unlocked is shown";
    EXPECT_TRUE(client.shows("ChangeMajorPanel/changeBtn"));
    for (int level : {49, 50}) {
        Data->role->level = level;
        client.press("ChangeMajorPanel/item3");
        EXPECT_EQ(client.at("ChangeMajorPanel/lockBtn").touchArea()->enabled, level == 50);
        EXPECT_EQ(client.numbers("ChangeMajorPanel/item3"), level == 50 ? "" : "50");
    }
    Data->hero->master = Data->hero->getHeroInfo(7);
    client.press("ChangeMajorPanel/item1");
    EXPECT_TRUE(client.shows("ChangeMajorPanel/nowTxt")) << "the present one";
    EXPECT_FALSE(client.shows("ChangeMajorPanel/changeBtn"));
    client.press("ChangeMajorPanel/item2");
    client.press("ChangeMajorPanel/changeBtn");
    client.reply("RoleHero.change", R"({"old":1})");
    client.step(1);
    EXPECT_EQ(client.text("changeOkPanel/kuang2/txt"), "剑豪");
}

TEST_F(Growth, TreasuresOpenStageByStage) {
    const char* dot = "IndexPanel/top/roleBtn/tipNum";
    client.reply("Magic.getinfo", "{}", R"({"magic":1})");
    EXPECT_TRUE(client.shows(dot));
    hub->heroes->showMagicAndProfilePanel();
    hub->showIndexPanel();
    EXPECT_FALSE(client.shows(dot)) << "the player has seen them";
    hub->heroes->showMagicAndProfilePanel();
    client.reply("Magic.getinfo", R"({"id":0,"list":{"treasure_1":1,"treasure_3":1,"odd":1}})");
    EXPECT_FALSE(client.at("magic/okBtn").touchArea()->enabled);
    EXPECT_FALSE(client.shows("magic/newLeftBtn") || client.shows("magic/newRightBtn"));
    EXPECT_EQ(client.text("magic/descTxt1"), "领队达到精英品质\n全队 攻击:5%");
    EXPECT_EQ(client.text("magic/descTxt2"), "全队 攻击:9%") << "it leaves the quality as it is";
    client.reply("Magic.getinfo", R"({"id":0,"list":{"treasure_1":1,"treasure_2":1,"treasure_3":1}})");
    client.press("magic/okBtn");
    EXPECT_EQ(asked(), R"(Magic.open {"id":1})");
    client.reply("Magic.open", R"({"id":1,"oldcpi":100,"newcpi":120})");
    EXPECT_EQ(client.text("magic/success/cpiTxt"), "100 → 120");
    EXPECT_EQ(Data->of<MagicData>().id, 2);
    client.step(1);
    client.press("magic/success/okBtn");
    client.step(.5);
    EXPECT_TRUE(client.shows("magic/newLeftBtn"));
    EXPECT_FALSE(client.shows("magic/success"));
    client.press("magic/newLeftBtn");
    EXPECT_EQ(client.numbers("MagicAndProfilePanel"), "1 2/2 5% 9%");
    EXPECT_TRUE(client.shows("magic/oranged"));
    EXPECT_FALSE(client.shows("magic/okBtn"));
    client.reply("Magic.getinfo", R"({"id":2,"list":[]})"); // all stages are open
    EXPECT_TRUE(client.shows("magic/oranged"));
}

} // namespace
