// The boss hunt: a tower with a boss on each floor, seen from outside as if a wall were missing. The player fights on
// the next floor, looks at the others, or climbs by themselves until a defeat.
#pragma once
#include "core/panels/AutoRun.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/rows/GiftLine.h"

struct league_boss;

class LeagueHunterPanel : public BaseBehaviour {
public:
    static constexpr int storeys = 8, middle = 4; // that can be seen, from below; where the shown one is

    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Label> rushTxt{this, "rushTxt"}, addTxt{this, "addTxt"}; // the faction's record; what a floor adds

    Field<Moves> tower{this, "tower"};
    Fields<Sprite> storey{this, "tower/storey#", storeys};
    Fields<Label> floorTxt{this, "tower/storey#/floorTxt", storeys};
    Field<BaseAvatar> above{this, "tower/above", Hidden}; // who waits on the next floor, in the dark
    Field<BaseAvatar> avatar{this, "tower/avatar"}, hero{this, "tower/hero"};
    Field<Moves> winSign{this, "tower/winSign", Hidden}, loseSign{this, "tower/loseSign", Hidden};
    Field<Label> nameTxt{this, "tower/nameTxt"}, cpiTxt{this, "tower/cpiTxt"}, rankTxt{this, "tower/rankTxt"};
    Field<Button> leftBtn{this, "leftBtn"}, rightBtn{this, "rightBtn"}; // one floor down, one up

    Field<GiftLine> grid{this, "grid"};
    Field<Button> attackBtn{this, "attackBtn"}, autoBtn{this, "autoBtn"};
    Field<Button> black{this, "black", Hidden}; // covers all while the run goes on; a tap ends it after this floor

    void show();
    void comeBack(); // the faction is seen again, perhaps after a fight
    void onCreate() override;
    void onEnable() override;

    static std::string getEffectStr(const league_boss& floor);

private:
    void showMonster(int floor);
    void showTower();
    void showRecord(const league_boss& floor);
    void climb(int floor);
    void onInfo(const Message& msg);

    void attack();
    void askWhere();
    void fought(const Message& msg);
    void take(const Message& msg);
    void takeLate();
    void goOn();

    void begin();
    void next();
    void ran(const Message& msg);
    void wimMovie();
    void loseMovie();
    void award();
    void showNext();
    void hideAward();
    void ended();
    static void stamp(Moves& sign);

    int _nowId = 1;                         // the floor that is shown
    bool asked_ = false, seen_ = false;     // an attack is under way; its fight was seen
    std::shared_ptr<const Message> answer_; // which came before that
    bool halts_ = false;                    // the run, after this floor
    int told_ = 0;                          // the next floor, as the screen knows it
    AutoRun run{this, {this, &LeagueHunterPanel::next}, {this, &LeagueHunterPanel::ended}};
    Replies replies{this, {{CMD.League_getinfo, {this, &LeagueHunterPanel::onInfo}}}};
};
