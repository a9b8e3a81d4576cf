// The result of a fight. Winners walk to the front by daylight; after a defeat it stays night. It runs in real time.
#pragma once
#include "battle/BattleData.h"
#include "battle/BattleLoot.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/forward.h"
#include <bitset>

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
    Field<Label> adviceTxt{this, "lose/adviceTxt", Hidden}; // what was missing; until the guide opens, what to do
    Field<Button> replayBtn{this, "replayBtn"}, guideBtn{this, "guideBtn"}, endBtn{this, "endBtn"};
    Field<Label> endTxt{this, "endBtn/endTxt"};
    Field<BattleLoot> loot{this, "loot", Hidden};
    Field<Moves> moves{this, ""};

    // place: the picture of the ground. won: the loot as a reward text, or empty. guide: offers help to get stronger.
    void showWin(const std::string& place, const BattleArmy& army, const BattleData::End& end, const std::string& won);
    void showLose(const std::string& place, const BattleArmy& army, bool guide);

private:
    static std::vector<BattleAvatar*> order(const BattleArmy& army, int first); // first, then the others by place
    void offerHelp(bool on);
    void cheer();
    void sigh();
    void gather(const BattleArmy& army, const BattleData::End& end, bool aroundLoot);
    bool raises_ = true;     // the middle figure lifts its weapon; false for a lance, which would hit the neighbour
    std::bitset<15> fallen_; // winners who were beaten before the end: they are still dizzy
};
