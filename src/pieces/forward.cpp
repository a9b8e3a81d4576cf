#include "pieces/forward.h"
#include "pieces/ItemBox.h"
#include "pieces/PriceTag.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroBox.h"

template Ref<BaseAvatar> partIn(Node&);
template Ref<HeroBox> partIn(Node&);
template Ref<ItemBox> partIn(Node&);
template Ref<ItemGrid> partIn(Node&);
template Ref<LooseItem> partIn(Node&);
template Ref<PriceTag> partIn(Node&);
template Ref<SmallIconItem> partIn(Node&);
