#include "heroes/growth/HeroStonePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "heroes/growth/GrowthTables.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "items/BagData.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include <algorithm>

// --- a socket ---

void HeroStoneSocket::show(const StoneWork::Socket& socket) {
    info = socket;
    auto stone = ItemInfo::createItemInfoByBaseId(socket.need, socket.amount);
    const bool fitted = socket.state == StoneWork::Fitted;
    const bool ready = socket.state == StoneWork::Held || socket.state == StoneWork::CanMerge;
    box->openPress = fitted;
    box->show(stone, ItemBox::NoNumber);
    box->icon->grey = !fitted && !ready;
    box->node().alpha = fitted ? 1 : ready ? .8f : .45f;
    plate->node().dress.look = fitted ? "gold" : "card";
    nameTxt->set(ItemConstants::getColorNameByQuality(stone));
    countTxt->setActive(!fitted);
    countTxt->set(StringUtil::ofNeeded(Data->bag->getItemCount(socket.need), socket.amount, ready));
    tipTxt->setActive(ready);
    tipTxt->set(tr(socket.state == StoneWork::Held ? "HeroStonePanel.boxTip.state1" : "HeroStonePanel.boxTip.state2"));
    if (fitted && std::exchange(shown_, fitted) != fitted) {
        process().tween(box->node(), Motion::Scale, Vec2{1.8f, 1.8f}, Vec2{1, 1}, .25f).with(Ease::OutBack);
        process().tween(box->node(), Motion::Flash, 1, 0, .35f);
    }
    shown_ = fitted;
}

// --- the page ---

void HeroStonePanel::onCreate() {
    GrowthPage::onCreate();
    row->says = [](const HeroInfo& hero) {
        return hero.skill_level > 1 ? tr("HeroStonePanel.skillLabel", hero.skill_level) : HeroPlace::stars(hero);
    };
    skills->onChoose = {this, &HeroStonePanel::showSkillInfo};
    for (size_t i = 0; i < socket.size(); ++i)
        socket[i].con->onClick = {this, [this, i] { onBoxClick(int(i)); }};
    starBtn->onClick = {this, [this] { ask(CMD.RoleWake_start); }};
    skillBtn->onClick = {this, [this] { ask(CMD.RoleWake_upSkill); }};
    autoBtn->onClick = {this, [this] { ask(phase_ == StoneWork::Stars ? CMD.RoleWake_auto : CMD.RoleWake_autoSkill); }};
    constexpr int door = 70002;
    auto letGo = [this] { // the five stones of the lesson still lie on the road
        if (HeroPtr now = hero(); !now || !StoneWork(*now).waits()) main->guide->skip();
    };
    main->guide->bindFinish(door, {this, letGo});
}

void HeroStonePanel::onEnable() {
    success->setActive(false);
    success2->setActive(false);
    GrowthPage::onEnable();
    main->guide->bind(autoBtn, {70003, 121005});
    main->guide->bind(starBtn, {70004, 121006});
}

void HeroStonePanel::onDisable() { Data->hero->stoneTip = 0; }

bool HeroStonePanel::waits(const HeroInfo& hero) const { return StoneWork(hero).waits(); }

void HeroStonePanel::showHero(const HeroInfo& hero) {
    cpiTxt->set(tr("HeroStonePanel.cpiTxt", hero.wake_cpi + hero.skill_cpi));
    skills->show(hero);
    showStoneInfo(hero);
}

void HeroStonePanel::showSkillInfo(SkillBox& box) {
    if (!box.info) return;
    skillNameTxt->set("[F7D375]" + box.info->name + "Lv." + std::to_string(box.level()) + "[-]" +
                      (box.isOpen ? "" : tr("HeroStonePanel.skillNameTxt")) + " " + box.describe());
}

void HeroStonePanel::showStars(const HeroInfo& hero, StoneWork::Phase phase) {
    const int lit = hero.wake_level > 0 ? hero.getWakeLevel() : 0;
    for (int i = 0; i < int(star.size()); ++i) {
        auto& one = star[size_t(i)];
        one.setActive(phase != StoneWork::Skills);
        one.set("Star" + std::to_string(std::max<int>(Quality::Green, hero.starQuality())));
        constexpr Color dark{62, 66, 104};
        one.node().tint = i < lit ? Color{} : dark;
    }
    skillUpTxt->setActive(phase == StoneWork::Skills);
    skillUpTxt->set(
        "Lv." + std::to_string(hero.skill_level) + " [00ff00]→[-] Lv." + std::to_string(hero.skill_level + 1));
}

void HeroStonePanel::showStoneInfo(const HeroInfo& hero) {
    StoneWork work(hero);
    phase_ = work.phase;
    const bool done = work.over();
    showStars(hero, work.needsTreasures() ? StoneWork::Stars : phase_);
    full->setActive(phase_ == StoneWork::Full);
    heroBlack->setActive(work.needsTreasures());
    auto* stage = Cache->of<GrowthTables>().TreasureFormationList[Data->role->quality - 1];
    heroBlack->set(stage ? tr("HeroStonePanel.nextQualityTxt", stage->name) : tr("HeroStonePanel.heroBlackTxt"));

    auto ready = [](auto& one) { return one.state == StoneWork::Held || one.state == StoneWork::CanMerge; };
    autoBtn->enable(std::ranges::any_of(work.sockets, ready), tr("HeroStonePanel.nothing"));
    constexpr int64_t coinsForMerging = 100000; // below, a socket shows no stone that would have to be merged
    for (size_t i = 0; i < socket.size(); ++i) {
        auto& one = work.sockets[i];
        bool poor = phase_ == StoneWork::Stars && Data->role->coin <= coinsForMerging;
        if (one.state == StoneWork::CanMerge && poor) one.state = StoneWork::Missing;
        socket[i].setActive(!done && !one.need.empty());
        if (!one.need.empty()) socket[i].show(one);
    }
    const bool all = work.fitted() == 5;
    starBtn->setActive(!done && all && phase_ == StoneWork::Stars);
    skillBtn->setActive(!done && all && phase_ == StoneWork::Skills);
    autoBtn->setActive(!done && !all);
}

void HeroStonePanel::onBoxClick(int i) {
    HeroPtr now = hero();
    auto& one = socket[size_t(i)].info;
    auto stone = ItemInfo::createItemInfoByBaseId(one.need, one.amount);
    if (!now || !stone.baseInfo) return;
    const bool skill = phase_ == StoneWork::Skills, fitted = one.state == StoneWork::Fitted;
    if (one.state == StoneWork::Held)
        wakePanel->show(*now, stone, i + 1, skill ? HeroStoneWakePanel::Skill : HeroStoneWakePanel::Star);
    else if (stone.baseInfo->appraise >= Quality::Blue)
        mergyPanel->show(stone); // also another one of a kind that is fitted
    else if (!fitted)
        wakePanel->show(*now, stone, i + 1, HeroStoneWakePanel::Star);
}

// --- answers ---

void HeroStonePanel::ask(std::string_view command) {
    HeroPtr before = hero();
    if (!before) return;
    bool grows = command == CMD.RoleWake_start || command == CMD.RoleWake_upSkill;
    auto answered = [=, this, coins = Data->role->coin.get()](const Message& msg) {
        tellPaid(coins);
        if (grows) startback(before, msg);
    };
    Socket->Ask(command, {{"pid", before->pid}}, {this, answered});
}

void HeroStonePanel::infoback(const Message& msg) {
    Data->hero->initStone(msg.data());
    refresh();
}

void HeroStonePanel::setback(const Message& msg) {
    Data->hero->updateStone(msg.data());
    main->heroes->checkHeroStone();
    refresh();
}

void HeroStonePanel::startback(const HeroPtr& before, const Message& msg) {
    std::vector<const Node*> stones;
    for (auto& one : socket)
        stones.push_back(&one->box->icon->node());
    auto feast = [this, before] {
        HeroPtr now = Data->hero->getHeroInfo(before->pid);
        if (now && now->baseInfo) celebrate(*before, *now);
    };
    spend(*before, stones, avatar->node(), {this, feast});
    setback(msg);
}

void HeroStonePanel::celebrate(const HeroInfo& before, const HeroInfo& now) {
    auto* row = Cache->getWakeInfo(now.quality, now.wake_level, now.baseInfo->weapon_type);
    if (!row) return;
    auto all = SkillStrip::skillsOf(*now.baseInfo);
    auto skillAt = [&](int n) { return n >= 1 && n <= int(all.size()) ? all[size_t(n - 1)] : nullptr; };
    if (now.skill_level != 1) return skillUp->show(before, now);
    if (auto* opened = skillAt(row->open_skill)) return success->show(before, now, *opened);
    // The star that comes next may begin a new grade.
    auto* ahead = Cache->getWakeInfo(now.quality, now.wake_level + 1, now.baseInfo->weapon_type);
    success2->show(before, now, skillAt(row->next_skill), (ahead ? ahead : row)->star_step + 1);
}

// --- celebrations ---

static std::string starsOf(const HeroInfo& hero) {
    return tr("StarCheer.title", HeroConstants::getHeroName(hero),
        HeroConstants::getHeroRarityByQuality(hero.starQuality()), hero.getWakeLevel());
}

void StarCheer::showSkill(const Skill_info* info, const HeroInfo& hero) {
    card->setActive(info);
    if (!info) return;
    skill->show(*info, hero.skill_level, hero.atk, true);
    skillNameTxt->set(ItemConstants::getColorNameByQuality(info->name, info->appraise));
    skillTxt->set(info->skillDesc(hero.skill_level, hero.atk));
}

void HerotSoneSuccessPanel::show(const HeroInfo& before, const HeroInfo& now, const Skill_info& opened) {
    showSkill(&opened, now);
    begin(before, now, starsOf(now), {defaultTxt2, card});
}

void HeroStoneSuccess2Panel::show(const HeroInfo& before, const HeroInfo& now, const Skill_info* next, int quality) {
    showSkill(next, now);
    nextTxt->set(
        next ? HeroConstants::getHeroName(
                   tr("HeroStoneSuccess2Panel.nextTxt", HeroConstants::getHeroRarityByQuality(quality)), quality)
             : "");
    begin(before, now, starsOf(now), {nextTxt, card});
}

void HeroSkillSuccessPanel::show(const HeroInfo& before, const HeroInfo& now) {
    begin(before, now, tr("HeroSkillSuccessPanel.currentTxt", now.skill_level), {nextTxt});
}
