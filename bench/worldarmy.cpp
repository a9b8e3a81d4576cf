// The cost of the world war's battle reports and of the list of the player's fields, with 1,000 rows and with 20.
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
#include "worldwar/army/territory/Wow3RolePanel.h"

static Message answer(std::string_view command, int count) {
    boost::json::array list;
    const JsonObject one{{"id", "7"}, {"name", "月亮请假了"}, {"mod", "tobi"}, {"leader", "托比"}, {"total", 9000}},
        other{{"id", "8"}, {"name", "第七封信"}, {"mod", "tobi"}, {"leader", "托比"}, {"total", 8000}};
    for (int i = 0; i < count; ++i) {
        if (command == "WorldWar.field")
            list.push_back({{"id", 11 + i % 16}, {"x", i}, {"y", 2 * i}, {"durable", 500}, {"type", 2}});
        else
            list.push_back({{"id", i}, {"type", 1}, {"grab", 1}, {"win", i % 3}, {"time", 1000 * i}, {"count", 1},
                {"attacker", i % 2 ? one : other}, {"defender", i % 2 ? other : one}});
    }
    return {.command = std::string(command), .all = JsonObject{{"data", {{"list", std::move(list)}}}}};
}

int main() {
    Process process;
    makeGame(process, std::make_unique<NoPhone>());
    process.one<GameSocket>().started = true;
    Services::Res->InitCache(std::make_shared<CacheData>());
    auto& army = *enterHub(process).worldArmy;
    auto measure = [&](const char* what, std::string_view command, auto open, auto& slot) {
        compareAnswers(process, what, answer(command, 1000), answer(command, 20), open, [&] { slot.close(); });
    };
    measure("the battle reports", "WorldWar.getReportList", [&] { army.showWow3ReportPanel(); }, army.wow3ReportPanel);
    auto fields = [&] {
        army.showWow3RolePanel();
        army.wow3RolePanel->tabBtn.choose(1);
    };
    measure("the fields of the player", "WorldWar.field", fields, army.wow3RolePanel);
}
