// The road from the start to the town, once for each message on it, with a mishap at that one.
#include "Walk.h"
#include <gtest/gtest.h>

TEST(Mishaps, NoWindowOffersAgainWhatMayBeDone) {
    struct {
        const char *window, *button, *deed;
    } cases[] = {
        {"LandWarBuyPanel", "okBtn", "UnionWar.buyspeed"},
        {"CollectRewardPanel", "#2/getBtn", "Collect.reward"},
        {"ConfirmPanel", "recuitBtn", "RoleScout.sign"},
        {"KnightWarPanel.event", "KnightWarEventPanel/getBtn", "KingWar.fetchEventRes"},
        {"LeagueWar.cities", "getBtn", "League.cityAward"},
        {"MergyPanel.materials", "MergyStoneGuideItem/exchangeBtn", "RoleMerge.composeexchange"},
        {"NewHeroPanel", "changeBtn", "RoleItem.use"},
        {"Wow3EmailPanel.gifts", "OrangeBtn", "WorldWar.fetchMsgRes"},
        {"Wow3FortressPanel.name", "okBtn", "WorldWar.fortress"},
        {"Wow3WorkshopPanel.make", "btnMake", "WorldWar.makeRune"},
    };
    for (auto& [window, name, deed] : cases) {
        SCOPED_TRACE(window);
        Walk walk({.cut = {deed}});
        walk.enter(9);
        Node* page = walk.open(window);
        Node* button = page ? Walk::seek(*page, name) : nullptr;
        ASSERT_TRUE(button);
        Ref<Node> offer = button;
        walk.press(*button);
        walk.rest(1);
        EXPECT_TRUE(std::ranges::count(walk.asked(), std::string(deed) + "#1"));
        EXPECT_TRUE(walk.arrives()) << "with a new connection";
        walk.rest(1);
        EXPECT_FALSE(offer && offer->live());
    }
}

TEST(Mishaps, EveryRoadLeadsToTheTown) {
    std::vector<std::string> messages;
    {
        Walk smooth;
        ASSERT_TRUE(smooth.arrives());
        smooth.rest(1);
        messages = smooth.asked();
    }
    EXPECT_GE(messages.size(), 8u);
    struct {
        const char* name;
        std::vector<std::string> PracticeOptions::* kind;
    } mishaps[] = {{"cut", &PracticeOptions::cut}, {"silent", &PracticeOptions::silence},
        {"lost", &PracticeOptions::lose}, {"null", &PracticeOptions::null}};
    for (auto& m : mishaps) {
        for (auto& message : messages) {
            SCOPED_TRACE(std::string(m.name) + " at " + message);
            PracticeOptions options;
            options.*m.kind = {message};
            Walk walk(options);
            EXPECT_TRUE(walk.arrives());
            walk.rest(1);
            EXPECT_TRUE(walk.arrives()) << "and stays there";
            bool odd = m.kind == &PracticeOptions::null; // the log may name it
            if (!odd) EXPECT_EQ(walk.process.log.errors(), std::vector<std::string>());
        }
    }
}
