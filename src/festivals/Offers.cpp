#include "festivals/Offers.h"
#include "core/panels/DialogManager.h"

std::vector<Exchange> offersOf(const std::vector<FestivalOffer>& shop, std::string_view command,
    const Handler<const Message&>& taken) {
    std::vector<Exchange> all;
    for (auto& offer : shop)
        all.push_back({
            .goods = offer.res,
            .price = offer.req,
            .taken = offer.num,
            .limit = offer.max,
            .discount = offer.discount,
            .name = offer.name(),
            .desc = tr("ActGoldExchangeItem.exchangeTxt", offer.total),
            .take = {command, {{"id", offer.id}}, taken},
            .asks = DiamondsTip::ActGoldSignExchange,
        });
    return all;
}

void countTaken(std::vector<FestivalOffer>& shop, Json answer) {
    auto offer = std::ranges::find(shop, answer["id"].number(), &FestivalOffer::id);
    if (offer == shop.end()) return;
    ++offer->total;
    offer->num = answer["num"].number(offer->num + 1);
}
