// Alliances of the world war: finding one, what its page shows and to whom, members with their posts, and leaving.
#include "PracticeTest.h"
#include "core/popups/DialogManager.h"
#include "worldwar/WorldWarTest.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/alliance/Wow3UnionApplyPanel.h"
#include "worldwar/society/alliance/Wow3UnionPanel.h"

namespace {

struct AllianceTest : WorldWarTest {
    void SetUp() override {
        makeScene(
            R"({"setting": [{"name": "wow_alliance_exit_cd", "value": "28800"}],
            "wow_alliance_level": [{"level": 1, "member_max": 10}, {"level": 2, "next_exp": 1000, "member_max": 14, "plus": 3},
                {"level": 3, "next_exp": 3000, "member_max": 18, "plus": 6}],
            "wow_alliance_power": [{"id": 1, "name": "盟主"}, {"id": 2, "name": "副盟主"}, {"id": 3, "name": "盟员"},
                {"id": 4, "name": "使者"}, {"id": 5, "name": "参谋"}],
            "wow_city_map": [{"id": 3, "name": "晨原"}],
            "item_info": [{"id": "wood", "type": 7, "name": "木材", "icon": "wood"}]})");
        enterWar();
        say("getinfo", R"({"x":478,"y":770,"city":3,"alliance_id":"w1","login":{},"list":{}})");
    }
    Wow3UnionPanel& own(const std::string& more) {
        hub->worldSociety->showWow3UnionPanel();
        client.step(.1);
        say("getMemberList",
            R"({"list":[{"uid":"7","role_name":"艾琳","pos":1,"power":50},{"uid":"8","role_name":"小满","pos":2,
            "power":90},{"uid":"9","role_name":"小满","pos":3,"power":70}]})");
        say("getAllianceCity", "{}");
        say("alliance",
            R"({"id":"w1","name":"守夜人","level":"2","owner":"7","owner_name":"艾琳","num":3,"max":14,"city":3)" +
                more + "}");
        return *hub->worldSociety->wow3UnionPanel.get();
    }
};

TEST_F(AllianceTest, EachPostHasItsDoors) {
    struct Case {
        int pos, waiting;
        bool applicants, mail, edits;
    };
    constexpr Case cases[] = {{1, 2, true, true, true}, {1, 0, false, true, true}, {2, 1, true, true, true},
        {3, 2, false, false, false}, {4, 2, true, true, false}, {6, 2, false, false, false}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.pos);
        auto& panel = own(R"(,"owner":")" + std::string(c.pos == 1 ? "7" : "8") + R"(","pos":)" +
                          std::to_string(c.pos) + R"(,"apply_num":)" + std::to_string(c.waiting));
        EXPECT_EQ(panel.applyBtn->isActive(), c.applicants);
        EXPECT_EQ(panel.emailBtn->isActive(), c.mail);
        EXPECT_EQ(panel.infoPanel->editBtn->node().active(), c.edits);
        client.press("Wow3UnionPanel/closeBtn");
        client.step(.1);
        EXPECT_TRUE(hub->worldMap->worldWarPanel.visible());
    }
}

TEST_F(AllianceTest, NobodyIsTakenForSomebodyWithoutOneBeforeTheServerHasSpoken) {
    Data->forget<WorldWarData>(); // as in the first moments on the map
    client.press("bottomMenu/mBtn2");
    EXPECT_FALSE(hub->worldSociety->wow3UnionApplyPanel.visible());
    say("getinfo", R"({"x":478,"y":770,"city":3,"login":{},"list":{}})");
    client.press("bottomMenu/mBtn2");
    EXPECT_TRUE(hub->worldSociety->wow3UnionApplyPanel.visible());
}

TEST_F(AllianceTest, ItsPageTellsLevelYieldAndBonus) {
    auto& panel = own(R"(,"pos":1,"exp":1500,"city_res":"2:wood:4800","notice":"今晚见[b]")");
    EXPECT_EQ(panel.hill->needTxt->text(), "1500/3000");
    EXPECT_EQ(panel.gains->desTxt[0].text(), "+4800");
    EXPECT_FALSE(panel.gains->desTxt[1].isActive());
    EXPECT_EQ(panel.plusTxt->text(), "全盟产量 +3%");
    say("applyx", "{}");
    say("applyx", "{}");
    EXPECT_EQ(panel.tipTxt->text(), "2") << "each one counts";

    say("alliance", R"({"id":"w1","name":"守夜人","level":"9","city":44,"owner":"","pos":1,
        "city_res":"2:wood:1;2:iron:2;2:rock:3;2:food:4;2:kinotama:5;2:mizunotama:6;2:hinotama:7;2:coin:8"})");
    client.step(3);
    EXPECT_EQ(panel.hill->needTxt->text(), "已到顶级");
    EXPECT_EQ(panel.plusTxt->text(), "全盟产量 +6%") << "beyond the table the last row holds";
    EXPECT_FALSE(panel.ownNameBtn->isActive());
}

TEST_F(AllianceTest, OnlyTheServerTakesInAndSendsAway) {
    auto& panel = own(R"(,"pos":1)");
    panel.infoBtn->tap();
    panel.infoPanel->exitUnionbtn->tap();
    EXPECT_NE(Dialog->context->text().find("8小时"), std::string::npos) << "hours";
    Dialog->okBtn->tap();
    EXPECT_EQ(sent("WorldWar.exitAlliance"), 1);
    EXPECT_EQ(Data->of<WorldWarData>().alliance_id.get(), "w1") << "nothing was answered yet";
    hub->showIndexPanel();
    client.step(.1);
    say("exitAlliance", "{}");
    EXPECT_EQ(Data->of<WorldWarData>().alliance_id.get(), "");
    EXPECT_EQ(client.toasts().back(), "你离开了同盟");

    hub->worldSociety->showWow3UnionApplyPanel();
    client.step(.1);
    say("getAllianceList", R"({"list":[]})");
    say("agreex", R"({"id":"w2"})");
    EXPECT_TRUE(hub->worldSociety->wow3UnionPanel.visible()) << "who is taken in comes home";
    EXPECT_FALSE(hub->worldSociety->wow3UnionApplyPanel.loaded()) << "nor does a window of the list lie over it";
    EXPECT_EQ(Data->role->alliance_id.get(), "w2");
    say("alliance", R"({"id":""})");
    EXPECT_TRUE(hub->worldSociety->wow3UnionApplyPanel.visible()) << "they have thought better of it";
    EXPECT_EQ(Data->of<WorldWarData>().alliance_id.get(), "");
}

TEST_F(AllianceTest, ANoticeIsWrittenAfterTheEditButton) {
    auto& info = *own(R"(,"pos":1,"notice":"旧的")").infoPanel;
    info.setActive(true);
    EXPECT_FALSE(info.noticeTxt->isActive());
    info.editBtn->tap();
    EXPECT_EQ(info.editBtn->node().get<Label>()->text(), "保存");
    EXPECT_TRUE(info.noticeTxt->focused());
    info.noticeTxt->set("新的");
    info.editBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.modifyNotice {"text":"新的"})");
    client.refuse("WorldWar.modifyNotice", "no");
    client.step(.1);
    EXPECT_EQ(info.noticeTxt->text(), "新的") << "what was written isn't lost";
    info.noticeTxt->onSubmit(info.noticeTxt->text());
    say("modifyNotice", "{}");
    EXPECT_FALSE(info.noticeTxt->isActive());
    EXPECT_EQ(info.readTxt->text(), "新的");
    EXPECT_EQ(Data->of<WorldWarSocietyData>().allianceInfo->notice, "新的");
}

TEST_F(AllianceTest, MembersKeepTheirOrderWhenSomebodyComes) {
    auto& panel = own(R"(,"pos":1)");
    panel.memberBtn->tap();
    auto& members = *panel.memberPanel;
    client.step(.1);
    members.typeBtn->choose(1);
    say("getMemberList", R"({"list":[{"uid":"7","pos":1,"power":50},{"uid":"8","pos":2,"power":90,"role_name":"小满"},
        {"uid":"6","pos":3,"power":80,"city":77},{"uid":"9","pos":3,"power":70,"role_name":"小满"}]})");
    auto power = [&](int row) { return members.list->row(row)->timeTxt->text(); };
    EXPECT_EQ(power(0), "战力 90");
    EXPECT_EQ(power(1), "战力 80");
    EXPECT_EQ(power(3), "战力 50");
    EXPECT_FALSE(members.list->row(3)->opreateBtn->isActive()) << "it is the player";

    members.list->row(2)->opreateBtn->tap();
    auto& post = *members.editPanel;
    EXPECT_FALSE(post.box[Wow3UnionEditPanel::Plain].isActive());
    EXPECT_EQ(post.num[0].text(), "(1/1)");
    post.box[Wow3UnionEditPanel::Counsel].set(true);
    post.okBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.op {"type":1,"uid":"9","pos":5})") << "of two with this name the right one";
    say("op", R"({"type":1,"uid":"9"})");
    EXPECT_GE(sent("WorldWar.getMemberList"), 3);

    members.list->row(0)->opreateBtn->tap();
    post.box[Wow3UnionEditPanel::Lead].set(true);
    post.okBtn->tap();
    auto& sure = *post.transferPanel;
    for (auto* wrong : {"88", "08", "8 "}) {
        sure.answerTxt->set(wrong);
        sure.okBtn->tap();
        EXPECT_TRUE(sure.isActive()) << wrong;
    }
    EXPECT_EQ(sent("WorldWar.op"), 1) << "only the one before";
    sure.answerTxt->set("8");
    sure.okBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.op {"type":2,"uid":"8"})");
    say("op", R"({"type":2,"uid":"8"})");
    say("getMemberList", R"({"list":[{"uid":"7","pos":3},{"uid":"8","pos":1}]})");
    EXPECT_FALSE(members.list->row(0)->opreateBtn->isActive());
    EXPECT_FALSE(members.list->row(1)->opreateBtn->isActive());
}

TEST_F(AllianceTest, WhoStandsAboveMayManage) {
    const std::pair<int, const char*> cases[] = {{1, "01111"}, {2, "00111"}, {3, "00000"}, {4, "00000"}};
    for (auto& [post, manages] : cases) { // whom of the posts 1 to 5
        auto& panel = own(R"(,"pos":)" + std::to_string(post));
        panel.memberBtn->tap();
        std::string members;
        for (int other = 1; other <= 5; ++other)
            members += (other > 1 ? "," : "") + (R"({"uid":"m)" + std::to_string(other) + R"(","pos":)") +
                       std::to_string(other) + R"(,"power":)" + std::to_string(100 - other) + "}";
        say("getMemberList", R"({"list":[)" + members + "]}");
        std::string can;
        for (int row = 0; row < 5; ++row)
            can += panel.memberPanel->list->row(row)->opreateBtn->isActive() ? "1" : "0";
        EXPECT_EQ(can, manages) << post;
    }
}

TEST_F(AllianceTest, AWishIsShownWhenItWentOut) {
    hub->worldSociety->showWow3UnionApplyPanel();
    client.step(.1);
    say("getAllianceList",
        R"({"expire":1716170402,"list":[{"id":"w2","name":"北风","level":"3","num":1,"max":9,"city":44},
        {"id":"w3","name":"麦浪","level":"1","apply":1},{"id":"w4","name":"渔火","level":"2","num":9,"max":9}]})");
    auto& panel = *hub->worldSociety->wow3UnionApplyPanel.get();
    EXPECT_TRUE(panel.cdTxt->isActive());
    auto row = [&](int i) { return panel.list->row(i); };
    EXPECT_TRUE(row(1)->cancelBtn->isActive());
    EXPECT_TRUE(row(2)->fullTxt->isActive());
    EXPECT_TRUE(row(2)->applyBtn->isActive()) << "a place may be free in a moment";
    row(0)->applyBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.apply {"type":1,"id":"w2"})");
    EXPECT_FALSE(row(0)->cancelBtn->isActive());
    say("apply", "{}");
    EXPECT_TRUE(row(0)->cancelBtn->isActive());
    EXPECT_TRUE(row(0)->self->isActive()) << "the player waits at the rope";
    panel.applyBtn->tap();
    EXPECT_EQ(sent("WorldWar.apply2"), 0) << "no name was typed";
    client.step(3);
    EXPECT_FALSE(panel.cdTxt->isActive());

    row(0)->lookBtn->tap();
    hub->worldSociety->showWow3UnionPanel("w3"); // the second alliance opens before the first answer
    client.step(.1);
    say("alliance", R"({"id":"w2","name":"北风","level":"3"})");
    say("alliance", R"({"id":"w3","name":"麦浪","level":"1","owner":"5"})");
    auto& other = *hub->worldSociety->wow3OtherUnionPanel.get();
    EXPECT_EQ(other.hill->nameTxt->text(), "麦浪");
    EXPECT_TRUE(client.shows("Wow3OtherUnionPanel/gains/desnuillTxt")) << "it has no income";
    client.press("Wow3OtherUnionPanel/closeBtn");
    client.step(.1);
    EXPECT_TRUE(panel.isActive()) << "it lay over the list";

    panel.createBtn->tap();
    panel.buildPanel->inputTxt->set("第一盏灯");
    panel.buildPanel->orangeBtn->tap();
    EXPECT_EQ(asked(), R"(WorldWar.createAlliance {"name":"第一盏灯"})");
    say("createAlliance", "{}");
    EXPECT_FALSE(hub->worldSociety->wow3UnionApplyPanel.visible()) << "the flag is up";
    say("alliance", R"({"id":"w9","name":"第一盏灯","level":"1","owner":"7","pos":1})");
    EXPECT_EQ(Data->of<WorldWarData>().alliance_id.get(), "w9");
}

TEST_F(AllianceTest, ItsCitiesAreShownByKindAndLeadToTheMap) {
    auto& cities = *own(R"(,"pos":3)").occupyPanel;
    cities.setActive(true);
    client.step(.1);
    say("getAllianceCity", R"({"list":[{"id":1,"name":"磨坊城","x":478,"y":770,"type":4},
        {"id":2,"name":"霜语关","x":324,"y":276,"type":3},{"id":3,"name":"星渡关","x":271,"y":622,"type":3},
        {"id":4,"name":"废墟","x":300,"y":300,"type":8}]})");
    auto choose = [&](int entry) {
        cities.manorTypeBtn->choose(entry);
        cities.manorTypeBtn->onChange();
        client.step(.1);
    };
    const std::pair<int, int> cases[] = {{0, 4}, {1, 1}, {2, 2}, {3, 0}}; // entry of the menu, cities
    for (auto [entry, count] : cases) {
        choose(entry);
        EXPECT_EQ(cities.list->Length(), count) << entry;
        EXPECT_EQ(cities.NumTxt->text(), "共 " + std::to_string(count) + " 座");
    }
    cities.setActive(false);
    cities.setActive(true);
    EXPECT_EQ(cities.manorTypeBtn->chosen(), 0) << "whoever comes again sees all";
    choose(2);
    EXPECT_EQ(cities.list->row(1)->posTxt->text(), "(271,622)");
    cities.list->row(1)->posBtn->tap();
    client.step(.1);
    EXPECT_TRUE(hub->worldMap->worldWarPanel.visible());
    EXPECT_FALSE(hub->worldSociety->wow3UnionPanel.visible());
}

struct PracticeAlliance : PracticeTest {};

TEST_F(PracticeAlliance, EachRoleHasItsPlace) {
    enter(9);
    expect({
        {"WorldWar.alliance", {}, "data.pos", "1"},
        {"WorldWar.alliance", {}, "data.apply_num", "3"},
        {"WorldWar.agree", {{"uid", "107009"}}, "error", ""},
        {"WorldWar.alliance", {}, "data.apply_num", "2"},
        {"WorldWar.op", {{"type", 1}, {"pos", 2}, {"uid", "107009"}}, "error", "这个职位已经满了"},
        {"WorldWar.getNewsInfo", {}, "data.count", "6"},
        {"WorldWar.op", {{"type", 3}, {"uid", "101544"}}, "error", ""},
        {"WorldWar.alliance", {}, "data.city_num", "8"}, // what they had taken stays, and no city has fallen
        {"WorldWar.getNewsInfo", {}, "data.count", "6"},
        {"WorldWar.op", {{"type", 1}, {"pos", 2}, {"uid", "107009"}}, "error", ""},
        {"WorldWar.getinfo", {}, "data.alliance_id", "w1"},
    });
    practice->pass(250);
    expect({
        {"WorldWar.tips", {}, "data.apply", "4"}, // applicants of practice players
        {"WorldWar.exitAlliance", {}, "error", ""},
        {"WorldWar.alliance", {}, "data.id", ""},
        {"WorldWar.alliance", {{"id", "w1"}}, "data.owner", "107009"},
    });
    enter(3);
    expect({
        {"WorldWar.alliance", {}, "data.pos", "3"},
        {"WorldWar.agree", {{"uid", "107009"}}, "error", "这件事由盟主和官员决定"},
    });
    enter(2);
    expect({
        {"WorldWar.getinfo", {}, "data.alliance_id", ""},
        {"WorldWar.alliance", {}, "data.id", ""},
        {"WorldWar.apply", {{"type", 1}, {"id", "w2"}}, "error", "刚刚离开同盟，过一会儿再来吧"},
    });
    practice->pass(61);
    expect({{"WorldWar.apply", {{"type", 1}, {"id", "w2"}}, "error", ""}});
    practice->pass(30);
    expect({
        {"WorldWar.getinfo", {}, "data.alliance_id", "w2"},
        {"WorldWar.exitAlliance", {}, "error", ""},
    });
    practice->pass(28801);
    expect({
        {"WorldWar.createAlliance", {{"name", "w2"}}, "error", "这个名字已经有人用了"}, // it would take its place
        {"WorldWar.createAlliance", {{"name", "灯下故人"}}, "error", ""},
        {"WorldWar.alliance", {}, "data.pos", "1"},
        {"WorldWar.alliance", {}, "data.name", "灯下故人"},
        {"WorldWar.getinfo", {}, "error", ""},
    });
    practice->pass(500); // sometimes a member leaves instead
    const std::string waiting = ask("WorldWar.alliance", {}, "data.apply_num");
    EXPECT_NE(waiting, "0");
    expect({{"WorldWar.tips", {}, "data.apply", waiting}});
    practice->pass(20000);
    expect({{"WorldWar.alliance", {}, "data.level", "7"}}); // all levels that it has reached meanwhile
}

} // namespace
