#include "promotions/booths/MerchantPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/tools/RenewHours.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/Prices.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "pieces/ItemBox.h"
#include "pieces/rows/ExchangeList.h"
#include "promotions/PromotionTables.h"

static const act_goblin_shop* rowOf(int goods) {
    return Services::Cache->of<PromotionTables>().ActGoblinShopList[goods];
}

// The price with its discount, rounded up.
static ResInfo priceOf(const act_goblin_shop& goods) {
    auto price = ResInfo::str2info(goods.req).value_or(ResInfo());
    price.num = (price.num * std::max(0, goods.discount) + 99) / 100;
    return price;
}

static FreeOrPrice refreshCost() {
    auto& offer = Services::Data->of<PromotionData>().actgoblin;
    auto& prices = Services::Cache->of<PromotionTables>().ActGoblinShopRefreshList;
    return {offer.num, priceOf(prices, offer.buy + 1, &act_goblin_shop_refresh::req)};
}

// --- a pocket ---

void MerchantItem::show(const act_goblin_shop& goods, bool there) {
    id_ = goods.id;
    setActive(true);
    auto thing = ResInfo::str2info(goods.res).value_or(ResInfo());
    box->show(thing, thing.num > 1 ? ItemIcon::WithNumber : ItemIcon::NoNumber);
    nameTxt->set(box->itemInfo.title());
    const ResInfo price = priceOf(goods);
    const bool cheaper = goods.discount > 0 && goods.discount < 100;
    prizeTxt1->show(price);
    prizeTxt2->setActive(cheaper);
    prizeTxt2->set("[s]" + StringUtil::formatCount(amountOf(goods.req)) + "[/s]");
    useBtn->setActive(there);
    useBtn->enable(!price.key.empty() && box->isActive()); // a price of 0 is a gift
    showEffect->setActive(there && goods.discount <= Cache->number("act_goblin_shop_sale"));
    showIf(there && cheaper, sale, saleTxt);
    saleTxt->set(tr("MerchantItem.saleTxt", float(goods.discount) / 10));
    showIf(goods.is_recommend == 1, limitSign, limitTxt);
    showIf(false, moth, getTxt);
    box->node().alpha = 1;
    if (!there) showNotBuy();
}

void MerchantItem::showNotBuy() {
    showIf(false, useBtn, showEffect, sale, saleTxt);
    showIf(true, moth, getTxt);
    box->node().alpha = .4f;
}

// --- the panel ---

void MerchantPanel::onCreate() {
    freshBtn->onClick = {this, &MerchantPanel::refresh};
    for (auto& pocket : item)
        pocket->useBtn->onClick = {this, [this, pocket = pocket.get()] { buy(pocket->id()); }};
}

void MerchantPanel::onEnable() {
    moves->finish();
    show();
    showHour();
    invoke(1, &MerchantPanel::look, 1);
    say(tr("MerchantPanel.talk"));
    constexpr float each = 5;
    invoke(each, &MerchantPanel::praise, each);
}

void MerchantPanel::say(const std::string& words) {
    talk->say(words, {96, 214}, {.in = .2f, .stay = 60, .side = Balloon::Right});
}

void MerchantPanel::praise() {
    for (size_t i = 0; i < item.size(); ++i) {
        auto& pocket = item[praised_++ % item.size()];
        auto* row = rowOf(pocket.id());
        if (!row || row->desc.empty() || !pocket.useBtn->isActive()) continue;
        process().tween(pocket.box->node(), Motion::Press, 1.2f, 1, .35f).with(Ease::OutBack);
        return say(row->desc);
    }
}

void MerchantPanel::onInfo(const Message& msg) {
    Data->of<PromotionData>().initActGoblin(msg.data());
    show();
}

void MerchantPanel::show() {
    auto& offer = Data->of<PromotionData>().actgoblin;
    size_t pocket = 0;
    for (auto& goods : offer.list) {
        auto* row = rowOf(goods.id);
        if (!row || pocket == item.size()) {
            process().log.error("the goblin merchant has no place for " + shown(goods.id));
            continue;
        }
        item[pocket++].show(*row, goods.there);
    }
    for (; pocket < item.size(); ++pocket)
        item[pocket].setActive(false);
    freshTxt->set(refreshCost().text());
    auto full = std::ranges::find_if(item, [](auto& one) { return one->useBtn->isActive(); });
    if (full == item.end()) return;
    // The hand is below the item, as the name is above it.
    main->guide->bind((*full)->box->button, {14002}, {}, GuideManager::DOWN);
    // Only shown, as the player decides whether to buy.
    main->guide->bind((*full)->useBtn, {14005}, {}, GuideManager::UP, true);
}

// --- new items at certain hours ---

void MerchantPanel::showHour() {
    cdHour = nextHour(Cache->setting("goblin_shop_reset_time"));
    cdTxt->set(cdHour ? tr("MerchantPanel.cdTxt", cdHour) : tr("MerchantPanel.tomorrow"));
}

void MerchantPanel::look() {
    if (nextHour(Cache->setting("goblin_shop_reset_time")) == cdHour) return;
    showHour();
    open();
    replies.ask();
}

// --- buying ---

void MerchantPanel::buy(int goods) {
    auto* row = rowOf(goods);
    if (!row) return;
    const ResInfo price = priceOf(*row);
    auto bought = [this](const Message& msg) {
        const int id = msg.data()["id"].number();
        for (auto& there : Data->of<PromotionData>().actgoblin.list)
            if (there.id == id) there.there = false;
        SoundUtils::PlaySFX(SoundUtils::dingdong);
        for (auto& pocket : item)
            if (pocket->isActive() && pocket->id() == id) pocket->showNotBuy();
        main->reveal(*this, 1.1f);
        process().tween(tooth->node(), Motion::Press, 4, 1, .6f, .2f); // he bites on the coin to test it
        moves->finish();
        moves->play({{head, Motion::Shift, Vec2{}, Vec2{0, -14}, .16f}})
            .then({{head, Motion::Shift, Vec2{0, -14}, Vec2{}, .2f}});
        say(tr("MerchantPanel.sold"));
    };
    auto pay = [this, goods, bought] { Socket->AskInTurn(CMD.Actgoblin_buy, {{"id", goods}}, {this, bought}); };
    if (price.key != "gold") return pay();
    auto offered = [goods] {
        auto& all = Data->of<PromotionData>().actgoblin.list;
        return std::ranges::any_of(all, [goods](auto& one) { return one.id == goods && one.there; });
    };
    const std::string what = withAmount(ResInfo::str2item(row->res).value_or(ItemInfo()));
    confirmSpend(DiamondsTip::MerchantBuy, tr("MerchantItem.onClick.DiamondsDialog", what, price.num), {this, pay},
        {this, offered});
}

void MerchantPanel::refresh() {
    auto renew = [this] {
        auto others = [this](const Message& msg) {
            open();
            onInfo(msg);
        };
        Socket->Ask(CMD.Actgoblin_refresh, {}, {this, others});
    };
    Subject times{this, [] { return Services::Data->of<PromotionData>().actgoblin.buy; }};
    refreshCost().take(DiamondsTip::MerchantFresh, "MerchantPanel.onClick.DiamondsDialog", {this, renew}, times);
}

void MerchantPanel::open() {
    constexpr Vec2 narrow{.3f, 1}, wide{1.04f, 1}, rest{1, 1}, flaps{1.3f, 1};
    constexpr float closes = .16f, closed = .45f, opens = .25f;
    SoundUtils::PlaySFX("coatShuts");
    auto hide = [this](bool shutNow) {
        shut->setActive(shutNow);
        arms->setActive(!shutNow);
        coat->setActive(!shutNow);
    };
    hide(false);
    moves
        ->play({{coat, Motion::Scale, rest, narrow, closes, 0, Ease::In},
            {arms, Motion::Scale, rest, narrow, closes, 0, Ease::In}})
        .then({this, [hide] { hide(true); }})
        .together({{shut, Motion::Scale, flaps, rest, .12f},
            {head, Motion::Shift, Vec2{-10, 0}, Vec2{10, 0}, closed, 0, Ease::InOut}})
        .then({this, [hide] { hide(false); }})
        .together({{coat, Motion::Scale, narrow, wide, opens}, {arms, Motion::Scale, narrow, wide, opens},
            {head, Motion::Shift, Vec2{10, 0}, Vec2{}, .15f}})
        .then({{coat, Motion::Scale, wide, rest, .12f}, {arms, Motion::Scale, wide, rest, .12f}});
    for (float wait = closes + closed + opens; auto& pocket : item) {
        process().tween(pocket->node(), Motion::Press, 0, 1, .3f, wait).with(Ease::OutBack);
        wait += .1f;
    }
}
