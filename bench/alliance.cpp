// The cost of opening an alliance's list of members, with 2,000 members and with 20.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "data/ResourceManager.h"
#include "engine/draw/Canvas.h"
#include "game/Game.h"
#include "hub.h"
#include "measure.h"
#include "phone.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/alliance/Wow3UnionPanel.h"

static Message members(int count) {
    boost::json::array list;
    for (int id = 1; id <= count; ++id)
        list.push_back(JsonObject{{"uid", std::to_string(id)}, {"role_name", "小满"}, {"mod", "tobi"}, {"pos", 3},
            {"power", id}, {"city", 3}});
    return {std::string(Services::CMD.WorldWar_getMemberList), {{"data", {{"list", list}}}}};
}

int main() {
    Process process;
    makeGame(process, std::make_unique<NoPhone>());
    auto data = std::make_shared<CacheData>();
    data->setSegment("setting",
        R"([{"name": "dungeon_auto_level", "value": "9"}, {"name": "goblin_shop_reset_time", "value": "9"}])");
    data->setSegment("wow_alliance_level", R"([{"level": 1, "member_max": 10}])");
    data->setSegment("wow_alliance_power", R"([{"id": 3, "name": "盟员"}])");
    data->setSegment("wow_city_map", R"([{"id": 3, "name": "晨原"}])");
    Services::Res->InitCache(std::move(data));
    Services::Data->role->level = 60;
    auto& hub = enterHub(process);
    process.frame();
    hub.worldSociety->showWow3UnionPanel();
    process.frame();

    auto& list = *hub.worldSociety->wow3UnionPanel->memberPanel;
    auto once = [&](Message answer) {
        return timeOf([&] {
            list.setActive(true);
            process.one<GameSocket>().receive(std::move(answer));
            process.frame();
            process.picture().frame();
            list.setActive(false);
            process.frame();
        });
    };
    const Message many = members(2000), few = members(20);
    compareSizes("members of an alliance", [&] { return once(many); }, [&] { return once(few); });
}
