#include "core/panels/DynamicCountLabel.h"
#include "engine/system/Json.h"

void DynamicCountLabel::showCount(int64_t to) {
    int64_t from = toNumber<int64_t>(text()), step = (to - from) / 10;
    changeArr = {to};
    for (int i = 10; i > 0; --i)
        changeArr.push_back(from + step * i);
    cancelInvoke(&DynamicCountLabel::showChangeText);
    invoke(.05f, &DynamicCountLabel::showChangeText, .05f);
    showChangeText();
}

void DynamicCountLabel::showChangeText() {
    set(std::to_string(changeArr.back()));
    changeArr.pop_back();
    if (changeArr.empty()) cancelInvoke(&DynamicCountLabel::showChangeText);
}
