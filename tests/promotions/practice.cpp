// The offers on the practice side.
#include "PracticeTest.h"
#include "core/publisher/HostBridge.h"

namespace {

struct PracticeOffers : PracticeTest {
    void pay(const char* yuan, const char* row) {
        practice->host()->call("doPay", {yuan, "x", "9", "晨", "lin", "60", row});
        practice->pass(1);
    }
};

TEST_F(PracticeOffers, PaymentsFillTheFountain) {
    enter(9);
    pay("68", "23");
    expect({
        {"ActPayMore.getinfo", {}, "data.list.2.num", "166"},
        {"ActPayMore.getinfo", {}, "data.list.2.state", "0"},
        {"ActHeroBank.getinfo", {}, "data.list.2.state", "1"},
    });
    pay("30", "22");
    expect({
        {"ActPayMore.reward", {{"id", 3}}, "error", ""},
        {"ActPayMore.getinfo", {}, "data.list.2.state", "2"},
        {"ActPayMore.reward", {{"id", 3}}, "error", "现在不能领取"},
        {"ActPayOnce.getinfo", {}, "data.list.1.state", "1"},
        {"ActMall.exchange", {{"id", 5}}, "data.count", "1"},
        {"ActMall.exchange", {{"id", 4}}, "error", "已经换完了"},
    });
}

TEST_F(PracticeOffers, PacketsOfAPackAreHandedOutInTheChat) {
    enter(9);
    expect({
        {"ActRedpacket.reward", {{"index", 3}}, "error", "请先购买"},
        {"ActRedpacket.reward", {{"index", 2}}, "change.gold", "9100"},
        {"Chat.getredpacket", {}, "data.mycount", "5"},
        {"ActRedpacket.reward", {{"index", 2}}, "error", "已经领过了"},
    });
    last = visitor->login("lin");
    EXPECT_EQ(at(last, "data.gold"), "9100");
    expect({{"ActRedpacket.reward", {{"index", 2}}, "error", "已经领过了"}});
    pay("128", "32");
    expect({{"ActRedpacket.getinfo", {}, "data.list.2.done", "1"}, {"Chat.getredpacket", {}, "data.mycount", "11"}});
    expect({{"ActRedpacket.reward", {{"index", 1}}, "error", ""}, {"Chat.getredpacket", {}, "data.my", "3"}});
}

TEST_F(PracticeOffers, DoorsCodesCardsAndTheGoblin) {
    enter(9);
    expect({
        {"ActSpecial.buy", {}, "data.next", "4"},
        {"ActSpecial.getinfo", {}, "data.count.3", "1"},
        {"ActSpecial.buy", {}, "data.next", "0"},
        {"ActSpecial.buy", {}, "error", "所有的门都打开了"},
        {"ActGift.fetch", {{"id", "晨旗"}}, "error", "没有这个礼包码"},
        {"ActGift.fetch", {{"id", "晨旗升起"}}, "error", ""},
        {"ActGift.fetch", {{"id", "晨旗升起"}}, "error", "这个礼包码已经用过了"},
        {"ActCollectCard.getinfo", {}, "data.list.0.tips", "1"},
        {"ActCollectCard.gift", {{"id", 51001}, {"day", 0}}, "data.list.5", "1"},
        {"ActCollectCard.dailyGift", {{"id", 51001}}, "data.daily", "1"},
        {"ActCollectCard.getinfo", {}, "data.list.0.tips", "0"},
        {"ActCollectCard.gift", {{"id", 51001}, {"day", 4}}, "error", "这一片已经拼上了"},
        {"ActCollectCard.avatar", {{"cardid", 51001}}, "error", "镜子还没有拼完"},
        {"ActCollectCard.avatar", {{"cardid", 51002}}, "change.mod", "chenxifeiya"},
        {"ActCollectCard.avatar", {{"cardid", ""}}, "change.mod", "lead_sword_1"},
        {"ActGoblin.buy", {{"id", 3}}, "data.id", "3"},
        {"ActGoblin.buy", {{"id", 3}}, "error", "这件已经卖掉了"},
        {"ActGoblin.refresh", {}, "data.num", "1"},
        {"ActGoblin.refresh", {}, "data.num", "0"},
        {"ActGoblin.refresh", {}, "data.buy", "1"},
    });
}

TEST_F(PracticeOffers, WhoIsFoundWakesTheStatue) {
    bool found = false; // the queen
    for (unsigned chance = 1; chance < 50 && !found; ++chance) {
        enter(9, 1, chance);
        EXPECT_EQ(ask("ActGoldenHero.getinfo", {}, "data.list.0.state"), "0");
        EXPECT_EQ(ask("ActHeroLimit.search", {{"type", 2}}, "change.gold"), "7165") << "2235, given diamonds first";
        for (Json one : Json(last)["data"]["list"])
            found |= one.text().starts_with("1055");
    }
    ASSERT_TRUE(found);
    const std::string told = at(last, "data.logs.0");
    EXPECT_EQ(ask("ActHeroLimit.getinfo", {}, "data.logs.0"), told) << "it is still told there";
    EXPECT_EQ(ask("ActGoldenHero.getinfo", {}, "data.list.0.state"), "1");
}

TEST_F(PracticeOffers, WhatWasPaidForWaitsForWhoeverIsAway) {
    enter(9);
    practice->stop();
    pay("6", "21");
    practice->start();
    visitor = std::make_unique<Visitor>(practice->port(9));
    visitor->login("lin");
    expect({{"Resource.fetch", {}, "change.gold", "8860"}});
}

} // namespace
