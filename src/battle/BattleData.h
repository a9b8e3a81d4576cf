// The fight report that is being played, and where each type of fight leads back to.
#pragma once
#include "core/models/BaseData.h"
#include "data/Fight.h"

class BattleData : public BaseData {
public:
    Property<int> winner{this, "winner"}; // 0: the left side
    Property<int> type{this, "type"};     // a Fight::Type

    // told the winner
    void addBattleCallback(Fight::Type ftype, Handler<int> callback) { handler[ftype].push_back(std::move(callback)); }
    void removeAllBattleCallBack() { handler.clear(); }
    void showCallBack() const; // the player leaves the fight

private:
    std::map<int, std::vector<Handler<int>>> handler;
};
