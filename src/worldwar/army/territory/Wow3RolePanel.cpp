#include "worldwar/army/territory/Wow3RolePanel.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"

void Wow3RolePanel::onCreate() {
    returnBtn->onClick = {this, [] { main->worldArmy->hideWow3RolePanel(); }};
    tabBtn.onChange = {this, [this](int tab) { titleTxt->setActive(tab); }};
}

void Wow3RolePanel::showCounts(const std::string& fields, const std::string& fortresses) {
    manorCount->set(fields);
    fortressCount->set(fortresses);
}
