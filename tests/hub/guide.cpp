// The tutorial: its steps wait for their buttons, lead the player to the real ones, and never block the game.
#include "adventure/AdventureHub.h"
#include "battle/BattleHub.h"
#include "core/popups/DialogManager.h"
#include "engine/system/Preferences.h"
#include "engine/widgets/Touches.h"
#include "hub/HubTest.h"
#include "hub/guide/GuideManager.h"
#include "hub/guide/GuidePanel.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

namespace {

struct LessonPanel : BaseBehaviour { // a window like those of features
    Field<Label> title{this, "title"};
    Field<Button> buyBtn{this, "buyBtn"}, cakeBtn{this, "cakeBtn"};
    Field<Toggle> bookToggle{this, "bookToggle"};
};

struct Guide : HubTest {
    int bought = 0, bites = 0, finished = 0;
    void SetUp() override {
        makeScene(R"({"guide": [
            {"id": 1, "next_id": 2, "style": 10, "click": 1, "desc": "买|再说", "model": "ailin"},
            {"id": 2, "next_id": 3, "style": 10, "click": 1, "desc": "按住"},
            {"id": 3, "next_id": 4, "style": 10, "click": 1, "desc": "翻页"},
            {"id": 4, "desc": "一||二"},
            {"id": 5, "next_id": 5, "desc": "自己"}, {"id": 6, "next_id": 99, "desc": "没有"},
            {"id": 7, "type": 3, "desc": "拖过去", "movie": "movie1"},
            {"id": 10, "next_id": 11, "click": 1, "desc": "进去"}, {"id": 11, "next_id": 12, "click": 1, "desc": "买"},
            {"id": 12, "next_id": 13, "resume_id": 20, "click": 1, "desc": "用掉"},
            {"id": 13, "next_id": 14, "resume_id": -1, "click": 1, "desc": "送掉"},
            {"id": 14, "click": 1, "desc": "出来"}, {"id": 20, "click": 1, "desc": "用过了"}],
            "guide_trigger": [{"key": "quest:7", "guide_id": 4}, {"key": "quest:8", "guide_id": 98}]})");
        enter();
    }
    GuideManager& guide() { return *hub->guide; }
    LessonPanel& window() {
        auto& panel = client.make<LessonPanel>("LessonPanel");
        panel.node().depth = 10;
        panel.title->set("课堂");
        panel.buyBtn->onClick = {&panel, [this] { ++bought; }};
        panel.cakeBtn->onHold = {&panel, [this](bool held) { bites += held; }};
        guide().bind(panel.buyBtn, {1});
        guide().bind(panel.cakeBtn, {2});
        guide().bind(panel.bookToggle, {3});
        client.step(.3);
        return panel;
    }
    bool covers() { return guide().overlay->isActive(); }
    std::string says() { return covers() ? client.text("GuidePanel/msgBox/msgTxt") : ""; }
    void hold(std::string_view path, double seconds) {
        auto& touches = client.process.touches();
        const Vec2 at = client.at(path).onCanvas();
        touches.rest();
        touches.press(at);
        client.step(seconds);
        touches.release(at);
        client.step(.1);
    }
};

TEST_F(Guide, ATapOnAButtonThatIsOnlyShownContinues) {
    auto& panel = window();
    guide().bind(panel.buyBtn, {2}, {}, GuideManager::UP, true);
    guide().showGuide(2);
    client.step();
    EXPECT_EQ(says(), "按住");
    hold("GuidePanel/target/buyBtn", .1);
    EXPECT_EQ(bought, 0);
    EXPECT_EQ(says(), "翻页");
}

TEST_F(Guide, WaitsUntilAFinishedQuestWasRead) {
    auto& town = *hub->town->indexPanel.get();
    town.setActive(false); // the player is in a window when the news come
    town.showBanner("任务完成");
    guide().showGuide(4);
    EXPECT_TRUE(covers());
    client.step(2);
    town.setActive(true);
    client.step(1);
    EXPECT_TRUE(client.shows("questTip"));
    EXPECT_FALSE(covers());
    client.step(1);
    EXPECT_TRUE(covers());
    EXPECT_FALSE(client.shows("questTip")) << "it would lie grey below the lesson";
}

TEST_F(Guide, LeadsTheFingerFromButtonToButton) {
    guide().bindFinish(1, {hub, [this] { ++finished; }});
    guide().showGuide(1);
    client.step();
    EXPECT_TRUE(guide().isGuide());
    EXPECT_FALSE(covers()) << "nothing is in the way of a player who looks for the button";
    auto& panel = window();
    EXPECT_EQ(says(), "买");
    EXPECT_FALSE(client.process.tap("Index/panels/LessonPanel/cakeBtn"));
    client.press("GuidePanel/black");
    EXPECT_EQ(says(), "买") << "a tap beside it is none";
    client.press("GuidePanel/target/buyBtn");
    EXPECT_EQ(bought, 1);
    EXPECT_EQ(finished, 1);

    client.step(.1);
    EXPECT_EQ(says(), "按住");
    hold("GuidePanel/target/cakeBtn", 0);
    EXPECT_EQ(bites, 1);

    EXPECT_EQ(says(), "翻页");
    client.press("GuidePanel/target/bookToggle");
    EXPECT_TRUE(panel.bookToggle->on());

    EXPECT_EQ(says(), "一");
    client.press("GuidePanel/msgBox/nextTxt"); // the words that ask for a tap
    EXPECT_EQ(says(), "二");
    client.press("GuidePanel/black");
    EXPECT_FALSE(covers() || guide().isGuide());
}

TEST_F(Guide, LeavesAGoblinToWhoeverTapsItQuickly) {
    auto& panel = window();
    panel.buyBtn->often = true;
    panel.cakeBtn->setActive(false); // so the next step waits
    guide().showGuide(1);
    client.step(1); // it has been seen
    auto& finger = client.process.touches();
    finger.rest();
    for (int i = 0; i < 5; ++i) {
        finger.press(panel.buyBtn->node().onCanvas());
        client.step(.05);
        finger.release(finger.finger());
        client.step(.05);
    }
    EXPECT_EQ(bought, 5);
}

TEST_F(Guide, GivesWayToWhatLiesOverItsButton) {
    auto& panel = window();
    guide().showGuide(1);
    EXPECT_TRUE(covers());
    Dialog->show("断线", "重新连接？"); // as after a lost connection
    client.step();
    EXPECT_FALSE(covers());
    client.press("DialogManager/cancelBtn");
    client.step();
    EXPECT_TRUE(covers());
    panel.setActive(false);
    client.step();
    EXPECT_FALSE(covers()) << "its button has gone";
    panel.setActive(true);
    client.step();
    EXPECT_EQ(says(), "买");
    guide().showWay(panel.node(), {}, {9, 9});
    guide().showGuide(7);
    client.step();
    EXPECT_EQ(says(), "拖过去");
    panel.setActive(false);
    client.step();
    EXPECT_FALSE(covers()) << "there is nothing to drag any more";
    guide().showGuide(4); // without a button
    Dialog->show("断线", "重新连接？");
    client.step();
    EXPECT_FALSE(covers());
    Dialog->hide();
    hub->battle->showBattlePanel();
    client.step();
    EXPECT_FALSE(covers());
}

TEST_F(Guide, PointsAtTheButtonThatHasTakenThePlaceOfAnother) { // as in a list that was filled anew
    auto& before = window();
    guide().showGuide(1);
    client.step();
    EXPECT_EQ(says(), "买");
    before.node().destroy();
    window();
    client.press("GuidePanel/target/buyBtn");
    EXPECT_EQ(bought, 1);
}

TEST_F(Guide, WaitsForAButtonThatSlidesIn) { // else the hand would lie on what the window says
    auto& slide = window().buyBtn->node().shift;
    slide = {0, -200};
    guide().showGuide(1);
    client.step();
    EXPECT_FALSE(covers());
    slide = {};
    client.step();
    EXPECT_EQ(says(), "买");
    slide = {0, 5}; // buttons may bob
    client.step();
    EXPECT_TRUE(covers());
}

TEST_F(Guide, WaitsUntilATapOnItsButtonDoesSomething) {
    auto& panel = window();
    Services::Socket->unknown(panel, true); // it is still asked for what it shows
    guide().showGuide(1);
    client.step();
    EXPECT_FALSE(covers());
    Services::Socket->unknown(panel, false);
    client.step();
    EXPECT_EQ(says(), "买");
    panel.buyBtn->enable(false);
    client.step();
    EXPECT_FALSE(covers());
}

TEST_F(Guide, WaitsUntilThePlayerHasSeenTheLanterns) {
    auto& town = *hub->town->indexPanel.get();
    guide().bind(town.heroBtn, {10});
    town.lanterns->unfold();
    guide().showGuide(10);
    client.step(3);
    EXPECT_FALSE(covers());
    town.lanterns->fold();
    client.step(1);
    EXPECT_EQ(says(), "进去");
}

TEST_F(Guide, ExplainsAButtonOnlyWhereItIsSeen) {
    auto& panel = window();
    guide().bind(panel.cakeBtn, {4}, {}, GuideManager::UP, true);
    guide().showGuide(4);
    client.step();
    EXPECT_EQ(says(), "一");
    panel.setActive(false);
    client.step();
    EXPECT_FALSE(covers());
}

TEST_F(Guide, EndsWithTheSkipButton) {
    window();
    guide().bindFinish(1, {hub, [this] { ++finished; }});
    guide().showGuide(1);
    auto& town = hub->town->indexPanel;
    town->showBottomMask(true); // as the ladder's lesson does
    client.press("GuidePanel/skip");
    EXPECT_FALSE(town->bottomMask->active());
    EXPECT_FALSE(guide().isGuide());
    guide().checkNext(); // called by a panel whose answer came late
    client.step();
    EXPECT_FALSE(covers());
    EXPECT_EQ(finished, 0);
}

TEST_F(Guide, WaitsForTheAnswerToTheLastTap) { // which may change what is seen
    auto& panel = window();
    panel.buyBtn->onClick = {&panel, [] { Services::Socket->Ask(CMD.Mall_buy); }};
    guide().showGuide(1);
    client.press("GuidePanel/target/buyBtn");
    client.step();
    EXPECT_FALSE(covers());
    client.refuse("Mall.buy", "卖完了");
    client.step();
    EXPECT_EQ(says(), "买") << "it isn't done yet";
    client.press("GuidePanel/target/buyBtn");
    client.reply("Mall.buy");
    client.step();
    EXPECT_EQ(says(), "按住");
}

TEST_F(Guide, LeadsBackToAMenuThatHasClosedWithARefusedTap) {
    auto& panel = window();
    panel.cakeBtn->onHold = {};
    panel.cakeBtn->onClick = {&panel, [&panel] {
                                  Services::Socket->Ask(CMD.Mall_buy);
                                  panel.cakeBtn->setActive(false);
                              }};
    guide().showGuide(1);
    client.press("GuidePanel/target/buyBtn");
    client.step(.1);
    client.press("GuidePanel/target/cakeBtn");
    client.step(3);
    EXPECT_FALSE(covers()) << "the server is slow";
    client.refuse("Mall.buy", "卖完了");
    client.step();
    EXPECT_EQ(says(), "买");
}

TEST_F(Guide, LeadsWhoeverIsInTheTownBackToTheLastButtonThere) {
    auto& town = *hub->town->indexPanel.get();
    guide().bind(town.heroBtn, {10});
    guide().bind(town.equipBtn, {20});
    struct Case {
        int left;
        const char* says;
    };
    for (auto [left, words] : {Case{11, "进去"}, {12, "进去"}, {13, "用过了"}, {14, ""}}) {
        SCOPED_TRACE(left);
        auto& panel = window();
        guide().bind(panel.buyBtn, {left});
        guide().showGuide(left);
        EXPECT_TRUE(covers());
        panel.node().destroy();
        client.step(.5);
        EXPECT_FALSE(covers()) << "it may come back";
        client.step(1);
        EXPECT_EQ(says(), words);
        EXPECT_EQ(guide().isGuide(), *words != 0);
    }
    guide().unbind(town.heroBtn);
    guide().showGuide(11);
    client.step(3);
    EXPECT_FALSE(covers());
    guide().bind(town.heroBtn, {10});
    client.step();
    EXPECT_EQ(says(), "进去") << "the first button comes into view";
}

TEST_F(Guide, AsksForATapThatHasLedNowhereWhenThePlayerComesBack) { // as on the road, where the way opens later
    auto& town = *hub->town->indexPanel.get();
    town.heroBtn->onClick = {};
    guide().bind(town.heroBtn, {10});
    guide().showGuide(10);
    client.press("GuidePanel/target/heroBtn");
    client.step(3);
    hub->addShowList({hub, [] {}}); // such as a new level
    client.step(3);
    EXPECT_FALSE(covers());
    hub->hideAllPanel(window().node(), {});
    client.step();
    hub->showIndexPanel();
    client.step(1.5);
    EXPECT_EQ(says(), "进去");
}

TEST_F(Guide, LeavesNoMaskBehindWhateverItsRowsSay) {
    for (int id : {5, 6}) {
        guide().showGuide(id);
        client.press("GuidePanel/black");
        client.step();
        EXPECT_FALSE(covers() || guide().isGuide()) << id;
        EXPECT_EQ(client.errors().size(), 1u);
    }
    guide().checkShow("quest:8");
    EXPECT_EQ(client.errors().size(), 1u);
    guide().checkShow("quest:9");
    EXPECT_FALSE(guide().isGuide());
    guide().checkShow("quest:7");
    EXPECT_EQ(says(), "一");
    guide().showGuide(7); // interrupts another chain
    client.step(5);
    EXPECT_EQ(says(), "拖过去");
    EXPECT_FALSE(client.at("GuidePanel/black").live()) << "the player can do it";
    guide().checkNext();
    EXPECT_FALSE(covers());
}

} // namespace

// Continues from preferences: the last step, and the last level that was handled. Step 4 leads to itself, which must
// not stop the game.
struct GuideGoesOn : Guide {
    void SetUp() override {
        makeScene(R"({"guide": [{"id": 4, "next_id": 4, "desc": "接着来"}, {"id": 8, "desc": "新的一级"}],
            "guide_trigger": [{"key": "level:3", "guide_id": 8}]})");
    }
    void enterAgain(int level, int step, int known, const std::string& registered = "0") {
        auto& kept = client.process.preferences();
        kept.set("guide 7 0", step);
        kept.set("guide level 7 0", known);
        enter(R"({"uid": "7", "role_name": "艾琳", "level": )" + std::to_string(level) + R"(, "reg_time": )" +
              registered + "}");
        client.step(1.5);
    }
    int left() { return client.process.preferences().number("guide 7 0"); }
};

TEST_F(GuideGoesOn, AtTheStepThatWasLeft) {
    enterAgain(3, 4, 3);
    EXPECT_EQ(says(), "接着来");
    guide().checkShow("level:3"); // brought by experience gained meanwhile
    client.step();
    EXPECT_EQ(says(), "新的一级");
    EXPECT_EQ(client.process.preferences().number("guide put off 7 0"), 4) << "also if the program ends now";
    client.press("GuidePanel/black");
    client.step();
    EXPECT_EQ(says(), "接着来");
    client.press("GuidePanel/skip");
    EXPECT_EQ(left(), 0);
}

TEST_F(GuideGoesOn, WithWhatANewLevelHasInterruptedBeforeTheProgramEnded) {
    client.process.preferences().set("guide put off 7 0", 4);
    enterAgain(3, 8, 3);
    EXPECT_EQ(says(), "新的一级");
    client.press("GuidePanel/black");
    client.step();
    EXPECT_EQ(says(), "接着来");
}

TEST_F(GuideGoesOn, WithALevelThatWasNotTold) { // as if the program was killed in the fight that brought the level
    enterAgain(3, 4, 2);
    EXPECT_EQ(says(), "新的一级");
    EXPECT_EQ(left(), 8);
}

TEST_F(GuideGoesOn, ButNotWithTheStepOfAnEarlierRole) {
    enterAgain(7, 4, 1, "1600000000");
    EXPECT_FALSE(client.shows("GuidePanel"));
}

TEST_F(GuideGoesOn, OnlyForWhoeverHasHadALesson) {
    enter(R"({"uid": "7", "role_name": "艾琳", "level": 3})");
    guide().skip(); // as whoever leaves the world war
    EXPECT_FALSE(client.process.preferences().has("guide 7 0"));
    Data->role->level = 1;
    guide().showGuide(4);
    EXPECT_EQ(left(), 4);
}

TEST_F(GuideGoesOn, AfterTheOpeningStoryUntilLevel2) {
    enterAgain(1, 4, 1);
    EXPECT_TRUE(client.shows("NewFirstMoviePanel"));
    EXPECT_FALSE(client.shows("GuidePanel"));
    hub->adventure->hideNewFirstMovie();
    hub->adventure->hideOpenMovie();
    client.step();
    client.press("GuidePanel/skip");
    EXPECT_EQ(left(), 4) << "the first event is still to come";
}
