// The offers with a button in the town: the fountain, the card for life, the doors, red packets and the question.
#include "core/models/DataManager.h"
#include "core/publisher/GameManager.h"
#include "hub/HubTest.h"
#include "items/BagData.h"
#include "promotions/PromotionData.h"
#include "promotions/PromotionsHub.h"
#include "promotions/offers/ActFourPanel.h"

namespace {

struct Offers : HubTest {
    void SetUp() override {
        makeScene(R"({"item_info": [{"id": "gold", "icon": "gem", "type": 7, "name": "钻石"},
                {"id": "crystal", "icon": "gem", "type": 7, "name": "王者水晶"}, {"id": "bread", "icon": "bread", "type": 5, "name": "面包"},
                {"id": "voucher", "icon": "ticket", "type": 5, "name": "券"}],
            "setting": [{"name": "act_card_forever_bonus", "value": "2:gold:980"}],
            "menus": [{"id": "KnightWarShopPanel", "name": "商店", "level": 1}],
            "red_packet": [{"id": 1, "res": "2:gold:50"}],
            "pay_info": [{"id": 31, "type": 4, "name": "红包礼包", "price": 30}]})");
        enter(
            R"({"role_name":"晨","level":60,"gold":9000,"crystal":100,"server_time":1716170400,"paymore":1,"payonce":1,
            "act_mall":1,"herobank":1,"act_mallsp":1,"act_forever":1,"act_special":2,"act_redpacket":1,"vote":1})");
    }
    long payments() {
        return std::ranges::count_if(client.hostCalls, [](auto& call) { return call[0] == "doPay"; });
    }
};

TEST_F(Offers, AFullBasinGivesWhatLiesInIt) {
    struct Case {
        int kind;
        const char *info, *list, *claim;
    };
    for (auto& one :
        std::initializer_list<Case>{
            {ActFourPanel::PayMore, "ActPayMore.getinfo",
                R"([{"id":8,"num":9,"max":9,"state":1,"res":"2:gold:5"},{"id":9,"num":9,"max":30,"state":0,"res":"2:gold:5"}])",
                R"(ActPayMore.reward {"id":8})"},
            {ActFourPanel::PayOnce, "ActPayOnce.getinfo", R"([{"id":8,"amount":6,"state":1,"res":"2:gold:5"}])",
                R"(ActPayOnce.reward {"id":8})"},
            {ActFourPanel::HeroBank, "ActHeroBank.getinfo", R"([{"day":8,"value":6,"state":1,"res":"2:gold:5"}])",
                R"(ActHeroBank.reward {"day":8})"}}) {
        SCOPED_TRACE(one.info);
        hub->promotions->showActFourPanel(one.kind);
        EXPECT_EQ(asked(), one.info);
        client.reply(one.info, R"({"end_time":1716370400,"list":)" + std::string(one.list) + "}");
        client.press("ActFourPanel/getBtn");
        EXPECT_EQ(asked(), one.claim);
        client.reply(asked().substr(0, asked().find(' ')));
        EXPECT_FALSE(client.at("ActFourPanel/getBtn").touchArea()->enabled);
    }
    hub->promotions->showActFourPanel(ActFourPanel::PayMore);
    EXPECT_EQ(client.text("basin4/titleTxt"), "9/30元");
    client.reply("ActPayMore.notify");
    EXPECT_EQ(asked(), "ActPayMore.getinfo") << "something has come in while one looks";
}

TEST_F(Offers, WhatIsOverAsksForNothing) {
    hub->promotions->showActFourPanel(ActFourPanel::Mall);
    client.reply("ActMall.getinfo", R"({"list":[{"id":3,"req":"2:crystal:10","res":"3:bread:2","max":5}]})");
    auto look = [&](const char* button) {
        client.step();
        client.process.arrange();
        return client.at(button).dress.look;
    };
    EXPECT_EQ(look("ActFourPanel/exchangeBtn"), "primary");
    Data->role->act_mall.update(0);
    EXPECT_EQ(look("ActFourPanel/exchangeBtn"), "off");
    EXPECT_TRUE(client.at("ActFourPanel/closeBtn").touchArea()->enabled);
    Data->role->act_mall.update(1);
    EXPECT_EQ(look("ActFourPanel/exchangeBtn"), "primary") << "it has begun anew";
    Data->role->act_mall.update(0);
    client.step();
    hub->promotions->showActFourPanel(ActFourPanel::PayMore);
    client.reply("ActPayMore.getinfo", R"({"list":[{"id":8,"num":1,"max":9,"state":0,"res":"2:gold:5"}]})");
    EXPECT_EQ(look("ActFourPanel/getBtn"), "off") << "nothing can be claimed yet";
    hub->promotions->showActFourPanel(ActFourPanel::PayMore);
    client.reply("ActPayMore.getinfo", R"({"list":[{"id":8,"num":9,"max":9,"state":1,"res":"2:gold:5"}]})");
    EXPECT_EQ(look("ActFourPanel/getBtn"), "primary") << "this one runs, in the same window";
}

TEST_F(Offers, WaterRisesBeforeTheNextBasinComesUp) {
    auto paid = [&](int full) {
        std::string list;
        for (int sum = 1; sum <= 7; ++sum)
            list += (sum > 1 ? "," : "") + std::string(R"({"id":)") + std::to_string(sum) + R"(,"num":0,"max":)" +
                    std::to_string(sum * 100) + R"(,"state":)" + (sum <= full ? "1}" : "0}");
        client.reply("ActPayMore.getinfo", R"({"end_time":1716370400,"list":[)" + list + "]}");
    };
    hub->promotions->showActFourPanel(ActFourPanel::PayMore);
    paid(3);
    EXPECT_EQ(client.text("basin3/titleTxt"), "0/400元");
    hub->showIndexPanel();
    hub->promotions->showActFourPanel(ActFourPanel::PayMore);
    paid(4);
    client.step(2);
    EXPECT_EQ(client.text("basin3/titleTxt"), "0/400元") << "it has just been filled";
    paid(5);
    EXPECT_EQ(client.text("basin4/titleTxt"), "0/500元");
    client.step(2);
    EXPECT_EQ(client.text("basin3/titleTxt"), "0/600元");
}

TEST_F(Offers, TheBoatIsWhereTodaysPaymentCounts) {
    std::string days;
    for (int day = 1; day <= 7; ++day)
        days += (day > 1 ? "," : "") + std::string(R"({"value":6,"day":)") + std::to_string(day) + R"(,"state":)" +
                (day == 2 ? "2}" : "0}");
    hub->promotions->showActFourPanel(ActFourPanel::HeroBank);
    client.reply("ActHeroBank.getinfo", R"({"start_time":1715788800,"end_time":1716393600,"list":[)" + days + "]}");
    EXPECT_EQ(client.text("basin2/titleTxt"), "5.19 已结束") << "nothing was paid on that day";
    EXPECT_EQ(client.text("basin3/titleTxt"), "5.20 充6元");
}

TEST_F(Offers, AnExchangeIsForWhatIsChosen) {
    hub->promotions->showActFourPanel(ActFourPanel::Mall);
    client.reply("ActMall.getinfo",
        R"({"end_time":1716170405,"list":[{"id":1,"req":"2:crystal:900","res":"3:bread:1","num":0,"max":1},{"id":4,"req":"2:crystal:1","res":"3:bread:9","num":1,"max":1},
        {"id":2,"req":"2:crystal:100","res":"3:bread:5","num":1,"max":2,"discount":8},{"id":3,"req":"2:crystal:1","res":"3:bread:1","max":0}]})");
    EXPECT_EQ(client.text("ActFourPanel/wareTxt"), "面包　还能换 1/2　全服已换 0 次")
        << "the first that is left and can be paid";
    EXPECT_TRUE(client.shows("discountSign")) << "one is left";
    client.press("ActFourPanel/exchangeBtn");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(ActMall.exchange {"id":2})");
    client.reply("ActMall.exchange", R"({"count":2})", R"({"crystal":0})");
    EXPECT_EQ(client.text("ActFourPanel/wareTxt"), "面包　还能换 0/2　全服已换 1 次");
    EXPECT_EQ(client.text("addBtn/crystalTxt"), "0");
    EXPECT_FALSE(client.shows("discountSign"));
    EXPECT_FALSE(client.at("ActFourPanel/exchangeBtn").touchArea()->enabled);
    client.step(1);
    client.press("basin1/gift1/item");
    client.press("ActFourPanel/exchangeBtn");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(ActMall.exchange {"id":1})") << "the server says what is missing";
    client.press("basin3/gift1/item");
    EXPECT_FALSE(client.at("ActFourPanel/exchangeBtn").touchArea()->enabled) << "none may be had";
    client.step(8);
    EXPECT_EQ(client.text("ActFourPanel/cdTxt"), "活动已经结束");
    EXPECT_EQ(Data->role->act_mall, 1) << "the server closes the door";
}

TEST_F(Offers, CrystalsAreEarnedWhereTheKingsFight) {
    for (int opens : {1716970400, 0}) {
        Data->role->kingwar_open = opens;
        hub->promotions->showActFourPanel(ActFourPanel::Mall);
        client.press("ActFourPanel/addBtn");
        client.step(.5);
        EXPECT_EQ(client.shows("KnightWarPanel"), opens == 0);
        EXPECT_FALSE(client.shows("ActFourPanel"));
    }
}

TEST_F(Offers, TheLampForLifeWaitsBeyondItsDays) {
    hub->promotions->showActForeverPanel();
    client.reply("ActForever.getinfo", R"({"state":1,"end_time":1716170402,"logs":["小满"]})");
    EXPECT_EQ(client.text("ActForeverPanel/num"), "980");
    client.step(5);
    EXPECT_EQ(Data->role->act_forever, 1);
    EXPECT_EQ(client.text("ActForeverPanel/timeTxt"), "你的灯一直都在这里");
    client.press("ActForeverPanel/getBtn");
    client.reply("ActForever.reward", "{}", R"({"gold":9980,"give":"2:gold:980;3:bread:1"})");
    EXPECT_EQ(Data->role->act_forever, 0);
    EXPECT_TRUE(client.shows("ActForeverPanel/getTxt"));
    client.step(.8);
    EXPECT_EQ(client.text("ActForeverPanel/timeTxt"), "你的灯一直都在这里");
    EXPECT_FALSE(client.shows("AwardGivePanel")) << "first the light is seen";
    client.step(2);
    EXPECT_TRUE(client.shows("AwardGivePanel"));
}

TEST_F(Offers, AYesBuysTheDoorThatWasShown) {
    constexpr auto chain = R"({"index":1,"count":{"1":3},"act":{"end_time":1716370400,"list":[
        {"index":1,"gold":300,"discount":3,"res":"3:bread:1"},{"index":2,"gold":500,"discount":0,"res":"3:bread:9"}]}})";
    hub->promotions->showActSpecialPanel();
    client.reply("ActSpecial.getinfo", chain);
    EXPECT_EQ(client.text("ActSpecialPanel/countTxt1"), "原价 1000 钻石");
    EXPECT_EQ(client.numbers("ActSpecialPanel/buyBtn/countTxt2"), "300");
    client.press("ActSpecialPanel/buyBtn");
    std::string moved = chain;
    client.reply("ActSpecial.getinfo", moved.replace(9, 1, "2"));
    client.step(.1);
    EXPECT_FALSE(client.shows("DiamondsDialogManager")) << "another offer is for sale";
    EXPECT_EQ(client.text("ActSpecialPanel/buyNumTxt"), "已购买 0 次");
    client.press("ActSpecialPanel/buyBtn");
    client.press("DiamondsDialogManager/okBtn");
    client.reply("ActSpecial.buy", R"({"next":0})", R"({"give":"3:bread:9;2:gold:5"})");
    client.step(.5);
    EXPECT_TRUE(client.shows("AwardGivePanel")) << "no door opens before it";
    EXPECT_EQ(client.text("ActSpecialPanel/buyNumTxt"), "已购买 1 次");
    EXPECT_TRUE(client.shows("ActSpecialPanel/getTxt"));
    EXPECT_FALSE(client.shows("ActSpecialPanel/buyBtn"));
}

TEST_F(Offers, BehindADoorIsTheNextOne) {
    auto buy = [&](bool stays) {
        hub->promotions->showActSpecialPanel();
        client.reply("ActSpecial.getinfo", R"({"index":1,"act":{"end_time":1716370400,"list":[
            {"index":1,"gold":0,"res":"3:bread:1"},{"index":2,"gold":500,"res":"3:bread:9"}]}})");
        client.press("ActSpecialPanel/buyBtn");
        client.press("DiamondsDialogManager/okBtn");
        client.reply("ActSpecial.buy", R"({"next":2})", R"({"give":"3:bread:1;2:gold:5"})");
        EXPECT_FALSE(client.at("ActSpecialPanel/buyBtn").touchArea()->enabled) << "the next offer isn't seen yet";
        if (!stays) hub->showIndexPanel();
        client.step(.7);
        EXPECT_EQ(client.shows("AwardGivePanel"), !stays) << "the walk is seen first";
        client.step(2);
        EXPECT_TRUE(client.shows("AwardGivePanel"));
        client.press("AwardGivePanel/black");
        client.step(8); // rewards that follow closely open no window
    };
    buy(true);
    EXPECT_EQ(client.text("ActSpecialPanel/itemBox/countTxt"), "x9");
    EXPECT_TRUE(client.at("ActSpecialPanel/buyBtn").touchArea()->enabled);
    buy(false);
}

TEST_F(Offers, APackIsPaidOnce) {
    constexpr auto packs = R"({"end_time":1716370400,"list":[{"index":1,"res":"2:gold:60","red_id":1,"red_num":1},
        {"index":2,"res":"2:gold:300","red_id":9,"red_num":3,"pay_id":31,"req":"3:voucher:1"},
        {"index":3,"res":"2:gold:300","red_id":1,"red_num":3,"pay_id":31},{"index":4,"pay_id":99}]})";
    Data->bag->initData(JsonValue(boost::json::parse(R"({"max":50,"list":{"1":{"id":1,"sysid":"voucher","num":1}}})")));
    hub->promotions->showActRedpacketPanel();
    client.reply("ActRedpacket.getinfo", packs);
    EXPECT_EQ(client.numbers("ActRedShowItem1"), "60 50 1");
    EXPECT_EQ(client.numbers("ActRedShowItem2"), "300 30 1");
    EXPECT_EQ(client.numbers("ActRedShowItem3"), "300 50 3 30") << "what it holds, whom it treats, and its price";
    EXPECT_FALSE(client.shows("ActRedShowItem2/getTxt2")) << "such a packet is not known";
    for (const char* index : {"1", "2"}) {
        client.press("ActRedShowItem" + std::string(index) + "/buyBtn");
        EXPECT_EQ(asked(), R"(ActRedpacket.reward {"index":)" + std::string(index) + "}");
        client.reply("ActRedpacket.reward");
        client.reply("ActRedpacket.getinfo", packs);
    }
    EXPECT_EQ(payments(), 0);

    auto& button = *client.at("ActRedShowItem3/buyBtn").touchArea();
    client.press("ActRedShowItem3/buyBtn");
    EXPECT_EQ(payments(), 1);
    client.reply("Resource.new", R"({"pay":1,"id":31})");
    Manager->payArrived();
    client.step(.2);
    EXPECT_FALSE(button.enabled) << "the money is there, the news of the pack is not";
    client.reply("ActRedpacket.notify");
    EXPECT_EQ(asked(), "ActRedpacket.getinfo");
    client.reply("ActRedpacket.getinfo", packs);
    EXPECT_TRUE(button.enabled);
}

TEST_F(Offers, FiveCharactersAnswerAQuestion) {
    hub->promotions->showQuestionnairePanel();
    client.reply("ActVote.getinfo", R"({"title":"你来取名","state":1,"end_time":1716370400})");
    auto& answer = *client.at("QuestionnairePanel/dialogTxt").get<Input>();
    answer.set("一二三四五六");
    client.press("QuestionnairePanel/gotoBtn");
    EXPECT_EQ(asked(), "ActVote.getinfo");
    answer.set("一二三四五");
    client.press("QuestionnairePanel/gotoBtn");
    EXPECT_EQ(client.sent().back().command, "ActVote.vote");
    client.reply("ActVote.vote");
    EXPECT_FALSE(client.shows("QuestionnairePanel/gotoBtn"));
}

TEST_F(Offers, CanBeLeftWhateverTheServerSays) {
    struct Case {
        const char *command, *data;
    };
    for (auto& odd :
        std::initializer_list<Case>{{"ActPayMore.getinfo", "{}"},
            {"ActPayMore.getinfo",
                R"({"list":[{},{"state":7,"res":"x;3:none:1"},{"id":1,"res":"2:gold:1;2:gold:1;2:gold:1;2:gold:1;2:gold:1;2:gold:1;2:gold:1"},{},{},{}]})"},
            {"ActForever.getinfo", R"({"state":9,"logs":["[b][url=x]"]})"},
            {"ActSpecial.getinfo", R"({"index":7,"act":{"list":[{"index":1,"gold":-1,"discount":-3}]}})"},
            {"ActSpecial.getinfo", R"({"index":0})"}, {"ActRedpacket.getinfo", R"({"list":[{},{"red_num":-3}]})"},
            {"ActVote.getinfo", "{}"}}) {
        SCOPED_TRACE(odd.data);
        hub->promotions->showActFourPanel(ActFourPanel::PayMore);
        client.reply(odd.command, odd.data);
        hub->promotions->showActForeverPanel();
        client.reply(odd.command, odd.data);
        hub->promotions->showActSpecialPanel();
        hub->promotions->showActRedpacketPanel();
        hub->promotions->showQuestionnairePanel();
        client.reply(odd.command, odd.data);
        client.step(1);
        hub->showIndexPanel();
        client.step(.1);
    }
    client.errors();
    EXPECT_EQ(payments(), 0);
}

} // namespace
