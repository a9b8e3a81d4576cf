// The part of HeroesHub that opens the panels of this folder.
#include "core/models/DataManager.h"
#include "core/panels/PanelList.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "heroes/HerosPanel.h"
#include "heroes/MagicData.h"
#include "heroes/growth/ChangeMajorPanel.h"
#include "heroes/growth/GrowthTables.h"
#include "heroes/growth/HeroExpPanel.h"
#include "heroes/growth/HeroMajorPanel1.h"
#include "heroes/growth/HeroStonePanel.h"
#include "heroes/growth/MagicPanel.h"
#include "hub/IndexMain.h"

void HeroesHub::showMajorPanel() { majorPanel.show(); }

void HeroesHub::showChangeMajorPanel(const weapon_type_change* job) { changeMajorPanel.show().showMajor(job); }

void HeroesHub::showNewChangeMajorPanel(const weapon_type_change& job) { newMajorPanel.load().show(job); }

void HeroesHub::showMagicAndProfilePanel() {
    Data->of<MagicData>().treasureTip.update(0);
    magicAndProfilePanel.show();
}

void HeroesHub::showMagicDetailPanel(Json added) { magicDetailPanel.load().show(added); }

void HeroesHub::showMagicDetailPanel(const std::string& item) { magicDetailPanel.load().show(item); }

void HeroesHub::growthPanels(PanelList& all) {
    auto of = [this](int pid, int tab) { return [=, this] { showHerosPanel(tab, pid); }; };
    all.add("HerosPanel.limit", of(5003, HerosPanel::Experience));
    all.add("HerosPanel.evolves", of(5007, HerosPanel::Evolution));
    all.add("HerosPanel.evolved", of(5007, HerosPanel::Evolution)).press("panel4/okBtn").after(1.5f);
    all.add("HerosPanel.merge", of(5003, HerosPanel::Stones)).press("panel3/socket3");
    all.add("HerosPanel.fit", of(5003, HerosPanel::Stones)).press("panel3/socket2");
    all.add("HerosPanel.star", of(5002, HerosPanel::Stones)).press("panel3/starBtn").after(1.5f);
    all.made<HerotSoneSuccessPanel>("HerotSoneSuccessPanel",
           [](auto& panel) {
               auto& lead = *Data->hero->master;
               panel.show(lead, lead, *Cache->SkillInfo[104]);
           })
        .after(1.5f);
    all.made<HeroSkillSuccessPanel>("HeroSkillSuccessPanel",
           [](auto& panel) {
               auto& lead = *Data->hero->master;
               panel.show(lead, lead);
           })
        .after(1.5f);
    all.add("HerosPanel.skills", of(5005, HerosPanel::Stones));
    all.add("HerosPanel.lead", of(5001, HerosPanel::Weapon));
    all.add("HerosPanel.sword", of(5003, HerosPanel::Weapon));
    all.add("HerosPanel.staff", of(5005, HerosPanel::Weapon));
    all.add("HerosPanel.lantern", of(5006, HerosPanel::Weapon)).press("panel5/awakeDescBtn");
    all.add("HerosPanel.bonus", [this] { showHerosPanel(HerosPanel::Experience); }).press("panel2/expWelfareBtn");
    all.made<HeroExpAwardPanel>("HeroExpAwardPanel",
        [](auto& panel) { panel.show(*Cache->of<GrowthTables>().HeroLevelBonusList[3]); });
    all.add("HeroMajorPanel1", [this] { showMajorPanel(); });
    all.add("ChangeMajorPanel", [this] { showChangeMajorPanel(nullptr); });
    all.add("ChangeMajorPanel.locked", [this] { showChangeMajorPanel(Cache->WeaponTypeChangeList[9]); });
    all.add("ChangeMajorPanel.changed", [this] { showChangeMajorPanel(Cache->WeaponTypeChangeList[2]); })
        .press("changeBtn")
        .after(1.5f);
    all.add("NewMajorPanel", [this] { showNewChangeMajorPanel(*Cache->WeaponTypeChangeList[2]); });
    all.add("MagicAndProfilePanel", [this] { showMagicAndProfilePanel(); });
    all.add("MagicAndProfilePanel.opened", [this] { showMagicAndProfilePanel(); }).press("magic/okBtn").after(1.5f);
    all.add("MagicDetailPanel", [this] { showMagicDetailPanel("treasure_8"); });
}
