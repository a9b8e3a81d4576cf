#include "core/panels/RankBadge.h"
#include "core/tools/Texts.h"
#include "engine/draw/Canvas.h"

void lightRow(Node& row, bool on) {
    row.dress.look = on ? "paperGold" : "paper";
    row.dress.fixed = on;
    row.touch();
}

void RankBadge::show(int from, int to) {
    rank_ = from == to ? from : 0;
    Dress& dress = node().dress;
    dress.hint = "emblem";
    dress.fixed = !medal().empty();
    if (dress.fixed) dress.look.clear();
    std::string places = std::to_string(from) + (from == to ? "" : "-" + std::to_string(to));
    set(from > 0 ? places : tr("RankBadge.none"));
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
