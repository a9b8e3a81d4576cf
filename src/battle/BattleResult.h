// How a fight ended. Those who won walk to the front of the same road, by daylight; after a defeat it stays night.
// All of it runs in real time.
#pragma once
#include "battle/BattleLoot.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/forward.h"

class BattleArmy;
class BattleAvatar;

class BattleResult : public BaseBehaviour {
public:
    Field<Sprite> ground{this, "ground"};
    Field<Sprite> flag{this, "flag"};
    Fields<BaseAvatar> winners{this, "winner#", 15, Hidden};
    Field<Node> win{this, "win", Hidden}, lose{this, "lose", Hidden};
    Field<Sprite> wreath{this, "win/wreath"}, winStar{this, "win/winStar"};
    Field<Label> winTxt{this, "win/winTxt"}, loseTxt{this, "lose/loseTxt"};
    Field<Label> adviceTxt{this, "lose/adviceTxt", Hidden}; // for newcomers, before the guide opens
    Field<Button> replayBtn{this, "replayBtn"}, guideBtn{this, "guideBtn"}, endBtn{this, "endBtn"};
    Field<Label> endTxt{this, "endBtn/endTxt"};
    Field<BattleLoot> loot{this, "loot", Hidden};
    Field<Moves> moves{this, ""};

    // place: the picture of the ground; last: who struck last, if it was one of them; guide: there is help for whoever
    // wants to get stronger; won: a reward text, empty if nothing lies there
    void showWin(const std::string& place, const BattleArmy& army, int last, const std::string& won);
    void showLose(const std::string& place, const BattleArmy& army, bool guide);

private:
    static std::vector<BattleAvatar*> order(const BattleArmy& army, int first); // then by their places
    static void place(BaseAvatar& who, const std::string& model, Vec2 feet, float high);
    void cheer();
    void sigh();
    void gather(const BattleArmy& army, int last, bool aroundLoot);
    bool raises_ = true; // what whoever stands in the middle holds; a lance would hit the neighbour
};
