// What a frame of the battlefield costs: thirty figures, four of them striking.
#include "copy.h"
#include "core/panels/DialogManager.h"
#include "engine/draw/Canvas.h"
#include "factionwar/FactionWarHub.h"
#include "factionwar/LeagueWar.h"
#include "game.h"
#include "measure.h"
#include <cstdlib>

static void say(const char* command, JsonObject data) {
    Process::now().one<GameSocket>().receive({command, JsonObject{{"data", std::move(data)}}});
}

static boost::json::array crowd(int side, int count) {
    static constexpr const char* models[] = {"anyu_ye", "ailin", "bulomu", "xierwei", "finn", "tobi", "saber",
        "luna_mo", "mila", "zefei", "daixi", "aerwen"};
    boost::json::array all;
    for (int i = 0; i < count; ++i)
        all.push_back(JsonObject{{"uid", std::to_string(side * 100 + i)}, {"role_name", "云上邮差"}, {"mod", models[i]},
            {"quality", 1 + i % 6}, {"league_id", side}, {"score", 4000 - i * 100}, {"league_short", "银月"},
            {"pos", i % 7}});
    return all;
}

int main() {
    MeasuredGame game;
    Process& process = game.process;
    process.one<GameSocket>().started = true;
    auto& role = *Services::Data->role;
    role.uid = std::string("me");
    role.role_name = std::string("风行贤者");
    role.mod = std::string("saber");
    role.league_id = 3;
    auto& hub = enterHub(process);
    Canvas& canvas = process.picture();
    auto frame = [&] {            // all of it is drawn, whatever has changed
        Services::Dialog->hide(); // there is no server
        process.frame();
        canvas.spoil();
        canvas.frame();
    };
    auto run = [&](double seconds) {
        for (int i = 0; i < int(seconds * 60); ++i)
            frame();
    };
    hub.factionWar->showLeagueWar();
    say("League.enterWar", {{"league", 3}, {"num", 9}, {"super", 20}, {"remain", 754}, {"morale", 86}, {"hurt", 12},
                               {"city", JsonObject{{"id", 12}, {"status", 1}, {"attack", 3}, {"defend", 2},
                                            {"attack_kill", "1286"}, {"defend_kill", "931"}}},
                               {"list_attack", crowd(3, 12)}, {"list_defend", crowd(2, 12)}, {"top", crowd(3, 5)}});
    auto& field = *hub.factionWar->leagueWar->battleWar;
    auto fight = [&] {
        for (int side : {2, 3, 2})
            say("League.kill", {{"league_id", side}, {"attack_kill", "1290"}, {"defend_kill", "940"}, {"super", 0}});
        field.atkBtn->tap();
    };
    run(.1);
    fight();
    run(1.5); // every movement was painted
    fight();
    run(.1);
    if (const char* png = std::getenv("PICTURE")) canvas.save(png);
    FullCopy copy;
    compare("a frame of the battlefield", frame, copy, 8);
}
