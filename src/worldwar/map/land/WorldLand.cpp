#include "worldwar/map/land/WorldLand.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"

static constexpr Vec2 flatSize{150, 112}; // size of a tile's picture, with its edge
static constexpr Vec2 standing{150, 160}; // size of what grows on it
static constexpr unsigned peaks = 6;      // different mountains
static constexpr double slowly = .4;      // seconds for the change from one holder to another

// Converts a place of the land to the drawn node.
static void print(Canvas& canvas, const std::string& picture, Vec2 size, Vec2 at, Color tint = {}) {
    canvas.sprite(picture, size, tint, {at.x, -at.y});
}

// The part of the land in the window, in places of a node.
struct Sight {
    Vec2 middle, half;
    explicit Sight(const Node& from) : middle(from.fromCanvas({})), half(from.process().canvasSize() * .5f) {}
};

// --- what stands on the tiles ---

struct Town {
    std::string picture; // without the holder's number
    Vec2 size;
};
static Town townOf(int type) {
    switch (type) {
    case TILE_BUILDING_WALL:
    case TILE_BUILDING_SMALL: return {"barrier", {190, 203}};
    case TILE_BUILDING_MIDDLE: return {"smallCity", {200, 214}};
    case TILE_BUILDING_LARGE: return {"bigCity", {300, 350}};
    case TILE_FORTRESS: return {"Fortress", {170, 190}};
    default: return {"mainCity", {300, 320}};
    }
}
std::string WorldLand::townPicture(int type, int side) { return townOf(type).picture + std::to_string(side); }

// All forms of areas and all things on tiles are painted once the first view is shown, so that no drag has to wait for
// a picture.
static std::vector<Ahead> pictures() {
    constexpr Vec2 arrow{25, 25};
    std::vector<Ahead> all{{"choose", flatSize}, {"worldDome", standing}};
    std::set<int> forms;
    for (int around = 0; around < 256; ++around)
        forms.insert(formOf(around));
    for (const char* area : {"Friendly-", "myselfs-", "select1-", "tile_water-"})
        for (int form : forms)
            all.push_back({area + std::to_string(form), flatSize});
    for (int value = 2; value <= 60; ++value)
        if (!terrain::blocked(value)) all.push_back({"tile_" + terrainName(value), standing});
    for (unsigned i = 0; i < peaks; ++i)
        all.push_back({"tile_peaks" + std::to_string(i), standing});
    for (int type : {TILE_CITY, TILE_FORTRESS, TILE_BUILDING_SMALL, TILE_BUILDING_MIDDLE, TILE_BUILDING_LARGE})
        for (int side = SIDE_NONE; side <= SIDE_ENEMY; ++side)
            all.push_back({WorldLand::townPicture(type, side), townOf(type).size});
    for (const char* colour : {"blue-arrow", "red-arrow"})
        for (int turn = 0; turn < 360; turn += MarchWays::turns)
            all.push_back({colour + std::to_string(turn), arrow});
    return all;
}

void WorldLand::onCreate() {
    process().picture().prepare({{"worldGround", {604, 416}}});
    constexpr float seen = .5f;
    process().after(seen, {this, [this] { process().picture().prepare(pictures()); }});
}

void WorldLand::describe(WorldPos middle, int half) {
    const Vec2 before = std::exchange(origin_, placeOf(middle));
    moved_ = before != origin_;
    node().moveTo(origin_);
    old_ = std::exchange(flat_, {});
    standing_.clear();
    for (int y = middle.y - half; y < middle.y + half; ++y)
        for (int x = middle.x - half; x < middle.x + half; ++x)
            showTile({x, y});
    constexpr int reach = 3; // castles are visible before their middle is
    for (auto& [key, area] : Services::Data->of<WorldWarData>().mapEventList)
        for (auto& [pos, tile] : area.posList) {
            const WorldPos away = pos - middle;
            const bool near = std::max(std::abs(away.x), std::abs(away.y)) <= half + reach;
            if (near && (tile.type == TILE_CITY || tile.type == TILE_FORTRESS || isBuilding(tile.type))) showTown(tile);
        }
    std::ranges::stable_sort(standing_, std::greater(), [](const Thing& t) { return t.at.y; });
    fade();
}

void WorldLand::put(std::string picture, WorldPos tile, Vec2 size) {
    standing_.push_back({std::move(picture), placeOf(tile) - origin_, size});
}

static int aroundOf(WorldPos tile, auto belongs) {
    int around = 0;
    for (int bit = 1; WorldPos step : around8) {
        if (belongs(tile + step)) around |= bit;
        bit <<= 1;
    }
    return formOf(around);
}

void WorldLand::showTile(WorldPos tile) {
    auto& world = Services::Data->of<WorldWarData>();
    const int grows = terrain.at(tile);
    if (grows == terrain::water) {
        const int form = aroundOf(tile, [this](WorldPos at) { return terrain.at(at) == terrain::water; });
        flat_[tile].picture = "tile_water-" + std::to_string(form);
        return;
    }
    if (const WorldSide side = world.sideAt(tile)) {
        constexpr const char* areas[] = {"", "Friendly-", "myselfs-", "select1-"};
        const int form = aroundOf(tile, [&](WorldPos at) { return world.sideAt(at) == side; });
        flat_[tile].picture = areas[side] + std::to_string(form);
    }
    auto* info = world.getPosInfo(tile);
    const bool builds =
        info && info->showCD.kind == info->showCD.Build && info->showCD.end > Services::Data->role->now();
    if (builds && info->type == TILE_LAND) return put("fortSite", tile, townOf(TILE_FORTRESS).size);
    const bool built = info && info->type != TILE_LAND && info->type != TILE_BUILDING_WALL;
    auto capital = [&](WorldPos step) { return world.typeOf(tile - step) == TILE_BUILDING_LARGE; };
    const bool walled = capital({1, 0}) || capital({0, 1}) || capital({1, 1});
    const std::string name = terrainName(grows);
    if (built || walled || name == "a0") return; // the walls of a capital reach over the tiles in front of it
    const bool mountain = grows == terrain::mountain;
    put("tile_" + (mountain ? "peaks" + std::to_string(terrain::luck(tile, 2) % peaks) : name), tile, standing);
}

void WorldLand::showTown(const WorldWarData::PosInfo& tile) {
    constexpr int mirrored = 4; // added to the holder's number
    const int turned = tile.buildInfo && tile.buildInfo->horizontal == 1 ? mirrored : 0;
    put(townPicture(tile.type, tile.side + turned), tile.pos, townOf(tile.type).size);
}

// Only single areas fade to their new look. After a drag, or when many areas change at once, they appear at once.
void WorldLand::fade() {
    const double now = process().scaled();
    std::vector<Area*> changed;
    for (auto& [tile, was] : old_) {
        if (!flat_.contains(tile) && (moved_ || was.picture.empty())) continue;
        Area& area = flat_[tile];
        const bool same = area.picture == was.picture;
        area.before = same ? std::move(was.before) : std::move(was.picture);
        area.since = was.since;
        if (!same) changed.push_back(&area);
    }
    constexpr size_t many = 60;
    for (Area* area : changed)
        area->since = changed.size() < many ? now : now - slowly;
    if (!moved_)
        for (auto& [tile, area] : flat_)
            if (!old_.contains(tile)) area.since = now;
    old_.clear();
}

void WorldLand::draw(Canvas& canvas) {
    // The ground repeats every four tiles. Neighbouring pictures overlap slightly, so that no gap appears.
    constexpr Vec2 pattern{4 * tileSize.x, 4 * tileSize.y}, overlap{4, 4};
    const Sight sight(node());
    const Vec2 first = placeOf(WorldPos{worldSize / 2, worldSize / 2 - 1}) - origin_; // middle of one picture
    auto from = [](float edge, float start, float length) {
        return start + std::floor((edge - start) / length + .5f) * length;
    };
    for (float y = from(sight.middle.y - sight.half.y, first.y, pattern.y);
        y < sight.middle.y + sight.half.y + pattern.y / 2; y += pattern.y)
        for (float x = from(sight.middle.x - sight.half.x, first.x, pattern.x);
            x < sight.middle.x + sight.half.x + pattern.x / 2; x += pattern.x)
            print(canvas, "worldGround", pattern + overlap, {x, y});

    for (auto& [tile, area] : flat_) {
        const Vec2 at = placeOf(tile) - origin_;
        const float part = float(std::clamp((process().scaled() - area.since) / slowly, 0., 1.));
        auto lay = [&](const std::string& picture, float share) {
            if (share > 0 && !picture.empty())
                print(canvas, picture, flatSize, at, {255, 255, 255, uint8_t(255 * share)});
        };
        lay(area.before, 1 - part);
        lay(area.picture, part);
    }
    if (chosen) print(canvas, "choose", flatSize, placeOf(*chosen) - origin_);
    for (auto& one : standing_) {
        constexpr float footAbove = 56; // in a picture as wide as a tile
        const Vec2 up{0, one.size.y / 2 - footAbove * one.size.x / tileSize.x};
        print(canvas, one.picture, one.size, one.at + up);
    }
}

// --- marches ---

void MarchWays::draw(Canvas& canvas) {
    constexpr float step = 23, size = 25, begins = 62, ends = 18, aroundArmy = 26;
    const Sight sight(node());
    for (auto& way : ways) {
        const float whole = lengthOf(way.corners), army = whole * way.part;
        float before = 0; // length of the legs before this one
        for (size_t i = 1; i < way.corners.size() && whole >= begins; ++i) {
            const Vec2 from = way.corners[i - 1], leg = way.corners[i] - from;
            const float length = std::max(leg.length(), .01f);
            // Draws only the part inside the window: a way can cross the whole world.
            float start = std::max(0.f, (begins - before) / length),
                  end = std::min(1.f, (whole - ends - before) / length);
            auto cut = [&](float from, float along, float middle, float half) {
                half += size;
                if (std::abs(along) < .01f) {
                    if (std::abs(from - middle) > half) end = -1;
                    return;
                }
                const float a = (middle - half - from) / along, b = (middle + half - from) / along;
                start = std::max(start, std::min(a, b));
                end = std::min(end, std::max(a, b));
            };
            cut(from.x, leg.x, sight.middle.x, sight.half.x);
            cut(from.y, leg.y, sight.middle.y, sight.half.y);
            const int turn = int(std::lround(std::atan2(leg.y, leg.x) * 57.29578f / turns)) * turns;
            const std::string arrow = (way.friendly ? "blue-arrow" : "red-arrow") + std::to_string((turn + 360) % 360);
            const float last = before + end * length;
            for (float at = std::ceil((before + start * length) / step) * step; at < last; at += step) {
                if (std::abs(at - army) < aroundArmy) continue;
                const Color tint{255, 255, 255, uint8_t(at < army ? 115 : 255)};
                print(canvas, arrow, {size, size}, from + leg * ((at - before) / length), tint);
            }
            before += length;
        }
    }
}

// --- clouds ---

void WorldSky::draw(Canvas& canvas) {
    if (!land) return;
    struct Cloud {
        Vec2 at;
        float size;
    };
    constexpr Vec2 sky{1180, 1460}, shadow{26, -74};
    constexpr Cloud clouds[] = {{{-296, 20}, 190}, {{322, 132}, 210}, {{-120, 424}, 170}, {{-250, -620}, 180}};
    constexpr float faster = 1.1f;
    constexpr float usual = 220, fades = 90; // fades: distance over which a cloud disappears
    const double blown = std::fmod(process().scaled() * 9, double(sky.x));
    const Vec2 wind{float(blown), 0}, place = (land->place() - origin) * faster - wind,
                                      half = process().canvasSize() * .5f;
    for (auto [at, size] : clouds) {
        const Vec2 from = at - place;
        const Vec2 near = from - Vec2{std::round(from.x / sky.x) * sky.x, std::round(from.y / sky.y) * sky.y};
        if (std::abs(near.x) > half.x + size || std::abs(near.y) > half.y + size) continue;
        float away = fades; // distance to the nearest place that has to stay visible
        for (Vec2 one : told) {
            const Vec2 way = one - land->place() - near;
            away = std::min(away, std::max(std::abs(way.x), std::abs(way.y) * 1.6f) - size * .7f);
        }
        const float part = std::clamp(away / fades, 0.f, 1.f);
        if (part <= 0) continue;
        print(canvas, "worldCloudShadow", Vec2{size, size} * 1.1f, near + shadow, {255, 255, 255, uint8_t(255 * part)});
        print(canvas, "worldCloud", {size, size}, near, {255, 255, 255, uint8_t(usual * part)});
    }
}
