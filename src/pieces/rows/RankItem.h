// A row of a ranking: place, head or figure, name, and the value that counts. The player's own row is lit.
//   Field<LoopScrollView<RankItem>> list{this, "list"};
//   rows.push_back({p.rank, p.uid, p.role_name, p.mod, p.quality, tr("ArenaRankPanel.cpi", p.cpi)});  // RankRow
//   list->fill(rows);
// Rows with buttons derive from it.
#pragma once
#include "core/panels/RankBadge.h"
#include "pieces/people/HeroBox.h"

struct RankRow {
    int rank = 0;
    std::string uid, name, model;
    int quality = 0;
    std::string value;
};

class RankItem : public BaseBehaviour {
public:
    Field<RankBadge> rankTxt{this, "rankTxt"};
    Field<HeroBox> hero{this, "hero"};
    Field<Label> nameTxt{this, "nameTxt"}, valueTxt{this, "valueTxt"};
    void show(const RankRow& row, HeroBox::Part part = HeroBox::Head);
};
