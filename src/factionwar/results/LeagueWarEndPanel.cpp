#include "factionwar/results/LeagueWarEndPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "factionwar/WarTables.h"
#include "pieces/Faction.h"
#include "pieces/people/BaseAvatar.h"

static bool takesPart(const LeagueWarData::Report& report, int faction) {
    return report.attack == faction || report.defend == faction;
}

// --- a city ---

static std::string side(int faction, double rate, bool won) {
    const std::string name =
        faction >= 1 && faction <= Faction::count
            ? Faction::colored(faction, plain(Services::Data->of<LeagueWarData>().getLeagueName(faction, false)))
            : "";
    char share[32];
    std::snprintf(share, sizeof share, "%.10g", std::round(rate * 10) / 10);
    return tr(won ? "LeagueWarEndPanel.show.winStr" : "LeagueWarEndPanel.show.loseStr", name, share);
}

void WarReportItem::show(const LeagueWarData::Report& report) {
    const bool won = report.win == 1;
    const int holder = won ? report.attack : report.defend;
    auto* city = Cache->of<WarTables>().LeagueWarCityList[report.id];
    cityTxt->set(city ? city->name : tr("WarReportItem.unknown"));
    contentTxt->set(
        side(report.attack, report.attack_rate, won) + " VS " + side(report.defend, report.defend_rate, !won));
    stateTxt->set(tr(won ? "WarReportItem.taken" : "WarReportItem.held", Faction::shortName(holder)));
    flag->set(Faction::flag(holder));
    ownBg->setActive(takesPart(report, Data->role->league_id));

    const double all = report.attack_rate + report.defend_rate;
    Faction::share(*rates, report.attack, report.defend, all > 0 ? float(report.attack_rate / all) : .5f);
}

void WarReportAlone::show(const LeagueWarData::Report& report) {
    WarReportItem::show(report);
    city->set("citymark" + std::to_string(report.win == 1 ? report.attack : report.defend));
    side[0].set(Faction::flag(report.attack));
    side[1].set(Faction::flag(report.defend));
}

// --- the panel ---

void LeagueWarEndPanel::onCreate() {
    okBtn->onClick = {this, [this] { setActive(false); }};
}

LeagueWarEndPanel::Change LeagueWarEndPanel::changeOf(int faction) {
    Change change;
    for (auto& report : Data->of<LeagueWarData>().endWarInfo->reports) {
        if (report.win == 1) {
            change.won += report.attack == faction;
            change.lost += report.defend == faction;
        }
    }
    return change;
}

void LeagueWarEndPanel::showFactions(int own) {
    const int others[] = {own % Faction::count + 1, (own + 1) % Faction::count + 1};
    const int factions[] = {own, others[0], others[1]};
    for (size_t i = 0; i < avatar.size(); ++i) {
        const int id = factions[i];
        const auto [won, lost] = changeOf(id);
        const int more = won - lost;
        flag[i].set(Faction::flag(id));
        const std::string who = i == 0 ? Data->role->mod.get() : std::string(Faction::somebody(id));
        avatar[i].changeDirect = i == 1 ? BaseAvatar::Right : BaseAvatar::Left;
        avatar[i].show(Faction::inClothes(who, id));
        avatar[i].showEmotion(more > 0 ? BaseAvatar::Music : more < 0 ? BaseAvatar::Sweat : BaseAvatar::dian);
        changeTxt[i].set(Faction::shortName(id) + (more > 0 ? " +" : " ") + std::to_string(more));
    }
}

void LeagueWarEndPanel::unfold() { // the flags rise, the player's last; then the texts appear
    Moves::Rows rise, told;
    for (size_t i = 0; i < flag.size(); ++i) {
        const float wait = i ? .1f * float(i) : .4f;
        rise.push_back({flag[i], Motion::Shift, Vec2{0, -70}, Vec2{}, .35f, wait, Ease::OutBack});
        rise.push_back({flag[i], Motion::Alpha, 0, 1, .15f, wait});
        told.push_back({changeTxt[i], Motion::Scale, Vec2{.4f, .4f}, Vec2{1, 1}, .2f, 0, Ease::OutBack});
        told.push_back({changeTxt[i], Motion::Alpha, 0, 1, .1f});
    }
    told.push_back({ownTxt, Motion::Scale, Vec2{1.5f, 1.5f}, Vec2{1, 1}, .25f});
    told.push_back({ownTxt, Motion::Alpha, 0, 1, .15f});
    entrance_->play(std::move(rise)).then(std::move(told));
}

void LeagueWarEndPanel::show() {
    auto& war = Data->of<LeagueWarData>();
    if (!war.endWarInfo) return;
    setActive(true);
    const int own = Faction::orFirst(Data->role->league_id);
    const auto [won, lost] = changeOf(own);
    stage->set(won < lost ? "warRound2" : "warRound1");
    showFactions(own);
    ownTxt->set(won && lost ? tr("LeagueWarEndPanel.ownTxt.both", won, lost)
                : won       ? tr("LeagueWarEndPanel.ownTxt.won", won)
                : lost      ? tr("LeagueWarEndPanel.ownTxt.lost", lost)
                            : tr("LeagueWarEndPanel.ownTxt.none"));

    const auto& reports = war.endWarInfo->reports;
    const bool one = reports.size() == 1;
    list->setActive(!one);
    alone->setActive(one);
    one ? alone->show(reports[0]) : list->fill(reports);
    unfold();
    const std::string& next = war.endWarInfo->next;
    rankTxt->set(next.empty() ? tr("LeagueWarEndPanel.rankTxt.2") : tr("LeagueWarEndPanel.rankTxt.1", plain(next)));
}
