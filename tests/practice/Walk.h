// The whole client against the practice side. A player presses all buttons that lead on:
//   Walk walk({.designData = besideProgram("assets/cache")});
//   ASSERT_TRUE(walk.arrives()); // in the town
#pragma once
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/publisher/HostBridge.h"
#include "core/session/GameSocket.h"
#include "core/tools/GlobalTools.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "engine/system/Preferences.h"
#include "engine/tree/Scenes.h"
#include "game/Game.h"
#include "heroes/HeroData.h"
#include "practice/Practice.h"
#include <thread>

struct Walk : Services {
    Practice practice;
    Process process;
    explicit Walk(const PracticeOptions& options) : practice(options) {
        makeGame(process, practice.host());
        process.preferences().set(GlobalTools::Privacy2, "1");
        process.scenes().load("Empty");
    }
    void frames(int count) {
        for (int i = 0; i < count; ++i) {
            process.frame();
            std::this_thread::sleep_for(std::chrono::microseconds(100)); // the servers need real time
        }
    }
    void rest() { // until all is answered
        using namespace std::chrono_literals;
        frames(12);
        for (auto nap = 1ms; Socket->asking() && Socket->Connected(); nap = std::min(2 * nap, 16ms)) {
            frames(1); // not too many: on a busy machine the server would seem to be silent
            std::this_thread::sleep_for(nap);
        }
    }
    void press() {
        bool away = process.scenes().active() == "Index" && !Socket->Connected();
        if (away && !Dialog->isActive()) Socket->Send(CMD.Friend_getinfo); // as any door of the town does
        for (auto button :
            {"services/DialogManager/okBtn", "services/DialogManager/yesBtn", "Login/NoticePanel/closeBtn",
                "Login/CreatePanel/Container/goBtn", "Login/ServerSelectPanel/enterBtn", "Login/loginBtn"})
            if (process.tap(button)) return;
    }
    bool inTown() {
        return process.scenes().active() == "Index" && Socket->signedIn() && Data->hero->Init && !Dialog->isActive();
    }
    bool arrives() {
        constexpr int patience = 120; // client's seconds, which pass much faster
        for (int i = 0; i < patience * 10 && !inTown(); ++i) {
            frames(6);
            press();
        }
        return inTown();
    }
    std::vector<std::string> asked() { // "Role.logins#2" is the second one
        std::vector<std::string> all;
        std::map<std::string, int> times;
        for (auto& line : practice.log().recent()) {
            if (!line.text.starts_with("asked: ")) continue;
            std::string command = line.text.substr(7);
            all.push_back(command + "#" + std::to_string(++times[command]));
        }
        return all;
    }
};
