// The cost of a frame of the land war's field: fifteen players digging, two of them being replaced. Also the memory
// used after a thousand such changes.
#include "copy.h"
#include "core/popups/DialogManager.h"
#include "core/session/GameSocket.h"
#include "engine/draw/Canvas.h"
#include "game.h"
#include "landwar/LandWarData.h"
#include "landwar/LandWarHub.h"
#include "landwar/field/LandWarPanel.h"
#include "measure.h"
#include <cstdlib>
#include <malloc.h>

static JsonObject mine(int pos, int who, int fly = 0) {
    const bool ours = who % 2;
    return {{"id", pos}, {"pos", pos}, {"quality", 7 - pos / 3}, {"gem", 800}, {"hp", 500 + who * 31 % 500},
        {"hp_max", 1000}, {"owner", "p" + std::to_string(who)}, {"rmod", MeasuredGame::people[who % 16]},
        {"rname", "云上邮差"}, {"rquality", 1 + who % 6}, {"union_id", ours ? "9001" : "9004"},
        {"uname", ours ? "灯塔" : "霜语团"}, {"fly", fly}};
}

int main() {
    MeasuredGame game;
    Process& process = game.process;
    process.one<GameSocket>().started = true;
    Services::Data->role->union_id = std::string("9001");
    auto& hub = enterHub(process);
    Canvas& canvas = process.picture();
    int who = 15;
    auto relieve = [&](int pos) { game.say("UnionWar.occupy", mine(pos, who++, 1)); };

    boost::json::array gems;
    for (int pos = 1; pos <= MinePlaces::most; ++pos)
        gems.push_back(mine(pos, pos));
    Services::Data->of<LandWarData>().endTime = int(Services::Data->role->now()) + 600;
    const JsonValue land = JsonObject{{"id", 9}, {"gems", std::move(gems)}, {"first", "霜语团"},
        {"first_score", 256000}, {"first_gem", 8640}, {"my", "灯塔"}, {"my_rank", 2}, {"my_score", 239000},
        {"my_gem", 8215}, {"card_expire", int(Services::Data->role->now()) + 300}};
    Services::Data->of<LandWarData>().initLandInfo(land);
    hub.landWar->showLandWarPanel();
    game.run(1);

    auto change = [&](int times) {
        for (int i = 0; i < times; ++i) {
            relieve(1 + i % MinePlaces::most);
            for (int step = 0; step < 8; ++step)
                process.frame();
        }
        game.run(2);
        malloc_trim(0);
        return mallinfo2().uordblks - canvas.kept(); // pictures have a limit of their own
    };
    change(1000); // until all figures are painted in all sizes
    const size_t early = change(10), late = change(1000);
    std::printf("memory after 10 changes %.1f MB, after 1000 more %+.2f MB\n", double(early) / 1e6,
        (double(late) - double(early)) / 1e6);

    int frames = 0;
    auto changing = [&] { // two changes at any time
        if (frames++ % 72 == 0) {
            relieve(2);
            relieve(9);
        }
        game.frame();
    };
    FullCopy copy;
    compare("a frame of the field, two changing", changing, copy, 4);
    if (const char* png = std::getenv("PICTURE")) canvas.save(png);
}
