// The choice of a faction, its page with the doors, its members and its court.
#include "PracticeTest.h"
#include "factions/FactionsHub.h"
#include "factions/LeagueData.h"
#include "factions/LeaguePanel.h"
#include "factions/LeagueSelectPanel.h"
#include "hub/HubTest.h"

namespace {

struct Factions : HubTest {
    void SetUp() override {
        makeScene(R"({
            "setting": [{"name": "league_select_res", "value": "2:gold:100;2:coin:9"}, {"name": "act_league_war_time", "value": "12:30-13:00"},
                {"name": "league_war_default_des", "value": "冲"}, {"name": "league_war_endorse_time", "value": "12:00"}, {"name": "league_war_auto_level", "value": "40"},
                {"name": "goblin_shop_reset_time", "value": "12"}, {"name": "hero_collect_alert_level", "value": "99"}, {"name": "food_alert_num", "value": "9"}],
            "league_info": [{"id": 1, "name": "晨光王国", "short_name": "晨光", "desc": "旗还在"}, {"id": 2, "name": "赤炎军团", "short_name": "赤炎"},
                {"id": 3, "name": "银月议会", "short_name": "银月"}],
            "league_position": [{"position": "1", "name": "国王", "max": 1, "reward": "2:gold:500"}, {"position": "2", "name": "亲王", "max": 2},
                {"position": "3", "name": "元帅", "max": 4}, {"position": "4", "name": "执政官", "max": 5}, {"position": "5", "name": "先锋", "max": 0},
                {"position": "6", "name": "学士", "max": 1}, {"position": "7", "name": "护旗手", "max": 1}, {"position": "8", "name": "抄写员", "max": 0}],
            "item_info": [{"id": "coin", "name": "金币", "icon": "coin", "type": 7}, {"id": "gold", "name": "钻石", "icon": "gem", "type": 7}]})");
    }
    void enterAs(int faction, int level = 28) {
        enter(R"({"role_name":"艾琳","uid":"9","level":)" + std::to_string(level) + R"(,"league_id":)" +
              std::to_string(faction) + "}");
    }
    void openCourt(const std::string& list, const std::string& owner = "9") {
        hub->factions->showPage(LeaguePage::Court);
        client.reply("League.getinfo",
            R"({"id": 1, "owner": ")" + owner + R"(", "position": "1", "flush_time": 99, "is_gift": 0})");
        client.reply("League.getPosList", R"({"rank": 2, "list": )" + list + "}");
        client.step();
    }
    LeagueInfoPanel& info() { return *hub->factions->leaguePanel->info; }
    LeagueHonorPanel& court() { return *info().honorPanel; }
    std::string at(const std::string& path) { return client.text(path); }
};

TEST_F(Factions, AreChosenOnceAndChanceIsRewarded) {
    enterAs(0);
    hub->factions->showPage(LeaguePage::Goddesses);
    EXPECT_EQ(client.toasts().back(), "先在这里选一个阵营");
    client.press("LeagueSelectPanel/autoBtn");
    EXPECT_EQ(asked(), R"(League.join {"id":0})");
    client.press("LeagueSelectPanel/btn2/joinBtn");
    EXPECT_EQ(at("DialogManager/title"), tr("DialogDefaultTitle"));
    client.press("DialogManager/okBtn");
    EXPECT_EQ(sent("League.join"), 1) << "the first choice is still unanswered";
    client.refuse("League.join", "no");
    EXPECT_EQ(Data->role->league_id, 0);
    client.press("LeagueSelectPanel/autoBtn");
    client.reply("League.join", R"({"id": 4})");
    EXPECT_EQ(Data->role->league_id, 0);
    EXPECT_EQ(client.errors().size(), 1u) << "there is no such faction";

    client.press("LeagueSelectPanel/btn2/joinBtn");
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(League.join {"id":2})");
    client.reply("League.join", R"({"id": 2})");
    client.step(.5);
    EXPECT_EQ(Data->role->league_id, 2);
    EXPECT_TRUE(client.shows("LeaguePanel"));

    Data->role->league_id = 0;
    hub->factions->showLeagueSelectPanel();
    client.step(.5);
    client.press("LeagueSelectPanel/btn1/joinBtn");
    client.press("DialogManager/okBtn");
    hub->showIndexPanel();
    client.reply("League.join", R"({"id": 1})");
    EXPECT_EQ(Data->role->league_id, 1);
    EXPECT_FALSE(client.shows("LeaguePanel")) << "the player went elsewhere";

    Data->role->league_id = 0;
    hub->factions->showLeagueSelectPanel();
    client.step(.5);
    client.press("LeagueSelectPanel/autoBtn");
    client.reply("League.join", R"({"id": 3})");
    client.step(1);
    EXPECT_FALSE(client.shows("success")) << "chance takes its time";
    client.step(3);
    client.reply("Role.loginr", R"({"league_id": 3})");
    client.step();
    EXPECT_EQ(at("success/descTxt"), "银月议会为你打开了城门");
    client.press("success/okBtn");
    EXPECT_TRUE(client.shows("LeaguePanel"));

    Data->role->league_id = 0;
    hub->factions->showLeagueSelectPanel();
    client.reply("Role.loginr", R"({"league_id": 2})");
    client.step();
    EXPECT_TRUE(client.shows("LeaguePanel")) << "the answer to the choice was lost";
}

TEST_F(Factions, TellWhatTheKingHasWritten) {
    enterAs(1);
    hub->factions->showLeaguePanel(0);
    client.reply("League.getinfo", R"({"id": 1, "owner": "8", "owner_name": "[b]老周"})");
    EXPECT_EQ(at("info/nameTxt") + at("info/descTxt"), "晨光王国旗还在");
    EXPECT_EQ(at("info/kingTxt"), "国王 [b]老周");
    EXPECT_EQ(at("info/toloTxt"), "聊天群：");
    EXPECT_FALSE(client.shows("info/editBtn"));
    client.reply("League.getWarInfo", R"({"today_time": 1716138000})"); // one o'clock
    EXPECT_NE(at("info/leagueWarTimeTxt").find("13:30-14:00"), std::string::npos) << at("info/leagueWarTimeTxt");
    client.press("info/btn5");
    EXPECT_EQ(asked(), "League.getWarInfo");
    hub->factions->showLeaguePanel(0);

    const std::string endless(10000, 'x');
    client.reply("League.getinfo", R"({"title": "晨", "info": ")" + endless + "\"}");
    EXPECT_EQ(at("info/descTxt"), endless) << "a finger reads what the page has no room for";

    const std::string written = R"({"title": "新[ff0000]名", "short_name": "新", "info": "", "owner": "9"})";
    client.reply("League.getinfo", written);
    EXPECT_EQ(at("info/nameTxt"), "新[ff0000]名");
    client.press("info/editBtn");
    client.press("editPanel/saveBtn");
    EXPECT_EQ(asked(),
        R"(League.modify {"title":"新[ff0000]名","short_name":"新","info":"","type":"聊天群","contact":""})");
    client.refuse("League.modify", "too_long");
    EXPECT_TRUE(client.shows("editPanel"));
    client.press("editPanel/saveBtn");
    client.reply("League.modify");
    EXPECT_FALSE(client.shows("editPanel"));
    EXPECT_EQ(asked(), "League.getinfo");
}

TEST_F(Factions, AreOpenedAtTheDoorThatWasAskedFor) {
    enterAs(1);
    auto link = [this](LeaguePage page) { hub->factions->showPage(page); };
    link(LeaguePage::Prayer);
    client.refuse("League.getinfo", "no");
    client.step(.5);
    hub->factions->showLeaguePanel(0);
    client.reply("League.getinfo", R"({"id": 1})");
    EXPECT_FALSE(client.shows("welfarePanel")) << "it was refused, and is forgotten";

    client.press("LeaguePanel/btn2");
    link(LeaguePage::Prayer); // a link leads there while the faction is open
    client.reply("League.getinfo", R"({"id": 1})");
    client.step(.5);
    EXPECT_TRUE(client.shows("welfarePanel"));
    link(LeaguePage::Goddesses);
    client.reply("League.getinfo", R"({"id": 1})");
    EXPECT_TRUE(client.shows("godnessPanel"));
    EXPECT_FALSE(client.shows("welfarePanel")) << "one page at a time";
    info().godnessPanel->setActive(false);
    client.reply("League.getinfo", R"({"id": 1})");
    EXPECT_FALSE(client.shows("godnessPanel")) << "it opens once";
}

TEST_F(Factions, ListTheirMembers) {
    enterAs(1);
    hub->factions->showLeaguePanel(0);
    client.press("LeaguePanel/btn2");
    client.reply("League.getMembers",
        R"({"list": [{"uid": "7", "role_name": "小满", "pos": 9, "point": 123456, "daily_point": 0, "level": 3},
        {"uid": "9", "role_name": "艾琳", "pos": 1, "daily_point": 20, "online": 1}]})");
    client.step();
    auto *other = info().node().parent()->find("members")->get<LeagueMemberPanel>()->list->row(0),
         *own = info().node().parent()->find("members")->get<LeagueMemberPanel>()->list->row(1);
    EXPECT_EQ(other->totalTxt->text(), "12万");
    EXPECT_EQ(other->donateTxt->text(), "—");
    EXPECT_FALSE(other->posTxt->isActive()) << "no such post";
    EXPECT_FALSE(other->selfBg->isActive());
    EXPECT_TRUE(own->selfBg->isActive());
    EXPECT_EQ(own->posTxt->text(), "国王");
    client.reply("League.getMembers", R"({"list": []})");
    EXPECT_EQ(info().node().parent()->find("members")->get<LeagueMemberPanel>()->list->Length(), 0);

    std::string twelve = R"({"uid": "7"})";
    for (int i = 1; i < 12; ++i)
        twelve += R"(, {"uid": "7"})";
    client.reply("League.getMembers", R"({"list": [)" + twelve + "]}");
    client.step();
    Node& rows = hub->factions->leaguePanel->members->list->node();
    EXPECT_LT(rows.size.y, rows.get<Scroll>()->length) << "they move on their board, not with the whole window";
}

TEST_F(Factions, SeatTheirCourt) {
    enterAs(1);
    struct Case {
        const char *list, *left, *right;
        bool mayAppointLeft, mayAppointRight;
    };
    const char* free = "虚位以待";
    for (auto& c :
        std::initializer_list<Case>{
            {"[]", free, free, true, true},
            {R"([{"uid": "9", "pos": 1}])", free, free, true, true},
            {R"([{"role_name": "右", "pos": 2, "order": 1}])", free, "右", true, false},
            {R"([{"role_name": "甲", "pos": 2, "order": 0}, {"role_name": "乙", "pos": 2, "order": 0}])", "甲", "乙",
                false, false},
            {R"([{"role_name": "甲", "pos": 2, "order": 3}, {"role_name": "乙", "pos": 2}, {"role_name": "丙", "pos": 2}])",
                "乙", "甲", false, false},
        }) {
        openCourt(c.list);
        EXPECT_EQ(at("consort1/nameTxt"), c.left) << c.list;
        EXPECT_EQ(at("consort2/nameTxt"), c.right) << c.list;
        EXPECT_EQ(client.shows("addBtn1"), c.mayAppointLeft) << c.list;
        EXPECT_EQ(client.shows("addBtn2"), c.mayAppointRight) << c.list;
    }
    openCourt(R"([{"uid": "9", "pos": 1}])", "8");
    EXPECT_FALSE(client.shows("addBtn1")) << "somebody else is the king";

    client.errors();
    openCourt(
        R"([{"role_name": "甲", "pos": 1}, {"role_name": "乙", "pos": 1}, {"pos": 3}, {"pos": 3}, {"pos": 3}, {"pos": 3}, {"pos": 3},
        {"role_name": "丙", "pos": 4}, {"pos": 4}, {"pos": 6}, {"pos": 6}, {"pos": 8}, {"pos": 0}])");
    EXPECT_EQ(at("king/nameTxt"), "甲");
    EXPECT_EQ(court().grid[0].children().size(), 5u);
    EXPECT_EQ(at("grid1/#1/nameTxt"), "丙");
    EXPECT_EQ(at("grid1/#3/nameTxt"), free);
    EXPECT_EQ(client.errors().size(), 3u) << "two posts that nobody knows, and one scholar too many";
}

TEST_F(Factions, CrownWhomTheKingAppoints) {
    enterAs(1);
    openCourt(R"([{"uid": "9", "pos": 1}])");
    client.press("addBtn1");
    client.step(.5);
    client.press("setPanel/seat1/selectBtn");
    client.reply("Friend.getinfo",
        R"({"friend": [{"uid": "5", "role_name": "小满", "league_id": 1}, {"uid": "6", "role_name": "别处", "league_id": 2}]})");
    client.step(.5);
    auto& list = *court().setPanel->fiendPanel->list;
    ASSERT_EQ(list.Length(), 1) << "friends of another faction can't sit there";
    list.rows()[0]->selectBtn->tap();
    client.step(.5);
    client.press("setPanel/seat2/selectBtn");
    client.reply("Friend.getinfo", R"({"friend": [{"uid": "5", "role_name": "小满", "league_id": 1}]})");
    client.step(.5);
    list.rows()[0]->selectBtn->tap(); // this friend has the other seat already
    client.step(.5);
    client.press("setPanel/saveBtn");
    EXPECT_EQ(asked(), R"(League.setManager {"left":"小满","right":""})");
    client.reply("League.setManager");
    EXPECT_EQ(asked(), "League.getPosList");
    client.reply("League.getPosList",
        R"({"list": [{"uid": "9", "pos": 1}, {"uid": "5", "role_name": "小满", "pos": 2}]})");
    client.step(3);
    EXPECT_EQ(at("consort1/nameTxt"), "小满");
    for (auto* part : {"addBtn1", "ray1", "circlet1"})
        EXPECT_FALSE(client.shows(part)) << part;
    EXPECT_TRUE(client.shows("addBtn2"));
}

TEST_F(Factions, GiveTheGiftOfAPostOnce) {
    enterAs(1);
    Data->role->league_gift = 1;
    openCourt(R"([{"uid": "9", "pos": 1}])");
    EXPECT_TRUE(client.shows("roundLight"));
    EXPECT_EQ(client.numbers("room/sign1"), "500") << "what the post brings, below its name";
    client.press("boxBtn");
    client.step(.5);
    EXPECT_TRUE(client.shows("awardPanel/post1/ownBg")) << "only the own chest is lit";
    EXPECT_FALSE(client.shows("awardPanel/post2/ownBg"));
    auto& lowest = *court().awardPanel->lowest;
    EXPECT_EQ(lowest.Length(), 5) << "each post has its chest";
    EXPECT_GT(lowest.room(), 0) << "and the row goes on";
    EXPECT_EQ(client.errors().size(), 1u) << "the eighth has no sign";
    client.press("awardPanel/okBtn");
    client.refuse("League.gift", "no");
    EXPECT_TRUE(client.shows("awardPanel/okBtn") && client.shows("roundLight"));
    client.press("awardPanel/okBtn");
    client.reply("League.gift");
    EXPECT_EQ(Data->role->league_gift, 0);
    EXPECT_FALSE(client.shows("roundLight"));
    client.step(.5);
    client.press("boxBtn");
    EXPECT_FALSE(client.shows("awardPanel/okBtn")) << "also before the faction is asked for anew";
    EXPECT_EQ(at("awardPanel/getTxt"), "今天的俸禄已经领取");
}

TEST_F(Factions, CallTheNextCourt) {
    enterAs(1);
    openCourt("[]");
    client.step(3);
    const long asked = sent("League.getPosList");
    EXPECT_EQ(asked, 2) << "when the hour had come";
    client.reply("League.getinfo", R"({"flush_time": 99})"); // an hour in the past
    client.reply("League.getPosList", R"({"list": []})");
    client.step(1);
    EXPECT_EQ(sent("League.getPosList"), asked) << "not at once again";
    client.step(5);
    EXPECT_EQ(sent("League.getPosList"), asked + 1);
}

struct PracticeFactions : PracticeTest {};

TEST_F(PracticeFactions, KnowTheirKing) {
    enter(9);
    expect({
        {"League.getinfo", {}, "data.position", "1"},
        {"League.modify", {{"title", ""}, {"info", "天会亮"}}, "error", ""},
        {"League.getinfo", {}, "data.title", "晨光王国"},
        {"League.modify", {{"title", "晨光不灭"}, {"info", "旗还在"}}, "error", ""},
        {"League.getinfo", {}, "data.title", "晨光不灭"},
        {"League.setManager", {{"left", "巷口的灯"}, {"right", "不睡觉的猫"}}, "error", ""},
        {"League.getPosList", {}, "data.list.2.role_name", "不睡觉的猫"},
        {"League.getWarInfo", {}, "data.members.2.role_name", "不睡觉的猫"},
        {"League.gift", {}, "change.league_medal", "3670"},
        {"League.gift", {}, "error", "今天的俸禄已经领过了"},
        {"League.change", {{"id", 3}}, "data.id", "3"},
        {"League.getinfo", {}, "data.owner_name", "三两月光"},
        {"League.getinfo", {}, "data.title", ""},
        {"League.modify", {{"title", "我的"}}, "error", "只有国王可以修改"},
    });
}

TEST_F(PracticeFactions, RememberWhenSomethingHappened) {
    enter(2);
    ask("League.join", {{"id", 2}}, "error");
    auto joined = [this] { // others do something meanwhile
        ask("League.getLogs", {}, "");
        for (Json line : Json(last)["data"]["list"])
            if (line["msg"].text().starts_with("[b]晨[/b]")) return line["time"].text();
        return std::string();
    };
    const std::string clock = joined().substr(joined().find(' '));
    EXPECT_EQ(joined(), "今天" + clock);
    for (const char* day : {"昨天", "前天"}) {
        practice->pass(24 * 3600);
        EXPECT_EQ(joined(), day + clock);
    }
    practice->pass(24 * 3600);
    EXPECT_EQ(joined(), "6月19日");
}

} // namespace
