// Diamonds, cards, the shop and the gifts for levels.
#include "core/popups/TipsManager.h"
#include "core/publisher/GameManager.h"
#include "hub/HubTest.h"
#include "welfare/MallData.h"
#include "welfare/WelfareHub.h"
#include "welfare/gifts/GiftAward1Panel.h"
#include "welfare/shop/MallPanel.h"
#include "welfare/shop/RechargePanel.h"

namespace {

struct Shop : HubTest {
    void visit(int packs = 6, std::string_view role = R"({"level":28,"gold":500,"signin":1})") {
        makeScene();
        std::string rows;
        for (int id = 4; id < 4 + packs; ++id)
            rows +=
                R"(,{"id":)" + std::to_string(id) + R"(,"type":2,"position":1,"price":6,"gold_now":60,"gold_extra":5})";
        design(
            R"({"pay_info": [{"id": 1, "type": 1, "name": "周卡", "days": 7, "price": 12, "gold_day": 50}, {"id": 2, "type": 1, "name": "月卡", "days": 30, "gold_day": 100},
                {"id": 3, "type": 1, "name": "终身卡", "gold_day": 120})" +
            rows + R"(],
            "vip": [{"level": 1, "vip_num": 2, "special_offer": "3:food:11"}, {"level": 2, "vip_num": 5, "special_offer": "3:food:22"}, {"level": 3, "vip_num": 7, "special_offer": "3:food:33"}],
            "mall": [{"id": 101, "rank": 2, "type": "tuijian", "name": "A", "buy_value": "3:food:1", "buy_money": "2:gold:100", "buy_max": 5},
                {"id": 102, "rank": 1, "type": "tuijian", "name": "B", "buy_value": "3:food:1", "buy_money": "2:gold:5"}, {"id": 103, "rank": 3, "type": "?"},
                {"id": 104, "rank": 4, "type": "tuijian", "name": "C", "buy_value": "3:food:1", "buy_money": "2:gold:7", "buy_max": 1}],
            "setting": [{"name": "closebeta", "value": "2"}, {"name": "level_catch_up_req", "value": "2:gold:888"}, {"name": "act_week_card_bonus_old_price", "value": "68"}, {"name": "act_week_card_bonus_price", "value": "12"}, {"name": "act_first_pay_reward", "value": "3:food:1"}],
            "close_beta_reward": [{"id": 1, "price_max": 1, "back_percent": 150, "reward_max": 900}, {"id": 2, "price_max": 100, "back_percent": 200, "reward_max": 5000},
                {"id": 3, "price_max": 500, "back_percent": 300, "reward_max": 1800}],
            "deposit": [{"id": 4, "rank": 1, "buy_max": 1}, {"id": 77, "rank": 2}],
            "act_level_gift": [{"id": 1, "level": 5, "reward": "3:food:1"}, {"id": 2, "level": 10, "reward": "", "name": "10级礼包"}, {"id": 3, "level": 40, "name": "40级礼包"}],
            "item_info": [{"id": "food", "name": "面包", "icon": "bread"}, {"id": "gold", "name": "钻石", "icon": "gem", "type": 7}]})");
        enter(role);
        client.step(.5);
    }
    void SetUp() override {}
    RechargePanel& open() {
        hub->welfare->showRechargePanel();
        return *hub->welfare->rechargePanel.get();
    }
};

TEST_F(Shop, TheFourthAndTheLastPackChangePlaces) {
    for (auto& [packs, order] : {std::pair(6, "987456"), {4, "7645"}, {3, "654"}}) {
        visit(packs);
        std::string seen;
        for (auto& n : open().list->node().children())
            seen += std::to_string(n->get<RechargeScrollItem>()->id());
        EXPECT_EQ(seen, order);
    }
}

TEST_F(Shop, ACardIsATreeAsLongAsItLasts) {
    visit();
    open();
    EXPECT_FALSE(client.at("weekGet/buyBtn").get<Button>()->enabled) << "nobody knows whether it is owned";
    client.reply("Vip.getinfo",
        R"({"logs":{"9":2},"cards":[{"id":1,"expire":1,"daily":1},{"id":2,"expire":9,"daily":0},{"id":4,"daily":1}]})");
    EXPECT_EQ(client.text("weekGet/buyBtn/Label"), "领取 50");
    EXPECT_FALSE(client.shows("monthGet/buyBtn"));
    EXPECT_EQ(client.text("monthGet/remainTxt"), "今天已领 · 还有 9天");
    EXPECT_TRUE(client.shows("foreverGet/sale"));
    EXPECT_FALSE(client.shows("list/#1/extraTxt")) << "it was bought before";
    client.press("weekGet/buyBtn");
    EXPECT_EQ(asked(), R"(Vip.dailyGift {"id":1})");
    client.reply("Vip.dailyGift", R"({"id":4})");
    client.reply("Vip.dailyGift", R"({"id":1})");
    client.step(2);
    EXPECT_FALSE(client.shows("weekGet/buyBtn"));

    client.reply("Daily.init", R"({"open_day":22})");
    EXPECT_GE(sent("Vip.getinfo"), 2);
    client.reply("Vip.getinfo", R"({"cards":[]})"); // the card has expired
    client.press("weekGet/buyBtn");
    EXPECT_TRUE(Manager->paying()) << "now it is bought, not claimed";
}

TEST_F(Shop, TheGiftThatWaitsIsShownBeforeTheOthers) {
    visit();
    open();
    client.reply("Vip.getinfo", R"({"cards":[{"id":1,"gift":2},{"id":2,"gift":1}]})");
    client.press("welfareBtn");
    EXPECT_EQ(client.numbers("RechargePanel/panel"), "22");
    client.press("RechargePanel/panel/getBtn");
    EXPECT_EQ(asked(), R"(Vip.gift {"id":2})");
    client.press("RechargePanel/panel/rightBtn");
    EXPECT_EQ(client.numbers("RechargePanel/panel"), "33");
    EXPECT_FALSE(client.at("RechargePanel/panel/rightBtn").touchArea()->enabled) << "there is no fourth card";
    client.reply("Vip.gift", R"({"id":2})");
    client.step(1);
    EXPECT_EQ(client.numbers("RechargePanel/panel"), "11") << "no gift is left: the first card";
    client.reply("Vip.getinfo", R"({"cards":[{"id":1,"gift":1}]})");
    EXPECT_TRUE(client.at("RechargePanel/panel/getBtn").touchArea()->enabled) << "it waits by now";
}

TEST_F(Shop, AnOrderPaysOnlyWhatIsBeingBought) {
    visit();
    auto orders = [&] {
        client.reply("K5Pay.order", R"({"game_orderid":"5","game_sign":"s"})");
        return std::ranges::count_if(client.hostCalls, [](auto& call) {
            return std::ranges::find(call, "5") != call.end() && std::ranges::find(call, "60钻石") != call.end();
        });
    };
    EXPECT_EQ(orders(), 0);
    Manager->pay(6, "60钻石", "21");
    EXPECT_EQ(orders(), 1);
    EXPECT_EQ(orders(), 1) << "once";
}

TEST_F(Shop, GoodsAreSoldUpToTheirLimit) {
    visit();
    hub->welfare->showMallPanel();
    client.step(.5);
    auto& mall = *hub->welfare->mallPanel.get();
    EXPECT_EQ(mall.list->Length(), 3);
    for (int good : {1, 2, 3}) // the first one has no limit
        EXPECT_EQ(client.at("list/#" + std::to_string(good) + "/useBtn").get<Button>()->enabled, good == 1)
            << "the counts are not known";
    client.reply("Mall.getinfo", R"({"logs":{"101":2,"4":1}})");
    EXPECT_EQ(client.text("list/#2/limitTxt"), "剩余 3 次");
    EXPECT_EQ(client.numbers("MallPanel/list"), "1 5 1 3 100 1 1 7");
    client.press("list/#3/useBtn");
    EXPECT_FALSE(client.at("detailPanel/picker/allBtn").touchArea()->enabled) << "there is but one";
    client.press("detailPanel/cancelBtn");
    client.press("list/#2/useBtn");
    client.press("detailPanel/picker/allBtn");
    EXPECT_EQ(client.numbers("detailPanel/costTxt"), "300") << "for all of them";
    client.press("detailPanel/okBtn");
    EXPECT_EQ(asked(), R"(Mall.buy {"id":101,"num":3})");
    client.reply("Mall.buy", R"({"id":101,"buy_num":5})");
    client.step(2);
    EXPECT_TRUE(client.shows("list/#2/soldSign"));
    EXPECT_EQ(Data->of<MallData>().getBuyCount(101), 5);
    client.press("btn1");
    EXPECT_TRUE(client.shows("list/#1/soldSign"));
    EXPECT_FALSE(client.shows("list/#2/useBtn")) << "no payment has that id";
    client.reply("Resource.new", R"({"id":4,"pay":1})");
    EXPECT_EQ(sent("Mall.getinfo"), 2);
    client.reply("Mall.getinfo", R"({"logs":{}})");
    EXPECT_EQ(client.text("list/#1/limitTxt"), "首次 +5") << "that comes besides the 60";
}

TEST_F(Shop, AGiftForALevelComesWithThatLevel) {
    for (int level : {4, 5}) {
        visit(6, R"({"signin":1,"level":)" + std::to_string(level) + "}");
        client.reply("ActLevelGift.getinfo", R"({"list":[]})");
        client.step(.5);
        EXPECT_EQ(client.shows("GiftAward1Panel"), level == 5);
        hub->node().destroyNow();
    }
}

TEST_F(Shop, WhoPaidBeforeGetsMoreBackFromStepToStep) {
    visit();
    struct {
        int yuan;
        const char *back, *missing;
    } cases[] = {{0, "", "1"}, {1, "+500", "99"}, {99, "+500", "1"}, {100, "+1000", "400"}, {499, "+1000", "1"},
        {500, "+1800", ""}}; // the highest step
    for (auto& c : cases) {
        SCOPED_TRACE(c.yuan);
        hub->welfare->showRechargeReturnPanel();
        client.reply("ActBeta.getinfo", R"({"beta_gold":1000,"beta_pay":)" + std::to_string(c.yuan) + "}");
        EXPECT_EQ(client.numbers("RechargeReturnPanel/returnCountTxt"), c.back);
        EXPECT_EQ(client.numbers("RechargeReturnPanel/needCountTxt"), c.missing);
    }
}

TEST_F(Shop, CatchingUpCostsWhatItSays) {
    visit();
    client.reply("ActCatchup.info", R"({"level_hi":70,"level":55})");
    hub->welfare->showQuickRisePanel();
    client.step(.5);
    EXPECT_EQ(client.numbers("QuickRisePanel"), "70 55 28 888 55");
    client.press("QuickRisePanel/goToBtn");
    EXPECT_EQ(client.numbers("DiamondsDialogManager/context"), "888 55");
    client.press("DiamondsDialogManager/okBtn");
    client.press("QuickRisePanel/closeBtn"); // before the answer
    client.reply("ActCatchup.do", "{}", R"({"level":55})");
    EXPECT_EQ(Data->of<WelfareData>().actCatchupInfo.level, 0) << "the offer is gone from the town";
}

TEST_F(Shop, GiftsForLevelsComeOneAfterTheOther) {
    visit();
    client.reply("ActLevelGift.getinfo", R"({"list":[]})");
    client.step(.5);
    EXPECT_TRUE(client.shows("GiftAward1Panel"));
    client.press("GiftAward1Panel/okBtn");
    EXPECT_EQ(asked(), R"(ActLevelGift.reward {"level":5})");
    client.reply("ActLevelGift.reward");
    client.reply("ActLevelGift.getinfo", R"({"list":[1]})");
    client.step(2);
    EXPECT_EQ(client.text("GiftAward1Panel/title1Txt"), "够10级了！") << "at any level from there on";
    client.press("GiftAward1Panel/okBtn");
    client.refuse("ActLevelGift.reward", "no");
    EXPECT_FALSE(client.shows("GiftAward1Panel")) << "nobody is kept from the game";
    client.press("levelGift");
    client.press("GiftAward1Panel/okBtn");
    client.reply("ActLevelGift.reward");
    client.reply("ActLevelGift.getinfo", R"({"list":[1,2]})");
    EXPECT_FALSE(client.shows("GiftAward1Panel"));
    client.press("levelGift"); // not reached yet, so it opens a preview
    EXPECT_EQ(client.text("GiftAward1Panel/title1Txt"), "再升12级");
    client.press("GiftAward1Panel/okBtn");
    EXPECT_EQ(sent("ActLevelGift.reward"), 3);
    client.reply("ActLevelGift.getinfo", R"({"list":[1,2,3]})");
    EXPECT_FALSE(client.shows("levelGift"));
}

TEST_F(Shop, TheBonusOfTheFirstCardPutsItsDoorOut) {
    visit();
    client.reply("Resource.new", R"({"id":1,"pay":1})");
    hub->welfare->showLimitwelfarePanel();
    client.reply("ActTimeLimit.getinfo", R"({"card":1,"done":0,"gift":1,"firstpay":0})");
    EXPECT_EQ(client.says("LimitWelfarePanel/item2/getBtn"), tr("ClaimButton.2"))
        << "the gift was taken, the bonus was not";
    EXPECT_EQ(Data->role->act_timelimit, 1);
    client.press("LimitWelfarePanel/item1/getBtn");
    EXPECT_EQ(asked(), "ActTimeLimit.reward");
    client.reply("ActTimeLimit.reward");
    EXPECT_EQ(Data->role->act_timelimit, 0);
}

TEST_F(Shop, TheOfferOfTheFirstCardLeadsToItsGift) {
    visit();
    hub->welfare->showLimitwelfarePanel();
    client.reply("ActTimeLimit.getinfo", R"({"card":1,"done":1,"gift":0,"firstpay":2})");
    EXPECT_EQ(client.says("LimitWelfarePanel/item2/getBtn"), tr("TaskItem.go"));
    client.press("LimitWelfarePanel/item2/getBtn");
    EXPECT_TRUE(client.shows("RechargePanel/panel"));
}

TEST_F(Shop, WhoComesBackFromTheMallSeesHowThingsStand) {
    visit();
    open();
    client.reply("Vip.getinfo", "{}");
    client.press("RechargePanel/mallBtn");
    EXPECT_FALSE(client.shows("RechargePanel")) << "its diamonds would fly over the mall";
    client.press("MallPanel/backBtn");
    EXPECT_TRUE(client.shows("RechargePanel"));
    EXPECT_EQ(sent("Vip.getinfo"), 2);
}

TEST_F(Shop, PurchasesRaiseTheTierButNeverLowerIt) {
    visit();
    struct {
        const char* data;
        int vip, asks, forever; // forever: the event of the card for life; 2: it is new
    } cases[] = {{R"({"id":1,"pay":1})", 1, 1, 0}, {R"({"id":3,"pay":0})", 3, 1, 0}, {R"({"id":2,"pay":1})", 3, 2, 0},
        {R"({"id":99,"pay":1})", 3, 3, 0}, {R"({"id":3,"pay":1})", 3, 4, 2}};
    for (auto& c : cases) {
        client.reply("Resource.new", c.data);
        EXPECT_EQ(Data->role->vip, c.vip);
        EXPECT_EQ(sent("Vip.getinfo"), c.asks);
        EXPECT_EQ(Data->role->act_forever, c.forever);
        client.reply("Vip.getinfo");
        client.reply("Resource.fetch");
    }
    EXPECT_EQ(Data->role->act_manygold, 1);
}

TEST_F(Shop, WhatWasPaidForComesWhateverGetsLost) {
    visit();
    client.reply("Resource.fetch");
    const int64_t before = sent("Resource.fetch");
    client.reply("Resource.new", R"({"id":4,"pay":1})");
    // Comes before the answer to the first one, which may not contain this purchase.
    client.reply("Resource.new", R"({"id":5,"pay":1})");
    client.reply("Resource.fetch");
    client.step();
    EXPECT_EQ(sent("Resource.fetch"), before + 2);
    for (int i = 0; i < 21; ++i) { // other answers arrive, so the connection works
        client.reply("Chat.all");
        client.step(1);
    }
    EXPECT_EQ(sent("Role.loginr"), 1);
    client.reply("Role.loginr");
    client.step();
    EXPECT_EQ(sent("Resource.fetch"), before + 3);
}

} // namespace
