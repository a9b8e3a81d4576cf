#include "pieces/rows/PropList.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"

static std::string formatted(const std::string& value) { // "120" becomes "+120"; signs and units are kept
    bool number = !value.empty() && value.size() < 19 && value.find_first_not_of("0123456789") == value.npos;
    if (number) return "+" + StringUtil::formatCount(toNumber<int64_t>(value));
    return value.starts_with('-') || value.starts_with('+') ? value : "+" + value;
}

void PropList::show(std::string_view effect) {
    auto props = HeroConstants::getFightEffect(effect);
    for (size_t i = 0; i < propTxt.size(); ++i) {
        if (i < props.size()) propTxt[i].set(props[i].first + " " + formatted(props[i].second));
        propTxt[i].setActive(i < props.size());
    }
}
