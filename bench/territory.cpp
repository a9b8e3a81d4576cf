// What opening the list of the player's fields costs with 1,000 of them against 20.
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "data/ResourceManager.h"
#include "engine/draw/Canvas.h"
#include "game/Game.h"
#include "hub.h"
#include "measure.h"
#include "phone.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/territory/Wow3RolePanel.h"

static Message fields(int count) {
    boost::json::array list;
    for (int i = 0; i < count; ++i)
        list.push_back({{"id", 11 + i % 16}, {"x", i}, {"y", 2 * i}, {"durable", 500}, {"type", 2}});
    return {.command = "WorldWar.field",
        .all = JsonObject{{"c", "WorldWar"}, {"m", "field"}, {"data", {{"list", std::move(list)}}}}};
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
    auto once = [&](Message answer) {
        return timeOf([&] {
            hub.worldArmy->showWow3RolePanel();
            hub.worldArmy->wow3RolePanel->tabBtn.choose(1);
            show(); // the answer comes later
            process.one<GameSocket>().receive(std::move(answer));
            show();
            hub.worldArmy->wow3RolePanel.close();
            show();
        });
    };
    const Message few = fields(20), many = fields(1000);
    compareSizes(
        "the fields of the player", [&] { return once(many); }, [&] { return once(few); });
}
