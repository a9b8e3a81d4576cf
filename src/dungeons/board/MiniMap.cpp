#include "dungeons/board/MiniMap.h"
#include "core/models/DataManager.h"
#include "core/tools/SoundUtils.h"
#include "dungeons/board/MysteryData.h"
#include "engine/Process.h"
#include "heroes/HeroData.h"
#include "pieces/people/BaseAvatar.h"

// --- pictures of events ---

EventSign EventSign::of(const dungeon_event& event) {
    using E = dungeon_event;
    if (event.id == E::Empty) return {};
    if (event.id == E::Stone) return {.sprite = "bigstone" + event.item};
    if (event.id == E::Boss) return {.model = event.model};
    switch (event.type) {
    case E::Chest: return {.sprite = "casemapicon"};
    case E::Water: return {.sprite = event.buff == 1 ? "Trapmapicon" : "Springcup"};
    case E::Caravan: return {.sprite = "luotuo0000"};
    case E::Monster:
    case E::Goblin:
    case E::Asks:
    case E::Talk:
    case 7: return {.model = event.model};
    default: return {};
    }
}

std::string EventSign::small(const dungeon_event& event) {
    using E = dungeon_event;
    if (event.id == E::Stone) return "stone" + event.item;
    if (event.id == E::Boss) return "bossMark";
    switch (event.type) {
    case E::Monster: return "wonFight";
    case E::Goblin: return "boardCoin";
    case E::Talk: return "wonTalk";
    case E::Asks: return "boardBox";
    default: return of(event).sprite;
    }
}

void EventCard::enter(const dungeon_event& event, Handler<> there) {
    auto sign = EventSign::of(event);
    eventSign->setActive(!sign.sprite.empty());
    eventSign->set(sign.sprite);
    eventAvatar->setActive(!sign.model.empty());
    if (!sign.model.empty()) {
        eventAvatar->show(sign.model);
        eventAvatar->State(BaseAvatar::walk);
    }
    node().alpha = 1;
    setActive(true);
    const float y = node().pos().y;
    auto arrive = [this, there] {
        eventAvatar->changeState = BaseAvatar::stand;
        there();
    };
    process().tween(node(), Motion::Place, Vec2{from, y}, Vec2{to, y}, runs).only({this, arrive});
}

void EventCard::leave() {
    if (auto* run = process().tweenOf(node(), Motion::Place)) run->stop();
    setActive(false);
}

// --- a stone of the track ---

static const char* colorOf(const dungeon_event& event) {
    using E = dungeon_event;
    if (event.id == E::Stone) return "trackBlue";
    if (event.id == E::Boss) return "trackRed";
    switch (event.type) {
    case E::Monster: return "trackRed";
    case E::Goblin:
    case E::Chest: return "trackGold";
    case E::Water: return event.buff ? "trackViolet" : "trackBlue";
    default: return "trackGreen";
    }
}

void TrackCell::show(const dungeon_event& event, int cell, bool barred) {
    using E = dungeon_event;
    step->set("trackStep" + std::to_string(cell % 3 + 1));
    barricade->setActive(barred);
    if (event.id == E::Empty) return;
    special->set(colorOf(event));
    special->setActive(true);
    if (event.id == E::Stone) {
        stone->set("stone" + event.item);
        stone->setActive(true);
        return;
    }
    std::string icon = event.id == E::Boss ? "bossMark" : event.icon;
    bool figure = icon.empty() && !event.model.empty();
    specialIcon->set(icon);
    specialIcon->setActive(!icon.empty());
    likeness->setActive(figure);
    if (figure) likeness->show(event.model);
}

void TrackCell::clear() { showIf(false, special, stone, specialIcon, likeness, barricade); }

// --- the track ---

void MiniMap::show() {
    stop();
    auto& hero = *Data->hero->master;
    if (!hero.mod.empty()) showAvatar->show(hero.mod);
    showAvatar->changeDirect = BaseAvatar::Right;
    showAvatar->State(BaseAvatar::stand);
    track->destroyChildren();
    eventList_.clear();
    auto& board = Data->of<MysteryData>();
    const int last = std::min(int(board.eventList.size()), board.position + seen);
    for (int cell = std::max(0, board.position.get()); cell < last; ++cell)
        add(cell);
    if (!eventList_.empty()) eventList_.front()->clear();
}

void MiniMap::add(int cell) {
    auto& board = Data->of<MysteryData>();
    auto& made = cell_.make(*track);
    made.show(board.cell(cell), cell, board.checkBlock(cell));
    made.node().moveTo({gap * float(eventList_.size()), 0});
    eventList_.emplace_back(&made);
}

void MiniMap::stop() {
    light->setActive(false);
    hops->stop();
    showAvatar->node().shift = {};
    for (auto& cell : eventList_)
        if (auto* slide = cell ? process().tweenOf(cell->node(), Motion::Place) : nullptr) slide->stop();
}

void MiniMap::moveEvent(int count, Handler<> callback) {
    auto& board = Data->of<MysteryData>();
    count = std::clamp(count, 0, int(eventList_.size()) - 1 + seen);
    callback_ = std::move(callback);
    showAvatar->State(BaseAvatar::walk);
    const int from = board.oldposition + seen, to = std::min(int(board.eventList.size()), from + count);
    for (int cell = from; cell < to; ++cell)
        add(cell);
    const float time = float(count) * stride, way = gap * float(count);
    for (auto& cell : eventList_) {
        Vec2 at = cell->node().rest();
        process().tween(cell->node(), Motion::Place, at, at - Vec2{way, 0}, time).with(Ease::Linear).only({});
    }
    if (eventList_.empty()) return arrive(0);
    auto there = [this, count] { arrive(count); };
    process().tweenOf(eventList_.front()->node(), Motion::Place)->only({this, there});
    if (size_t(count) < eventList_.size()) { // the light moves together with its stone
        light->node().moveTo({way, light->node().rest().y});
        light->setActive(true);
        process()
            .tween(light->node(), Motion::Place, light->node().rest(), light->node().rest() - Vec2{way, 0}, time)
            .with(Ease::Linear);
    }
    hop(count);
}

// One hop for each stone, with a wooden sound that gets higher each time.
void MiniMap::hop(int stones) {
    const float height = 20, up = stride * .45f;
    static constexpr const char* ticks[] = {"hop1", "hop2", "hop3", "hop4", "hop5", "hop6"};
    hops->stop();
    for (int i = 0; i < stones; ++i) {
        const char* tick = ticks[std::min<size_t>(size_t(i), std::size(ticks) - 1)];
        if (i == 0)
            hops->play({{*showAvatar, Motion::Shift, Vec2{}, Vec2{0, height}, up}});
        else
            hops->then({{*showAvatar, Motion::Shift, Vec2{}, Vec2{0, height}, up}});
        hops->then({{*showAvatar, Motion::Shift, Vec2{0, height}, Vec2{}, stride - up, 0, Ease::In}})
            .then({this, [tick] { SoundUtils::PlaySFX(tick); }});
    }
}

void MiniMap::arrive(int count) {
    light->setActive(false);
    const auto gone = eventList_.begin() + std::min<long>(count, long(eventList_.size()));
    for (auto cell = eventList_.begin(); cell != gone; ++cell)
        (*cell)->node().destroy();
    eventList_.erase(eventList_.begin(), gone);
    if (!eventList_.empty()) eventList_.front()->clear();
    showAvatar->State(BaseAvatar::stand);
    std::exchange(callback_, {})();
}
