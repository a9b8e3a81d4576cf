#include "Walk.h"
#include "core/popups/DialogManager.h"
#include "core/publisher/HostBridge.h"
#include "core/session/GameSocket.h"
#include "core/tools/GlobalTools.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "engine/tree/Scenes.h"
#include "game/Game.h"
#include "heroes/HeroData.h"
#include <gtest/gtest.h>

static PracticeOptions usual(PracticeOptions options) {
    options.designData = besideProgram("assets/cache");
    options.chance = std::max(options.chance, 1u);
    return options;
}

Walk::Walk(PracticeOptions options, ProcessOptions window)
    : BothSides{Practice(usual(options)), Process(window)}, Guide(practice, process, options.clock) {
    start();
}

void Walk::restart() {
    const ProcessOptions window = process.options;
    std::destroy_at(&process);
    std::construct_at(&process, window);
    begin();
    start();
}

void Walk::start() {
    process.chance.seed(1);
    makeGame(process, practice.host());
    process.scenes().load(GlobalTools::EmptyStage);
}

void Walk::goOn() {
    bool away = process.scenes().active() == GlobalTools::IndexStage && !Socket->Connected();
    if (away && !Dialog->isActive()) Socket->Send(CMD.Friend_getinfo); // as any door of the town does
    for (auto button : {"services/DialogManager/okBtn", "services/DialogManager/yesBtn", "Login/NoticePanel/closeBtn",
             "Login/CreatePanel/Container/goBtn", "Login/ServerSelectPanel/enterBtn", "Login/loginBtn",
             "Empty/RulesPanel/rulesAgreeBtn"})
        if (process.tap(button)) return;
}

bool Walk::inTown() {
    return process.scenes().active() == GlobalTools::IndexStage && Socket->signedIn() && Data->hero->Init &&
           !Dialog->isActive();
}

bool Walk::arrives() {
    constexpr int patience = 1200;
    for (int i = 0; i < patience && !inTown(); ++i) {
        rest(.1);
        goOn();
    }
    return inTown();
}

void Walk::enter(int server) {
    const std::string row = "Login/ServerListPanel/allList/#" + std::to_string(server);
    constexpr int patience = 1000;
    for (int i = 0; i < patience && !process.tap(row); ++i) {
        rest(.1);
        if (!process.tap("Login/ServerSelectPanel/selectBtn")) goOn();
    }
    EXPECT_TRUE(arrives());
    rest(1);
    process.tap("Index/panels/BalancePanel/okBtn"); // what the heroes have earned meanwhile
    rest();
    for (Node* page : process.pages())
        town_.emplace_back(page);
}

Node* Walk::open(std::string_view panel) {
    const PanelList all = panelsHere(process);
    auto row = std::ranges::find(all.rows(), panel, &PanelList::Row::name);
    if (row == all.rows().end()) throw std::runtime_error("no panel is listed as " + std::string(panel));
    return open(*row);
}

void Walk::home() {
    closePanels(process, town_);
    rest();
}

std::vector<std::string> Walk::asked() {
    std::vector<std::string> all;
    std::map<std::string, int> times;
    for (auto& line : practice.log().recent()) {
        if (!line.text.starts_with("asked: ")) continue;
        std::string command = line.text.substr(7);
        all.push_back(command + "#" + std::to_string(++times[command]));
    }
    return all;
}
