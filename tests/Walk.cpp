#include "Walk.h"
#include "core/popups/DialogManager.h"
#include "core/publisher/HostBridge.h"
#include "core/session/GameSocket.h"
#include "core/tools/GlobalTools.h"
#include "engine/system/Http.h"
#include "engine/system/Log.h"
#include "engine/tree/Scenes.h"
#include "game/Game.h"
#include "heroes/HeroData.h"
#include <gtest/gtest.h>
#include <thread>

static PracticeOptions usual(PracticeOptions options) {
    options.designData = besideProgram("assets/cache");
    options.chance = std::max(options.chance, 1u);
    return options;
}

Walk::Walk(PracticeOptions options, ProcessOptions window)
    : practice(usual(options)), process(window), clock_(options.clock) {
    begin();
}

void Walk::restart() {
    const ProcessOptions window = process.options;
    std::destroy_at(&process);
    std::construct_at(&process, window);
    begin();
}

void Walk::begin() {
    process.chance.seed(1);
    process.clock.source = [this] { return clock_; };
    makeGame(process, practice.host());
    process.one<GameSocket>().open = practice.line();
    process.scenes().load(GlobalTools::EmptyStage);
}

void Walk::frame() {
    while (process.http().running()) { // the client's time waits for the web service
        std::this_thread::sleep_for(std::chrono::microseconds(100));
        process.http().deliver();
    }
    constexpr int second = 60;
    if (++frames_ % second == 0) pass(1);
    process.frame();
}

void Walk::pass(double seconds) {
    clock_ += seconds;
    practice.pass(seconds);
}

void Walk::frames(int count) {
    for (int i = 0; i < count; ++i)
        frame();
}

void Walk::rest(double seconds) { frames(int(seconds * 60)); }

void Walk::press() {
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
        frames(6);
        press();
    }
    return inTown();
}

void Walk::enter(int server) {
    const std::string row = "Login/ServerListPanel/allList/#" + std::to_string(server);
    constexpr int patience = 1000;
    for (int i = 0; i < patience && !process.tap(row); ++i) {
        frames(6);
        if (!process.tap("Login/ServerSelectPanel/selectBtn")) press();
    }
    EXPECT_TRUE(arrives());
    rest();
    for (Node* page : process.pages())
        town_.emplace_back(page);
}

Node* Walk::page(std::string_view kind) {
    process.arrange(); // finds what is a page
    auto seen = [&](Node* page) { return page->live() && page->kind == kind; };
    auto one = std::ranges::find_if(process.pages(), seen);
    return one == process.pages().end() ? nullptr : *one;
}

Node* Walk::open(std::string_view panel) {
    const PanelList all = panelsHere(process);
    auto& row = *std::ranges::find(all.rows(), panel, &PanelList::Row::name);
    row.open();
    rest(1.5);
    return page(row.kind());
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
