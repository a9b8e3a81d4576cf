#include "worldwar/army/soldiers/MusterTable.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/Heroes.h"
#include "engine/Process.h"
#include "engine/sound/Sound.h"
#include "heroes/HeroData.h"
#include "heroes/HeroGrowth.h"
#include "pieces/people/HeroPlace.h"
#include "worldwar/army/soldiers/Muster.h"

using Army = WorldWarArmyData;

// --- a table ---

void MusterTable::placeOverPot(Node& number) const {
    const float size = pot->node().scale.x; // far numbers are as small as their pots, so that neighbours don't overlap
    number.scale = {size, size};
    number.moveTo(potPlace() + Vec2{0, pushed ? 66 : 46 * size});
}

Vec2 MusterTable::place(float row) const { return Muster::at(index, row) + Vec2{-Muster::middle(index), 12}; }
Vec2 MusterTable::seat(int soldier, int room) const { return place(rowOf(soldier, room)); }

float MusterTable::rowOf(int soldiers, int room) {
    return room > 0 ? Muster::rows * std::clamp(float(soldiers) / float(room), 0.f, 1.f) : 0;
}

void MusterTable::showHero(const Army::Soldiers& entry) {
    const HeroPtr hero = Data->hero->getHeroInfo(entry.heroid);
    const bool known = bool(hero);
    noneBtn->setActive(false);
    noneSign->setActive(false);
    showIf(known, Avatar, heroNameTxt, levelTxt, starLabel);
    major->setActive(known && hero->baseInfo);
    classSign->setActive(known && hero->baseInfo);
    if (!known) return;
    if (Avatar->model->model != hero->mod) Avatar->show(hero->mod);
    constexpr float tall = 172, chosenTall = 200;
    Avatar->standAt({0, -252}, pushed ? chosenTall : tall);
    Avatar->changeDirect = index < 2 ? BaseAvatar::Right : BaseAvatar::Left;
    heroNameTxt->set(HeroGrowth::nameOf(*hero));
    starLabel->set(HeroPlace::stars(*hero));
    levelTxt->set(tr("Wow3ArmyItem.levelTxt", entry.level));
    if (!hero->baseInfo) return;
    major->set(HeroConstants::getMajor(*hero->baseInfo));
    classSign->set(HeroConstants::getClassStr(*hero->baseInfo));
}

void MusterTable::showNone(bool closed) {
    showIf(false, Avatar, heroNameTxt, levelTxt, starLabel, major, classSign, pot);
    noneBtn->setActive(!closed);
    noneSign->setActive(true);
    noneSign->set(tr(closed ? "Wow3ArmyItem.heroNameTxt" : "Wow3RecruitItem.noneSign"));
    maxNum = 0;
    constexpr int bare = 900;
    table->set("musterTable" + std::to_string(index * 1000 + bare));
}

void MusterTable::lay(const Seats& s) {
    auto row = [&](int soldiers) { return rowOf(soldiers, s.room); };
    auto rows = [&](int soldiers) { return soldiers > 0 ? std::max(1, int(std::lround(row(soldiers)))) : 0; };
    const int helmets = rows(s.helmets), guests = std::max(helmets, rows(s.guests)),
              cloth = std::max(guests, s.most > 0 ? rows(s.from + s.most) : 0);
    table->set("musterTable" + std::to_string(index * 1000 + cloth * 100 + guests * 10 + helmets));
    maxNum = s.most;
    if (const int sat = std::exchange(guests_, guests); pushed && guests != sat) { // further rows sound higher
        constexpr int tones = 6;
        process().sound().effect("hop" + std::to_string(std::clamp(guests, 1, tones)));
    }
    const float near = row(s.from), far = row(s.from + s.most);
    slider->way = {.from = place(near),
        .to = place(far),
        .deep = Muster::size(Muster::row(near)) / Muster::size(Muster::row(far))};
    if (!pushed) slider->set(s.most > 0 ? float(s.chosen) / float(s.most) : 0);
    pot->setActive(s.most > 0);
    pot->set("musterPot" + std::to_string(2 * drum + pushed));
    const Vec2 at = slider->knob();
    pot->node().moveTo(at);
    constexpr float under = 1.12f, near0 = 1.2f;
    pot->node().scale = Vec2{1, 1} * (pushed ? under : near0 * Muster::size(at.y));
}

void MusterTable::cheer() {
    constexpr float once = 1.2f;
    Avatar->model->play("cheer");
    invoke(once, &MusterTable::rest);
}

// --- taps and drags ---

MusterTable* Pots::nearest(Vec2 at) const {
    constexpr float onPot = 54;
    MusterTable* best = nullptr;
    float least = 0;
    for (auto& one : tables) {
        if (!one || one->maxNum <= 0) continue;
        const Vec2 in = at + node().rest() - one->node().rest();
        const WaySlider::Way& way = one->slider->way;
        float far = (in - one->potPlace()).length() - onPot; // a finger on a pot always means this pot
        if (far > 0) {
            const float high = way.to.y - way.from.y,
                        part = high > 1 ? std::clamp((in.y - way.from.y) / high, 0.f, 1.f) : 0;
            far = (in - (way.from + (way.to - way.from) * part)).length();
        }
        if (!best || far < least) {
            best = one.get();
            least = far;
        }
    }
    constexpr float reach = 90;
    return least < reach ? best : nullptr;
}

void Pots::onPress(Vec2 at) {
    pressed_ = at;
    taken_ = nearest(at);
    if (taken_) onTake(*taken_);
}

void Pots::onDrag(Vec2 at, Vec2) {
    if (taken_) taken_->slider->onDrag(at + node().rest() - taken_->node().rest(), {});
}

void Pots::onRelease(Vec2) {
    if (taken_) onLet(*taken_);
}

void Pots::onTap() {
    if (!taken_) return;
    onDrag(pressed_, {});
    onLet(*taken_);
}

// --- the sheet ---

void MusterSheet::onCreate() {
    auto leave = [this] {
        const Handler<> gone = std::exchange(changed_, {}), leaves = node().dress.leave;
        leaves();
        gone();
    };
    closeBtn->onClick = {this, leave};
    for (size_t i = 0; i < places; ++i) {
        MusterTable& one = item(i);
        one.index = int(i);
        one.table = &table[i];
        one.node().moveTo({Muster::middle(int(i)), 0});
        one.slider->onChange = {this, [this, i](float value) { drag(i, value); }};
        one.noneBtn->onClick = {this, [this] { closeBtn->tap(); }};
        pots->tables.push_back(&one);
    }
    pots->onTake = {this, [this](MusterTable& one) {
                        one.pushed = true;
                        one.Avatar->model->play("cheer");
                        showItem(size_t(one.index));
                    }};
    pots->onLet = {this, [this](MusterTable& one) {
                       one.pushed = false;
                       one.rest();
                       showItem(size_t(one.index));
                   }};
}

void MusterSheet::show(int troop, Handler<> changed) {
    troop_ = troop;
    changed_ = std::move(changed);
    titleTxt->set(tr("Wow3RecruitPanel.troop", troop));
    fresh_ = true;
}

void MusterSheet::onEnable() {
    if (std::exchange(fresh_, false)) begin();
    refresh();
}

void MusterSheet::choose(SharedStock stock) {
    for (auto& one : stock.takers)
        for (auto& before : stock_.takers)
            if (one.id && one.id == before.id) one.num = std::min(before.num, one.room);
    for (size_t i = 0; i < stock.takers.size(); ++i) // the stock may have shrunk
        stock.takers[i].num = std::min(stock.takers[i].num, stock.most(i));
    stock_ = std::move(stock);
}

void MusterSheet::chooseNone() {
    for (auto& one : stock_.takers)
        one.num = 0;
}

void MusterSheet::drag(size_t index, float value) {
    if (over_) return;
    stock_.takers[index].num = int(std::nearbyint(value * float(item(index).maxNum))); // halves are rounded to even
    for (size_t i = 0; i < places; ++i)
        showItem(i);
    showTotals();
}

void MusterSheet::lost() {
    if (Socket->refused()) return; // nothing has happened, so the choice stays
    chooseNone();
    refresh();
}

int MusterSheet::reserve() { return std::max(0, Data->of<Army>().reserve); }

float MusterSheet::secondsEach() const {
    auto& army = Data->of<Army>();
    auto* troop = army.troop(troop_);
    const int bonus = troop ? army.base(troop->place).bonus : 0;
    return float(Cache->real("wow_troop_conscription_per")) * float(100 - std::clamp(bonus, 0, 100)) / 100;
}

void MusterSheet::onTroop(const Message&) {
    if (!troopOf(troop_)) return closeBtn->tap();
    if (!over_) refresh();
}

void MusterSheet::onConscriptDone(const Message& msg) {
    const TroopPlaces heroes = Data->of<Army>().places(troop_);
    auto came = [&](int pid) { return msg.data()["list"].has(std::to_string(pid)); };
    if (over_ || std::ranges::none_of(heroes, came)) return;
    arrived();
    for (size_t i = 0; i < places; ++i)
        if (came(heroes[i])) item(i).cheer();
}
