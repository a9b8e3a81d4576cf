#include "core/panels/RankBadge.h"
#include "core/tools/Texts.h"
#include "engine/draw/Canvas.h"

void RankBadge::show(int rank) {
    rank_ = rank;
    Dress& dress = node().dress;
    dress.hint = "emblem";
    dress.fixed = !medal().empty();
    if (dress.fixed) dress.look.clear();
    set(rank > 0 ? std::to_string(rank) : tr("RankBadge.none"));
}

std::string RankBadge::medal() const { return rank_ >= 1 && rank_ <= 3 ? "rank" + std::to_string(rank_) : ""; }

void RankBadge::draw(Canvas& c) {
    if (medal().empty()) return Label::draw(c);
    c.sprite(medal(), node().size);
}

Visual* RankBadge::copy() const {
    auto* made = new RankBadge;
    made->like(*this);
    made->rank_ = rank_;
    return made;
}
