// A row with a tile of the map; a tap opens the map there.
#pragma once
#include "core/lists/DynamicScrollView.h"

class Wow3CoordinateItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Label> posTxt{this, "posTxt"};
    int txtx = 0, txty = 0;
    void show(int x, int y, int posx, int posy); // posx, posy: place of the row in its list
    void onCreate() override;
};

class Wow3CoordinateScrollView : public DynamicScrollView<Wow3CoordinateItem> {};
