#include "practice/wars/Harvest.h"
#include "core/tools/StringUtil.h"
#include "data/ResInfo.h"

namespace practice {

void Harvest::add(std::string_view reward) {
    for (auto& one : ResInfo::str2list(reward))
        each[one.key] += one.num;
}

std::string Harvest::text() const {
    std::vector<std::string> all;
    for (const char* key : {"wood", "food", "iron", "rock", "hinotama", "mizunotama", "kinotama"})
        if (auto one = each.find(key); one != each.end() && one->second)
            all.push_back("2:" + one->first + ":" + std::to_string(one->second));
    return StringUtil::join(all, ";");
}

} // namespace practice
