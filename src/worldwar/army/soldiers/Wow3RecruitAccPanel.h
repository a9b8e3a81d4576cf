// Soldiers who are on their way come at once: those who wait in the tent take their seats. Pushed along a table, a drum
// calls them, and straw hats become helmets. It costs nothing but the reserve; the times stand still meanwhile.
#pragma once
#include "worldwar/army/soldiers/MusterTable.h"

class Wow3RecruitAccItem : public MusterTable {
public:
    Field<Label> time1Txt{this, "time1Txt", Hidden}, time2Txt{this, "time2Txt", Hidden}; // left now; afterwards
    Field<Label> prepareTxt{this, "prepareTxt", Hidden};                                 // so many come at once
};

class Wow3RecruitAccPanel : public MusterSheet {
public:
    Fields<Wow3RecruitAccItem> itemList{this, "Grid/item#", 5};
    Field<BaseAvatar> drummer{this, "drummer"};
    Field<Label> drummerTxt{this, "drummerTxt"};
    Field<Label> prepareTxt{this, "prepareTxt"}; // of the reserve
    Field<Button> accBtn{this, "accBtn"};
    void onCreate() override;

private:
    MusterTable& item(size_t index) override { return itemList[index]; }
    void begin() override;
    void refresh() override;
    void showItem(size_t index) override;
    void showTotals() override;
    void speed();
    void onSpeed(const Message& msg);
    void leave() { closeBtn->tap(); }
    float perTime_ = 0; // of one soldier
    int nowTime_ = 0;
};
