#include "heroes/growth/HeroGemPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/ResInfo.h"
#include "data/ResourceManager.h"
#include "heroes/HeroData.h"
#include "heroes/HeroGrowth.h"
#include "heroes/HeroTables.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "items/BagData.h"
#include "items/ItemsHub.h"
#include "pieces/ItemBox.h"
#include "pieces/PriceTag.h"
#include <algorithm>

static int stepsOf() { return Services::Cache->number("sp_weapon_awake_max"); }

// --- a material ---

void GemNeed::onCreate() {
    addBtn->onClick = {this, [this] { main->items->showMergyGuidePanel(Cache->setting(guide_)); }};
}

void GemNeed::show(const ItemInfo& need, std::string_view guide) {
    guide_ = guide;
    box->show(need, ItemBox::NoNumber);
    const int64_t held = heldOf(need.sysid);
    countTxt->set(need.sysid == "coin" ? StringUtil::inked(held >= need.num, StringUtil::formatCount(need.num))
                                       : StringUtil::ofNeeded(held, need.num));
    setActive(true);
}

// --- the page ---

void HeroGemPanel::onCreate() {
    GrowthPage::onCreate();
    row->says = [](const HeroInfo& hero) {
        std::string level = hero.gem_level > 0 ? " [ffff00]Lv." + std::to_string(hero.gem_level) + "[-]" : "";
        return hero.gem_wake > 0 ? tr("HeroGemItem.skillLabel", hero.gem_wake) + level : std::string();
    };
    hasBtn->onClick = {this, [] { main->town->indexPanel->showPanelByMenu("CallPanel"); }};
    awakeDescBtn->onClick = {this, [this] { awakeDataPanel->setActive(true); }};
    awakeBtn->often = upBtn->often = true; // one step after another
    awakeBtn->onClick = {this, [this] { ask(CMD.Gem_wake); }};
    upBtn->onClick = {this, [this] { ask(CMD.Gem_up); }};
    introduceBtn->tells = [this] { return told_; };
    constexpr Vec2 sinks{0, -6}, rises{0, 6}; // it hovers up and down
    process().tween(icon->node(), Motion::Shift, sinks, rises, 1.6f).with(Ease::InOut).looping(Play::PingPong);
}

bool HeroGemPanel::waits(const HeroInfo& hero) const { return HeroGrowth::canRaiseGem(hero); }

void HeroGemPanel::showHero(const HeroInfo& hero) {
    auto* who = hero.baseInfo;
    auto* type = who && who->appraise >= Quality::Orange
                     ? Cache->of<HeroTables>().HeroSpWeaponTypeList[who->sp_weapon_type]
                     : nullptr;
    showIf(type, icon, ring, weaponTxt, levelTxt, cpiTxt, introduceBtn, awakeDescBtn, awake, levelUp);
    showIf(false, wakeTxt, wakeTxt2);
    noneTxt->setActive(!type);
    hasBtn->setActive(!type);
    if (!type) return;
    showWeapon(hero, *type);
    showSteps(hero, *type);
    showWaking(hero, *type);
    showRaising(hero);
}

void HeroGemPanel::showWeapon(const HeroInfo& hero, const hero_sp_weapon_type& type) {
    auto& who = *hero.baseInfo;
    icon->set("GemIcon_" + std::to_string(who.sp_weapon_icon));
    ring->set(HeroConstants::getQualityRing(who.appraise));
    weaponTxt->set(HeroConstants::getHeroName(who.weapon, who.appraise) +
                   (hero.gem_wake > 0 ? "+" + std::to_string(hero.gem_wake) : ""));
    levelTxt->setActive(hero.gem_level > 0);
    levelTxt->set("Lv." + std::to_string(hero.gem_level));
    cpiTxt->set(std::to_string(hero.gem_cpi));
    introduceBtn->node().need<Label>().set(type.name);
}

void HeroGemPanel::showSteps(const HeroInfo& hero, const hero_sp_weapon_type& type) {
    std::string all;
    std::vector<std::pair<std::string, int64_t>> gained;
    for (int step = 1; step <= stepsOf(); ++step) {
        all += tr("HeroGemPanel.descTxt", step);
        for (auto& [name, value] : HeroConstants::getFightEffect(type.effect(step))) {
            all += (step <= hero.gem_wake ? "  [00ff00]" : "  [BEC7E6]") + name + "+" + value + "[-]";
            if (step > hero.gem_wake) continue;
            auto known = std::ranges::find(gained, name, &std::pair<std::string, int64_t>::first);
            if (known == gained.end()) known = gained.insert(known, {name, 0});
            known->second += toNumber(value);
        }
        all += "\n";
    }
    awakeDataPanel->descTxt->set(all);
    std::string sum;
    for (size_t i = 0; i < gained.size(); ++i)
        sum += "[00ff00]" + gained[i].first + "+" + std::to_string(gained[i].second) + " [-]" + (i % 3 ? "" : "\n");
    told_ = tr("HeroGemPanel.onPress.tip", type.desc, gained.empty() ? tr("HeroGemPanel.addEffectStr") : sum);
}

void HeroGemPanel::showWaking(const HeroInfo& hero, const hero_sp_weapon_type& type) {
    const int most = stepsOf(), step = std::min(most, hero.gem_wake + 1);
    const int limit = hero.master == 1 ? HeroGrowth::limitOf("sp_weapon_role_limit", hero.quality) : most;
    const bool can = hero.gem_wake < most && hero.gem_wake < limit;
    awake->setActive(can);
    wakeTxt->setActive(!can);
    wakeTxt->set(
        tr(hero.master == 1 && hero.gem_wake < most ? "HeroGemPanel.wakeTxt.state1" : "HeroGemPanel.wakeTxt.state2"));
    awakeTitle->set(tr("HeroGemPanel.awakeTitle", hero.gem_wake, most));
    std::string gains;
    for (auto& [name, value] : HeroConstants::getFightEffect(type.effect(step)))
        gains += "[00ff00]" + name + "+" + value + " ↑[-]\n";
    awakeUpTxt->set(gains);
    auto needs = ResInfo::str2itemList(type.req(step));
    for (size_t i = 0; i < aItemBox.size(); ++i)
        if (i < needs.size())
            aItemBox[i].show(needs[i], "sp_weapon_guide_awake");
        else
            aItemBox[i].setActive(false);
}

void HeroGemPanel::showRaising(const HeroInfo& hero) {
    auto& levels = Cache->HeroSpWeaponLevelList;
    auto *now = levels[hero.gem_level], *next = levels[hero.gem_level + 1];
    const bool can = next && hero.gem_wake >= next->awake_level;
    levelUp->setActive(can);
    wakeTxt2->setActive(!can);
    wakeTxt2->set(next ? tr("HeroGemPanel.wakeTxt2.state1", next->awake_level) : tr("HeroGemPanel.wakeTxt2.state2"));
    levelTitle->set(tr("HeroGemPanel.levelTitle", hero.gem_level));
    if (!next) return upTxt->set("");
    upTxt->set(
        std::to_string(now ? now->effect_rate : 0) + "% → [00ff00]" + std::to_string(next->effect_rate) + "%↑[-]");
    static constexpr const char* guides[] = {"sp_weapon_guide_level_item", "sp_weapon_guide_level_coin"};
    auto needs = HeroGrowth::gemNeeds(hero);
    for (size_t i = 0; i < lItemBox.size(); ++i)
        if (i < needs.size())
            lItemBox[i].show(needs[i], guides[i]);
        else
            lItemBox[i].setActive(false);
}

void HeroGemPanel::ask(std::string_view command) {
    HeroPtr before = hero();
    if (!before) return;
    auto& needs = command == CMD.Gem_wake ? aItemBox : lItemBox;
    auto grown = [this, before, &needs](auto&) {
        main->heroes->checkGemTip();
        HeroPtr shown = hero();
        if (shown && shown->pid == before->pid)
            offer(*moves, {&needs[0].box->icon->node(), &needs[1].box->icon->node()}, icon->node(),
                {this, [this] { cheer(*celebration); }});
        refresh();
    };
    Socket->Ask(command, {{"heroid", before->pid}}, {this, grown});
}
