#include "worldwar/army/reports/Wow3ReportResultPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/ResourceManager.h"
#include "data/records/Items.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/flow/Layouts.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/reports/ReportWords.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarData.h"

using Army = WorldWarArmyData;

static float part(int64_t of, int64_t all) { return all > 0 ? std::clamp(float(of) / float(all), 0.f, 1.f) : 0; }

// --- the pennant of a fight ---

void ReportTab::show(const Army::ReportDetailList& fight, size_t number, int side) {
    enum { Nobody = 2 };
    won_ = fight.win == side;
    nameTxt->set(tr("Wow3ReportResultPanel.tabTxt", number));
    wordTxt->set(tr(fight.win == Nobody ? "ReportMark.tied" : won_ ? "ReportMark.won" : "ReportMark.lost"));
    light(false);
}

void ReportTab::light(bool on) {
    enum { Lost, Won, Shown };
    pennant->set("reportPennant" + std::to_string(on ? Shown : won_ ? Won : Lost));
    nameTxt->color = on ? Color{92, 48, 10} : Color{226, 232, 255};
    wordTxt->letters = on ? "gold" : won_ ? "white" : "silver";
}

// --- rewards ---

void ReportGain::show(const std::string& picture, const std::string& text) {
    icon->set(picture);
    resTxt->set(text);
}

// --- losses ---

void Wow3ReportHeroItem::show(const Army::ReportHero& hero, bool own) {
    known_ = hero.num > 0;
    const bool gone = known_ && hero.alive <= 0;
    Res->showHeadIcon(*mod, hero.mod);
    levelTxt->set(std::to_string(hero.level));
    auto count = [this](int num) { return known_ ? std::to_string(num) : "-"; };
    hurtTxt->set(count(hero.wounded));
    lastTxt->set(count(hero.alive));
    lastTxt->color = gone ? Color{196, 50, 40} : Color{44, 112, 54};
    allTxt->set(count(hero.num));
    bar->color = own ? "barFill" : "barRed";
    bar->more = "barHurt";
    left_ = part(hero.alive, hero.num);
    wounded_ = part(hero.wounded, hero.num);
    expTxt->setActive(false);
    rises_ = false;
    drain(1);
}

void Wow3ReportHeroItem::rise(const std::string& text, bool level) {
    expTxt->set(text);
    expTxt->setActive(true);
    rises_ = level;
    drain(1);
}

void Wow3ReportHeroItem::drain(float part) {
    bar->held = 1 + (left_ - 1) * part;
    bar->gained = wounded_ * part;
    const bool over = part == 1, gone = known_ && left_ == 0; // the mark of the fallen comes last
    mod->grey = over && gone;
    fallen->setActive(over && gone);
    risen->setActive(over && rises_);
}

void ReportSide::show(const Army::ReportTroop& troop) {
    const bool ours = own(troop);
    const std::string& name = troop.name.empty() ? troop.leader : troop.name;
    heroNameTxt->set(plain(name));
    heroNameTxt->color = ours ? Color{34, 84, 176} : Color{178, 46, 40};
    allianceTxt->set(troop.alliance.empty() ? tr("Wow3ReportPanel.allianceTxt") : plain(troop.alliance));
    major->setActive(troop.weapon_type > 0);
    major->set(HeroConstants::getMajor(troop.weapon_type));
    progressSp->color = ours ? "barFill" : "barRed";
    progressTxt->set(std::to_string(troop.alive) + "/" + std::to_string(troop.total));
    left_ = part(troop.alive, troop.total);
    fill(troop, ours);
    drain(1);
}

void ReportSide::drain(float part) {
    progressSp->held = 1 + (left_ - 1) * part;
    for (auto* row : rows())
        row->drain(part);
}

// --- the report ---

void Wow3ReportResultPanel::onCreate() {
    btnScrollView->lying = true;
    heroRight->progressSp->way = Gauge::Left;
    ground->sound = {};
    ground->onClick = {this, [this] {
                           field->finish();
                           gains_->finish();
                           drain(1);
                           drains_ = -1;
                           shareBg->setActive(false);
                       }};
    playBtn->onClick = {this, &Wow3ReportResultPanel::replay};
    moveBtn->onClick = {this, &Wow3ReportResultPanel::goThere};
    shareBtn->onClick = {this, [this] { shareBg->setActive(!shareBg->active()); }};
    for (size_t i = 0; i < shareBtns.size(); ++i)
        shareBtns[i].onClick = {this, [this, channel = int(i) + 1] { share(channel); }};
}

void Wow3ReportResultPanel::show(const Army::ReportDetail& report, Reader reader) {
    report_ = report;
    shareBg->setActive(false);
    shareBtn->enable(reader == Own, tr("Wow3ReportResultPanel.guest"));
    btnScrollView->removeItems();
    auto& fights = report_.list;
    for (size_t i = fights.size(); i-- > 0;) {
        const int side = own(fights[i].defender) ? 1 : 0; // other readers see it from the attacker's side
        auto& tab = btnScrollView->addItem(fights[i], i + 1, side);
        tab.itself->onClick = {this, [this, i] {
                                   if (i != fight_) choose(i, ReportField::Changes);
                               }};
    }
    btnScrollView->Reposition();
    const bool told = !fights.empty();
    process().layouts().arrange(*this, "none", !told);
    scout->setActive(!told);
    showIf(told, paper, btnScrollView, playBtn);
    if (told) return choose(fights.size() - 1, ReportField::Comes);
    field->showEmpty(report_);
    descTxt->set("");
    resultTxt->set(tr("Wow3ReportResultPanel.none"));
}

// How the siege of a city went on after the fight: the remaining guards, or the alliance that has taken it. Who has no
// alliance reads that it takes one.
std::string Wow3ReportResultPanel::sequel(size_t fight) const {
    const WorldPos place{report_.x, report_.y};
    if (report_.win != DefenderWon || fight + 1 != report_.list.size()) return "";
    auto& world = Data->of<WorldWarData>();
    if (const auto* siege = world.siegeAt(place)) return tr("Wow3ReportResultPanel.left", siege->step, siege->total);
    if (!isBuilding(world.typeOf(place)) || !own(report_.list[fight].attacker)) return "";
    if (world.alliance_id->empty()) return tr("Wow3ReportResultPanel.alone");
    const auto* city = world.getPosInfo(place);
    const bool ours = city && (city->side == SIDE_SELF || city->side == SIDE_ALLY);
    return ours ? tr("Wow3ReportResultPanel.helped") : "";
}

void Wow3ReportResultPanel::choose(size_t number, ReportField::How how) {
    fight_ = number;
    auto& fight = report_.list[number];
    auto tabs = btnScrollView->rows();
    for (size_t i = 0; i < tabs.size(); ++i)
        tabs[i]->light(i + number + 1 == tabs.size());
    const auto [added, result] = reportOutcome(report_, number);
    descTxt->set(tr("Wow3ReportResultPanel.descTxt", report_.x, report_.y,
                     HeroConstants::getHeroName(plain(fight.attacker.name), fight.attacker.quality)) +
                 added);
    resultTxt->set(result + sequel(number));
    playBtn->enable(!fight.combat_id.empty(), tr("Wow3ReportResultPanel.noReplay"));
    showHeroes(fight);
    showGains(fight);
    field->show(report_, fight, how);
    drains_ = -1;
    if (how == ReportField::Changes) return gains_->finish();
    drains_ = process().scaled();
    drain(0);
}

void Wow3ReportResultPanel::showGains(const Army::ReportDetailList& fight) {
    constexpr float room = 600, usual = 118, words = 240;
    std::vector<std::pair<Node*, float>> shown; // with their widths
    const auto gains = ResInfo::str2itemList(fight.res);
    noResSign->setActive(gains.empty());
    if (gains.empty()) shown.emplace_back(&noResSign->node(), words);
    for (size_t i = 0; i < resItem.size(); ++i) {
        resItem[i].setActive(i < gains.size());
        if (i >= gains.size()) continue;
        const auto* row = gains[i].baseInfo;
        const std::string key = "Resource." + gains[i].sysid, own = tr(key);
        const std::string name = own != key ? own : row ? gains[i].title() : "";
        resItem[i].show(row ? row->icon : gains[i].sysid, name + " " + StringUtil::formatCount(gains[i].num));
        shown.emplace_back(&resItem[i].node(), usual);
    }
    const std::tuple<const char*, const char*, int> merits[] = {{"exploit", "Wow3ReportResultPanel.expTxt.4",
                                                                    fight.exploit},
        {"alliance_exp", "Wow3ReportResultPanel.expTxt.3", fight.alliance_exp}};
    for (size_t i = 0; i < expItem.size(); ++i) {
        const auto [picture, text, num] = merits[i];
        expItem[i].setActive(num >= 1);
        if (num < 1) continue;
        expItem[i].show(picture, tr(text, num));
        shown.emplace_back(&expItem[i].node(), usual);
    }
    float all = 0;
    for (auto& [node, wide] : shown)
        all += wide;
    const float fits = std::min(1.f, room / std::max(all, 1.f));
    float x = -all * fits / 2;
    Moves::Rows rows;
    for (size_t i = 0; i < shown.size(); ++i) {
        auto& [node, wide] = shown[i];
        node->moveTo({x + wide * fits / 2, node->rest().y});
        x += wide * fits;
        const float at = ReportField::calm + .8f + .1f * float(i);
        rows.push_back({*node, Motion::Scale, Vec2{}, Vec2{fits, fits}, .2f, at, Ease::OutBack});
        rows.push_back({*node, Motion::Shift, Vec2{0, 56}, Vec2{}, .2f, at});
    }
    gains_->play(std::move(rows));
}

static std::string faceOf(const Army::ReportExp& gain) {
    const auto* hero = HeroConstants::getHeroInfo(gain.sysid);
    return hero ? hero->model : std::string();
}

// Whose heroes gained experience: the player's, or in a fight of others, those whose faces are known there.
static bool defenderGains(const Army::ReportDetailList& fight) {
    if (own(fight.attacker) || own(fight.defender)) return own(fight.defender);
    auto known = [&](const Army::ReportTroop& troop) {
        return std::ranges::count_if(troop.list,
            [&](auto& hero) { return std::ranges::count(fight.explist, hero.mod, faceOf) > 0; });
    };
    return known(fight.defender) > known(fight.attacker);
}

// Each hero who gained experience has a row of that side: the one with the same face, else the next free one. A report
// that doesn't tell of the soldiers gets rows for them.
static std::vector<size_t> rowsOf(const std::vector<Army::ReportExp>& gains, std::vector<Army::ReportHero>& heroes) {
    const size_t none = gains.size() + heroes.size();
    std::vector<size_t> rows(gains.size(), none);
    auto free = [&](size_t row) { return !std::ranges::count(rows, row); };
    for (size_t i = 0; i < gains.size(); ++i)
        for (size_t row = 0; row < heroes.size() && rows[i] == none; ++row)
            if (heroes[row].mod == faceOf(gains[i]) && free(row)) rows[i] = row;
    for (size_t i = 0; i < gains.size(); ++i) {
        if (rows[i] != none) continue;
        size_t row = 0;
        while (row < heroes.size() && !free(row))
            ++row;
        if (row == heroes.size()) heroes.push_back({.mod = faceOf(gains[i]), .level = gains[i].level});
        rows[i] = row;
    }
    return rows;
}

void Wow3ReportResultPanel::showHeroes(Army::ReportDetailList fight) {
    const bool right = defenderGains(fight);
    const auto gained = rowsOf(fight.explist, (right ? fight.defender : fight.attacker).list);
    heroLeft->show(fight.attacker);
    heroRight->show(fight.defender);
    const auto rows = right ? heroRight->rows() : heroLeft->rows();
    for (size_t i = 0; i < gained.size(); ++i) {
        auto& gain = fight.explist[i];
        auto* hero = HeroConstants::getHeroInfo(gain.sysid);
        std::string text =
            tr("Wow3ReportResultPanel.expTxt.1", hero ? HeroConstants::getHeroName(*hero) : "", fight.exp);
        if (gain.levelup) text += tr("Wow3ReportResultPanel.expTxt.2", gain.level);
        rows[gained[i]]->rise(text, gain.levelup != 0);
    }
}

void Wow3ReportResultPanel::drain(float part) {
    heroLeft->drain(part);
    heroRight->drain(part);
}

void Wow3ReportResultPanel::onUpdate() {
    if (drains_ < 0) return;
    constexpr float from = ReportField::calm + .8f, lasts = .6f;
    const float part = std::clamp((float(process().scaled() - drains_) - from) / lasts, 0.f, 1.f);
    drain(eased(Ease::InOut, part));
    if (part == 1) drains_ = -1;
}

std::string Wow3ReportResultPanel::landscape() const {
    enum { City = 2, Pass, Fortress = 5 };
    const char *hills = "Site8", *meadow = "Site1"; // walls stand in the hills
    if (report_.type == City || report_.type == Pass || report_.type == Fortress) return hills;
    const auto* field = Cache->WowPersonalBuildingInfoList[report_.tileid];
    constexpr std::pair<std::string_view, const char*> lands[] = {{"wood", "Site14"}, {"iron", "Site7"},
        {"rock", "Site8"}, {"mizunotama", "Site5"}, {"hinotama", "Site13"}, {"kinotama", "Site14"}};
    for (auto [kind, land] : lands)
        if (field && field->type == kind) return land;
    return meadow;
}

// --- links ---

void Wow3ReportResultPanel::replay() {
    auto& fight = report_.list[fight_];
    const bool tookPart = own(fight.attacker) || own(fight.defender);
    Socket->Ask({CMD.WorldWar_replyCombat, CMD.Combat_complete},
        {{"id", report_.id}, {"combatid", fight.combat_id}, {"from", tookPart ? 0 : 1}});
}

void Wow3ReportResultPanel::share(int channel) {
    enum { Alliance = 3 };
    if (channel == Alliance && Data->of<WorldWarData>().alliance_id.get().empty())
        return Tip->show(tr("Wow3ReportResultPanel.tip"));
    shareBg->setActive(false);
    auto taken = [](const Message&) { Tip->show(tr("Wow3ReportPanel.tip")); };
    auto allowed = [this, channel, text = reportLink(report_), taken](const Message&) {
        Socket->Ask(CMD.WorldWar_chat, {{"type", channel}, {"text", text}}, {this, taken});
    };
    Socket->Ask(CMD.WorldWar_shareReport, {{"id", report_.id}}, {this, allowed});
}

void Wow3ReportResultPanel::goThere() { main->worldMap->showWorldWarPos(report_.x, report_.y); }
