#include "worldwar/older/Wow3CoordinateItem.h"
#include "worldwar/society/talk/WorldLink.h"

void Wow3CoordinateItem::onCreate() {
    itself->onClick = {this, [this] { WorldLink(std::to_string(txtx) + "," + std::to_string(txty)).follow(); }};
}

void Wow3CoordinateItem::show(int x, int y, int posx, int posy) {
    txtx = x;
    txty = y;
    posTxt->set("(" + std::to_string(x) + "," + std::to_string(y) + ")");
    node().moveTo(posx >= 1 ? Vec2{float(posx + 20), float(14 - posy)} : Vec2{float(posx), float(-20 - posy)});
    setActive(true);
}
