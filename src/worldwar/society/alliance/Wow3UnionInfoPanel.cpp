#include "worldwar/society/alliance/Wow3UnionInfoPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "engine/draw/Text.h"
#include "engine/widgets/Touches.h"
#include "hub/IndexMain.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/alliance/AllianceHill.h"
#include "worldwar/society/alliance/AlliancePost.h"

void Wow3UnionInfoPanel::onCreate() {
    noticeTxt->lines = true;
    noticeTxt->onSubmit = {this, [this](const std::string&) { save(); }};
    editBtn->onClick = {this, [this] { noticeTxt->isActive() ? save() : edit(true); }};
    exitUnionbtn->onClick = {this, &Wow3UnionInfoPanel::leave};
}

void Wow3UnionInfoPanel::show(const WorldWarSocietyData::AllianceInfo& info, bool own) {
    notice_ = info.notice;
    showNotice();
    const bool leads = info.owner == Data->role->uid.get() || info.pos == AlliancePost::Deputy;
    editBtn->setActive(own && leads);
    exitUnionbtn->setActive(own);

    auto* level = AllianceHill::levelOf(toNumber(info.level));
    const int plus = level ? level->plus : 0, room = level ? level->member_max : info.max;
    struct Bonus {
        const char *text, *picture;
    };
    static constexpr Bonus bonuses[resources] = {{"ndescTxt1", "wood"}, {"descTxt2", "iron"}, {"descTxt3", "rock"},
        {"descTxt4", "food"}, {"descTxt5", "kinotama"}, {"descTxt6", "mizunotama"}, {"descTxt7", "hinotama"}};
    const bool more = toNumber(info.level) > 1; // the first level only gives room for members
    const size_t last = more ? resources : 0;
    for (size_t i = 0; i <= resources; ++i) {
        icon[i].setActive(i <= last);
        descTxt[i].setActive(i <= last);
        if (i >= last) continue;
        icon[i].set(bonuses[i].picture);
        descTxt[i].set(tr(std::string("Wow3UnionPanel.") + bonuses[i].text) + " +" + std::to_string(plus) + "%");
    }
    icon[last].set("worldPeople");
    descTxt[last].set(tr("Wow3UnionPanel.descTxt1", room));
}

// --- the notice ---

void Wow3UnionInfoPanel::showNotice() { readTxt->set(plainLines(notice_)); }

void Wow3UnionInfoPanel::edit(bool on) {
    if (on) noticeTxt->set(notice_);
    noticeTxt->setActive(on);
    readTxt->setActive(!on);
    editBtn->node().need<Label>().set(tr(on ? "BtnSave" : "BtnEdit"));
    process().touches().focus(on ? noticeTxt.get() : nullptr);
}

void Wow3UnionInfoPanel::save() {
    const std::string text = noticeTxt->text();
    auto saved = [this, text](const Message&) {
        notice_ = text;
        showNotice();
        if (auto& info = Data->of<WorldWarSocietyData>().allianceInfo) info->notice = text;
        edit(false);
        onNotice(text);
    };
    Socket->Ask(CMD.WorldWar_modifyNotice, {{"text", text}}, {this, saved});
}

// --- leaving ---

static void left(const Message&) { // wherever the player is: the map of the war changes without the allies
    auto& hub = *Services::main;
    Services::Tip->show(tr("Wow3UnionPanel.tip2"));
    Services::Data->role->alliance_id = "";
    Services::Data->of<WorldWarData>().alliance_id = "";
    const bool home = hub.worldSociety->wow3UnionPanel.visible();
    if (auto* war = hub.worldMap->worldWarPanel.get()) {
        war->map->clearWorldWar();
        Services::Socket->Send(Services::CMD.WorldWar_getinfo);
        Services::Socket->Send(Services::CMD.WorldWar_tips);
    }
    if (home) hub.worldMap->showWorldWarPanel();
    hub.worldSociety->wow3UnionPanel.close();
}

void Wow3UnionInfoPanel::leave() {
    constexpr int hour = 3600;
    auto go = [] { Socket->Ask(CMD.WorldWar_exitAlliance, {}, {main->worldSociety, left}); };
    confirm(tr("Wow3UnionPanel.tip", Cache->number("wow_alliance_exit_cd") / hour), {this, go}, {},
        {.yes = tr("Wow3UnionPanel.tipbtn")});
}
