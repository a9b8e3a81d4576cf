// The cost of a frame of the ladder: sixteen figures on its steps, two of them speaking.
#include "arena/ArenaHub.h"
#include "arena/ladder/ArenaPanel.h"
#include "copy.h"
#include "engine/draw/Canvas.h"
#include "game.h"
#include "measure.h"
#include <cstdlib>

static JsonObject group(int place) { // place: that of the player
    boost::json::array members;
    for (int rank = 1; rank <= LadderData::places; ++rank)
        members.push_back(JsonObject{{"id", rank == place ? "me" : "p" + std::to_string(rank)}, {"name", "云上邮差"},
            {"mod", MeasuredGame::people[rank - 1]}, {"cpi", 500000 - rank * 9000}, {"quality", 1 + rank % 6},
            {"good", rank % 3}, {"rank", rank}, {"sign", "站得高，风有点大"}});
    return {{"id", 5}, {"gid", 12}, {"rank", place}, {"members", std::move(members)}, {"events", boost::json::array()},
        {"cards", boost::json::array{2, 3}}};
}

int main() {
    MeasuredGame game;
    game.process.one<GameSocket>().started = true;
    Services::Data->role->uid = std::string("me");
    auto& hub = enterHub(game.process);
    hub.arena->showArenaPanel();
    auto& ladder = *hub.arena->arenaPanel.get();
    game.say("Ladder.getinfo", group(10));
    game.run(3);
    game.say("Ladder.getinfo", group(5));
    game.run(12); // so that every frame of the animations is painted
    ladder.player[0].showTalk();
    ladder.losePlayer[7].showTalk();
    game.run(1);
    FullCopy copy;
    auto frame = [&] { game.frame(); };
    compare("a frame of the ladder", frame, copy, 4);
    if (const char* png = std::getenv("PICTURE")) game.process.picture().save(png);
}
