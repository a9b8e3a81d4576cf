#include "factionwar/WarCities.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "data/ResInfo.h"
#include "factionwar/WarTables.h"
#include "pieces/Faction.h"
#include "pieces/ItemBox.h"
#include <algorithm>

static std::string percent(float part) { return std::to_string(int(part)) + "%"; }

// --- rewards for cities ---

void WarCityItem::show(const LeagueWarData::Map& info, int faction) {
    auto& row = *info.city;
    const std::string home = std::to_string(row.old_faction);
    const char* kind = row.area == league_war_city::Fortress  ? "citym"
                       : row.area == league_war_city::Capital ? "capital"
                                                              : "city";
    cityIcon->set(kind + home);
    titleTxt->set(row.name);
    const bool lost = info.defend != faction, atHome = info.defend == row.old_faction;
    infoTxt->set(lost ? tr("WarCityItem.lost", Data->of<LeagueWarData>().getLeagueName(info.defend, true))
                      : tr(atHome ? "WarCityItem.infoTxt" : "WarCityItem.infoTxt.conquered", row.faction_bonus));
    const auto items = ResInfo::str2itemList(row.reward(Data->role->server_day));
    icon->setActive(!items.empty());
    if (!items.empty()) icon->show(items.front());
    icon->node().alpha = lost ? .4f : 1; // the reward goes to another faction
    zhanSign->setActive(!atHome);
    zhanSign->set("occupymark" + std::to_string(info.defend));
}

void LeagueWarCityInfoPanel::onCreate() {
    btn.onChange = {this, [this](int tab) { showCitys(tab + 1); }};
    awardItem1->nowType = 1;
    awardItem2->nowType = 2;
}

void LeagueWarCityInfoPanel::show() {
    const int own = Faction::orFirst(Data->role->league_id);
    setActive(true);
    for (size_t i = 0; i < btnTxt.size(); ++i)
        btnTxt[i].set(plain(Data->of<LeagueWarData>().getLeagueName(int(i) + 1, true)));
    btn.choose(own - 1);
    showCitys(own);
}

void LeagueWarCityInfoPanel::showCitys(int type) {
    std::vector<LeagueWarData::Map> cities, conquered;
    for (auto& one : Data->of<LeagueWarData>().mapList) {
        if (one.city->old_faction == type)
            cities.push_back(one);
        else if (one.defend == type)
            conquered.push_back(one);
    }
    cities.insert(cities.end(), conquered.begin(), conquered.end());
    city->fill(cities, type);
    showTime(type);
}

void LeagueWarCityInfoPanel::showTime(int cityType) {
    const bool own = cityType == Data->role->league_id;
    for (auto* item : {awardItem1.get(), awardItem2.get()}) {
        const auto award = CityAward::of(item->nowType, cityType);
        item->show(award.time, award.res, own && award.earned, own && award.claimed);
    }
}

// --- contested cities ---

static void ask(int city, int side) {
    Services::Socket->Ask(Services::CMD.League_enterWar, {{"id", city}, {"league", side}});
}

void WarScrollItem::onCreate() {
    atkBtn1->onClick = {this, [this] { enter(_info.attack); }};
    atkBtn2->onClick = {this, [this] { enter(_info.defend); }};
}

void WarScrollItem::enter(int side) const {
    if (Data->of<LeagueWarData>().auto_ == 1) return Tip->show(tr("LeagueGradeAwardPanel.atkBtn.tip"), 20);
    ask(_info.id, side);
}

void WarScrollItem::show(const LeagueWarData::Map& info) {
    _info = info;
    const std::string attack = std::to_string(info.attack), defend = std::to_string(info.defend);
    const bool capital = info.city->area == league_war_city::Capital;
    titleTxt->set(info.city->name);
    city->set((capital ? "capital" : "citymark") + defend);
    auto& war = Data->of<LeagueWarData>();
    nameTxt1->set(LeagueWarData::getLeagueColorStr(info.attack, war.getLeagueName(info.attack, true)));
    nameTxt2->set(LeagueWarData::getLeagueColorStr(info.defend, war.getLeagueName(info.defend, true)));
    perTxt1->set(percent(info.attack_per));
    perTxt2->set(percent(info.defend_per));
    leagueIcon1->set(attack + "sicon");
    leagueIcon2->set(defend + "sicon");
    Faction::share(*hpLine, info.attack, info.defend, info.attack_per / 100);
    const int own = Data->role->league_id;
    const bool belongs = own == info.attack || own == info.defend;
    for (auto* sign : {&typeSign1, &typeSign2})
        (*sign)->set(tr(belongs ? "WarScrollItem.attack" : "WarScrollItem.assist"));
    atkBtn1->enable(own != info.defend, tr("WarScrollItem.other"));
    atkBtn2->enable(own != info.attack, tr("WarScrollItem.other"));
    cdTxt->show(info.end_time);
}

void LeagueWarCityListPanel::onEnable() {
    show();
    Socket->Send(CMD.League_getWarList);
    Socket->Send(CMD.League_getWarInfo); // for the present shares
}

void LeagueWarCityListPanel::show() {
    auto& war = Data->of<LeagueWarData>();
    if (war.Init) list->update(war.battleList); // before that it is not known which cities are contested
}

// --- entering a city ---

void LeagueWarOKPanel::onCreate() {
    btn1->onClick = {this, [this] { enter(_map, _map.attack); }};
    btn2->onClick = {this, [this] { enter(_map, _map.defend); }};
}

void LeagueWarOKPanel::enter(const LeagueWarData::Map& map, int side) {
    ask(map.id, side);
    setActive(false);
}

// The answer is for this city only. While the server answers, further taps are ignored.
void LeagueWarOKPanel::checkEnter(const LeagueWarData::Map& map) {
    if (Socket->waitingSince(CMD.League_enterWar)) return;
    auto answered = [this, map](const Message& msg) {
        if (!node().parent()->live()) return; // the player has left the map in the meantime
        const int side = msg.data()["league"].number();
        side ? enter(map, side) : show(map);
    };
    Socket->Ask(CMD.League_getEnterInfo, {{"id", map.id}}, {this, answered});
}

void LeagueWarOKPanel::show(const LeagueWarData::Map& map) {
    const int own = Data->role->league_id;
    if (own == map.defend || own == map.attack) return enter(map, own);
    _map = map;
    auto& war = Data->of<LeagueWarData>();
    const std::string attacker = war.getLeagueName(map.attack, false), defender = war.getLeagueName(map.defend, false);
    title->set(map.city->name);
    descTxt->set(tr("LeagueWarOKPanel.descTxt", attacker, defender));
    txt1->set(LeagueWarData::getLeagueColorStr(map.attack, attacker));
    txt2->set(LeagueWarData::getLeagueColorStr(map.defend, defender));
    icon1->set("icon" + std::to_string(map.attack));
    icon2->set("icon" + std::to_string(map.defend));
    setActive(true);
}

void LeagueWarOKPanel::follow() {
    auto same = [this](auto& one) {
        return one.id == _map.id && one.attack == _map.attack && one.defend == _map.defend;
    };
    if (isActive() && std::ranges::none_of(Data->of<LeagueWarData>().battleList, same)) setActive(false);
}
