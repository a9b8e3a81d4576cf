// The design tables: a folder for each table with a file for each feature, which is a list of rows. The files are
// joined, checked by the client's own code, and packed. They may contain comments.
//
// The members of a row can be spread over several files, since some tables have a column for each feature:
//
//   assets/design/vip/welfare.json   [{"level": 3, "special_offer": "2:gold:50"}]
//   assets/design/vip/dungeons.json  [{"level": 3, "dungeon_auto": 1}]
//
// Rows with the same key are joined; a member that is given twice is a mistake. The key is the member that the client
// uses to find rows: see src/data/CacheData.cpp, or the …Tables.h of a feature.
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
    std::string artList() const; // pictures and models that are used in rows but are on no list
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
    const std::set<std::string, std::less<>> inUse_ = tablesInUse();
    std::map<std::string, std::vector<Row>> tables_;
};
