// The field after a fight of the world war, with both armies: daylight falls on the winner's side. Heroes with soldiers
// left are standing, the others lie, sit or run. The attacker is on the left.
//
//   field->show(report, fight, ReportField::Comes);   // the daylight moves to the winner, the beaten fall
//   field->finish();                                  // after a tap: shows the end of the animation at once
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/army/WorldWarArmyData.h"

// The outcome, written over one side.
class ReportMark : public BaseBehaviour {
public:
    Field<Sprite> light{this, "light", Hidden}; // a laurel around the word
    Field<Label> wordTxt{this, "wordTxt"};
    Field<Moves> moves{this, ""};
    enum Outcome { Won, Lost, Tied };
    void show(Outcome outcome, bool own);
};

class ReportField : public BaseBehaviour {
public:
    static constexpr int places = 5; // on each side
    Field<Sprite> ground{this, "ground"}, place{this, "place"};
    Field<Sprite> banner{this, "banner", Hidden};     // the player's flag, after taking or holding the place
    Field<Sprite> standard{this, "standard", Hidden}; // the loser's flag
    Fields<BaseAvatar> attacker{this, "attacker#", places, Hidden}, defender{this, "defender#", places, Hidden};
    Field<ReportMark> attackSp{this, "attackSp"}, defendSp{this, "defendSp"};

    static constexpr int untold = 3;    // in place of who has won: the report tells of no fight
    static constexpr float calm = .25f; // seconds of grey dawn at the beginning
    enum How { Comes, Changes };        // Comes: the report opens; Changes: another fight of it is chosen
    void show(const WorldWarArmyData::ReportDetail& report, const WorldWarArmyData::ReportDetailList& fight, How how);
    void showEmpty(const WorldWarArmyData::ReportDetail& report); // for reports without any troops
    void finish();
    static void prepare(Process& process, int win, Handler<> done = {}); // paints the ground before the report arrives

private:
    struct Beaten {
        BaseAvatar* who;
        size_t place;
    };
    void line(Fields<BaseAvatar>& row, const WorldWarArmyData::ReportTroop& troop, bool left, int win);
    void showPlace(const WorldWarArmyData::ReportDetail& report, Color light);
    void showMarks(const WorldWarArmyData::ReportDetail& report, const WorldWarArmyData::ReportDetailList& fight);
    void cheer(int win);
    void begin(const WorldWarArmyData::ReportDetailList& fight);
    void fall();
    static void lay(const Beaten& one);
    std::vector<Beaten> beaten_; // figures that have yet to fall
    Field<Moves> light_{this, "ground"}, falls_{this, "place"};
};
