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
