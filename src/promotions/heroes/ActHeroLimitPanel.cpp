#include "promotions/heroes/ActHeroLimitPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/popups/Tooltip.h"
#include "core/tools/GameDay.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "promotions/PromotionData.h"

static PromotionData::ActHeroLimit& event() { return Services::Data->of<PromotionData>().actHeroLimit; }

// Without those missing in the design tables.
static std::vector<const hero_info*> heroesOf(const std::vector<int>& ids) {
    std::vector<const hero_info*> all;
    for (int id : ids)
        if (auto* hero = HeroConstants::getHeroInfo(id)) all.push_back(hero);
    return all;
}

// --- a hero in the shelter ---

void ActHeroLimitShowItem::show(const hero_info& hero) {
    setActive(true);
    constexpr float feet = -170, inFront = 372, behind = 304; // inFront, behind: heights of the figures
    heroBox->show(hero.model);
    heroBox->standAt({0, feet}, node().number == 1 ? inFront : behind);
    majorSign->set(HeroConstants::getMajor(hero));
    classSign->set(HeroConstants::getClassStr(hero));
    nameTxt->set(HeroConstants::getHeroName(hero));
    itself->onClick = {this, [&hero] { main->heroes->showCardPanel(hero); }};
}

// --- combos ---

void RareComboItem::show(const combine_skill_info& combo) {
    setActive(true);
    nameTxt->set(ItemConstants::getColorNameByQuality(combo.name, combo.appraise));
    auto heroes = heroesOf([&] {
        std::vector<int> ids;
        for (auto& id : StringUtil::Split(combo.hero_list, ','))
            ids.push_back(toNumber(id));
        return ids;
    }());
    heroes.resize(std::min<size_t>(heroes.size(), most));
    std::vector<const hero_info*> missing;
    for (auto* hero : heroes)
        if (CollectBattleHeroItem::stateOf(hero->uid) == CollectBattleHeroItem::Missing) missing.push_back(hero);
    std::stable_partition(heroes.begin(), heroes.end(),
        [&](auto* hero) { return std::ranges::count(missing, hero) == 0; });

    const bool many = heroes.size() > 3;
    const float side = many ? 44 : 54, apart = many ? 184.f / float(heroes.size()) : 60;
    auto place = [&](Node& n, size_t i, float size) {
        n.size = {size, size};
        n.moveTo(inMiddle(i, heroes.size(), {apart, 0}) - Vec2{0, 3});
    };
    for (size_t i = 0; i < head.size(); ++i) {
        head[i].setActive(i < heroes.size());
        if (i >= heroes.size()) continue;
        head[i].set("head_" + heroes[i]->model);
        head[i].grey = i >= heroes.size() - missing.size() && missing.size() > 1;
        place(head[i].node(), i, side);
    }
    gap->setActive(missing.size() == 1);
    if (missing.size() == 1) place(gap->node(), heroes.size() - 1, side * 1.36f);
    restTxt->set(missing.empty()       ? tr("RareComboItem.whole")
                 : missing.size() == 1 ? tr("RareComboItem.one", missing[0]->name)
                                       : tr("RareComboItem.some", missing.size()));
}

void ActHeroLimitHeroPanel::show(const std::vector<const hero_info*>& heroes) {
    setActive(true);
    scrollView->fill(heroes);
}

// --- the panel ---

void ActHeroLimitPanel::onCreate() {
    cardBtn->onClick = {this, [this] { actHeroLimitHero->show(heroesOf(event().hero_list)); }};
    diamondBtn->onClick = {this, [this] { search(One); }};
    goldBtn->onClick = {this, [this] { search(Ten); }};
    constexpr int64_t lastHours = 8640;
    reduceTimeTxt->red = lastHours;
}

static constexpr Vec2 farAway{.21f, .21f}; // scale of the stranger in the distance

void ActHeroLimitPanel::onEnable() {
    stranger->node().scale = farAway;
    showIf(false, actHeroLimitHero, combinePanel, recuitShowPanel);
    rain->play("rareRain", 3);
    show();
}

void ActHeroLimitPanel::onDisable() {
    cancelInvokes();
    sendBack();
    comes_ = false; // the heroes found are in the bag already
}

void ActHeroLimitPanel::onCombo(const Message& msg) {
    cpiList.clear();
    for (auto& [combo, power] : msg.data()["cpis"].members())
        cpiList[toNumber(combo)] = Json(power).big();
}

void ActHeroLimitPanel::show() {
    auto& now = event();
    const bool known = now.end_time || now.ticket_origin || !now.hero_list.empty();
    titleTxt->set(known ? ItemConstants::getColorNameByQuality(now.name, now.quality) : "");
    reduceTimeTxt->show(now.end_time);
    auto date = [](int time) { return GameDay::text(time, tr("ActHeroLimitPanel.timeTxt.1")); };
    std::string about = tr("ActHeroLimitPanel.Show");
    if (now.end_time) about += "\n" + tr("ActHeroLimitPanel.timeTxt", date(now.start_time), date(now.end_time));
    Tooltip::explain(*tipBtn, about);
    showPrices();
    showGuests();
    showCombos();
    tipCount = 0;
    runLine();
}

// --- prices ---

int ActHeroLimitPanel::priceOf(Search search) {
    auto& now = event();
    return search == One ? now.price(now.ticket_origin, now.ticket_discount)
                         : now.price(now.gold_origin, now.gold_discount);
}

void ActHeroLimitPanel::showPrices() {
    auto& now = event();
    struct Row {
        Search search;
        int origin, discount;
        Button& button;
        Label &price, &full, &tenths;
        Sprite& off;
    };
    for (auto& row : {Row{One, now.ticket_origin, now.ticket_discount, *diamondBtn, *Txt1, *Txt2, *discountTxt1, *off1},
             {Ten, now.gold_origin, now.gold_discount, *goldBtn, *Txt3, *Txt4, *discountTxt2, *off2}}) {
        const int price = priceOf(row.search);
        const bool cheaper = row.discount > 0 && row.discount < 100;
        row.price.set(shown(price));
        row.full.set(cheaper ? "[s]" + shown(row.origin) + "[/s]" : "");
        row.off.setActive(cheaper);
        row.tenths.set(tr("ActHeroLimitPanel.discountTxt", float(row.discount) / 10));
        row.button.enable(row.origin > 0 && price >= 0 && !comes_); // a discount may leave nothing to pay
    }
}

// --- heroes and combos ---

void ActHeroLimitPanel::showGuests() {
    auto guests = heroesOf(event().show_list);
    for (size_t i = 0; i < showItem.size(); ++i) {
        showItem[i].setActive(i < guests.size());
        if (i < guests.size()) showItem[i].show(*guests[i]);
    }
    // So that all look towards the middle.
    if (showItem.size() > 1) showItem[1].heroBox->changeDirect = BaseAvatar::Right;
    guests.empty() ? talk->hush()
                   : talk->say(tr("ActHeroLimitPanel.talk"), showItem[guests.size() > 1].heroBox->overHead(),
                         {.in = .2f, .stay = 60, .side = Balloon::Right});

    auto all = heroesOf(event().hero_list);
    auto [low, high] = std::ranges::minmax_element(all, {}, &hero_info::appraise);
    showIf(!all.empty(), qualityS1, qualityS2);
    if (all.empty()) return;
    qualityS1->set(HeroConstants::getClassStr(**low));
    qualityS2->set(HeroConstants::getClassStr(**high));
}

void ActHeroLimitPanel::showCombos() {
    size_t place = 0;
    for (int id : event().combine_list) {
        auto* combo = Cache->CombineSkillInfoList[id];
        if (!combo || place == combine.size()) continue;
        combine[place].show(*combo);
        combine[place++].itself->onClick = {this, [this, id] { showCombo(id); }};
    }
    for (; place < combine.size(); ++place)
        combine[place].setActive(false);
}

void ActHeroLimitPanel::showCombo(int id) {
    combinePanel->setActive(true);
    combinePanel->collectBattleItem->show(Cache->CombineSkillInfoList[id], cpiList);
}

// --- heroes found by other players, one line after the other ---

void ActHeroLimitPanel::runLine() {
    auto& lines = event().logs;
    cancelInvoke(&ActHeroLimitPanel::leaveLine);
    tipTxt->setActive(!lines.empty());
    if (lines.empty()) return;
    if (tipCount >= lines.size()) tipCount = 0;
    constexpr float looks = 4, wide = 600, speed = 90;
    tipTxt->set(lines[tipCount]);
    const float more = std::max(0.f, tipTxt->measure().x + 32 - wide); // a longer line runs through to its end
    const Vec2 begin{more / 2, 0}, end{-more / 2, 0};
    Node& line = tipTxt->node();
    line.size.x = wide + more;
    auto run = [this, &line, begin, end, more] { process().tween(line, Motion::Shift, begin, end, more / speed, 1); };
    process().tween(line, Motion::Shift, begin + Vec2{640, 0}, begin, .6f).only({this, run});
    invoke(looks + more / speed, &ActHeroLimitPanel::leaveLine);
}

void ActHeroLimitPanel::leaveLine() {
    auto next = [this] {
        ++tipCount;
        runLine();
    };
    Node& line = tipTxt->node();
    process().tweenTo(line, Motion::Shift, line.shift - Vec2{640, 0}, .5f).with(Ease::In).only({this, next});
}

// --- searching ---

void ActHeroLimitPanel::search(Search search) {
    const int price = priceOf(search);
    auto ask = [this, search] {
        Socket->Ask(CMD.ActHeroLimit_search, {{"type", int(search)}}, {this, &ActHeroLimitPanel::onFound});
    };
    confirmSpend(search == One ? DiamondsTip::ActHeroLimitSearch1 : DiamondsTip::ActHeroLimitSearch2,
        tr(search == One ? "ActHeroLimitPanel.DiamondsDialog.1" : "ActHeroLimitPanel.DiamondsDialog.2", price),
        {this, ask}, {this, [search] { return priceOf(search); }});
}

void ActHeroLimitPanel::rest(bool on) {
    comes_ = on;
    showPrices();
}

void ActHeroLimitPanel::onFound(const Message& msg) {
    auto& lines = event().logs;
    auto more = msg.as<std::vector<std::string>>("logs");
    lines.insert(lines.begin(), more.begin(), more.end());
    if (!isActive()) return; // the player has left; the heroes are in the bag anyway
    main->reveal(*this);
    rest(true);
    come(msg.data()["list"]);
}

void ActHeroLimitPanel::sendBack() {
    if (!far_) return;
    stranger->node().plain();
    stranger->node().scale = farAway;
    stranger->node().layer = -1;
    stranger->node().moveTo(*std::exchange(far_, {}));
}

// The rain stops in mid-air, and the stranger comes nearer with a light.
void ActHeroLimitPanel::come(Json heroes) {
    constexpr Color lamplight{255, 206, 130};
    rain->rate = 0;
    rain->node().tint = lamplight;
    talk->hush();
    SoundUtils::PlaySFX("rainGuest");
    constexpr int beforeGuests = -901;
    stranger->node().layer = 0;
    stranger->node().depth = beforeGuests;
    const Vec2 near{16, -64};
    far_ = stranger->node().pos();
    auto enter = [this, found = heroes.value()] {
        rain->rate = 12;
        rain->node().tint = {};
        invoke(Json(found).empty() ? 0 : .4f, &ActHeroLimitPanel::sendBack); // the cards hide the stranger by then
        comes_ = false;                                                      // recuitShowPanel shows the rest
        auto seen = [this] {
            if (recuitShowPanel->isActive()) return;
            showPrices();
            show();
        };
        recuitShowPanel->show(found, {this, seen}, RecuitShowPanel::Texts);
        main->reveal(*this, 0);
    };
    moves
        ->play({
            {stranger, Motion::Place, *far_, near, .8f, .25f, Ease::In},
            {stranger, Motion::Scale, farAway, Vec2{1, 1}, .8f, .25f, Ease::In},
        })
        .then({this, enter});
}
