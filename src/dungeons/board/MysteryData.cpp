#include "dungeons/board/MysteryData.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/BaseBehaviour.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "items/BagData.h"
#include <cmath>

void MysteryData::init() {
    auto* floor = Cache->of<BoardTables>().DungeonList[id];
    if (!floor) CacheData::report("dungeon", "there is no floor " + std::to_string(id));
    now = floor ? *floor : dungeon();
    eventList.clear();
    for (auto& cell : list.get())
        eventList.push_back(decode(cell));
}

// Formats: "" an empty cell, "1:code" a stone, "2:event" the boss, "3:event" or "3:event:trigger:level" another event.
dungeon_event MysteryData::decode(const std::string& text) const {
    enum { BossCell = 2, EventCell = 3 };
    if (text.empty()) return {};
    auto fields = StringUtil::Split(text, ':');
    int kind = toNumber(fields[0]);
    if (fields.size() < 2) {
        CacheData::report("dungeon", "the cell \"" + text + "\" says nothing");
        return {};
    }
    if (kind != BossCell && kind != EventCell) return {.id = dungeon_event::Stone, .item = fields[1]};
    auto* row = Cache->of<BoardTables>().DungeonEventList[toNumber(fields[1])];
    if (!row) {
        CacheData::report("dungeon_event", "there is none for the cell \"" + text + "\"");
        return {};
    }
    dungeon_event event = *row;
    if (kind == BossCell) event.id = dungeon_event::Boss;
    if (kind == EventCell && fields.size() > 3) {
        event.trigger = toNumber(fields[2]);
        event.level = fields[3];
    }
    return event;
}

const dungeon_event& MysteryData::cell(int pos) const {
    return pos >= 0 && pos < int(eventList.size()) ? eventList[size_t(pos)] : nothing_;
}

std::string MysteryData::yieldOf(std::string_view stone) const {
    return stone == "1" ? now.stone_res_1 : stone == "2" ? now.stone_res_2 : stone == "3" ? now.stone_res_3 : "";
}

MysteryData::Pool MysteryData::pool() const {
    Pool pool;
    int recover = Cache->number("rich_num_recover_time"), left = expireTime - Data->role->now();
    int missing = left > 0 && recover > 0 ? int(std::ceil(float(left) / float(recover))) : 0;
    pool.dice = std::max(0, Cache->number("rich_default_num") - missing);
    if (missing) pool.left = left % recover;
    return pool;
}

int MysteryData::bonus() const { return Json(effect.get())["hp_per"].number(); }

const dungeon_play* MysteryData::nextDie() const { return Cache->of<BoardTables>().DungeonPlayList[payUsed + 1]; }

int MysteryData::bagDice() const { return int(Data->bag->getItemCount(Cache->setting("dungeon_dice_item"))); }

float MysteryData::progress(int pos) const {
    return total > 1 ? std::clamp(float(pos) / float(total - 1), 0.f, 1.f) : 1;
}
