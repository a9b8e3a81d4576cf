// The rewards of a ranking, for groups of places: 1, 2, 3, 4-20. The player's group is lit. A window that is only about
// them has RankRewards instead.
//   Field<DynamicScrollView<RankRewardItem>> list{this, "list"};
//   bands.push_back({row.start_rank, row.end_rank, row.res});       // std::vector<RankBand>
//   list->fill(bands, Data->of<ArenaData>().rank.get());            // the player's place; 0: none
#pragma once
#include "core/panels/RankBadge.h"
#include "pieces/forward.h"

struct RankBand {
    int from = 0, to = 0; // both inclusive
    std::string res;      // a reward text
};

class RankRewardItem : public BaseBehaviour {
public:
    Field<RankBadge> rankTxt{this, "rankTxt"};
    Field<ItemGrid> rewards{this, "rewards"};
    void show(const RankBand& band, int place);
    bool holds(int place) const { return from_ <= place && place <= to_; }

private:
    int from_ = 0, to_ = 0;
};
