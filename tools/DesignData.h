// The design tables: one folder for each table, one file for each feature, each a list of rows. They are joined,
// checked as the client reads them, and packed. Comments are allowed.
#pragma once
#include "data/CacheData.h"
#include <filesystem>
#include <map>

class DesignData {
public:
    struct Row {
        std::string where; // "hero_info/heroes.json, row 3"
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
    void checkRewards();
    void checkSkills(CacheData& client);
    JsonValue collections() const;
    std::string plain() const;
    std::map<std::string, std::vector<Row>> tables_;
};

void makeViews(CacheData& in); // those of all features
