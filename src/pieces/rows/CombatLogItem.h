// A row of a log of fights: opponent, result, and a button that shows the fight again.
//   Field<DynamicScrollView<CombatLogItem>> list{this, "list"};
//   list->fill(logs);                        // std::vector<CombatLog>
// Logs that show more derive from it, as the arena's does.
#pragma once
#include "core/panels/BaseBehaviour.h"

struct CombatLog {              // as the server describes it
    std::string combatid, type; // type: name of the kind of fight
    int win = 0;                // 1: the owner of the log has won
    int time = 0;
    std::string uid, role_name; // the opponent; so are all following members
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
