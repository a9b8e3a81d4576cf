// The friendship challenge and its exchange shop.
#include "PracticeTest.h"
#include "hub/HubTest.h"
#include "social/friends/ExchangePanel.h"
#include "social/friends/FriendFightPanel.h"
#include "social/friends/FriendsHub.h"

namespace {

struct FriendWar : HubTest {
    void SetUp() override {
        makeScene(
            R"({"setting": [{"name": "friendship_expire_time", "value": "0,12"}, {"name": "friendship_inspire_req", "value": "2:gold:20"},
                {"name": "friendship_inspire_effect", "value": "10"}, {"name": "goblin_shop_reset_time", "value": "12"},
                {"name": "hero_collect_alert_level", "value": "99"}, {"name": "food_alert_num", "value": "9"}],
            "vip": [{"level": 1, "friendship_expire": 1}],
            "friendship_award": [{"id": 1, "win_num": 2}, {"id": 2, "win_num": 4}, {"id": 3, "win_num": 6}],
            "friendship_refresh": [{"id": 1, "cost": "2:gold:1"}, {"id": 2, "cost": "2:gold:2"}, {"id": 3, "cost": "2:gold:3"}],
            "friendship_exchange": [{"id": 1, "target": "3:bread:5", "source": "2:friendship:40"},
                {"id": 4, "target": "3:bread:1", "source": "2:friendship:50;2:courage_medal:2;2:gold:1"}],
            "item_info": [{"id": "bread", "name": "面包", "icon": "bread", "appraise": 3, "type": 5}, {"id": "friendship", "icon": "heart_token", "type": 7},
                {"id": "courage_medal", "icon": "medal_red", "type": 7}]})");
        enter(
            R"({"role_name":"艾琳","level":28,"quality":4,"uid":"9","vip":1,"friendship":45,"courage_medal":1,"server_time":1716170400})");
        hub->friends->showFriendFightPanel();
    }
    void info(int wins, int fights, std::string_view beaten = "", std::string_view more = "") {
        std::string list;
        for (int i = 0; i < 6; ++i)
            list += (list.empty() ? "" : ",") +
                    std::string(R"({"id":"p","name":"甲","mod":"tobi","cpi":100,"quality":4,"level":)") +
                    std::to_string(20 + i) + R"(,"died":)" + (beaten.find(char('0' + i)) != beaten.npos ? "1}" : "0}");
        client.reply("FriendWar.getinfo", R"({"win_num":)" + std::to_string(wins) + R"(,"fight_num":)" +
                                              std::to_string(fights) + R"(,"list":[)" + list + "]" + std::string(more) +
                                              "}");
    }
    void run() {
        client.press("FriendFightPanel/autoBtn");
        client.step(.4);
    }
    void fought(int won) {
        client.reply("FriendWar.fight", won ? R"({"succ":1})" : R"({"succ":0})");
        client.step(1);
    }
    FriendFightPanel& panel() { return *hub->friends->friendFightPanel.get(); }
    std::string shown() { // stars, used fights, glowing chests, stamps
        std::string all;
        auto count = [&](auto& nodes) {
            all += std::to_string(std::ranges::count_if(nodes, [](auto& n) { return n->isActive(); })) + " ";
        };
        count(panel().sign);
        count(panel().gray);
        count(panel().round);
        for (auto& one : panel().playerItem)
            all += one->fightSign->isActive() ? "x" : "o";
        return all;
    }
};

TEST_F(FriendWar, RunsByItself) {
    info(1, 1, "1");
    EXPECT_EQ(shown(), "1 1 0 oxoooo") << "the chests are not told yet";
    EXPECT_EQ(client.numbers("FriendFightPanel"), "45 2 4 6 20 100 22 100 23 100 24 100 25 100 6 12:00:00 +0%");
    info(1, 1, "1", R"(,"reward":[])");
    run();
    client.press("FriendFightPanel/box1");
    EXPECT_EQ(asked(), R"(FriendWar.fight {"index":0,"auto":1})") << "chests wait until all have fought";
    fought(1);
    EXPECT_EQ(shown(), "2 2 1 xxoooo");
    EXPECT_EQ(asked(), R"(FriendWar.fight {"index":2,"auto":1})") << "who was beaten is passed over";
    fought(0);
    EXPECT_EQ(shown(), "2 3 1 xxoooo");
    fought(1);
    fought(1);
    EXPECT_EQ(asked(), R"(FriendWar.fight {"index":5,"auto":1})");
    fought(1);
    EXPECT_EQ(asked(), "FriendWar.getinfo") << "all have had their turn";
    EXPECT_EQ(shown(), "5 6 2 xxoxxx");
    EXPECT_TRUE(panel().autoBtn->enabled);

    info(5, 6, "01345", R"(,"reward":{"1":1})");
    EXPECT_EQ(shown(), "5 6 1 xxoxxx");
    run();
    client.refuse("FriendWar.fight", "no");
    client.step();
    EXPECT_TRUE(panel().autoBtn->enabled) << "it can be tried again";
    info(0, 0);
    EXPECT_EQ(panel().playerItem[0].rival->floor->name(), "ChallengeFrame1") << "new opponents";
    client.press("FriendFightPanel/playerItem3");
    EXPECT_EQ(asked(), R"(FriendWar.fight {"index":2,"auto":0})");
    client.refuse("FriendWar.fight", "no");
    client.press("FriendFightPanel/playerItem4");
    EXPECT_EQ(sent("FriendWar.fight"), 8);
    client.reply("FriendWar.fight", R"({"succ":1})");
    EXPECT_EQ(asked(), "FriendWar.getinfo");

    for (int wins : {3, 6}) {
        info(wins, 7, wins == 6 ? "012345" : "012");
        client.press("FriendFightPanel/autoBtn");
        EXPECT_EQ(client.toasts().back(), tr(wins == 6 ? "FriendFightPanel.wonAll" : "FriendFightPanel.tired"));
    }
    EXPECT_TRUE(panel().autoBtn->enabled);
}

TEST_F(FriendWar, RunsAnewWhileTheLastFightIsStillSeen) {
    info(0, 0);
    run();
    client.reply("FriendWar.fight", R"({"succ":1})");
    client.step(.2);
    client.press("FriendFightPanel/playerItem1"); // a tap stops the run, also on who is beaten
    run();
    EXPECT_EQ(asked(), R"(FriendWar.fight {"index":1,"auto":1})") << "nobody is passed over";
}

TEST_F(FriendWar, PricesAreThoseThatWereShown) {
    for (auto [bought, price] : {std::pair("0", "1"), {"2", "3"}, {"3", "2"}, {"9", "2"}}) {
        info(0, 0, "", R"(,"refresh_num":)" + std::string(bought));
        client.press("FriendFightPanel/freshBtn");
        EXPECT_NE(client.text("DiamondsDialogManager/context").find(" " + std::string(price) + " "), std::string::npos);
        client.press("DiamondsDialogManager/cancelBtn");
    }
    client.press("FriendFightPanel/inspireBtn");
    client.press("DialogManager/okBtn");
    client.reply("FriendWar.inspire");
    EXPECT_EQ(client.text("FriendFightPanel/inspireBtn/inspireTxt"), "士气 +10%");
}

TEST_F(FriendWar, OpponentsAreRenewedAtTheirHours) { // the login was at 10:00
    EXPECT_EQ(client.text("FriendFightPanel/freshBtn/freshTxt"), "12:00:00 来新对手");
    long before = sent("FriendWar.getinfo");
    client.reply("FriendWar.getinfo");
    client.process.clock.source = [now = client.process.clock.unix() + 7201] { return now; };
    client.step(2);
    EXPECT_EQ(client.text("FriendFightPanel/freshBtn/freshTxt"), "24:00:00 来新对手");
    EXPECT_EQ(sent("FriendWar.getinfo"), before + 1);
}

TEST_F(FriendWar, PointsAreExchanged) {
    info(0, 0);
    client.press("FriendFightPanel/exchangeBtn");
    client.step();
    EXPECT_FALSE(hub->friends->friendFightPanel.loaded());
    client.press("ExchangePanel/scroll/#1/exchangeBtn");
    EXPECT_EQ(asked(), R"(FriendWar.exchange {"id":4})") << "two of its three prices are short: the server says so";
    client.refuse("FriendWar.exchange", "no");
    auto deed = [this](size_t table) {
        return hub->friends->exchangePanel->scroll->rows()[table]->guest->model->action;
    };
    EXPECT_EQ(deed(1), "toast");
    EXPECT_EQ(deed(0), "muse");
    client.press("ExchangePanel/scroll/#2/exchangeBtn");
    EXPECT_EQ(asked(), R"(FriendWar.exchange {"id":1})");
    client.reply("FriendWar.exchange", "{}", R"({"friendship": 90, "courage_medal": 9, "gold": 1})");
    client.step();
    EXPECT_EQ(deed(0), "toast") << "now the player can pay them, too";
    client.press("ExchangePanel/scroll/#1/exchangeBtn");
    EXPECT_EQ(asked(), R"(FriendWar.exchange {"id":4})");
    client.press("ExchangePanel/returnBtn");
    client.step();
    EXPECT_TRUE(client.shows("FriendFightPanel"));
    EXPECT_FALSE(hub->friends->exchangePanel.loaded());
}

struct FriendWarPractice : PracticeTest {};

TEST_F(FriendWarPractice, WhoeverFightsFirstAfterTheHourFindsOthers) {
    enter(3);
    ask("FriendWar.getinfo", {}, "");
    practice->pass(24 * 3600);
    expect({{"FriendWar.fight", {{"index", 0}, {"auto", 1}}, "error", ""},
        {"FriendWar.getinfo", {}, "data.fight_num", "1"}});
}

TEST_F(FriendWarPractice, SixAreBeatenAndThePointsSpent) {
    enter(3);
    JsonValue told = visitor->ask("FriendWar.getinfo");
    EXPECT_EQ(Json(told)["data"]["list"].size(), 6u);
    int wins = 0, price = 0;
    for (int round = 0; round < 2; ++round) {
        for (int i = 0; i < 6; ++i) {
            JsonValue fought = visitor->ask("FriendWar.fight", {{"index", i}, {"auto", 1}});
            wins += Json(fought)["data"]["succ"].number();
        }
        EXPECT_GE(wins, 2);
        JsonValue gold = visitor->ask("FriendWar.refresh");
        EXPECT_EQ(Json(gold)["data"]["fight_num"].number(), 0);
        price = Json(gold)["data"]["refresh_num"].number();
    }
    EXPECT_EQ(price, 2);
    EXPECT_EQ(ask("RoleEmail.getlist", {}, "data.list.0.title"), "友谊战的宝箱") << "which nobody has opened";
    EXPECT_EQ(Json(visitor->ask("FriendWar.exchange", {{"id", 1}}))["change"]["friendship"].number(),
        260 + wins * 10 - 40);
}

} // namespace
