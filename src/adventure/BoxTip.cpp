#include "adventure/BoxTip.h"
#include "adventure/AdventureData.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "data/records/Menus.h"
#include "pieces/ItemBox.h"
#include <algorithm>

void BoxTip::onCreate() {
    hero->set("helmet");
    equip->set("armour");
    exp->set("exp_star");
}

void BoxTip::show() {
    auto* now = Data->adventure->nowMain;
    auto kinds = StringUtil::Split(now ? now->box_des : "", ',');
    tipBtn->setActive(now && !now->box_des.empty());
    for (auto& [icon, kind] : {std::pair(&hero, "hero"), {&equip, "equip"}, {&exp, "exp"}})
        (*icon)->setActive(std::ranges::find(kinds, kind) != kinds.end());
    grid->reposition();
}

void BoxTipPanel::onCreate() {
    closeBtn->onClick = {this, [this] { setActive(false); }};
}

void BoxTipPanel::show() {
    setActive(true);
    if (auto* now = Data->adventure->nowMain) showItem(now->box_item);
}

void BoxTipPanel::showItem(const std::string& resStr) {
    if (resStr.empty()) return;
    auto items = ResInfo::str2itemList(resStr);
    for (size_t i = 0; i < itemList.size(); ++i) {
        bool there = i < items.size();
        itemList[i].setActive(there);
        labelList[i].set(there ? ItemConstants::getColorNameByQuality(items[i]) : "");
        if (there) itemList[i].show(items[i]);
    }
}
