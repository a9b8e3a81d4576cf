// The cost of opening a faction's members, with 2,000 members and with 20.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "data/ResourceManager.h"
#include "engine/draw/Canvas.h"
#include "factions/FactionsHub.h"
#include "factions/LeaguePanel.h"
#include "game/Game.h"
#include "hub.h"
#include "measure.h"
#include "phone.h"

static Message members(int count) {
    boost::json::array list;
    for (int i = 0; i < count; ++i)
        list.push_back({{"uid", std::to_string(i)}, {"role_name", "月亮请假了"}, {"mod", "tobi"}, {"quality", i % 7},
            {"level", 60}, {"point", i * 100}});
    return {.command = "League.getMembers",
        .all = JsonObject{{"c", "League"}, {"m", "getMembers"}, {"data", {{"list", std::move(list)}}}}};
}

int main() {
    Process process;
    makeGame(process, std::make_unique<NoPhone>());
    process.one<GameSocket>().started = true;
    auto data = std::make_shared<CacheData>();
    data->setSegment("league_info", R"([{"id": 1, "name": "晨光王国"}])");
    Services::Res->InitCache(std::move(data));
    Services::Data->role->league_id = 1;
    auto& hub = enterHub(process);
    hub.factions->showLeaguePanel(0);
    auto& panel = *hub.factions->leaguePanel.get();

    auto show = [&] {
        process.frame();
        process.picture().frame();
    };
    auto once = [&](Message answer) { // the answer was parsed on another thread
        return timeOf([&] {
            panel.btn.choose(1);
            show(); // the answer comes in a later frame
            process.one<GameSocket>().receive(std::move(answer));
            show();
            panel.btn.choose(0);
            show();
        });
    };
    const Message few = members(20), many = members(2000);
    compareSizes("the members of a faction", [&] { return once(many); }, [&] { return once(few); });
}
