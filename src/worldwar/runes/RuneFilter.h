// The filter of a list of runes: by quality, shape and suit.
//   Field<RuneFilter> filter{this, "filter"};
//   filter->onChange = {this, &RuneListPanel::refresh};
//   if (filter->matches(rune)) …
#pragma once
#include "core/lists/DropDown.h"
#include "worldwar/runes/WorldWarRuneData.h"

class RuneFilter : public BaseBehaviour {
public:
    Field<DropDown> quality{this, "quality"}, shape{this, "shape"}, suit{this, "suit"};
    Handler<> onChange;
    void Reset(); // shows everything
    bool matches(const RuneInfo& rune) const;
    bool any() const { return quality->chosen() > 0 || shape->chosen() > 0 || suit->chosen() > 0; }
    void onCreate() override;
};
