#include "knights/home/KnightHomePanel.h"
#include "core/lists/RecordKey.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/ItemConstants.h"
#include "data/Prices.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "items/BagData.h"
#include "knights/KnightsHub.h"
#include "knights/home/HomeTables.h"
#include "knights/home/KnightHomeHub.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

static HomeTables& tables() { return Services::Cache->of<HomeTables>(); }

// --- an item on the shelves ---

void KnightHomeItem::show(const KnightData::ShopInfo& ware) {
    node().record = recordKey(ware.id); // a finger that is down doesn't buy what comes there meanwhile
    const union_war_shop* row = tables().UnionWarShopList[ware.id];
    auto item = row ? ResInfo::str2item(row->res) : std::nullopt;
    setActive(item.has_value());
    if (!item) return;
    nameTxt->set(ItemConstants::getColorNameByQuality(*item));
    itemBox->show(*item);
    numTxt->setActive(row->merge_req > 0);
    const int64_t held = Data->bag->getItemCount(item->sysid);
    const std::string pieces = std::to_string(held) + "/" + std::to_string(row->merge_req);
    numTxt->set(held < row->merge_req ? pieces : StringUtil::inked(true, pieces)); // red is for what can't be paid
    Handler<> take{panel_.get(), [panel = panel_.get(), id = ware.id] { panel->exchange(id); }};
    exchangeBtn->show({.price = row->req, .sold = ware.state != 0, .go = take, .unchecked = true});
    exchangedTxt->setActive(ware.state);
}

void KnightHomePanel::exchange(int id) {
    auto exchanged = [this](const Message& msg) {
        for (auto& ware : Data->of<KnightData>().shop.edit())
            if (ware.id == msg.data()["id"].number()) ware.state = 1;
        showShop();
    };
    Socket->AskInTurn(CMD.Union_exchange, {{"id", id}}, {this, exchanged});
}

void KnightHomePanel::showShop() {
    auto& order = Data->of<KnightData>();
    auto& wares = order.shop.get();
    for (size_t i = 0; i < grid.size(); ++i) {
        if (i < wares.size())
            grid[i].show(wares[i]);
        else
            grid[i].setActive(false);
    }
    const int paid = order.shop_buy, most = tables().UnionWarShopRefreshList.Count();
    const FreeOrPrice cost = refreshCost();
    const bool over = cost.free <= 0 && paid >= most;
    flashTxt->set(over            ? tr("KnightHomePanel.flashTxt1")
                  : cost.free > 0 ? tr("KnightHomePanel.flashTxt3", cost.free)
                                  : tr("KnightHomePanel.flashTxt2"));
    goldTxt->show("2:gold:" + std::to_string(cost.free > 0 ? 0 : cost.price));
    flashBtn->enable(!over, tr("KnightHomePanel.flashTxt1"));
}

FreeOrPrice KnightHomePanel::refreshCost() const {
    auto& order = Data->of<KnightData>();
    return {order.shop_free,
        priceOf(tables().UnionWarShopRefreshList, order.shop_buy + 1, &union_war_shop_refresh::req)};
}

void KnightHomePanel::refresh() {
    auto refreshed = [this](const Message& msg) {
        Data->of<KnightData>().initData(msg.data());
        showShop();
    };
    const FreeOrPrice cost = refreshCost();
    Handler<> ask{this, [this, refreshed] { Socket->Ask(CMD.Union_refresh, {}, {this, refreshed}); }};
    if (cost.free > 0) return ask();
    Subject price{this, [] {
                      auto& order = Data->of<KnightData>();
                      return std::pair(order.shop_free.get(), order.shop_buy.get());
                  }};
    confirmSpend(DiamondsTip::KnightMarketFresh, tr("KnightHomePanel.DiamondsDialog3", cost.price), ask, price,
        {.title = tr("KnightHomePanel.DiamondsDialog1")});
}

// --- gifts ---

void KnightHomePanel::showGifts() {
    auto& order = Data->of<KnightData>();
    for (int type = 1; type <= 4; ++type) {
        const union_donate* row = tables().UnionDonateList[type];
        const bool coins = type <= 2;
        const size_t i = size_t(type - 1) % 2;
        Button& button = coins ? coinGiveBtn[i] : goldGiveBtn[i];
        button.setActive(row);
        if (!row) continue;
        auto brings = ResInfo::str2list(row->res);
        brings.resize(2);
        (coins ? coinGiveTxt : goldGiveTxt)[i].set(tr("KnightHomePanel.coinGiveTxt1", brings[0].num, brings[1].num));
        (coins ? coinNeedTxt : goldNeedTxt)[i].show(row->req);
        if (coins) button.enable(amountOf(row->req) <= order.my_max, tr("KnightHomePanel.enough"));
    }
    mostTxt->set(
        tr("KnightHomePanel.mostTxt", StringUtil::formatCount(order.my_max), StringUtil::formatCount(order.total_max)));
}

void KnightHomePanel::give(int type) {
    auto heard = [this, type](const Message& msg) { given(type, msg); };
    Handler<> ask{this, [this, type, heard] { Socket->AskInTurn(CMD.Union_donate, {{"type", type}}, {this, heard}); }};
    if (type <= 2) return ask();
    const union_donate* row = tables().UnionDonateList[type];
    confirmSpend(type == 3 ? DiamondsTip::KnightDonate1 : DiamondsTip::KnightDonate2,
        tr("KnightHomePanel.DiamondsDialog2", row ? amountOf(row->req) : 0), ask, {},
        {.title = tr("KnightHomePanel.DiamondsDialog1")});
}

void KnightHomePanel::given(int type, const Message& msg) {
    auto& order = Data->of<KnightData>();
    const int before = order.level;
    order.initData(msg.data());
    show();
    throwIn(type);
    if (order.level <= before) return;
    SoundUtils::PlaySFX(SoundUtils::levelup);
    Tip->show(tr("KnightHomePanel.grown", order.level.get()));
    process().tween(head->shortNameTxt->node(), Motion::Scale, Vec2{1.6f, 1.6f}, Vec2{1, 1}, .6f).with(Ease::OutBack);
}

void KnightHomePanel::throwIn(int type) {
    if (!isActive()) return;
    const Vec2 from = gift[size_t(type - 1)].node().onCanvas(), to = fire->node().onCanvas();
    constexpr float apart = .07f, way = .5f;
    const int pieces = type % 2 ? 5 : 10;
    for (int i = 0; i < pieces; ++i) {
        Sprite& piece = thrown_.take(*flying);
        piece.set(type <= 2 ? "coin" : "gem");
        Node& n = piece.node();
        n.size = {34, 34};
        const float late = apart * float(i), side = process().chance.part() * 50 - 25;
        n.need<Moves>()
            .play({{n, Motion::Place, from, to + Vec2{side, 0}, way, late, Ease::In},
                {n, Motion::Scale, Vec2{1.2f, 1.2f}, Vec2{.5f, .5f}, way, late}})
            .then({this, [this, &piece] { thrown_.give(piece); }});
    }
    const Vec2 calm{1, 1}, high = type % 2 ? Vec2{1.25f, 1.4f} : Vec2{1.5f, 1.8f};
    glow->play({{fire, Motion::Scale, calm, high, .25f, way, Ease::Out}, {glow, Motion::Alpha, .5f, 1, .25f, way}})
        .after(apart * float(pieces),
            {{fire, Motion::Scale, {}, calm, .6f, 0, Ease::InOut}, {glow, Motion::Alpha, {}, .5f, .6f}});
    keeper->showEmotion(type % 2 ? BaseAvatar::Music : BaseAvatar::Love);
}

// --- the panel ---

void KnightHomePanel::onCreate() {
    coinHeldTxt->show("coin");
    ticketHeldTxt->show("ticket");
    goldHeldTxt->show("gold");
    fire->play("homeFire", 4);
    keeper->show("saixili");
    closeBtn->onClick = {this, [] { // always returns to the order, wherever the player came from
                             main->knightHome->knightHomePanel.hide();
                             main->knights->showKnightPanel();
                             Socket->Send(CMD.Union_getinfo); // what it has become with the gifts
                         }};
    for (int i = 0; i < 2; ++i) {
        coinGiveBtn[size_t(i)].onClick = {this, [this, i] { give(i + 1); }};
        goldGiveBtn[size_t(i)].onClick = {this, [this, i] { give(i + 3); }};
    }
    flashBtn->onClick = {this, &KnightHomePanel::refresh};
}

void KnightHomePanel::onHome(const Message& msg) {
    Data->of<KnightData>().initData(msg.data());
    show();
}

void KnightHomePanel::show() {
    auto& order = Data->of<KnightData>();
    head->show(order.card());
    head->setActive(true);
    nextTxt->setActive(order.next_exp > 0); // otherwise the order has the highest level
    nextTxt->set(tr("KnightHomePanel.nextTxt", order.next_member_max));
    showGifts();
    showShop();
}
