#include "heroes/growth/HeroMajorPanel1.h"
#include "core/models/DataManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/Items.h"
#include "engine/system/Numbers.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "heroes/growth/Cheer.h"
#include "hub/IndexMain.h"
#include "items/BagData.h"
#include "items/EquipData.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

void HeroMajorPanel1::onCreate() {
    smallCloseBtn->onClick = {this, [] {
                                  main->heroes->hideMajor();
                                  main->heroes->showHerosPanel(0);
                              }};
    equip.onChange = {this, [this](int tab) { show(tab + 1); }};
    upBtn->onClick = {this,
        [this] { Socket->Ask(CMD.RoleTeam_upWeaponType, {{"type", _type}}, {this, &HeroMajorPanel1::onUp}); }};
    okBtn->onClick = {this,
        [this] { Socket->Ask(CMD.RoleTeam_setWeaponType, {{"type", _type}}, {this, &HeroMajorPanel1::onType}); }};
}

void HeroMajorPanel1::onEnable() { turnTo(1); }

void HeroMajorPanel1::onDisable() { Data->equip->majorTip = 0; }

void HeroMajorPanel1::turnTo(int type) {
    equip.choose(type - 1);
    show(type);
}

void HeroMajorPanel1::show(int type) {
    _type = type;
    auto* info = Cache->WeaponTypeInfoListList[type];
    auto* who = info ? HeroConstants::getHeroInfo(toNumber(info->representative)) : nullptr;
    introDesc1Txt->set(tr("HeroMajorPanel1.introDesc1Txt", HeroConstants::getTypeStr(type),
        who ? HeroConstants::getHeroName(*who) : "", info ? info->position : ""));
    introDesc2Txt->set(info ? info->specialty : "");
    introDesc3Txt->set(info ? info->des : "");
    avatar->show(who ? who->model : "");
    major->set(HeroConstants::getMajor(type));
    if (Data->equip->majorInfo) showMastery();
}

void HeroMajorPanel1::showMastery() {
    const auto mine = Data->equip->majorInfo->getMajorByType(_type);
    const int main = Data->equip->majorInfo->master;
    const int64_t percent = Cache->number("weapon_type_main_multi");
    std::string name = HeroConstants::getTypeStr(_type);
    majorLevelTxt->set(tr("HeroMajorPanel1.majorLevelTxt", name, mine.level));
    majorPromoteTxt->set(tr("HeroMajorPanel1.majorPromoteTxt", percent));
    int64_t power = _type == main ? int64_t(mine.cpi) * percent / 100 : mine.cpi;
    cpiTxt->showCount(power);
    majorEffectTxt->set(tr("HeroMajorPanel1.majorEffectTxt", name, Data->hero->getTypePercent(_type)));
    showEffects(mine.level);
    showNeed(mine.level);
    mainSign->setActive(_type == main);
    auxSign->setActive(_type != main);
    okBtn->enable(_type != main, tr("HeroMajorPanel1.isMain"));
    showTips();
}

void HeroMajorPanel1::showEffects(int level) {
    auto *now = Cache->WeaponTypeLevelListList[level], *next = Cache->WeaponTypeLevelListList[level + 1];
    auto* kind = Cache->WeaponTypeBonusList[_type];
    const auto all = HeroConstants::getFightEffect(kind ? kind->effect_base : "");
    const bool roomy = all.size() <= effect.size(); // otherwise two share a line, without those of the next level
    std::vector<std::string> lines(effect.size());
    for (size_t i = 0; i < all.size(); ++i) {
        auto& name = all[i].first;
        const int64_t base = toNumber(all[i].second);
        auto at = [&](const weapon_type_level* row) { return base * (row ? row->multi_percent : 0) / 100; };
        std::string& line = lines[i % lines.size()];
        if (!line.empty()) line += "、";
        line += next && roomy ? tr("HeroMajorPanel1.effect.next", name, at(now), at(next))
                              : tr("HeroMajorPanel1.effect.last", name, at(now));
    }
    for (size_t i = 0; i < effect.size(); ++i) {
        effect[i].setActive(!lines[i].empty());
        effect[i].set(lines[i]);
    }
}

void HeroMajorPanel1::showNeed(int level) {
    auto* next = Cache->WeaponTypeLevelListList[level + 1];
    auto* kind = Cache->WeaponTypeBonusList[_type];
    auto need = ItemInfo::createItemInfoByBaseId(kind ? kind->req_id : "", 1);
    item->setActive(next && need.baseInfo);
    bar->setActive(item->isActive());
    upBtn->enable(item->isActive(), tr("HeroMajorPanel1.majorNeedTxt.state2"));
    if (!next || !need.baseInfo) return majorNeedTxt->set(tr("HeroMajorPanel1.majorNeedTxt.state2"));
    item->show(need, ItemBox::NoNumber);
    int64_t held = Data->bag->getItemCount(need.sysid);
    upBtn->enable(held >= next->req_num, tr("HeroMajorPanel1.missing", need.baseInfo->name, next->req_num - held));
    bar->held = next->req_num > 0 ? float(held) / float(next->req_num) : 1;
    majorNeedTxt->set(
        tr("HeroMajorPanel1.majorNeedTxt.state1", need.baseInfo->name, StringUtil::ofNeeded(held, next->req_num)));
}

void HeroMajorPanel1::showTips() {
    for (int type = 1; type <= Types; ++type)
        equip.dot(type - 1, type != _type && Data->equip->canTrain(type));
}

// --- answers ---

void HeroMajorPanel1::onInfo(const Message& msg) {
    Data->equip->majorInfo = msg.as<EquipData::MajorInfo>();
    show(_type);
}

void HeroMajorPanel1::onUp(const Message& msg) {
    auto mine = msg.as<EquipData::MajorList>();
    if (mine.type < 1 || mine.type > Types) return;
    Data->equip->majorInfo->getMajorByType(mine.type) = mine;
    if (mine.type != _type) turnTo(mine.type);
    offer(*moves, {&item->icon->node()}, avatar->node(), {this, [this] { cheer(*celebration); }});
    showMastery();
}

void HeroMajorPanel1::onType(const Message& msg) {
    Tip->show(tr("HeroMajorPanel1.onType.tip"));
    Data->equip->majorInfo->master = msg.data()["master"].number();
    showMastery();
}
