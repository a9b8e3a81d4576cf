#include "factionwar/LeagueWar.h"
#include "core/models/RoleData.h"
#include "core/popups/Tooltip.h"
#include "core/session/GameSocket.h"
#include "core/tools/DayHours.h"
#include "core/tools/GameDay.h"
#include "core/tools/RenewHours.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Events.h"
#include "engine/Process.h"
#include "engine/widgets/Touches.h"
#include "factions/FactionsHub.h"
#include "factionwar/FactionWarHub.h"
#include "factionwar/WarTables.h"
#include "factionwar/glory/GloryTables.h"
#include "hub/IndexMain.h"
#include "pieces/Faction.h"
#include "welfare/WelfareHub.h"
#include <algorithm>
#include <cmath>

void LeagueWar::onCreate() {
    for (size_t i = 0; i < point.size(); ++i)
        point[i].node().moveTo(WarLand::places[i]);
    Tooltip::explain(*ruleBtn, unescaped(tr("LeagueWar.onPress.tip")));
    box1->onClick = {this, [this] {
                         gradeAwardPanel->show();
                         awardTip->hide();
                     }};
    box2->onClick = {this, [this] { Socket->Ask(CMD.League_getCityInfo, {}, {this, &LeagueWar::onCityInfo}); }};
    fightBtn->onClick = {this, [this] { warListPanel->setActive(true); }};
    honerBtn->onClick = {this, &LeagueWar::toCourt};
    rankBtn->onClick = {this, [this] { rankPanel->show(); }};
    hangBtn->onClick = {this, &LeagueWar::openHang};
    goodBtn->onClick = {this, &LeagueWar::endorse};
    talkTxt->onSubmit = {this, [this](const std::string&) { submit(); }};
    editBtn->onClick = {this, [this] { talkTxt->isActive() ? submit() : write(true); }};
    if (Data->of<LeagueWarData>().Init) return showCity(); // the last known state, until the answer comes
    showLeaders();
    showGrade();
}

void LeagueWar::onDisable() { cancelInvokes(); }

void LeagueWar::ask() { replies.ask(); }

// --- messages of the server ---

void LeagueWar::onInfo(const Message& msg) {
    auto& war = Data->of<LeagueWarData>();
    war.initData(msg.data());
    war.init();
    war.startTime = int(Data->role->now());
    showCity();
    fightOKPanel->follow();
    const bool fought = std::ranges::any_of(war.battleList, [this](auto& city) { return battleWar->at(city.id); });
    // The round has ended while the connection was lost. Otherwise its report closes the field.
    if (!fought && !ended_ && !main->revealing()) battleWar->setActive(false);
    if (std::exchange(missed_, false) && war.battleList.empty()) endPanel->show(); // the next round is still to come
}

void LeagueWar::onEnter(const Message& msg) {
    if (process().touches().tapping()) warListPanel->setActive(false); // otherwise the same city is told anew
    auto& war = Data->of<LeagueWarData>();
    war.initData(msg.data());
    war.initBattle(msg.data()["city"]);
    battleWar->show();
}

void LeagueWar::onGlory(const Message& msg) {
    gradeUpPanel->show(msg.data()["res"].text());
    ask();
}

void LeagueWar::onClose(const Message& msg) {
    Data->of<LeagueWarData>().endWarInfo = msg.as<LeagueWarData::EndWarInfo>();
    ended_ = true;
    main->addShowList({this, &LeagueWar::endRound}); // after what the last blow has brought
}

void LeagueWar::endRound() {
    ended_ = false;
    battleWar->setActive(false);
    warListPanel->setActive(false);
    fightOKPanel->setActive(false);
    cityPanel->setActive(false);
    missed_ = !isActive();
    if (!missed_) endPanel->show();
    ask();
}

void LeagueWar::onCityInfo(const Message& msg) {
    Data->of<LeagueWarData>().landAward = msg.as<LeagueWarData::CityInfoData>();
    Data->role->city_get = 0;
    roundLight2->setActive(false);
    chest->set("kingdomcaseopen");
    cityPanel->show();
}

// --- the map ---

void LeagueWar::showCity() {
    cancelInvokes();
    showLand();
    showShares();
    showGrade();
    showSlogan();
    showLeaders();
    showEndorse();
    showTip();
    showDots();
    auto& war = Data->of<LeagueWarData>();
    const bool known = war.reset_time;
    roundTxt->set(tr("LeagueWar.roundTxt", war.pos));
    roundTxt->setActive(war.pos > 0 && !tipTxt->isActive()); // not beside the hour at which the next one begins
    cdTxt->setActive(known);
    if (known) cdTxt->askAt(war.reset_time, {this, &LeagueWar::ask});
    chest->set(war.city_tips == 1 ? "kingdomcase" : "kingdomcaseopen");
    roundLight2->setActive(Data->role->city_get == 1);
    hangBtn->setActive(Data->role->level >= Cache->number("league_war_auto_level"));
    showHangTxt();
    askAt_ = nextHour();
    invoke(1, &LeagueWar::tick, 1);
}

void LeagueWar::showLand() {
    std::vector<int> held[Faction::count];
    for (auto& one : point)
        one->setActive(false);
    for (auto& city : Data->of<LeagueWarData>().mapList) {
        if (!WarLand::has(city.id)) {
            process().log.info("出错了->" + std::to_string(city.id));
            continue;
        }
        auto& shown = point[size_t(city.id) - 1];
        if (shown.holder() && shown.holder() != city.defend) taken_.push_back(city.id);
        shown.show(city);
        if (city.defend >= 1 && city.defend <= Faction::count) held[city.defend - 1].push_back(city.id);
    }
    for (int i = 0; i < Faction::count; ++i) {
        const std::string picture = WarLand::realm(i + 1, held[i]);
        realm[size_t(i)].setActive(!picture.empty());
        realm[size_t(i)].set(picture);
    }
}

void LeagueWar::tellTaken() { // tells the player which cities have new holders, after the report of the round
    if (taken_.empty() || ended_ || endPanel->isActive()) return;
    SoundUtils::PlaySFX(SoundUtils::levelup);
    for (int city : std::exchange(taken_, {}))
        point[size_t(city) - 1].celebrate();
}

void LeagueWar::showShares() { // side by side, each wide enough for its text
    constexpr float whole = 500, least = 104;
    auto& war = Data->of<LeagueWarData>();
    const float parts[] = {war.getPer1, war.getPer2, war.getPer3};
    float left = -whole / 2;
    auto place = [](Node& part, float x) { // their height is that of the layout file
        part.dress.at.x = x;
        part.touch();
    };
    for (int i = 0; i < Faction::count; ++i) {
        const size_t at = size_t(i);
        const float all = parts[0] + parts[1] + parts[2], free = whole - least * Faction::count;
        const float wide = least + free * (all > 0 ? parts[i] / all : 1.f / Faction::count);
        shareBar[at].node().size = {wide, shareBar[at].node().size.y};
        place(shareBar[at].node(), left + wide / 2);
        place(shortTxt[at].node(), left + wide / 2 - 25);
        place(perTxt[at].node(), left + wide / 2 + 25);
        shortTxt[at].set(war.getLeagueName(i + 1, true));
        perTxt[at].set(std::to_string(int(std::round(parts[i]))) + "%");
        left += wide;
    }
}

void LeagueWar::showGrade() { // the name of a grade ends in a digit, which is shown separately
    auto* grade = Cache->of<GloryTables>().LeagueWarGloryList[Data->role->glory_level];
    const std::string name = grade ? grade->name : "";
    const size_t digit = name.find_first_of("0123456789");
    grade1Txt->set(digit == name.npos ? "" : name.substr(0, digit));
    grade2Txt->set(tr("LeagueWar.grade2Txt", digit == name.npos ? 0 : name[digit] - '0'));
    gradeIcon->set(grade ? grade->icon : "");
}

void LeagueWar::showLeaders() {
    auto& war = Data->of<LeagueWarData>();
    for (size_t i = 0; i < seat.size(); ++i) {
        if (i >= war.members->size()) {
            seat[i].showFree(war.Init ? tr("LeagueWar.heroNameTxt") : ""); // empty before the first answer
            continue;
        }
        auto& one = war.members.get()[i];
        seat[i].show({one.uid, one.role_name, Faction::inClothes(one.mod, Data->role->league_id), one.quality,
            std::to_string(one.position) + "icon"});
    }
}

// --- the slogan ---

static std::string slogan() {
    const std::string& own = Services::Data->of<LeagueWarData>().war;
    return own.empty() ? Services::Cache->setting("league_war_default_des") : own;
}

void LeagueWar::showSlogan() {
    const int own = Data->role->league_id;
    auto& war = Data->of<LeagueWarData>();
    leagueNameTxt->set(LeagueWarData::getLeagueColorStr(own, war.getLeagueName(own, true)));
    miniIcon->set(std::to_string(Faction::orFirst(own)) + "sicon");
    const std::string& owner = war.owner_name;
    playerNameTxt->set(owner.empty() ? tr("LeagueWar.playerNameTxt.2") : tr("LeagueWar.playerNameTxt.1", plain(owner)));
    sloganTxt->set(plain(slogan()));
    editBtn->setActive(!war.owner_id->empty() && war.owner_id.get() == Data->role->uid.get());
    if (!editBtn->isActive()) talkTxt->setActive(false);
    sloganTxt->setActive(!talkTxt->isActive());
}

void LeagueWar::write(bool on) {
    if (on) talkTxt->set(slogan());
    talkTxt->setActive(on);
    sloganTxt->setActive(!on);
    if (on) process().touches().focus(talkTxt.get());
}

void LeagueWar::submit() { // what was typed stays until the server has taken it
    auto taken = [this](const Message&) {
        write(false);
        ask();
    };
    Socket->Ask(CMD.League_modifyWar, {{"war", talkTxt->text()}}, {this, taken});
}

// --- the hours of the war ---

void LeagueWar::showTip() {
    const std::string& hours = Cache->setting("act_league_war_time");
    const DayHours rounds(hours);
    auto& war = Data->of<LeagueWarData>();
    const int64_t hour = war.hour(war.server_time);
    const auto next = rounds.next(hour);
    const bool on = rounds.running(hour) || rounds.running(hour - 1); // the last moment still counts
    tipTxt->setActive(war.server_time && next && !on);
    if (!tipTxt->isActive()) return;
    const bool today = war.isToday(next->from, war.server_time);
    const bool tomorrow = war.reset_time - war.server_time <= GameDay::length;
    tipTxt->set(tr(today      ? "LeagueWar.tipTxt.1"
                   : tomorrow ? "LeagueWar.tipTxt.2"
                              : "LeagueWar.tipTxt.3",
        war.clock(GameDay::clock(next->from))));
}

int64_t LeagueWar::nextHour() const { // when the war's state changes next; 0: not known
    int64_t first = 0;
    auto& war = Data->of<LeagueWarData>();
    if (!war.today_time) return first;
    const int64_t now = Data->role->now(), hour = war.hour(now);
    auto consider = [&](int64_t moment) {
        if (moment > hour && (!first || moment < first)) first = moment;
    };
    for (auto* setting : {"act_league_war_time", "league_war_plunder_time"}) {
        const DayHours hours(Cache->setting(setting));
        if (auto next = hours.next(hour)) consider(next->from);
        if (auto on = hours.running(hour)) consider(on->to);
    }
    return first ? now + first - hour : 0;
}

void LeagueWar::tick() {
    tellTaken();
    if (!askAt_ || renewedUntil() < askAt_) return;
    askAt_ = 0; // only once; the answer sets the next time
    ask();
}

void LeagueWar::showEndorse() {
    auto& war = Data->of<LeagueWarData>();
    const bool open = war.agree;
    goodBtn->enable(open);
    goodeffect->setActive(open);
    goodTxt->setActive(!open && war.today_time);
    auto times = StringUtil::Split(Cache->setting("league_war_endorse_time"), ',');
    const size_t round = size_t(std::max<int>(war.pos, 0));
    goodTxt->set(round > 1 || round >= times.size() ? tr("LeagueWar.goodTxt.1")
                                                    : tr("LeagueWar.goodTxt.2", war.clock(times[round])));
}

void LeagueWar::endorse() {
    auto endorsed = [this](const Message& msg) {
        auto& war = Data->of<LeagueWarData>();
        war.num = msg.data()["num"].number();
        war.startTime = int(Data->role->now());
        war.agree = 0;
        showEndorse();
        Tip->show(tr("LeagueWar.onAgreeInfo.tip", Cache->setting("league_war_endorse_battle_num")), 20);
    };
    Socket->Ask(CMD.League_agree, {}, {this, endorsed});
}

// --- the buttons to other windows ---

void LeagueWar::showDots() {
    honerTip->show(Data->role->league_gift);
    awardTip->show(Data->role->glory_get);
    hangTip->show(Data->of<LeagueWarData>().auto_res);
}

void LeagueWar::showHangTxt() {
    auto& war = Data->of<LeagueWarData>();
    resTxt->set(tr("LeagueWar.resTxt", Cache->of<WarTables>().bonus(war.paynum)));
    isHangTxt->set(tr(war.auto_ == 1 ? "LeagueWar.isHangTxt.1" : "LeagueWar.isHangTxt.2"));
}

void LeagueWar::openHang() {
    if (!main->welfare->allows(&vip::league_war_auto)) return;
    hangTip->hide();
    warHangPanel->show();
}

void LeagueWar::toCourt() { // the court leads back to the map
    main->factionWar->hideLeagueWar();
    main->factions->showLeaguePanel(1);
}
