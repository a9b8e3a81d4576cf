#include "worldwar/map/land/Route.h"
#include <algorithm>
#include <cmath>
#include <queue>

using Open = std::function<bool(WorldPos)>;

static bool straight(WorldPos from, WorldPos to, const Open& open) {
    const WorldPos way = to - from;
    const int steps = 2 * std::max(std::abs(way.x), std::abs(way.y)); // two looks at each tile
    auto along = [steps](int length, int step) { return int(std::lround(double(length) * step / steps)); };
    for (int i = 1; i < steps; ++i)
        if (const WorldPos at = from + WorldPos{along(way.x, i), along(way.y, i)}; at != from && at != to && !open(at))
            return false;
    return true;
}

// The shortest way from tile to tile, without the start. Empty: there is none nearby.
static std::vector<WorldPos> search(WorldPos from, WorldPos to, const Open& open) {
    constexpr int detour = 30; // tiles beside the straight way
    const WorldPos low{std::max(0, std::min(from.x, to.x) - detour), std::max(0, std::min(from.y, to.y) - detour)};
    const WorldPos high{std::min(worldSize - 1, std::max(from.x, to.x) + detour),
        std::min(worldSize - 1, std::max(from.y, to.y) + detour)};
    const int wide = high.x - low.x + 1;
    auto cellOf = [&](WorldPos at) { return size_t(at.x - low.x) + size_t(at.y - low.y) * size_t(wide); };
    struct Cell {
        float cost = -1; // from the start; below 0: not reached
        WorldPos before;
    };
    std::vector<Cell> cells(cellOf(high) + 1);
    auto left = [to](WorldPos at) { return std::hypot(float(to.x - at.x), float(to.y - at.y)); };
    using Next = std::pair<float, WorldPos>; // the least possible length of a way over this tile
    std::priority_queue<Next, std::vector<Next>, std::greater<>> next;
    cells[cellOf(from)] = {0, from};
    next.push({left(from), from});
    while (!next.empty() && next.top().second != to) {
        const auto [guess, at] = next.top();
        next.pop();
        if (guess > cells[cellOf(at)].cost + left(at)) continue; // a shorter way to this tile was found meanwhile
        for (WorldPos step : around8) {
            const WorldPos on = at + step;
            auto free = [&](WorldPos tile) { return tile == to || tile == from || open(tile); };
            const bool inside = on.x >= low.x && on.y >= low.y && on.x <= high.x && on.y <= high.y;
            if (!inside || !free(on) || !free({on.x, at.y}) || !free({at.x, on.y})) continue; // cuts no corners
            const float cost = cells[cellOf(at)].cost + std::hypot(float(step.x), float(step.y));
            Cell& cell = cells[cellOf(on)];
            if (cell.cost >= 0 && cell.cost <= cost) continue;
            cell = {cost, at};
            next.push({cost + left(on), on});
        }
    }
    std::vector<WorldPos> way;
    if (!next.empty())
        for (WorldPos at = to; at != from; at = cells[cellOf(at)].before)
            way.push_back(at);
    std::ranges::reverse(way);
    return way;
}

static WorldPos inside(WorldPos tile) { // the server may err, and a way without end could never be drawn
    return {std::clamp(tile.x, 0, worldSize - 1), std::clamp(tile.y, 0, worldSize - 1)};
}

Route::Route(WorldPos start, WorldPos goal, const Open& open) : from(start), to(goal) {
    const WorldPos first = inside(start), end = inside(goal);
    corners.push_back(placeOf(first));
    if (!straight(first, end, open)) {
        WorldPos corner = first, last = first;
        for (WorldPos tile : search(first, end, open)) {
            if (!straight(corner, tile, open)) {
                corner = last;
                corners.push_back(placeOf(corner));
            }
            last = tile;
        }
    }
    corners.push_back(placeOf(end));
}

float lengthOf(const std::vector<Vec2>& corners) {
    float all = 0;
    for (size_t i = 1; i < corners.size(); ++i)
        all += (corners[i] - corners[i - 1]).length();
    return all;
}

WayPoint pointOn(const std::vector<Vec2>& corners, float part) {
    float left = lengthOf(corners) * part;
    for (size_t i = 1; i < corners.size(); ++i) {
        const Vec2 leg = corners[i] - corners[i - 1];
        const float length = leg.length();
        if (left <= length || i + 1 == corners.size())
            return {corners[i - 1] + leg * (length > 0 ? std::min(1.f, left / length) : 0), leg.x >= 0};
        left -= length;
    }
    return {};
}
