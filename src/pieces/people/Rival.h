// A player who stands somewhere to be met: the figure on its drum, name and combat power on it, and the place that they
// hold, where there is one. The friendship challenge, the arena and the ladder show their opponents so.
//
//   Field<Rival> rival{this, "rival"};      rival->show({.mod = p.mod, .name = p.role_name, .quality = p.quality,
//                                                        .cpi = p.cpi, .rank = p.rank});
//   rival->floor->set("drum2");             what they stand on: 1 marble, 2 plain rock, 3 gold
//   "rival#": {"places": [[-206, 90], [0, 90]], "size": [190, 230]}      in a layout; it grows and shrinks whole
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

struct RivalInfo {
    std::string mod, name;
    int quality = 0;
    int64_t cpi = 0;
    int rank = 0; // 0: none is shown
};

class Rival : public BaseBehaviour {
public:
    Field<Sprite> floor{this, "floor"};
    Field<BaseAvatar> Avatar{this, "Avatar"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, cpiTxt{this, "cpiTxt"};
    Field<Label> rankTxt{this, "rankTxt", Hidden};
    void show(const RivalInfo& who);
};
