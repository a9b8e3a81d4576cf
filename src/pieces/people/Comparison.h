// Compares a new piece of equipment with the worn one: as a single number, and value by value. Runes use it too.
//
//   defTxt->set(gainText(piece.cpi - worn.cpi));              // +120 in green, -30 in red, empty if equal
//   Field<Comparison> props{this, "props"};
//   props->show(compared(valuesOf(piece), valuesOf(worn)));   // 攻击 +184, a bar, +42
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "data/ItemInfo.h"

std::string gainText(int64_t gain);

// What a piece adds, main and extra values together, the largest first.
using Values = std::vector<std::pair<std::string, int>>;
Values valuesOf(const ItemInfo& item);

struct ComparedValue {
    std::string name;
    int now = 0, before = 0;
};
std::vector<ComparedValue> compared(const Values& now, const Values& before); // lost values come last

// A single value. The length of the bar is the larger value; a gain is green, a loss red.
class ComparedLine : public BaseBehaviour {
public:
    Field<Label> nameTxt{this, "nameTxt"}, valueTxt{this, "valueTxt"};
    Field<Gauge> bar{this, "bar"};
    Field<Label> gainTxt{this, "gainTxt"};
    void show(const ComparedValue& value);
    void showPart(float worn, float gain); // from 0 to 1, while the bar grows

private:
    float held_ = 0, change_ = 0;
};

class Comparison : public BaseBehaviour {
public:
    Fields<ComparedLine> line{this, "line#", 8, Hidden};
    void show(const std::vector<ComparedValue>& values);
    void grow(float delay); // first the old value, then the difference
    void onUpdate() override;

private:
    double begins_ = -1; // when the bars begin to grow; -1: they have their full length
};
