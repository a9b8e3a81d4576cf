// The shops of the festival and of the gold sign: the same offers, asked for under different commands.
//   scrollView->fill(offersOf(festival.shop, CMD.ActFestival_exchange, {this, &ActFestivalShopPanel::onTaken}));
#pragma once
#include "core/popups/DialogManager.h"
#include "festivals/FestivalData.h"
#include "pieces/rows/ExchangeList.h"

// Asks before something is paid for, in words with the amount as {0}. A price that can't be read is not paid, and one
// that changes while the player thinks takes the question back.
//   payFor(DiamondsTip::ActGoldSignWish, "ActGoldWishPanel.DiamondsDialog", {this, price}, {this, wish});
struct Price {
    template <class Read> Price(const Living* owner, Read read) : now(read), about(owner, read) {} // a reward text
    std::function<std::string()> now;
    Subject about;
};
void payFor(const char* kind, std::string_view question, Price price, Handler<> what);

std::vector<Exchange> offersOf(const std::vector<FestivalOffer>& shop, std::string_view command,
    const Handler<const Message&>& taken);
// What the answer to such an exchange says: one more was taken. "num" is told by the gold sign only.
void countTaken(std::vector<FestivalOffer>& shop, Json answer);
