#include "worldwar/older/CountSlider.h"
#include "core/tools/StringUtil.h"

void CountSlider::onCreate() {
    constexpr float hundredth = .01f;
    slider->onChange = {this, [this](float) { changed(); }};
    addBtn->onClick = {this, [this] { step(hundredth); }};
    subBtn->onClick = {this, [this] { step(-hundredth); }};
}

void CountSlider::show(int most, const std::string& title) {
    most_ = std::max(most, 0);
    titleTxt->set(title);
    titleTxt->setActive(!title.empty());
    set(0);
}

int CountSlider::num() const { return int(std::nearbyint(slider->value() * float(most_))); } // halves to even

void CountSlider::set(float part) {
    slider->set(std::clamp(part, 0.f, 1.f));
    numTxt1->set(StringUtil::formatCount(num()));
    numTxt2->set(StringUtil::formatCount(most_));
}

void CountSlider::step(float by) {
    set(slider->value() + by);
    onChange();
}

void CountSlider::changed() {
    set(slider->value());
    onChange();
}
