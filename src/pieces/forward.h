// Declares the pieces, for headers of panels and rows:
//   #include "pieces/forward.h"
//   Field<HeroBox> icon{this, "icon"};
// Source files include the headers of the pieces that they use. So after a change of a piece only these are compiled
// again, not everything that includes the panel.
#pragma once
#include "engine/tree/Fields.h"

class BaseAvatar;
class HeroBox;
class ItemBox;
class ItemGrid;
class LooseItem;
class PriceTag;
class SmallIconItem;

extern template Ref<BaseAvatar> partIn(Node&);
extern template Ref<HeroBox> partIn(Node&);
extern template Ref<ItemBox> partIn(Node&);
extern template Ref<ItemGrid> partIn(Node&);
extern template Ref<LooseItem> partIn(Node&);
extern template Ref<PriceTag> partIn(Node&);
extern template Ref<SmallIconItem> partIn(Node&);
