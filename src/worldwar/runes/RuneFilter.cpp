#include "worldwar/runes/RuneFilter.h"
#include "data/records/WorldWar.h"

void RuneFilter::onCreate() {
    for (DropDown* choice : {quality.get(), shape.get(), suit.get()})
        choice->onChange = {this, [this] { onChange(); }};
    Reset();
}

void RuneFilter::Reset() {
    auto words = [](const std::string& key, int count) {
        std::vector<std::string> all;
        for (int i = 1; i <= count; ++i)
            all.push_back(tr("RuneDecPanel." + key + std::to_string(i)));
        return all;
    };
    quality->fill(words("heroTypeTxt", 8));
    shape->fill(words("heroNewTxt", 5));
    suit->fill(words("heroMajorTxt", 9));
}

bool RuneFilter::matches(const RuneInfo& rune) const {
    constexpr int beforeQualities = 1, beforeSuits = 10000; // the numbers before the first quality and the first suit
    auto fits = [](const DropDown& choice, int before, int value) {
        return choice.chosen() <= 0 || before + choice.chosen() == value;
    };
    return fits(*quality, beforeQualities, rune.quality()) && fits(*shape, 0, rune.shape()) &&
           fits(*suit, beforeSuits, rune.info().suit_id);
}
