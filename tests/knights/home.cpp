// The pages of an order: gifts and the shop, applicants and invitations, the ranking, marriages.
#include "PracticeTest.h"
#include "engine/flow/Audit.h"
#include "engine/widgets/Touches.h"
#include "hub/HubTest.h"
#include "knights/KnightsHub.h"
#include "knights/home/KnightAddPanel.h"
#include "knights/home/KnightFormationPanel.h"
#include "knights/home/KnightHomeHub.h"
#include "knights/home/KnightHomePanel.h"
#include "knights/home/KnightInvitePanel.h"
#include "knights/home/KnightRankPanel.h"
#include "knights/home/WorldWarMarriagePanel.h"

namespace {

struct OrderHome : HubTest {
    void SetUp() override {
        makeScene(
            R"({"item_info": [{"id": "bread", "name": "面包"}, {"id": "piece", "name": "碎片"}, {"id": "ring_forever"}, {"id": "coin"}, {"id": "gold"}, {"id": "union_medal"}],
            "setting": [{"name": "goblin_shop_reset_time", "value": "12"}, {"name": "hero_collect_alert_level", "value": "99"}, {"name": "food_alert_num", "value": "9"},
                {"name": "wow_mary_add_max", "value": "10"}, {"name": "wow_ring_price", "value": "520"}],
            "union_donate": [{"id": 1, "req": "2:coin:500", "res": "2:union_point:20;2:union_medal:2"}, {"id": 2, "req": "2:coin:100", "res": "2:union_point:5"},
                {"id": 3, "req": "2:gold:50", "res": "2:union_point:200;2:union_medal:25"}, {"id": 4, "req": "2:gold:300", "res": ""}],
            "union_war_shop": [{"id": 1, "res": "3:bread:5", "req": "2:union_medal:10"}, {"id": 2, "res": "3:piece:1", "req": "2:union_medal:30", "merge_req": 10}],
            "union_war_shop_refresh": [{"num": 1, "req": "2:gold:20"}, {"num": 2, "req": "2:gold:40"}]})");
        enter(
            R"({"role_name": "艾琳", "level": 60, "uid": "9", "union_id": "7", "union_pos": 1, "gold": 900, "ticket": 60, "union_medal": 10, "server_time": 1716170400})");
    }
    bool enabled(const std::string& button) { return client.at(button).touchArea()->enabled; }
};

TEST_F(OrderHome, TakesGiftsWithinTheAllowance) {
    hub->knightHome->knightHomePanel.showOver();
    client.reply("Union.home",
        R"({"short_name": "灯塔", "level": 3, "exp": 10, "next_exp": 0, "my_max": 100, "total_max": 123456, "shop": []})");
    EXPECT_EQ(client.text("KnightHomePanel/head/expTxt"), "已到顶级");
    EXPECT_EQ(client.text("KnightHomePanel/mostTxt"), "今天还能捐 100/12万 金币");
    const std::pair<const char*, const char*> shown[] = {{"goldHeldTxt", "900"}, {"ticketHeldTxt", "60"},
        {"coinGiveTxt1", "+20 +2"}, {"coinGiveBtn1", "500"}, {"goldGiveTxt1", "+200 +25"}, {"goldGiveBtn1", "50"},
        {"goldGiveBtn2", "300"}};
    for (auto& [what, numbers] : shown)
        EXPECT_EQ(client.numbers("KnightHomePanel/" + std::string(what)), numbers) << what;
    EXPECT_FALSE(enabled("KnightHomePanel/coinGiveBtn1"));
    client.press("KnightHomePanel/coinGiveBtn2");
    EXPECT_EQ(asked(), R"(Union.donate {"type":2})");
    client.reply("Union.donate", R"({"my_max": 0, "level": 4, "exp": 15, "next_exp": 60})");
    EXPECT_EQ(client.toasts().back(), "骑士团升到4级了");
    EXPECT_EQ(client.text("KnightHomePanel/head/expTxt"), "15/60");
    EXPECT_FALSE(enabled("KnightHomePanel/coinGiveBtn2"));

    client.press("KnightHomePanel/goldGiveBtn1");
    client.press("DiamondsDialogManager/checkBox");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(Union.donate {"type":3})");
    client.refuse("Union.donate", "no");
    client.press("KnightHomePanel/goldGiveBtn1");
    EXPECT_EQ(sent("Union.donate"), 3) << "not asked again";
}

TEST_F(OrderHome, SellsWhatIsOnItsShelves) {
    hub->knightHome->knightHomePanel.showOver();
    client.reply("Union.home",
        R"({"shop_free": 1, "shop_buy": 2, "shop": [{"id": 1}, {"id": 2, "state": 1}, {"id": 77}]})");
    EXPECT_TRUE(client.shows("KnightHomePanel/grid/Item2/exchangedTxt"));
    EXPECT_FALSE(client.shows("KnightHomePanel/grid/Item3")) << "no such thing is known";
    EXPECT_EQ(client.numbers("KnightHomePanel/grid"), "5 10 0/10 1 30") << "what was bought keeps its price";
    client.press("KnightHomePanel/grid/Item1/exchangeBtn");
    EXPECT_EQ(asked(), R"(Union.exchange {"id":1})");
    EXPECT_FALSE(client.shows("KnightHomePanel/grid/Item1/exchangedTxt"));
    client.reply("Union.exchange", R"({"id": 1})");
    EXPECT_TRUE(client.shows("KnightHomePanel/grid/Item1/exchangedTxt"));

    client.press("KnightHomePanel/flashBtn"); // a free refresh
    client.reply("Union.refresh", R"({"shop_free": 0, "shop_buy": 2, "shop": [{"id": 2}]})");
    EXPECT_FALSE(client.shows("KnightHomePanel/grid/Item2")) << "old goods can't be bought";
    client.press("KnightHomePanel/grid/Item1/exchangeBtn");
    EXPECT_EQ(asked(), R"(Union.exchange {"id":2})") << "the server says that medals are missing";
    client.refuse("Union.exchange", "no");
    EXPECT_FALSE(enabled("KnightHomePanel/flashBtn")) << "no more today";
    client.reply("Union.home", R"({"shop_free": 0, "shop_buy": 1, "shop": []})");
    EXPECT_EQ(client.numbers("KnightHomePanel/goldTxt"), "40");
    client.press("KnightHomePanel/flashBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "确定花费 40 钻石换一批货物吗？");
    client.reply("Union.home", R"({"shop_free": 1, "shop_buy": 0, "shop": []})"); // a new day has begun
    client.step();
    EXPECT_FALSE(client.shows("DiamondsDialogManager"));
    EXPECT_TRUE(enabled("KnightHomePanel/flashBtn"));
}

TEST_F(OrderHome, AnswersApplicantsOneAfterTheOther) {
    hub->knightHome->knightAddPanel.showOver();
    client.reply("Union.getApplyList",
        R"({"list": [{"uid": "a", "role_name": "甲"}, {"uid": "b", "role_name": "乙[b]"}, {"uid": "c"}]})");
    auto& list = *hub->knightHome->knightAddPanel->list;
    auto place = [&] { return client.at("KnightAddPanel/list/#1/okBtn").onCanvas().x; };
    const float agree = place();
    client.press("KnightAddPanel/list/#1/okBtn");
    client.press("KnightAddPanel/list/#2/canelBtn");
    EXPECT_EQ(list.Length(), 3);
    EXPECT_EQ(asked(), R"(Union.check {"uid":"a","type":1})");
    client.reply("Union.check");
    EXPECT_EQ(sent("Union.check"), 2);
    EXPECT_EQ(list.Length(), 2);
    EXPECT_EQ(place(), agree) << "the next tap must not refuse anybody";
    EXPECT_TRUE(client.shows("KnightAddPanel/door")) << "somebody comes in";
    client.step(2);
    EXPECT_FALSE(client.shows("KnightAddPanel/door"));
    EXPECT_FALSE(client.shows("KnightAddPanel/guest1"));
    client.refuse("Union.check", "no");
    EXPECT_EQ(list.Length(), 2);
    EXPECT_EQ(client.text("KnightAddPanel/list/#1/nameTxt"), "乙[b]");
    client.step();
    EXPECT_EQ(sent("Union.getApplyList"), 2) << "perhaps they have gone meanwhile";
    client.reply("Union.notify");
    EXPECT_EQ(Data->role->union_apply, 0) << "who comes while the player looks is seen";
}

TEST_F(OrderHome, WhoMovesUpWalksOnWhenTheNextOneIsAnswered) {
    hub->knightHome->knightAddPanel.showOver();
    client.reply("Union.getApplyList", R"({"list": [{"uid": "a"}, {"uid": "b"}, {"uid": "c"}]})");
    client.step(1);
    auto answerFirst = [&] {
        hub->knightHome->knightAddPanel->list->row(0)->okBtn->tap();
        client.reply("Union.check");
    };
    answerFirst();
    client.step(.25);
    const float before = client.at("KnightAddPanel/list/#2/icon").onCanvas().x;
    answerFirst();
    constexpr float step = 12; // the longest one of a frame
    EXPECT_NEAR(client.at("KnightAddPanel/list/#1/icon").onCanvas().x, before, step);
    client.step(.9f);
    const Vec2 agree = client.at("KnightAddPanel/list/#1/okBtn").onCanvas();
    client.process.touches().press(agree);
    client.process.touches().release(agree);
    EXPECT_EQ(sent("Union.check"), 2) << "whoever has just arrived isn't meant yet";
}

TEST_F(OrderHome, InvitationsAreAnswered) {
    hub->knights->showKnightApplyPanel();
    hub->knightHome->showKnightInvitePanel();
    Data->of<KnightData>().invite_num = 4;
    client.reply("Union.getInviteList",
        R"({"list": [{"id": "1", "name": "白鹿团", "short_name": "白"}, {"id": "2"}, {"id": "3"}, {"id": "4"}]})");
    EXPECT_EQ(client.numbers("KnightInvitePanel/moreTxt"), "1");
    client.press("KnightInvitePanel/letters/item2/rejectBtn");
    EXPECT_EQ(Data->of<KnightData>().invite_num, 4);
    client.reply("Union.reject");
    EXPECT_EQ(Data->of<KnightData>().invite_num, 3);
    client.reply("Union.getInviteList", R"({"list": [{"id": "1"}]})");
    EXPECT_FALSE(client.shows("KnightInvitePanel/letters/item2"));
    EXPECT_FALSE(client.shows("KnightInvitePanel/moreTxt"));
    client.press("KnightInvitePanel/letters/item1/okBtn");
    client.reply("Union.accept", R"({"id": 1})");
    EXPECT_EQ(Data->role->union_id, "1");
    EXPECT_FALSE(client.shows("KnightInvitePanel"));
    EXPECT_TRUE(client.shows("KnightPanel"));

    hub->knights->left();
    hub->knights->showKnightApplyPanel();
    hub->knightHome->showKnightInvitePanel();
    client.reply("Union.getInviteList", R"({"list": [{"id": "2"}]})");
    client.press("KnightInvitePanel/letters/item1/okBtn");
    hub->showIndexPanel();
    client.reply("Union.accept", R"({"id": 2})");
    EXPECT_EQ(Data->role->union_id, "2");
    EXPECT_FALSE(client.shows("KnightPanel")) << "the player has gone on";
}

TEST_F(OrderHome, OneOfTheBestOrdersIsLiked) {
    hub->knightHome->knightRankPanel.showOver();
    client.reply("Union.getRankList", R"({"list": [{"id": "1", "rank": 1}, {"id": "4", "rank": 4}]})");
    EXPECT_FALSE(client.shows("KnightRankPanel/best2"));
    client.reply("Union.getRankList",
        R"({"like": 1, "rank": 2, "list": [{"id": "1", "rank": 1, "level": 12, "num": 28, "max": 30, "star": 6}, {"id": "7", "rank": 2},
            {"id": "3", "rank": 3}, {"id": "5", "rank": 3}, {"id": "4", "rank": 4, "level": 9, "num": 24, "max": 25, "star": 3}]})");
    client.step();
    auto& others = *hub->knightHome->knightRankPanel->list;
    EXPECT_EQ(client.numbers("KnightRankPanel/best1"), "1 12 28/30 6");
    EXPECT_EQ(client.numbers("KnightRankPanel/list"), "3 0 0/0 0 4 9 24/25 3");
    EXPECT_EQ(client.numbers("KnightRankPanel/rankTxt"), "2");
    EXPECT_TRUE(client.shows("KnightRankPanel/best2/yellowBox"));
    EXPECT_TRUE(others.row(0)->goodBtn->isActive()) << "as good as the third one";
    EXPECT_FALSE(others.row(1)->goodBtn->isActive());
    client.press("KnightRankPanel/best3/goodBtn");
    EXPECT_EQ(asked(), R"(Union.like {"unionid":"3"})");
    client.reply("Union.like");
    EXPECT_FALSE(enabled("KnightRankPanel/best1/goodBtn"));
    EXPECT_FALSE(others.row(0)->goodBtn->enabled);
    client.press("KnightRankPanel/list/#1/lookBtn");
    client.press("KnightRankPanel/closeBtn");
    client.reply("Union.view", R"({"name": "苍狼团"})");
    EXPECT_FALSE(client.shows("KnightFormationPanel")) << "the player has left";
    hub->knightHome->showKnightRankPanel();
    client.step(1);
    client.press("KnightRankPanel/list/#1/lookBtn");
    client.refuse("Union.view", "gone");
    EXPECT_TRUE(client.shows("KnightRankPanel"));
    client.press("KnightRankPanel/list/#1/lookBtn");
    client.reply("Union.view",
        R"({"name": "苍狼团", "check": 5, "members": [{"uid": "a", "online": 0, "time": 1716165000}]})");
    EXPECT_FALSE(client.shows("KnightRankPanel"));
    EXPECT_EQ(client.text("KnightFormationPanel/scrollView/#1/timeTxt"), "2小时前") << "90 minutes";
    EXPECT_FALSE(client.shows("KnightFormationPanel/scrollView/#1/avatar")) << "a portrait is on the chair";
}

TEST_F(OrderHome, NamesAndNoticesMayBeAnything) {
    std::string odd = "[b]团\\n[url=x]👑";
    while (odd.size() < 10000)
        odd += "长";
    const std::string one = R"({"id": "1", "rank": 1, "name": ")" + odd + R"(", "short_name": ")" + odd +
                            R"(", "league": "晨光", "num": 150, "max": 150, "star": 100})";
    std::string all = one;
    for (int i = 0; i < 2000; ++i)
        all += R"(, {"rank": 9, "name": "[b]"})";
    hub->knightHome->showKnightRankPanel();
    client.reply("Union.getRankList", R"({"list": [)" + all + "]}");
    hub->knightHome->showKnightInvitePanel();
    client.reply("Union.getInviteList", R"({"list": [)" + one + "]}");
    Data->of<KnightData>().view = BaseData::json2info<KnightData::ViewInfo>(
        boost::json::parse(R"({"name": ")" + odd + R"(", "notice": ")" + odd + R"(", "members": [{"role_name": ")" +
                           odd + R"("}, {}, {}]})"));
    hub->knightHome->showKnightFormationPanel();
    client.step(2);
    client.process.arrange();
    for (auto* slot : hub->knightHome->slots())
        if (slot->node())
            for (auto& fault : audit(*slot->node()))
                ADD_FAILURE() << fault;
}

struct Marriages : OrderHome {
    WorldWarMarriagePanel* page = nullptr;
    void SetUp() override {
        OrderHome::SetUp();
        page = &client.process.root().child("").add<WorldWarMarriagePanel>();
        client.step();
    }
    void list(const std::string& rows, int state = 0) {
        client.reply("Union.marriage",
            R"({"num": 2, "max": 30, "state": )" + std::to_string(state) + R"(, "list": [)" + rows + "]}");
    }
    std::string buttons(int row) { // visible buttons
        std::string all;
        for (auto* name : {"ApplicationBtn", "divorceBtn", "smallBtn", "cancelBtn"})
            if (page->list->getChild(row)->find(name)->live()) all += std::string(name) + " ";
        return all;
    }
};

TEST_F(Marriages, OfferWhatFitsEachOfThem) {
    list(R"({"id": 1, "state": 1, "uid": "9"}, {"id": 2, "state": 1, "uid": "a"},
        {"id": 3, "state": 1, "uid": "9", "target": "a", "role_name2": "甲"}, {"id": 4, "state": 1, "uid": "a", "target": "9", "role_name2": "我"},
        {"id": 5, "state": 2, "uid": "a", "target": "9", "role_name2": "我"}, {"id": 6, "state": 2, "uid": "a", "target": "b", "role_name2": "乙"})");
    const char* expected[] = {"cancelBtn ", "ApplicationBtn ", "divorceBtn smallBtn ", "smallBtn ", "divorceBtn ", ""};
    for (int row = 0; row < 6; ++row)
        EXPECT_EQ(buttons(row), expected[row]) << "row " << row + 1;
    page->list->rows()[1]->ApplicationBtn->tap();
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(Union.propose {"id":2})") << "after a question";
    client.reply("Union.propose");
    page->list->rows()[2]->divorceBtn->tap();
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(Union.marry {"type":1})");
    client.reply("Union.marry");
    page->list->rows()[3]->smallBtn->tap();
    EXPECT_EQ(asked(), "Union.cancel");
}

TEST_F(Marriages, EndOnlyAfterAQuestion) {
    list(R"({"id": 5, "state": 2, "uid": "a", "target": "9", "role_name2": "我"})");
    page->list->rows()[0]->divorceBtn->tap();
    EXPECT_TRUE(client.shows("DialogManager"));
    client.reply("Union.marrynotify");
    list("");
    client.step();
    EXPECT_FALSE(client.shows("DialogManager")) << "the other one was faster";
    EXPECT_EQ(sent("Union.cancel"), 0);
}

TEST_F(Marriages, BeginWithAWedding) {
    list(
        R"({"id": 5, "state": 1, "uid": "a", "target": "b", "role_name1": "甲", "role_name2": "乙"}, {"id": 6, "state": 2, "uid": "c", "target": "d"})");
    EXPECT_FALSE(page->wedding->isActive()) << "that was long ago";
    client.reply("Union.marrynotify");
    list(
        R"({"id": 5, "state": 2, "uid": "a", "target": "b", "role_name1": "甲", "role_name2": "乙"}, {"id": 6, "state": 2, "uid": "c", "target": "d"})");
    client.step(2);
    page->wedding->black->tap();
    EXPECT_TRUE(page->wedding->isActive()) << "that tap was meant for the hall";
    client.step(3);
    list(R"({"id": 6, "state": 1, "uid": "c", "target": "d"})");
    list(R"({"id": 6, "state": 2, "uid": "c", "target": "d"})");
    EXPECT_EQ(page->wedding->namesTxt->plainText(), "甲 与 乙") << "it is not cut short by the next one";
    page->wedding->black->tap();
    EXPECT_FALSE(page->wedding->isActive());
}

TEST_F(Marriages, NeedARing) {
    list("");
    page->AppBtn->tap();
    EXPECT_EQ(client.toasts().back(), "需要永恒之戒，去家园的货架看看");
    list("", 1);
    EXPECT_FALSE(page->AppBtn->enabled);
    page->AppBtn->onRefused();
    EXPECT_EQ(client.toasts().back(), "你的名字已经在名单上了");
}

// --- the practice side ---

struct HomeOfAll : PracticeTest {
    Json ask(const std::string& command, JsonObject data = {}) {
        last = visitor->ask(command, std::move(data));
        return Json(last)["data"];
    }
    void SetUp() override { enter(9); }
};

TEST_F(HomeOfAll, GiftsLetTheOrderGrow) {
    const int exp = ask("Union.home")["exp"].number(), left = Json(last)["data"]["my_max"].number();
    EXPECT_EQ(ask("Union.donate", {{"type", 1}})["my_max"].number(), left - 50000);
    EXPECT_EQ(Json(last)["data"]["exp"].number(), exp + 20);
    ask("Union.donate", {{"type", 2}});
    EXPECT_TRUE(Json(last).has("error")) << "more than today's allowance";
    EXPECT_EQ(ask("Union.home")["my_max"].number(), left - 50000);
    EXPECT_EQ(ask("Union.refresh")["shop"].size(), 6u);
    EXPECT_EQ(Json(last)["data"]["shop_free"].number(), 0);
}

TEST_F(HomeOfAll, WhoIsTakenInIsAMember) {
    const int members = ask("Union.getinfo")["num"].number();
    const std::string uid = ask("Union.getApplyList")["list"][0]["uid"].text();
    ask("Union.check", {{"uid", uid}, {"type", 1}});
    EXPECT_EQ(ask("Union.getinfo")["num"].number(), members + 1);
    ask("Union.check", {{"uid", uid}, {"type", 1}});
    EXPECT_TRUE(Json(last).has("error"));
}

TEST_F(HomeOfAll, SomebodyProposesToWhoHasARing) {
    const int more = ask("Union.marriage")["num"].number();
    ask("Union.match");
    practice->pass(60);
    EXPECT_FALSE(visitor->hear("Union.marrynotify").is_null());
    ask("Union.marry", {{"type", 1}});
    EXPECT_FALSE(ask("Union.marriage")["spouse"].text().empty());
    EXPECT_GT(Json(last)["data"]["num"].number(), more);
    ask("Union.cancel");
    EXPECT_EQ(ask("Union.marriage")["state"].number(), 0);
}

} // namespace
