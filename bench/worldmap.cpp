// The cost of dragging the world war's map with hundreds of marching armies, and the memory used after a journey
// through the whole world.
#include "copy.h"
#include "core/popups/DialogManager.h"
#include "core/session/GameSocket.h"
#include "engine/draw/Canvas.h"
#include "game.h"
#include "measure.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"
#include <cstdlib>
#include <malloc.h>

constexpr WorldPos home{436, 838};

static JsonObject areas(WorldPos middle, int side) { // four areas with something on every tile
    JsonObject list;
    const WorldPos area = areaOf(middle);
    for (int x = area.x; x <= area.x + 1; ++x)
        for (int y = area.y; y <= area.y + 1; ++y) {
            boost::json::array records;
            for (int i = 0; i < areaSize * areaSize; ++i) {
                const WorldPos at{(x - 1) * areaSize + i % areaSize, (y - 1) * areaSize + i / areaSize};
                const int whose = (at.x / 4 + at.y / 4 + side) % 4;
                records.push_back(JsonValue(
                    "2," + std::to_string(at.x) + "," + std::to_string(at.y) + "," + std::to_string(whose) + ",,,,,"));
            }
            list[p2str({x, y})] = std::move(records);
        }
    return list;
}

static JsonObject march(int id, WorldPos from, WorldPos to) {
    const int now = int(Services::Data->role->now());
    return {{"id", id}, {"fx", from.x}, {"fy", from.y}, {"tx", to.x}, {"ty", to.y}, {"start_time", now - 100000},
        {"run_time", 200000}, {"uid", std::to_string(id)}, {"alliance_id", id % 2 ? "w1" : "w2"}};
}

int main() {
    MeasuredGame game;
    Process& process = game.process;
    process.one<GameSocket>().started = true;
    auto& hub = enterHub(process);
    hub.worldMap->showWorldWarPanel();
    game.say("WorldWar.getinfo",
        {{"x", home.x}, {"y", home.y}, {"alliance_id", "w1"}, {"login", JsonObject()}, {"list", areas(home, 0)}});
    auto& map = *hub.worldMap->worldWarPanel->map;
    game.run(2);
    Services::Dialog->hide();           // there is no server
    for (int id = 1; id <= 300; ++id) { // ten of them are visible
        const WorldPos from = id <= 10 ? home + WorldPos{id % 5 - 8, id % 3 - 6} : WorldPos{id * 3, 40};
        game.say("WorldWar.path",
            march(id, from, id <= 10 ? home + home - from + WorldPos{id % 4, 0} : from + WorldPos{9, 30}));
    }
    game.run(1);
    FullCopy copy;

    int frame = 0;
    auto drag = [&] { // back and forth, as fast as a thumb
        const float way = frame++ / 20 % 2 ? -11.f : 11.f;
        map.show(map.place() + Vec2{way, way * .6f});
        game.frame();
    };
    for (int i = 0; i < 80; ++i)
        drag(); // so that all pictures are painted
    compare("a frame of the dragged map", drag, copy, 6);
    if (const char* png = std::getenv("PICTURE")) process.picture().save(png);

    int turn = 0;
    auto change = [&] { // a tile gets another owner
        game.say("WorldWar.occupied", {{"uid", "7"}, {"x", home.x + turn % 3}, {"y", home.y + 3}, {"type", "2"},
                                          {"alliance", turn / 3 % 2 ? "w1" : "w2"}});
        ++turn;
        drag();
    };
    compare("a frame in which a tile is taken", change, copy, 8);

    auto answer = [&] { game.say("WorldWar.load", {{"list", areas(home, turn++ % 2)}}); };
    const double usual = timeOf([&] {
        for (int i = 0; i < 20; ++i)
            drag();
    });
    const double full = timeOf([&] {
        for (int i = 0; i < 20; ++i) {
            answer();
            drag();
        }
    });
    const double bare = timeOf([&] {
        for (int i = 0; i < 20; ++i)
            copy();
    });
    std::printf("four full areas cost %.2f copies more; may be 3\n", (full - usual) / bare);

    auto line = [&](WorldPos to) {
        constexpr int frames = 10;
        game.say("WorldWar.path", march(500, home - WorldPos{6, 0}, to));
        return timeOf([&] {
            for (int i = 0; i < frames; ++i)
                drag();
        }) / frames;
    };
    compareSizes(
        "a line across the world", [&] { return line({999, 838}); }, [&] { return line(home + WorldPos{6, 0}); });

    // The same land with a city under attack, then with one that was just conquered. Only living things move.
    auto still = [&] { game.frame(); };
    const WorldPos city = home + WorldPos{-1, -1};
    game.say("WorldWar.load", {{"list", {{p2str(areaOf(city)), boost::json::array{"6," + std::to_string(city.x) + "," +
                                                                                  std::to_string(city.y) + ",0,0"}}}}});
    WorldWarData::TileInfo tile{.type = TILE_BUILDING_LARGE, .x = city.x, .y = city.y, .step = 5, .total = 9};
    tile.revive_expire = Services::Data->role->now() + 3000;
    double longest = 0;
    auto wait = [&] {
        for (int i = 0; i < 60; ++i)
            longest = std::max(longest, timeOf(still));
    };
    map.learn(tile);
    wait();
    compare("a frame beside a siege", still, copy, 6);
    tile.step = 3;
    map.learn(tile);
    wait();
    game.say("WorldWar.occupied", {{"uid", "8"}, {"x", city.x}, {"y", city.y}, {"type", "6"}, {"alliance", "w1"}});
    tile.alliance_id = "w1";
    tile.hurt_rank = boost::json::parse(R"([{"role_name": "邮差", "value": 3}, {"role_name": "小满", "value": 2}])");
    game.frame();
    map.learn(tile);
    wait();
    compare("a frame beside a city that was won", still, copy, 6);
    std::printf("the longest frame of all that %.1f ms\n", longest);

    auto journey = [&](int stops, int marches) {
        for (int i = 0; i < stops; ++i) {
            map.show(placeOf(WorldPos{30 + i * 37 % 940, 30 + i * 91 % 940}));
            game.frame();
            game.say("WorldWar.load", {{"list", areas(map.middle(), i)}});
            game.frame();
        }
        for (int id = 1000; id < 1000 + marches; ++id) {
            game.say("WorldWar.path", march(id, map.middle(), map.middle() + WorldPos{5, 5}));
            game.frame();
            game.say("WorldWar.pathcls", {{"id", id}});
        }
        game.run(2);
        malloc_trim(0);
        return mallinfo2().uordblks - process.picture().kept();
    };
    journey(100, 40);
    const size_t early = journey(10, 10), late = journey(400, 1000);
    std::printf("memory after ten steps %.1f MB, after the whole journey %+.2f MB\n", double(early) / 1e6,
        (double(late) - double(early)) / 1e6);
}
