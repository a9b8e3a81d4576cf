#include "arena/Arena2ShopPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/ItemConstants.h"
#include "data/Prices.h"

static ArenaData& model() { return *Services::Data->arena; }

void Arena2ShopItem::onCreate() {
    exchangeBtn->onClick = {this, [this] { panel_->buy(id_); }};
}

void Arena2ShopItem::show(const ArenaData::ShopList& good) {
    id_ = good.id;
    if (auto item = ResInfo::str2item(good.res)) {
        itemBox->show(*item);
        nameTxt->set(ItemConstants::getColorNameByQuality(*item));
    }
    int64_t price = amountOf(good.req), glory = Data->role->arena_glory;
    bool enough = glory >= price, there = good.num < good.max;
    needTxt->set(tr("Arena2ContributeItem.needTxt", enough ? "[00FF00]" : "[FF0000]", glory, price));
    progress->fill(enough ? 1.f : float(glory) / float(price));
    lastTxt->set(tr("Arena2ContributeItem.lastTxt", there ? "[00FF00]" : "[FF0000]", good.max - good.num, good.max));
    exchangeBtn->enable(enough && there, tr(there ? "Arena2ShopPanel.poor" : "Arena2ShopPanel.soldOut"));
}

void Arena2ShopPanel::onCreate() { keeper->show("yaselan"); }

void Arena2ShopPanel::showGlory() { honerTxt->set(StringUtil::formatCount(Data->role->arena_glory)); }

void Arena2ShopPanel::show() {
    showGlory();
    scrollView->fill(model().shopList);
    setActive(true);
}

void Arena2ShopPanel::buy(int id) {
    auto bought = [this, id](const Message&) {
        auto& all = model().shopList;
        auto good = std::ranges::find(all, id, &ArenaData::ShopList::id);
        if (good != all.end()) ++good->num;
        showGlory();
        scrollView->update(all);
    };
    Socket->AskInTurn(CMD.Arena_exchange, {{"id", id}}, {this, bought});
}
