#include "recruit/CallData.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/Record.h"

void CallData::drawn(const CallStartInfo& info) {
    bool tickets = info.type == 1;
    (tickets ? freenum_1 : freenum_2).update(info.freenum);
    (tickets ? ensure_1 : ensure_2).update(info.ensure);
    if (!tickets) (info.batch == 1 ? num_2_10 : num_2_1).update(info.num);
    if (info.expire) expire.update(info.expire);
}

void CallData::exchanged(int allNum) {
    all_num.update(allNum);
    if (all == 0 && allNum >= everybodyNeeds()) all.update(1);
}

int CallData::everybodyNeeds() { return Cache->number("summon_everyone_req_num"); }

int CallData::bestQuality(int pool) {
    return qualityOn(Data->role->server_day, Cache->setting("summon_desc_" + std::to_string(pool)));
}

int CallData::qualityOn(int day, std::string_view days) {
    for (auto [end, quality] : pairsOf<int, int>(days))
        if (end > day) return quality;
    return 0;
}
