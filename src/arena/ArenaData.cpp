#include "arena/ArenaData.h"

void ArenaData::init(int fresh) {
    membersList = json2info<std::vector<PlayerInfo>>(JsonValue(boost::json::array(list->begin(), list->end())));
    if (!fresh) rewardInfo = reward->is_object() ? json2info<ArenaReward>(reward.get()) : ArenaReward();
}

void ArenaData::rewarded() {
    rewardInfo.done = 1;
    if (reward->is_object()) reward.edit().as_object()["done"] = 1;
}
