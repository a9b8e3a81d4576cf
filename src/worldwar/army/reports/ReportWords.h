// What a battle report of the world war says, wherever it is read: where the fight was, and how it ended. Which words
// fit goes by the type of the report: 2 and 3 are about buildings of alliances, 5 and 6 about what a player has built,
// 4 and 12 about troops that met; all others are about land.
//
//   posTxt->set(ReportPlace(report).text());                    // 金穗田 Lv.5
//   const auto [added, result] = reportOutcome(detail, fight);  // the fights are counted from 0
#pragma once
#include "worldwar/army/WorldWarArmyData.h"

enum Win { AttackerWon, DefenderWon, NobodyWon };
bool own(const WorldWarArmyData::ReportTroop& troop); // the player leads it

struct ReportPlace {
    std::string name; // empty: the place is not known
    int level = 0;
    ReportPlace(int type, int tileid);
    template <class Report> explicit ReportPlace(const Report& report) : ReportPlace(report.type, report.tileid) {}
    std::string text() const;
};

// How a row of the list calls what was attacked.
enum class ReportHeader { Opponent, Place, Nothing };
ReportHeader reportHeader(int type, int grab);

struct ReportOutcome {
    std::string added;  // behind the line that tells who attacked where
    std::string result; // both are empty when no sentence fits
};
ReportOutcome reportOutcome(const WorldWarArmyData::ReportDetail& report, size_t fight);

// The line for the chat. A tap there opens the report.
std::string reportLink(const WorldWarArmyData::ReportDetail& report);
