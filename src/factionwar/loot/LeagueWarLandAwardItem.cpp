#include "factionwar/loot/LeagueWarLandAwardItem.h"

void LeagueWarLandAwardItem::show(const std::string& timeStr, const std::string& res, bool state, bool isGet) {
    cdTxt->set(timeStr);
    grid->show(res);
    getBtn->show(!state ? ClaimButton::NotYet : isGet ? ClaimButton::Claimed : ClaimButton::Open);
}
