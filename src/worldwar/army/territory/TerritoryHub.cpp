// The player's land in the world war: the panel's rows, and how it is opened.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/session/GameSocket.h"
#include "engine/Process.h"
#include "engine/system/Preferences.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/territory/Wow3RolePanel.h"

void WorldArmyHub::showWow3RolePanel() { wow3RolePanel.show(); }

void WorldArmyHub::territoryPanels(PanelList& all) {
    auto open = [this] { showWow3RolePanel(); };
    all.add("Wow3RolePanel", open).after(2);
    all.add("Wow3RolePanel.fields", open).after(1).press("tabBtn2");
    all.add("Wow3RolePanel.fortresses", open).after(1).press("tabBtn3");
    auto won = [this] { // the player has a new field since the last visit
        Process::current().preferences().set(Data->role->key("fields"), "435|841");
        showWow3RolePanel();
    };
    all.add("Wow3RolePanel.won", won).after(1.45f);
    auto told = [&](const char* name, const char* home, const char* fields, const char* fortresses) {
        auto tell = [=] {
            const std::pair<std::string_view, const char*> answers[] = {{CMD.WorldWar_home, home},
                {CMD.WorldWar_field, fields}, {CMD.WorldWar_getFortressList, fortresses}};
            for (auto& [command, data] : answers)
                Socket->receive({std::string(command), {{"data", boost::json::parse(data)}}});
        };
        auto later = [this, tell] {
            showWow3RolePanel();
            process().after(1, {this, tell});
        };
        all.add(name, later).after(3);
    };
    told("Wow3RolePanel.new", R"({"field_max": 5, "fortress_max": 1, "troop_max": 2})", "{}", "{}");
    told("Wow3RolePanel.odd",
        R"({"city": 99, "field_num": 1234, "field_max": 1234, "fortress_num": 10, "fortress_max": 10, "power": 1999999999, "exploit": 1999999999,
            "total": 99999999, "troop_num": 10, "troop_max": 10, "alliance": "[b]一个名字长得没有尽头的同盟", "rune_field_num": 100, "rune_field_max": 100,
            "text": "[url=1]从前有一面旗，它比所有的山都高，比所有的河都长，没有人见过它的尽头。",
            "income": "2:wood:1234567;2:food:1;2:iron:1;2:rock:1;2:hinotama:1;2:mizunotama:1;2:kinotama:1;2:gold:1;2:coin:1"})",
        R"({"list": [{"id": 9999, "x": 1, "y": 1, "type": 2}, {"id": 11, "x": 999, "y": 999, "durable": 1, "type": 2}]})",
        R"({"list": [{"id": 1, "x": 999, "y": 999, "level": 10, "name": "[b]一座名字很长的要塞", "durable": 123456, "durable_max": 999999, "num": 12}]})");
}
