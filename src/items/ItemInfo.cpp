#include "items/ItemInfo.h"
#include "data/ResourceManager.h"

void ItemInfo::initItem() {
    if (!Services::Res->hasCache) return;
    baseInfo = Services::Cache->ItemList[sysid];
    if (!baseInfo) Process::now().log.warning("sysid->" + sysid + "物品初始化错误！");
}

ItemInfo ItemInfo::createItemInfoByBaseId(std::string sysid, int64_t num) {
    ItemInfo item;
    item.sysid = std::move(sysid), item.num = num;
    item.initItem();
    return item;
}
