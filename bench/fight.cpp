// The cost of a fight: reading its report, showing thirty fighters at the highest speed, and the memory it keeps.
#include "battle/Battle.h"
#include "battle/BattleHub.h"
#include "copy.h"
#include "engine/draw/Canvas.h"
#include "game.h"
#include "game/SampleFights.h"
#include "measure.h"
#include "practice/fights/Fights.h"
#include <cstdlib>
#include <malloc.h>

static std::string reportOf(CacheData& design, int fighters, unsigned seed, int actions = 0) {
    auto own = practice::strangers(design, fighters, 60, "晨", "", seed);
    auto other = practice::strangers(design, fighters, 60, "风", "", seed + 1);
    JsonObject report = practice::fightReport(design, Fight::Guest, own, other, seed);
    auto& all = report["action"].as_array();
    for (size_t i = 0, few = all.size(); int(all.size()) < actions; ++i) {
        JsonValue action = all[i % few];
        action.as_object()["id"] = int(all.size()) + 1;
        all.push_back(std::move(action));
    }
    return boost::json::serialize(report);
}

int main() {
    MeasuredGame game;
    Process& process = game.process;
    auto& hub = enterHub(process);
    process.one<GameSocket>().started = true; // which knows the answer behind a fight
    process.frame();
    Canvas& canvas = process.picture();

    std::string longest = reportOf(game.world.design(), 15, 1, 2000);
    auto& report = Services::Data->of<BattleData>();
    compare(
        "a report of 2000 actions is read", [&] { report.initBattle(boost::json::parse(longest)); },
        [&] { boost::json::parse(longest); }, 2);

    // Starts a fight. The longest time for drawing shows whether a picture was still missing; pictures are painted
    // ahead between the frames.
    auto begin = [&](unsigned seed) {
        report.initBattle(boost::json::parse(reportOf(game.world.design(), 15, seed)));
        hub.battle->showBattlePanel();
    };
    double worst = 0;
    auto frame = [&] {
        process.timeScale = 3;
        process.frame();
        worst = std::max(worst, timeOf([&] { canvas.frame(); }));
    };
    canvas.frame(); // pictures are painted ahead only while a frame is shown
    begin(1);
    for (int i = 0; i < 100; ++i)
        frame();
    FullCopy copy;
    constexpr int some = 60;
    worst = 0;
    compare(
        "a frame of thirty fighters",
        [&] {
            for (int i = 0; i < some; ++i)
                frame();
        },
        [&] {
            for (int i = 0; i < some; ++i)
                copy();
        },
        8);
    std::printf("%-32s %6.2f ms\n", "the longest of them", worst);
    if (const char* png = std::getenv("PICTURE")) canvas.save(png);

    // Great skills, one after the other, from beginning to end.
    PanelList samples;
    listSampleFights(samples);
    for (auto& sample : samples.rows()) {
        if (!sample.name.starts_with("Battle.great")) continue;
        double most = 0, all = 0;
        for (int again = 0; again < 2; ++again) { // the second time, everything is painted already
            sample.open();
            hub.battle->battlePanel->show();
            most = all = 0;
            for (int i = 0; i < 150; ++i) {
                process.frame();
                const double time = timeOf([&] { canvas.frame(); });
                if (i < 70) continue; // the armies are still walking
                all += time / 80;
                most = std::max(most, time);
            }
        }
        const double bare = timeOf([&] {
            for (int i = 0; i < some; ++i)
                copy();
        }) / some;
        std::printf("%-32s %6.2f copies a frame, the longest %.2f\n", sample.name.c_str(), all / bare, most / bare);
    }

    hub.battle->battlePanel->showResult();
    process.frame();
    hub.battle->leave();
    process.frame();

    auto fights = [&](int count) {
        for (int i = 0; i < count; ++i) {
            begin(unsigned(i % 5) + 2);
            for (int k = 0; k < 240; ++k)
                process.frame();
            hub.battle->battlePanel->showResult();
            process.frame();
            hub.battle->leave();
            process.frame();
        }
        return double(mallinfo2().uordblks) / 1e6;
    };
    double ten = fights(10), hundred = fights(90);
    std::printf("%-32s %6.2f MB after ten, %.2f MB after a hundred: %s\n", "memory", ten, hundred,
        hundred <= ten * 1.01 ? "kept" : "MISSED");
}
