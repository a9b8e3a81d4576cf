#include "arena/ArenaData.h"

void ArenaData::init(int fresh) {
    membersList = json2info<PlayerInfo>(list.get());
    if (!fresh) rewardInfo = reward->is_object() ? json2info<ArenaReward>(reward.get()) : ArenaReward();
}

void ArenaData::rewarded() {
    rewardInfo.done = 1;
    if (reward->is_object()) reward.edit().as_object()["done"] = 1;
}
