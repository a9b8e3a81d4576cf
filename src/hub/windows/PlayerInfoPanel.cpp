#include "hub/windows/PlayerInfoPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/HeroConstants.h"
#include "data/ResourceManager.h"
#include "data/records/Factions.h"
#include "data/records/Settings.h"
#include "hub/IndexMain.h"
#include "pieces/FightValues.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include "social/SocialHub.h"

// --- equipment ---

void PlayerInfoEquipItem::show(const PlayerInfo::EquipInfo* team, int type) {
    major->set(HeroConstants::getMajor(type));
    titleTxt->set(tr("PlayerInfoEquipItem.worn", HeroConstants::getTypeStr(type)));
    cpiTxt->set(std::to_string(team ? team->cpi : 0));
    PlayerInfo::Equip worn = team ? team->equip : PlayerInfo::Equip();
    size_t i = 0;
    for (auto* item : {&worn.s1, &worn.s2, &worn.s3, &worn.s4, &worn.s5})
        showEquip(items[i++], *item);
}

void PlayerInfoEquipItem::showEquip(ItemBox& box, Json item) {
    bool there = item.isObject() && !item.empty();
    box.setActive(there);
    if (there) box.show(ItemInfo::read(item), ItemBox::NoNumber);
}

// --- the panel ---

void PlayerInfoPanel::onCreate() {
    chatBtn->onClick = {this, &PlayerInfoPanel::chat};
    auto fight = [this] { Socket->Ask({CMD.Friend_fight, CMD.Combat_complete}, {{"uid", pInfo.uid}}); };
    fightBtn->onClick = {this, fight};
    firendBtn->onClick = {this, [this] { process().log.info("firendBtn"); }};
    for (size_t left : {0u, 2u})
        companions[left].changeDirect = BaseAvatar::Right;
    detailBtn->onHold = {this, [this](bool held) { detailPanel->setActive(held); }};
}

void PlayerInfoPanel::show(const std::string& uid) {
    auto told = [this, before = isActive()](const Message& msg) {
        const bool closed = before && !isActive(); // by the player, while the answer was on its way
        if (!closed) onInfoBack(msg);
    };
    Socket->AskNewest(CMD.Role_info, {{"uid", uid}}, main->ifStaying({this, told}));
}

void PlayerInfoPanel::onInfoBack(const Message& msg) {
    const std::string before = isActive() ? pInfo.uid : "";
    pInfo = msg.as<PlayerInfo>();
    if (pInfo.uid != before) tabBtn.choose(0);
    showRole();
    setActive(true);
    showFightValues(*this, pInfo);
    showFormation();
    showEuipInfo();
    showCombatLogs();
}

void PlayerInfoPanel::showRole() {
    const PlayerInfo& p = pInfo;
    stage->set("playerTerrace" + std::to_string(p.league_id));
    hero->show(p.mod);
    nameTxt->set(HeroConstants::getHeroName(plain(p.role_name), p.quality));
    levelTxt->set(std::to_string(p.level));
    fightTxt->set(std::to_string(p.cpi));
    auto* position = Cache->LeaguePositionList[std::to_string(p.league_pos)];
    posTxt->setActive(p.league_id != 0);
    posTxt->set(p.league_id && position ? position->name : "");
    auto* next = Cache->RoleLevelupExpList[p.level + 1];
    expTxt->set(next ? tr("PlayerInfoPanel.expTxt.1", next->exp() - p.exp) : tr("PlayerInfoPanel.expTxt.2"));
    const bool own = Data->role->uid == p.uid;
    firendBtn->setActive(p.isfriend == 1 && !own);
    chatBtn->setActive(!own);
    fightBtn->setActive(!own);
    extraLogo->setActive(p.icon_ex == 1);
    collectTxt->set(std::to_string(p.collect_cpi));
    equipTxt->set(std::to_string(p.equip_cpi));
    teamTxt->set(std::to_string(p.team_cpi));
    godnessTxt->set(std::to_string(p.goddess_cpi));
}

void PlayerInfoPanel::showFormation() {
    std::map<int, HeroPtr> byPlace;
    std::vector<HeroPtr> others;
    for (auto& one : pInfo.heros) {
        auto info = std::make_shared<HeroInfo>(HeroInfo::read(one));
        byPlace[info->pos] = info;
        if (info->mod != pInfo.mod) others.push_back(info);
    }
    showCompanions(std::move(others));
    onlineTxt->set(std::to_string(byPlace.size()) + "/" + std::to_string(pInfo.open));
    for (int pos = 1; pos <= int(places.size()); ++pos) {
        HeroInfoItem& place = places[size_t(pos - 1)];
        pos > pInfo.open ? place.lock(pos) : place.show(byPlace[pos]);
    }
}

void PlayerInfoPanel::showCompanions(std::vector<HeroPtr> heroes) { // the strongest heroes stand next to the player
    std::ranges::stable_sort(heroes, std::greater(), [](auto& hero) { return hero->cpi; });
    for (size_t i = 0; i < companions.size(); ++i) {
        companions[i].setActive(i < heroes.size());
        if (i < heroes.size()) companions[i].show(heroes[i]->mod);
    }
}

void PlayerInfoPanel::showEuipInfo() {
    for (int type = 1; type <= int(equipItem.size()); ++type) {
        auto team = std::ranges::find(pInfo.equip, type, &PlayerInfo::EquipInfo::type);
        equipItem[size_t(type - 1)].show(team == pInfo.equip.end() ? nullptr : &*team, type);
    }
}

void PlayerInfoPanel::showCombatLogs() { combatLogScrollView->fill(pInfo.combat_logs); }

void PlayerInfoPanel::chat() {
    ChatData::Msg with;
    with.type = 3;
    with.uid = pInfo.uid;
    with.name = pInfo.role_name;
    with.mod = pInfo.mod;
    with.quality = pInfo.quality;
    with.short_name = pInfo.short_name;
    with.position = pInfo.league_pos;
    setActive(false);
    main->social->showPrivateChat(with);
}
