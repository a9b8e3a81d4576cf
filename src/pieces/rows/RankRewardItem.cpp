#include "pieces/rows/RankRewardItem.h"
#include "pieces/ItemBox.h"

void RankRewardItem::show(const RankBand& band, int place) {
    rankTxt->show(band.from, band.to);
    rewards->show(band.res);
    lightRow(node(), band.from <= place && place <= band.to);
}
