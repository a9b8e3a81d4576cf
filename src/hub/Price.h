// What something costs, as the settings of the design data say it.
#pragma once
#include "data/CacheData.h"
#include "data/ResInfo.h"

inline int64_t priceOf(std::string_view setting) {
    auto price = ResInfo::str2info(Services::Cache->setting(setting));
    return price ? price->num : 0;
}
