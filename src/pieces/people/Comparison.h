// How a new piece stands beside the worn one: in one number, and value by value. Runes compare theirs alike.
//
//   defTxt->set(gainText(piece.cpi - worn.cpi));              // +120 in green, -30 in red, nothing when they are equal
//   Field<Comparison> props{this, "props"};
//   props->show(compared(valuesOf(piece), valuesOf(worn)));   // 攻击 +184, a bar, +42
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "data/ItemInfo.h"

std::string gainText(int64_t gain);

// What a piece adds, main and extra values together: the largest first.
using Values = std::vector<std::pair<std::string, int>>;
Values valuesOf(const ItemInfo& item);

struct ComparedValue {
    std::string name;
    int now = 0, before = 0;
};
std::vector<ComparedValue> compared(const Values& now, const Values& before); // what was lost stands last

// One value. The bar is as long as the larger one; what is gained lies on it in green, what is lost in red.
class ComparedLine : public BaseBehaviour {
public:
    Field<Label> nameTxt{this, "nameTxt"}, valueTxt{this, "valueTxt"};
    Field<Gauge> bar{this, "bar"};
    Field<Label> gainTxt{this, "gainTxt"};
    void show(const ComparedValue& value);
    void showPart(float worn, float gain); // of the way that the bar grows when it is first seen

private:
    float held_ = 0, change_ = 0;
};

class Comparison : public BaseBehaviour {
public:
    Fields<ComparedLine> line{this, "line#", 8, Hidden};
    void show(const std::vector<ComparedValue>& values);
    void grow(float delay); // first what was there, then what is new
    void onUpdate() override;

private:
    double begins_ = -1; // -1: it has grown
};
