// A number that rolls to its new value in half a second: combat power, winnings.
//
//   Field<DynamicCountLabel> cpiTxt{this, "cpiTxt"};
//   cpiTxt->set("100"), cpiTxt->showCount(150);       // 105, 110 … 150
#pragma once
#include "engine/widgets/Widgets.h"

class DynamicCountLabel : public Label {
public:
    void showCount(int64_t showInt); // from the number that it says now; a text that is none counts as 0

private:
    void showChangeText();
    std::vector<int64_t> changeArr; // still to be shown, the last one first
};
