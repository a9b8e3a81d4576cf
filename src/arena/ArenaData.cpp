#include "arena/ArenaData.h"
#include "core/models/DataManager.h"

void ArenaData::init(int fresh) {
    membersList = json2info<PlayerInfo>(list.get());
    if (!fresh) rewardInfo = reward->is_object() ? json2info<ArenaReward>(reward.get()) : ArenaReward();
}

void ArenaData::rewarded() {
    rewardInfo.done = 1;
    if (reward->is_object()) reward.edit().as_object()["done"] = 1;
}

ArenaData& arena::model() { return *Services::Data->arena; }
