#include "heroes/growth/HeroExpPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/ResourceManager.h"
#include "heroes/HeroData.h"
#include "heroes/HeroGrowth.h"
#include "heroes/HeroLevelUp.h"
#include "heroes/HeroesHub.h"
#include "heroes/growth/Cheer.h"
#include "heroes/growth/GrowthTables.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/guide/GuidePanel.h"
#include "items/BagData.h"
#include "pieces/people/BaseAvatar.h"
#include <cmath>

// --- one kind of food ---

void HeroFoodItem::onCreate() {
    con->onHold = {this, &HeroFoodItem::onPress};
    con->often = true; // one bite after another
}

void HeroFoodItem::show(const std::string& food) {
    food_ = food;
    auto* row = Cache->ItemList[food];
    box->set(ItemConstants::getBoxNameByQuality(row ? row->appraise : 0));
    Res->showItemIcon(*icon, row ? row->icon : "");
    showRest();
}

int64_t HeroFoodItem::rest() const { return Data->bag->getItemCount(food_) - panel_->eaten(food_); }

void HeroFoodItem::showRest() {
    hasTxt->set(tr("HeroFoodItem.hasTxt", rest()));
    icon->grey = rest() < 1 || panel_->isLock();
}

static constexpr float tapped = .4f; // a shorter tap gives one piece, also if that brings a level

void HeroFoodItem::onPress(bool pressed) {
    caughtUp_ = false;
    if (!pressed || panel_->isLock()) return sendMsg();
    if (rest() < 1) return Tip->remind(tr("HeroFoodItem.onPress.tip"));
    goOn(tapped);
    addNum();
}

void HeroFoodItem::goOn(float delay) {
    constexpr float bite = .03f;
    cancelInvoke(&HeroFoodItem::addNum);
    invoke(std::max(delay, bite), &HeroFoodItem::addNum, bite);
}

// Each new level gets a pause, in which the finger can be lifted; the more food is left, the shorter it is. A hero who
// catches up with the player eats no more until the finger comes again, and says so if it stays.
void HeroFoodItem::addNum() {
    if (panel_->isLock()) return sendMsg();
    if (caughtUp_) {
        cancelInvoke(&HeroFoodItem::addNum);
        const bool taught = main->guide->overlay->isActive(); // the next press feeds the next hero
        return Tip->show(
            tr(taught ? "HeroFoodItem.full" : "HeroFoodItem.caughtUp", panel_->nameOfHero(), panel_->level()));
    }
    SoundUtils::PlaySFX(SoundUtils::click);
    const int64_t most = now_ > 500 ? 10 : 5; // a long meal is eaten in larger bites, but none goes beyond the level
    const int before = panel_->level();
    const int64_t step = std::min({now_ / 10 + 1, most, rest(), panel_->toNextLevel(food_)});
    const bool first = std::exchange(now_, now_ + step) == 0;
    panel_->taste(food_, step);
    showRest();
    const int level = panel_->level(), own = Data->role->level;
    constexpr float pause = .8f, few = 30;
    caughtUp_ = before < own && level >= own;
    if (rest() < 1)
        cancelInvoke(&HeroFoodItem::addNum);
    else if (level > before)
        goOn(std::max(first ? tapped : 0, pause * std::min(1.f, few / float(rest()))));
}

void HeroFoodItem::sendMsg() {
    cancelInvoke(&HeroFoodItem::addNum);
    if (std::exchange(now_, 0) > 0) panel_->feed();
}

// --- the page ---

void HeroExpPanel::onCreate() {
    GrowthPage::onCreate();
    auto foods = StringUtil::Split(Cache->setting("hero_exp_piece_list"), ',');
    for (size_t i = 0; i < foodBtn.size(); ++i) {
        foodBtn[i].setActive(i < foods.size());
        if (i < foods.size()) foodBtn[i].show(foods[i]);
    }
    expWelfareBtn->onClick = {this,
        [this] { welfarePanel->show(Cache->of<GrowthTables>().HeroLevelBonusList[bonus_]); }};
    for (int before : {22002, 22004, 22009}) // the step before each meal
        main->guide->bindFinish(before, {this, &HeroExpPanel::feedNext});
}

void HeroExpPanel::onDisable() { cancelInvoke(&HeroExpPanel::celebrate); } // it comes when the page is opened again

void HeroExpPanel::onEnable() {
    showExpWelfare();
    GrowthPage::onEnable();
    main->guide->bind(foodBtn[1].con, {22004, 22009, 22010}, {}, GuideManager::DOWN);
}

// The tutorial lets each hero eat, whoever was chosen first: those who are behind the player come one after the other.
void HeroExpPanel::feedNext() {
    constexpr int allHaveEaten = 22005;
    if (levelUpSign->isActive()) { // whoever has just eaten is looked at first
        main->reveal(*levelUpSign);
        return invoke(0, &HeroExpPanel::feedNext);
    }
    for (auto& [pos, hero] : Data->hero->fightList)
        if (grown(*hero).level < Data->role->level &&
            Data->bag->getItemCount(foodBtn[1].food()) > eaten(foodBtn[1].food()))
            return row->choose(hero->pid);
    main->guide->showGuide(allHaveEaten);
}

void HeroExpPanel::showHero(const HeroInfo& hero) {
    if (std::exchange(seen_, hero.pid) != hero.pid) {
        seenLevel_ = 0;
        levelUpSign->setActive(false); // all this was for the one before
        levelUpEffect->setActive(false);
        main->heroes->heroLevel->setActive(false);
    }
    showHeroExp(hero);
    for (auto& food : foodBtn)
        food->showRest();
    celebrateLater();
}

// --- effect of the food ---

static const hero_exp* levelAfter(int level) { return Services::Cache->HeroExpList[level + 1]; }

HeroExpPanel::Grown HeroExpPanel::grown(const HeroInfo& hero) const {
    Grown all{hero.level, hero.exp};
    for (auto& meal : meals()) {
        auto* food = Cache->ItemList[meal.food];
        if (meal.pid == hero.pid && food) all.exp += meal.num * food->effect_base;
    }
    for (auto* next = levelAfter(all.level); next && all.level < hero.level_max; next = levelAfter(all.level)) {
        if (next->getExp() <= 0 || all.exp < next->getExp()) break;
        all.exp -= next->getExp();
        ++all.level;
    }
    return all;
}

int HeroExpPanel::level() const {
    HeroPtr now = hero();
    return now ? grown(*now).level : 0;
}

std::string HeroExpPanel::nameOfHero() const {
    HeroPtr now = hero();
    return now ? HeroConstants::getHeroName(*now) : "";
}

int64_t HeroExpPanel::toNextLevel(const std::string& food) const {
    HeroPtr now = hero();
    auto* row = Cache->ItemList[food];
    if (!now || !row || row->effect_base <= 0) return 1;
    const Grown is = grown(*now);
    auto* next = levelAfter(is.level);
    const int64_t missing = next ? next->getExp() - is.exp : 0;
    return std::max<int64_t>(1, (missing + row->effect_base - 1) / row->effect_base);
}

bool HeroExpPanel::isLock() const {
    HeroPtr now = hero();
    return !now || grown(*now).level >= now->level_max;
}

int64_t HeroExpPanel::eaten(const std::string& food) const {
    int64_t all = 0;
    for (auto& meal : meals())
        if (meal.food == food) all += meal.num;
    return all;
}

void HeroExpPanel::showHeroExp(const HeroInfo& hero) {
    const Grown now = grown(hero);
    const bool highest = now.level >= hero.level_max;
    auto* next = levelAfter(now.level);
    const int64_t needed = next ? next->getExp() : 0;
    expLine->fill(needed > 0 ? float(now.exp) / float(needed) : 1);
    std::string filled = std::to_string(now.exp) + "/" + std::to_string(needed);
    if (needed - now.exp == 1) filled = tr("HeroExpPanel.waits", filled); // the road teaches all but the last point
    expTxt->set(highest ? tr("HeroExpPanel.highest") : filled);

    showName(hero, now.level);
    const Column after{*heroNameTxt2, *cpiTxt2, *atkTxt2, *hpTxt2};
    showLevel({*heroNameTxt1, *cpiTxt1, *atkTxt1, *hpTxt1}, hero, now.level);
    showLevel(after, hero, now.level + !highest);
    if (highest)
        heroNameTxt2->set(tr(HeroGrowth::cards(hero).needed ? "HeroExpPanel.heroNameTxt2" : "HeroGrowth.highest"));

    if (int before = std::exchange(seenLevel_, now.level); before && before < now.level) showLevelUpMovie();
}

// Shows the hero's values at this level, including those gained by evolution.
void HeroExpPanel::showLevel(const Column& to, const HeroInfo& hero, int level) {
    auto rateOf = [](int level) {
        auto& rates = Cache->of<GrowthTables>().HeroCapLevelList;
        auto* row = rates[level] ? rates[level] : rates[level - 1];
        return row ? row->rate() : 1;
    };
    // The server has sent the power for this level and the next. Beyond them it grows like the other values.
    float power = float(level > hero.level ? hero.level_next_cpi : hero.level_cpi);
    if (const float known = rateOf(hero.level); level > hero.level + 1 && known > 0)
        power = std::round(float(hero.level_cpi) * rateOf(level) / known);
    auto* evolution = Cache->getUpgradeByQuality(hero.quality, hero.upgrade_level);
    const float rate = rateOf(level), more = evolution ? float(evolution->effect_rate + 100) / 100 : 1;
    auto worth = [&](float value) { return int64_t(std::ceil(more * value)); };
    auto* who = hero.baseInfo;
    to.level.set("Lv." + std::to_string(level));
    to.cpi.set(tr("HeroExpPanel.cpiTxt", worth(power)));
    to.atk.set(tr("HeroExpPanel.atkTxt", worth(who ? rate * float(who->atk) : 0)));
    to.hp.set(tr("HeroExpPanel.hpTxt", worth(who ? rate * float(who->hp) : 0)));
}

// --- food ---

std::vector<HeroExpPanel::Meal> HeroExpPanel::meals() const {
    std::vector<Meal> all{meal_};
    for (const JsonValue one : sent_.waiting()) {
        const Json meal = one;
        all.push_back({meal["pid"].number(), meal["sysid"].text(), meal["num"].big()});
    }
    return all;
}

void HeroExpPanel::taste(const std::string& food, int64_t num) {
    HeroPtr who = hero();
    if (!who) return;
    if (meal_.num == 0) meal_ = {who->pid, food};
    meal_.num += num;
    showHeroExp(*who);
    showBite(food);
    celebrateLater();
}

void HeroExpPanel::feed() {
    const Meal meal = std::exchange(meal_, {});
    if (meal.num > 0) sent_.add({{"pid", meal.pid}, {"sysid", meal.food}, {"num", meal.num}});
}

void HeroExpPanel::refused() {
    meal_ = {}; // the server might refuse it as well
    refresh();
}

void HeroExpPanel::addExpCallback(const Message&) {
    const int before = bonus_;
    showExpWelfare();
    celebrates_ |= bonus_ > before;
    refresh();
}

// A new step of the bonus is announced when the finger rests, not where it is about to choose the next hero. In a
// lesson it chooses nobody.
void HeroExpPanel::celebrateLater() {
    const float rests = main->guide->overlay->isActive() ? 0 : 1.5f;
    cancelInvoke(&HeroExpPanel::celebrate);
    if (celebrates_) invoke(rests, &HeroExpPanel::celebrate);
}

void HeroExpPanel::celebrate() {
    auto* reached = Cache->of<GrowthTables>().HeroLevelBonusList[bonus_];
    if (!std::exchange(celebrates_, false) || !reached) return;
    main->heroes->heroLevel->setActive(false); // the banner of a new level would lie over it
    awardPanel->show(*reached);
}

void HeroExpPanel::showExpWelfare() {
    auto& heroes = Data->hero->fightList;
    bonus_ = heroes.empty() ? 0 : heroes.begin()->second->level_bonus;
    auto* reached = Cache->of<GrowthTables>().HeroLevelBonusList[bonus_];
    expWelfareBtn->node().need<Label>().set(reached ? tr("HeroExpPanel.expWelfareTxt.state1", reached->level_req)
                                                    : tr("HeroExpPanel.expWelfareTxt.state2"));
}

// --- animations ---

void HeroExpPanel::showBite(const std::string& food) {
    auto* row = Cache->ItemList[food];
    auto from = std::ranges::find_if(foodBtn, [&](auto& one) { return one->food() == food; });
    if (!row || from == foodBtn.end()) return;
    Sprite& crumb = bite[bites_++ % bite.size()];
    crumb.set((*from)->icon->name());
    crumb.setActive(true);
    Node& n = crumb.node();
    const float aside = 36 * process().chance.part() - 18;
    const Vec2 mouth = avatar->node().rest() + Vec2{aside, .06f * avatar->node().size.y};
    process().tween(n, Motion::Place, (*from)->node().pos(), mouth, .24f).only({this, [&n] { n.setActive(false); }});
    process().tween(n, Motion::Scale, Vec2{1, 1}, Vec2{.4f, .4f}, .24f);
}

void HeroExpPanel::showLevelUpMovie() {
    if (levelUpSign->isActive()) return;
    cheer(*levelUpEffect, {{avatar, Motion::Flash, .8f, 0, .4f}});
    Node& sign = levelUpSign->node();
    sign.setActive(true);
    process().tween(sign, Motion::Scale, Vec2{.2f, .2f}, Vec2{1, 1}, .2f).with(Ease::OutBack);
    process().tween(sign, Motion::Shift, Vec2{}, Vec2{0, 90}, .5f, .4f);
    process().tween(sign, Motion::Alpha, 1, 0, .4f, .5f).only({this, [&sign] { sign.setActive(false); }});
}

// --- bonus for heroes with high levels, and for good equipment ---

template <class Row> static const Row* nextOf(Table<Row>& rows, const Row* row) { return rows[row ? row->id + 1 : 1]; }

static std::string gradeOf(const new_equip_bonus& row) {
    return HeroConstants::getHeroName(row.color, row.effect_base + 1);
}

void HeroExpWelfarePanel::onCreate() {
    okBtn->onClick = {this, [this] { setActive(false); }};
}

void HeroExpWelfarePanel::show(const hero_level_bonus* bonus) {
    auto text = [](const std::string& key, auto... values) { return tr("HeroExpWelfarePanel.exp." + key, values...); };
    auto* next = nextOf(Cache->of<GrowthTables>().HeroLevelBonusList, bonus);
    title->set(text("title"));
    defaultTxt->set(text("defaultTxt"));
    descTxt1->set(bonus ? text("descTxt1.state1", bonus->level_req, bonus->num_req) : text("descTxt1.state2"));
    descTxt2->set(bonus ? text("descTxt2", bonus->bonus_rate) : "");
    descTxt3->set(next ? text("descTxt3.state1", next->level_req, next->num_req) : text("descTxt3.state2"));
    int64_t power = 0;
    for (auto& [pos, hero] : Data->hero->fightList)
        if (pos <= Data->role->fight_max) power += hero->level_bonus_cpi;
    cpiTxt->setActive(bonus);
    cpiTxt->set(text("cpiDefaultTxt", power));
    ranks->setActive(true);
    rack->setActive(false);
    if (auto* step = next ? next : bonus) fillRanks(*step);
    setActive(true);
}

void HeroExpWelfarePanel::fillRanks(const hero_level_bonus& step) {
    auto grown = Data->hero->heroList;
    std::ranges::stable_sort(grown, std::greater{}, [](auto& one) { return one->level; });
    for (size_t i = 0; i < Most; ++i) {
        const bool place = int(i) < step.num_req, stands = place && i < grown.size(),
                   done = stands && grown[i]->level >= step.level_req;
        spot[i].setActive(place);
        light[i].setActive(done);
        hero[i].setActive(stands);
        levelTxt[i].setActive(stands);
        if (!stands) continue;
        hero[i].show(grown[i]->mod);
        hero[i].play(done ? "stand" : "sit");
        levelTxt[i].letters = done ? "green" : "silver";
        levelTxt[i].set(std::to_string(grown[i]->level));
    }
}

void HeroExpWelfarePanel::show(const new_equip_bonus* bonus, int total) {
    auto text = [](const std::string& key, auto... values) { return tr("HeroExpWelfarePanel.equ." + key, values...); };
    auto* next = nextOf(Cache->NewEquipBonusList, bonus);
    const int rate = bonus ? bonus->bonus_rate : 0;
    title->set(text("title"));
    defaultTxt->set(text("defaultTxt"));
    descTxt1->set(bonus ? text("descTxt1.state1", gradeOf(*bonus), bonus->enhance) : text("descTxt1.state2"));
    descTxt2->set(next ? text("descTxt2.state1", gradeOf(*next), next->enhance) : text("descTxt2.state2"));
    descTxt3->set(next ? text("descTxt3.state1", rate, next->bonus_rate) : text("descTxt3.state2", rate));
    cpiTxt->setActive(true);
    cpiTxt->set(text("cpiDefaultTxt", std::to_string(total) + "%"));
    ranks->setActive(false);
    rack->setActive(true);
    setActive(true);
}

void HeroExpAwardPanel::onCreate() {
    celebration->closes(*black, {this, [this] { setActive(false); }});
}

void HeroExpAwardPanel::show(const hero_level_bonus& bonus) {
    auto text = [](const std::string& key, auto... values) { return tr("HeroExpAwardPanel.exp." + key, values...); };
    auto* next = nextOf(Cache->of<GrowthTables>().HeroLevelBonusList, &bonus);
    title->set(text("title"));
    descTxt1->set(text("descTxt1", bonus.level_req, bonus.num_req));
    descTxt2->set(text("descTxt2", bonus.bonus_rate));
    descTxt3->set(next ? text("descTxt3.state1", next->level_req, next->num_req) : text("descTxt3.state2"));
    light();
}

void HeroExpAwardPanel::show(const new_equip_bonus& bonus, int total) {
    auto text = [](const std::string& key, auto... values) { return tr("HeroExpAwardPanel.equ." + key, values...); };
    auto* next = nextOf(Cache->NewEquipBonusList, &bonus);
    title->set(text("title"));
    descTxt1->set(text("descTxt1", gradeOf(bonus), bonus.enhance));
    descTxt2->set(text("descTxt2", total));
    descTxt3->set(next ? text("descTxt3.state1", gradeOf(*next), next->enhance) : text("descTxt3.state2"));
    light();
}

void HeroExpAwardPanel::light() {
    constexpr Vec2 full{1, 1};
    auto next = Data->hero->fightList.begin();
    for (auto& one : team) {
        const bool stands = next != Data->hero->fightList.end();
        one->setActive(stands);
        if (!stands) continue;
        one->show(next++->second->mod);
        one->play("cheer");
    }
    setActive(true);
    main->reveal(*this); // new power is told afterwards, as it would lie on the people
    celebration->begin("win", {{bg, Motion::Scale, Vec2{1, .1f}, full, .12f}})
        .together({{title, Motion::Scale, Vec2{3, 3}, full, .2f}})
        .then({{descTxt1, Motion::Alpha, 0, 1, .2f}, {descTxt2, Motion::Scale, Vec2{.2f, .2f}, full, .25f},
            {descTxt3, Motion::Alpha, 0, 1, .3f, .2f}});
}
