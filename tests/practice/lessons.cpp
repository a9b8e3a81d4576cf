// The lessons of the tutorial with the game's own data. A pupil does whatever the hand shows, up to the last word.
#include "Walk.h"
#include "adventure/AdventureData.h"
#include "arena/ladder/LadderData.h"
#include "data/CacheData.h"
#include "engine/widgets/Touches.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/guide/GuidePanel.h"
#include "hub/guide/GuideTables.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "practice/Deed.h"
#include <gtest/gtest.h>

namespace {

const practice::Deeds hunger{{"Test.hunger", [](Deed& d) {
                                  for (auto& [pid, hero] : d.list("RoleHero.getHeros"))
                                      hero.set("level", 2);
                              }}};

struct Pupil : Walk {
    int pressed = 3; // frames for which a finger stays down
    explicit Pupil(int level, std::vector<std::string> cut = {}, std::vector<std::string> refuse = {})
        : Walk({.refuse = std::move(refuse), .cut = std::move(cut), .level = level, .deeds = &hunger, .chance = 1}) {
        EXPECT_TRUE(arrives());
        frames(120);
    }
    // Returns the last words if the lesson doesn't come to its end. until: a command; stops when it was sent.
    std::string learn(std::string_view lesson, const std::string& until = "") {
        constexpr int patience = 500;
        auto& guide = *process.scenes().scene()->get<IndexMain>()->guide;
        auto& shown = *guide.overlay;
        std::string words = "…";
        guide.checkShow(lesson);
        for (int i = 0; i < patience && guide.isGuide(); ++i) {
            rest();
            if (std::ranges::count(asked(), until + "#1")) break;
            if (!shown.isActive()) {
                passOn();
                continue;
            }
            words = shown.msgBox->msgTxt->text();
            Node* button = shown.target->children().empty() ? nullptr : shown.target->children()[0].get();
            if (button && button->get<GuideTarget>())
                tap(*button);
            else if (!button && shown.arrow->isActive())
                drag(shown.arrow->node());
            else
                shown.black->tap();
        }
        return guide.isGuide() ? words : "";
    }
    void restart() {
        GlobalTools::current().load(GlobalTools::LoginStage);
        frames(60);
        EXPECT_TRUE(arrives());
        frames(120);
    }
    void goHome() { process.scenes().scene()->get<IndexMain>()->showIndexPanel(); }

private:
    void tap(const Node& button) {
        auto& finger = process.touches();
        finger.rest();
        finger.press(button.onCanvas());
        frames(pressed);
        finger.release(finger.finger());
    }
    void drag(const Node& hand) { // follows it once
        constexpr Vec2 tip{-8, -60};
        constexpr int once = 119;
        auto& finger = process.touches();
        finger.rest();
        finger.press(hand.onCanvas() + tip);
        for (int i = 0; i < once; ++i) {
            frames(1);
            finger.drag(hand.onCanvas() + tip);
        }
        finger.release(finger.finger());
    }
    void passOn() { // a fight, a reward or whatever else comes between two steps
        if (process.tap("Index/panels/SignInPanel/closeBtn")) return;
        for (auto name : {"skipBtn", "endBtn", "ok", "okBtn", "black", "autoBtn"})
            if (Node* button = reached(process.root(), name)) return tap(*button);
    }
    Node* reached(Node& n, std::string_view name) { // a button of this name that is not covered
        if (!n.active()) return nullptr;
        auto* button = n.name == name ? n.get<Button>() : nullptr;
        if (button && button->enabled && process.touches().under(n.onCanvas()) == button) return &n;
        for (auto& c : n.children())
            if (Node* found = reached(*c, name)) return found;
        return nullptr;
    }
};

TEST(Lessons, EndWithTheirLastWord) {
    std::vector<int> levels;
    {
        Pupil first(1);
        for (auto& row : first.Cache->of<GuideTables>().GuideTriggerList)
            if (row.key.starts_with("level:")) levels.push_back(std::stoi(row.key.substr(6)));
    }
    EXPECT_FALSE(levels.empty());
    for (int level : levels) {
        Pupil pupil(level);
        Services::main->town->indexPanel->showBottomMask(true); // as the player may have left it
        EXPECT_EQ(pupil.learn("level:" + std::to_string(level)), "") << level;
    }
}

// The road itself may have brought the level of the first meal while an event of the first site still waits.
TEST(Lessons, LeadToTheNextSiteOnceNothingWaitsOnTheFirst) {
    constexpr int onwards = 22006;
    Pupil pupil(3);
    auto& guide = *Services::main->guide;
    guide.showGuide(onwards);
    pupil.frames(120);
    EXPECT_FALSE(guide.overlay->isActive()) << guide.overlay->msgBox->msgTxt->text();
    Services::Socket->Send("RoleExplore.event", {{"index", Services::Data->of<AdventureData>().getCrossCount()}});
    pupil.rest();
    EXPECT_EQ(pupil.learn(""), "");
    EXPECT_TRUE(std::ranges::count(pupil.asked(), "RoleExplore.start#1"));
}

TEST(Lessons, GoOnAfterARestartOrInTheTownThoughTheirDeedIsDone) {
    struct Case {
        int level;
        const char *deed, *next = ""; // next: what the lesson still leads to
    };
    for (auto [level, deed, next] : std::initializer_list<Case>{
             {2, "RoleTeam.sethero", "Quest.done"},
             {2, "Quest.done"},
             {3, "Tavern.start", "RoleItem.use"},
             {3, "RoleItem.use"},
             {10, "Rich.play"},
             {13, "RoleMerge.compose", "RoleTeam.takeon2"},
             {13, "RoleTeam.takeon2"},
             {15, "Ladder.fight", "Ladder.card"},
             {15, "Ladder.card"},
             {22, "RoleWake.auto"},
             {30, "Maze.run", "Maze.search"},
         }) {
        for (bool restarts : {true, false}) {
            SCOPED_TRACE(deed + std::string(restarts ? ", restart" : ", town"));
            Pupil pupil(level);
            EXPECT_NE(pupil.learn("level:" + std::to_string(level), deed), "");
            restarts ? pupil.restart() : pupil.goHome();
            EXPECT_EQ(pupil.learn(""), "");
            const std::vector<std::string> asked = pupil.asked();
            EXPECT_FALSE(std::ranges::count(asked, std::string(deed) + "#2")) << "it can't be done twice";
            if (*next) EXPECT_TRUE(std::ranges::count(asked, std::string(next) + "#1"));
        }
    }
}

TEST(Lessons, LeadToTheirDeedAgainAfterARefusal) {
    struct Case {
        int level;
        std::string deed;
    };
    for (auto& [level, deed] :
        {Case{3, "Tavern.start"}, {13, "RoleMerge.compose"}, {15, "Ladder.fight"}, {15, "Ladder.card"}}) {
        SCOPED_TRACE(deed);
        Pupil pupil(level, {}, {deed + ":1"});
        EXPECT_EQ(pupil.learn("level:" + std::to_string(level)), "");
        EXPECT_TRUE(std::ranges::count(pupil.asked(), deed + "#2"));
    }
}

TEST(Lessons, LetEveryHeroEatAlsoAfterARefusalOrALostAnswer) {
    for (bool lost : {false, true}) {
        SCOPED_TRACE(lost);
        const std::vector<std::string> none, cut{"RoleHero.addexp"}, refused{"RoleHero.addexp:1"};
        Pupil pupil(4, lost ? cut : none, lost ? none : refused);
        pupil.pressed = 40;
        pupil.process.one<GameSocket>().Send("Test.hunger");
        pupil.frames(10);
        pupil.learn("level:4");
        EXPECT_TRUE(std::ranges::count(pupil.asked(), lost ? "RoleHero.addexp#3" : "RoleHero.addexp#4"));
        for (auto& [pos, hero] : pupil.Data->hero->fightList)
            EXPECT_GT(hero->level, 2) << hero->pid;
    }
}

TEST(Lessons, GoOnAtOnceWhenTheAnswerToTheirDeedWasLost) {
    struct Case {
        int level;
        const char *deed, *next;
    };
    for (auto [level, deed, next] : {Case{3, "Tavern.start", "RoleItem.use"}, {3, "RoleItem.use", "RoleItem.use"},
             {13, "RoleMerge.compose", "RoleTeam.takeon2"}}) {
        SCOPED_TRACE(deed);
        Pupil pupil(level, {deed});
        EXPECT_NE(pupil.learn("level:" + std::to_string(level), deed), "");
        EXPECT_TRUE(pupil.arrives()); // with a new connection
        EXPECT_EQ(pupil.learn(""), "");
        const std::vector<std::string> asked = pupil.asked();
        EXPECT_TRUE(std::ranges::count(asked, std::string(next) + "#1"));
        EXPECT_FALSE(std::ranges::count(asked, std::string(deed) + "#2")) << "it is done once";
    }
}

TEST(Lessons, LetGoWhoeverHasNothingToForgeWith) {
    Pupil pupil(13);
    Services::Socket->Send("RoleMerge.compose", {{"type", 1}, {"level", 1}}); // uses up what there was
    pupil.rest();
    EXPECT_EQ(pupil.learn("level:13"), "");
}

TEST(Lessons, OfTheDiceBoardEndAlsoForWhoeverHoldsTheDie) {
    Pupil pupil(10);
    pupil.pressed = 90;
    EXPECT_EQ(pupil.learn("level:10"), "");
}

TEST(Lessons, OfTheLadderEndAlsoForWhoeverHoldsTheCardAndBeginsAgain) {
    Pupil pupil(15);
    pupil.pressed = 40;
    EXPECT_EQ(pupil.learn("level:15"), "");
    EXPECT_LT(Services::Data->of<LadderData>().rank, LadderData::places) << "who learns wins";
    EXPECT_EQ(pupil.learn("level:15"), "") << "now the player has the place of the one who was to be fought";
    EXPECT_FALSE(std::ranges::count(pupil.asked(), "Ladder.fight#2")) << "a fight that was won is not asked for again";
}

} // namespace
