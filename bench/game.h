// A game with the whole design data and a player of level 60, without a server, for programs that only measure.
//
//   MeasuredGame game;
//   auto& hub = enterHub(game.process);
#pragma once
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/ResourceManager.h"
#include "engine/system/Files.h"
#include "hub.h"
#include "phone.h"
#include "practice/Practice.h"
#include "practice/World.h"

struct MeasuredGame {
    Log log;
    PracticeOptions options{.designData = besideProgram("assets/cache")};
    practice::World world{options, log};
    Process process;
    MeasuredGame() {
        process.chance.seed(1);
        makeGame(process, std::make_unique<NoPhone>());
        Services::Res->InitCache(std::shared_ptr<CacheData>(std::shared_ptr<void>(), &world.design()));
        Services::Data->role->level = 60;
    }
};
