// Heroes for a limited time: rare heroes, golden heroes, and hero cards.
#include "core/models/DataManager.h"
#include "hub/HubTest.h"
#include "promotions/PromotionData.h"
#include "promotions/PromotionsHub.h"
#include "promotions/heroes/ActGoldheroPanel.h"
#include "promotions/heroes/ActHeroLimitPanel.h"
#include "promotions/heroes/CardCollectPanel.h"

namespace {

struct Guests : HubTest {
    void SetUp() override {
        makeScene();
        std::string rewards;
        for (int id = 1; id <= 16; ++id)
            rewards += (id > 1 ? "," : "") + std::string(R"({"id":)") + std::to_string(id) + R"(,"day":)" +
                       std::to_string((id - 1) % 8) + R"(,"res":"2:gold:5","desc":"x"})";
        design(R"({"hero_info": [{"uid": 7, "name": "艾拉莎", "model": "ailasha", "appraise": 6, "weapon_type": 3},
                {"uid": 8, "name": "加雷斯", "model": "jialeisi", "appraise": 5, "weapon_type": 4}],
            "combine_skill_info": [{"id": 4, "name": "低语", "appraise": 5, "hero_list": "7,8", "req_num": 2}],
            "item_info": [{"id": "gold", "icon": "gem", "type": 7, "name": "钻石"}],
            "setting": [{"name": "card_collect_pay", "value": "2:gold:20"}, {"name": "summon_desc_2", "value": "1:6"}],
            "card_collect_list": [{"id": 51, "name": "卡恩", "type": 1, "model": "kaen", "end_day": "30"},
                {"id": 52, "name": "菲雅", "type": 2, "model": "feiya", "end_day": "1000"}],
            "card_collect_channel": [{"id": 51, "channel": "shop", "model": "tobi", "icon": "tobi"},
                {"id": 52, "channel": "shop", "model": "miya", "icon": "miya"}],
            "card_collect_reward": [)" +
               rewards + "]}");
        enter(R"({"role_name":"晨","level":60,"gold":9000,"server_time":1716170400,"act_goldenhero":1,
            "act_herolimit":1,"collect_card":1,"mod":"saber","icon":"saber","channel":"shop"})");
    }
};

TEST_F(Guests, InTheRainAreFoundForThePriceThatIsShown) {
    hub->promotions->showActHeroLimitPanel();
    client.refuse("RoleTeam.getCombo", "没有"); // the event is shown even without the power of its combos
    client.reply("ActHeroLimit.getinfo", R"({"end_time":1716180000,"name":"雨夜","quality":5,"show_list":[7,99,8],
        "hero_list":[7,8],"combine_list":[4,77],"ticket_origin":100,"ticket_discount":15,"gold_origin":2980,
        "gold_discount":75,"logs":["c"]})");
    EXPECT_EQ(client.text("diamondBtn/Txt1"), "16") << "0.15 in single precision lies just above";
    EXPECT_EQ(client.text("goldBtn/Txt3"), "2235");
    EXPECT_EQ(client.text("goldBtn/off/discountTxt2"), "7.5折");
    EXPECT_EQ(client.text("showItem2/nameTxt"), "加雷斯") << "of the heroes that there are";
    EXPECT_FALSE(client.shows("combineTxt2"));

    client.press("ActHeroLimitPanel/goldBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 2235 钻石寻找 10 次吗？");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(ActHeroLimit.search {"type":2})");
    client.reply("ActHeroLimit.search", R"({"type":2,"list":["7,0","8,1"],"logs":["a","b"]})");
    EXPECT_EQ(Data->of<PromotionData>().actHeroLimit.logs, (std::vector<std::string>{"a", "b", "c"}));
    EXPECT_FALSE(client.at("ActHeroLimitPanel/goldBtn").touchArea()->enabled) << "somebody is on the way";
    client.step(3);
    EXPECT_TRUE(client.shows("recuitShowPanel"));
}

TEST_F(Guests, AGoldenHeroKeepsTheDoorOpenUntilTheRewardIsTaken) {
    constexpr auto event = R"({"end_time":1716170405,"list":[{"index":4,"heroid":7,"res":"2:gold:5","state":1},
        {"index":5,"heroid":99,"state":1},{"index":6,"heroid":8,"name":"加雷斯","state":0}]})";
    hub->promotions->showActGoldheroPanel();
    client.reply("ActGoldenHero.getinfo", event);
    EXPECT_EQ(client.text("tabBtn1/stateTxt"), "沉睡中");
    EXPECT_FALSE(client.shows("tabBtn2")) << "nobody knows that hero";
    client.step(8);
    EXPECT_EQ(client.text("ActGoldheroPanel/timeTxt"), "天窗关上了");
    EXPECT_EQ(Data->role->act_goldenhero, 1);
    client.press("ActGoldheroPanel/getBtn");
    EXPECT_EQ(asked(), R"(ActGoldenHero.reward {"index":4})");
    client.reply("ActGoldenHero.reward");
    EXPECT_EQ(client.text("ActGoldheroPanel/getBtn/stateTxt"), "已领取");
    EXPECT_EQ(Data->role->act_goldenhero, 0);
}

TEST_F(Guests, ButtonsBelongToTheCardInTheMirror) {
    hub->promotions->showCardCollectPanel();
    client.reply("ActCollectCard.getinfo", R"({"list":[{"id":51,"end_time":1716970400,"tips":1},{"id":99,"end_time":1},
        {"id":52,"end_time":5}],"show":{"id":51,"day":3,"daily":0,"list":{"1":1}}})");
    auto& panel = *hub->promotions->cardCollectPanel.get();
    EXPECT_EQ(client.errors().size(), 1u) << "nobody knows the second card";
    EXPECT_EQ(panel.mainScrollView->Length(), 2);
    EXPECT_EQ(panel.mainScrollView->rows()[1]->dateTxt->text(), tr("CardCollectItem.dateTxt4")) << "only 0 ends a card";
    EXPECT_EQ(panel.heroBox->model->model, "kaen");
    EXPECT_EQ(client.numbers("CardCollectPanel/getBtn"), "2") << "the second piece";
    client.press("CardCollectPanel/getBtn");
    EXPECT_EQ(asked(), R"(ActCollectCard.gift {"id":51,"day":0})");
    client.reply("ActCollectCard.gift", R"({"id":51,"day":3,"daily":0,"list":{"1":1,"3":1}})");
    client.step(1);
    EXPECT_FALSE(panel.getBtn->enabled) << "the next piece comes tomorrow";
    client.press("CardCollectPanel/day2/signBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 20 钻石补上这一片吗？");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(ActCollectCard.gift {"id":51,"day":2})");
    client.reply("ActCollectCard.gift", R"({"id":51,"day":3,"daily":0,"list":{"1":1,"2":1,"3":1}})");

    panel.tryBtn->tap();
    EXPECT_EQ(panel.own->model->model, "kaen");
    panel.choose(52);
    EXPECT_EQ(panel.own->model->model, "saber") << "only the card in the mirror is tried on";
    client.press("CardCollectPanel/dailyBtn");
    EXPECT_EQ(asked(), R"(ActCollectCard.dailyGift {"id":51})") << "the other card has not come yet";
    client.reply("ActCollectCard.card", R"({"id":52,"day":7,"done":1,"list":{}})");
    EXPECT_EQ(panel.heroBox->model->model, "miya") << "the highest card looks different on this channel";
    EXPECT_FALSE(panel.tryBtn->enabled) << "it can be worn";
    client.press("CardCollectPanel/setAvatarBtn");
    EXPECT_EQ(asked(), R"(ActCollectCard.avatar {"cardid":52})");
    client.reply("ActCollectCard.avatar", "{}", R"({"mod":"miya"})");
    EXPECT_FALSE(panel.mainScrollView->rows()[0]->tipNum->isActive()) << "the player has looked at it";
    client.press("CardCollectPanel/cancelAvatarBtn");
    EXPECT_EQ(asked(), R"(ActCollectCard.avatar {"cardid":""})");
    client.reply("ActCollectCard.getinfo",
        R"({"list":[{"id":51,"end_time":1716970400}],"show":{"id":51,"day":7,"list":{"1":1,"7":1}}})");
    EXPECT_EQ(client.text("CardCollectPanel/getBtn/getTxt"), "还差5片，可以补上") << "tomorrow no other piece comes";
    panel.choose(52);
    panel.choose(51);
    client.reply("ActCollectCard.card", R"({"id":52,"day":7,"done":1,"list":{}})");
    EXPECT_EQ(panel.heroBox->model->model, "kaen") << "the player has gone back before the answer";
}

TEST_F(Guests, CanBeLeftWhateverTheServerSays) {
    auto& offers = *hub->promotions;
    struct Case {
        const char *command, *data;
    };
    for (auto& odd :
        std::initializer_list<Case>{{"ActHeroLimit.getinfo", "{}"},
            {"ActHeroLimit.getinfo", R"({"gold_origin":-5,"gold_discount":0,"show_list":[1],"logs":["[b]"]})"},
            {"ActGoldenHero.getinfo", R"({"list":[{},{"heroid":7,"state":9},{"heroid":7},{"heroid":8},{"heroid":8}]})"},
            {"ActCollectCard.getinfo", R"({"list":[],"show":{}})"},
            {"ActCollectCard.getinfo", R"({"list":[{"id":51}],"show":{"id":51,"day":8,"list":{"9":1,"x":1}}})"}}) {
        SCOPED_TRACE(odd.data);
        offers.showActHeroLimitPanel();
        offers.showActGoldheroPanel();
        offers.showCardCollectPanel();
        client.reply(odd.command, odd.data);
        client.step(1);
        hub->showIndexPanel();
        client.step(.1);
    }
    client.errors();
}

} // namespace
