// The cost of a frame of a knock-out round in the king war: sixteen fighters in their boxes, two on the stage, and the
// actions for one of them open.
#include "copy.h"
#include "game.h"
#include "kingwar/KingWarHub.h"
#include "kingwar/KnightWarPanel.h"
#include "kingwar/race/KnightWarDuelPanel.h"
#include "measure.h"
#include <cstdlib>

using boost::json::array;

static JsonObject beforeFinal() {
    array racers;
    for (int i = 0; i < KingWarData::racers; ++i)
        racers.push_back(JsonObject{{"uid", i == 9 ? "me" : "p" + std::to_string(i)}, {"role_name", "云上邮差"},
            {"mod", MeasuredGame::people[i]}, {"quality", 1 + i % 6}, {"server", "S3"}, {"union_short", "炉"},
            {"good", i % 3}, {"bad", i % 4}});
    JsonObject race{{"step", 3}, {"areaid", 1}, {"star", 6}, {"name", "霜语关"}, {"cards", array{1, 2}},
        {"events", array{JsonObject{{"id", 1}, {"cid", 1}}, JsonObject{{"id", 2}, {"cid", 2}}}}};
    array left = racers;
    for (const char* round : {"race1", "race2", "race3"}) { // the second fighter of each pair wins
        array winners, matches;
        for (size_t i = 1; i < left.size(); i += 2) {
            winners.push_back(left[i]);
            matches.push_back(JsonObject{{"uid", left[i].at("uid")}, {"winner", 1}, {"combatid", "c"}});
        }
        race[round] = std::move(matches);
        left = std::move(winners);
    }
    race["list"] = std::move(racers);
    return race;
}

int main() {
    MeasuredGame game;
    game.process.one<GameSocket>().started = true;
    Services::Data->role->uid = std::string("me");
    auto& hub = enterHub(game.process);
    hub.kingWar->showKnightWarPanel(KnightWarPanel::Race);
    game.say("KingWar.getinfo", {{"check", int(KingWarData::KnockOut)}, {"state", 2}, {"round", 13}});
    game.run(1);
    game.say("KingWar.getRaceInfo", beforeFinal());
    game.run(12); // so that every frame of the animations is painted
    auto& duel = *hub.kingWar->knightWarPanel->node().find("KnightWarDuelPanel")->get<KnightWarDuelPanel>();
    duel.select(duel.leftList[2]);
    game.run(1);
    FullCopy copy;
    auto frame = [&] { game.frame(); };
    compare("a frame of the king war", frame, copy, 4);
    if (const char* png = std::getenv("PICTURE")) game.process.picture().save(png);
}
