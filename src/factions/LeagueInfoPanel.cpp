#include "factions/LeagueInfoPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/records/Menus.h"
#include "engine/draw/Text.h"
#include "factions/LeagueData.h"
#include "factions/LeaguePanel.h"
#include "factionwar/FactionWarHub.h"
#include "factionwar/LeagueWarData.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "pieces/Faction.h"

namespace room { // most characters in each text of the king
constexpr int title = 10, name = 4, contact = 20, info = 50;
}

// --- the king's texts ---

void LeagueEditPanel::onCreate() {
    saveBtn->onClick = {this, &LeagueEditPanel::save};
    descTxt->lines = true;
    nameTxt->limit = room::title;
    shortTxt->limit = room::name;
    toloTxt->limit = room::contact;
    descTxt->limit = room::info;
}

void LeagueEditPanel::show() {
    setActive(true);
    auto& league = Data->of<LeagueData>();
    auto* faction = Faction::row(league.id);
    nameTxt->set(league.title);
    nameTxt->hint = faction ? faction->name : "";
    shortTxt->set(league.short_name);
    shortTxt->hint = faction ? faction->short_name : "";
    descTxt->set(league.title->empty() && league.info->empty() && faction ? faction->desc : league.info.get());
    toloTxt->set(league.contact);
    kinds_ = {tr("LeagueToloGroup.selected1"), tr("LeagueToloGroup.selected2")};
    if (std::ranges::find(kinds_, league.type.get()) == kinds_.end()) kinds_.push_back(league.type);
    selectBtn->fill(kinds_, int(std::ranges::find(kinds_, league.type.get()) - kinds_.begin()));
}

void LeagueEditPanel::save() {
    auto saved = [this](const Message&) {
        setActive(false);
        Socket->Send(CMD.League_getinfo);
    };
    Socket->Ask(CMD.League_modify,
        {
            {"title", nameTxt->text()},
            {"short_name", shortTxt->text()},
            {"info", descTxt->text()},
            {"type", kinds_[size_t(std::max(0, selectBtn->chosen()))]},
            {"contact", toloTxt->text()},
        },
        {this, saved});
}

// --- the page ---

void LeagueInfoPanel::onCreate() {
    editBtn->onClick = {this, [this] { editPanel->show(); }};
    for (auto page : {LeaguePage::Court, LeaguePage::Prayer, LeaguePage::Hunt, LeaguePage::Goddesses})
        btn[size_t(page) - 1].onClick = {this, [this, page] { enter(page); }};
    btn[4].onClick = {this, &LeagueInfoPanel::toWar};
}

void LeagueInfoPanel::closePages() { showIf(false, editPanel, honorPanel, welfarePanel, hunterPanel, godnessPanel); }

void LeagueInfoPanel::onEnable() {
    closePages();
    hunterPanel->comeBack();
    dress();
    ask();
    main->guide->bind(&btn[4], {119101}, {}, GuideManager::UP);
}

void LeagueInfoPanel::onDisable() { main->guide->unbind(&btn[4]); }

void LeagueInfoPanel::dress() { // in the faction's colours
    const std::string number = std::to_string(Faction::orFirst(Data->role->league_id));
    page_->stage->set("factionKeep" + number);
    host->show(std::string(Faction::somebody(Data->role->league_id)));
    court->set("courtHall" + number);
    throne->set("throne" + number);
    tower->set("towerFar" + number);
    for (size_t i = 0; i < doors; ++i) {
        frame[i].set("doorFrame" + number);
        sign[i].set("courtPlaque" + number);
    }
}

void LeagueInfoPanel::ask() {
    auto arrived = [this, page = std::exchange(next_, LeaguePage::None)](const Message&) { open(page); };
    Socket->AskNewest(CMD.League_getinfo, {}, {this, arrived});
}

void LeagueInfoPanel::turnTo(LeaguePage page) {
    next_ = page;
    if (node().live()) ask();
}

void LeagueInfoPanel::onInfo(const Message& msg) {
    auto& league = Data->of<LeagueData>();
    league.initData(msg.data());
    auto* faction = Faction::row(league.id);
    const bool written = !league.title->empty();
    nameTxt->set(written ? plain(league.title.get()) : faction ? faction->name : "");
    shortTxt->set(written ? plain(league.short_name.get()) : faction ? faction->short_name : "");
    descTxt->set(written ? plainLines(league.info.get()) : faction ? faction->desc : "");
    kingTxt->set(tr("LeagueInfoPanel.kingTxt", plain(league.owner_name.get())));
    if (league.type->empty()) league.type = tr("LeagueInfoPanel.toloTxt");
    toloTxt->setActive(true);
    toloTxt->set(plain(league.type.get()) + "：" + plain(league.contact.get()));
    logo->set(Faction::flag(league.id));
    editBtn->setActive(league.isKing());
    showHours();
    askHours();
    showDots();
    LeagueHonorPanel::prepare(); // painted in advance, while the player looks around
    FactionWarHub::prepare();
}

static const menus* menuOf(size_t door) { // the menu row with the level at which the door opens
    static constexpr std::string_view names[] = {"LeaguePanel", "WelfarePanel", "HunterPanel", "GodnessPanel",
        "LeagueWarPanel"};
    return Services::Cache->MenusList[names[door]];
}
static int levelOf(size_t door) { return menuOf(door) ? menuOf(door)->level : 0; }

// The hours are counted from a moment that only the war's own answer tells, and that moves on with its days. Whoever
// can't enter the war yet sees them as they are written.
void LeagueInfoPanel::askHours() {
    if (Data->role->level < levelOf(war)) return;
    auto told = [this](const Message& msg) {
        Data->of<LeagueWarData>().today_time = msg.data()["today_time"].number();
        showHours();
    };
    Socket->AskNewest(CMD.League_getWarInfo, {}, {this, told});
}

void LeagueInfoPanel::showHours() {
    const std::string hours = Data->of<LeagueWarData>().clock(Cache->setting("act_league_war_time"));
    leagueWarTimeTxt->set(
        tr("LeagueInfoPanel.leagueWarTimeTxt", StringUtil::join(StringUtil::Split(hours, ','), "、")));
}

void LeagueInfoPanel::showDots() {
    auto& role = *Data->role;
    const int waits[] = {role.league_gift, role.league_pray, role.league_boss, role.league_donate,
        role.glory_get + role.city_get + role.league_auto};
    constexpr Color shut{120, 116, 150};
    for (size_t door = 0; door < doors; ++door) {
        const int opens = levelOf(door);
        tip[door].show(waits[door], role.level >= opens);
        view[door].tint = role.level < opens ? shut : Color{};
        lock[door].setActive(false);
        if (role.level < opens)
            lock[door].show(tr("LeagueInfoPanel.lock", opens),
                door == war ? tr("LeagueInfoPanel.Tip", opens)
                            : tr("LeagueInfoPanel.later", opens, menuOf(door)->name));
    }
}

void LeagueInfoPanel::enter(LeaguePage page) {
    const size_t door = size_t(page) - 1;
    if (Data->role->level < levelOf(door))
        return Tip->show(tr("LeagueInfoPanel.later", levelOf(door), menuOf(door)->name), 20);
    open(page);
}

void LeagueInfoPanel::open(LeaguePage page) {
    if (page == LeaguePage::None) return;
    closePages(); // another page may be open when a link leads here
    tip[size_t(page) - 1].hide();
    if (page == LeaguePage::Court) honorPanel->show(0);
    if (page == LeaguePage::Prayer) welfarePanel->show();
    if (page == LeaguePage::Hunt) hunterPanel->show();
    if (page == LeaguePage::Goddesses) godnessPanel->show();
}

void LeagueInfoPanel::showCourt(int type) {
    tip[0].hide();
    honorPanel->show(type);
}

void LeagueInfoPanel::toWar() {
    if (Data->role->level < levelOf(war)) return Tip->show(tr("LeagueInfoPanel.Tip", levelOf(war)), 20);
    tip[war].hide();
    main->factionWar->showLeagueWar();
}
