// The lights of the town, with the game's own data: a visit puts one out, and what still waits there lights it again.
#include "Walk.h"
#include "events/EventsHub.h"
#include "game/Panels.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include <gtest/gtest.h>

namespace {

struct Stroll : Walk {
    std::vector<Ref<Node>> town; // its pages
    Stroll() : Walk({.designData = besideProgram("assets/cache"), .chance = 1}) {
        constexpr int patience = 1000;
        for (int i = 0; i < patience && !process.tap("Login/ServerListPanel/allList/#9"); ++i) { // the grown role
            frames(6);
            if (!process.tap("Login/ServerSelectPanel/selectBtn")) press();
        }
        EXPECT_TRUE(arrives());
        rest();
        for (Node* page : process.pages())
            town.emplace_back(page);
    }
    template <class Way> void visit(Way way) {
        way();
        rest();
        closePanels(process, town);
        rest();
    }
    Button* button(const MenuRow& door) { return main->town->indexPanel->button(door.button); }
    std::vector<std::string> lit() {
        std::vector<std::string> all;
        for (auto& door : main->rows().menus())
            if (Node* dot = button(door) ? button(door)->node().find("tipNum") : nullptr; dot && dot->live())
                all.emplace_back(door.name);
        for (auto& booth : main->rows().pages())
            if (booth.waiting()) all.emplace_back(booth.name);
        return all;
    }
};

} // namespace

TEST(Lights, AreOnAgainWhereSomethingStillWaits) {
    Stroll walk;
    auto* main = Services::main.get();
    walk.visit([&] { main->town->showSettingPanel(); });
    auto before = walk.lit();
    EXPECT_GT(before.size(), 30u);
    for (auto& door : main->rows().menus())
        if (Button* button = walk.button(door); button && std::ranges::count(before, door.name))
            walk.visit([&] { button->tap(); });
    for (auto& booth : main->rows().pages())
        walk.visit([&] { main->events->showActivityPanel(booth.name); });
    std::erase(before, "EmailPanel"); // counts only the letters that have come since
    EXPECT_EQ(walk.lit(), before);
}
