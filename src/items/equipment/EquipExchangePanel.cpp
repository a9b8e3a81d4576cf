#include "items/equipment/EquipExchangePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "data/Prices.h"
#include "data/records/Items.h"
#include "hub/IndexMain.h"
#include "items/EquipData.h"
#include "items/ItemTables.h"
#include "items/ItemsHub.h"
#include "pieces/ItemBox.h"
#include "pieces/people/Comparison.h"

// --- an offer ---

void MergyEquipDetail::show(const MergyData::MergyItem& info) {
    ExchangeItem::show(panel_->offer(info));
    auto& piece = info.item_info;
    itemBox->show(piece, ItemBox::NoNumber);
    itemBox->openPress = false;
    itemBox->button->onClick = {this, [piece] { main->items->showEquipInfoPanel(piece); }};
    auto worn = Data->equip->weakestWorn(piece.baseInfo->equip_type).piece;
    scoreTxt->set(tr("MergyEquipDetail.scoreTxt", piece.cpi, gainText(piece.cpi - (worn ? worn->cpi : 0))));
}

// --- the shop ---

void EquipExchangePanel::onCreate() {
    soulSp->set("merge_token");
    mergyBtn->onClick = {this, &EquipExchangePanel::merge};
    freshBtn->onClick = {this, &EquipExchangePanel::refresh};
}

void EquipExchangePanel::onEnable() { show(); }

void EquipExchangePanel::follow(Bindings& bind) { bind(Data->role->merge_point, soulTxt, AtOnce); }

void EquipExchangePanel::onInfo(const Message& msg) {
    auto& merging = Data->of<MergyData>();
    merging.initData(msg.data());
    merging.init();
    show();
}

int EquipExchangePanel::free() const {
    return Cache->number("equip_exchange_free_num") - Data->of<MergyData>().flush_num;
}

int64_t EquipExchangePanel::price() const {
    return priceOf(Cache->of<ItemTables>().EquipRefreshPayList, 1 - std::min(free(), 0), &equip_exchange_refresh::gold);
}

void EquipExchangePanel::show() {
    list->update(Data->of<MergyData>().changeList);
    countTxt->set(free() >= 0 ? tr("EquipExchangePanel.countTxt1", free(), Cache->setting("equip_exchange_free_num"))
                              : tr("EquipExchangePanel.countTxt", price()));
}

void EquipExchangePanel::refresh() {
    Handler<> renew{this, [] { Socket->Ask(CMD.RoleMerge_flush); }};
    Subject times{this, [] { return Data->of<MergyData>().flush_num.get(); }};
    FreeOrPrice{free(), price()}.take(DiamondsTip::TavernFresh, "EquipExchangePanel.DiamondsDialog", renew, times);
}

void EquipExchangePanel::merge() {
    main->items->hideEquipExchangePanel();
    main->items->showMergePanel1(0);
}

Exchange EquipExchangePanel::offer(const MergyData::MergyItem& info) {
    return {
        .goods = "3:" + info.item_info.sysid + ":1",
        .price = "2:merge_point:" + std::to_string(info.price),
        .sold = info.status > 0,
        .name = info.item_info.title(),
        .desc = info.item_info.baseInfo->desc,
        .go = {this, [this, id = info.id] { exchange(id); }},
        .unchecked = true,
    };
}

void EquipExchangePanel::exchange(int id) {
    auto find = [id] {
        auto& offers = Data->of<MergyData>().changeList;
        auto offer = std::ranges::find(offers, id, &MergyData::MergyItem::id);
        return offer == offers.end() || offer->status > 0 ? nullptr : &*offer;
    };
    auto offered = [find] { // identifies the offer: it may be replaced while the player decides
        auto* offer = find();
        if (!offer) return std::string();
        return offer->item_info.sysid + "+" + std::to_string(offer->item_info.level) + ":" +
               std::to_string(offer->price);
    };
    auto* offer = find();
    if (!offer) return;
    auto got = [name = offer->item_info.title()](auto&) { Tip->show(tr("Bag.got", name, 1)); };
    auto buy = [this, id, got] { Socket->Ask(CMD.RoleMerge_exchange, {{"id", id}}, {this, got}); };
    confirm(this->offer(*offer).question(), {this, buy}, {this, offered}, {.title = tr("MergyEquipDetail.Dialog")});
}
