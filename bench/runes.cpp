// The cost of opening the runes for a slot and each page, with 2,000 runes and with 20, and of a change of 500 runes
// compared with parsing it.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "data/ResourceManager.h"
#include "engine/draw/Canvas.h"
#include "game/Game.h"
#include "hub.h"
#include "measure.h"
#include "phone.h"
#include "worldwar/runes/RunePanel.h"
#include "worldwar/runes/RuneSetPanel.h"
#include "worldwar/runes/WorldRunesHub.h"

static JsonObject rune(int id) {
    return {{"id", id}, {"sysid", 101 + id % 4}, {"upgrade", id % 3}, {"enchant", 1}, {"heroid", 0},
        {"pro_ex", {{"1", {{"prop", "hp"}, {"value", id}, {"quality", 3}}}}}};
}

static void fill(int count) {
    boost::json::array runes;
    for (int id = 1; id <= count; ++id)
        runes.push_back(rune(id));
    Services::Data->of<WorldWarRuneData>().InitRuneList(JsonValue(JsonObject{{"list", runes}}));
    Services::Data->of<WorldWarRuneData>().InitHeroRuneList(JsonValue(JsonObject()));
}

int main() {
    Process process;
    makeGame(process, std::make_unique<NoPhone>());
    auto data = std::make_shared<CacheData>();
    data->setSegment("wow_rune_info",
        R"([{"id": 101, "name": "日", "shape": 1, "quality": 4, "main_property": "atk_1_9"},
        {"id": 102, "name": "月", "shape": 2, "quality": 4}, {"id": 103, "name": "星", "shape": 3, "quality": 4},
        {"id": 104, "name": "山", "shape": 4, "quality": 4}])");
    data->setSegment("wow_rune_enchant", R"([{"quality": 4, "enchant_num": 4, "material_1": "3:stone:3"}])");
    data->setSegment("wow_rune_evolution", R"([{"evolution_level": 1, "material_num": 1, "effect": 100}])");
    data->setSegment("setting",
        R"([{"name": "dungeon_auto_level", "value": "9"}, {"name": "goblin_shop_reset_time", "value": "9"},
            {"name": "wow_recast_material", "value": "3:stone:3"}, {"name": "wow_rune_resolve_des", "value": "石"}])");
    Services::Res->InitCache(std::move(data));
    Services::Data->role->level = 60;
    auto& hub = enterHub(process);
    process.frame();

    fill(20);
    hub.worldRunes->showRunePanel(RunePanel::Set);
    auto& runes = *hub.worldRunes->runePanel.get();
    auto measure = [&](const char* what, auto open, auto close) {
        auto once = [&](int count) {
            fill(count);
            process.frame(); // the lists were measured, and the last page is visible
            process.picture().frame();
            return timeOf([&] {
                open();
                process.frame();
                process.picture().frame();
                close();
                process.frame();
            });
        };
        compareSizes(what, [&] { return once(2000); }, [&] { return once(20); });
    };
    auto& list = *runes.node().find("panel1")->get<RuneSetPanel>()->runeListPanel;
    HeroInfo hero;
    hero.pid = 1;
    measure("runes for a place", [&] { list.show(2, hero); }, [&] { list.setActive(false); });
    constexpr const char* pages[] = {"enchanting", "evolving", "breaking down"};
    for (int tab = RunePanel::Ecm; tab <= RunePanel::Dec; ++tab)
        measure(pages[tab - 1], [&] { runes.show(tab); }, [&] { runes.show(RunePanel::Set); });

    fill(2000);
    JsonObject changed;
    for (int id = 1; id <= 500; ++id)
        changed[std::to_string(id)] = rune(id);
    const std::string text = serialize(JsonObject{{"update", changed}});
    compare(
        "a change of 500 runes", [&] { Services::Data->of<WorldWarRuneData>().change(boost::json::parse(text)); },
        [&] { boost::json::parse(text); }, 4); // parsing included, so three times that for the change itself
}
