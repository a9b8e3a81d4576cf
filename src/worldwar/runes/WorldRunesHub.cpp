#include "worldwar/runes/WorldRunesHub.h"
#include "core/models/DataManager.h"
#include "core/tools/ToolKit.h"
#include "worldwar/runes/WorldWarRuneData.h"

void WorldRunesHub::join(HubRows& hub) {
    auto rune = [this](int tab) { return Handler<int>(this, [this, tab](int) { showRunePanel(tab); }); };
    hub.menu({.name = "Wow3WorkshopPanel", .screen = {this, [this](int) { showWorkShopPanel(); }}});
    hub.menu({.name = "RuneSetPanel", .screen = rune(0)});
    hub.menu({.name = "RuneEcmPanel", .screen = rune(1)});
    hub.menu({.name = "RuneDevPanel", .screen = rune(2)});
    hub.menu({.name = "RuneDecPanel", .screen = rune(3)});
    hub.change(330, "rune", {this, &WorldRunesHub::onRunes});
}

void WorldRunesHub::onRunes(Json change) {
    auto& runes = *Data->worldwarrune;
    if (!runes.runeList) return;
    for (auto& [name, rune] : change["update"].members())
        if (int id = ToolKit::str2Int(name)) runes.UpdateRuneList(id, rune);
    for (Json id : change["delete"])
        runes.DeleteRuneById(id.number());
}
