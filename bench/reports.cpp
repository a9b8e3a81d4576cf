// What opening the battle reports of the world war costs with 1,000 of them against 20.
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "data/ResourceManager.h"
#include "engine/draw/Canvas.h"
#include "game/Game.h"
#include "hub.h"
#include "measure.h"
#include "phone.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/reports/Wow3ReportPanel.h"

static Message reports(int count) {
    boost::json::array list;
    const JsonObject one{{"id", "7"}, {"name", "月亮请假了"}, {"mod", "tobi"}, {"leader", "托比"}, {"total", 9000}},
        other{{"id", "8"}, {"name", "第七封信"}, {"mod", "tobi"}, {"leader", "托比"}, {"total", 8000}};
    for (int i = 0; i < count; ++i)
        list.push_back({{"id", i}, {"type", 1}, {"grab", 1}, {"win", i % 3}, {"time", 1000 * i}, {"count", 1},
            {"attacker", i % 2 ? one : other}, {"defender", i % 2 ? other : one}});
    return {.command = "WorldWar.getReportList",
        .all = JsonObject{{"c", "WorldWar"}, {"m", "getReportList"}, {"data", {{"list", std::move(list)}}}}};
}

int main() {
    Process process;
    makeGame(process, std::make_unique<NoPhone>());
    process.one<GameSocket>().started = true;
    Services::Res->InitCache(std::make_shared<CacheData>());
    auto& hub = enterHub(process);
    auto show = [&] {
        process.frame();
        process.picture().frame();
    };
    auto once = [&](Message answer) { // it was read on another thread
        return timeOf([&] {
            hub.worldArmy->showWow3ReportPanel();
            show(); // the answer comes later
            process.one<GameSocket>().receive(std::move(answer));
            show();
            hub.worldArmy->wow3ReportPanel.close();
            show();
        });
    };
    const Message few = reports(20), many = reports(1000);
    compareSizes(
        "the battle reports", [&] { return once(many); }, [&] { return once(few); });
}
