// A tile of the map as a row of a list; a tap leads there.
#pragma once
#include "core/lists/DynamicScrollView.h"

class Wow3CoordinateItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Label> posTxt{this, "posTxt"};
    int txtx = 0, txty = 0;
    void show(int x, int y, int posx, int posy); // where the row stands in its list
    void onCreate() override;
};

class Wow3CoordinateScrollView : public DynamicScrollView<Wow3CoordinateItem> {};
