// The lights of the town, with the game's own data: a visit puts one out. At each sign-in, and whenever the player
// comes back to the town, they tell what waits.
#include "Walk.h"
#include "core/models/RoleData.h"
#include "events/EventsHub.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include <gtest/gtest.h>

namespace {

struct Evening : Walk {
    explicit Evening(int server) { enter(server); }
    template <class Way> void visit(Way way) { // and back
        way();
        rest();
        home();
    }
    Button* button(const MenuRow& door) { return main->town->indexPanel->button(door.button); }
    std::vector<std::string> lit() {
        std::vector<std::string> all;
        for (auto& door : main->rows().menus())
            if (Node* dot = button(door) ? button(door)->node().find("tipNum") : nullptr; dot && dot->active())
                all.emplace_back(door.name);
        for (auto& booth : main->rows().pages())
            if (booth.waiting()) all.emplace_back(booth.name);
        return all;
    }
};

} // namespace

TEST(Lights, TellAtEachSignInWhatWaits) {
    for (int server : {9, 8, 3, 2}) {
        SCOPED_TRACE(server);
        Evening walk(server);
        const auto first = walk.lit();
        EXPECT_GT(first.size(), 30u);
        walk.visit([] { Services::main->town->showSettingPanel(); });
        EXPECT_EQ(walk.lit(), first) << "whoever comes back hears nothing new";
    }
}

TEST(Lights, TellWhoJoinsAFactionWhatWaitsThere) {
    Evening walk(2);
    EXPECT_FALSE(Services::Data->role->league_pray);
    Services::Socket->Send(Services::CMD.League_join, {{"id", 1}});
    walk.rest();
    EXPECT_TRUE(Services::Data->role->league_pray);
}

TEST(Lights, AreOnAgainWhereSomethingStillWaits) {
    Evening walk(9);
    auto* main = Services::main.get();
    auto before = walk.lit();
    for (auto& door : main->rows().menus())
        if (Button* button = walk.button(door); button && std::ranges::count(before, door.name))
            walk.visit([&] { button->tap(); });
    for (auto& booth : main->rows().pages())
        walk.visit([&] { main->events->showActivityPanel(booth.name); });
    for (auto* news : {"EmailPanel", "ActMallPanel", "ActMallSpecialPanel", "QuestionnairePanel", "ActSpecialPanel",
             "ActHeroLimitPanel"})
        std::erase(before, news); // it was only news
    EXPECT_EQ(walk.lit(), before);
}
