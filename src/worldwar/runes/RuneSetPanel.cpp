#include "worldwar/runes/RuneSetPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/popups/Tooltip.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/WorldWar.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "worldwar/runes/RunePanel.h"
#include "worldwar/runes/RuneTables.h"
#include "worldwar/runes/WorldRunesHub.h"

// --- one place ---

void RuneStone::show(const RuneInfo* rune, bool fits, const std::string& promise) {
    const int place = node().number;
    stone->set("runeMenhir" + std::to_string(place + (rune ? 10 : 0)));
    bed->set("runeBed" + std::to_string(place));
    bed->setActive(!rune);
    AddImg->setActive(!rune);
    RuneImg->setActive(rune);
    plate->setActive(rune);
    tipSign->show(fits);
    promiseTxt->setActive(!rune && !promise.empty());
    promiseTxt->set(promise);
    if (!rune) return;
    RuneImg->show(rune->info());
    JinHuaValue->set("+" + std::to_string(rune->upgrade));
    FuMoValue->set(std::to_string(rune->enchant) + "/" + std::to_string(rune->room()));
}

void RuneSum::show(std::string_view prop, int percent, int enchanted) {
    constexpr float faded = .45f;
    icon->set("runeProp_" + std::string(prop));
    icon->node().alpha = percent || enchanted ? 1 : faded;
    Key->set(tr("Equip.prop." + std::string(prop)));
    UpValue->set("+" + std::to_string(percent) + "%");
    EcmValue->set(tr("RuneSetPanel.proTran", enchanted));
    Key->node().alpha = percent || enchanted ? 1 : faded;
    UpValue->node().alpha = percent ? 1 : faded;
    EcmValue->node().alpha = enchanted ? 1 : faded;
}

static std::string rateOf(const std::string& text) { // such as 攻击+6%
    auto property = runeProperty(text);
    return property ? tr("Equip.prop." + property->first) + "+" + std::to_string(property->second) + "%" : "";
}

static std::string promiseOf(int hero) { // for the suit of which the hero wears most runes
    std::map<int, int> worn;
    for (int place = 1; place <= WorldWarRuneData::places; ++place)
        if (auto* rune = Services::Data->of<WorldWarRuneData>().worn(hero, place)) ++worn[rune->info().suit_id];
    auto most = std::ranges::max_element(worn, {}, [](auto& suit) { return suit.second; });
    auto* row = most == worn.end() ? nullptr : Services::Cache->of<RuneTables>().WowRuneSuitList[most->first];
    if (!row) return "";
    const int next = most->second + 1;
    const bool whole = next == row->num_2;
    return whole || next == row->num_1 ? row->name + " " + rateOf(whole ? row->rate_2 : row->rate_1) : "";
}

void RuneSuitSign::show(int suit, int tier, int worn) {
    auto* row = Cache->of<RuneTables>().WowRuneSuitList[suit];
    setActive(row);
    if (!row) return;
    constexpr int first = 10000; // a suit's sign is numbered from here
    icon->set("runeSuit" + std::to_string(suit - first + 10 * worn));
    nameTxt->set(row->name);
    const std::string &effect = tier == 1 ? row->effect_1 : row->effect_2,
                      &rate = tier == 1 ? row->rate_1 : row->rate_2;
    std::string lines;
    for (auto& [name, value] : HeroConstants::getFightEffect(effect))
        lines += name + "+" + value + "\n";
    const std::string percent = rateOf(rate);
    rateTxt->set(percent);
    Tooltip::explain(*button, lines + percent);
}

// --- the circle ---

void RuneSetPanel::onCreate() {
    constexpr float far = .85f; // size of the stones at the back
    constexpr float inCircle = .9f;
    for (int place = 1; place <= places; ++place) {
        auto& one = heroRuneMsg[size_t(place - 1)];
        one.addRune->onClick = {this, [this, place] { tap(place); }};
        one.addRune->sound = "clickStone";
        if (place == 2 || place == 3) one.node().scale = {far, far};
    }
    row->node().scale = {inCircle, inCircle};
    row->onChoose = {this, &RuneSetPanel::showSelectInfo};
    row->waits = [](const HeroInfo& hero) {
        auto& runes = Data->of<WorldWarRuneData>();
        return runes.runeTipList && runes.runeTipList->contains(hero.pid);
    };
    row->says = [](const HeroInfo& hero) { // marks heroes with empty places
        std::string all;
        for (int place = 1; place <= places; ++place)
            all += Data->of<WorldWarRuneData>().worn(hero.pid, place) ? "[FFB04C]●[-]" : "[6A5A80]●[-]";
        return all;
    };
    runeListPanel->onSet = {this, &RuneSetPanel::onSetRune};
}

void RuneSetPanel::onDisable() {
    runeListPanel->setActive(false);
    moves->finish();
}

void RuneSetPanel::show() {
    auto& heroes = Data->hero->fightList;
    pid_ = 0;
    refresh();
    if (!heroes.empty()) row->choose(heroes.begin()->second->pid);
}

void RuneSetPanel::refresh() {
    auto& runes = Data->of<WorldWarRuneData>();
    if (runes.runeList) runes.CheckRuneTipList();
    row->show();
}

void RuneSetPanel::showSelectInfo(HeroPtr hero) {
    if (pid_ != hero->pid) moves->finish();
    pid_ = hero->pid;
    avatar->pose(hero->mod, {{3, -40}, 300});
    fightAdd->set(tr("RunePanel.addGradeTxt", hero->rune_cpi));
    const bool known = Data->of<WorldWarRuneData>().heroRuneHash.has_value(); // else all places would seem empty
    for (auto& stone : heroRuneMsg)
        stone->setActive(known);
    for (auto& sum : proAddTran)
        sum->setActive(known);
    if (!known) return;
    showStones(*hero);
    showSums(*hero);
    showSuits(*hero);
}

void RuneSetPanel::showStones(const HeroInfo& hero) {
    std::vector<int> gaps;
    auto& runes = Data->of<WorldWarRuneData>();
    if (runes.runeTipList)
        if (auto tips = runes.runeTipList->find(hero.pid); tips != runes.runeTipList->end()) gaps = tips->second;
    int lit = 0;
    const std::string promise = promiseOf(hero.pid);
    for (int place = 1; place <= places; ++place) {
        auto* rune = runes.worn(hero.pid, place);
        heroRuneMsg[size_t(place - 1)].show(rune, std::ranges::find(gaps, place) != gaps.end(), promise);
        if (rune) lit |= 1 << (place - 1);
    }
    ring->set("runeRing" + std::to_string(lit));
}

void RuneSetPanel::showSums(const HeroInfo& hero) {
    static constexpr std::string_view props[] = {"atk", "crit", "hit", "hp", "def", "speed", "dodge", "tenacity"};
    std::map<std::string, int, std::less<>> percent, enchanted;
    for (int place = 1; place <= places; ++place) {
        auto* rune = Data->of<WorldWarRuneData>().worn(hero.pid, place);
        if (!rune) continue;
        for (auto& [prop, value] : rune->properties())
            percent[prop] += value;
        for (auto& [number, enchant] : rune->pro_ex)
            enchanted[enchant.prop] += enchant.value;
    }
    auto of = [](auto& all, std::string_view prop) {
        auto found = all.find(prop);
        return found == all.end() ? 0 : found->second;
    };
    for (size_t i = 0; i < proAddTran.size(); ++i)
        proAddTran[i].show(props[i], of(percent, props[i]), of(enchanted, props[i]));
}

void RuneSetPanel::showSuits(const HeroInfo& hero) {
    std::map<int, int> worn;
    for (int place = 1; place <= places; ++place)
        if (auto* rune = Data->of<WorldWarRuneData>().worn(hero.pid, place)) ++worn[rune->info().suit_id];
    for (auto& sign : runeGroup)
        sign->setActive(false);
    size_t seen = 0;
    for (auto& [suit, tier] : Json(hero.rune_suit).members()) { // a third one replaces the second
        const int id = toNumber(suit);
        runeGroup[std::min<size_t>(seen++, suits - 1)].show(id, Json(tier).number(), worn[id]);
    }
    constexpr float high = 408, side = 84; // a single one stands in the middle
    runeGroup[0].node().moveTo({seen > 1 ? -side : 0, high});
    runeGroup[1].node().moveTo({side, high});
}

// --- putting runes on ---

void RuneSetPanel::tap(int place) {
    HeroPtr hero = Data->hero->getHeroInfo(pid_);
    auto& runes = Data->of<WorldWarRuneData>();
    if (!hero || !runes.runeList) return;
    if (!runes.runeList->empty()) return runeListPanel->show(place, *hero);
    auto go = [this] { node().around<RunePanel>()->toWorkshop(); };
    confirm(tr("RuneSetPanel.noRune"), {this, go}, {}, {.yes = tr("RunePanel.goto")});
}

void RuneSetPanel::onSetRune(const Message& msg) {
    auto set = msg.as<WorldWarRuneData::SetRuneInfo>();
    auto& runes = Data->of<WorldWarRuneData>();
    runes.RefreshHeroRuneHash(set);
    refresh();
    main->worldRunes->checkTips();
    if (set.type == WorldWarRuneData::TakeOff || set.heroid != pid_) return;
    int suit = 0, same = 0;
    for (int place = 1; place <= places; ++place)
        if (auto* rune = runes.worn(pid_, place)) {
            if (!suit) suit = rune->info().suit_id;
            same += rune->info().suit_id == suit;
        }
    shine(set.pos, same == places);
}

// The rune falls into its place, the stone shakes, and light runs down. The last rune of a suit closes the ring: the
// suit's sign in the sky grows and shrinks again.
void RuneSetPanel::shine(int place, bool complete) {
    if (place < 1 || place > places) return;
    auto& one = heroRuneMsg[size_t(place - 1)];
    Node &rune = one.RuneImg->node(), &stone = one.stone->node();
    const Vec2 bed = one.bed->node().rest();
    auto lands = [] { SoundUtils::PlaySFX(SoundUtils::clickStone); };
    moves
        ->play({{rune, Motion::Place, bed + Vec2{0, 90}, bed, .14f, 0, Ease::In},
            {rune, Motion::Scale, Vec2{1.5f, 1.5f}, Vec2{1, 1}, .14f}, {ring, Motion::Alpha, .2f, .2f, .14f}})
        .then({this, lands})
        .together({{stone, Motion::Shift, Vec2{-3, 0}, Vec2{3, 0}, .05f},
            {stone, Motion::Shift, Vec2{3, 0}, Vec2{}, .06f, .05f}, {rune, Motion::Flash, .9f, 0, .3f},
            {ring, Motion::Alpha, .2f, 1, .3f}});
    if (!complete) return;
    Node& sign = runeGroup[0].node();
    moves->then({this, [] { SoundUtils::PlaySFX(SoundUtils::levelup); }})
        .together({{ring, Motion::Flash, 1, 0, .5f}, {sign, Motion::Scale, Vec2{1, 1}, Vec2{1.5f, 1.5f}, .18f}})
        .then({{sign, Motion::Scale, Vec2{1.5f, 1.5f}, Vec2{1, 1}, .25f}});
}
