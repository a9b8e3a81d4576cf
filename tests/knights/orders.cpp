// The player's order, its members, and the search for one.
#include "PracticeTest.h"
#include "engine/flow/Audit.h"
#include "engine/system/Files.h"
#include "hub/HubTest.h"
#include "knights/KnightApplyPanel.h"
#include "knights/KnightPanel.h"
#include "knights/KnightsHub.h"
#include "knights/home/KnightHomeHub.h"

namespace {

struct Orders : HubTest {
    void SetUp() override {
        makeScene(
            R"({"setting": [{"name": "union_occupy_level", "value": "1,3,6,12"}, {"name": "union_exit_cd", "value": "24"}, {"name": "union_war_time", "value": "20:30-21:15"},
            {"name": "union_create_req", "value": "2:gold:300"}, {"name": "goblin_shop_reset_time", "value": "12"},
            {"name": "hero_collect_alert_level", "value": "99"}, {"name": "food_alert_num", "value": "9"}],
            "act_bubble_up": [{"id": 5, "week": "2"}, {"id": 7, "week": "2"}],
            "menus": [{"id": "knightMarriagePanel", "level": 44}, {"id": "LandWarFirstPanel", "level": 45}],
            "union_level": [{"level": 8, "next_exp": 24000, "land_max": 3, "member_max": 30}],
            "union_war_land": [{"id": 3, "name": "矿道", "star": 2}, {"id": 7, "name": "驿站", "star": 4}]})");
        enter(
            R"({"role_name":"艾琳","level":45,"quality":4,"uid":"9","union_id":"7","union_pos":1,"server_time":1716170400})");
    }
    RoleData& role() { return *Data->role; }
    void openHall(std::string_view more = "") {
        hub->knights->showKnightPanel();
        client.reply("Union.getinfo", R"({"id": "7", "name": "灯[b]塔", "short_name": "灯塔", "level": 8, "exp": 6000,
            "next_exp": 24000, "num": 4, "max": 30, "owner": "9", "owner_name": "艾琳", "check": 2, "notice": "[FF0000]见！",
            "invite_expire": 1716174120, "lands": {"7": 1, "3": 0})" +
                                          std::string(more) + "}");
        client.reply("Union.getMemberList", R"({"list": [
            {"uid": "a", "role_name": "甲", "pos": 4, "total": 300, "time": 1716170000},
            {"uid": "9", "role_name": "艾琳", "pos": 1, "total": 500, "daily": 60, "online": 1, "time": 1716170400},
            {"uid": "b", "role_name": "乙", "pos": 2, "total": 300, "time": 1716165000},
            {"uid": "c", "role_name": "丙", "pos": 3, "total": 100, "online": 1, "time": 1716170400}]})");
        client.step();
    }
    KnightMemberItem& row(int i) { return *hub->knights->knightPanel->memberScrollView->row(i); }
    std::string members() {
        std::string all;
        client.step();
        for (int i = 0; i < 4; ++i)
            all += row(i).nameTxt->plainText();
        return all;
    }
};

TEST_F(Orders, ShowTheirHall) {
    openHall();
    EXPECT_EQ(client.text("head/knightNameTxt"), "灯[b]塔");
    EXPECT_EQ(client.text("head/shortNameTxt"), "灯") << "one character";
    EXPECT_EQ(client.text("head/expTxt"), "6000/24000");
    EXPECT_EQ(client.text("city1/nameTxt"), "驿站") << "in the server's order";
    EXPECT_TRUE(client.shows("city1/getBtn"));
    EXPECT_FALSE(client.shows("city2/getBtn"));
    EXPECT_TRUE(client.shows("city3/unOccupyTxt"));
    EXPECT_EQ(client.text("city4/limitTxt"), "12级开放");
    EXPECT_EQ(client.text("KnightPanel/expireTimeTxt"), "01:02");
    EXPECT_EQ(client.text("speech/talkTxt"), "[FF0000]见！");
    EXPECT_TRUE(client.shows("guest1/medal")) << "nobody has given more";
    EXPECT_FALSE(client.shows("guest2/medal")) << "the fourth";

    client.press("city1/getBtn");
    client.refuse("UnionWar.reward", "no");
    EXPECT_TRUE(client.shows("city1/getBtn")) << "nothing was given";
    client.press("city1/getBtn");
    EXPECT_EQ(asked(), R"(UnionWar.reward {"id":7})");
    client.reply("UnionWar.reward");
    EXPECT_FALSE(client.shows("city1/getBtn"));
    const size_t before = client.sent().size();
    client.press("KnightPanel/city1");
    EXPECT_EQ(client.sent().size(), before) << "there is nothing more to claim";
    EXPECT_TRUE(client.shows("KnightPanel"));

    client.reply("Union.getinfo", R"({"id": "7", "next_exp": 0, "lands": []})");
    EXPECT_EQ(client.text("head/expTxt"), "已到顶级");
    EXPECT_TRUE(client.shows("city1/unOccupyTxt"));
}

TEST_F(Orders, TellOnTheDayOfTheWarWhenItBeginsAndThatItRuns) {
    auto told = [this] { return client.shows("bigBtn1/warTxt") ? client.text("bigBtn1/warTxt") : ""; };
    openHall();
    EXPECT_EQ(told(), "") << "it is Monday";
    constexpr int begin = 1716294600;
    role().server_time.update(begin - 10);
    openHall();
    EXPECT_EQ(told(), "20:30 开战");
    client.step(11);
    EXPECT_EQ(told(), "今天开战");
    role().server_time.update(begin + 45 * 60);
    client.step(1.1);
    EXPECT_EQ(told(), "") << "it is over";
}

TEST_F(Orders, OpenTheirDoorsWithTheLevelAndLightThem) {
    struct {
        int level;
        bool marriages, landWar;
    } cases[] = {{43, false, false}, {44, true, false}, {45, true, true}};
    for (auto& c : cases) {
        role().level = c.level;
        openHall();
        EXPECT_EQ(client.shows("KnightPanel/tabBtn3"), c.marriages) << c.level;
        EXPECT_EQ(client.at("doors/bigBtn1").touchArea()->enabled, c.landWar) << c.level;
        EXPECT_EQ(client.numbers("doors/bigBtn1"), c.landWar ? "" : "45") << c.level;
        hub->showIndexPanel();
    }
    openHall();
    const std::pair<Property<int>*, const char*> dots[] = {{&role().union_apply, "examineBtn/tipNum"},
        {&role().union_race, "doors/bigBtn2/tipNum"}, {&role().union_home, "doors/bigBtn3/tipNum"}};
    for (auto& [waits, dot] : dots) {
        waits->update(1);
        for (auto& one : dots)
            EXPECT_EQ(client.shows(one.second), one.second == dot) << one.second;
        waits->update(0);
    }
}

TEST_F(Orders, CountWhatTheirMembersGive) {
    openHall();
    EXPECT_EQ(client.numbers("members/memberScrollView"), "500 1 0 +60 300 2 0 7 300 2 0 2 100 4 0")
        << "all they gave, their place by that, their level, and today's gift or when they were here";
    hub->knightHome->showKnightHomePanel();
    const long before = sent("Union.getMemberList");
    client.reply("Union.donate", R"({"exp": 6020})");
    EXPECT_EQ(sent("Union.getMemberList"), before + 1) << "the player has given more than what is shown";
}

TEST_F(Orders, SortTheirMembersByWhatIsTapped) {
    openHall();
    EXPECT_EQ(members(), "艾琳甲乙丙") << "who has given most, then who was here last";
    client.press("members/totalBtn");
    EXPECT_EQ(members(), "丙甲乙艾琳");
    client.press("members/timeBtn");
    EXPECT_EQ(members(), "乙甲丙艾琳") << "away for longest; the other column decides where they are equal";
    client.press("members/timeBtn");
    EXPECT_EQ(members(), "丙艾琳甲乙");
}

TEST_F(Orders, AreManagedByTheirLeader) {
    openHall();
    EXPECT_FALSE(row(0).opreateBtn->isActive()) << "nobody manages themselves";
    struct {
        std::vector<int> chosen;
        std::string request;
    } cases[] = {
        {{2}, R"(Union.position {"uid":"a","pos":2})"},
        {{3}, R"(Union.position {"uid":"a","pos":3})"},
        {{5, 4}, R"(Union.position {"uid":"a","pos":4})"}, // only the last choice counts
        {{5}, R"(Union.kick {"uid":"a"})"},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.request);
        row(1).opreateBtn->tap();
        client.press("tipPanel/saveBtn");
        EXPECT_TRUE(client.shows("DialogManager")) << "nothing is chosen yet";
        client.press("DialogManager/yesBtn");
        for (int one : c.chosen)
            client.press("tipPanel/choices/toggle" + std::to_string(one));
        client.press("tipPanel/saveBtn");
        EXPECT_EQ(asked(), c.request);
        client.reply(c.request.substr(0, c.request.find(' ')));
        EXPECT_EQ(client.sent().back().command, "Union.getMemberList");
        openHall();
    }
}

TEST_F(Orders, AreHandedOverByWhoIsAwake) {
    openHall();
    row(1).opreateBtn->tap();
    client.press("tipPanel/choices/toggle1");
    client.press("tipPanel/saveBtn");
    auto& panel = *hub->knights->knightPanel->leaderTipPanel.get();
    struct {
        const char* answer;
        bool right;
    } cases[] = {{"八", false}, {"8.0", false}, {"9", false}, {"", false}, {" 8 ", true}, {"08", true}, {"8", true}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.answer);
        panel.answerTxt->set(c.answer);
        panel.answerTxt->onSubmit(c.answer);
        EXPECT_EQ(panel.okBtn->enabled, c.right);
        EXPECT_EQ(panel.errorSign->isActive(), !c.right);
    }
    client.press("leaderTipPanel/okBtn");
    EXPECT_EQ(asked(), R"(Union.position {"uid":"a","pos":1})");
    client.reply("Union.position", "{}", R"({"union_pos": 4})");
    EXPECT_EQ(sent("Union.getinfo"), 2) << "somebody else is the leader now";
}

TEST_F(Orders, LetThePlayerGo) {
    openHall();
    client.press("KnightPanel/tabBtn1");
    client.press("KnightPanel/order/exitKnightBtn");
    client.press("DialogManager/okBtn");
    client.refuse("Union.quit", "no");
    EXPECT_TRUE(client.shows("KnightPanel"));
    client.press("KnightPanel/order/exitKnightBtn");
    client.press("DialogManager/okBtn");
    client.reply("Union.quit");
    EXPECT_FALSE(client.shows("KnightPanel"));
    EXPECT_EQ(role().union_id.get(), "");

    role().union_id = "7"; // expelled while the panel is open
    openHall();
    client.reply("Union.getinfo", R"({"id": ""})");
    EXPECT_FALSE(client.shows("KnightPanel"));
    EXPECT_TRUE(client.shows("KnightApplyPanel"));
    EXPECT_EQ(client.toasts().back(), "你已不在骑士团，再找一个家吧");
    EXPECT_EQ(role().union_id.get(), "");
}

TEST_F(Orders, OpenOnlyForWhoStillWaits) {
    hub->knights->openOwn();
    client.reply("Union.getinfo", R"({"id": "7"})");
    EXPECT_TRUE(client.shows("KnightPanel"));
    hub->knights->openOwn();
    hub->showIndexPanel();
    client.reply("Union.getinfo", R"({"id": "7"})");
    EXPECT_FALSE(client.shows("KnightPanel")) << "the player has gone elsewhere";
}

TEST_F(Orders, TheLandWarLeadsBackToTheHall) {
    openHall();
    hub->knights->knightPanel->bigBtn1->tap();
    EXPECT_FALSE(client.shows("KnightPanel"));
    client.press("LandWarFirstPanel/closeBtn");
    EXPECT_TRUE(client.shows("KnightPanel"));
    client.press("KnightPanel/closeBtn");
    EXPECT_TRUE(client.shows("IndexPanel"));
}

TEST_F(Orders, TheShopOfTheLandWarLeadsToTheHallAtOnce) {
    openHall();
    hub->knights->knightPanel->bigBtn1->tap();
    client.press("LandWarFirstPanel/shopBtn");
    client.press("KnightHomePanel/closeBtn");
    EXPECT_TRUE(client.shows("KnightPanel")) << "not the entry, where the next tap would lead nowhere";
    client.press("doors/bigBtn3");
    const long before = sent("Union.getinfo");
    client.reply("Union.getinfo", R"({"id": "7"})");
    client.press("KnightHomePanel/closeBtn");
    EXPECT_TRUE(client.shows("KnightPanel"));
    EXPECT_EQ(sent("Union.getinfo"), before + 1) << "the player may have given something";
}

TEST_F(Orders, FitWhateverPlayersType) {
    std::string much;
    for (int i = 0; i < 2000; ++i)
        much += "[b]晨\n😀";
    JsonObject order{{"id", "7"}, {"level", 8}, {"num", 3}, {"max", 30}, {"exp", 99999999}, {"next_exp", 1}};
    for (auto* name : {"name", "short_name", "owner_name", "group", "notice"})
        order[name] = much;
    order["lands"] = JsonObject{{"99", 1}, {"no land", 1}, {"3", 1}, {"7", 1}, {"8", 1}, {"9", 1}};
    boost::json::array members;
    for (auto* uid : {"a", "b", "a"}) // two leaders, one of them listed twice
        members.push_back(JsonObject{{"uid", uid}, {"role_name", much}, {"pos", 1}, {"online", 1}, {"total", 5}});
    hub->knights->showKnightPanel();
    client.reply("Union.getinfo", boost::json::serialize(order));
    client.reply("Union.getMemberList", boost::json::serialize(JsonObject{{"list", members}}));
    client.step(2);
    client.process.arrange();
    EXPECT_EQ(audit(hub->knights->knightPanel->node()), std::vector<std::string>());
    client.press("KnightPanel/closeBtn");
    EXPECT_FALSE(client.shows("KnightPanel"));
}

struct Search : Orders {
    void SetUp() override {
        Orders::SetUp();
        role().union_id = "";
        hub->knights->showKnightApplyPanel();
        client.reply("Union.getlist", R"({"invite_num": 2, "list": [
            {"id": "1", "name": "白鹿", "short_name": "白", "level": 3, "num": 5, "max": 20, "league": "银月", "league_id": 3},
            {"id": "2", "name": "苍狼", "short_name": "苍", "state": 2}, {"id": "3", "name": "石榴", "short_name": "", "state": 7},
            {"id": "4", "name": "星火", "state": 1}, {"id": "5", "name": "海潮", "state": 4}]})");
    }
};

TEST_F(Search, ApplyingLeadsInOrTellsHowTheyStand) {
    EXPECT_EQ(client.text("list/#1/nameTxt"), "白鹿 [银月]");
    EXPECT_EQ(client.numbers("KnightApplyPanel/list/#1"), "3 5/20");
    EXPECT_EQ(client.text("list/#2/stateTxt"), "已满员");
    EXPECT_EQ(client.text("list/#4/stateTxt"), tr("KnightApplyItem.str1"));
    EXPECT_EQ(client.text("list/#5/stateTxt"), tr("KnightApplyItem.str4"));
    EXPECT_FALSE(client.shows("list/#3/applyBtn"));
    client.reply("Union.beinvite");
    EXPECT_EQ(client.text("KnightApplyPanel/checkInviteBtn/inviteBtnTxt"), "邀请 (3)");
    EXPECT_TRUE(client.shows("KnightApplyPanel/checkInviteBtn/tipNum"));
    client.press("KnightApplyPanel/checkInviteBtn");
    client.reply("Union.getInviteList", R"({"list": [{"id": "5"}]})");
    client.press("KnightInvitePanel/letters/item1/rejectBtn");
    client.reply("Union.reject");
    EXPECT_EQ(client.text("KnightApplyPanel/checkInviteBtn/inviteBtnTxt"), "邀请 (2)");
    client.press("KnightInvitePanel/closeBtn");
    client.press("list/#1/applyBtn");
    EXPECT_EQ(asked(), R"(Union.apply {"id":"1"})");
    client.reply("Union.apply", R"({"succ": 0, "id": "1"})");
    EXPECT_EQ(sent("Union.getlist"), 2);
    client.reply("Union.pass", R"({"id": 1})");
    EXPECT_TRUE(client.shows("KnightPanel")) << "they have said yes while the list was open";
    EXPECT_EQ(role().union_id.get(), "1");
}

TEST_F(Search, OnlyInAFullHouseAllWindowsAreLit) {
    const std::tuple<int, int, std::string> cases[] = {{1, 2000000000, "1"}, {19, 20, "3"}, {20, 20, "4"},
        {21, 20, "4"}, {0, 0, "4"}};
    for (auto& [num, max, lit] : cases) {
        client.reply("Union.getlist",
            R"({"list": [{"id": "1", "num": )" + std::to_string(num) + R"(, "max": )" + std::to_string(max) + "}]}");
        EXPECT_EQ(client.at("list/#1/lights").get<Sprite>()->name(), "orderLights" + lit) << num << " of " << max;
    }
}

TEST_F(Search, OneIsFounded) {
    client.press("KnightApplyPanel/createBtn");
    auto& panel = *hub->knights->knightApplyPanel->createPanel.get();
    panel.nameTxt->set("北境来信团");
    panel.shortTxt->set("😀光");
    client.step();
    EXPECT_EQ(panel.nameTxt->text(), "北境来信");
    EXPECT_EQ(panel.shortTxt->text(), "") << "half a character is none";
    panel.shortTxt->set("光辉");
    client.press("createPanel/check/toggle2");
    client.press("createPanel/call/toggle3");
    client.press("createPanel/saveBtn");
    EXPECT_EQ(client.sent().back().data,
        boost::json::parse(R"({"name":"北境来信","short_name":"光","check":2,"invite":0})"));
    client.refuse("Union.create", "no");
    EXPECT_EQ(panel.nameTxt->text(), "北境来信") << "the name is not lost";
    client.press("createPanel/saveBtn");
    client.reply("Union.create", R"({"id": 88})");
    EXPECT_TRUE(client.shows("KnightPanel"));
    EXPECT_EQ(role().union_id.get(), "88");
}

TEST_F(Search, EndsAlsoWhenTheAnswerOfAnOrderWasLost) {
    client.press("KnightApplyPanel/checkInviteBtn");
    client.reply("Role.loginr", R"({"uid":"9","union_id":"7"})");
    client.step();
    EXPECT_TRUE(client.shows("KnightPanel"));
    EXPECT_FALSE(client.shows("KnightInvitePanel"));
}

struct PracticeOrders : PracticeTest {};

TEST_F(PracticeOrders, KnowWhoLeadsThem) {
    enter(9);
    const std::string self = at(last, "data.uid");
    expect({
        {"Union.getinfo", {}, "data.owner", self}, {"UnionWar.reward", {{"id", 1}}, "change.union_medal", "335"},
        {"UnionWar.reward", {{"id", 1}}, "error", "奖励已经领过了"},
        {"Union.position", {{"uid", "103222"}, {"pos", 2}}, "error", "这个职位已经满了"},
        {"Union.kick", {{"uid", "101544"}}, "error", ""},
        {"Union.position", {{"uid", "103222"}, {"pos", 2}}, "error", ""},
        {"Union.position", {{"uid", "103222"}, {"pos", 1}}, "change.union_pos", "4"},
        {"Union.kick", {{"uid", "103222"}}, "error", "只有团长可以这样做"},
        {"Union.getinfo", {}, "data.owner_name", "第七封信"},
        {"Union.position", {{"uid", self}, {"pos", 1}}, "error", "只有团长可以这样做"},
        {"Union.quit", {}, "change.union_pos", "0"}, {"Union.getinfo", {}, "data.id", ""},
        {"Union.apply", {{"id", "9001"}}, "error", "现在不能申请这个骑士团"}, // the player has just left this order
    });
}

TEST_F(PracticeOrders, AreJoinedAndFounded) {
    enter(2);
    expect({
        {"Union.create", {{"name", "灯塔"}, {"short_name", "灯"}}, "error", "这个名字已经有人用了"},
        {"Union.create", {{"name", "　"}, {"short_name", "灯"}}, "error", "先写好团名和徽记上的字"},
        {"Union.apply", {{"id", "9003"}}, "data.succ", "1"},
        {"Union.apply", {{"id", "9006"}}, "error", "你已经有骑士团了"},
        {"Union.check", {{"uid", "107025"}, {"type", 1}}, "error", "副团长以上才能答复申请"},
        {"Union.invite", {}, "error", "高级骑士以上才能吹响号角"},
        {"Union.view", {{"unionid", "9003"}}, "data.num", "5"},
        {"Union.view", {{"unionid", "9001"}}, "data.owner_name", "不睡觉的猫"},               // led by the player
        {"Union.quit", {}, "error", ""}, {"Union.apply", {{"id", "9002"}}, "data.succ", "0"}, // needs approval
    });
    practice->pass(60);
    EXPECT_FALSE(visitor->hear("Union.pass").is_null());
    expect({
        {"Union.quit", {}, "error", ""},
        {"Union.create", {{"name", "晨曦社"}, {"short_name", "曦"}, {"check", 2}}, "change.union_pos", "1"},
        {"Union.getinfo", {}, "data.check", "2"},
        {"Union.quit", {}, "error", ""}, // the order has no members left
        {"Union.create", {{"name", "晨曦社"}, {"short_name", "曦"}}, "error", ""},
    });
}

} // namespace
