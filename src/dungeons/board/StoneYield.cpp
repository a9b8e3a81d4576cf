#include "dungeons/board/StoneYield.h"
#include "core/tools/StringUtil.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"

StoneYield::StoneYield(std::string_view reward) : item(ResInfo::str2item(reward)) {
    if (!item) return;
    name = ItemConstants::getColorNameByQuality(*item);
    auto range = StringUtil::Split(item->prams, '-');
    least = item->prams.empty() ? std::to_string(item->num) : range.front();
    most = item->prams.empty() ? least : range.back();
}
