// Rows of the design tables: one plain struct for each table, named like it, with members named like those of the rows.
// What a row leaves out is 0 or empty. Members without a comment say all by their name, or no screen reads them.
//
// "Reward text" is the form of ResInfo.h; "list" means values joined by the sign that follows.
#pragma once
#include "engine/system/Json.h"

int64_t wholeNumber(std::string_view text); // 0 for what is none

using CacheJson = std::map<std::string, std::vector<JsonValue>>; // the rows of all tables, by the names of the tables
