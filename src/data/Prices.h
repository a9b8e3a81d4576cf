// What things cost, as the design data says it.
#pragma once
#include "core/popups/DialogManager.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"

// Of a reward text with one entry; 0: it is empty.
inline int64_t amountOf(std::string_view reward) { return ResInfo::str2info(reward).value_or(ResInfo()).num; }

// By a setting: a reward text.
inline int64_t priceOf(std::string_view setting) { return amountOf(Services::Cache->setting(setting)); }

// What becomes dearer each time: a table has a row for each purchase, and its last one holds for all further ones.
//   int64_t price = priceOf(Cache->ScoutRefreshPayList, data.flush_num + 1, &scout_refresh_pay::req);
// time: from 1; 0: there is no table
template <class Row> int64_t priceOf(Table<Row>& rows, int time, std::string Row::*cost) {
    const Row* row = rows[time];
    if (!row && rows.Count()) row = &*rows.begin(); // the highest number
    return row ? amountOf(row->*cost) : 0;
}

// A few of these tables go by another rule: beyond the last row the one before it holds. Null: there is none.
template <class Row> const Row* rowOrLastButOne(Table<Row>& rows, int time) {
    const Row* row = rows[time];
    return row ? row : rows[int(rows.Count()) - 1];
}

// What is free some times and then costs diamonds: refreshes, fights, a new name.
//   FreeOrPrice flush{info.free, priceOf(Cache->ScoutRefreshPayList, info.flush_num + 1, &scout_refresh_pay::req)};
//   flushTxt->set(flush.text());                                                            // 免费2次; 25 钻石
//   flush.take(DiamondsTip::MerchantFresh, "MarketPanel.flush", {this, &MarketPanel::flush}); // asks before it costs
struct FreeOrPrice {
    int free = 0; // times that are left
    int64_t price = 0;
    std::string text() const { return free > 0 ? tr("FreeOrPrice.free", free) : tr("FreeOrPrice.price", price); }
    // question: the key of a text with the price as {0}; about: what it depends on, if that can change meanwhile
    void take(const char* kind, std::string_view question, Handler<> what, Subject about = {}) const {
        free > 0 ? what() : confirmSpend(kind, tr(question, price), std::move(about), what);
    }
};
