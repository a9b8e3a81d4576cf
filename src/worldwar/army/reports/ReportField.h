// The field after a fight of the world war, with all who were there: day lies on the side that has won. Whoever still
// has soldiers stands, the others lie, sit or run. The attacker is on the left.
//
//   field->show(report, fight, ReportField::Comes);   // the light goes over to the winner, the beaten fall
//   field->finish();                                  // a tap: all is as it ends
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/army/WorldWarArmyData.h"

// The word over one side.
class ReportMark : public BaseBehaviour {
public:
    Field<Sprite> light{this, "light", Hidden}; // laurel around it
    Field<Label> wordTxt{this, "wordTxt"};
    Field<Moves> moves{this, ""};
    enum Outcome { Won, Lost, Tied };
    void show(Outcome outcome, bool own);
};

class ReportField : public BaseBehaviour {
public:
    static constexpr int places = 5; // on each side
    Field<Sprite> ground{this, "ground"}, place{this, "place"};
    Field<Sprite> banner{this, "banner", Hidden};     // of the player, who has taken or held the place
    Field<Sprite> standard{this, "standard", Hidden}; // of who has lost
    Fields<BaseAvatar> attacker{this, "attacker#", places, Hidden}, defender{this, "defender#", places, Hidden};
    Field<ReportMark> attackSp{this, "attackSp"}, defendSp{this, "defendSp"};

    static constexpr float calm = .25f; // at first all stand in the grey of dawn
    enum How { Comes, Changes };        // with the report; when another fight of it is chosen
    void show(const WorldWarArmyData::ReportDetail& report, const WorldWarArmyData::ReportDetailList& fight, How how);
    void showEmpty(const WorldWarArmyData::ReportDetail& report); // nobody knows who was there
    void finish();
    static void prepare(Process& process, int win, Handler<> done = {}); // the ground, while the answer is on its way

private:
    struct Beaten {
        BaseAvatar* who;
        size_t place;
    };
    void line(Fields<BaseAvatar>& row, const WorldWarArmyData::ReportTroop& troop, bool left, int win);
    void showPlace(const WorldWarArmyData::ReportDetail& report);
    void showMarks(const WorldWarArmyData::ReportDetail& report, const WorldWarArmyData::ReportDetailList& fight);
    void cheer(int win);
    void begin(const WorldWarArmyData::ReportDetailList& fight);
    void fall();
    static void lay(const Beaten& one);
    std::vector<Beaten> beaten_; // still on their feet
    Field<Moves> light_{this, "ground"}, falls_{this, "place"};
};
