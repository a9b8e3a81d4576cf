// The pieces by their names only, for headers of panels and rows:
//   #include "pieces/forward.h"
//   Field<HeroBox> icon{this, "icon"};
// Their sources include the header of each piece that they use. So a change in a piece compiles these anew, and not all
// that know the panel.
#pragma once
#include "engine/tree/Fields.h"

class BaseAvatar;
class HeroBox;
class ItemBox;
class ItemGrid;
class PriceTag;
class SmallIconItem;

extern template Ref<BaseAvatar> partIn(Node&);
extern template Ref<HeroBox> partIn(Node&);
extern template Ref<ItemBox> partIn(Node&);
extern template Ref<ItemGrid> partIn(Node&);
extern template Ref<PriceTag> partIn(Node&);
extern template Ref<SmallIconItem> partIn(Node&);
