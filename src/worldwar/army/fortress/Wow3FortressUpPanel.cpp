#include "worldwar/army/fortress/Wow3FortressUpPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "worldwar/army/WorldArmyTables.h"
#include "worldwar/army/WorldWarArmyData.h"
#include "worldwar/army/fortress/Fortress.h"

std::string FortressCost::show(std::string_view cost, Deed deed) {
    const auto& role = *Data->role;
    const struct {
        std::string_view key;
        int64_t held;
        Label& label;
    } all[] = {{"wood", role.wood, *woodMsgTxt}, {"rock", role.rock, *stoneMsgTxt}, {"iron", role.iron, *ironMsgTxt},
        {"food", role.food, *cerealsMsgTxt}};
    std::string lacks;
    cerealsMsgTxt->setActive(deed == Founds);
    for (auto& one : all) {
        if (deed == Raises && &one.label == &*cerealsMsgTxt) continue;
        int64_t needed = 0;
        for (auto& part : ResInfo::str2list(cost))
            if (part.key == one.key) needed += part.num;
        if (one.held < needed && lacks.empty())
            lacks = tr("GameSocket.Instance1", tr("Resource." + std::string(one.key)));
        one.label.set(StringUtil::ofNeeded(one.held, needed));
    }
    return lacks;
}

void Wow3FortressUpPanel::onCreate() {
    upBtn->onClick = {this, [this] {
                          const auto& fort = Data->of<WorldWarArmyData>().base(fortress);
                          Socket->Ask(CMD.WorldWar_upfortress, {{"x", fort.x}, {"y", fort.y}});
                      }};
}

void Wow3FortressUpPanel::show() {
    setActive(true);
    const int level = Data->of<WorldWarArmyData>().base(fortress).level;
    auto& levels = Cache->of<WorldArmyTables>().WowFortressLevelList;
    auto* now = levels[std::min(level, Fortress::highest)];
    auto* next = level < Fortress::highest ? levels[level + 1] : nullptr;
    troopCurrentTxt->set(std::to_string(now ? now->value1 : 0));
    troopNextTxt->set(next ? std::to_string(next->value1) : "MAX");
    durCurrentTxt->set("+" + std::to_string(now ? now->value2 : 0));
    durNextTxt->set(next ? "+" + std::to_string(next->value2) : "MAX");
    timeTxt->set(StringUtil::timeFormat(next ? next->cd : 0, true));
    const std::string lacks = cost->show(next ? next->cost : "", FortressCost::Raises);
    upBtn->enable(next && lacks.empty(), next ? lacks : tr("Wow3FortressUpPanel.highest"));
}
