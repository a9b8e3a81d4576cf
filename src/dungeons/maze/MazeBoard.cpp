#include "dungeons/maze/MazeBoard.h"
#include "core/tools/StringUtil.h"
#include "engine/Process.h"
#include "engine/sound/Sound.h"

static constexpr MazePlace beside[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};
static MazePlace operator+(MazePlace a, MazePlace b) { return {a.row + b.row, a.col + b.col}; }
static MazePlace operator*(MazePlace a, int n) { return {a.row * n, a.col * n}; }

// --- stones and walls ---

// Only the bottom part of a wall can be tapped, so that it covers no stone.
struct WallFoot : Touch {
    WallFoot() { sound = "click"; }
    Handler<> onClick;
    void onTap() override { onClick(); }
};

void MazeBoard::build(Handler<MazePlace> tapped) {
    tapped_ = std::move(tapped);
    for (Node* layer :
        {stones.get(), walls.get(), &night->node(), fog.get(), signs.get(), guard.get(), arrows.get(), people.get()}) {
        layer->toLast();
        if (layer->get<Sprite>()) continue;
        layer->size = node().size;
        layer->dress.hint = "free";
        layer->moveTo({});
    }
    night->node().scale = {3, 3}; // scaled up: at its full size it would take the taps meant for what is below it
    for (int row = 0; row < MazeData::rows; ++row)
        for (int col = 0; col < MazeData::columns; ++col)
            if (row % 2 == 0 && col % 2 == 0) addStone({row, col});
    for (int row = 0; row < MazeData::rows; ++row) // front rows are drawn last
        for (int col = 0; col < MazeData::columns; ++col)
            if (row % 2 != col % 2) addWall({row, col});
    for (size_t i = 0; i < std::size(beside); ++i) {
        Node& arrow = arrows->child("arrow");
        arrow.size = {62, 62};
        arrow.add<Sprite>().set("mazeArrow");
        arrow.setActive(false);
        clickList.emplace_back(&arrow);
    }
}

Vec2 MazeBoard::placeOf(MazePlace at) const { return {step * (float(at.col) - 7), step * (6 - float(at.row))}; }

void MazeBoard::addStone(MazePlace at) {
    Node& stone = stones->child(at.name());
    stone.size = {78, 78};
    stone.moveTo(placeOf(at));
    auto& picture = stone.add<Sprite>();
    stone.add<Button>().onClick = {this, [this, at] { tapped_(at); }};
    gridList[at.name()] = &picture;

    Node& cloud = fog->child(at.name());
    cloud.size = {160, 150};
    stoneList[at.name()] = {&cloud.add<Sprite>()};
}

void MazeBoard::addWall(MazePlace at) {
    const bool lies = at.row % 2;
    Node& wall = walls->child(at.name());
    wall.size = lies ? Vec2{94, 52} : Vec2{34, 106};
    wall.moveTo(placeOf(at) + (lies ? Vec2{0, 8} : Vec2{0, 12}));
    wall.setActive(false);
    gridList[at.name()] = &wall.add<Sprite>();
    Node& foot = wall.child("foot");
    foot.size = lies ? Vec2{64, 12} : Vec2{12, 64};
    foot.moveTo(lies ? Vec2{0, -8} : Vec2{0, -12});
    foot.add<WallFoot>().onClick = {this, [this, at] { tapped_(at); }};
}

Ref<Button> MazeBoard::button(const std::string& place) const {
    Node* stone = stones->find(place);
    return stone ? Ref<Button>(stone->get<Button>()) : Ref<Button>();
}

bool MazeBoard::isWallShown(MazePlace at) const {
    auto wall = gridList.find(at.name());
    return wall != gridList.end() && wall->second->isActive();
}

// --- a floor ---

void MazeBoard::begin(const MazeData& maze) {
    gapList = maze.walls();
    type_ = std::clamp(int(maze.type), 1, 3);
    fresh_ = true;
    unguard();
    signs->destroyChildren();
    eventList.clear();
    for (auto& [name, picture] : gridList) {
        const MazePlace at = MazePlace::of(name);
        const int look = (at.row * 7 + at.col * 3) / 2 % 6;
        const char* part = at.row % 2 ? "mazeHedgeX" : at.col % 2 ? "mazeHedgeY" : "mazeStone";
        picture->set(part + std::to_string(type_ * 10 + look));
        if (at.row % 2 || at.col % 2) picture->setActive(false);
    }
    for (auto& [name, stone] : stoneList) {
        const MazePlace at = MazePlace::of(name);
        stone.revealed = false;
        Node& cloud = stone.cloud->node();
        stone.cloud->set("mazeFog" + std::to_string(type_ * 10 + (at.row * 5 + at.col) / 2 % 6));
        process().tweenTo(cloud, Motion::Place, placeOf(at), 0);
        process().tweenTo(cloud, Motion::Alpha, 1, 0).only({}); // it stays, also if it was just drifting away
        cloud.setActive(true);
    }
}

static std::vector<std::string> visitedOn(const MazeData& maze) {
    return maze.list->empty() ? std::vector<std::string>() : StringUtil::Split(maze.list.get(), ',');
}

bool MazeBoard::goesOn(const MazeData& maze, bool seesAll) const {
    const auto now = visitedOn(maze);
    auto known = [&](auto& name) { return std::ranges::find(now, name) != now.end(); };
    return (seesAll || !sawAll_) && std::ranges::all_of(visited_, known);
}

void MazeBoard::show(const MazeData& maze, bool seesAll) {
    hero_ = {maze.row, maze.col};
    if (seesAll)
        for (auto& [name, stone] : stoneList)
            reveal(MazePlace::of(name));
    visited_ = visitedOn(maze);
    sawAll_ = seesAll;
    for (auto& name : visited_)
        revealAround(MazePlace::of(name));
    if (std::exchange(dispelled_, false)) process().sound().effect("move"); // sounds like a soft wind
    lightClouds();
    showSigns(maze);
    showArrows(hero_);
    fresh_ = false;
}

// --- fog ---

void MazeBoard::revealAround(MazePlace at) {
    reveal(at);
    for (auto way : beside)
        reveal(at + way * 2);
}

void MazeBoard::reveal(MazePlace at) {
    auto found = stoneList.find(at.name());
    if (found == stoneList.end() || std::exchange(found->second.revealed, true)) return;
    for (auto way : beside)
        if (auto wall = gridList.find((at + way).name()); wall != gridList.end() && gapList.contains(wall->first))
            wall->second->setActive(true);
    dispel(found->second, at);
}

void MazeBoard::dispel(Stone& stone, MazePlace at) { // the cloud drifts away from the player
    Node& cloud = stone.cloud->node();
    if (fresh_) return cloud.setActive(false);
    dispelled_ = true;
    constexpr float far = 46, lasts = .5f, later = .04f; // later: delay for each stone in between
    const Vec2 from = placeOf(at), way = from - placeOf(hero_);
    const float length = std::max(1.f, std::hypot(way.x, way.y)), delay = length / (2 * step) * later;
    process().tweenTo(cloud, Motion::Place, from + way * (far / length), lasts, delay);
    process().tweenTo(cloud, Motion::Alpha, 0, lasts, delay).only({&cloud, [&cloud] { cloud.setActive(false); }});
}

void MazeBoard::lightClouds() {
    constexpr float reaches = 420, walks = .5f;
    constexpr Color near{255, 250, 240}, far{118, 124, 186};
    for (auto& [name, stone] : stoneList) {
        if (stone.revealed) continue;
        const Vec2 way = placeOf(MazePlace::of(name)) - placeOf(hero_);
        const Amount tint = Amount::mix(near, far, std::min(1.f, std::hypot(way.x, way.y) / reaches));
        process().tweenTo(stone.cloud->node(), Motion::Tint, tint, fresh_ ? 0 : walks);
    }
}

void MazeBoard::lantern(Vec2 at, float seconds) { process().tweenTo(night->node(), Motion::Place, at, seconds); }

// --- arrows to the next stones ---

void MazeBoard::showArrows(MazePlace from) {
    for (size_t i = 0; i < clickList.size(); ++i) {
        const MazePlace gap = from + beside[i], to = from + beside[i] * 2;
        const bool open = gridList.contains(gap.name()) && !isWallShown(gap) && to != guarded_;
        Node& arrow = *clickList[i];
        arrow.setActive(open);
        if (!open) continue;
        const Vec2 at = placeOf(to) + Vec2{0, eventList.contains(to.name()) ? 38.f : 10.f}; // above an event's sign
        arrow.moveTo(at);
        process().tween(arrow, Motion::Shift, Vec2{0, 0}, Vec2{0, 7}, .5f).with(Ease::InOut).looping(Play::PingPong);
    }
}

void MazeBoard::guardAt(MazePlace at) {
    guarded_ = at;
    if (!fresh_) showArrows(hero_);
}

// --- signs of events ---

Sprite& MazeBoard::sign(const std::string& place) {
    auto& known = eventList[place];
    if (!known) {
        Node& made = signs->child(place);
        made.size = {52, 52};
        made.moveTo(placeOf(MazePlace::of(place)) + Vec2{0, 6});
        known = &made.add<Sprite>();
        if (!fresh_) process().tween(made, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .25f).with(Ease::OutBack);
    }
    return *known;
}

void MazeBoard::showSigns(const MazeData& maze) {
    std::set<std::string> now;
    for (size_t i = 0; i < maze.events->size(); ++i) {
        const int type = maze.event_cfgs.get()[i].type;
        const std::string place = maze.events.get()[i].place().name();
        auto stone = stoneList.find(place);
        if (type == fb_event::Boss || stone == stoneList.end() || !stone->second.revealed) continue;
        sign(place).set("mazeEvent" + std::to_string(type));
        now.insert(place);
    }
    for (auto& [place, left] : maze.donelist.get()) {
        if (!gridList.contains(place)) continue;
        sign(place).set("mazeDone" + left);
        now.insert(place);
    }
    std::erase_if(eventList, [&](auto& entry) {
        if (now.contains(entry.first)) return false;
        fade(*entry.second);
        return true;
    });
}

void MazeBoard::fade(Sprite& sign) {
    Node& gone = sign.node();
    process().tweenTo(gone, Motion::Alpha, 0, .5f).only({&gone, [&gone] { gone.destroy(); }});
}
