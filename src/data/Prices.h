// Prices from the design data.
#pragma once
#include "core/popups/DialogManager.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"

// The amount in a reward text with a single entry; 0 if the text is empty.
inline int64_t amountOf(std::string_view reward) { return ResInfo::str2info(reward).value_or(ResInfo()).num; }

// The price in a setting, which contains a reward text.
inline int64_t priceOf(std::string_view setting) { return amountOf(Services::Cache->setting(setting)); }

// A price that rises with each purchase: the table has a row for each one, and the last row holds for all later ones.
//   int64_t price = priceOf(Cache->ScoutRefreshPayList, data.flush_num + 1, &scout_refresh_pay::req);
// time: number of the purchase, from 1. Returns 0 if the table is empty.
template <class Row> int64_t priceOf(Table<Row>& rows, int time, std::string Row::* cost) {
    const Row* row = rows[time];
    if (!row && rows.Count()) row = &*rows.begin(); // rows begin with the highest number
    return row ? amountOf(row->*cost) : 0;
}

// Some of these tables have another rule: after the last row, the one before it holds. Null: there is none.
template <class Row> const Row* rowOrLastButOne(Table<Row>& rows, int time) {
    const Row* row = rows[time];
    return row ? row : rows[int(rows.Count()) - 1];
}

// For things that are free several times and then cost diamonds, such as refreshing a shop.
//   FreeOrPrice flush{info.free, priceOf(Cache->ScoutRefreshPayList, info.flush_num + 1, &scout_refresh_pay::req)};
//   flushTxt->set(flush.text());                                                            // 免费2次; 25 钻石
//   flush.take(DiamondsTip::MerchantFresh, "MarketPanel.flush", {this, &MarketPanel::flush}); // asks if it isn't free
struct FreeOrPrice {
    int free = 0; // number of free times left
    int64_t price = 0;
    std::string text() const { return free > 0 ? tr("FreeOrPrice.free", free) : tr("FreeOrPrice.price", price); }
    // question: key of a text with the price as {0}. about: closes the question if this value changes.
    void take(const char* kind, std::string_view question, Handler<> what, Subject about = {}) const {
        free > 0 ? what() : confirmSpend(kind, tr(question, price), what, std::move(about));
    }
};
