#include "worldwar/army/troops/Wow3RecTipPanel.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "heroes/HeroData.h"
#include "worldwar/army/troops/SoldierCost.h"

void Wow3RecTipPanel::onCreate() {
    woodSp->set("wood");
    foodSp->set("food");
    ironSp->set("iron");
    okBtn->onClick = {this, [this] {
                          setActive(false);
                          action_();
                      }};
}

void Wow3RecTipPanel::show(const WorldWarArmyData::Soldiers& entry, int soldiers, Type type, Handler<> action) {
    action_ = std::move(action);
    const HeroPtr hero = Data->hero->getHeroInfo(entry.heroid);
    const std::string name = hero ? HeroConstants::getHeroName(*hero) : "";
    descTxt->set(type == Leaves ? tr("Wow3RecTipPanel.descTxt.2", name, name, soldiers)
                                : tr("Wow3RecTipPanel.descTxt.1", name, soldiers));
    const struct {
        std::string_view key;
        Label& label;
    } all[] = {{"wood", *woodTxt}, {"food", *foodTxt}, {"iron", *ironTxt}};
    for (auto& one : all)
        one.label.set("0");
    for (auto& cost : SoldierCost::of(hero && hero->baseInfo ? hero->baseInfo->weapon_type : 0))
        for (auto& one : all)
            if (cost.sysid == one.key) one.label.set(StringUtil::formatCount(SoldierCost::refund(soldiers, cost.num)));
    setActive(true);
}
