// A game with all design data and a player of level 60, but without a server, for measuring.
//
//   MeasuredGame game;
//   auto& hub = enterHub(game.process);
//   game.say("Ladder.getinfo", {{"rank", 10}}); // an answer of the server; set process.one<GameSocket>().started first
//   game.run(3);
#pragma once
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/session/GameSocket.h"
#include "data/ResourceManager.h"
#include "engine/draw/Canvas.h"
#include "engine/system/Files.h"
#include "hub.h"
#include "phone.h"
#include "practice/Practice.h"
#include "practice/World.h"

struct MeasuredGame {
    Log log;
    PracticeOptions options{.designData = besideProgram("assets/cache"), .clock = 0};
    practice::World world{options, log};
    Process process;
    MeasuredGame() {
        process.chance.seed(1);
        makeGame(process, std::make_unique<NoPhone>());
        Services::Res->InitCache(std::shared_ptr<CacheData>(std::shared_ptr<void>(), &world.design()));
        Services::Data->role->level = 60;
    }
    // Models for crowds.
    static constexpr const char* people[] = {"anyu_ye", "xingyongluna", "bulunxier", "aotuo", "saber", "qila",
        "lead_lance_1", "cangqiongsaifu", "mila", "zefei", "luna_mo", "daixi", "aerwen", "lilisi", "maerta", "finn"};
    void say(const char* command, JsonObject data) {
        process.one<GameSocket>().receive({command, JsonObject{{"data", std::move(data)}}});
    }
    void frame() { // draws everything, even if nothing has changed
        process.frame();
        Services::Dialog->hide(); // without a server, the game asks whether to connect again
        process.picture().spoil();
        process.picture().frame();
    }
    void run(double seconds) {
        for (int i = 0; i < int(seconds * 60); ++i)
            frame();
    }
};
