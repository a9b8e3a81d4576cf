// All land of the player in the world war: as the mantle of its lord, and as lists of fields and fortresses. Each page
// asks the server whenever it is shown. Each place can be opened on the map.
#pragma once
#include "core/lists/Tabs.h"
#include "core/session/Replies.h"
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
    void onCreate() override;

private:
    void showCounts(const Message& msg);
    Replies replies{this, {{CMD.WorldWar_home, {this, &Wow3RolePanel::showCounts}, Replies::State}}};
};
