// All that the player holds on the map of the world war: as the mantle of its lord, and as lists of the fields and of
// the fortresses. Each page asks for what it shows whenever it is seen; from each place one tap leads to the map.
#pragma once
#include "core/lists/Tabs.h"
#include "engine/widgets/Stage.h"
#include "worldwar/army/territory/Wow3RoleBasicPanel.h"
#include "worldwar/army/territory/Wow3RoleManorPanel.h"

class Wow3RolePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt", Hidden};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Wow3RoleBasicPanel> basic{this, "Wow3RoleBasicPanel"};
    Field<Wow3RoleManorPanel> manor{this, "Wow3RoleManorPanel"};
    Field<Wow3RoleFortressPanel> fortress{this, "Wow3RoleFortressPanel"};
    Tabs tabBtn{this, "tabBtn#", {"Wow3RoleBasicPanel", "Wow3RoleManorPanel", "Wow3RoleFortressPanel"}};
    Field<Label> manorCount{this, "manorCount"}, fortressCount{this, "fortressCount"};
    void showCounts(const std::string& fields, const std::string& fortresses);
    void onCreate() override;
};
