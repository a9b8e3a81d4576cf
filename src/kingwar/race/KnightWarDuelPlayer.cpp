#include "kingwar/race/KnightWarDuelPlayer.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "kingwar/race/KnightWarDuelPanel.h"
#include "pieces/people/BaseAvatar.h"

static constexpr Color asleep{138, 132, 190};

void KnightWarDuelPlayer::onCreate() {
    itself->onClick = {this, [this] { duelPanel->select(*this); }};
    cardBtn->onClick = {this, [this] {
                            hideMenu();
                            duelPanel->playOn(_info);
                        }};
    lookBtn->onClick = {this, [this] {
                            hideMenu();
                            main->town->showPlayerInfoPanel(_info.uid);
                        }};
}

bool KnightWarDuelPlayer::self() const { return _info.uid == Data->role->uid.get(); }

void KnightWarDuelPlayer::show(const KingWarData::RaceMemberInfo& info, Look look) {
    if (info.uid.empty()) return showNone(tr("KnightWarDuelPlayer.none"));
    _info = info;
    menu->setActive(false);
    open_ = false;
    noneSign->setActive(false);
    avatar->setActive(true);
    avatar->changeDirect = node().rest().x < 0 ? BaseAvatar::Right : BaseAvatar::Left;
    avatar->show(info.mod);
    selfSign->setActive(self());
    stand(look);
    itself->enable(!self(), tr("ArenaPlayerItem.tip"));
    heroNameTxt->set(HeroConstants::getHeroName("[b]" + plain(info.role_name) + "[/b]", info.quality));
    heroNameTxt->node().alpha = look == Out ? .8f : 1;
    severTxt->setActive(true);
    knightTxt->setActive(true);
    severTxt->set(plain(info.server));
    knightTxt->set(info.union_short.empty() ? "" : "★" + plain(info.union_short) + "★");
    loseSign->setActive(info.died == 1);
    showCounts(info);
}

void KnightWarDuelPlayer::showCounts(const KingWarData::RaceMemberInfo& info) {
    _info.good = info.good;
    _info.bad = info.bad;
    goodTxt->setActive(info.good != 0);
    goodTxt->set(std::to_string(info.good));
    badTxt->setActive(info.bad != 0);
    badTxt->set(std::to_string(info.bad));
}

void KnightWarDuelPlayer::showNone(const std::string& str) {
    _info = {};
    open_ = false;
    showIf(false, avatar, severTxt, knightTxt, goodTxt, badTxt, loseSign, selfSign, menu);
    noneSign->setActive(true);
    itself->enable(false);
    heroNameTxt->set(str);
    heroNameTxt->node().alpha = .75f;
    stand(Out);
}

void KnightWarDuelPlayer::stand(Look look) {
    const bool lit = look != Out;
    lodge->set("warLodge" + std::to_string(look));
    sill->set("warSill" + std::to_string(look));
    avatar->standAt({0, -44}, lit ? 124 : 114);
    avatar->model->node().tint = lit ? Color{} : asleep;
    avatar->model->play(lit ? "stand" : "blink");
}

void KnightWarFinalist::stand(Look look) {
    const bool own = look == Own;
    lodge->set("warStand" + std::to_string(own));
    sill->set("warName" + std::to_string(own));
    avatar->standAt({0, 0}, own ? 226 : 196);
    selfSign->setActive(false);
}

// --- the menu ---

void KnightWarDuelPlayer::showMenu() {
    itself->enable(false);
    menu->setActive(true);
    auto opened = [this] {
        open_ = true;
        itself->enable(true);
    };
    process().tween(*menu, Motion::Scale, Vec2{}, Vec2{1, 1}, .2f).only({this, opened});
}

void KnightWarDuelPlayer::hideMenu() {
    if (!menu->active()) return;
    itself->enable(false);
    process().tweenTo(*menu, Motion::Scale, Vec2{}, .2f).only({this, [this] {
                                                                   open_ = false;
                                                                   menu->setActive(false);
                                                                   itself->enable(!uid().empty());
                                                               }});
}
