#include "worldwar/army/reports/ReportWords.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/WorldWar.h"
#include "worldwar/map/WorldWarData.h"

using Army = WorldWarArmyData;
static constexpr const char* panel = "Wow3ReportResultPanel.";

bool own(const Army::ReportTroop& troop) { return troop.id == Services::Data->role->uid.get(); }

// --- the place ---

ReportPlace::ReportPlace(int type, int tileid) {
    auto take = [this](const auto* row) {
        if (!row) return;
        name = row->name;
        level = row->level;
    };
    const bool ofAlliances = type == 2 || type == 3;
    if (ofAlliances)
        take(Services::Cache->WowAllianceBuildingInfoList[tileid]);
    else
        take(Services::Cache->WowPersonalBuildingInfoList[tileid]);
}

std::string ReportPlace::text() const {
    return name.empty() ? tr("Wow3ReportItem.unknown") : name + "[FFFF00]Lv." + std::to_string(level) + "[-]";
}

ReportHeader reportHeader(int type, int grab) {
    using enum ReportHeader;
    switch (type) {
    case 2: return grab == 1 ? Opponent : Place;
    case 3: return Place;
    case 4:
    case 5:
    case 6:
    case 12: return Opponent;
    default: return grab == 1 ? Opponent : grab == 0 ? Place : Nothing;
    }
}

std::string reportLink(const Army::ReportDetail& report) {
    auto* country = Services::Cache->WowCityMapList[Services::Data->of<WorldWarData>().city];
    const ReportPlace place(report);
    const std::string unknown = tr("Wow3ReportItem.unknown");
    return "[url=" + tr("Wow3ReportPanel.share", report.id, plain(Services::Data->role->role_name.get()),
                         country ? country->name : unknown, place.name.empty() ? unknown : place.name, report.x,
                         report.y);
}

// --- the outcome ---

namespace {

enum Kind { City, Gate, Built, Met, Land }; // the object of the report; cities and gates are buildings of alliances

Kind kindOf(int type) {
    switch (type) {
    case 2: return City;
    case 3: return Gate;
    case 5:
    case 6: return Built;
    case 4:
    case 12: return Met;
    default: return Land;
    }
}

enum Case {
    Goes,    // the attacker marches on: more fights followed
    Failed,  // the attacker did not win
    Won,     // the attacker won
    Taken,   // the place has a new holder
    Stands,  // the guards are beaten, but the walls still hold
    NoRoom,  // the same, but the attacker has no room for more land
    NoRoom2, // the same for places without walls
    Else,
};

struct Sentence {
    Kind kind;
    int grab; // -1: any
    Case when;
    std::string_view added, result; // the number of the text, and its values
};

// The values of a sentence: N and L are name and level of the place, D is the defender, X and Y are the tile, U is the
// remaining strength of the walls. The first matching row is used.
constexpr int any = -1, ofGuards = 0, ofPlayer = 1;
constexpr Sentence sentences[] = {
    {City, any, Goes, "", "3 NL"},
    {City, any, Failed, "", "5 "},
    {City, any, Taken, "13 NL", "1 NL"},
    {City, any, Stands, "11 NLU", "2 NL"},
    {City, any, NoRoom, "12 NL", "2 NL"},

    {Gate, any, Goes, "", "3.2 NL"},
    {Gate, ofPlayer, Failed, "", "5 "},
    {Gate, ofPlayer, Taken, "21 DNL", "22 DNL"},
    {Gate, ofPlayer, Stands, "19 DNLU", "23 DNL"},
    {Gate, ofPlayer, NoRoom, "20 DNL", "23 DNL"},
    {Gate, ofGuards, Failed, "", "5 "},
    {Gate, ofGuards, Taken, "16 NL", "17 NL"},
    {Gate, ofGuards, Stands, "14 NLU", "18 NL"},
    {Gate, ofGuards, NoRoom, "15 NL", "18 NL"},

    {Built, any, Goes, "", "24 DXY"},
    {Built, any, Failed, "", "5 DXY"},
    {Built, any, Taken, "28 D", "29 DXY"},
    {Built, any, Stands, "26 DU", "25 DXY"},
    {Built, any, NoRoom, "27 D", "25 DXY"},

    {Met, any, Goes, "", "32 "},
    {Met, any, Failed, "", "30 D"},
    {Met, any, Won, "", "31 D"},

    {Land, ofPlayer, Goes, "", "4 DXY"},
    {Land, ofPlayer, Failed, "", "5 DXY"},
    {Land, ofPlayer, Taken, "9 D", "10 DXY"},
    {Land, ofPlayer, Stands, "7 DU", "6 DXY"},
    {Land, ofPlayer, NoRoom, "8 D", "6 DXY"},
    {Land, ofGuards, Goes, "", "3 NL"},
    {Land, ofGuards, Taken, "", "1 NL"},
    {Land, ofGuards, NoRoom2, "", "2 NL"},
    {Land, ofGuards, Else, "", "2 NL"},
};

bool fits(Case when, const Army::ReportDetail& report, bool last) {
    const bool beaten = last && report.hold == 0; // beaten, but not taken
    switch (when) {
    case Goes: return !last;
    case Failed: return last && report.win != 0;
    case Won: return last && report.win == 0;
    case Taken: return last && report.hold == 1;
    case Stands: return beaten && report.durable != 0;
    case NoRoom: return beaten && report.durable == 0 && report.limited == 1;
    case NoRoom2: return last && report.limited == 1 && report.win == 0;
    case Else: return last;
    }
    return false;
}

std::string say(std::string_view what, const Army::ReportDetail& report, const Army::ReportTroop& defender) {
    if (what.empty()) return "";
    const ReportPlace place(report);
    const size_t cut = what.find(' ');
    std::vector<std::string> values;
    for (char letter : what.substr(cut + 1))
        values.push_back(letter == 'N'   ? place.name
                         : letter == 'L' ? std::to_string(place.level)
                         : letter == 'D' ? HeroConstants::getHeroName(plain(defender.name), defender.quality)
                         : letter == 'X' ? std::to_string(report.x)
                         : letter == 'Y' ? std::to_string(report.y)
                                         : std::to_string(report.durable));
    return fill(tr(panel + ("resultTxt." + std::string(what.substr(0, cut)))), values);
}

} // namespace

ReportOutcome reportOutcome(const Army::ReportDetail& report, size_t fight) {
    if (fight >= report.list.size()) return {};
    const bool last = fight + 1 == report.list.size();
    const Kind kind = kindOf(report.type);
    for (auto& one : sentences) {
        if (one.kind != kind || (one.grab != any && one.grab != report.grab) || !fits(one.when, report, last)) continue;
        auto& defender = report.list[fight].defender;
        const std::string before = one.when == NoRoom2 ? tr(panel + std::string("noRoom")) : "";
        return {say(one.added, report, defender), before + say(one.result, report, defender)};
    }
    return {};
}
