#include "data/ResInfo.h"
#include "core/tools/StringUtil.h"
#include "data/ItemInfo.h"
#include "engine/Process.h"
#include <algorithm>
#include <limits>
#include <tuple>

static void damaged(const std::string& text) { Process::current().log.error(text + "-> 错误数据"); }

static int64_t number(const std::string& text) {
    constexpr int64_t none = std::numeric_limits<int64_t>::min();
    int64_t n = toNumber<int64_t>(text, none);
    if (n == none) damaged(text);
    return n == none ? 0 : n;
}

void ResInfo::parse(std::string_view entry) { parse(StringUtil::Split(entry, SEPARATOR_INTERNAL)); }

void ResInfo::parse(const std::vector<std::string>& fields) {
    if (fields.size() < 3) {
        key = fields.empty() ? "" : fields[0];
        damaged(key);
        return;
    }
    type = int(number(fields[0]));
    key = fields[1];
    if (fields[2].find('-') != std::string::npos) {
        num = 1;
        prams = fields[2];
    } else {
        num = number(fields[2]);
    }
    if (fields.size() > 3 && !fields[3].empty()) {
        rate = int(number(fields[3]));
        prams = fields[3];
    }
}

std::string ResInfo::text() const { return std::to_string(type) + ":" + key + ":" + std::to_string(num); }

std::string ResInfo::numStr() const { return StringUtil::format(num); }

ResInfo ResInfo::clone() const {
    ResInfo copy = *this;
    copy.prams.clear();
    return copy;
}

std::optional<ResInfo> ResInfo::str2info(std::string_view entry) {
    if (entry.empty()) return {};
    ResInfo made;
    made.parse(entry);
    return made;
}

static ItemInfo itemOf(const ResInfo& res) {
    ItemInfo item;
    item.sysid = res.key;
    item.num = res.num;
    item.prams = res.prams;
    if (res.type != ResInfo::TYPE_RUNE) item.initItem(); // runes have a table of their own
    return item;
}

std::optional<ItemInfo> ResInfo::str2item(std::string_view entry) {
    auto res = str2info(entry);
    return res ? std::optional(itemOf(*res)) : std::nullopt;
}

std::optional<ItemInfo> ResInfo::res2item(const ResInfo& res) {
    return res.type == TYPE_ITEM ? std::optional(ItemInfo::createItemInfoByBaseId(res.key, res.num)) : std::nullopt;
}

std::vector<ResInfo> ResInfo::str2list(std::string_view text) {
    std::vector<ResInfo> all;
    for (auto& entry : StringUtil::Split(text, SEPARATOR_EXTERNAL))
        if (auto res = str2info(entry)) all.push_back(std::move(*res));
    return all;
}

std::vector<ItemInfo> ResInfo::str2itemList(std::string_view text) {
    std::vector<ItemInfo> all;
    for (auto& res : str2list(text))
        all.push_back(itemOf(res));
    return all;
}

std::vector<std::variant<ResInfo, ItemInfo>> ResInfo::str2List(std::string_view text) {
    std::vector<std::variant<ResInfo, ItemInfo>> all;
    for (auto& res : str2list(text))
        res.type == TYPE_ITEM ? all.emplace_back(itemOf(res)) : all.emplace_back(std::move(res));
    return all;
}

std::string ResInfo::together(std::string_view text) {
    std::vector<ResInfo> all;
    for (auto& one : str2list(text))
        addUp(all, one, [](const ResInfo& r) { return std::tie(r.type, r.key); });
    std::ranges::sort(all, {}, &ResInfo::text);
    return StringUtil::join(all, ";", &ResInfo::text);
}
