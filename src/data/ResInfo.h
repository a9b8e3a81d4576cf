// Reward texts: what is given, asked for or needed, as design tables and replies write it.
//
//   "3:1001:5;2:gold:100"   five of the item 1001 and 100 diamonds
//   "3:1001:1-3:50"         a range, and a rate
//
// Each entry holds a type, a key and an amount, often a rate.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

struct ItemInfo; // include data/ItemInfo.h to use the items

struct ResInfo {
    static constexpr int TYPE_REQUIRE = 1, TYPE_CONSUME = 2, TYPE_ITEM = 3, TYPE_MENU = 4, TYPE_QUEST = 5,
                         TYPE_PLAYER = 6, TYPE_RUNE = 7;
    static constexpr char SEPARATOR_EXTERNAL = ';', SEPARATOR_INTERNAL = ':';

    int type = 0;      // 0: the entry is damaged
    std::string key;   // an item, a rune or what else the type says
    int64_t num = 0;   // 1 where a range or a parameter stands for the amount
    std::string prams; // that range, or the rate
    int rate = 0;
    std::string text() const;   // as it is written: 3:1001:5
    std::string numStr() const; // 1,234,567
    ResInfo clone() const;      // without prams

    void parse(std::string_view entry);
    void parse(const std::vector<std::string>& fields);

    // Of one entry; none for an empty text
    static std::optional<ResInfo> str2info(std::string_view entry);
    static std::optional<ItemInfo> str2item(std::string_view entry); // whatever its type
    static std::optional<ItemInfo> res2item(const ResInfo& res);     // none when it is no item

    // Of a whole text
    static std::vector<ResInfo> str2list(std::string_view text);
    static std::vector<ItemInfo> str2itemList(std::string_view text);
    static std::vector<std::variant<ResInfo, ItemInfo>> str2List(std::string_view text); // items as such
    static std::string together(std::string_view text); // the same reward: each thing in one entry, sorted
};
