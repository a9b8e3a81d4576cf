#include "items/merge/MergyPanel.h"
#include "core/models/DataManager.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "items/MergyData.h"

void MergyPanel::onCreate() {
    for (auto* tab : {&equipToggle, &heroToggle}) {
        (*tab)->group = true;
        (*tab)->onChange = {this, [this, tab](bool) { choose(**tab); }};
    }
}

void MergyPanel::onEnable() {
    auto& guide = *main->guide;
    guide.bind(returnBtn, {18005});
    guide.bind(heroToggle, {18002});
    process().tween(glow->node(), Motion::Alpha, .25f, .7f, 1.3f).with(Ease::InOut).looping(Play::PingPong);
    Socket->Send(CMD.RoleMerge_info);
}

void MergyPanel::onInfo(const Message& msg) {
    auto& merging = Data->of<MergyData>();
    merging.initData(msg.data());
    merging.init();
    tipEquip->show(merging.equipTip, !equipPanel->isActive()); // there another one leads on
}

void MergyPanel::show(int tab) {
    auto& town = *main->town->indexPanel.get();
    equipToggle->setActive(town.checkLevelOpen("MergePanel_EquipMergy"));
    heroToggle->setActive(town.checkLevelOpen("MergePanel_HeroMergy"));
    auto& merging = Data->of<MergyData>();
    tipEquip->show(merging.equipTip);
    tipHero->show(merging.heroTip);
    choose(tab == 1 ? *heroToggle : *equipToggle);
}

void MergyPanel::choose(Toggle& tab) {
    const bool heroes = &tab == heroToggle.get();
    tab.set(true);
    (heroes ? tipHero : tipEquip)->hide();
    stage->set(heroes ? "cardAltar" : "smithy");
    glow->set(heroes ? "soulLight" : "forgeLight");
    equipPanel->setActive(!heroes);
    herosPanel->setActive(heroes);
}
