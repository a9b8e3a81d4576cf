#include "items/older/BagDetailPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/records/Items.h"

void SellPanel::onCreate() {
    picker->onChange = {this, &SellPanel::showPrice};
    okBtn->onClick = {this, [this] {
                          Socket->Ask(CMD.RoleItem_sell, {{"id", info_->id}, {"num", picker->count()}},
                              {this, &SellPanel::goOn});
                      }};
}

void SellPanel::show(const ItemPtr& item) {
    info_ = item;
    title->set(item->title());
    picker->show(item->num, item->num);
    showPrice();
    setActive(true);
}

void SellPanel::goOn(const Message&) { // with what is left
    auto left = Data->bag->itemList.find(info_->id);
    left == Data->bag->itemList.end() ? setActive(false) : show(left->second);
}

void SellPanel::showPrice() {
    sellPrice->set(tr("SellPanel.sellPrice", StringUtil::format(picker->count() * info_->baseInfo->sell_price)));
}

void BagDetailPanel::onCreate() {
    megyBtn->onClick = {this, [this] {
                            Tip->show(tr("BagDetailPanel.Tip1"));
                            setActive(false);
                        }};
    sellBtn->onClick = {this, [this] {
                            if (!info_->baseInfo->can_sell) return Tip->show(tr("BagDetailPanel.Tip2"));
                            sellPanel->show(info_);
                        }};
}

void BagDetailPanel::show(const ItemPtr& item) {
    info_ = item;
    auto& row = *item->baseInfo;
    box->show(*item);
    TitleTxt->set(item->title());
    DescTxt->set(row.desc);
    CountTxt->set(tr("BagDetailItem.countTxt", StringUtil::formatCount(item->num)));
    PriceTxt->set(tr("BagDetailPanel.PriceTxt", StringUtil::format(row.sell_price)));
    setActive(true);
}
