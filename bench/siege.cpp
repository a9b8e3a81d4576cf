// The cost of a frame of the battlefield: thirty figures, four of them attacking.
#include "copy.h"
#include "engine/draw/Canvas.h"
#include "factionwar/FactionWarHub.h"
#include "factionwar/LeagueWar.h"
#include "game.h"
#include "measure.h"
#include <cstdlib>

static boost::json::array crowd(int side, int count) {
    boost::json::array all;
    for (int i = 0; i < count; ++i)
        all.push_back(JsonObject{{"uid", std::to_string(side * 100 + i)}, {"role_name", "云上邮差"},
            {"mod", MeasuredGame::people[i]}, {"quality", 1 + i % 6}, {"league_id", side}, {"score", 4000 - i * 100},
            {"league_short", "银月"}, {"pos", i % 7}});
    return all;
}

int main() {
    MeasuredGame game;
    game.process.one<GameSocket>().started = true;
    auto& role = *Services::Data->role;
    role.uid = std::string("me");
    role.role_name = std::string("风行贤者");
    role.mod = std::string("saber");
    role.league_id = 3;
    auto& hub = enterHub(game.process);
    hub.factionWar->showLeagueWar();
    game.say("League.enterWar",
        {{"league", 3}, {"num", 9}, {"super", 20}, {"remain", 754}, {"morale", 86}, {"hurt", 12},
            {"city", JsonObject{{"id", 12}, {"status", 1}, {"attack", 3}, {"defend", 2}, {"attack_kill", "1286"},
                         {"defend_kill", "931"}}},
            {"list_attack", crowd(3, 12)}, {"list_defend", crowd(2, 12)}, {"top", crowd(3, 5)}});
    auto& field = *hub.factionWar->leagueWar->battleWar;
    auto fight = [&] {
        for (int side : {2, 3, 2})
            game.say("League.kill",
                {{"league_id", side}, {"attack_kill", "1290"}, {"defend_kill", "940"}, {"super", 0}});
        field.blows->atkBtn->tap();
    };
    game.run(.1);
    for (int round = 0; round < 12; ++round) { // until everybody has attacked and all animations are painted
        fight();
        game.run(1.5);
    }
    fight();
    game.run(.1);
    if (const char* png = std::getenv("PICTURE")) game.process.picture().save(png);
    FullCopy copy;
    auto frame = [&] { game.frame(); };
    compare("a frame of the battlefield", frame, copy, 8);
}
