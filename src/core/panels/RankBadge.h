// A place in a ranking: medals for the first three, the number for the others.
//   Field<RankBadge> rankTxt{this, "rankTxt"};      rankTxt->show(info.rank);
//   rankTxt->show(row.start_rank, row.end_rank);    // several places: 4-20
//   lightRow(node(), info.uid == Data->role->uid);  // the player's own row
#pragma once
#include "engine/widgets/Widgets.h"

class RankBadge : public Label {
public:
    void show(int rank) { show(rank, rank); } // 0: not in the ranking
    void show(int from, int to);
    void draw(Canvas&) override;
    Visual* copy() const override;

private:
    std::string medal() const; // name of the picture; empty: no medal
    int rank_ = 0;
};

void lightRow(Node& row, bool on);
