#include "items/merge/MergyGuidePanel.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"

void MergyGuidePanel::show(std::string_view ids) {
    std::vector<act_guide> ways;
    for (auto& id : StringUtil::Split(ids, ','))
        if (auto* row = Cache->ActGuideList[toNumber(id)]) ways.push_back(*row);
    setActive(true);
    scrollView->fill(ways);
}
