// The words of a battle report in the world war: the place of the fight and its outcome. They depend on the type of the
// report: 2 and 3 are about buildings of alliances, 5 and 6 about buildings of players, 4 and 12 about troops that
// met; all others are about land.
//
//   posTxt->set(ReportPlace(report).text());                    // 金穗田 Lv.5
//   const auto [added, result] = reportOutcome(detail, fight);  // fights are counted from 0
#pragma once
#include "worldwar/army/WorldWarArmyData.h"

enum Win { AttackerWon, DefenderWon, NobodyWon };
bool own(const WorldWarArmyData::ReportTroop& troop); // true: the player leads this troop

struct ReportPlace {
    std::string name; // empty: unknown place
    int level = 0;
    ReportPlace(int type, int tileid);
    template <class Report> explicit ReportPlace(const Report& report) : ReportPlace(report.type, report.tileid) {}
    std::string text() const;
};

// The name of the attacked place in a row of the list.
enum class ReportHeader { Opponent, Place, Nothing };
ReportHeader reportHeader(int type, int grab);

struct ReportOutcome {
    std::string added;  // follows the line that names attacker and place
    std::string result; // both are empty if no sentence fits
};
ReportOutcome reportOutcome(const WorldWarArmyData::ReportDetail& report, size_t fight);

// The link for the chat; a tap on it opens the report.
std::string reportLink(const WorldWarArmyData::ReportDetail& report);
