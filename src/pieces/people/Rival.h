// An opponent: the figure on a pedestal with name, combat power and rank, if there is one. Used by the friendship
// challenge, the arena and the ladder.
//
//   Field<Rival> rival{this, "rival"};      rival->show({.mod = p.mod, .name = p.role_name, .quality = p.quality,
//                                                        .cpi = p.cpi, .rank = p.rank});
//   rival->floor->set("drum2");             the pedestal: 1 marble, 2 plain rock, 3 gold
//   "rival#": {"places": [[-206, 90], [0, 90]], "size": [190, 230]}      in a layout; everything is scaled together
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

struct RivalInfo {
    std::string mod, name;
    int quality = 0;
    int64_t cpi = 0;
    int rank = 0; // 0: not shown
};

class Rival : public BaseBehaviour {
public:
    Field<Sprite> floor{this, "floor"};
    Field<BaseAvatar> Avatar{this, "Avatar"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, cpiTxt{this, "cpiTxt"};
    Field<Label> rankTxt{this, "rankTxt", Hidden};
    void show(const RivalInfo& who);
};
