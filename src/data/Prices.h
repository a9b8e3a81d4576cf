// What becomes dearer each time: a table has a row for each purchase, and its last one holds for all further ones.
//   int64_t price = priceOf(Cache->ScoutRefreshPayList, data.flush_num + 1, &scout_refresh_pay::req);
#pragma once
#include "data/ResInfo.h"
#include "data/Table.h"

template <class Row> int64_t priceOf(Table<Row>& rows, int time, std::string Row::*cost) { // time: from 1; 0: there is no table
    const Row* row = rows[time];
    if (!row && rows.Count()) row = &*rows.begin(); // the highest number
    auto res = row ? ResInfo::str2info(row->*cost) : std::nullopt;
    return res ? res->num : 0;
}
