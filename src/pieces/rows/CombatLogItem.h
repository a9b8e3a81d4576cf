// A row of a log of fights: who it was against, how it went, and a button that plays it again.
//   Field<DynamicScrollView<CombatLogItem>> list{this, "list"};
//   list->fill(logs);                        // std::vector<CombatLog>
// A log that tells more derives from it, as the arena's does.
#pragma once
#include "core/panels/BaseBehaviour.h"

struct CombatLog {              // as the server describes it
    std::string combatid, type; // type: the kind of fight, in words
    int win = 0;                // 1: the player whose log this is won
    int time = 0;
    std::string uid, role_name; // of the other one, as all that follows
    int level = 0;
    std::string mod;
    int quality = 0;
    std::string league;
};
BOOST_DESCRIBE_STRUCT(CombatLog, (), (combatid, type, win, time, uid, role_name, level, mod, quality, league))

class CombatLogItem : public BaseBehaviour {
public:
    Field<Sprite> winImg{this, "winImg"}, icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"}, typeTxt{this, "typeTxt"},
        timeTxt{this, "timeTxt"};
    Field<Button> replayBtn{this, "replayBtn"};
    void show(const CombatLog& log);
};
