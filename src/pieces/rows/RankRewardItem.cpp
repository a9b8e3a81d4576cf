#include "pieces/rows/RankRewardItem.h"
#include "pieces/ItemBox.h"

void RankRewardItem::show(const RankBand& band, int place) {
    rankTxt->show(band.from, band.to);
    rewards->show(band.res);
    from_ = band.from;
    to_ = band.to;
    lightRow(node(), holds(place));
}
