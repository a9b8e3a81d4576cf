#include "promotions/PromotionData.h"

PromotionData::PromotionData() = default;
PromotionData::~PromotionData() = default;

void PromotionData::initActGoblin(Json data) {
    actgoblin = {data["num"].number(), data["buy"].number(), {}};
    for (auto& [id, there] : data["list"].members())
        actgoblin.list.push_back({toNumber(id), Json(there).text() == "1"});
}

PromotionData::CardCollectCardInfo::Piece PromotionData::CardCollectCardInfo::piece(int which) const {
    if (which == 0) return daily == 1 ? Taken : Today;
    if (list.contains(std::to_string(which))) return Taken;
    return which < day ? Missed : which == day ? Today : Later;
}

int PromotionData::CardCollectCardInfo::taken() const {
    int pieces = 0;
    for (int which = 1; which <= 7; ++which)
        pieces += piece(which) == Taken;
    return pieces;
}
