// The anniversary: the friends in the photograph, and the shop.
#include "PracticeTest.h"
#include "engine/sound/Sound.h"
#include "festivals/FestivalsHub.h"
#include "hub/HubTest.h"

namespace {

struct Anniversary : HubTest {
    void SetUp() override {
        makeScene(
            R"({"act_anniversary": [{"id": 1, "open_time": 1716000000, "over_time": 1716200000, "desc": "一周年"}],
            "act_anniversary_day": [{"id": 11, "title": "冒险", "res": "2:coin:1"}, {"id": 12, "title": "召唤", "res": "2:coin:1"},
                {"id": 21, "title": "祝福", "res": "2:coin:1", "menu": "FirendPanel"},
                {"id": 22, "title": "天梯", "res": "2:coin:1"}],
            "act_anniversary_exchange": [{"id": 5, "cost": "2:coin:3", "reward": "2:gold:1", "limit": 2}],
            "item_info": [{"id": "coin", "icon": "coin", "type": 7}, {"id": "gold", "icon": "gem", "type": 7}]})");
        enter(R"({"role_name":"艾琳","level":28,"coin":500,"server_time":1716170400,"act_anniversary":1})");
        hub->festivals->showAnniversaryPanel();
        client.step();
    }
    void day(int day, std::string_view tasks, int last = 2) {
        client.reply("ActAnniversary.getDayInfo", "{\"lastDay\":" + std::to_string(last) +
                                                      ",\"day\":" + std::to_string(day) + R"(,"actId":"1","list":)" +
                                                      std::string(tasks) + "}");
    }
};

TEST_F(Anniversary, EachClaimBringsAFriend) {
    EXPECT_EQ(client.sent()[client.sent().size() - 2].text(), R"(ActAnniversary.getDayInfo {"day":0})");
    day(2, R"([{"id":21,"num":7,"max":5,"state":0},{"id":77,"num":0,"max":1,"state":0}])");
    EXPECT_EQ(asked(), R"(ActAnniversary.getDayInfo {"day":1})") << "who came before is in the picture, too";
    day(1, R"([{"id":11,"num":1,"max":1,"state":1},{"id":12,"num":0,"max":3,"state":0}])");
    client.reply("ActAnniversary.redTip", R"({"list":[{"day":1,"state":1},{"day":2,"state":1}]})");
    EXPECT_TRUE(client.shows("AnniversaryPanel/day1/tip"));
    EXPECT_FALSE(client.shows("AnniversaryPanel/day2/tip")) << "the player looks at it";
    EXPECT_EQ(client.process.sound().playing(), "Festival");
    EXPECT_EQ(client.text("AnniversaryPanel/comeTxt"), "来了 1/15");
    EXPECT_EQ(client.text("AnniversaryPanel/item1/titleTxt"), "祝福");
    EXPECT_FALSE(client.shows("AnniversaryPanel/item2")) << "a task without a row";
    EXPECT_EQ(client.numbers("AnniversaryPanel/item1/countTxt"), "5/5");
    EXPECT_TRUE(client.at("AnniversaryPanel/day2").touchArea()->enabled);
    EXPECT_FALSE(client.at("AnniversaryPanel/day3").touchArea()->enabled);
    client.press("AnniversaryPanel/item1/exchangeBtn");
    EXPECT_EQ(asked(), R"(ActAnniversary.reward {"id":21})");
    client.reply("ActAnniversary.reward");
    EXPECT_EQ(client.text("AnniversaryPanel/comeTxt"), "来了 2/15");
    client.step(4); // all friends of the day are there, so the picture is taken
    EXPECT_TRUE(client.shows("AnniversaryPanel/day2/face"));
}

TEST_F(Anniversary, ADayMayHaveMoreTasksThanFriendsOrNoNumber) {
    day(0,
        R"([{"id":11,"num":3,"max":3},{"id":12,"num":1,"max":3},{"id":21,"num":1,"max":3},{"id":22,"num":3,"max":3}])");
    client.press("AnniversaryPanel/item1/exchangeBtn");
    client.reply("ActAnniversary.reward");
    EXPECT_TRUE(client.shows("AnniversaryPanel/item1/alreadyTxt")) << "no card moves under the finger";
    EXPECT_TRUE(client.shows("AnniversaryPanel/item4/exchangeBtn"));
    EXPECT_EQ(client.text("AnniversaryPanel/comeTxt"), "来了 1/15");
}

TEST_F(Anniversary, TheWholePhotographHangsInPlaceOfItsTasks) {
    constexpr auto two = R"([{"id":11,"num":1,"max":1,"state":1},{"id":12,"num":1,"max":1,"state":1},)";
    const std::string all = std::string(two) + R"({"id":21,"num":1,"max":1,"state":1}])";
    day(5, std::string(two) + R"({"id":21,"num":1,"max":1,"state":0}])", 5);
    for (int before : {1, 2, 3, 4})
        day(before, all, 5);
    EXPECT_FALSE(client.shows("AnniversaryPanel/print"));
    client.press("AnniversaryPanel/item3/exchangeBtn");
    client.reply("ActAnniversary.reward");
    client.step(4);
    EXPECT_TRUE(client.shows("AnniversaryPanel/print"));
    EXPECT_FALSE(client.shows("AnniversaryPanel/item1"));
    client.press("AnniversaryPanel/mallBtn");
    client.reply("ActAnniversary.getExchangeInfo", R"({"list":[]})");
    EXPECT_FALSE(client.shows("AnniversaryPanel/print"));
}

TEST_F(Anniversary, OnlyTheLastTabIsDrawn) {
    day(6, "[]");
    client.reply("ActAnniversary.getExchangeInfo", R"({"list":[{"id":5,"num":0},{"id":9,"num":0}]})");
    EXPECT_EQ(client.errors().size(), 1u) << "an offer without a row";
    EXPECT_TRUE(client.shows("mall/Anniversarylist"));
    client.press("AnniversaryPanel/day1");
    client.press("AnniversaryPanel/mallBtn");
    day(1, R"([{"id":11,"num":1,"max":1,"state":0}])");
    EXPECT_FALSE(client.shows("AnniversaryPanel/item1"));
    client.reply("ActAnniversary.getExchangeInfo", R"({"list":[{"id":5,"num":1}]})");
    Data->role->coin.update(0); // the server says whether that is enough
    client.step();
    client.press("mall/Anniversarylist/PhotographedGood/exchangeBtn");
    EXPECT_EQ(asked(), R"(ActAnniversary.exchange {"id":5})") << "nobody is asked";
    client.reply("ActAnniversary.exchange", R"({"id":5,"num":2})");
    EXPECT_FALSE(client.at("mall/Anniversarylist/PhotographedGood/exchangeBtn").touchArea()->enabled);
}

TEST_F(Anniversary, TheShopTellsWhoHasComeAndWhichDaysAreOpen) {
    day(6, "[]");
    client.reply("ActAnniversary.getExchangeInfo", R"({"list":[]})");
    day(1, R"([{"id":11,"num":1,"max":1,"state":1}])");
    day(2, "[]");
    EXPECT_EQ(client.text("AnniversaryPanel/comeTxt"), "来了 1/15");
    client.reply("Daily.init", R"({"open_day":9})");
    client.reply("ActAnniversary.getExchangeInfo", R"({"list":[]})");
    day(1, "[]", 3);
    EXPECT_TRUE(client.at("AnniversaryPanel/day3").touchArea()->enabled);
}

struct AnniversaryPractice : PracticeTest {};

TEST_F(AnniversaryPractice, ItsThirdDay) {
    enter(9);
    expect({
        {"ActAnniversary.getDayInfo", {{"day", 0}}, "data.day", "3"},
        {"ActAnniversary.reward", {{"id", 32}}, "error", ""},
        {"ActAnniversary.reward", {{"id", 32}}, "error", "现在不能领取"},
        {"ActAnniversary.exchange", {{"id", 2}}, "data.num", "1"},
    });
}

} // namespace
