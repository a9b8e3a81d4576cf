// The part of the hub that opens what stands in this folder.
#include "core/panels/PanelList.h"
#include "data/CacheData.h"
#include "data/records/Items.h"
#include "heroes/HeroesHub.h"
#include "heroes/HerosPanel.h"
#include "heroes/growth/ChangeMajorPanel.h"
#include "heroes/growth/GrowthTables.h"
#include "heroes/growth/HeroExpPanel.h"
#include "heroes/growth/HeroMajorPanel1.h"
#include "heroes/growth/MagicPanel.h"
#include "hub/IndexMain.h"

void HeroesHub::showMajorPanel() { majorPanel.show(); }

void HeroesHub::showChangeMajorPanel(const weapon_type_change* job) { changeMajorPanel.show().showMajor(job); }

void HeroesHub::showNewChangeMajorPanel(const weapon_type_change& job) { newMajorPanel.load().show(job); }

void HeroesHub::showMagicAndProfilePanel() { magicAndProfilePanel.show(); }

void HeroesHub::showMagicDetailPanel(Json added) { magicDetailPanel.load().show(added); }

void HeroesHub::showMagicDetailPanel(const std::string& item) { magicDetailPanel.load().show(item); }

void HeroesHub::growthPanels(PanelList& all) {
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
