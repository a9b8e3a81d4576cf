#include "worldwar/runes/WorldRunesHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/older/RuneItem.h"
#include "worldwar/older/Wow3WorkanimationPanel.h"
#include "worldwar/runes/RunePanel.h"
#include "worldwar/runes/WorldWarRuneData.h"
#include "worldwar/runes/workshop/Wow3WorkshopPanel.h"

void WorldRunesHub::join(HubRows& hub) {
    auto door = [&](std::string_view name, Handler<> open) {
        auto fromTown = [this, open] {
            openWar();
            open();
        };
        hub.menu({
            .name = name,
            .link = {this, fromTown},
            .screen = {this, [open](int) { open(); }},
            .event = {.state = &Data->role->wow_open},
        });
    };
    door("Wow3WorkshopPanel", {this, &WorldRunesHub::showWorkShopPanel});
    int tab = RunePanel::Set;
    for (std::string_view name : {"RuneSetPanel", "RuneEcmPanel", "RuneDevPanel", "RuneDecPanel"})
        door(name, {this, [this, tab = tab++] { showRunePanel(tab); }});
    hub.change(330, "rune", {this, &WorldRunesHub::onRunes});
}

void WorldRunesHub::openWar() { // the back button leads to the war's map
    if (!main->worldMap->worldWarPanel.loaded()) main->worldMap->showWorldWarPanel();
}

void WorldRunesHub::showRunePanel(int tab) { runePanel.show().show(tab); }
void WorldRunesHub::showWorkShopPanel() { wow3WorkshopPanel.show(); }

void WorldRunesHub::onRunes(Json change) {
    Data->of<WorldWarRuneData>().change(change);
    checkTips();
}

void WorldRunesHub::checkTips() {
    if (auto* war = main->worldMap->worldWarPanel.get()) war->checkRuneTips();
}

void WorldRunesHub::panels(PanelList& all) {
    auto page = [&](const char* name, int tab) -> PanelList::Row& {
        return all.add(std::string("RunePanel.") + name, [this, tab] { showRunePanel(tab); }).after(1.2f);
    };
    all.add("Wow3WorkshopPanel", [this] { showWorkShopPanel(); }).after(2);
    all.add("Wow3WorkshopPanel.making", [this] { showWorkShopPanel(); }).after(2).press("item2/hit");
    all.add("Wow3WorkshopPanel.make", [this] { showWorkShopPanel(); }).after(2).press("item3/hit").press("actBtn");
    all.add("Wow3WorkshopPanel.locked", [this] { showWorkShopPanel(); }).after(2).press("item4/hit");
    page("set", RunePanel::Set);
    page("list", RunePanel::Set).press("panel1/stone1/stone");
    page("enchant", RunePanel::Ecm);
    auto recast = [this] { // for a rune with all enchants
        showRunePanel(RunePanel::Ecm);
        runePanel->show(RunePanel::Ecm, 1);
    };
    all.add("RunePanel.recast", recast).after(1.2f);
    page("evolve", RunePanel::Dev);
    page("copies", RunePanel::Dev).press("panel3/btnOpt");
    page("break", RunePanel::Dec);
    page("guarded", RunePanel::Dec) // some runes are chosen, and a crab is startled
        .press("panel4/list/#1")
        .press("panel4/list/#3")
        .press("panel4/list/#4")
        .press("panel4/list/#2");
    page("detail", RunePanel::Ecm).press("panel2/rune");
    all.made<RuneItem>("RuneItem");
    all.made<Wow3WorkanimationPanel>("Wow3WorkanimationPanel", [](auto& panel) { panel.itembar1->set("runeEmbers"); });
}
