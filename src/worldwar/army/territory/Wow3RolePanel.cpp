#include "worldwar/army/territory/Wow3RolePanel.h"

void Wow3RolePanel::onCreate() {
    tabBtn.onChange = {this, [this](int tab) { titleTxt->setActive(tab); }};
}

void Wow3RolePanel::showCounts(const Message& msg) {
    auto count = [told = msg.data()](const char* num, const char* most) {
        return std::to_string(told[num].number()) + "/" + std::to_string(told[most].number());
    };
    manorCount->set(count("field_num", "field_max"));
    fortressCount->set(count("fortress_num", "fortress_max"));
}
