#include "worldwar/map/WorldMapHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "data/records/WorldWar.h"
#include "engine/system/Preferences.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/economy/WorldEconomyHub.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/older/OlderArmy.h"
#include "worldwar/older/OlderPopups.h"
#include "worldwar/runes/WorldRunesHub.h"
#include "worldwar/society/WorldSocietyHub.h"

void WorldMapHub::join(HubRows& hub) {
    worldWarPanel.closer = {this, &WorldMapHub::closeTop};
    hub.menu({
        .name = "WorldWarPanel",
        .button = "worldWarBtn",
        .open = {this, &WorldMapHub::showWorldWarPanel},
        .screen = {this, [this](int goal) { showNearest(Goal(goal)); }},
        .waits = {news.won, news.report, news.alliance},
        .runs = [] { return Data->role->wow_open == 1; },
    });
    int rank = 340;
    for (std::string_view name : {"license_num", "license_expire"})
        hub.change(rank++, name, {this, [name](Json value) { Data->of<WorldWarData>().update(name, value); }});
}

static std::string reportKey() { return Services::Data->role->key("unread war report"); }

void WorldMapHub::tellReport(bool unread) {
    auto& kept = process().preferences();
    unread ? kept.set(reportKey(), 1) : kept.remove(reportKey());
    news.report.update(unread);
}

void WorldMapHub::onStart() { // restores what was still unread when the game was closed
    news.report.update(process().preferences().number(reportKey()));
    auto& world = Data->of<WorldWarData>();
    world.won.recall();
    if (!world.won.all().empty()) countWon();
}

void WorldMapHub::showWorldWarPanel() { worldWarPanel.show(); }

void WorldMapHub::hideWorldWarPanel() {
    constexpr int firstMinutes = 161001; // a lesson about what is seen there
    main->guide->leave(firstMinutes);
    worldWarPanel.close();
    countWon();
}

void WorldMapHub::openMap() {
    closeOthers();
    if (!worldWarPanel.visible()) showWorldWarPanel();
    worldWarPanel->hideWarInfo(); // they would cover the tile, or keep its menu from opening
}

void WorldMapHub::showWorldWarPos(int x, int y) {
    openMap();
    worldWarPanel->map->showPos({x, y});
}

void WorldMapHub::showNearest(Goal goal, const std::string& yields) {
    openMap();
    worldWarPanel->map->showNearest(goal, yields);
}

void WorldMapHub::closeOthers() { // closes all panels above the map
    for (const HubPart* part : std::initializer_list<const HubPart*>{main->worldArmy, main->worldEconomy,
             main->worldRunes, main->worldSociety})
        for (auto* slot : part->slots())
            slot->info.resident ? slot->hide() : slot->close();
}

void WorldMapHub::closeTop() {
    closeOthers();
    hideWorldWarPanel();
}

// Once the map exists, it handles these messages itself.
void WorldMapHub::onWow3MarkInfo(const Message& msg) {
    if (!worldWarPanel.loaded())
        Data->of<WorldWarData>().mark(msg.as<WorldWarData::MarkInfo>(), msg.data()["op"].number() == 1);
}

void WorldMapHub::onOccupiedInfo(const Message& msg) {
    if (worldWarPanel.loaded() || !Data->of<WorldWarData>().occupied(msg.data())) return;
    countWon();
    const auto* city = WorldWarData::cityAt({msg.data()["x"].number(), msg.data()["y"].number()});
    main->worldSociety->announce(
        city ? tr("CityWon.wordTxt", city->name) : tr("ElsewhereBoard.won", tr("WorldMapHub.field")));
}

void WorldMapHub::countWon() { news.won.update(int(Data->of<WorldWarData>().won.all().size())); }

// --- samples for pictures ---

static void tell(std::string_view command, JsonObject data) {
    Services::Socket->receive({std::string(command), {{"data", std::move(data)}}});
}

constexpr WorldPos stormed{491, 790};

void WorldMapHub::whenOpen(void (WorldMapHub::*show)()) { // shows it once the map is ready
    const bool open = worldWarPanel.loaded() && worldWarPanel->map->mapMenu->isActive();
    if (open) return (this->*show)();
    process().after(.1f, {this, [this, show] { whenOpen(show); }});
}

static void learnSoon(WorldWarMap& map, const WorldWarData::TileInfo& tile) { // after the practice server's answer
    map.process().after(.3f, {&map, [&map, tile] { map.learn(tile); }});
}

// Six of nine guards have fallen, two allies fight, three are on their way.
void WorldMapHub::showSiege() {
    struct Ally {
        WorldPos from;
        int since, lasts;
        const char* name;
    };
    constexpr Ally allies[] = {{{487, 786}, 40, 41, "铁匠老周"}, {{495, 788}, 40, 41, "半糖去冰"},
        {{490, 797}, 21, 30, "慢半拍"}, {{491, 784}, 19, 30, "小满"}, {{495, 786}, 23, 30, "麦穗上的风"}};
    const int64_t now = Data->role->now();
    WorldWarMap& map = *worldWarPanel->map;
    for (int id = 901; auto& one : allies) {
        tell(CMD.WorldWar_path, {{"id", id}, {"fx", one.from.x}, {"fy", one.from.y}, {"tx", stormed.x},
                                    {"ty", stormed.y}, {"start_time", now - one.since}, {"run_time", one.lasts},
                                    {"alliance_id", Data->role->alliance_id.get()}});
        map.marches->name(id++, one.name);
    }
    for (int id : {901, 902}) {
        tell(CMD.WorldWar_pathcls, {{"id", id}});
        tell(CMD.WorldWar_notify,
            {{"type", WorldWarData::Fights}, {"x", stormed.x}, {"y", stormed.y}, {"expire", now + 9}, {"taskid", id}});
    }
    WorldWarData::TileInfo tile = map.mapMenu->tileInfo;
    tile.step = 3;
    tile.revive_expire = int(now) + 1483;
    learnSoon(map, tile);
}

// A city, a field beside it, and one near the player's city, all not looked at yet.
void WorldMapHub::showWon() {
    const std::string own = Data->role->uid, alliance = Data->role->alliance_id;
    auto take = [&](WorldPos at, const std::string& uid) {
        tell(CMD.WorldWar_occupied, {{"uid", uid}, {"x", at.x}, {"y", at.y}, {"alliance", alliance}, {"type", "2"}});
    };
    take({434, 836}, own);
    take(stormed + WorldPos{0, -3}, own);
    take(stormed, "105905");
    WorldWarMap& map = *worldWarPanel->map;
    WorldWarData::TileInfo tile = map.mapMenu->tileInfo;
    tile.uid = "105905";
    tile.alliance_id = alliance;
    tile.protect = int(Data->role->now()) + 3600;
    boost::json::array best;
    for (auto [name, value] :
        {std::pair<std::string, int>{"铁匠老周", 8600}, {Data->role->role_name, 6500}, {"半糖去冰", 4400}})
        best.push_back(JsonObject{{"role_name", name}, {"value", value}});
    tile.hurt_rank = std::move(best);
    learnSoon(map, tile);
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
    auto scene = [&](const char* name, void (WorldMapHub::*show)(), float rest) {
        auto open = [this, show] {
            showWorldWarPos(stormed.x, stormed.y);
            whenOpen(show);
        };
        all.add(std::string("WorldWarPanel.") + name, open).after(rest);
    };
    scene("siege", &WorldMapHub::showSiege, 3.6f);
    scene("won", &WorldMapHub::showWon, 4.6f);
    auto fill = [](WorldWarArmyPanel&) {
        Data->of<WorldWarArmyData>().initTroopList(boost::json::parse(
            R"({"list": {"1": 1200, "2": 800, "3": 150}, "wound": {"1": 60, "3": 12}, "fight": {"2": 400}})"));
    };
    all.made<WorldWarArmyPanel>("WorldWarArmyPanel", fill);
    all.made<WorldWarArmyPanel>("WorldWarArmyPanel.cure", fill).press("bottomItem2");
    auto stock = [](WorldWarStatePanel&) {
        Data->of<WorldWarArmyData>().itemList = {ItemInfo::createItemInfoByBaseId("shield_8h", 1)};
    };
    all.made<WorldWarStatePanel>("WorldWarStatePanel", stock);
    all.made<WorldWarArmyPanel>("WorldWarArmyPanel.shield", fill).press("bottomItem3");
    all.made<WorldWarArmyPanel>("WorldWarArmyPanel.rest", fill).press("bottomItem4");
    OlderWarPanel::panels(all);
}
