#include "battle/BattleData.h"

void BattleData::showCallBack() const {
    auto ways = handler.find(type);
    if (ways == handler.end()) ways = handler.find(Fight::Other);
    if (ways == handler.end()) return;
    for (auto all = ways->second; auto& way : all)
        way(winner); // a way back may change them
}
