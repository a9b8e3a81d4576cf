// The boss hunt: a tower with a boss on each floor, seen without its front wall. The player fights on the next floor,
// looks at the others, or lets the climb go on automatically until a defeat.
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
    static constexpr int storeys = 8, middle = 4; // visible storeys; from below, the current floor's is the 4th

    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Label> rushTxt{this, "rushTxt"}, addTxt{this, "addTxt"}; // the faction's record; its bonus

    Field<Moves> tower{this, "tower"};
    Fields<Sprite> storey{this, "tower/storey#", storeys};
    Fields<Label> floorTxt{this, "tower/storey#/floorTxt", storeys};
    Field<BaseAvatar> above{this, "tower/above", Hidden}; // the boss of the next floor, in the dark
    Field<BaseAvatar> avatar{this, "tower/avatar"}, hero{this, "tower/hero"};
    Field<Moves> winSign{this, "tower/winSign", Hidden}, loseSign{this, "tower/loseSign", Hidden};
    Field<Label> nameTxt{this, "tower/nameTxt"}, cpiTxt{this, "tower/cpiTxt"}, rankTxt{this, "tower/rankTxt"};
    Field<Button> leftBtn{this, "leftBtn"}, rightBtn{this, "rightBtn"}; // one floor down, one floor up

    Field<GiftLine> grid{this, "grid"};
    Field<Button> attackBtn{this, "attackBtn"}, autoBtn{this, "autoBtn"};
    Field<Button> black{this, "black", Hidden}; // covers all during an automatic climb; a tap ends it after this floor

    void show();
    void comeBack(); // the faction is visible again, perhaps after a fight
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

    int _nowId = 1;      // the floor shown
    bool asked_ = false; // an attack is under way
    bool halts_ = false; // the automatic climb ends after this floor
    int told_ = 0;       // the next floor to fight on, when it was last shown
    AutoRun run{this, {this, &LeagueHunterPanel::next}, {this, &LeagueHunterPanel::ended}};
    Replies replies{this, {{CMD.League_getinfo, {this, &LeagueHunterPanel::onInfo}}}};
};
