// The design tables: one folder for each table, one file for each feature, each a list of rows. They are joined,
// checked as the client reads them, and packed. Comments are allowed.
//
// A row can be told in several files, since some tables have a column for every feature:
//
//   assets/design/vip/welfare.json   [{"level": 3, "special_offer": "2:gold:50"}]
//   assets/design/vip/dungeons.json  [{"level": 3, "dungeon_auto": 1}]
//
// Rows of one key are joined, and a member given twice is a mistake. The key is the member by which the client finds
// the rows: src/data/CacheData.cpp, or the …Tables.h of a feature.
#pragma once
#include "data/CacheData.h"
#include <filesystem>
#include <map>

class DesignData {
public:
    struct Row {
        std::string file, where; // "hero_info/heroes.json", "hero_info/heroes.json, row 3"
        JsonValue value;
        operator Json() const { return value; }
    };
    void add(const std::string& table, const std::filesystem::path& file);
    void check();
    std::string packed() const;
    std::string artList() const; // names of pictures and models in the rows that no other list has
    int mistakes = 0;

private:
    void tell(const std::string& what);
    void onTrouble(const std::string& where, const std::string& why);
    void checkRows(const AnyTable& view);
    void joinRows(const AnyTable& view);
    void add(Row& to, const Row& more, const std::string& key);
    void checkRewards();
    void checkCurrencies();
    void checkMenus();
    void checkSkills(CacheData& client);
    JsonValue collections() const;
    std::string plain() const;
    std::map<std::string, std::vector<Row>> tables_;
};

void makeViews(CacheData& in); // those of all features
