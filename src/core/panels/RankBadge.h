// A place in a ranking: medals for the first three, the number for the others.
//   Field<RankBadge> rankTxt{this, "rankTxt"};      rankTxt->show(info.rank);
#pragma once
#include "engine/widgets/Widgets.h"

class RankBadge : public Label {
public:
    void show(int rank); // 0: not in the ranking
    void draw(Canvas&) override;
    Visual* copy() const override;

private:
    std::string medal() const; // empty: none
    int rank_ = 0;
};
