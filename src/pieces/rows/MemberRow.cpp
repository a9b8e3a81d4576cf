#include "pieces/rows/MemberRow.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "pieces/people/HeroBox.h"

void MemberRow::onCreate() {
    look->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
}

void MemberRow::showMember(const MemberLine& line) {
    uid_ = line.uid;
    selfBg->setActive(line.uid == Data->role->uid.get());
    icon->show(line.mod, line.quality);
    posSign->setActive(!line.badge.empty());
    posSign->set(line.badge);
    posTxt->setActive(!line.post.empty());
    posTxt->set(line.post);
    nameTxt->set(HeroConstants::getHeroName(plain(line.name), line.quality));
    levelTxt->set(tr("MemberRow.levelTxt", line.level));
    donateTxt->set(line.today < 1 ? tr("MemberRow.donateTxt.2")
                                  : tr("MemberRow.donateTxt.1", StringUtil::formatCount(line.today)));
    totalTxt->set(StringUtil::formatCount(line.total));
    const int64_t away = std::abs(int64_t(Data->role->now()) - line.time);
    timeTxt->set(line.online ? tr("MemberRow.online") : StringUtil::ago(away));
}
