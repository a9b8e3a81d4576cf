// The bench of the formation, with sleeping heroes for hero cards in the bag.
#include "core/popups/DialogManager.h"
#include "engine/widgets/Touches.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "heroes/HerosPanel.h"
#include "heroes/NewFormationPanel.h"
#include "hub/HubTest.h"
#include "hub/guide/GuideManager.h"
#include "items/BagData.h"
#include "items/ItemsHub.h"
#include "items/bag/Bag.h"
#include "pieces/people/BaseAvatar.h"

namespace {

struct Bench : HubTest {
    // 洛克 is the strongest sleeper.
    void SetUp() override {
        makeScene(
            R"({"hero_info": [{"uid": 11, "name": "晨", "model": "saber"}, {"uid": 12, "name": "托比", "model": "tobi"},
                {"uid": 13, "name": "米娅", "model": "miya", "comprehensive": 10, "quote": "喵"},
                {"uid": 14, "name": "洛克", "model": "rock_lu", "comprehensive": 30},
                {"uid": 15, "name": "可可", "model": "keke", "comprehensive": 20}],
            "item_info": [{"id": "c12", "type": 4, "loot_id": "hero:12"}, {"id": "c13", "type": 4, "loot_id": "hero:13"},
                {"id": "c14", "type": 4, "loot_id": "hero:14"}, {"id": "c15", "type": 4, "loot_id": "hero:15"}],
            "guide": [{"id": 60002, "next_id": 60003}, {"id": 60003, "next_id": 60004, "type": 3, "movie": "movie1"}, {"id": 60004},
                {"id": 22001, "next_id": 22007}, {"id": 22007, "desc": "谁来站这里呢？"}, {"id": 22002, "desc": "该吃饭了"}],
            "setting": [{"name": "hero_to_bag_level", "value": "30"}, {"name": "dungeon_auto_level", "value": "30"}]})");
        enter(R"({"role_name": "晨", "level": 8, "cpi": 800, "fight_max": 3, "signin": 1})");
        client.reply("Role.getInfo", roster());
    }
    static std::string roster(const std::string& more = "") {
        return R"({"hero": {"list": {
                "1": {"pid": 1, "sysid": 11, "name": "晨", "pos": 1, "master": 1, "cpi": 500},
                "2": {"pid": 2, "sysid": 12, "name": "托比", "pos": 2, "cpi": 300})" +
               more + R"(}},
            "item": {"list": {"12": {"id": 12, "sysid": "c12", "num": 1}, "13": {"id": 13, "sysid": "c13", "num": 1},
                "14": {"id": 14, "sysid": "c14", "num": 2}, "15": {"id": 15, "sysid": "c15", "num": 1},
                "16": {"id": 16, "sysid": "c15", "num": 1}}}})";
    }
    static std::string crowd() { // more heroes than the bench has room for
        std::string out;
        for (int pid = 21; pid < 35; ++pid)
            out += R"(, ")" + std::to_string(pid) + R"(": {"pid": )" + std::to_string(pid) +
                   R"(, "sysid": 12, "name": "x"})";
        return out;
    }
    NewFormationPanel& open() {
        hub->heroes->showHerosPanel(HerosPanel::Formation);
        client.step(.5);
        return *client.at("HerosPanel/panel1").get<NewFormationPanel>();
    }
    // The server's answer: a new hero (13 to 15) at this place; 0: on the bench.
    void wakes(int who, int pos) {
        const std::string id = std::to_string(who),
                          card = R"({"id": )" + id + R"(, "sysid": "c)" + id + R"(", "num": 1})";
        client.reply("RoleItem.use", "{}",
            R"({"heros": {"create": {")" + id + R"(": {"pid": )" + id + R"(, "sysid": )" + id + R"(, "name": "x)" + id +
                R"(", "pos": )" + std::to_string(pos) + R"(}}}, "items": )" +
                (who == 14 ? R"({"update": {"14": )" + card + "}}" : R"({"delete": [)" + id + "]}") + "}");
    }
    void stands(int who, int pos) {
        const std::string id = std::to_string(who);
        client.reply("RoleTeam.sethero", "{}",
            R"({"heros": {"update": {")" + id + R"(": {"pid": )" + id + R"(, "sysid": )" + id + R"(, "name": "x)" + id +
                R"(", "pos": )" + std::to_string(pos) + "}}}}");
    }
    std::string seen() { // names by place
        std::string out;
        for (int pos = 1; pos <= Data->role->fight_max; ++pos)
            out += client.text("panel1/FormationItem" + std::to_string(pos) + "/heroNameTxt") + " ";
        return out;
    }
    std::string benched(NewFormationPanel& page) { // names by seat; sleepers in brackets
        std::string out;
        for (int i = 0; i < page.scroll->Length(); ++i) {
            const HeroPtr hero = page.scroll->row(i)->info;
            const bool asleep = hero && HeroNewFormationList::sleeps(*hero);
            out += !hero ? "-" : asleep ? "(" + hero->name + ")" : hero->name;
        }
        return out.substr(0, out.find_last_not_of('-') + 1);
    }
};

TEST_F(Bench, OneCardOfEachNewHeroSleeps) {
    auto& page = open();
    EXPECT_EQ(benched(page), "(洛克)(可可)(米娅)") << "托比 is there already";
    client.reply("RoleItem.lock", "{}",
        R"({"items": {"update": {"14": {"id": 14, "sysid": "c14", "num": 2, "is_lock": 1}}}})");
    Data->role->fight_max.update(6);
    EXPECT_EQ(benched(page), "(可可)(米娅)") << "nothing may use up the card of 洛克";
    Data->role->level = 30;
    Data->role->fight_max.update(7);
    EXPECT_EQ(benched(page), "") << "from then on cards belong to the bag";
}

TEST_F(Bench, ASleeperIsWokenInThreeWays) {
    Data->role->fight_max = 4;
    auto& page = open();
    client.press("panel1/scroll/#2");
    EXPECT_EQ(asked(), R"(RoleItem.use {"id":15,"num":"1"})");
    page.choose(*page.scroll->row(0));
    page.choose(page.places[3]);
    EXPECT_EQ(sent("RoleItem.use"), 1) << "a quick finger wakes one at a time";
    wakes(15, 3);
    EXPECT_EQ(seen(), "晨 托比 x15 虚位以待 ");
    EXPECT_EQ(benched(page), "(洛克)-(米娅)") << "nobody moves under the finger";

    page.choose(page.places[3]);
    EXPECT_EQ(asked(), R"(RoleItem.use {"id":14,"num":"1"})") << "the strongest comes to the free place";
    wakes(14, 0);
    EXPECT_EQ(asked(), R"(RoleTeam.sethero {"pos":4,"pid":14})") << "the server had left the hero on the bench";
    EXPECT_EQ(seen(), "晨 托比 x15 x14 ");
    stands(14, 4);

    page.carried(page.scroll->row(2)->info, *page.scroll->row(2), page.places[1].node());
    EXPECT_EQ(asked(), R"(RoleItem.use {"id":13,"num":"1"})");
    wakes(13, 0);
    EXPECT_EQ(asked(), R"(RoleTeam.sethero {"pos":2,"pid":13})");
    EXPECT_EQ(seen(), "晨 x13 x15 x14 ") << "托比 makes room";
    client.step(2);
    EXPECT_EQ(benched(page), "托比");
}

TEST_F(Bench, WhoeverANewHeroMakesStrongerShowsItAtOnce) {
    Data->role->fight_max = 2; // the new hero stays on the bench
    auto& page = open();
    page.choose(*page.scroll->row(0));
    client.reply("RoleItem.use", "{}",
        R"({"heros": {"create": {"14": {"pid": 14, "sysid": 14, "name": "x14"}},
            "update": {"1": {"pid": 1, "sysid": 11, "name": "晨", "pos": 1, "master": 1, "cpi": 900}}}})");
    EXPECT_EQ(client.text("panel1/FormationItem1/cpiTxt"), "900");
}

TEST_F(Bench, NoCardIsSpentWhileAStrongerHeroIsAwake) {
    for (int power : {29, 31}) { // the strongest sleeper has 30
        client.reply("Role.getInfo",
            roster(R"(, "3": {"pid": 3, "sysid": 12, "name": "阿尔", "cpi": )" + std::to_string(power) + "}"));
        auto& page = open();
        page.choose(page.places[2]);
        EXPECT_EQ(asked(),
            power < 30 ? R"(RoleItem.use {"id":14,"num":"1"})" : R"(RoleTeam.sethero {"pos":3,"pid":3})");
        client.refuse("RoleItem.use", "现在不行");
    }
}

TEST_F(Bench, AHeroPulledUpFromALongBenchComesAlong) {
    client.reply("Role.getInfo", roster(crowd()));
    auto& page = open();
    Data->role->fight_max.update(2);
    EXPECT_EQ(client.text("panel1/lower/benchTxt"), tr("NewFormationPanel.carry", 3)) << "though no place is free";
    auto& finger = client.process.touches();
    const Vec2 seat = page.scroll->row(0)->node().onCanvas(), place = page.places[1].node().onCanvas();
    finger.press(seat);
    for (Vec2 at : {seat + Vec2{0, 40}, place}) // at first straight up
        finger.drag(at);
    finger.release(place);
    EXPECT_EQ(asked(), R"(RoleTeam.sethero {"pos":2,"pid":21})");
    EXPECT_EQ(client.text("panel1/lower/benchTxt"), tr("NewFormationPanel.asleep", 3)) << "the player knows how";
    Data->role->fight_max.update(3);
    client.reply("RoleTeam.sethero");
    EXPECT_EQ(client.text("panel1/lower/benchTxt"), tr("NewFormationPanel.carry", 3)) << "a place is free";
}

TEST_F(Bench, WhoeverMovesItAwayFromASpeakerEndsTheWords) {
    client.reply("Role.getInfo", roster(crowd()));
    Data->role->fight_max.update(2);
    auto& page = open();
    page.scroll->moveTo(page.scroll->room());
    client.step();
    page.choose(*page.scroll->row(page.scroll->Length() - 1));
    wakes(13, 0);
    client.step(1.5);
    EXPECT_TRUE(client.shows("panel1/wakes/talk"));
    page.scroll->moveTo(page.scroll->room() - 50);
    client.step();
    EXPECT_FALSE(client.shows("panel1/wakes/talk"));
}

TEST_F(Bench, WhoIsPutBackSleepsOn) {
    auto& seat = *open().scroll->row(0);
    auto& finger = client.process.touches();
    finger.press(seat.node().onCanvas());
    client.step(1);
    EXPECT_EQ(seat.Avatar->model->action, "walk") << "in the air";
    finger.release(finger.finger());
    client.step(.1);
    EXPECT_EQ(seat.Avatar->model->action, "doze");
    EXPECT_EQ(sent("RoleItem.use"), 0);
}

TEST_F(Bench, ARefusalSpendsNothingAndLeavesEverybodyWhereTheyAre) {
    auto& page = open();
    page.choose(page.places[2]);
    client.refuse("RoleItem.use", "现在不行");
    client.step(2);
    EXPECT_EQ(benched(page), "(洛克)(可可)(米娅)");
    EXPECT_EQ(seen(), "晨 托比 虚位以待 ");
    page.choose(page.places[2]);
    EXPECT_EQ(sent("RoleItem.use"), 2) << "the same card again";
    wakes(14, 0);
    EXPECT_EQ(seen(), "晨 托比 x14 ");
    client.refuse("RoleTeam.sethero", "这个位置还没有开放");
    client.step();
    EXPECT_EQ(seen(), "晨 托比 虚位以待 ");
    EXPECT_FALSE(client.shows("panel1/wakes")) << "nobody leaps to a place that is not theirs";
    EXPECT_EQ(benched(page), "x14(可可)(米娅)") << "awake all the same";
}

TEST_F(Bench, ALostAnswerIsLookedUpBeforeTheNextCard) {
    auto& page = open();
    page.choose(*page.scroll->row(0));
    client.step(11);
    client.reply("Chat.all"); // there is a connection again
    client.step(10);
    client.press("panel1/scroll/#1");
    EXPECT_EQ(sent("RoleItem.use"), 1) << "the server may have done it";
    client.reply("Role.loginr");
    client.reply("Role.getInfo", roster(R"(, "3": {"pid": 3, "sysid": 14, "name": "洛克", "pos": 3})"));
    EXPECT_EQ(seen(), "晨 托比 洛克 ");
    EXPECT_EQ(benched(page), "-(可可)(米娅)");
}

TEST_F(Bench, WhoWakesEndsTheLessonToo) {
    auto& page = open();
    hub->guide->showGuide(60002);
    client.step(1);
    hub->guide->checkNext();
    client.step(1);
    EXPECT_TRUE(hub->guide->isGuide());
    page.choose(page.places[2]);
    wakes(14, 3);
    client.step(1);
    EXPECT_FALSE(client.shows("GuidePanel")) << "whoever leaps there is looked at first";
    client.step(3);
    EXPECT_TRUE(client.shows("GuidePanel"));
    hub->guide->checkNext();
    EXPECT_FALSE(hub->guide->isGuide()) << "the free place is taken";
}

TEST_F(Bench, WhoDismissesTheOnlyHeroForThePlaceEndsTheLessonToo) {
    client.reply("Role.getInfo",
        R"({"hero": {"list": {"1": {"pid": 1, "sysid": 11, "name": "晨", "pos": 1, "master": 1},
        "3": {"pid": 3, "sysid": 13, "name": "米娅"}}}, "item": {"list": {}}})");
    auto& page = open();
    hub->guide->showGuide(60002);
    client.step(1);
    hub->guide->checkNext();
    client.step(1);
    page.choose(*page.scroll->row(0));
    client.press("lower/sayBtn");
    client.reply("RoleHero.getSellRes", R"({"res": "2:coin:50"})");
    client.step(2);
    client.press("fireOutPanel/okBtn");
    client.reply("RoleHero.sell", "{}", R"({"heros": {"delete": [3]}})");
    client.step(3);
    hub->guide->checkNext();
    EXPECT_FALSE(hub->guide->isGuide()) << "nobody is left to be carried";
}

TEST_F(Bench, TheLessonOfANewPlaceIsOnlyForWhoeverHasOne) {
    open();
    auto says = [&] {
        hub->guide->showGuide(22001);
        hub->guide->checkNext();
        client.step(1);
        return client.text("GuidePanel/msgBox/msgTxt");
    };
    EXPECT_EQ(says(), "谁来站这里呢？");
    Data->role->fight_max.update(2); // all places are taken
    EXPECT_EQ(says(), "该吃饭了");
}

TEST_F(Bench, TheCardsInTheBagLeadBackToIt) {
    open();
    client.press("panel1/lower/bagBtn");
    client.step(1);
    EXPECT_EQ(client.at("BagPanel").get<Bag>()->tabBtn.chosen(), Bag::Heroes);
    client.press("BagPanel/returnBtn");
    client.step(1);
    EXPECT_TRUE(client.shows("HerosPanel"));
    hub->showIndexPanel();
    hub->items->showBagPanel();
    client.step(1);
    client.press("BagPanel/returnBtn");
    client.step(1);
    EXPECT_FALSE(client.shows("HerosPanel")) << "whoever came from the town goes back there";
}

} // namespace
