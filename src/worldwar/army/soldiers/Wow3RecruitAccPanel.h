// Soldiers under way arrive at once: people from the tent take their seats. The player pushes a drum along a table, and
// straw hats become helmets. It costs only soldiers of the reserve. The countdowns stand still until somebody arrives.
#pragma once
#include "worldwar/army/soldiers/MusterTable.h"

class Wow3RecruitAccItem : public MusterTable {
public:
    Field<Label> time1Txt{this, "time1Txt", Hidden}, time2Txt{this, "time2Txt", Hidden}; // remaining: now, afterwards
    Field<Label> prepareTxt{this, "prepareTxt", Hidden}; // number of soldiers who arrive at once
};

class Wow3RecruitAccPanel : public MusterSheet {
public:
    Fields<Wow3RecruitAccItem> itemList{this, "Grid/item#", 5};
    Field<BaseAvatar> drummer{this, "drummer"};
    Field<Label> drummerTxt{this, "drummerTxt"};
    Field<Label> prepareTxt{this, "prepareTxt"}; // soldiers in the reserve
    Field<Button> accBtn{this, "accBtn"};
    void onCreate() override;

private:
    MusterTable& item(size_t index) override { return itemList[index]; }
    void begin() override;
    void refresh() override;
    void arrived() override { // the reserve is dealt anew among the others
        begin();
        refresh();
    }
    void showItem(size_t index) override;
    void showTotals() override;
    void speed();
    void onSpeed(const Message&);
    void leave() { closeBtn->tap(); }
    float perTime_ = 0; // seconds for one soldier
    int nowTime_ = 0;
};
