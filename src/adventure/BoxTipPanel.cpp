#include "adventure/BoxTipPanel.h"
#include "adventure/AdventureData.h"
#include "core/models/DataManager.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "data/records/Menus.h"
#include "pieces/ItemBox.h"

void BoxTipPanel::show() {
    setActive(true);
    if (auto* now = Data->of<AdventureData>().nowMain) showItem(now->box_item);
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
