// A number that counts up to its new value in half a second, such as combat power.
//
//   Field<DynamicCountLabel> cpiTxt{this, "cpiTxt"};
//   cpiTxt->set("100"), cpiTxt->showCount(150);       // 105, 110 … 150
#pragma once
#include "engine/widgets/Widgets.h"

class DynamicCountLabel : public Label {
public:
    void showCount(int64_t showInt); // starts at the number now shown, or at 0 if the text is not a number

private:
    void showChangeText();
    std::vector<int64_t> changeArr; // numbers still to be shown; the last one comes first
};
