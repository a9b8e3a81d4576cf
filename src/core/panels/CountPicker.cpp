#include "core/panels/CountPicker.h"
#include <algorithm>

void CountPicker::onCreate() {
    hold(*reduceBtn, -1);
    hold(*addBtn, 1);
    allBtn->onClick = {this, [this] { pick(whole()); }};
}

void CountPicker::hold(Button& button, int way) {
    button.often = true;
    button.onClick = {this, [this, way] { pick(count_ + way * step); }};
    button.onLong = {this, [this, way] {
                         way_ = way;
                         steps_ = 0;
                         invoke(0, &CountPicker::goOn, .08f);
                     }};
    button.onHold = {this, [this](bool held) {
                         if (!held) cancelInvoke(&CountPicker::goOn);
                     }};
}

void CountPicker::goOn() {
    constexpr int stepsOfASize = 15;
    int64_t size = 1;
    for (int i = 0; i < steps_ / stepsOfASize && size * step < most_; ++i)
        size *= 10;
    ++steps_;
    pick(count_ + way_ * size * step);
}

void CountPicker::show(int64_t most, int64_t count) {
    most_ = std::max<int64_t>(most, 0) / step * step;
    set(std::max(count, least()));
}

int64_t CountPicker::whole() const { return std::clamp(all / step * step, std::min(least(), most_), most_); }

void CountPicker::set(int64_t count) {
    count_ = std::clamp(count, std::min(least(), most_), most_);
    countTxt->set(std::to_string(count_));
    reduceBtn->enable(count_ > least());
    addBtn->enable(count_ < most_);
    allBtn->enable(count_ != whole());
}

void CountPicker::pick(int64_t count) {
    int64_t before = count_;
    set(count);
    if (count_ == before) return cancelInvoke(&CountPicker::goOn);
    onChange();
}
