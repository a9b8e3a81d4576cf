// Bonuses for a hero, written as in the design tables; each is shown with its name.
//   Field<PropList> props{this, "props"};           props->show("hp:120;atk:30");   // 生命 +120, 攻击 +30
#pragma once
#include "core/panels/BaseBehaviour.h"

class PropList : public BaseBehaviour {
public:
    Fields<Label> propTxt{this, "propTxt#", 8, Hidden};
    void show(std::string_view effect);
};
