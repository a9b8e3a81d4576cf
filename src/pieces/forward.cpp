#include "pieces/forward.h"
#include "pieces/BaseAvatar.h"
#include "pieces/HeroBox.h"
#include "pieces/ItemBox.h"
#include "pieces/PriceTag.h"

template Ref<BaseAvatar> partIn(Node&);
template Ref<HeroBox> partIn(Node&);
template Ref<ItemBox> partIn(Node&);
template Ref<ItemGrid> partIn(Node&);
template Ref<PriceTag> partIn(Node&);
template Ref<SmallIconItem> partIn(Node&);
