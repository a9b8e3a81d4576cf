#include "pieces/people/Rival.h"
#include "data/HeroConstants.h"
#include "pieces/people/BaseAvatar.h"

void Rival::show(const RivalInfo& who) {
    Avatar->show(who.mod);
    heroNameTxt->set(HeroConstants::getHeroName(plain(who.name), who.quality));
    cpiTxt->set(std::to_string(who.cpi));
    rankTxt->setActive(who.rank > 0);
    rankTxt->set(std::to_string(who.rank));
}
