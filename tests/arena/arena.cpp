// The arena: fights and their price, changes of place, and rewards.
#include "PracticeTest.h"
#include "arena/Arena2Panel.h"
#include "arena/ArenaHub.h"
#include "hub/HubTest.h"
#include "pieces/ItemBox.h"

namespace {

struct Arena : HubTest {
    void SetUp() override {
        makeScene(
            R"({"setting": [{"name": "arena_free_num", "value": "5"}, {"name": "arena_box_free_period", "value": "5"},
                {"name": "arena_balance_time", "value": "21"}, {"name": "arena_lucky_reward", "value": "2:arena_point:50"},
                {"name": "goblin_shop_reset_time", "value": "12"}, {"name": "hero_collect_alert_level", "value": "99"},
                {"name": "food_alert_num", "value": "9"}],
            "arena_info": [{"id": 1, "name": "青铜", "cpi_limit": 9, "num_limit": 99, "box_reward": "3:bread:1"},
                {"id": 2, "name": "白银", "cpi_limit": 60000, "num_limit": 2000, "box_reward": "3:bread:2;3:bread:3"}],
            "arena_num_pay": [{"num": 1, "req": "2:gold:10"}, {"num": 2, "req": "2:gold:15"}, {"num": 3, "req": "2:gold:20"}],
            "arena_box_pay": [{"num": 1, "req": "2:arena_point:1"}, {"num": 2, "req": "2:arena_point:2"},
                {"num": 3, "req": "2:arena_point:3"}, {"num": 4, "req": "2:arena_point:3"}],
            "arena_rank_reward": [{"id": 1, "arena_rank": 1, "start_rank": 4, "end_rank": 9, "res": "3:bread:1"},
                {"id": 2, "arena_rank": 1, "start_rank": 1, "end_rank": 3, "res": "3:bread:9"},
                {"id": 3, "arena_rank": 2, "start_rank": 1, "end_rank": 99, "res": "3:bread:7"}],
            "item_info": [{"id": "bread", "name": "面包", "icon": "bread", "appraise": 3, "type": 5},
                {"id": "gold", "name": "钻石", "icon": "gem", "appraise": 5, "type": 7},
                {"id": "arena_point", "name": "竞技点", "icon": "medal_blue", "appraise": 3, "type": 7}]})");
        enter(
            R"({"role_name":"艾琳","level":28,"uid":"9","cpi":900,"arena_point":60,"arena_glory":120,"server_time":1716170400})");
        hub->arena->showArena2Panel();
    }
    void info(std::string_view more = "", int opponents = 5, std::string_view command = "Arena.getinfo") {
        std::string list;
        for (int i = 1; i <= opponents; ++i)
            list += (i > 1 ? "," : "") + std::string(R"({"uid":"p)") + std::to_string(i) +
                    R"(","role_name":"甲","mod":"tobi","cpi":100,"rank":)" + std::to_string(i) + R"(,"npc":)" +
                    (i == 2 ? "1}" : "0}");
        client.reply(command,
            R"({"list":[)" + list + R"(],"id":1,"reward":{"id":1,"rank":0})" + std::string(more) + "}");
        client.step();
    }
    Arena2Panel& panel() { return *hub->arena->arena2Panel.get(); }
    std::string question() { return client.text("DiamondsDialogManager/context"); }
};

TEST_F(Arena, AFightIsFreeOrCostsWhatWasShown) {
    client.press("Arena2Panel/refreshBtn");
    client.reply("Arena.refresh", "{}");
    struct Case {
        int fights;
        const char *free, *price;
    };
    info(R"(,"fight_num":1,"rank":6,"luck":3,"oldluck":4)");
    EXPECT_EQ(client.numbers("Arena2Panel"), "60 120 60000 2000 2 100 1 100 3 100 6 900 4 100 5 100 4/5 11 0 3");
    for (auto [fights, free, price] : {Case{0, "免费挑战 5/5", "这一场免费"}, {4, "免费挑战 1/5", "这一场免费"},
             {5, "免费挑战 0/5", "下一场 10 钻石"}, {7, "免费挑战 0/5", "下一场 20 钻石"},
             {90, "免费挑战 0/5", "下一场 20 钻石"}}) {
        info(R"(,"fight_num":)" + std::to_string(fights));
        EXPECT_EQ(client.text("Arena2Panel/countTxt"), free);
        EXPECT_EQ(client.text("Arena2Panel/prizeTxt"), price);
    }
    EXPECT_EQ(client.numbers("Arena2Panel/tipTxt"), "60000 2000") << "what the next tier asks for";
    EXPECT_FALSE(client.shows("Arena2Panel/player2/lookBtn")) << "the server plays them";
    client.press("Arena2Panel/player3/atkBtn");
    EXPECT_EQ(question(), "确定花费 20 钻石再挑战一场吗？");
    info(R"(,"fight_num":90)", 2);
    EXPECT_FALSE(client.shows("DiamondsDialogManager")) << "that opponent has gone";
    client.press("Arena2Panel/player1/atkBtn");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(Arena.fight {"data":"p1"})");
    client.press("Arena2Panel/player2/atkBtn");
    EXPECT_FALSE(client.shows("DiamondsDialogManager")) << "the fight is about to begin";
    info(R"(,"fight_num":2)", 5, "Arena.fight");
    client.press("Arena2Panel/player4/atkBtn");
    EXPECT_EQ(asked(), R"(Arena.fight {"data":"p4"})") << "it is free again";
}

TEST_F(Arena, AWindowThatComesTooLateStaysClosed) {
    info();
    for (auto [button, command, window] : {std::array{"rankBtn", "Arena.getrank", "rankPanel"},
             {"contributeBtn", "Arena.achievement", "contributePanel"}, {"shopBtn", "Arena.shop", "shopPanel"}}) {
        client.step(1);
        client.press(std::string("Arena2Panel/") + button);
        client.press("Arena2Panel/backBtn");
        client.reply(command, R"({"list":[]})");
        hub->arena->showArena2Panel();
        info();
        EXPECT_FALSE(client.shows(std::string("Arena2Panel/") + window)) << window;
    }
}

TEST_F(Arena, PlacesWonAndLostAreTold) {
    info(R"(,"rank":10,"refresh":1)");
    EXPECT_FALSE(client.shows("Arena2Panel/selfPlayer/change"));
    client.press("DialogManager/okBtn"); // announces a new season
    info(R"(,"rank":0)");
    EXPECT_FALSE(client.shows("Arena2Panel/selfPlayer/place/placeTxt")) << "no longer the old place";
    info(R"(,"rank":10)");
    info(R"(,"rank":7)");
    client.step(3);
    EXPECT_EQ(client.text("Arena2Panel/selfPlayer/change/changeTxt"), "上升 3 名");
    EXPECT_EQ(client.text("Arena2Panel/selfPlayer/place/placeTxt"), "7");
    EXPECT_FALSE(panel().player[0].moves->playing());
    hub->showIndexPanel();
    hub->arena->showArena2Panel();
    EXPECT_FALSE(client.shows("Arena2Panel/selfPlayer/change")) << "it was told";
    EXPECT_EQ(client.text("Arena2Panel/selfPlayer/place/placeTxt"), "7");

    long before = sent("Arena.refresh");
    for (int i = 0; i < 10; ++i)
        client.reply("Arena.new");
    EXPECT_EQ(sent("Arena.refresh"), before + 1);
    EXPECT_TRUE(client.shows("Arena2Panel/listBtn/reportTip"));
    info(R"(,"rank":9)", 5, "Arena.refresh");
    EXPECT_EQ(client.text("Arena2Panel/selfPlayer/change/changeTxt"), "下降 2 名");
    EXPECT_TRUE(panel().player[0].moves->playing()) << "they shake";
    client.reply("Arena.getinfo", R"({"rank":11,"list":[{"uid":"q","role_name":"乙","mod":"tobi"}]})");
    client.step(1);
    EXPECT_EQ(panel().player[0].rival->node().alpha, 1) << "who has just come, too";
    client.press("Arena2Panel/listBtn");
    EXPECT_TRUE(client.shows("Arena2Panel/listBtn/reportTip")) << "until the player leaves";
    EXPECT_EQ(panel().player[0].node().shift.y, 0);
    hub->showIndexPanel();
    hub->arena->showArena2Panel();
    EXPECT_FALSE(client.shows("Arena2Panel/listBtn/reportTip"));
}

TEST_F(Arena, TheEveningIsRewardedOnce) { // at 10:00
    info(R"(,"rank":2,"reward":{"id":2,"rank":5,"luckly":1},"oldluck":5,"luck":3)");
    client.press("Arena2Panel/settlement/boxBtn");
    EXPECT_FALSE(client.shows("Arena2Panel/settlement/roundLight"));
    EXPECT_EQ(client.text("Arena2Panel/awardPanel/rankTxt"), "第5名");
    EXPECT_EQ(client.numbers("Arena2Panel/awardPanel/list"), "7 1-99") << "of the tier that was settled";
    EXPECT_EQ(client.text("Arena2Panel/awardPanel/luckTxt"), "幸运号 5，正好是你");
    EXPECT_FALSE(client.shows("Arena2Panel/awardPanel/total"));
    info(R"(,"rank":2,"reward":{"id":2,"rank":5,"evenings":3,"res":"3:bread:21"})");
    EXPECT_EQ(client.numbers("Arena2Panel/awardPanel/total"), "3 21");
    client.press("Arena2Panel/awardPanel/okBtn");
    client.refuse("Arena.reward", "no");
    EXPECT_TRUE(Data->of<ArenaData>().getCanReward());
    client.press("Arena2Panel/awardPanel/returnBtn");
    client.press("Arena2Panel/settlement/claimBtn");
    EXPECT_EQ(asked(), "Arena.reward") << "one tap is enough";
    client.reply("Arena.reward");
    EXPECT_FALSE(client.shows("Arena2Panel/settlement/claimBtn"));
    EXPECT_EQ(client.text("Arena2Panel/settlement/awardCdTxt"), "11小时0分钟后结算");
    client.press("Arena2Panel/settlement/boxBtn");
    EXPECT_EQ(client.numbers("Arena2Panel/awardPanel/descTxt"), "5") << "whose place is lit";
    EXPECT_EQ(client.text("Arena2Panel/awardPanel/rankTxt"), "第2名");
    client.press("Arena2Panel/awardPanel/returnBtn");

    client.press("Arena2Panel/shopBtn");
    client.reply("Arena.shop", R"({"list":[]})");
    long before = sent("Arena.getinfo");
    client.process.clock.source = [now = client.process.clock.unix() + 11 * 3600 + 1] { return now; };
    client.step(2);
    EXPECT_EQ(sent("Arena.getinfo"), before + 1) << "there is news";
    EXPECT_EQ(sent("Arena.shop"), 2) << "everything is sold again";
    EXPECT_EQ(client.text("Arena2Panel/settlement/awardCdTxt"), "已领取");
}

TEST_F(Arena, TheChestCostsWhatItSays) {
    struct Case {
        const char *state, *left, *price;
    };
    for (auto [state, left, price] :
        {Case{R"(,"box_num":0)", "再开 5 次，下一次免费", "1"}, {R"(,"box_num":2)", "再开 3 次，下一次免费", "3"},
            {R"(,"box_num":9)", "再开 1 次，下一次免费", "3"}, {R"(,"box_num":5,"box_free":1)", "", "免费"}}) {
        info(state);
        client.press("Arena2Panel/scoreBtn");
        const bool counts = client.shows("Arena2Panel/boxPanel/countTxt");
        EXPECT_EQ(counts ? client.text("Arena2Panel/boxPanel/countTxt") : "", left);
        EXPECT_TRUE(client.text("Arena2Panel/boxPanel/okBtn/costTxt").ends_with(price));
        client.press("Arena2Panel/boxPanel/returnBtn");
    }
    client.press("Arena2Panel/scoreBtn");
    client.press("Arena2Panel/boxPanel/okBtn");
    client.reply("Arena.box", R"({"box_num":5,"box_free":0})");
    EXPECT_EQ(client.text("Arena2Panel/boxPanel/countTxt"), "再开 5 次，下一次免费");
    EXPECT_TRUE(hub->revealing());
    client.step(3);
    EXPECT_FALSE(hub->revealing());
    client.press("Arena2Panel/boxPanel/okBtn");
    client.press("Arena2Panel/boxPanel/returnBtn");
    client.reply("Arena.box", R"({"box_num":6})");
    EXPECT_FALSE(client.shows("Arena2Panel/boxPanel")) << "the player has left";
    EXPECT_FALSE(hub->revealing());

    client.press("Arena2Panel/scoreBtn");
    client.press("Arena2Panel/boxPanel/okBtn");
    for (int i = 0; i < 21; ++i) { // other answers show that the connection is fine
        client.step(1);
        client.reply("Chat.msg");
    }
    client.reply("Role.loginr");
    EXPECT_EQ(asked(), "Arena.getinfo") << "it may have been opened";
}

TEST_F(Arena, EachAnswerMarksItsOwnRow) {
    info(R"(,"rank":15)");
    client.reply("Arena.getinfo", "{}", R"({"arena_tips": 1})");
    EXPECT_TRUE(client.shows("Arena2Panel/contributeBtn/tipNum")) << "a goal is reached";
    client.press("Arena2Panel/contributeBtn");
    client.reply("Arena.achievement", R"({"glory":320,"list":[{"id":7,"desc":"甲","state":2,"type":2,"value":100},
        {"id":3,"desc":"[ff8026]乙[-]","state":0,"type":1,"value":10},{"id":9,"desc":"丙","state":1,"type":2,"value":300},
        {"id":10,"desc":"戊","state":0,"type":2,"value":400},
        {"id":4,"desc":"丁","state":1,"type":1,"value":20,"res":"3:bread:1;3:bread:2;3:bread:3;3:bread:4;3:bread:5;3:bread:6;3:bread:7"}]})");
    auto goals = [&] {
        std::string all;
        for (auto* row : panel().contributePanel->scrollView->rows())
            all += row->titleTxt->plainText() + std::to_string(row->getBtn->state()) + " " + row->descTxt->plainText() +
                   "; ";
        return all;
    };
    EXPECT_EQ(goals(), "丁1 名次 15/20; 丙1 桂冠 300/300; 乙0 名次 15/10; 戊0 桂冠 320/400; 甲2 桂冠 100/100; ");
    EXPECT_EQ(panel().contributePanel->scrollView->rows()[0]->rewards->boxes().size(), 5u) << "the first of seven";
    client.press("Arena2Panel/contributePanel/scrollView/#1/getBtn");
    client.press("Arena2Panel/contributePanel/scrollView/#2/getBtn");
    client.refuse("Arena.achievementres", "no");
    client.reply("Arena.achievementres");
    EXPECT_EQ(goals(), "丁1 名次 15/20; 乙0 名次 15/10; 戊0 桂冠 320/400; 甲2 桂冠 100/100; 丙2 桂冠 300/300; ");
    EXPECT_FALSE(client.shows("Arena2Panel/contributeBtn/tipNum"));
    client.press("Arena2Panel/contributePanel/closeBtn");
    EXPECT_TRUE(client.shows("Arena2Panel/contributeBtn/tipNum")) << "a reward still waits";

    client.press("Arena2Panel/shopBtn");
    client.reply("Arena.shop", R"({"list":[{"id":1,"req":"2:arena_glory:50","res":"3:bread:1","num":2,"max":3},
        {"id":2,"req":"2:arena_glory:80","res":"3:bread:2","max":9},{"id":3,"req":"2:arena_glory:300","res":"3:bread:2","max":9}]})");
    auto goods = [&] { // "!": can be bought
        std::string all;
        for (auto* row : panel().shopPanel->scrollView->rows())
            all += row->leftTxt->plainText() + (row->exchangeBtn->enabled ? "! " : " ");
        return all;
    };
    EXPECT_EQ(goods(), "还能换 1/3! 还能换 9/9! 还能换 9/9 ");
    client.press("Arena2Panel/shopPanel/scrollView/#1/exchangeBtn");
    client.press("Arena2Panel/shopPanel/scrollView/#2/exchangeBtn");
    client.reply("Arena.exchange", "{}", R"({"arena_glory": 70})");
    EXPECT_EQ(goods(), "还能换 0/3 还能换 9/9 还能换 9/9 ");
    EXPECT_EQ(panel().shopPanel->scrollView->rows()[0]->statue->name(), "laurelStatue11") << "it wears the laurel";
}

TEST_F(Arena, FightsAreSeenAgainAndOneOfTheFirstIsLiked) {
    info();
    client.press("Arena2Panel/listBtn");
    client.reply("Arena.logs", R"({"list":[
        {"role_name":"[b]甲","short_name":"晨光","win":1,"oldrank":5,"newrank":3,"time":"昨天","combatid":"c1"},
        {"role_name":"乙","win":0,"oldrank":3,"newrank":5,"time":"1716170400","combatid":"c2"},{"role_name":"丙","oldrank":3,"newrank":3}]})");
    auto row = [&](int i) { return panel().replayPanel->list->row(i); };
    EXPECT_EQ(row(0)->nameTxt->plainText(), "(晨光)[b]甲");
    EXPECT_EQ(row(0)->upSign->name() + row(0)->rankTxt->text() + row(0)->timeTxt->text(), "upmark2昨天");
    EXPECT_EQ(row(1)->upSign->name() + row(1)->rankTxt->text() + row(1)->timeTxt->text(), "downmark205-20 10:00:00");
    EXPECT_FALSE(row(2)->upSign->isActive());
    client.press("Arena2Panel/replayPanel/list/#2/replayBtn");
    EXPECT_EQ(asked(), R"(Arena.combatlog {"id":"c2"})");
    client.press("Arena2Panel/replayPanel/backBtn");

    client.press("Arena2Panel/rankBtn");
    client.reply("Arena.getrank",
        R"({"list":[{"uid":"a","role_name":"甲","rank":1,"up":1},{"uid":"9","role_name":"我","rank":4},{"uid":"b","rank":3}]})");
    auto rank = [&](int i) { return panel().rankPanel->list->row(i); };
    EXPECT_FALSE(rank(1)->goodBtn->isActive());
    EXPECT_TRUE(rank(2)->goodBtn->isActive()) << "one of the first three";
    client.press("Arena2Panel/rankPanel/list/#1/goodBtn");
    client.refuse("Arena.like", "no");
    EXPECT_TRUE(client.shows("Arena2Panel/rankBtn/allTip")) << "nobody was liked";
    client.press("Arena2Panel/rankPanel/list/#1/goodBtn");
    client.reply("Arena.like");
    EXPECT_FALSE(rank(0)->goodBtn->enabled);
}

TEST_F(Arena, BandsStandInTheirOrderAndTheLastPlaceIsLit) {
    auto bands = [&](RankAwardShowPanel& shown) {
        std::string all;
        for (auto* group : shown.list->groups())
            all += group->rankTxt->text() + " ";
        return all;
    };
    info(R"(,"rank":2,"reward":{"id":1,"rank":5,"done":1})");
    client.press("Arena2Panel/btn1");
    EXPECT_EQ(bands(*panel().rankShowPanel), "1-3 4-9 ");
    EXPECT_TRUE(panel().rankShowPanel->list->groups()[1]->own()) << "the place of last evening";
    client.press("Arena2Panel/rankShowPanel/returnBtn");
    client.press("Arena2Panel/btn2");
    EXPECT_FALSE(panel().rankShowPanel->list->groups()[0]->own()) << "it was in another tier";
    EXPECT_EQ(client.numbers("Arena2Panel/rankShowPanel"), "60000 2000 7 1-99");
}

TEST_F(Arena, OddAnswersLeaveItUsable) {
    client.press("Arena2Panel/scoreBtn"); // before the first answer
    EXPECT_FALSE(client.at("Arena2Panel/boxPanel/okBtn").touchArea()->enabled) << "nobody knows the price yet";
    info();
    EXPECT_TRUE(client.at("Arena2Panel/boxPanel/okBtn").touchArea()->enabled);
    client.press("Arena2Panel/boxPanel/returnBtn");
    client.reply("Arena.getinfo", R"({"id":7,"rank":3,"list":[]})");
    EXPECT_FALSE(client.shows("Arena2Panel/player1"));
    client.press("Arena2Panel/settlement/boxBtn");
    client.press("Arena2Panel/awardPanel/returnBtn");
    info(R"(,"fight_num":"many")", 7);
    client.errors();
    EXPECT_TRUE(client.shows("Arena2Panel/player5"));
    client.reply("Arena.new", "{}");
    client.design(
        R"({"setting": [{"name": "arena_free_num", "value": "0"}, {"name": "arena_balance_time", "value": "21"}], "hero_info": []})"); // no prices
    info("");
    long before = sent("Arena.fight");
    client.press("Arena2Panel/player1/atkBtn");
    EXPECT_FALSE(client.shows("DiamondsDialogManager"));
    EXPECT_EQ(sent("Arena.fight"), before);
    client.press("Arena2Panel/backBtn");
    client.step();
    EXPECT_FALSE(hub->arena->arena2Panel.visible());
}

struct ArenaPractice : PracticeTest {};

TEST_F(ArenaPractice, AWonFightSwapsThePlaces) {
    enter(9);
    JsonValue before = visitor->ask("Arena.getinfo");
    Json told = before;
    Json next = told["data"]["list"][4]; // the best opponents come first
    EXPECT_EQ(told["data"]["list"].size(), 5u);
    EXPECT_LT(next["rank"].number(), told["data"]["rank"].number());
    JsonValue after = visitor->ask("Arena.fight", {{"data", next["uid"].text()}});
    EXPECT_EQ(Json(after)["data"]["rank"].number(), next["rank"].number());
    JsonValue logs = visitor->ask("Arena.logs");
    EXPECT_EQ(Json(logs)["data"]["list"][0]["oldrank"].number(), told["data"]["rank"].number());
    practice->pass(600);
    logs = visitor->ask("Arena.logs");
    const Json attack = Json(logs)["data"]["list"][0];
    EXPECT_EQ(attack["oldrank"].number(), next["rank"].number()) << "somebody has attacked";
    visitor->send("Arena.combatlog", {{"id", attack["combatid"].text()}});
    JsonValue replay = visitor->hear("Combat.complete");
    EXPECT_EQ(Json(replay)["data"]["team"][1]["cpi"].big(), attack["cpi"].big()) << "with the power of their card";
    JsonValue reward = visitor->ask("Arena.reward");
    EXPECT_GT(Json(reward)["change"]["arena_glory"].number(), 320);
    JsonValue again = visitor->ask("Arena.reward");
    EXPECT_TRUE(Json(again)["error"]);
}

} // namespace
