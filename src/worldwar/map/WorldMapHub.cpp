#include "worldwar/map/WorldMapHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/economy/WorldEconomyHub.h"
#include "worldwar/map/OlderArmy.h"
#include "worldwar/map/OlderPopups.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/runes/WorldRunesHub.h"
#include "worldwar/society/WorldSocietyHub.h"

void WorldMapHub::join(HubRows& hub) {
    worldWarPanel.closer = {this, &WorldMapHub::closeTop};
    hub.menu({
        .name = "WorldWarPanel",
        .button = "worldWarBtn",
        .open = {this, &WorldMapHub::showWorldWarPanel},
        .screen = {this, [this](int) { showWorldWarPanel(); }},
        .runs = [] { return Data->role->wow_open == 1; },
    });
    int rank = 340;
    for (std::string_view name : {"license_num", "license_expire"})
        hub.change(rank++, name, {this, [name](Json value) { Data->worldWar->update(name, value); }});
}

void WorldMapHub::showWorldWarPanel() { worldWarPanel.show(); }

void WorldMapHub::showWorldWarPos(int x, int y) {
    closeOthers();
    if (!worldWarPanel.visible()) showWorldWarPanel();
    worldWarPanel->hideWarInfo(); // it would cover the tile, or keep its menu shut
    worldWarPanel->map->showPos({x, y});
}

void WorldMapHub::closeOthers() { // all that is reached from the map
    for (const HubPart* part : std::initializer_list<const HubPart*>{main->worldArmy, main->worldEconomy,
             main->worldRunes, main->worldSociety})
        for (auto* slot : part->slots())
            slot->info.resident ? slot->hide() : slot->close();
}

void WorldMapHub::closeTop() {
    closeOthers();
    hideWorldWarPanel();
}

void WorldMapHub::onWow3MarkInfo(const Message& msg) { // the map does it itself while it exists
    if (!worldWarPanel.loaded())
        Data->worldWar->mark(BaseData::json2info<WorldWarData::MarkInfo>(msg.data()), msg.data()["op"].number() == 1);
}

// For its picture: six of nine have fallen, one ally fights, two are on their way.
void WorldMapHub::showSiege() {
    const int64_t now = Data->role->now();
    auto say = [](std::string_view command, JsonObject data) {
        Socket->receive({std::string(command), {{"data", std::move(data)}}});
    };
    struct Ally {
        int id, x, y, since, lasts;
        const char* name;
    };
    constexpr Ally allies[] = {{901, 487, 786, 40, 41, "铁匠老周"}, {902, 495, 788, 40, 41, "半糖去冰"},
        {903, 490, 797, 21, 30, "慢半拍"}, {904, 491, 784, 19, 30, "小满"}, {905, 495, 786, 23, 30, "麦穗上的风"}};
    WorldWarMap& map = *worldWarPanel->map;
    for (auto& one : allies) {
        map.named(one.id, one.name);
        say(CMD.WorldWar_path, {{"id", one.id}, {"fx", one.x}, {"fy", one.y}, {"tx", 491}, {"ty", 790},
                                   {"start_time", now - one.since}, {"run_time", one.lasts}, {"uid", "105905"},
                                   {"model", ""}, {"alliance_id", Data->role->alliance_id.get()}});
    }
    for (int id : {901, 902}) {
        say(CMD.WorldWar_pathcls, {{"id", id}});
        say(CMD.WorldWar_notify, {{"type", 1}, {"x", 491}, {"y", 790}, {"expire", now + 9}, {"taskid", id}});
    }
    WorldWarData::TileInfo tile = map.mapMenu->tileInfo;
    tile.step = 3;
    tile.revive_expire = now + 1483;
    map.learn(tile);
}

void WorldMapHub::showWon() { // a city, a field beside it, and one at home that nobody has looked at
    WorldWarMap& map = *worldWarPanel->map;
    auto take = [](int x, int y) {
        const JsonObject data{{"uid", Data->role->uid.get()}, {"x", x}, {"y", y},
            {"alliance", Data->role->alliance_id.get()}, {"type", "2"}};
        Socket->receive({std::string(CMD.WorldWar_occupied), {{"data", data}}});
    };
    take(491, 787);
    Data->worldWar->won[{434, 836}] = Data->role->now();
    const WorldPos city{491, 790};
    Data->worldWar->occupied(city, "105905", SIDE_ALLY, 0);
    Data->worldWar->won[city] = Data->role->now();
    WorldWarData::TileInfo tile = map.mapMenu->tileInfo;
    tile.uid = "105905";
    tile.alliance_id = Data->role->alliance_id;
    tile.hurt_rank =
        boost::json::parse(R"([{"role_name": "铁匠老周", "value": 8600}, {"role_name": "我", "value": 6500},
        {"role_name": "半糖去冰", "value": 4400}])");
    tile.hurt_rank.as_array()[1].as_object()["role_name"] = Data->role->role_name.get();
    map.taken->show(tile);
    map.taken->celebrate();
    map.learn(tile);
}

void WorldMapHub::panels(PanelList& all) {
    all.add("WorldWarPanel", [this] { showWorldWarPanel(); }).after(1.5f);
    auto tile = [&](const char* name, int x, int y) {
        all.add(std::string("WorldWarPanel.") + name, [this, x, y] { showWorldWarPos(x, y); }).after(2);
    };
    tile("free", 434, 835);
    tile("own", 437, 840);
    tile("fortress", 435, 841);
    tile("city", 436, 838);
    tile("foe", 434, 832);
    tile("building", 445, 842);
    tile("freeBuilding", 427, 831);
    tile("water", 440, 837);
    all.add("WorldWarPanel.siege",
           [this] {
               showWorldWarPos(491, 790);
               process().after(1.2f, {this, &WorldMapHub::showSiege});
           })
        .after(3.6f);
    all.add("WorldWarPanel.won",
           [this] {
               showWorldWarPos(491, 790);
               process().after(1.2f, {this, &WorldMapHub::showWon});
           })
        .after(4.6f);
    auto fill = [](WorldWarArmyPanel&) {
        Data->worldWarArmy->initTroopList(boost::json::parse(
            R"({"list": {"1": 1200, "2": 800, "3": 150}, "wound": {"1": 60, "3": 12}, "fight": {"2": 400}})"));
    };
    all.made<WorldWarArmyPanel>("WorldWarArmyPanel", fill);
    all.made<WorldWarArmyPanel>("WorldWarArmyPanel.cure", fill).press("bottomItem2");
    auto stock = [](WorldWarStatePanel&) {
        Data->worldWarArmy->itemList = {ItemInfo::createItemInfoByBaseId("shield_8h", 1)};
    };
    all.made<WorldWarStatePanel>("WorldWarStatePanel", stock);
    all.made<WorldWarArmyPanel>("WorldWarArmyPanel.shield", fill).press("bottomItem3");
    all.made<WorldWarArmyPanel>("WorldWarArmyPanel.rest", fill).press("bottomItem4");
    OlderWarPanel::panels(all);
}
