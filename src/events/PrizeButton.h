// The button at the bottom of an event's page: a word, and in a second line what it is for. It is golden while it can
// be pressed.
//   Field<PrizeButton> getBtn{this, "getBtn"};
//   getBtn->button->onClick = {this, &VipPanel::claim};
//   getBtn->show(ClaimButton::Open, "召唤 32/30");
#pragma once
#include "core/panels/ClaimButton.h"

class PrizeButton : public BaseBehaviour {
public:
    Field<Button> button{this, ""};
    Field<Label> wordTxt{this, "wordTxt"}, countTxt{this, "countTxt"};
    void show(ClaimButton::State state, const std::string& what = "");
    void say(const std::string& word, const std::string& what, bool open); // with any other word
};
