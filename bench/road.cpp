// The cost of a frame of the road below the town, with heroes, monsters and everything they drop, and whether memory
// grows if the game runs overnight.
#include "adventure/AdventureData.h"
#include "adventure/AdventureHub.h"
#include "adventure/road/AdventrueMovie.h"
#include "copy.h"
#include "engine/draw/Canvas.h"
#include "game.h"
#include "heroes/HeroData.h"
#include "measure.h"
#include <malloc.h>

int main() {
    double time = 1716170400;
    MeasuredGame game;
    Process& process = game.process;
    process.clock.source = [&] { return time; };
    int place = 0;
    for (const char* model : {"lead_sword_1", "saber", "ailasha", "miya", "lilisi", "luna_mo"}) {
        auto hero = std::make_shared<HeroInfo>();
        hero->pid = ++place;
        hero->mod = model;
        Services::Data->hero->fightList[place] = hero;
    }
    auto& hub = enterHub(process);
    process.frame();
    auto& story = Services::Data->of<AdventureData>();
    story.openid = 3;
    story.current = {.id = 3, .startTime = 1716170400};
    story.init();
    hub.adventure->adventrue->show();

    Canvas& canvas = process.picture();
    auto frame = [&] {
        time += Process::frameTime;
        process.frame();
        canvas.frame();
    };
    constexpr int minute = 60 * 60;
    for (int i = 0; i < minute; ++i) // so that every frame of the animations is painted
        frame();
    if (const char* png = std::getenv("PICTURE")) canvas.save(png);
    FullCopy copy;
    compare("a frame of the road", frame, copy, 4);
    auto& road = *hub.adventure->adventrue;
    auto talk = [&] {
        if (road.screenTxts->children().size() < 3) road.chat->addScreenTxt("今晚有人去打首领吗？");
        frame();
    };
    compare("while lines of the chat fly by", talk, copy, 4);

    // Without the pictures, which the engine keeps as long as there is room.
    auto held = [&] { return double(mallinfo2().uordblks - canvas.kept()) / 1e6; };
    auto live = [&](int minutes) {
        for (int i = 0; i < minutes * minute; ++i) {
            time += Process::frameTime;
            process.frame();
            if (i % 30 == 0) canvas.frame();
        }
        return held();
    };
    const double few = live(4), hour = live(55);
    std::printf("after five minutes %.1f MB, after an hour %.1f MB: %s\n", few, hour,
        hour <= few * 1.01 ? "kept" : "MISSED");
}
