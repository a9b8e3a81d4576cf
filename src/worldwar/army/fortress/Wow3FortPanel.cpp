#include "worldwar/army/fortress/Wow3FortPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/WorldArmyTables.h"
#include "worldwar/army/fortress/Fortress.h"
#include "worldwar/army/troops/Wow3BattlePanel.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"

using Army = WorldWarArmyData;
using State = Army::Troop::State;

static std::string numbered(const char* name, int number) { return name + std::to_string(number); }

// --- a floor ---

void Wow3FortItem::clear(bool built) {
    floor->setActive(built);
    edge->setActive(built);
    dream->setActive(!built);
    floor->set(numbered("fortFloor", level));
    edge->set(numbered("fortEdge", level));
    dream->set(numbered("fortDream", level));
    flag->set(numbered("fortFlag", built ? level : 0));
    numberTxt->set(std::to_string(level));
    lives_.clear();
    for (auto& one : heroes)
        one->setActive(false);
    drill(false);
    showIf(false, itself, stateTxt, cdTxt, backBtn, black, blackTxt);
}

void Wow3FortItem::showLock() {
    clear(false);
    blackTxt->setActive(true);
    blackTxt->set(tr("Wow3FortPanel.blackTxt.2", level));
}

void Wow3FortItem::showFree() {
    clear(true);
    black->setActive(true);
}

void Wow3FortItem::show(const Army::Troop& troop) {
    std::string who = std::to_string(troop.id) + ":" + std::to_string(troop.state);
    const auto members = Data->of<Army>().members(troop.id);
    for (auto* hero : members)
        who += "," + std::to_string(hero->heroid);
    if (lives_ != who) {
        clear(true);
        lives_ = who;
        settle(troop);
    }
    itself->setActive(true);
    backBtn->setActive(true);
    int64_t end = 0;
    for (auto* hero : members)
        if (hero->conscript) end = std::max<int64_t>(end, hero->expire);
    const bool waits = troop.state == State::Conscripts && end;
    cdTxt->setActive(waits);
    stateTxt->setActive(!waits);
    if (waits) cdTxt->show(end, {}, CountdownLabel::Hours);
    const std::string does = troopState(troop);
    stateTxt->set(troop.state >= State::Away ? does : tr("Wow3FortPanel.state", does, troop.num));
}

// The leader stands in the middle, the others around. Figures further back are slightly smaller.
void Wow3FortItem::settle(const Army::Troop& troop) {
    constexpr BaseAvatar::Pose places[] = {{{0, 0}, 146}, {{-72, 13}, 124}, {{78, 12}, 122}, {{-142, 3}, 126},
        {{150, 2}, 124}};
    constexpr float aside[] = {38, 4, -6, 10}; // steps aside from the furniture
    constexpr const char* drills[] = {"cheer", "walk", "stand", "walk", "walk"};
    constexpr const char* rests[][5] = {{"stand", "eat", "sit", "stand", "stand"},
        {"stand", "work", "stand", "sit", "stand"}, {"stand", "wake", "sit", "stand", "wake"},
        {"point", "stand", "sit", "stand", "wave"}}; // poses, by floor
    std::vector<HeroPtr> all;
    for (auto* one : Data->of<Army>().members(troop.id))
        if (HeroPtr hero = Data->hero->getHeroInfo(one->heroid))
            all.insert(hero->pid == troop.leader ? all.begin() : all.end(), hero);
    const float foot = -Fortress::middle;
    const bool conscripts = troop.state == State::Conscripts;
    for (size_t i = 0; i < std::min(all.size(), heroes.size()); ++i) {
        if (troop.state >= State::Away) break; // away: the beds are made
        BaseAvatar::Pose as = places[i];
        as.looks = as.feet.x < 0 ? BaseAvatar::Right : BaseAvatar::Left; // to the leader
        as.feet = as.feet + Vec2{aside[size_t(level - 1)], foot};
        as.does = conscripts ? drills[i] : rests[level - 1][i];
        heroes[i].pose(all[i]->mod, as);
        heroes[i].isEmotion(!conscripts);
    }
    drill(conscripts);
}

void Wow3FortItem::drill(bool on) { // recruits walk in, again and again
    for (size_t i = 0; i < recruits.size(); ++i) {
        Animation& one = recruits[i];
        one.setActive(on);
        if (!on || !one.model.empty()) continue;
        one.show("troop_recruit_" + std::to_string(i + 1));
        one.play("walk");
        one.node().scale.x = -1; // faces right
        constexpr float seconds = 3;
        const float late = 1.f * float(i);
        process().tween(one.node(), Motion::Shift, Vec2{-30, 0}, Vec2{90, 0}, seconds, late).looping(Play::Loop);
        process().tween(one.node(), Motion::Alpha, 1, 0, seconds, late).with(Ease::In).looping(Play::Loop);
    }
}

void Wow3FortItem::cheer() {
    constexpr float leap = .16f;
    for (auto& hero : heroes) {
        if (!hero->isActive()) continue;
        auto land = [node = &hero->node()] {
            Process::current().tween(*node, Motion::Shift, Vec2{0, 22}, Vec2{}, leap).with(Ease::In);
        };
        process().tween(hero->node(), Motion::Shift, Vec2{}, Vec2{0, 22}, leap).only({this, land});
        hero->model->play("cheer");
    }
    lives_.clear(); // makes show() set up the figures anew
}

void Wow3FortItem::comeIn() {
    constexpr float walks = .8f, apart = .16f;
    const float door = -Fortress::half(level) + 20;
    SoundUtils::PlaySFX("move");
    for (size_t i = 0; i < heroes.size(); ++i) {
        BaseAvatar& hero = heroes[i];
        if (!hero.isActive()) continue;
        auto arrive = [&hero, looks = hero.changeDirect, does = hero.model->action] {
            hero.changeDirect = looks;
            hero.model->play(does);
        };
        hero.changeDirect = BaseAvatar::Right;
        hero.model->play("walk");
        const Vec2 from{door - hero.node().rest().x, 0};
        process().tween(hero.node(), Motion::Alpha, 0, 1, apart, apart * float(i));
        process().tween(hero.node(), Motion::Shift, from, Vec2{}, walks, apart * float(i)).only({&hero, arrive});
    }
}

// --- the fortress ---

void Wow3FortPanel::onCreate() {
    auto leave = [this] {
        if (!inAnim) hideMovie();
    };
    black->onClick = {this, leave};
    closeBtn->onClick = {this, leave};
    upBtn->onClick = {this, [this] { main->worldArmy->showWow3FortressPanel(id); }};
    const int price = Cache->number("wow_fortress_immediately_cost");
    quick->offer({.kind = DiamondsTip::Wow3FortUp,
                     .question = "Wow3FortPanel.DiamondsDialog.tip",
                     .price = price,
                     .whole = true},
        {this, &Wow3FortPanel::hurry});
    priceTxt->set(std::to_string(price));
    quick->cdTxt->node().dress.key = "Wow3FortPanel.timeTxt"; // only the time, without words
}

// The tile on the map grows until the fortress fills the window. Then the front opens, unless the player came for one
// particular troop.
void Wow3FortPanel::showMovie() {
    inAnim = true;
    guests_ = info().troops;
    auto* war = main->worldMap->worldWarPanel.get();
    const WorldPos pos{info().x, info().y};
    const int wanted = war ? std::exchange(war->skip2Fort, 0) : 0;
    if (wanted) war->map->showPos(pos);
    auto* tile = war ? war->map->getFloorTran(pos) : nullptr;
    const Vec2 from = tile ? tile->node().onCanvas() : Vec2{};
    constexpr float comes = .26f;
    auto there = [this, wanted] {
        inAnim = false;
        if (guest(wanted)) lookAt(wanted);
    };
    SoundUtils::PlaySFX("whoosh");
    moves->play({{node(), Motion::Scale, Vec2{.2f, .2f}, Vec2{1, 1}, comes},
        {node(), Motion::Shift, from, Vec2{}, comes}, {node(), Motion::Alpha, 0, 1, comes / 2}});
    if (!guest(wanted)) moves->then(openFront());
    moves->then({this, there});
}

Moves::Rows Wow3FortPanel::openFront() { // the rooms light up from the bottom
    constexpr float opens = .14f, step = .09f;
    Moves::Rows rows;
    for (size_t i = 0; i < itemList.size(); ++i) {
        Wow3FortItem& item = itemList[i];
        if (!item.floor->isActive()) continue;
        const float late = step * float(i);
        item.front->set(numbered("fortFront", item.level));
        item.front->setActive(true);
        rows.push_back({item.front, Motion::Shift, Vec2{}, Vec2{0, -70}, opens, late, Ease::In});
        rows.push_back({item.front, Motion::Alpha, 1, 0, opens, late, Ease::In});
        if (item.black->isActive())
            rows.push_back({item.black, Motion::Scale, Vec2{}, Vec2{1, 1}, .2f, late + opens, Ease::OutBack});
    }
    return rows;
}

void Wow3FortPanel::hideMovie() {
    inAnim = true;
    constexpr float goes = .18f;
    auto gone = [] { main->worldArmy->wow3FortPanel.close(); };
    moves
        ->play({{node(), Motion::Scale, Vec2{1, 1}, Vec2{.3f, .3f}, goes, 0, Ease::In},
            {node(), Motion::Alpha, 1, 0, goes, 0, Ease::In}})
        .then({this, gone});
}

const Army::Troop* Wow3FortPanel::guest(int troop) const {
    return std::ranges::count(info().troops, troop) ? troopOf(troop) : nullptr;
}

int Wow3FortPanel::floorOf(int troop) const {
    const auto& all = info().troops;
    const int place = int(std::ranges::find(all, troop) - all.begin());
    return std::min(place + 1, Fortress::highest);
}

void Wow3FortPanel::show() {
    const auto& fort = info();
    nameTxt->set(fortressName(fort.name));
    levelTxt->set(tr("Wow3FortPanel.level", fort.level));
    for (size_t place = 0; place < itemList.size(); ++place) {
        auto* item = &itemList[place];
        item->level = int(place) + 1;
        if (item->level > fort.level) {
            item->showLock();
        } else if (place >= fort.troops.size()) {
            item->showFree();
            item->black->onClick = {this, &Wow3FortPanel::moveIn};
        } else {
            const int troop = fort.troops[place];
            item->show(*troopOf(troop));
            item->itself->onClick = {this, [this, troop] { lookAt(troop); }};
            item->backBtn->onClick = {this, [this, troop] { retreat(troop); }};
        }
    }
    showBuilding();
    showNext();
    detailPanel->refresh();
}

// The highest floor ends in a rough wall. People work on it during construction.
void Wow3FortPanel::showBuilding() {
    const auto& fort = info();
    const int level = std::clamp(fort.level, 0, Fortress::highest), next = level + 1;
    const float roof = Fortress::floorOf(next);
    top->setActive(level > 0);
    top->set(numbered("fortTop", level));
    top->node().moveTo({0, roof + 24});
    const bool grows = fort.buildup > Data->role->now() && level < Fortress::highest;
    quick->show(grows ? fort.buildup : 0, {this, &Wow3FortPanel::checkBuilt});
    showIf(grows, scaffold, crane, stone);
    for (auto& one : builders)
        one->setActive(grows);
    upBtn->setActive(!fort.buildup);
    if (!grows) return;
    constexpr float beside = -8; // the hook of the crane
    for (size_t i = size_t(level); i < std::min(size_t(level) + 2, itemList.size()); ++i)
        itemList[i].blackTxt->setActive(false); // the crane needs the place
    scaffold->set(numbered("fortScaffold", next));
    scaffold->node().moveTo({0, roof + Fortress::middle});
    crane->node().moveTo({beside, roof + 266});
    stone->node().moveTo({beside, roof + 209});
    stone->node().shift = {}; // from the end of the last construction
    stone->node().alpha = 1;
    quick->cdTxt->node().moveTo({beside, roof + 185});
    constexpr const char* works[] = {"work", "haul"};
    constexpr float places[] = {-120, 124};
    for (size_t i = 0; i < builders.size(); ++i) {
        BaseAvatar& one = builders[i];
        if (one.model->model.empty()) {
            const std::string who = "troop_recruit_" + std::to_string(i + 1);
            one.show(i ? who : holding(who, Tool::Hammer));
            one.changeDirect = i ? BaseAvatar::Left : BaseAvatar::Right;
            one.nowDirect(one.changeDirect);
            one.model->play(works[i]);
        }
        one.standAt({places[i], roof - 6}, 124);
    }
}

void Wow3FortPanel::checkBuilt() {
    constexpr float patience = 2; // by then the server has usually said it
    show();
    invoke(patience, &Wow3FortPanel::askBuilt);
}

void Wow3FortPanel::askBuilt() {
    asked_ = info().buildup;
    if (asked_) replies.ask();
}

void Wow3FortPanel::showNext() {
    const auto& fort = info();
    auto& levels = Cache->of<WorldArmyTables>().WowFortressLevelList;
    auto* next = levels[fort.level + 1];
    auto* now = levels[fort.level];
    const int number = std::min(fort.level + 1, Fortress::highest);
    nextFlag->set(numbered("fortFlag", number));
    nextNum->set(std::to_string(number));
    nextTxt->set(
        next ? tr("Wow3FortPanel.next", next->value2 - (now ? now->value2 : 0)) : tr("Wow3FortPanel.maxLevelTxt"));
    upTxt->set(tr(next ? "Wow3FortPanel.upBtn" : "Wow3FortPanel.plan")); // a complete fortress only shows its plan
}

// --- taps ---

void Wow3FortPanel::lookAt(int troop) {
    const Vec2 floor{0, Fortress::floorOf(floorOf(troop)) + Fortress::middle};
    detailPanel->open(troop, floor);
}

void Wow3FortPanel::moveIn() {
    const auto& fort = info();
    const WorldPos pos{fort.x, fort.y};
    auto* war = main->worldMap->worldWarPanel.get();
    const WorldWarData::TileInfo tile{.type = TILE_FORTRESS,
        .x = pos.x,
        .y = pos.y,
        .uid = Data->role->uid,
        .fortress_id = fort.id,
        .name = fort.name};
    const auto* land = war ? Cache->WowPersonalBuildingInfoList[war->map->searchMap(pos)] : nullptr;
    hideMovie();
    main->worldArmy->showWow3BattlePanel(tile, land, March::MoveIn);
}

void Wow3FortPanel::retreat(int troop) {
    auto gone = [](const Message&) { main->worldArmy->wow3FortPanel.close(); }; // the map shows the troops leaving
    auto send = [this, troop, gone] { Socket->Ask(CMD.WorldWar_retreat, {{"troop", troop}}, {this, gone}); };
    confirm(tr("WorldWarBackItem.homeBtn.tip"), {this, send});
}

void Wow3FortPanel::hurry() {
    const auto& fort = info();
    Socket->Ask(CMD.WorldWar_speedFortress, {{"x", fort.x}, {"y", fort.y}});
}

// --- what the server says ---

void Wow3FortPanel::onFort(const Message&) {
    show();
    const auto known = std::exchange(guests_, info().troops);
    for (int troop : guests_)
        if (!inAnim && !std::ranges::count(known, troop)) itemList[size_t(floorOf(troop) - 1)].comeIn();
}

void Wow3FortPanel::onNotifyInfo(const Message& msg) {
    using enum WorldWarData::Notice;
    auto& fort = info();
    const Json data = msg.data();
    if (data["x"].number() != fort.x || data["y"].number() != fort.y) return;
    if (data["type"].number() == Lost) return hideMovie();
    if (data["type"].number() == MovesIn) return replies.ask(); // a troop has come or left
    if (data["type"].number() != Grows) return;
    const bool told = std::exchange(asked_, false) && !fort.buildup; // the answer was faster
    if (told) return;
    fort.buildup = 0;
    ++fort.level;
    show();
    rise();
}

// The stone drops, and everybody jumps. The new floor grows along the chalk lines and gets its flag; the people cheer,
// and the floor becomes free for a troop.
void Wow3FortPanel::rise() {
    const int level = info().level;
    if (level < 1 || level > Fortress::highest) return;
    Wow3FortItem& fresh = itemList[size_t(level - 1)];
    for (auto& item : itemList)
        if (&*item != &fresh) item->cheer();
    SoundUtils::PlaySFX("thump");
    const float foot = Fortress::floorOf(level);
    dust->node().moveTo({0, foot - 10});
    constexpr float drop = .1f, grows = .45f, turns = .16f;
    constexpr Vec2 flat{1, .04f}, full{1, 1};
    const float above = Fortress::middle + 30; // grows from the bottom
    Moves::Rows rows{{stone, Motion::Shift, Vec2{}, Vec2{0, -180}, drop, 0, Ease::In},
        {stone, Motion::Alpha, 1, 0, drop, drop}, {dust, Motion::Scale, Vec2{.4f, .4f}, Vec2{1.5f, 1.2f}, .5f, drop},
        {dust, Motion::Alpha, 1, 0, .45f, drop + .1f},
        {fresh.floor, Motion::Scale, flat, full, grows, drop * 2, Ease::OutBack},
        {fresh.floor, Motion::Shift, Vec2{0, -above}, Vec2{}, grows, drop * 2, Ease::OutBack},
        {top, Motion::Shift, Vec2{0, -Fortress::high}, Vec2{}, grows, drop * 2, Ease::OutBack},
        {fresh.flag, Motion::Scale, Vec2{0, 1}, full, turns, .75f, Ease::OutBack},
        {fresh.numberTxt, Motion::Scale, Vec2{0, 1}, full, turns, .75f, Ease::OutBack},
        {levelTxt, Motion::Scale, Vec2{1.3f, 1.3f}, full, .3f, .75f, Ease::OutBack}};
    if (fresh.black->isActive()) rows.push_back({fresh.black, Motion::Scale, Vec2{}, full, .24f, 1, Ease::OutBack});
    auto rest = [this] {
        stone->setActive(false);
        dust->setActive(false);
        show();
    };
    growth->play(std::move(rows))
        .together({this, [] { SoundUtils::PlaySFX(SoundUtils::levelup); }})
        .after(.6f, {this, rest});
}
