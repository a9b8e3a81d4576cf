#include "festivals/Offers.h"
#include "data/ResInfo.h"
#include "engine/Process.h"

void payFor(const char* kind, std::string_view question, Price price, Handler<> what) {
    const std::string now = price.now();
    const auto cost = ResInfo::str2info(now); // it may be 0
    if (!cost || cost->num < 0) return Process::current().log.error("nobody can pay \"" + now + '"');
    confirmSpend(kind, tr(question, cost->num), std::move(what), std::move(price.about));
}

std::vector<Exchange> offersOf(const std::vector<FestivalOffer>& shop, std::string_view command,
    const Handler<const Message&>& taken) {
    std::vector<Exchange> all;
    for (auto& offer : shop)
        all.push_back({
            .goods = offer.res,
            .price = offer.req,
            .taken = offer.num,
            .limit = offer.max,
            .sold = offer.num >= offer.max, // a limit of 0 allows none
            .discount = offer.discount,
            .name = offer.name(),
            .desc = tr("ActGoldExchangeItem.exchangeTxt", std::max(offer.total, 0)),
            .take = {command, {{"id", offer.id}}, taken},
            .asks = DiamondsTip::ActGoldSignExchange,
            .unchecked = true,
        });
    return all;
}

void countTaken(std::vector<FestivalOffer>& shop, Json answer) {
    auto offer = std::ranges::find(shop, answer["id"].number(), &FestivalOffer::id);
    if (offer == shop.end()) return;
    ++offer->total;
    offer->num = answer["num"].number(offer->num + 1);
}
