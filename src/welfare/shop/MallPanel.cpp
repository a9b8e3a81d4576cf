#include "welfare/shop/MallPanel.h"
#include "core/models/DataManager.h"
#include "core/publisher/GameManager.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "data/records/Events.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "welfare/MallData.h"
#include "welfare/WelfareHub.h"
#include "welfare/WelfareTables.h"

// --- an item or a pack of diamonds ---

int MallGood::id() const { return good ? good->id : diamonds ? diamonds->id : 0; }
int MallGood::limit() const { return good ? good->buy_max : diamonds ? diamonds->buy_max : 0; }
int MallGood::left() const { return std::max(0, limit() - Services::Data->of<MallData>().getBuyCount(id())); }
const pay_info* MallGood::payment() const { return diamonds ? Services::Cache->PayInfo[diamonds->id] : nullptr; }

int MallGood::extra() const {
    auto& mall = Services::Data->of<MallData>();
    const bool first = payment() && mall.Init && !mall.getBuyCount(id());
    return first ? payment()->gold_extra : 0;
}

// --- a row ---

void MallScrollItem::onCreate() {
    useBtn->onClick = {this, [this] { panel_->buy(good_); }};
    nameTxt->face = prizeTxt->face = Face::Bold;
}

void MallScrollItem::show(const MallGood& good) {
    good_ = good;
    newIcon->setActive(false);
    if (auto* row = good.good) {
        nameTxt->set(row->name);
        descTxt->set(row->des);
        if (auto value = ResInfo::str2info(row->buy_value)) itemBox->show(*value);
        if (!row->sp_icon.empty()) {
            newIcon->set(row->sp_icon);
            newTxt->set(tr("MallScrollItem." + row->sp_icon));
            newIcon->setActive(true);
        }
        prizeTxt->show(row->buy_money);
    } else if (auto* row = good.diamonds) {
        nameTxt->set(row->name);
        descTxt->set(row->des);
        itemBox->show("colorDiamonds" + std::to_string(row->icon), Quality::DarkGolden, 1, ItemBox::NoNumber);
        if (auto* payment = good.payment()) prizeTxt->showMoney(payment->price);
    }
    delayShow();
}

void MallScrollItem::delayShow() {
    auto& mall = Data->of<MallData>();
    const bool limited = good_.limit() > 0 && mall.Init, gone = limited && !good_.left();
    const int extra = good_.extra();
    limitTxt->setActive(extra || (limited && !gone));
    limitTxt->set(extra ? tr("RechargeScrollItem.titleTxt2", extra) : tr("MallScrollItem.limitTxt", good_.left()));
    useBtn->setActive(good_.good || good_.payment());
    // Limited items can be bought only when the counts are known.
    useBtn->enable(!gone && (good_.limit() <= 0 || mall.Init), gone ? tr("Exchange.buy.goneToday") : "");
    soldSign->setActive(gone);
    shelf->set(gone ? "mallShelf0" : "mallShelf1");
    itemBox->node().alpha = gone ? .4f : 1;
}

// --- the question how many ---

void MallDetailPanel::onCreate() {
    picker->onChange = {this, &MallDetailPanel::showCost};
    okBtn->calm = true; // it pays without a question
    okBtn->onClick = {this, &MallDetailPanel::buy};
}

void MallDetailPanel::show(const MallGood& good) {
    if (!good.good) return;
    good_ = good;
    constexpr int most = 9999;
    const bool limited = good.limit() > 0;
    if (auto value = ResInfo::str2info(good.good->buy_value)) {
        itemBox->show(*value);
        titleTxt->set(itemBox->itemInfo.title());
    }
    contentTxt->set(good.good->des);
    limitTxt->setActive(limited);
    limitTxt->set(tr("MallDetailPanel.limitTxt", good.left()));
    const auto price = ResInfo::str2info(good.good->buy_money).value_or(ResInfo());
    picker->all = heldOf(price.key) / std::max<int64_t>(1, price.num);
    picker->show(limited ? good.left() : most);
    okBtn->enable(!limited || good.left() > 0, tr("Exchange.buy.goneToday"));
    showCost();
    setActive(true);
}

void MallDetailPanel::showCost() {
    if (auto price = ResInfo::str2info(good_.good->buy_money))
        costTxt->show(*price, std::max<int64_t>(1, picker->count()));
}

void MallDetailPanel::buy() {
    const auto sent = Socket->AskInTurn(CMD.Mall_buy, {{"id", good_.id()}, {"num", int(picker->count())}});
    if (sent != Sent::Dropped) setActive(false);
}

// --- the panel ---

void MallPanel::onCreate() {
    keeper->show("maerta");
    btn[3].setActive(false); // no items are sold under this tab
    btn.onChange = {this, [this](int) {
                        list->removeItems();
                        fill();
                    }};
    btn.choose(Recommended);
}

void MallPanel::fill() {
    auto& tables = Cache->of<WelfareTables>();
    const int tab = btn.chosen();
    std::vector<MallGood> goods;
    if (tab == Diamonds)
        for (auto& row : tables.DepositList)
            goods.push_back({.diamonds = &row});
    else
        for (auto& row : tables.MallList)
            if (row.type == (tab == Recommended ? "tuijian" : "cailiao")) goods.push_back({.good = &row});
    std::ranges::sort(goods, {}, [](auto& one) { return one.good ? one.good->rank : one.diamonds->rank; });
    list->update(goods);
    talkTxt->set(tr("MallPanel.talk" + std::to_string(tab + 1)));
}

void MallPanel::showLimits() {
    for (auto* row : list->rows())
        row->delayShow();
}

void MallPanel::onInfo(const Message& msg) {
    auto& mall = Data->of<MallData>();
    mall.initData(msg.data());
    mall.init();
    showLimits();
}

void MallPanel::buy(const MallGood& good) {
    if (good.good) return detailPanel->show(good);
    if (auto* row = good.payment()) Manager->pay(row->price, row->name, *row);
}

void MallPanel::onBuy(const Message& msg) {
    auto& mall = Data->of<MallData>();
    const int id = msg.data()["id"].number(), before = mall.getBuyCount(id), now = msg.data()["buy_num"].number();
    mall.addBuyCount(id, now);
    showLimits();
    auto* row = list->find([id](auto& row) { return row.good().id() == id; });
    if (!isActive() || !row || !row->good().good) return;
    hop(*row);
    auto value = ResInfo::str2info(row->good().good->buy_value);
    if (!value) return;
    const int64_t many = std::max(1, now - before);
    main->welfare->gather("3:" + value->key + ":" + std::to_string(value->num * many), bought->node());
}

void MallPanel::onPaid(const Message& msg) {
    replies.ask();
    const int id = msg.data()["id"].number();
    auto* row = list->find([id](auto& row) { return row.good().diamonds && row.good().id() == id; });
    auto* bought = row ? row->good().payment() : nullptr;
    const int diamonds = bought ? bought->gold_now + row->good().extra() : 0;
    if (bought) main->role->flyHome("2:gold:" + std::to_string(diamonds), row->itemBox->node());
}

void MallPanel::hop(const MallScrollItem& row) { // the bought item jumps from its row onto the counter
    constexpr Vec2 counter{20, 262};
    const Vec2 from = node().fromCanvas(row.itemBox->node().onCanvas()), top{(from.x + counter.x) / 2, counter.y + 90};
    bought->set(row.itemBox->icon->name());
    moves_
        ->play({
            {bought, Motion::Place, from, top, .22f},
            {bought, Motion::Alpha, 1, 1, .1f},
        })
        .then({{bought, Motion::Place, top, counter, .18f, 0, Ease::In}})
        .then({{bought, Motion::Scale, Vec2{1.2f, .8f}, Vec2{1, 1}, .2f, 0, Ease::OutBack}})
        .after(.25f, {{bought, Motion::Alpha, 1, 0, .2f}})
        .then({this, [this] { bought->setActive(false); }});
    talkTxt->set(tr("MallPanel.thanks"));
}
