#include "worldwar/army/troops/Wow3FortressUpPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "worldwar/army/WorldArmyTables.h"
#include "worldwar/army/WorldWarArmyData.h"

void Wow3FortressUpPanel::onCreate() {
    upBtn->onClick = {this, [] {
                          if (const auto& fort = Data->worldWarArmy->fort)
                              Socket->Ask(CMD.WorldWar_upfortress, {{"x", fort->x}, {"y", fort->y}});
                      }};
}

void Wow3FortressUpPanel::show() {
    setActive(true);
    const int level = Data->worldWarArmy->fort ? Data->worldWarArmy->fort->level : 0;
    auto& levels = Cache->of<WorldArmyTables>().WowFortressLevelList;
    auto* now = levels[level];
    auto* next = level < Highest ? levels[level + 1] : nullptr;
    auto compare = [](Label& label, const char* key, const std::string& value) { label.set(tr(key, value)); };
    compare(*troopCurrentTxt, "Wow3FortressUpPanel.troopTxt", now ? std::to_string(now->value1) : "0");
    compare(*troopNextTxt, "Wow3FortressUpPanel.next", next ? std::to_string(next->value1) : "MAX");
    compare(*durCurrentTxt, "Wow3FortressUpPanel.durTxt", "+" + std::to_string(now ? now->value2 : 0));
    compare(*durNextTxt, "Wow3FortressUpPanel.next", next ? "+" + std::to_string(next->value2) : "MAX");
    timeTxt->set(tr("Wow3FortressUpPanel.time", StringUtil::timeFormat(next ? next->cd : 0, true)));
    const bool enough = showCost(next ? next->cost : "");
    upBtn->enable(next && enough);
}

bool Wow3FortressUpPanel::showCost(std::string_view cost) {
    const auto& role = *Data->role;
    const struct {
        std::string_view key;
        int64_t held;
        Label& label;
    } all[] = {{"wood", role.wood, *woodMsgTxt}, {"iron", role.iron, *ironMsgTxt}, {"rock", role.rock, *stoneMsgTxt}};
    bool enough = true;
    for (auto& one : all) {
        int64_t needed = 0;
        for (auto& part : ResInfo::str2list(cost))
            if (part.key == one.key) needed += part.num;
        enough &= one.held >= needed;
        one.label.set(tr("Wow3FortressUpPanel." + std::string(one.key), StringUtil::ofNeeded(one.held, needed)));
    }
    return enough;
}
