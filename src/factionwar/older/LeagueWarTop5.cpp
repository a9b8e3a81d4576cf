#include "factionwar/older/LeagueWarTop5.h"
#include "data/HeroConstants.h"
#include "pieces/people/HeroBox.h"

void WarTopHead::show(const LeagueWarData::RankPlayerInfo& info) {
    const bool crowned = info.rank >= 1 && info.rank <= 3;
    guanSign->setActive(crowned);
    if (crowned) guanSign->set("rank" + std::to_string(info.rank));
    rankTxt->set(crowned ? "" : std::to_string(info.rank));
    nameTxt->set(HeroConstants::getHeroName(plain(info.role_name), info.quality));
    killTxt->set(tr("WarTopHead.killTxt", info.kill));
    hero->show(info.mod, info.quality);
}

void LeagueWarTop5::onCreate() {
    upBtn->onClick = {this, &LeagueWarTop5::showHide};
    downBtn->onClick = {this, &LeagueWarTop5::showFive};
    showHide();
}

void LeagueWarTop5::show(const std::vector<LeagueWarData::RankPlayerInfo>& rankList) {
    known_ = std::min(rankList.size(), head.size());
    for (size_t i = 0; i < known_; ++i)
        head[i].show(rankList[i]);
    fold(downBtn->isActive());
}

void LeagueWarTop5::showHide() { fold(true); }
void LeagueWarTop5::showFive() { fold(false); }

void LeagueWarTop5::fold(bool folded) {
    constexpr float one = 165, all = 688;
    const float high = folded ? one : all;
    bg->node().size.y = high;
    bg->node().moveTo({0, (all - high) / 2}); // keeps the upper edge in place
    for (size_t i = 0; i < head.size(); ++i)
        head[i].setActive(i < (folded ? std::min<size_t>(known_, 1) : known_));
    upBtn->setActive(!folded);
    downBtn->setActive(folded);
}
