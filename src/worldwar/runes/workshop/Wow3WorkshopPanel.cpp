#include "worldwar/runes/workshop/Wow3WorkshopPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/popups/Tooltip.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/Prices.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "items/BagData.h"
#include "pieces/ItemBox.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/economy/WorldWarEconomyData.h"
#include "worldwar/map/Nearest.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/runes/workshop/Workshop.h"
#include <cmath>

static constexpr const char* hourglass = "wow_rune_accelerate";
static constexpr const char* stocks[] = {"mizunotama", "hinotama", "kinotama", hourglass};

// --- one stone ---

void Wow3WorkshopItem::show(const WorldWarRuneData::WorkShopInfo* info, bool locked) {
    info_ = info ? *info : WorldWarRuneData::WorkShopInfo();
    state = locked ? Locked : !info ? Empty : info->done == 1 ? Finished : Making;
    timeTxt->setActive(state == Making);
    if (state == Making) timeTxt->askAt(info_.expire, {this, [this] { panel_->ready(); }}, CountdownLabel::Hours);
    stateTxt->setActive(state == Locked || state == Empty);
    stateTxt->set(state == Locked ? tr("Wow3WorkshopItem.lockTxt", Workshop::opensPlaces(), node().number)
                                  : tr("Wow3WorkshopItem.stateTxt"));
    paint();
}

void Wow3WorkshopItem::paint() { // the light rises in the sign, in ten steps
    int tenths = 0;
    if (state == Making) {
        const int whole = std::max(1, Workshop::makingTime(info_.type));
        tenths = std::clamp(int(10 * (whole - timeTxt->left()) / whole), 1, 9);
    }
    body->set("workStone" + std::to_string(int(state) + 10 * node().number + 100 * tenths));
}

void Wow3WorkshopItem::onUpdate() {
    if (state == Making) paint();
}

void Wow3WorkshopItem::standAt(float place) {
    constexpr float front = 290, quarter = 90, radians = .0174533f;
    constexpr Vec2 middle{6, -78}, disc{214, 166};
    constexpr float nearest = 372, farthest = 190, painted = 372, ground = 24; // heights
    const float angle = (front - quarter * place) * radians;
    const Vec2 foot = middle + Vec2{disc.x * std::cos(angle), disc.y * std::sin(angle)};
    const float away = (foot.y - (middle.y - disc.y)) / (2 * disc.y);
    const float size = (nearest + (farthest - nearest) * away) / painted;
    node().moveTo(foot);
    node().depth = -1500 - int(foot.y);
    for (Node* part : {&body->node(), &button->node()}) {
        part->scale = {size, size};
        part->moveTo({0, (painted / 2 - ground) * size});
    }
}

// --- the workshop ---

void Wow3WorkshopPanel::onCreate() {
    titleTxt->set(tr("Wow3WorkshopPanel.texTxt"));
    for (int slot = 1; slot <= places; ++slot) {
        auto& item = items[size_t(slot - 1)];
        item.button->onClick = {this, [this, slot] { touch(slot); }};
        item.button->sound = "clickStone";
    }
    for (size_t i = 0; i < hasTxts.size(); ++i) {
        hasTxts[i].show(stocks[i]);
        if (auto* row = Cache->ItemList[stocks[i]]) Tooltip::explain(drawerBtn[i], row->name + "\n" + row->desc);
        if (i < jewels) drawerBtn[i].onClick = {this, [i] { main->worldMap->showNearest(Goal::Field, stocks[i]); }};
    }
    actBtn->onClick = {this, &Wow3WorkshopPanel::act};
    wow3WorkshopFormula->onMade = {this, &Wow3WorkshopPanel::onMade};
    cutter->changeDirect = BaseAvatar::Right;
}

void Wow3WorkshopPanel::onEnable() {
    constexpr float swing = 1.2f; // the stones arrive with the disc
    turned_ = float(front_ - 1) - swing;
    looks_ = false;
    cutter->show(holding(Data->hero->master->mod, Tool::Hammer));
    cutter->standAt({-84, -262}, 300);
    refresh();
}

void Wow3WorkshopPanel::onDisable() {
    wow3WorkshopFormula->setActive(false);
    if (moves->playing()) moves->stop();
    clearSky();
}

const WorldWarRuneData::WorkShopInfo* Wow3WorkshopPanel::infoOf(int slot) const {
    auto& runes = Data->of<WorldWarRuneData>();
    if (!runes.workShopList) return nullptr;
    auto& all = *runes.workShopList;
    auto info = std::ranges::find(all, slot, &WorldWarRuneData::WorkShopInfo::slot);
    return info == all.end() ? nullptr : &*info;
}

void Wow3WorkshopPanel::onTech(const Message& msg) { Data->of<WorldWarEconomyData>().initScienceList(msg.data()); }

void Wow3WorkshopPanel::onWorkshop(const Message& msg) {
    Data->of<WorldWarRuneData>().InitWorkShop(msg.data());
    if (moves->playing()) return; // changes are shown when the animation of the front stone ends
    refresh();
    // A finished stone comes to the front, unless the player is looking at another one.
    const bool looks = std::exchange(looks_, true) || wow3WorkshopFormula->isActive();
    if (looks || front().state == Wow3WorkshopItem::Finished) return;
    for (auto& item : items)
        if (item->state == Wow3WorkshopItem::Finished) return turnTo(item->node().number);
}

void Wow3WorkshopPanel::ready() {
    looks_ = false;
    replies.ask();
}

void Wow3WorkshopPanel::refresh() {
    auto& runes = Data->of<WorldWarRuneData>();
    const bool known = runes.workShopList.has_value(); // before the first answer all stones would seem locked
    showIf(known, actBtn, actTxt);
    for (int slot = 1; slot <= places; ++slot) {
        auto& item = items[size_t(slot - 1)];
        item.setActive(known);
        item.show(infoOf(slot), slot > runes.workShopMax);
    }
    showFront();
    fillDrawers();
}

void Wow3WorkshopPanel::fillDrawers() { // ten jewels fill a drawer
    constexpr int64_t plenty[] = {400, 400, 400, 3};
    constexpr int most[] = {10, 10, 10, 3}, painted[] = {1, 0, 2, 3}; // painted: of the pictures, fire is the first
    for (size_t i = 0; i < drawer.size(); ++i) {
        const int64_t held = heldOf(stocks[i]);
        const int64_t seen = std::min<int64_t>(most[i], (held * most[i] + plenty[i] - 1) / plenty[i]);
        drawer[i].set("workDrawer" + std::to_string(1000 * seen + painted[i]));
    }
}

// --- the disc ---

void Wow3WorkshopPanel::touch(int slot) { // the front stone does the same as the button below
    if (slot != front_) return turnTo(slot);
    if (actBtn->enabled) act();
}

void Wow3WorkshopPanel::turnTo(int slot) {
    moves->finish();
    looks_ = true;
    front_ = slot;
    const float way = float(slot - 1) - turned_; // the shorter way round
    turned_ += float(places) * std::round(way / float(places));
    showFront();
}

void Wow3WorkshopPanel::onUpdate() {
    constexpr float pace = .12f, still = .002f; // pace: part of the remaining way in each frame
    const float left = float(front_ - 1) - turned_;
    turned_ = std::abs(left) < still ? float(front_ - 1) : turned_ + left * pace;
    for (int i = 0; i < places; ++i)
        items[size_t(i)].standAt(turned_ - float(i));
    const bool rests = std::abs(left) < .06f && !moves->playing();
    for (auto& item : items) // for the front stone the button has this text
        item->stateTxt->node().alpha = item.get() == &front() ? 0 : 1;
    streams->setActive(rests && front().state == Wow3WorkshopItem::Making);
    glow->setActive(rests && front().state == Wow3WorkshopItem::Finished);
}

void Wow3WorkshopPanel::showFront() {
    static constexpr const char* words[] = {"lock", "make", "pick", "hurry"};
    const bool pays = front().state == Wow3WorkshopItem::Making && !Data->bag->getItemCount(hourglass);
    actTxt->set(pays ? tr("Wow3WorkshopPanel.finish", priceOf("wow_rune_clearcd_cost"))
                     : tr(std::string("Wow3WorkshopPanel.") + words[front().state], Workshop::hurryMinutes()));
    actBtn->enable(true);
}

// --- the action of the front stone ---

void Wow3WorkshopPanel::act() {
    if (moves->playing()) return moves->finish(); // whoever is in a hurry needs no film
    switch (front().state) {
    case Wow3WorkshopItem::Locked: return goToScience();
    case Wow3WorkshopItem::Empty: return wow3WorkshopFormula->show(front_);
    case Wow3WorkshopItem::Finished: return pick();
    case Wow3WorkshopItem::Making: return hurry();
    }
}

void Wow3WorkshopPanel::goToScience() {
    auto go = [] {
        main->worldMap->showWorldWarPanel();
        main->worldArmy->skip2Wow3SciencePanel(3, Workshop::placesScience);
    };
    confirm(tr("Wow3WorkshopItem.lock", front_), {this, go}, {}, {.yes = tr("RunePanel.goto")});
}

// Uses an hourglass, or diamonds if there is none. Another stone may come to the front before the player confirms.
void Wow3WorkshopPanel::hurry() {
    const int slot = front_;
    const int64_t held = Data->bag->getItemCount(hourglass);
    const Subject thisRune{this, [this, slot] {
                               auto* info = infoOf(slot);
                               return info && !info->done ? info->expire : 0;
                           }};
    if (held > 0)
        confirmSpend(DiamondsTip::WorkShopHaveAcc, tr("Wow3WorkshopItem.DiamondsDialog1", 1, held),
            {this, [this, slot] { speed(slot, false); }}, thisRune);
    else
        confirmSpend(DiamondsTip::WorkShopNoAcc,
            tr("Wow3WorkshopItem.DiamondsDialog2", priceOf("wow_rune_clearcd_cost")),
            {this, [this, slot] { speed(slot, true); }}, thisRune);
}

void Wow3WorkshopPanel::speed(int slot, bool gold) {
    JsonObject request{{"slot", slot}};
    if (gold) request["gold"] = 1;
    Socket->Ask(CMD.WorldWar_speedRune, request, {this, &Wow3WorkshopPanel::onSpeed});
}

void Wow3WorkshopPanel::onSpeed(const Message& msg) {
    Tip->show(tr("Wow3WorkshopPanel.onSpeed"));
    for (auto& info : *Data->of<WorldWarRuneData>().workShopList) {
        if (info.slot != msg.data()["slot"].number()) continue;
        info.expire = msg.data()["expire"].number();
        info.done = msg.data()["done"].number();
    }
    refresh();
}

void Wow3WorkshopPanel::onMade(const Message& msg) {
    WorldWarRuneData::WorkShopInfo info = msg.as<WorldWarRuneData::WorkShopInfo>();
    if (info.slot < 1 || info.slot > places) return;
    auto& runes = Data->of<WorldWarRuneData>();
    if (runes.workShopList) runes.workShopList->push_back(info); // the next news of the workshop name its recipe
    // Jewels hop out of their drawers and melt above the stone.
    constexpr Vec2 over{80, 150}, sign{80, -40};
    constexpr float hops = .4f, after = .1f, melts = .3f;
    SoundUtils::PlaySFX("pour");
    Moves::Rows flight;
    for (int i = 0; i < jewels; ++i) {
        Sprite& one = jewel[size_t(i)];
        const Vec2 spread{45 * float(i - 1), 0};
        one.set(stocks[i]);
        one.node().alpha = 1;
        flight.push_back({one, Motion::Place, drawer[size_t(i)].node().rest(), over + spread, hops, after * float(i)});
        flight.push_back({one, Motion::Place, over + spread, sign, melts, .7f, Ease::In});
        flight.push_back({one, Motion::Alpha, 1, 0, .1f, .7f + melts - .1f});
    }
    moves->play(std::move(flight)).then({this, &Wow3WorkshopPanel::refresh});
}

// --- a finished rune ---

void Wow3WorkshopPanel::pick() {
    actBtn->enable(false);
    auto taken = [this, slot = front_](const Message& msg) { reveal(slot, msg["change"]["give"].text()); };
    Socket->Ask(CMD.WorldWar_pickRune, {{"slot", front_}}, {this, taken}, {this, &Wow3WorkshopPanel::showFront});
}

// The stone trembles and all other lights go down. After a pause a pillar of light rises, and the rune turns in it
// once; better runes turn more slowly.
void Wow3WorkshopPanel::reveal(int slot, const std::string& won) {
    std::erase_if(*Data->of<WorldWarRuneData>().workShopList, [&](auto& info) { return info.slot == slot; });
    auto prize = ResInfo::str2info(won);
    auto* row = prize ? Cache->WowRuneInfoList[toNumber(prize->key)] : nullptr;
    if (!row) return refresh();
    main->reveal(*this);
    rune->show(*row);
    runeTxt->set(ItemConstants::getColorNameByQuality(row->name, row->quality));
    static constexpr Color lights[] = {{255, 240, 200}, {255, 240, 200}, {140, 255, 150}, {130, 190, 255},
        {216, 150, 255}, {255, 180, 80}, {255, 110, 100}, {255, 214, 90}, {255, 190, 60}};
    const Color light = lights[std::clamp(row->quality, 0, int(std::size(lights)) - 1)];
    pillar->tint = light;
    rays->tint = light;

    constexpr Vec2 inStone{80, -60}, inSky{80, 236};
    constexpr float trembles = .4f, silence = .2f, up = .2f;
    const float rises = .5f + .12f * float(std::max(0, row->quality - 2));
    auto& opened = items[size_t(slot - 1)]; // by now the player may have turned to another one
    auto& stone = opened.body->node();
    auto open = [&opened] {
        SoundUtils::PlaySFX(SoundUtils::levelup);
        opened.show(nullptr, false); // its sign is dark again
    };
    SoundUtils::PlaySFX("magic");
    actBtn->enable(true);
    moves
        ->play({{dusk, Motion::Alpha, 0, .55f, trembles}, {stone, Motion::Shift, Vec2{-4, 0}, Vec2{4, 0}, .1f},
            {stone, Motion::Shift, Vec2{4, 0}, Vec2{-5, 1}, .1f, .1f},
            {stone, Motion::Shift, Vec2{-5, 1}, Vec2{6, 0}, .1f, .2f},
            {stone, Motion::Shift, Vec2{6, 0}, Vec2{}, .1f, .3f}})
        .after(silence, {this, open})
        .together({{pillar, Motion::Scale, Vec2{.2f, 1}, Vec2{1, 1}, up}, {pillar, Motion::Alpha, 0, 1, up},
            {rune, Motion::Place, inStone, inSky, rises, .1f, Ease::Out},
            {rune, Motion::Scale, Vec2{.3f, .3f}, Vec2{-.8f, .8f}, rises / 2, .1f, Ease::InOut},
            {rune, Motion::Scale, Vec2{-.8f, .8f}, Vec2{1, 1}, rises / 2, .1f + rises / 2, Ease::InOut}})
        .then({{rays, Motion::Alpha, 0, 1, .2f}, {rays, Motion::Turn, 0, 24, 1.2f, 0, Ease::Linear},
            {runeTxt, Motion::Alpha, 0, 1, .2f}})
        .then({this, [this] { main->reveal(*this, 0); }})
        .together({{pillar, Motion::Alpha, 1, 0, .4f}, {rays, Motion::Alpha, 1, 0, .4f},
            {rune, Motion::Alpha, 1, 0, .3f}, {runeTxt, Motion::Alpha, 1, 0, .3f}, {dusk, Motion::Alpha, .55f, 0, .4f}})
        .then({this, [this] {
                   clearSky();
                   refresh();
               }});
}

void Wow3WorkshopPanel::clearSky() {
    showIf(false, dusk, pillar, rays, rune, runeTxt);
    rune->node().alpha = 1;
}
