// The cost of opening the bag, the pieces for a slot, and the pieces for merging, with 2,000 items and with 20.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "core/tools/ToolKit.h"
#include "data/ResourceManager.h"
#include "engine/draw/Canvas.h"
#include "game/Game.h"
#include "hub.h"
#include "items/BagData.h"
#include "items/ItemsHub.h"
#include "items/bag/Bag.h"
#include "items/equipment/EquipPanel.h"
#include "items/merge/MergyListItem.h"
#include "measure.h"
#include "phone.h"

static void fill(int count) {
    JsonObject items;
    for (int id = 1; id <= count; ++id)
        items[std::to_string(id)] = {{"id", id}, {"sysid", id % 2 ? "sword" : "ring"}, {"num", 1}, {"cpi", id % 97},
            {"major", {{"atk", id % 50}}}};
    Services::Data->bag->initData(JsonValue(JsonObject{{"max", count}, {"list", items}}));
}

int main() {
    Process process;
    makeGame(process, std::make_unique<NoPhone>());
    process.one<GameSocket>().started = true;
    auto data = std::make_shared<CacheData>();
    data->setSegment("item_info", R"([{"id": "sword", "type": 1, "name": "剑", "equip_type": "mainhand"},
        {"id": "ring", "type": 1, "name": "戒指", "equip_type": "ring"}])");
    data->setSegment("setting",
        R"([{"name": "dungeon_auto_level", "value": "9"}, {"name": "goblin_shop_reset_time", "value": "9"}])");
    Services::Res->InitCache(std::move(data));
    Services::Data->role->level = 60;
    auto& hub = enterHub(process);
    process.frame();

    Canvas& canvas = process.picture();
    auto measure = [&](const char* what, auto open, auto close) {
        auto once = [&](int count) {
            fill(count);
            return timeOf([&] {
                open();
                process.frame();
                canvas.frame();
                close();
                process.frame();
            });
        };
        compareSizes(what, [&] { return once(2000); }, [&] { return once(20); });
    };
    auto& bag = hub.items->bagPanel.load();
    measure("the bag", [&] { bag.setActive(true); }, [&] { bag.setActive(false); });
    auto& picker = ToolKit::loadPrefab<SelectEquipPanel>(hub.node());
    measure("pieces for a slot", [&] { picker.show("ring", 1); }, [&] { picker.setActive(false); });
    auto& merge = ToolKit::loadPrefab<MergyItemPanel>(hub.node());
    measure("pieces for a merge", [&] { merge.show(MergyItemPanel::equip, {}); }, [&] { merge.setActive(false); });
}
