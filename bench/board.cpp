// The cost of a frame of the dice board while the party walks, and while the goblin loses his gold.
#include "copy.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "data/ResourceManager.h"
#include "dungeons/board/BoardHub.h"
#include "dungeons/board/MysteryPanel.h"
#include "engine/draw/Canvas.h"
#include "game/Game.h"
#include "heroes/HeroData.h"
#include "hub.h"
#include "measure.h"
#include "phone.h"
#include <cstdlib>

static void fill() {
    auto data = std::make_shared<CacheData>();
    data->setSegment("setting", R"([{"name": "goblin_shop_reset_time", "value": "9"}])");
    data->setSegment("dungeon", R"([{"id": 1, "name": "小径", "background": 1}])");
    Services::Res->InitCache(std::move(data));
    Services::Data->role->level = 60;
    int place = 0;
    for (const char* model : {"saber", "ailasha", "miya", "lilisi", "luna_mo"}) {
        auto hero = std::make_shared<HeroInfo>();
        hero->mod = model;
        Services::Data->hero->fightList[++place] = hero;
    }
    Services::Data->hero->master = Services::Data->hero->fightList[1];
}

static void say(const char* command, const char* data) {
    Process::current().one<GameSocket>().receive({command, JsonObject{{"data", boost::json::parse(data)}}});
}

int main() {
    Process process;
    process.chance.seed(1);
    makeGame(process, std::make_unique<NoPhone>());
    process.one<GameSocket>().started = true;
    fill();
    auto& hub = enterHub(process);
    Canvas& canvas = process.picture();
    auto frame = [&] {
        process.frame();
        canvas.frame();
    };
    auto run = [&](double seconds) {
        for (int i = 0; i < int(seconds * 60); ++i)
            frame();
    };
    hub.board->showMysteryPanel(0);
    auto& board = *hub.board->mysteryPanel.get();
    say("Rich.getinfo", R"({"id": 1, "total": 14, "position": 0, "done": 1,
        "list": ["", "1:1", "1:2", "1:3", "", "1:1", "", "1:2", "1:3", "", "1:1", "", "", ""]})");
    run(1);
    Services::Dialog->hide(); // there is no server
    auto walk = [&] {
        say("Rich.play", R"({"point": 6, "oldposition": 0, "position": 6, "done": 1})");
        while (!board.map->move)
            frame();
    };
    walk(); // so that every frame of the animation is painted
    run(4);
    say("Rich.getinfo", R"({"position": 0})");
    run(1);
    walk();

    FullCopy copy;
    compare("the party walks", frame, copy, 4);
    if (const char* png = std::getenv("PICTURE")) canvas.save(png);
    run(4);

    dungeon_event goblin{.id = 10, .type = dungeon_event::Goblin, .model = "goblin_green"};
    board.cell->clickGamePanel->show(goblin);
    run(2);
    for (int i = 0; i < 25; ++i) {
        board.cell->clickGamePanel->target->tap();
        run(.1);
    }
    auto hit = [&] {
        board.cell->clickGamePanel->target->tap();
        frame();
    };
    compare("the goblin is hit, 20 drops", hit, copy, 4);
}
