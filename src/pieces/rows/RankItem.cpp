#include "pieces/rows/RankItem.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/HeroConstants.h"

void RankItem::show(const RankRow& row, HeroBox::Part part) {
    rankTxt->show(row.rank);
    hero->show(row.model, row.quality, part);
    nameTxt->set(HeroConstants::getHeroName(plain(row.name), row.quality));
    valueTxt->set(row.value);
    lightRow(node(), row.uid == Data->role->uid.get());
}
