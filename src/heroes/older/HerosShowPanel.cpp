#include "heroes/older/HerosShowPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/Record.h"
#include "data/ResourceManager.h"
#include "heroes/HeroData.h"
#include "heroes/HeroGrowth.h"
#include "heroes/HeroesHub.h"
#include "heroes/growth/Cheer.h"
#include "hub/IndexMain.h"
#include "items/BagData.h"
#include "pieces/people/HeroBox.h"
#include <algorithm>

static constexpr const char* books[] = {"exp_hero_card_1", "exp_hero_card_2", "exp_hero_card_3"};

// --- pop-ups ---

void HeroUpgradePanel::onCreate() {
    auto risen = [this](auto&) {
        show(Data->hero->getHeroInfo(pid_));
        cheer(*effect, {}, "win");
    };
    upBtn->onClick = {this, [this, risen] { Socket->Ask(CMD.Roleupgrade_start, {{"pid", pid_}}, {this, risen}); }};
}

void HeroUpgradePanel::show(const HeroPtr& hero) {
    if (!hero) return setActive(false);
    pid_ = hero->pid;
    for (auto* box : {hero1.get(), hero2.get()})
        box->show(hero->mod, hero->quality, HeroBox::Whole);
    const int level = hero->upgrade_level;
    auto* next = Cache->getUpgradeByQuality(hero->quality, level + 1);
    auto [held, needed] = HeroGrowth::cards(*hero);
    nameTxt->set(HeroConstants::getHeroName(*hero) + " +" + std::to_string(level) +
                 (next ? " → +" + std::to_string(level + 1) : ""));
    needTxt->set(
        next ? tr("HeroUpgradePanel.needTxt", StringUtil::ofNeeded(held, needed)) : tr("HeroUpgradePanel.needTxt1"));
    skillTxt->set(next ? tr("HeroUpgradePanel.skillTxt", next->skill_level - 1, next->skill_level) : "");
    auto more = [&](std::string_view value) { // what the next step adds
        for (auto& [name, gain] : pairsOf<std::string, int>(next ? next->effect : ""))
            if (name == value) return " [73E06F]+" + std::to_string(gain) + "[-]";
        return std::string();
    };
    hpTxt->set(std::to_string(hero->hp) + more("hp"));
    atkTxt->set(std::to_string(hero->atk) + more("atk"));
    upBtn->enable(next);
    setActive(true);
}

void HeroWakePanel::onCreate() {
    auto awake = [this](auto&) {
        show(Data->hero->getHeroInfo(pid_));
        cheer(*effect, {}, "win");
    };
    awakeBtn->onClick = {this, [this, awake] { Socket->Ask(CMD.RoleWake_start, {{"pid", pid_}}, {this, awake}); }};
}

void HeroWakePanel::show(const HeroPtr& who) {
    if (!who) return setActive(false);
    pid_ = who->pid;
    hero->show(who->mod, who->quality, HeroBox::Whole);
    nameTxt->set(HeroConstants::getHeroName(*who));
    starTxt->set(std::to_string(who->wake_level));
    cpiTxt->set(std::to_string(who->cpi));
    auto* next =
        who->baseInfo ? Cache->getWakeInfo(who->quality, who->wake_level + 1, who->baseInfo->weapon_type) : nullptr;
    skillTxt->set(
        next && next->open_skill ? tr("HeroWakePanel.opens", next->open_skill) : tr("HeroWakePanel.skillTxt"));
    setActive(true);
}

void ExpBook::show(int pid, const std::string& item) {
    int64_t held = Data->bag->getItemCount(item);
    Res->showItemIcon(*Icon, item);
    countTxt->set(tr("ExpBook.countTxt", held));
    btn1->enable(held >= 1);
    btn2->enable(held >= 10);
    btn1->onClick = {this, [=, this] { use(pid, item, 1); }};
    btn2->onClick = {this, [=, this] { use(pid, item, 10); }};
}

void ExpBook::use(int pid, const std::string& item, int num) {
    btn1->enable(false);
    btn2->enable(false);
    auto& panel = *node().around<ExpUsePanel>();
    Handler<> refresh{&panel, &ExpUsePanel::refresh};
    Socket->Ask(CMD.RoleHero_addexp, {{"pid", pid}, {"sysid", item}, {"num", num}},
        {&panel, [refresh](auto&) { refresh(); }}, refresh);
}

void ExpUsePanel::show(const HeroPtr& who) {
    if (!who) return setActive(false);
    pid_ = who->pid;
    hero->show(who->mod, who->quality, HeroBox::Whole);
    nameTxt->set(HeroConstants::getHeroName(*who));
    levelTxt->set(std::to_string(who->level));
    cpiTxt->set(std::to_string(who->cpi));
    line->fill(who->expPart());
    for (size_t i = 0; i < book.size(); ++i)
        book[i].show(pid_, books[i]);
    setActive(true);
}

void ExpUsePanel::refresh() { show(Data->hero->getHeroInfo(pid_)); }

// --- the list ---

void HerolistItem::show(const HeroPtr& who) {
    hero->show(who->mod, who->quality);
    nameTxt->set(HeroGrowth::nameOf(*who));
    levelTxt->set(std::to_string(who->level));
    fightTxt->set(std::to_string(who->cpi));
    starTxt->set(who->wake_level > 0 ? "★" + std::to_string(who->wake_level) : "");
    online->setActive(who->pos > 0);
    upBtn->setActive(who->master != 1);
    auto [held, needed] = HeroGrowth::cards(*who);
    upBtn->enable(needed && held >= needed);
    expBtn->enable(std::ranges::any_of(books, [](auto* item) { return Data->bag->getItemCount(item) > 0; }));
    heroBtn->onClick = {this, [who] { main->heroes->showCardPanel(*who); }};
    awakeBtn->onClick = {this, [this, who] { panel_->heroWakePanel->show(who); }};
    upBtn->onClick = {this, [this, who] { panel_->heroUpgradePanel->show(who); }};
    expBtn->onClick = {this, [this, who] { panel_->expPanel->show(who); }};
}

void HeroHeadItem::onCreate() {
    HeroUpItem::onCreate();
    onTake = {panel_.get(), &HerosShowPanel::carried};
    onClick = {this, [](HeroUpItem& one) {
                   if (one.info) main->heroes->showCardPanel(*one.info);
               }};
}

void HerosShowPanel::onCreate() {
    fireOutPanel->onSold = {this, [this](const Message&) { show(); }};
    for (auto& place : places) {
        place->index = place->node().number;
        place->onTake = {this, &HerosShowPanel::carried};
    }
}

void HerosShowPanel::show() {
    auto& heroes = *Data->hero;
    if (!heroes.Init) return;
    countTxt->set(tr("HerosShowPanel.countTxt", heroes.heroList.size()));
    auto sorted = heroes.heroList; // heroes in the formation first, by place
    auto rank = [](const HeroPtr& hero) {
        int64_t place = hero->pos < 1 ? 0 : 50'000'000 - int64_t(hero->pos) * 1'000'000;
        return hero->quality * int64_t(100'000) + hero->cpi + place;
    };
    std::ranges::stable_sort(sorted, std::greater(), rank);
    heroList->update(sorted);
    for (auto& place : places) {
        auto hero = heroes.fightList.find(place->index);
        if (place->index > Data->role->fight_max)
            place->lock(place->index);
        else
            place->show(hero == heroes.fightList.end() ? nullptr : hero->second);
    }
    std::erase_if(sorted, [](auto& hero) { return hero->pos > 0; });
    bench->update(sorted);
}

void HerosShowPanel::carried(const HeroPtr& hero, HeroUpItem&, Node& to) {
    if (&to == &exit->node()) return fireOutPanel->show(*hero);
    auto* place = to.get<HeroUpItem>();
    if (!place || !place->index || place->isLock) return;
    Handler<> redraw{this, &HerosShowPanel::show};
    Socket->Ask(CMD.RoleTeam_sethero, {{"pos", place->index}, {"pid", hero->pid}},
        {this, [redraw](auto&) { redraw(); }}, redraw);
}
