// The magical girls: fights, the books that they cost, and the prize of the story.
#include "PracticeTest.h"
#include "festivals/FestivalsHub.h"
#include "hub/HubTest.h"

namespace {

struct MagicGirls : HubTest {
    void SetUp() override {
        makeScene(R"({"setting": [{"name": "act_mgirl_add_num", "value": "10"}],
            "act_magical_girl_buy": [{"num": 1, "req_1": "2:gold:1", "req_2": "2:gold:10"}, {"num": 2, "req_1": "2:gold:2", "req_2": "2:gold:20"},
                {"num": 3, "req_1": "2:gold:4", "req_2": "2:gold:30"}],
            "item_info": [{"id": "coin", "name": "金币", "icon": "coin", "type": 7}, {"id": "gold", "icon": "gem", "type": 7}]})");
        enter(R"({"role_name":"艾琳","mod":"saber","level":28,"gold":500,"mgirl_type":1,"server_time":1716170400})");
        hub->festivals->showMagicGirlPanel();
        client.step();
    }
    void info(std::string_view more) {
        client.reply("ActMagicalGirl.getinfo",
            R"({"type":1,"start_time":1716000000,"end_time":1716500000,"close_time":1716600000,"chars":{"1":"幸","2":"福","3":"美","4":"满"},
            "exchange_req":"1:1;2:1;3:1;4:1","exchange_res":"2:gold:9","res_1":"2:coin:1","res_2":"2:coin:1","res_3":"2:coin:1",
            "cpi_1":1,"cpi_2":2,"cpi_3":3)" +
                std::string(more) + "}");
    }
};

TEST_F(MagicGirls, MissingBooksAreOfferedAndTheRaidGoesOn) {
    info(R"(,"girls":[1],"num":8,"buy":{"1":1},"items":{})");
    EXPECT_EQ(client.numbers("magicGirlItem1"), "1 10 8") << "her strength, a tenfold raid, and the books";
    client.press("magicGirlItem1/pillageBtn2");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "魔法书不足，确定花费 6 钻石购买 2 本火花魔法书吗？")
        << "the 2nd and the 3rd";
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(ActMagicalGirl.buy {"level":1,"num":2,"from":"3:1"})");
    client.reply("ActMagicalGirl.buy", R"({"level":1,"num":10,"buy":3,"from":"3:1"})");
    EXPECT_EQ(asked(), R"(ActMagicalGirl.pillage {"level":1,"batch":1})");
    client.reply("ActMagicalGirl.pillage", R"({"level":1,"batch":1,"num":0,"res":["2:coin:5"],"item":{"1":2}})");
    EXPECT_EQ(asked(), "ActMagicalGirl.getinfo");
    info(R"(,"girls":[1],"num":0,"buy":{"1":91},"items":{"1":2})");
    client.step(2);
    EXPECT_EQ(client.text("awardPanel/words/word1/wordTxt"), "幸");
    EXPECT_EQ(client.text("awardPanel/itemGrid/#1/nameTxt"), "金币");
    client.press("awardPanel/againBtn");
    EXPECT_EQ(client.toasts().back(), "火花魔法书最多购买 100 本") << "91 and ten more";
    EXPECT_TRUE(client.shows("awardPanel/itemGrid"));
    info(R"(,"girls":[1],"num":10,"buy":{"1":91},"items":{"1":2})");
    client.press("awardPanel/againBtn");
    EXPECT_EQ(asked(), R"(ActMagicalGirl.pillage {"level":1,"batch":1})");
    EXPECT_FALSE(client.shows("awardPanel/itemGrid")) << "the next raid has begun";
}

TEST_F(MagicGirls, BooksAreSoldUpToTheHundredthAndTheLastDiamond) {
    for (int bought : {90, 91}) {
        info(R"(,"girls":[1],"num":0,"items":{},"buy":{"1":)" + std::to_string(bought) + "}");
        client.press("magicGirlItem1/pillageBtn2");
        EXPECT_EQ(client.shows("DiamondsDialogManager"), bought == 90) << "ten more";
        if (bought == 90) client.press("DiamondsDialogManager/cancelBtn");
        client.step(1);
    }
    info(R"(,"girls":[1],"num":0,"items":{},"buy":{"1":1})");
    client.press("magicGirlItem1/addNumBtn");
    client.press("buyPanel/picker/addBtn");
    client.press("buyPanel/picker/addBtn");
    EXPECT_EQ(client.numbers("buyPanel"), "2 2 6") << "the second and the third";
    for (int diamonds : {5, 6}) {
        Data->role->gold.update(diamonds);
        client.press("buyPanel/picker/reduceBtn");
        client.press("buyPanel/picker/addBtn");
        EXPECT_EQ(client.at("buyPanel/okBtn").touchArea()->enabled, diamonds == 6);
    }
}

TEST_F(MagicGirls, TheShopNamesItsPriceAndAsksNothingElse) {
    info(R"(,"girls":[],"num":0,"buy":{},"items":{})");
    client.press("magicGirlItem1/addNumBtn");
    client.press("buyPanel/okBtn");
    EXPECT_EQ(client.toasts().back(), "还没有选择数量");
    client.press("buyPanel/picker/addBtn");
    client.press("buyPanel/okBtn");
    EXPECT_EQ(asked(), R"(ActMagicalGirl.buy {"level":1,"num":1,"from":""})");
    EXPECT_FALSE(client.shows("buyPanel"));
    for (const char* from : {"", "4:1", "1:4", "3"}) {
        client.reply("ActMagicalGirl.buy", R"({"level":1,"num":1,"buy":1,"from":")" + std::string(from) + "\"}");
        EXPECT_EQ(sent("ActMagicalGirl.fire") + sent("ActMagicalGirl.pillage"), 0) << "no fight has waited";
        client.press("magicGirlItem1/addNumBtn");
        client.press("buyPanel/picker/addBtn");
        client.press("buyPanel/okBtn");
    }
}

TEST_F(MagicGirls, ALostChallengeIsToldAndHasCostItsBook) {
    info(R"(,"girls":[],"num":1,"buy":{},"items":{})");
    client.press("magicGirlItem1/challengeBtn1");
    client.reply("ActMagicalGirl.fire", R"({"succ":0,"level":1})");
    EXPECT_EQ(client.toasts().back(), "她用字敲了你的头，再练练吧");
    EXPECT_EQ(asked(), "ActMagicalGirl.getinfo");
}

TEST_F(MagicGirls, TheEndIsWrittenOnceNothingIsMissing) {
    info(R"(,"girls":[1,2,3],"num":1,"buy":{},"items":{"1":1,"2":1,"3":1})");
    EXPECT_FALSE(client.at("MagicGirlPanel/exchangeBtn").touchArea()->enabled);
    EXPECT_EQ(client.text("MagicGirlPanel/exchangeBtn/restTxt"), "还差 1 个「满」");
    info(R"(,"girls":[1,2,3],"num":1,"buy":{},"items":{"1":1,"2":1,"3":1,"4":2})");
    client.press("MagicGirlPanel/exchangeBtn");
    client.reply("ActMagicalGirl.exchange", R"({"items":{"4":1}})");
    client.step(2);
    EXPECT_FALSE(client.at("MagicGirlPanel/exchangeBtn").touchArea()->enabled);
}

TEST_F(MagicGirls, TheDoorGoesWithTheEvent) {
    info(R"(,"girls":[],"num":1,"buy":{},"items":{})");
    EXPECT_TRUE(client.at("magicGirlItem1/challengeBtn1").touchArea()->enabled);
    client.process.clock.source = [at = client.process.clock.unix() + 4 * 86400] { return at; };
    client.step(1);
    EXPECT_FALSE(client.at("magicGirlItem1/challengeBtn1").touchArea()->enabled) << "only the story can still be ended";
    client.reply("ActMagicalGirl.getinfo",
        R"({"type":9,"start_time":1,"end_time":2,"close_time":3,"exchange_req":"1:2;x","girls":[1,7]})");
    EXPECT_EQ(client.text("MagicGirlPanel/endTimeTxt"), "活动已结束");
    EXPECT_EQ(Data->role->mgirl_type, 0);
}

struct MagicGirlPractice : PracticeTest {};

TEST_F(MagicGirlPractice, OneIsBeatenOneCanBeOneIsTooStrong) {
    enter(9);
    expect({
        {"ActMagicalGirl.fire", {{"level", 3}}, "data.succ", "0"},
        {"ActMagicalGirl.fire", {{"level", 2}}, "data.succ", "1"},
        {"ActMagicalGirl.pillage", {{"level", 1}, {"batch", 1}}, "error", "魔法书不足"},
        {"ActMagicalGirl.buy", {{"level", 1}, {"num", 1}, {"from", "3:1"}}, "data.num", "10"},
        {"ActMagicalGirl.pillage", {{"level", 1}, {"batch", 1}}, "data.num", "0"},
    });
}

} // namespace
