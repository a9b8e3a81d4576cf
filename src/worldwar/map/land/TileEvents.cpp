#include "worldwar/map/land/TileEvents.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/WorldWarArmyData.h"
#include "worldwar/map/WorldWarPanel.h"

using Pos = WorldPos;
using Countdown = WorldWarData::Countdown;

static WorldWarData& world() { return Services::Data->of<WorldWarData>(); }
static Pos posOf(Json data) { return {data["x"].number(), data["y"].number()}; }

void TileEvents::onMoveInfo(const Message& msg) {
    const auto move = msg.as<WorldWarData::moveInfo>();
    auto* old = world().getPosInfo({move.fx, move.fy});
    const WorldSide side = move.uid == Data->role->uid.get() ? SIDE_SELF : old ? old->side : SIDE_ENEMY;
    world().moved(move, side);
    map_->redraw();
    if (side != SIDE_SELF) return;
    map_->goHome(); // the view may still be on its way there
    Socket->AskNewest(CMD.WorldWar_load, {{"x", move.tx}, {"y", move.ty}}, {});
}

void TileEvents::onOccupiedInfo(const Message& msg) {
    const Pos tile = posOf(msg.data());
    const bool wins = world().occupied(msg.data());
    map_->redraw(tile);
    renewMenu(tile);
    if (!wins || isBuilding(world().typeOf(tile)) || !map_->isActive() || !map_->getFloorTran(tile)) return;
    map_->fieldWon->celebrate(
        tile, [](Pos at) { return world().sideAt(at) == SIDE_SELF; }, WonMark::gainOf(map_->searchMap(tile)));
}

void TileEvents::renewMenu(Pos tile) { // what can be done there depends on who holds it
    if (map_->mapMenu->shows(tile)) map_->askTile(tile);
}

void TileEvents::onFightInfo(const Message& msg) {
    world().countdown(posOf(msg.data()), Countdown::Fight, msg.data()["expire"].big());
    map_->redraw(posOf(msg.data()));
}

void TileEvents::onGiveUpInfo(const Message& msg) {
    const Pos tile = posOf(msg.data());
    if (msg.data()["type"].number() == 1) // it begins
        world().countdown(tile, Countdown::GiveUp, msg.data()["expire"].big());
    else
        endCountdown(tile);
    map_->redraw(tile);
}

void TileEvents::endCountdown(Pos tile) {
    world().countdown(tile, Countdown::None, 0);
    if (world().sideAt(tile) == SIDE_SELF) map_->areas->askAnew(); // a fortress may still be under construction there
}

// The holder of a tile after troops have come or left: the player's troops count before those of allies.
static WorldSide holderOf(const WorldWarData::PosInfo& tile, Json push, bool leaves) {
    const std::string own = Services::Data->role->uid;
    const bool mine = push["uid"].text() == own && !leaves;
    if (!tile.def.num)
        return mine || tile.side == SIDE_SELF ? SIDE_SELF : tile.side == SIDE_ALLY ? SIDE_ALLY : SIDE_ENEMY;
    if (tile.def.side == SIDE_ENEMY) return SIDE_ENEMY;
    if (mine) return SIDE_SELF;
    if (!push["uids"].isArray()) return tile.def.side;
    for (Json uid : push["uids"])
        if (uid.text() == own) return SIDE_SELF;
    return SIDE_ALLY;
}

void TileEvents::onNotifyInfo(const Message& msg) {
    using enum WorldWarData::Notice;
    const Json data = msg.data();
    const Pos tile = posOf(data);
    const int type = data["type"].number();
    const bool done = data["done"].number() == 1, leaves = data["undo"].number() == 1;
    const std::string name = data["name"].text();
    switch (type) {
    case Fights:
    case Farms: work(data, type == Fights ? Countdown::Fight : Countdown::Farm, done); break;
    case Lost:
        world().lost(tile);
        renewMenu(tile);
        break;
    case Founds:
        if (!done) {
            world().countdown(tile, Countdown::Build, data["expire"].big());
            break;
        }
        [[fallthrough]];
    case Grows: world().fortress(tile, name, 0); return raise(tile, type == Grows);
    case MovesIn: world().fortress(tile, name, leaves ? -1 : 1); break;
    case Guards:
        if (auto* info = world().getPosInfo(tile))
            world().garrison(tile, holderOf(*info, data, leaves), leaves ? -1 : 1);
        break;
    default: return;
    }
    map_->redraw(tile);
}

void TileEvents::work(Json push, Countdown::Kind kind, bool done) {
    const Pos tile = posOf(push);
    const int march = push["taskid"].number();
    const int64_t end = done ? 0 : push["expire"].big();
    const bool siege = kind == Countdown::Fight && isBuilding(world().typeOf(tile));
    if (siege) world().fight(march, end);
    auto works = [&](auto& troop) { // another troop of the player
        const bool busy = troop.state == troop.Fighting || troop.state == troop.Farming;
        return busy && Pos{troop.x, troop.y} == tile && troop.taskid != march;
    };
    if (!done)
        world().countdown(tile, kind, end);
    else if (!std::ranges::any_of(Data->of<WorldWarArmyData>().warList, works) && !(siege && world().stormed(tile)))
        endCountdown(tile);
    if (siege) map_->askGuards(tile); // guards have come out or fallen
}

void TileEvents::raise(Pos tile, bool higher) {
    const bool seen = map_->isActive() && map_->getFloorTran(tile) && !main->worldArmy->wow3FortPanel.visible();
    if (!seen) return map_->redraw(tile);
    map_->raised->tower->set(WorldLand::townPicture(TILE_FORTRESS, world().sideAt(tile)));
    if (!higher) return map_->raised->found(tile, {this, [this, tile] { map_->redraw(tile); }});
    map_->redraw(tile);
    map_->raised->grow(tile);
}

void TileEvents::onAttackCityInfo(const Message& msg) {
    constexpr int pass = 3; // kind of the building
    main->worldArmy->showWow3SiegeAnimationPanel(msg.data()["type"].number() == pass ? 2 : 1);
}

void TileEvents::onMarkInfo(const Message& msg) {
    const auto mark = msg.as<WorldWarData::MarkInfo>();
    world().mark(mark, msg.data()["op"].number() == 1);
    panel_->refreshPosDetail();
    map_->redraw(mark.pos());
}

void TileEvents::onMarkListInfo(const Message& msg) {
    world().initMarkList(msg.data());
    map_->redraw();
}
