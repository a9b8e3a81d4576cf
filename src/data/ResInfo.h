// Reward texts: how design tables and replies write rewards, prices and conditions.
//
//   "3:1001:5;2:gold:100"   five of the item 1001 and 100 diamonds
//   "3:1001:1-3:50"         a range, and a rate
//
// Each entry has a type, a key and an amount, often also a rate.
#pragma once
#include <algorithm>
#include <cstdint>
#include <functional>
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

    int type = 0;      // 0: the entry could not be read
    std::string key;   // id of an item or rune, or another key, depending on the type
    int64_t num = 0;   // 1 if a range or parameter stands in its place
    std::string prams; // the range or the rate
    int rate = 0;
    std::string text() const;   // the entry as text: 3:1001:5
    std::string numStr() const; // like 1,234,567
    ResInfo clone() const;      // without prams

    void parse(std::string_view entry);
    void parse(const std::vector<std::string>& fields);

    // For a single entry; an empty text gives nothing.
    static std::optional<ResInfo> str2info(std::string_view entry);
    static std::optional<ItemInfo> str2item(std::string_view entry); // of any type
    static std::optional<ItemInfo> res2item(const ResInfo& res);     // empty if it is not an item

    // For a whole text.
    static std::vector<ResInfo> str2list(std::string_view text);
    static std::vector<ItemInfo> str2itemList(std::string_view text);
    static std::vector<std::variant<ResInfo, ItemInfo>> str2List(std::string_view text); // items as ItemInfo
    static std::string together(std::string_view text); // the same reward with one entry for each thing, sorted
};

// Adds to what is there of the same kind:  addUp(gained_, item, &ItemInfo::sysid);
template <class T, class Kind> void addUp(std::vector<T>& all, const T& one, Kind kind) {
    auto same = std::ranges::find(all, std::invoke(kind, one), kind);
    if (same == all.end())
        all.push_back(one);
    else
        same->num += one.num;
}
