// Lets the player choose an amount: less, the number, more, all. Holding "less" or "more" goes on counting, faster and
// faster.
//   Field<CountPicker> picker{this, "picker"};
//   picker->onChange = {this, &SellPanel::showPrice};                   // after a tap, not after show()
//   picker->show(item.num);                                             // begins at 1; item.num is the most
//   Socket->Ask(CMD.RoleItem_sell, {{"id", item.id}, {"num", picker->count()}});
#pragma once
#include "core/panels/BaseBehaviour.h"
#include <limits>

class CountPicker : public BaseBehaviour {
public:
    Field<Button> reduceBtn{this, "reduceBtn"};
    Field<Label> countTxt{this, "countTxt"};
    Field<Button> addBtn{this, "addBtn"}, allBtn{this, "allBtn"};
    Handler<> onChange;
    int64_t step = 1;                                  // only multiples of this can be chosen; set it before show()
    bool none = false;                                 // 0 is a choice, too; set it before show()
    int64_t all = std::numeric_limits<int64_t>::max(); // what "all" chooses, such as all one can pay; "more" goes on
    void show(int64_t most, int64_t count = 1);
    int64_t count() const { return count_; } // at least one step, unless "none" is set; 0: nothing can be chosen
    void onCreate() override;

private:
    int64_t least() const { return none ? 0 : step; }
    int64_t whole() const; // what "all" chooses now
    void set(int64_t count);
    void pick(int64_t count);
    void hold(Button& button, int way);
    void goOn();
    int64_t count_ = 0, most_ = 0;
    int way_ = 0, steps_ = 0; // direction and number of steps while a button is held
};
