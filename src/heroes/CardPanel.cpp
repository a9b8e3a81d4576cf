#include "heroes/CardPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "dungeons/collection/CollectBattleItem.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "heroes/HeroData.h"
#include "heroes/HeroGrowth.h"
#include "heroes/HeroTables.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "pieces/FightValues.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroBox.h"
#include "social/SocialHub.h"

// --- skills ---

void CardSkillItem::show(const Skill_info* info, bool isLock, int skillLevel, int atk) {
    skill->show(*info, skillLevel, atk, !isLock);
    skillTxt->set(isLock ? tr("CardSkillItem.skillTxt", info->name, "Lv.", skillLevel)
                         : "[f5d174]" + info->name + " Lv." + std::to_string(skillLevel) + "[-]");
    skillDescTxt->set("[e5e5e5]" + info->skillDesc(skillLevel, atk) + "[-]");
}

void CardSkillList::show(const hero_info& who, int open, int level, int atk) {
    removeItems();
    int n = 0;
    for (auto* skill : SkillStrip::skillsOf(who))
        if (++n; skill) addItem(skill, n > open, level, atk);
    Reposition();
}

// --- combinations ---

void CardComboHero::show(int id) {
    auto* who = HeroConstants::getHeroInfo(id);
    const HeroPtr own = Data->hero->findHero(id);
    const auto state = CollectBattleHeroItem::stateOf(id);
    const bool missing = state == CollectBattleHeroItem::Missing;
    if (who) hero->show(who->model, who->appraise);
    hero->icon->grey = missing;
    heroTxt->set(own   ? HeroConstants::getHeroName(plain(own->name), own->quality)
                 : who ? HeroConstants::getHeroName(*who)
                       : "");
    stateTxt->set(missing ? "" : tr("CardComboHero.stateTxt" + std::to_string(state)));
    setActive(true);
}

static std::string effectOf(std::string_view text, const char* unit) {
    return StringUtil::join(HeroConstants::getFightEffect(text), "，",
        [unit](auto& one) { return tr("CardComboItem.effect", one.first, one.second + unit); });
}

void CardComboItem::show(int id) {
    auto* combo = Cache->CombineSkillInfoList[id];
    for (auto& one : heroes)
        one->setActive(false);
    if (!combo) return;
    nameTxt->set(HeroConstants::getHeroName(combo->name, combo->appraise));
    effectTxt1->set(effectOf(combo->effect_rate, "%"));
    effectTxt2->set(effectOf(combo->effect_value, ""));
    size_t place = 0;
    for (auto& hero : StringUtil::Split(combo->hero_list, ','))
        if (place < heroes.size()) heroes[place++].show(toNumber(hero));
}

// --- the card ---

void CardExplainPanel::onCreate() {
    explainOkBtn->onClick = {this, [this] { setActive(false); }};
}

void CardPanel::onCreate() {
    explainBtn->onClick = {this, [this] { explainPanel->setActive(true); }};
    sayBtn->onClick = {this, [this] { main->social->showBBSPanel(*snfo); }};
    doors->onOpen = {this, &CardPanel::open};
    for (auto& one : starGray) {
        one->grey = true;
        one->tint = {110, 112, 150};
    }
}

void CardPanel::show(const hero_info& info) {
    pid_ = 0;
    showWho(info);
    showValues(HeroInfo::beginner(info));
    sroll->show(info, SkillStrip::Most, 1, info.atk);
    sayBtn->setActive(true);
    countTxt->setActive(true);
    enter();
}

void CardPanel::show(const HeroInfo& hero) {
    if (!hero.baseInfo) return Tip->show(tr("CardPanel.unknown"));
    bool own = Data->hero->getHeroInfo(hero.pid).get() == &hero;
    pid_ = own ? hero.pid : 0;
    showWho(*hero.baseInfo);
    avatar->show(hero.mod);
    heroNameTxt->set(HeroGrowth::nameOf(hero));
    showValues(hero);
    sroll->show(*snfo, hero.open_skill, hero.skill_level, hero.atk);
    sayBtn->setActive(hero.master != 1);
    countTxt->setActive(hero.master != 1);
    if (own) doors->show(hero);
    enter();
}

void CardPanel::showWho(const hero_info& info) {
    snfo = &info;
    wow->setActive(false);
    askCount(info.uid);
    auto* weapon = Cache->of<HeroTables>().HeroSpWeaponTypeList[info.sp_weapon_type];
    gemTxt->set(weapon ? HeroConstants::getHeroName(info.weapon, info.appraise) + " (" + weapon->name + ")" : "");
    qualitySign->set(HeroConstants::getClassStr(info));
    majorSign->set(HeroConstants::getMajor(info));
    stage->set("homeland_" + info.born);
    avatar->show(info.model);
    avatar->State(BaseAvatar::stand);
    heroNameTxt->set(HeroConstants::getHeroName(info));
    newSign->setActive(info.is_new == 1);
    kingSign->setActive(info.king_limit == 1);
    descTxt->set(info.hero_desc);
    quoteTxt->set(info.quote);
    sayTxt->set("「" + info.quote + "」\n—— " + info.name);
    majorTxt->set(info.race + "/" + info.born + "/" + HeroConstants::getSexStr(info.sex) + "/" + info.emotion);
    tabBtn[2].setActive(info.co_skill_1 != 0);
    comboScrollView->removeItems();
    if (info.co_skill_1) comboScrollView->addItem(info.co_skill_1);
    comboScrollView->Reposition();
    tabBtn.choose(0);
    explainPanel->setActive(false);
}

void CardPanel::showValues(const HeroInfo& hero) {
    levelTxt->set(std::to_string(hero.level));
    cpi_ = hero.cpi;
    showFightValues(*this, hero);
    showStarBox(hero);
}

void CardPanel::showStarBox(const HeroInfo& info) {
    const int lit = info.pid && !info.wake_level ? 0 : info.getWakeLevel(); // heroes of the design data have all stars
    for (int i = 0; i < int(star.size()); ++i) {
        star[size_t(i)].set("Star" + std::to_string(info.starQuality()));
        star[size_t(i)].setActive(i < lit);
    }
}

void CardPanel::askCount(int uid) { // ignores the answer if another hero is shown by then
    countTxt->set("");
    Socket->AskNewest(CMD.Comment_getCount, {{"id", uid}},
        {this, [this, uid](const Message& msg) {
             auto* row = Cache->HeroCommentList[uid];
             int64_t told = row ? row->count : 0;
             countTxt->set(tr("CardPanel.countTxt", told + msg.data()["count"].big()));
         }});
}

void CardPanel::showWow(int level, int stamina, int power, int speed) {
    constexpr int fullStamina = 100;
    wow->setActive(true);
    tabBtn.choose(1);
    wowLevelTxt->set("Lv." + std::to_string(level));
    wowPowerTxt->set(StringUtil::formatCount(power));
    wowSpeedTxt->set(StringUtil::formatCount(speed));
    wowStrengthTxt->set(std::to_string(stamina) + "/" + std::to_string(fullStamina));
    progress->fill(float(stamina) / fullStamina);
}

// The scene comes first; the hero appears when the picture is loaded.
void CardPanel::enter() {
    doors->setActive(pid_ != 0);
    node().dress.bars = {0, pid_ ? HeroDoors::height : 0};
    node().touch();
    setActive(true);
    moves_->stop();
    cpiTxt->set(std::to_string(cpi_ * 4 / 5));
    avatar->node().plain();
    avatar->node().alpha = 0;
    for (auto& one : star)
        one->node().alpha = 0;
    constexpr float figure = .72f; // height of the figure, as a part of its node
    const Vec2 room = avatar->node().size;
    process().picture().prepare({{avatar->model->model, {0, std::min(room.x, room.y) * figure}, "stand"}},
        {this, &CardPanel::land});
}

// The hero lands with a small bounce, the stars light up one by one, the power counts up, and golden buttons hop.
void CardPanel::land() {
    constexpr Vec2 full{1, 1}, low{1.05f, .93f};
    moves_->stop();
    moves_
        ->play({
            {avatar, Motion::Alpha, 0, 1, .06f},
            {avatar, Motion::Shift, Vec2{0, 110}, Vec2{0, -6}, .16f, 0, Ease::In},
        })
        .then({this, [] { SoundUtils::PlaySFX(SoundUtils::clickStone); }})
        .together({
            {avatar, Motion::Shift, Vec2{0, -6}, Vec2{}, .12f},
            {avatar, Motion::Scale, low, full, .18f, 0, Ease::OutBack},
        });
    float wait = 0;
    for (auto& one : star) {
        if (!one->isActive()) continue;
        moves_->together({
            {one, Motion::Scale, Vec2{2, 2}, Vec2{1, 1}, .16f, wait += .08f, Ease::In},
            {one, Motion::Alpha, 0, 1, .1f, wait},
        });
    }
    moves_->then({this, [this] { cpiTxt->showCount(cpi_); }});
    if (pid_) moves_->after(.3f, {doors.get(), &HeroDoors::hop});
}

void CardPanel::open(int door) {
    HeroPtr hero = Data->hero->getHeroInfo(pid_);
    if (!hero) return setActive(false);
    if (hero->pos <= 0 && door > 0) return Tip->show(tr("CardPanel.rests"));
    main->heroes->cardPanel.close();
    main->heroes->showHerosPanel(door, hero->pid);
}
