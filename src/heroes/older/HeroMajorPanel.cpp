#include "heroes/older/HeroMajorPanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/Items.h"
#include "items/EquipData.h"
#include "pieces/people/HeroBox.h"

void HeroMajorPanel::onCreate() {
    equip.onChange = {this, [this](int tab) { show(tab + 1); }};
    upBtn->onClick = {this,
        [this] { Socket->Ask(CMD.RoleTeam_upWeaponType, {{"type", type_}}, {this, &HeroMajorPanel::onUp}); }};
    okBtn->onClick = {this,
        [this] { Socket->Ask(CMD.RoleTeam_setWeaponType, {{"type", type_}}, {this, &HeroMajorPanel::onType}); }};
}

void HeroMajorPanel::onEnable() { show(type_); }

void HeroMajorPanel::onInfo(const Message& msg) {
    Data->equip->majorInfo = msg.as<EquipData::MajorInfo>();
    show(type_);
}

void HeroMajorPanel::onUp(const Message& msg) {
    const auto told = msg.as<EquipData::MajorList>();
    Data->equip->majorInfo->getMajorByType(told.type).level = told.level;
    show(type_);
}

void HeroMajorPanel::onType(const Message& msg) {
    Data->equip->majorInfo->master = msg.data()["master"].number();
    show(type_);
}

void HeroMajorPanel::show(int type) {
    type_ = type;
    auto* info = Cache->WeaponTypeInfoListList[type];
    auto* who = info ? HeroConstants::getHeroInfo(toNumber(info->representative)) : nullptr;
    hero->setActive(who);
    if (who) hero->show(who->model, who->appraise);
    positionTxt->set(info ? info->position : "");
    descTxt->set(info ? info->des : "");
    auto& mastery = Data->equip->majorInfo;
    const int level = mastery ? mastery->getMajorByType(type).level : 1;
    nameTxt->set(HeroConstants::getTypeStr(type) + " Lv." + std::to_string(level));
    upBtn->enable(mastery.has_value());
    okBtn->enable(mastery && mastery->master != type);
}
