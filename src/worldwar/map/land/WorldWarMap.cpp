#include "worldwar/map/land/WorldWarMap.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/ResourceManager.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/WorldWarArmyData.h"
#include "worldwar/army/troops/March.h"
#include "worldwar/economy/WorldWarEconomyData.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/WorldWarSocietyData.h"

using Pos = WorldPos;

static constexpr float barsAbove = 162; // so much of the land lies below the upper bars
static constexpr float tooFar = 5000;   // over this distance the view jumps instead of gliding

// --- entering the war ---

void WorldWarMap::onCreate() {
    land->terrain.bytes = Res->LoadMapFromLocal();
    sky->land = this;
    land->node().depth = -3;
    lines->node().depth = -2;
    floors->depth = -1;
    siege->node().depth = -1;
    sky->node().depth = 1; // above the armies and all else on the ground
    mapMenu->node().depth = 2;
    citySp->node().depth = 2;
    siege->onRevived = {this, [this] { redraw(); }};
    cityWon->onShown = {this, [this] { stale_ = true; }}; // its ribbon takes the place of the name
    onMove = {this, &WorldWarMap::follow};
    onClick = {this, &WorldWarMap::pick};
    citySp->onClick = {this, &WorldWarMap::goHome};
}

void WorldWarMap::onEnable() {
    fit();
    Pane::onEnable();
    stale_ = true;                                   // countdowns may have ended
    if (!known_) Socket->Send(CMD.WorldWar_getinfo); // the first request may have been lost
}

void WorldWarMap::whenKnown(Handler<> go) { known_ ? go() : void(go_ = std::move(go)); }

void WorldWarMap::onWorldInfo(const Message& msg) {
    auto& world = Data->of<WorldWarData>();
    const bool first = !known_;
    world.initData(msg.data());
    world.initInfo(msg.data(), WorldWarData::Anew);
    main->worldSociety->belongTo(world.alliance_id);
    Data->of<WorldWarSocietyData>().initLoginInfo(msg.data()["login"]);
    if (!world.mainCityPos) return main->worldArmy->showWow3BornPanel();
    Socket->Send(CMD.WorldWar_warlist);
    if (!world.markList) Socket->Send(CMD.WorldWar_getMarkList);
    known_ = true;
    areas->forget();
    if (first) {
        sky->origin = placeOf(world.selfPos());
        show(sky->origin);
    }
    showAround();
    redraw();
    std::exchange(go_, {})();
}

void WorldWarMap::clearWorldWar() {
    Data->of<WorldWarData>().won.clear();
    hideSelcet();
    marches->clear();
    halt();
    go_ = {};
    opens_.reset();
    known_ = false;
    Data->forget<WorldWarData, WorldWarArmyData, WorldWarEconomyData, WorldWarSocietyData>();
    panel_->renew();
}

void WorldWarMap::onMigrateInfo(const Message&) {
    auto& world = Data->of<WorldWarData>();
    world.x = 0;
    world.y = 0;
    world.alliance_id = "";
    main->worldArmy->showWow3BornPanel();
}

// --- moving the view ---

void WorldWarMap::onDrag(Vec2 at, Vec2 step) {
    if (!held()) {
        hideSelcet();
        panel_->hideWarInfo();
        marches->cancelFollow();
        opens_.reset();
    }
    Pane::onDrag(at, step);
}

void WorldWarMap::onRelease(Vec2 at) {
    const bool dragged = held();
    Pane::onRelease(at);
    if (dragged && known_) areas->askMissing();
}

Vec2 WorldWarMap::nearest(Vec2 place) const {
    const Vec2 tile = tileOf(place);
    constexpr float last = worldSize - 1;
    const Vec2 inside{std::clamp(tile.x, 0.f, last), std::clamp(tile.y, 0.f, last)};
    return inside == tile ? place : placeOf(inside);
}

void WorldWarMap::follow() {
    placeMenu();
    auto& world = Data->of<WorldWarData>();
    if (known_ && middle() != Pos{world.x, world.y}) showAround();
}

void WorldWarMap::showAround() {
    const Pos now = middle();
    auto& world = Data->of<WorldWarData>();
    world.x = now.x;
    world.y = now.y;
    for (int y = now.y - half_; y < now.y + half_; ++y)
        for (int x = now.x - half_; x < now.x + half_; ++x)
            if (WorldFloor& floor = floorFor({x, y}); floor.pos != Pos{x, y})
                floor.showFloor({x, y}, searchMap({x, y}));
    stale_ = true;
    areas->ask();
}

void WorldWarMap::showPos(Pos tile) {
    if (!known_) return whenKnown({this, [this, tile] { showPos(tile); }});
    go(tile, tile);
}

void WorldWarMap::showNearest(Goal goal, const std::string& yields) {
    if (!known_) return whenKnown({this, [this, goal, yields] { showNearest(goal, yields); }});
    const auto tile = nearestFor(goal, land->terrain, yields);
    tile ? showPos(*tile) : goHome();
}

void WorldWarMap::goHome() { go(Data->of<WorldWarData>().selfPos(), {}); }

void WorldWarMap::go(Pos tile, std::optional<Pos> opens) {
    hideSelcet();
    marches->cancelFollow();
    opens_ = opens;
    const Vec2 to = nearest(placeOf(tile));
    if ((to - place()).length() < tooFar) return glide(to, {this, &WorldWarMap::arrive});
    show(to);
    arrive();
}

void WorldWarMap::arrive() {
    areas->askMissing();
    if (auto tile = std::exchange(opens_, {})) openTile(*tile);
}

void WorldWarMap::lookArmy(int march) {
    hideSelcet();
    marches->cancelFollow();
    if (!marches->has(march)) return;
    halt();
    marches->follow(march);
    if (auto* troop = Data->of<WorldWarArmyData>().getWarListInfo(march))
        panel_->showBackItem(*troop);
    else
        panel_->showBackItem(Data->of<WorldWarData>().lineList[march]);
}

void WorldWarMap::followArmy() {
    const auto army = marches->followed();
    if (!army) return;
    const Vec2 way = *army - place();
    constexpr float closing = .18f; // part of the remaining way in each frame
    show(place() + way * (way.length() > tooFar ? 1 : closing));
}

// --- drawing ---

void WorldWarMap::onUpdate() {
    fit();
    Pane::onUpdate();
    if (!known_) return;
    followArmy();
    if (stale_) drawLand();
    moveArmies();
    showHome();
}

void WorldWarMap::fit() { // the tiles that the canvas shows, and one more on each side
    const Vec2 canvas = process().canvasSize();
    node().size = canvas;
    constexpr int usual = 9;
    const float steps = canvas.x / tileSize.x + canvas.y / tileSize.y;
    const int half = std::max(usual, int(std::ceil(steps / 2)) + 1);
    if (!floorList_.empty() && half == half_) return;
    half_ = half;
    floors->destroyChildren();
    floorList_.clear();
    for (int i = 0; i < 4 * half * half; ++i)
        floorList_.push_back(&floors->child("").add<WorldFloor>());
    if (known_) showAround();
}

WorldFloor& WorldWarMap::floorFor(Pos tile) const {
    const int each = 2 * half_;
    auto turn = [each](int at) { return (at % each + each) % each; };
    return *floorList_[size_t(turn(tile.y) * each + turn(tile.x))];
}

WorldFloor* WorldWarMap::getFloorTran(Pos tile) const {
    return !floorList_.empty() && floorFor(tile).pos == tile ? &floorFor(tile) : nullptr;
}

void WorldWarMap::showFloor(Pos tile) {
    if (auto* floor = getFloorTran(tile)) floor->showFloor(tile, searchMap(tile));
}

void WorldWarMap::redraw(Pos tile) {
    showFloor(tile);
    for (Pos step : around8)
        showFloor(tile + step);
    stale_ = true;
}

void WorldWarMap::redraw() {
    for (auto* floor : floorList_)
        if (known_) floor->showFloor(floor->pos, searchMap(floor->pos));
    stale_ = true;
}

void WorldWarMap::drawLand() {
    stale_ = false;
    land->describe(middle(), half_);
    for (Pos tile : {siege->tile(), cityWon->tile}) // another city may be nearer now
        showFloor(tile);
    showSiege();
    showCityWon();
    if (auto* floor = getFloorTran(siege->tile()); floor && siege->isActive()) floor->hush();
    if (auto* floor = getFloorTran(cityWon->tile); floor && cityWon->isActive()) floor->hush();
    panel_->elsewhere->look(*this);
}

void WorldWarMap::moveArmies() {
    lines->ways = marches->move(place(), node().size, *siege);
    clearSky();
    const Pos at = siege->tile();
    const bool cheers = cityWon->isActive() && cityWon->tile == at; // the ribbon has this place
    siege->board->setActive(sees(at) && !mapMenu->isActive() && !cheers);
}

// Clouds keep away from all events and texts.
void WorldWarMap::clearSky() {
    sky->told.clear();
    for (auto* floor : floorList_)
        if (floor->tells()) sky->told.push_back(placeOf(floor->pos));
    if (land->chosen) sky->told.push_back(placeOf(*land->chosen));
    constexpr Vec2 around[] = {{0, 180}, {-170, -70}, {170, -70}, {-140, -230}, {0, -230}, {140, -230}};
    for (const Node* city : {&siege->node(), &cityWon->node()})
        for (Vec2 at : around)
            if (city->active()) sky->told.push_back(city->rest() + at);
    for (Vec2 army : marches->seen)
        sky->told.push_back(army + Vec2{0, 40});
}

void WorldWarMap::showHome() {
    auto& world = Data->of<WorldWarData>();
    constexpr float near = 5; // in the same unit as all distances of marches
    const float far = marchDistance(middle(), world.selfPos(), Cache->real("wow_distance_unit"));
    const bool cheers = cityWon->isActive() && sees(cityWon->tile);
    const bool shown = far > near && !mapMenu->isActive() && !cheers; // hidden while others need its place
    citySp->setActive(shown);
    if (!shown) return;
    disTxt->set(tr("Wow3BattleCity.distance", grouped(std::to_string(int(far)))));
    const Vec2 way = placeOf(world.selfPos()) - place() - citySp->node().rest();
    const float wanted = std::atan2(way.y, way.x) * 57.29578f;
    float turn = std::remainder(wanted - cityArrow->node().turn, 360.f);
    cityArrow->node().turn += turn * std::min(1.f, float(Process::frameTime) * 8);
}

bool WorldWarMap::sees(Pos tile) const {
    constexpr float besides = 60;
    const Vec2 away = placeOf(tile) - place(), half = node().size * .5f;
    return std::abs(away.x) < half.x - besides && away.y < half.y - barsAbove && away.y > besides - half.y;
}

// --- the chosen tile ---

void WorldWarMap::pick(Vec2 place) {
    const Pos tile = tileAt(place);
    if (!known_ || !inWorld(tile)) return hideSelcet();
    if (const int march = marches->at(place)) return lookArmy(march);
    for (Pos at : {tile, tile - Pos{1, 0}, tile - Pos{0, 1}, tile - Pos{1, 1}}) { // to stop giving up
        auto* info = Data->of<WorldWarData>().getPosInfo(at);
        if (info && info->showCD.kind == info->showCD.GiveUp && TileCountdown::covers(*info, place))
            return void(Socket->Ask(CMD.WorldWar_giveup, {{"x", at.x}, {"y", at.y}, {"type", "2"}}));
    }
    panel_->hideWarInfo();
    openTile(tile);
}

void WorldWarMap::openTile(Pos tile) {
    showSelect(tile);
    if (panel_->showsInfoItem()) return;
    if (!mapMenu->shows(tile)) mapMenu->hideMenu();
    askTile(tile);
}

void WorldWarMap::askTile(Pos tile) {
    Socket->AskNewest(CMD.WorldWar_tile, {{"x", tile.x}, {"y", tile.y}}, {this, &WorldWarMap::onTileInfo});
}

void WorldWarMap::onTileInfo(const Message& msg) {
    const auto info = msg.as<WorldWarData::TileInfo>();
    note(info);
    if (land->chosen != info.pos()) return; // the player has moved on, or chosen another tile
    marches->cancelFollow();
    panel_->showBackItems(info.pos(), msg.data()["guard_list"]);
    showSheet(info);
}

void WorldWarMap::showSheet(const WorldWarData::TileInfo& tile) {
    mapMenu->showMenu(tile, searchMap(tile.pos()));
    placeMenu();
    bringIntoView(tile.pos());
}

void WorldWarMap::placeMenu() { mapMenu->node().moveTo(ground().rest() + placeOf(mapMenu->tileInfo.pos())); }

// Moves the land until the whole menu is visible between the bars and beside the lists of troops and news.
void WorldWarMap::bringIntoView(Pos tile) {
    const float above = mapMenu->above(), beside = mapMenu->beside();
    constexpr float besideTroops = 344, newsWide = 76;
    const float barsBelow = panel_->warListScrollView->isActive() ? 360 : 226;
    const Vec2 half = node().size * .5f, at = placeOf(tile) - place();
    const float highest = half.y - barsAbove - above, lowest = -half.y + barsBelow + mapMenu->below();
    const float y = std::clamp(at.y, std::min(lowest, highest), highest);
    const Node& troops = panel_->troopScrollView->node();
    const bool reaches = troops.active() && y + above > troops.rest().y - troops.size.y / 2;
    const Node& news = panel_->newsGlass->node();
    const bool reachesNews = y - mapMenu->below() < news.onCanvas().y + news.size.y / 2;
    const float left = (reaches ? besideTroops : beside) - half.x,
                right = half.x - beside - (reachesNews ? newsWide : 0);
    const Vec2 better{std::clamp(at.x, std::min(left, right), right), y};
    if (better != at) glide(place() + at - better);
}

void WorldWarMap::showSelect(Pos tile) {
    if (land->chosen != tile) leaveTile();
    land->chosen = tile;
}

void WorldWarMap::hideSelcet() {
    leaveTile();
    mapMenu->hideMenu();
}

void WorldWarMap::leaveTile() { // after a look at a newly won place its banner goes
    const auto tile = std::exchange(land->chosen, {});
    if (tile && mapMenu->shows(*tile) && Data->of<WorldWarData>().won.drop(*tile)) redraw(*tile);
}

// --- cities under attack, and newly won ones ---

template <class Places> std::optional<Pos> WorldWarMap::nearestOf(const Places& places, auto belongs) const {
    std::optional<Pos> found;
    auto far = [this](Pos tile) { return (placeOf(tile) - placeOf(middle())).length(); };
    for (auto& [tile, known] : places) {
        const Pos away = tile - middle();
        const bool inView = std::max(std::abs(away.x), std::abs(away.y)) <= half_;
        if (inView && belongs(tile) && (!found || far(tile) < far(*found))) found = tile;
    }
    return found;
}

void WorldWarMap::showSiege() {
    auto& world = Data->of<WorldWarData>();
    const auto tile = nearestOf(world.sieges, [&](Pos at) { return world.siegeAt(at) && world.getPosInfo(at); });
    siege->setActive(tile.has_value());
    if (tile) siege->show(*world.getPosInfo(*tile), *world.siegeAt(*tile));
}

void WorldWarMap::showCityWon() { // appears when the answer names the fighters
    auto& world = Data->of<WorldWarData>();
    const auto tile = nearestOf(world.won.all(), [&](Pos at) { return isBuilding(world.typeOf(at)); });
    const Pos there = tile.value_or(Pos{-1, -1});
    if (std::exchange(cityWon->tile, there) == there) return;
    cityWon->setActive(false);
    if (tile) askGuards(*tile);
}

void WorldWarMap::askGuards(Pos tile) {
    auto told = [this](const Message& msg) { learn(msg.as<WorldWarData::TileInfo>()); };
    Socket->AskInTurn(CMD.WorldWar_tile, {{"x", tile.x}, {"y", tile.y}}, {this, told});
}

void WorldWarMap::learn(const WorldWarData::TileInfo& tile) {
    note(tile);
    if (mapMenu->shows(tile.pos())) showSheet(tile);
}

void WorldWarMap::note(const WorldWarData::TileInfo& tile) {
    Data->of<WorldWarData>().guarded(tile);
    redraw(tile.pos());
    cityWon->learn(tile);
}

// --- fortresses ---

void WorldWarMap::openFortress(int id) {
    auto open = [this](const Message& msg) { // unless the player has just left
        if (isActive()) main->worldArmy->showWow3FortPanel(msg.data()["id"].number());
    };
    Socket->AskNewest(CMD.WorldWar_fortressInfo, {{"id", id}}, {this, open});
}
