// How many of something: less, the number, more, all. A finger that is held on less or more goes on by itself, ever
// faster.
//   Field<CountPicker> picker{this, "picker"};
//   picker->onChange = {this, &SellPanel::showPrice};                   // by a finger
//   picker->show(item.num);                                             // 1 of so many
//   Socket->Ask(CMD.RoleItem_sell, {{"id", item.id}, {"num", picker->count()}});
#pragma once
#include "core/panels/BaseBehaviour.h"

class CountPicker : public BaseBehaviour {
public:
    Field<Button> reduceBtn{this, "reduceBtn"};
    Field<Label> countTxt{this, "countTxt"};
    Field<Button> addBtn{this, "addBtn"}, allBtn{this, "allBtn"};
    Handler<> onChange;
    int64_t step = 1; // only multiples of it can be picked
    void show(int64_t most, int64_t count = 1);
    int64_t count() const { return count_; } // from 1, or one step; 0: there is none to pick
    void onCreate() override;

private:
    void set(int64_t count);
    void pick(int64_t count);
    void hold(Button& button, int way);
    void goOn();
    int64_t count_ = 0, most_ = 0;
    int way_ = 0, steps_ = 0; // of the finger that is held
};
