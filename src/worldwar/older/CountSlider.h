// Chooses an amount: a slider between buttons for less and more, with the chosen number and the limit.
//   Field<CountSlider> slider{this, "slider"};
//   slider->onChange = {this, &RecruitPanel::showPrice}; // after a change by the player
//   slider->show(1000, "Lv.2 剑兵");                     // the limit, and what is counted; starts at 0
//   send(slider->num());
// For small counts use CountPicker (core/panels).
#pragma once
#include "core/panels/BaseBehaviour.h"

class CountSlider : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Label> numTxt1{this, "numTxt1"}, numTxt2{this, "numTxt2"}; // chosen number; limit
    Field<Button> subBtn{this, "subBtn"}, addBtn{this, "addBtn"};
    Field<Slider> slider{this, "sliderBack"};
    Handler<> onChange;
    void show(int most, const std::string& title = "");
    void set(float part); // part of the limit, 0 to 1
    int num() const;
    void onCreate() override;

private:
    void step(float by);
    void changed();
    int most_ = 0;
};
