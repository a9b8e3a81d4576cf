// The cost of the town with all its doors, dots, events and figures, and of opening a panel.
#include "copy.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/tools/GlobalTools.h"
#include "data/ResourceManager.h"
#include "engine/draw/Canvas.h"
#include "game/Game.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "hub/session/ClockHub.h"
#include "hub/session/RoleHub.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "measure.h"
#include "phone.h"
#include <cstdlib>

static void fill() { // with all events running
    auto data = std::make_shared<CacheData>();
    data->setSegment("menus", R"([{"id": "MazePanel1", "name": "迷宫", "level": 80}])");
    data->setSegment("setting", R"([{"name": "goblin_shop_reset_time", "value": "9"}])");
    Services::Res->InitCache(std::move(data));
    auto& role = *Services::Data->role;
    role.level = 60;
    role.mod = "saber";
    role.wow_open = 1;
    role.league_gift = role.email = role.act_timelimit = role.ladder = role.beta = 1;
    for (auto* event : {&role.act_forever, &role.act_goldenhero, &role.act_redpacket, &role.paymore, &role.payonce,
             &role.act_mall, &role.herobank, &role.collect_card, &role.tolovip, &role.tolovplus, &role.vote,
             &role.act_mallsp, &role.act_anniversary, &role.act_special})
        *event = 2;
    int place = 0;
    for (const char* model : {"lead_sword_1", "saber", "ailasha", "miya", "lilisi", "luna_mo"}) {
        auto hero = std::make_shared<HeroInfo>();
        hero->mod = model;
        Services::Data->hero->fightList[++place] = hero;
    }
}

int main() {
    Process process;
    process.chance.seed(1);
    makeGame(process, std::make_unique<NoPhone>());
    GlobalTools::current().isUpToDate = true;
    fill();
    Canvas& canvas = process.picture();
    // Like the loading screen.
    canvas.frame();
    canvas.prepare({{townNow()}, {"rays", {720, 720}}, {"roadBeam", {668, 80}}});
    process.frame();
    Node& scene = process.root().child("Index");
    scene.setActive(false);
    makeHub(scene);
    auto& hub = *scene.get<IndexMain>();
    double entered = timeOf(
        [&] {
            scene.setActive(true);
            process.frame();
            canvas.frame();
        },
        All);
    for (int i = 0; i < 1200; ++i) { // so that every frame of the animations is painted
        process.frame();
        canvas.frame();
    }
    if (const char* png = std::getenv("PICTURE")) canvas.save(png);

    FullCopy copy;
    auto redraw = [&] {
        canvas.spoil();
        canvas.frame();
    };

    compare("the whole town", redraw, copy, 8);
    compare(
        "a frame of its life",
        [&] {
            process.frame();
            canvas.frame();
        },
        copy);
    compare(
        "all doors are looked at again",
        [&] {
            hub.town->indexPanel->refresh();
            canvas.frame();
        },
        copy);
    compare(
        "the town is made anew",
        [&] {
            hub.town->indexPanel.close();
            hub.showIndexPanel();
            process.frame();
            canvas.frame();
        },
        redraw, 5);

    // The first time, pictures must be painted too. The limit is 5 redraws of 8 copies.
    auto first = [&](auto open) {
        return timeOf(
            [&] {
                open();
                process.frame();
                canvas.frame();
            },
            All);
    };
    std::pair<const char*, double> opened[] = {{"the player enters the town", entered},
        {"a question is asked", first([] { Services::Dialog->show("购买", "要花费 50 钻石购买吗？", {}); })},
        {"the new level is celebrated", first([&] {
             Services::Dialog->hide();
             hub.role->levelUpPanel.load().show();
         })}};
    double ten = timeOf([&] {
        for (int i = 0; i < 10; ++i)
            copy();
    });
    for (auto& [what, time] : opened)
        std::printf("%-32s %6.2f times the library, %.1f ms; may be 40: %s\n", what, 10 * time / ten, time,
            time <= 4 * ten ? "kept" : "MISSED");
}
