#include "dungeons/maze/MazeMonsterPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "heroes/HeroData.h"

void MazeMonsterPanel::onCreate() { okBtn->onClick = {this, &MazeMonsterPanel::go}; }

void MazeMonsterPanel::show(const fb_event& info, MazePlace at) {
    _info = info;
    at_ = at;
    count = 0;
    _sayInfo = StringUtil::Split(info.event_des, '|');
    std::erase(_sayInfo, "");
    setActive(true);
    descTxt->set(tr("MazeMonsterPanel.descTxt", Cache->getDescByCpi(Data->role->cpi, info.cpi)));
    okBtn->enable(false);
    for (auto* empty : {&talkTxt, &nameTxt})
        (*empty)->set("");
    hero->hide();
    avatarPanel->show(true, info.model_left, info.model, false, {this, &MazeMonsterPanel::say});
}

void MazeMonsterPanel::say() {
    okBtn->enable(true);
    okTxt->set(tr("BtnEnsure"));
    if (count == _sayInfo.size()) return;
    auto parts = StringUtil::Split(_sayInfo[count++], '#');
    parts.resize(std::max<size_t>(parts.size(), 3));
    const bool own = parts[0] == "role" || (!_info.model_left.empty() && parts[1] == _info.model_left);
    auto& master = *Data->hero->master;
    const int quality = own ? master.quality : 2;
    nameTxt->set(
        HeroConstants::getHeroName(own && _info.model_left.empty() ? plain(Data->role->role_name.get()) : parts[0],
            quality));
    hero->setActive(true);
    hero->show(!own ? parts[1] : !_info.model_left.empty() ? _info.model_left : master.mod, quality, HeroBox::Whole);
    talkTxt->set(parts[2]);
    if (parts.size() > 3) okTxt->set(parts[3]);
    BaseAvatar &left = avatarPanel->avatarList[0], &right = *avatarPanel->avatarRight;
    (own ? left : right).showEmotion(BaseAvatar::dian);
    (own ? right : left).hideEmotion();
}

void MazeMonsterPanel::go() {
    if (count < _sayInfo.size()) return say();
    setActive(false);
    Socket->Ask(CMD.Maze_run, {{"row", at_.row}, {"col", at_.col}});
}
