#include "pieces/rows/ExchangeList.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "hub/IndexMain.h"
#include "pieces/ItemBox.h"
#include "welfare/WelfareHub.h"

static constexpr std::string_view diamonds = "2:gold:";

// --- texts of an offer ---

static std::string nameOf(const std::string& key) {
    auto item = ItemInfo::createItemInfoByBaseId(key, 1);
    return item.baseInfo ? item.baseInfo->name : key;
}

static std::string amountsOf(const std::vector<ResInfo>& all) { // "500 友情点、5 勇气勋章"
    return StringUtil::join(all, tr("Exchange.and"),
        [](const ResInfo& one) { return tr("Exchange.amount", StringUtil::formatCount(one.num), nameOf(one.key)); });
}

std::string Exchange::missing() const {
    auto costs = ResInfo::str2list(price);
    for (auto& cost : costs)
        cost.num -= heldOf(cost.key);
    std::erase_if(costs, [](auto& cost) { return cost.num <= 0; });
    return amountsOf(costs);
}

static std::string withAmount(const std::string& name, int64_t num) {
    return num > 1 ? name + " x" + StringUtil::formatCount(num) : name;
}
std::string withAmount(const ItemInfo& item) { return withAmount(item.title(), item.num); }

std::string Exchange::question() const {
    auto item = ResInfo::str2item(goods).value_or(ItemInfo());
    const std::string what = withAmount(name.empty() ? item.title() : name, item.num);
    return tr("Exchange.question", amountsOf(ResInfo::str2list(price)), what);
}

// One "buys" with diamonds or money, and "exchanges" everything else.
static std::string deedOf(const Exchange& offer) {
    return offer.money > 0 || offer.price.starts_with(diamonds) ? "Exchange.buy" : "Exchange.take";
}

// --- the button ---

static int64_t heldFor(const ResInfo& cost) { return heldOf(cost.key); }

void ExchangeButton::show(Exchange offer) {
    offer_ = std::move(offer);
    costs_ = ResInfo::str2list(offer_.price);
    held_.clear();
    std::ranges::transform(costs_, std::back_inserter(held_), heldFor);

    const std::string deed = deedOf(offer_), missing = offer_.missing(), lacks = tr("Exchange.missing", missing);

    node().dress.hint = "";
    onClick = offer_.go;
    state_ = Missing;
    if (offer_.gone()) {
        state_ = Gone;
        say(tr(deed + ".gone"), tr(deed + (offer_.daily ? ".goneToday" : ".allGone")));
        node().dress.hint = "past";
    } else if (Services::Data->role->level < offer_.level) {
        say(tr("Exchange.level", offer_.level), tr("Exchange.closed", offer_.level));
    } else if (missing.empty() || offer_.unchecked) {
        say(tr(deed));
        if (missing.empty())
            state_ = Ready;
        else
            node().dress.hint = "aside";
    } else if (!offer_.price.starts_with(diamonds)) {
        say(tr(deed), lacks);
    } else {
        say(tr("TaskItem.recharge"));
        node().dress.hint = "aside";
        auto lead = [lacks] {
            Services::Tip->show(lacks);
            Services::main->welfare->showRechargePanel();
        };
        onClick = {this, lead};
    }
}

void ExchangeButton::say(const std::string& caption, const std::string& whyNot) {
    Node* ownPrice = node().find("priceTxt");
    if (auto* tag = ownPrice ? ownPrice->get<PriceTag>() : nullptr)
        offer_.gone() ? tag->show(offer_.price) : tag->showNeed(offer_.price);
    else
        node().at("stateTxt").need<Label>().set(caption);
    enable(whyNot.empty(), whyNot);
}

void ExchangeButton::onUpdate() {
    if (!std::ranges::equal(costs_, held_, {}, heldFor)) show(std::move(offer_));
}

// --- a row ---

void ExchangeItem::show(Exchange offer) {
    auto item = ResInfo::str2item(offer.goods);
    itemBox->setActive(item.has_value());
    if (item) itemBox->show(*item);
    nameTxt->set(!offer.name.empty() || !item ? offer.name : ItemConstants::getColorNameByQuality(*item));
    const bool cheaper = offer.discount > 0 && offer.discount < 10;
    discountSign->setActive(cheaper);
    if (cheaper) discountSign->set(std::to_string(offer.discount) + "z");

    auto costs = ResInfo::str2list(offer.price);
    for (size_t i = 0; i < priceTxt.size(); ++i) {
        priceTxt[i].setActive(i < costs.size());
        if (i < costs.size()) offer.gone() ? priceTxt[i].show(costs[i]) : priceTxt[i].showNeed(costs[i]);
    }
    if (offer.money > 0) {
        priceTxt[0].setActive(true);
        priceTxt[0].showMoney(offer.money);
    }
    leftTxt->setActive(offer.limit > 0);
    const int left = std::max(0, offer.limit - offer.taken);
    leftTxt->set(tr(deedOf(offer) + ".left", StringUtil::ofNeeded(left, offer.limit, left > 0)));
    descTxt->setActive(!offer.desc.empty());
    descTxt->set(offer.desc);
    if (!offer.go) offer.go = {this, [this, offer] { node().around<ExchangeOffers>()->take(offer); }};
    exchangeBtn->show(std::move(offer));
}

void ExchangeStand::show(const Exchange& offer) {
    ExchangeItem::show(offer);
    turn(exchangeBtn->state());
}

void ExchangeStand::onUpdate() {
    if (exchangeBtn->state() != state_) turn(exchangeBtn->state());
}

void ExchangeStand::turn(State now) {
    state_ = now;
    exchangeBtn->node().dress.look = now == State::Ready ? "button" : "plain";
    look(now);
}

// --- the list ---

Exchange* ExchangeOffers::offerOf(const Exchange::Take& request) { // an offer is known by its request
    auto same = [&](auto& o) { return o.take.command == request.command && o.take.data == request.data; };
    auto offer = std::ranges::find_if(offers_, same);
    return offer == offers_.end() ? nullptr : &*offer;
}

void ExchangeOffers::take(const Exchange& offer) {
    ScrollView& here = list();
    auto& request = offer.take;
    const Living* owner = request.then ? request.then.owner() : &here; // a model gets it even after this has closed
    auto taken = [this, open = Ref(&here), request](const Message& msg) {
        if (Exchange* now = open ? offerOf(request) : nullptr) {
            ++now->taken;
            showAgain();
        }
        request.then(msg);
    };
    auto ask = [request, owner, taken] { Services::Socket->AskInTurn(request.command, request.data, {owner, taken}); };
    if (!offer.asks) return ask();
    auto offered = [this, request] { // the offer may change while the player thinks
        const Exchange* now = offerOf(request);
        return now ? now->identity() : "";
    };
    confirmSpend(offer.asks, offer.question(), {&here, ask}, {&here, offered});
}
