// The whole client, with a role of any server, in the town:
//   Stroll walk(9);
//   walk.visit([] { Services::main->town->showSettingPanel(); }); // and back
#pragma once
#include "Walk.h"
#include "game/Panels.h"
#include <gtest/gtest.h>

struct Stroll : Walk {
    std::vector<Ref<Node>> town; // its pages
    explicit Stroll(int server) : Walk({.designData = besideProgram("assets/cache"), .chance = 1}) {
        const std::string row = "Login/ServerListPanel/allList/#" + std::to_string(server);
        constexpr int patience = 1000;
        for (int i = 0; i < patience && !process.tap(row); ++i) {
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
        goHome();
    }
    void goHome() {
        closePanels(process, town);
        rest();
    }
};
