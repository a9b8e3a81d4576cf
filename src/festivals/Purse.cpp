#include "festivals/Purse.h"
#include "core/tools/StringUtil.h"
#include "data/ItemInfo.h"
#include "data/records/Items.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "pieces/PriceTag.h"

void Purse::show(std::string key) {
    key_ = std::move(key);
    held_ = -1;
    onUpdate();
}

void Purse::onUpdate() {
    const int64_t held = key_.empty() ? 0 : heldOf(key_);
    const int64_t gain = held_ < 0 ? 0 : held - held_;
    if (held == held_ || (gain > 0 && main->revealing())) return;
    held_ = held;
    set(StringUtil::formatCount(held));
    auto item = ItemInfo::createItemInfoByBaseId(key_, 1);
    if (gain > 0 && source && item.baseInfo) main->role->fly(item.baseInfo->icon, gain, node(), source.get());
}
