// How many of something, chosen on a bar: fewer, the bar, more, with the number and the most there can be.
//   Field<CountSlider> slider{this, "slider"};
//   slider->onChange = {this, &RecruitPanel::showPrice}; // by a finger
//   slider->show(1000, "Lv.2 剑兵");                     // of so many; 0 are chosen
//   send(slider->num());
// CountPicker (core/panels) is for counts that are picked one by one.
#pragma once
#include "core/panels/BaseBehaviour.h"

class CountSlider : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Label> numTxt1{this, "numTxt1"}, numTxt2{this, "numTxt2"}; // chosen; the most
    Field<Button> subBtn{this, "subBtn"};
    Field<Slider> slider{this, "sliderBack"};
    Field<Button> addBtn{this, "addBtn"};
    Handler<> onChange;
    void show(int most, const std::string& title = "");
    void set(float part); // of the most, 0 to 1
    int num() const;
    void onCreate() override;

private:
    void step(float by);
    void changed();
    int most_ = 0;
};
