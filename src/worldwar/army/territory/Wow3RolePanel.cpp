#include "worldwar/army/territory/Wow3RolePanel.h"

void Wow3RolePanel::onCreate() {
    tabBtn.onChange = {this, [this](int tab) { titleTxt->setActive(tab); }};
}

void Wow3RolePanel::showCounts(const std::string& fields, const std::string& fortresses) {
    manorCount->set(fields);
    fortressCount->set(fortresses);
}
