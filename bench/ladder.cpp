// What a frame of the ladder costs: sixteen figures on its steps, two of them speaking.
#include "arena/ArenaHub.h"
#include "arena/ladder/ArenaPanel.h"
#include "copy.h"
#include "engine/draw/Canvas.h"
#include "game.h"
#include "measure.h"
#include <cstdlib>

static void say(int place) { // the player stands there
    static constexpr const char* models[] = {"anyu_ye", "xingyongluna", "bulunxier", "aotuo", "saber", "qila",
        "lead_lance_1", "cangqiongsaifu", "mila", "zefei", "luna_mo", "daixi", "aerwen", "lilisi", "maerta", "finn"};
    boost::json::array members;
    for (int rank = 1; rank <= LadderData::places; ++rank)
        members.push_back(JsonObject{{"id", rank == place ? "me" : "p" + std::to_string(rank)}, {"name", "云上邮差"},
            {"mod", models[rank - 1]}, {"cpi", 500000 - rank * 9000}, {"quality", 1 + rank % 6}, {"good", rank % 3},
            {"rank", rank}, {"sign", "站得高，风有点大"}});
    JsonObject data{{"id", 5}, {"gid", 12}, {"rank", place}, {"members", std::move(members)},
        {"events", boost::json::array()}, {"cards", boost::json::array{2, 3}}};
    Process::now().one<GameSocket>().receive({"Ladder.getinfo", JsonObject{{"data", std::move(data)}}});
}

int main() {
    MeasuredGame game;
    Process& process = game.process;
    process.one<GameSocket>().started = true;
    Services::Data->role->uid = std::string("me");
    auto& hub = enterHub(process);
    Canvas& canvas = process.picture();
    auto frame = [&] { // all of it is drawn, whatever has changed
        process.frame();
        canvas.spoil();
        canvas.frame();
    };
    auto run = [&](double seconds) {
        for (int i = 0; i < int(seconds * 60); ++i)
            frame();
    };
    hub.arena->showArenaPanel();
    auto& ladder = *hub.arena->arenaPanel.get();
    say(10);
    run(3);
    say(5);
    run(12);                  // every movement was painted
    Services::Dialog->hide(); // there is no server
    ladder.player[0].showTalk();
    ladder.losePlayer[7].showTalk();
    run(1);
    FullCopy copy;
    compare("a frame of the ladder", frame, copy, 4);
    if (const char* png = std::getenv("PICTURE")) canvas.save(png);
}
