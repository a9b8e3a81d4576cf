#include "worldwar/map/WorldWarBackItem.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/ResourceManager.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"

using WarListInfo = WorldWarArmyData::WarListInfo;
using enum WarListInfo::State;

static HeroPtr heroOf(int pid) { return Services::Data->hero->getHeroInfo(pid); } // null: not the player's

std::string warStateIcon(const WarListInfo& info) {
    switch (info.state) {
    case Stationed: return info.place ? "Garrison" : "";
    case Marching:
    case Returning: return "rapid march";
    case Fighting: return "attack a city";
    case Farming: return "hoarding1x";
    case Holding: return "Garrison";
    default: return "";
    }
}

void WorldWarBackItem::onCreate() {
    backBtn->onClick = {this, &WorldWarBackItem::askBack};
    quickBtn->onClick = {this, &WorldWarBackItem::askQuickBack};
    homeBtn->onClick = {this, &WorldWarBackItem::askHome};
}

void WorldWarBackItem::show(const WarListInfo& info) {
    info_ = info;
    troop_ = info.own() ? std::optional(info.id) : std::nullopt;
    const HeroPtr leader = info.leader ? heroOf(info.leader) : nullptr;
    const bool hero = info.leader;
    heroNameTxt->set(HeroConstants::getHeroName(hero ? (leader ? leader->name : "") : plain(info.role_name),
        hero ? (leader ? leader->quality : 1) : info.quality));
    troopTxt->set(tr("Wow3ArmyPanel.troops", hero || info.own() ? StringUtil::formatCount(info.num) : "???"));
    avatar->show(hero ? (leader ? leader->mod : "zhongjiaqishi") : info.mod);
    toTxt->setActive(false);
    timeTxt->showUntil(info.expire, {}, CountdownLabel::Hours);
    showState(info);
    const bool own = info.own();
    backBtn->setActive(own && info.state != Stationed && info.state != Returning && info.state != Holding);
    quickBtn->setActive(own && info.state == Returning);
    homeBtn->setActive(own && (info.state == Holding || (info.state == Stationed && info.place)));
    homeBtn->node().dress.key = info.state == Holding ? "WorldWarBackItem.homeTxt.2" : "WorldWarBackItem.homeTxt";
    homeBtn->node().touch();
}

static std::string warStateWord(const WarListInfo& info) {
    const bool idle = info.state == Stationed && !info.place, known = info.state >= 0 && info.state <= Holding;
    return known && !idle ? tr("Wow3WarList.State." + std::to_string(info.state)) : "";
}

void WorldWarBackItem::showState(const WarListInfo& info) {
    stateTxt->set(warStateWord(info));
    stateSp->set(warStateIcon(info));
    stateSp->setActive(!stateSp->name().empty());
}

void WorldWarBackItem::show(const WorldWarData::LineInfo& line) {
    troop_.reset();
    heroNameTxt->set("");
    stateTxt->set(tr("Wow3TroopState.2"));
    stateSp->set("rapid march");
    stateSp->setActive(true);
    troopTxt->set(tr("Wow3ArmyPanel.troops", "???"));
    avatar->show(line.model.empty() ? "zhongjiaqishi" : line.model);
    timeTxt->setActive(true);
    auto place = [](int x, int y) { return "(" + std::to_string(x) + ", " + std::to_string(y) + ")"; };
    timeTxt->set(place(line.fx, line.fy));
    toTxt->setActive(true);
    toTxt->set(place(line.tx, line.ty));
    showIf(false, backBtn, quickBtn, homeBtn);
    auto named = [this](const Message& msg) {
        const std::string name = plain(msg.data()["role_name"].text());
        if (!troop_) heroNameTxt->set(HeroConstants::getHeroName(name, msg.data()["quality"].number()));
    };
    Socket->AskNewest(CMD.WorldWar_pathInfo, {{"id", line.id}}, {this, named});
}

// What is sent once the player agrees. It belongs to the panel: any news of a troop replaces the rows of a tile, and
// the question has to outlast them.
Handler<> WorldWarBackItem::order(std::string_view command, JsonObject more) {
    JsonObject data{{"troop", info_.id}};
    data.insert(more.begin(), more.end());
    return {panel_.get(), [command, data] { Socket->Ask(command, data); }};
}

Subject WorldWarBackItem::task() { // a question closes when the troop does something else
    auto state = [id = info_.id] {
        auto& all = Services::Data->of<WorldWarArmyData>().warList;
        auto troop = std::ranges::find_if(all, [id](auto& one) { return one.own() && one.id == id; });
        return troop == all.end() ? -1 : troop->state;
    };
    return {panel_.get(), state};
}

void WorldWarBackItem::askBack() {
    const int minutes = Cache->number("wow_back_cd") / 60;
    const std::string text =
        info_.state == Fighting ? tr("WorldWarBackItem.recallBtn.tip") : tr("WorldWarBackItem.recallBtn.tip1", minutes);
    confirm(text, order(CMD.WorldWar_back), task(), {.yes = tr("WorldWarBackItem.recallBtn")});
}

void WorldWarBackItem::askQuickBack() {
    auto hurry = [panel = panel_.get(), back = order(CMD.WorldWar_back, {{"urgent", 1}})] {
        panel->map->marches->cancelFollow();
        back();
    };
    confirmSpend(DiamondsTip::Wow3QuickBack,
        tr("WorldWarBackItem.quickBtn.tip", Cache->setting("wow_back_immediately_cost")), {panel_.get(), hurry},
        task());
}

void WorldWarBackItem::askHome() { confirm(tr("WorldWarBackItem.homeBtn.tip"), order(CMD.WorldWar_retreat), task()); }

// --- the smaller rows ---

void WorldWarTroopItem::show(const WarListInfo& info) {
    const HeroPtr leader = heroOf(info.leader);
    headBg->set("worldHead");
    head->set("head_" + (leader ? leader->mod : std::string("zhongjiaqishi")));
    nameTxt->set(leader ? leader->name : "");
    iconSp->set(warStateIcon(info));
    if (info.expire > Data->role->now()) return timeTxt->show(info.expire, {}, CountdownLabel::Minutes);
    timeTxt->set(warStateWord(info));
}

void WorldWarMarkItem::show(const WorldWarData::MarkInfo& info) {
    nameTxt->set(info.type == TILE_FORTRESS ? fortressName(info.name) : plain(info.name));
    posTxt->set("(" + std::to_string(info.x) + "." + std::to_string(info.y) + ")");
    auto remove = [info] { Socket->AskInTurn(CMD.WorldWar_mark, {{"op", 2}, {"x", info.x}, {"y", info.y}}); };
    deletBtn->onClick = {this, remove};
}
