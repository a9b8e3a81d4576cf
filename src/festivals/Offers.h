// The shops of the festival of lights and of the golden sign, which have the same kind of offers but different
// commands.
//   scrollView->fill(offersOf(festival.shop, CMD.ActFestival_exchange, {this, &ActFestivalShopPanel::onTaken}));
#pragma once
#include "core/popups/DialogManager.h"
#include "festivals/FestivalData.h"
#include "pieces/rows/ExchangeList.h"

// Asks the player before paying. The text has the amount as {0}. It refuses a price that it can't read, and closes the
// question if the price changes in the meantime.
//   payFor(DiamondsTip::ActGoldSignWish, "ActGoldWishPanel.DiamondsDialog", {this, price}, {this, wish});
struct Price {
    // read() returns a reward text
    template <class Read> Price(const Living* owner, Read read) : now(read), about(owner, read) {}
    std::function<std::string()> now;
    Subject about;
};
void payFor(const char* kind, std::string_view question, Price price, Handler<> what);

std::vector<Exchange> offersOf(const std::vector<FestivalOffer>& shop, std::string_view command,
    const Handler<const Message&>& taken);
// Updates the counts after an exchange. Only the golden sign sends "num"; without it one more was taken.
void countTaken(std::vector<FestivalOffer>& shop, Json answer);
