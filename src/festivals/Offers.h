// The shops of the festival and of the gold sign: the same offers, asked for under different commands.
//   scrollView->fill(offersOf(festival.shop, CMD.ActFestival_exchange, {this, &ActFestivalShopPanel::onTaken}));
#pragma once
#include "festivals/FestivalData.h"
#include "pieces/ExchangeList.h"

std::vector<Exchange> offersOf(const std::vector<FestivalOffer>& shop, std::string_view command,
    const Handler<const Message&>& taken);
// What the answer to such an exchange says: one more was taken. "num" is told by the gold sign only.
void countTaken(std::vector<FestivalOffer>& shop, Json answer);
