#include "battle/Formation.h"

namespace {
constexpr float sky = 352; // upper limit for heads; above it, names of skills are shown
constexpr float farthest = 150, nearest = -396;
constexpr float lane = 36, edge = 320;     // free space between the sides; half the canvas
constexpr float head = 1.24f, wide = .42f; // height with a hat, and half the width, relative to a person's height
constexpr float most = 256, below = 216, tallest = 466; // largest height: person, person near a giant, giant
constexpr float acting = 262;                           // approximate height of a fighter who acts
constexpr float winged = .62f;                          // half the width of the widest figure, relative to its height
constexpr int inLine = 5;
constexpr size_t few = 3; // fighters against a giant who can stand close together

int lineOf(const BattleData::Hero* hero) { return (std::clamp(hero->pos, 1, 15) - 1) / inLine; }
int rowOf(const BattleData::Hero* hero) { // counted from the top
    constexpr int rows[inLine] = {2, 1, 3, 0, 4};
    return rows[(std::clamp(hero->pos, 1, 15) - 1) % inLine];
}

// From the front column to the edge. If a line is too long, every second fighter steps back into a new column.
std::vector<std::vector<const BattleData::Hero*>> columnsOf(WalkTable<BattleData::Hero>& heros) {
    std::vector<const BattleData::Hero*> all;
    for (auto& hero : heros)
        all.push_back(&hero);
    const size_t many = all.size() < 4 ? 1 : all.size() < 9 ? 2 : 3, each = (all.size() + many - 1) / many;
    std::ranges::sort(all, {}, [](auto* h) { return std::tuple(lineOf(h), rowOf(h) % 2, rowOf(h)); });
    std::vector<std::vector<const BattleData::Hero*>> columns(many);
    for (size_t i = 0; i < all.size(); ++i)
        columns[i / std::max<size_t>(each, 1)].push_back(all[i]);
    for (auto& column : columns)
        std::ranges::sort(column, {}, rowOf);
    return columns;
}

float halfOf(const BattleData::Hero& hero) { // half its width, relative to its height
    constexpr float heaped = .56f;
    return hero.mod.starts_with("feilong") ? winged : hero.mod.starts_with("shitou") ? heaped : wide + .03f;
}

// True if the only enemy is a giant.
bool facesGiant(WalkTable<BattleData::Hero>& heros) {
    return heros.size() == 1 && (*heros.begin()).npc == 1 && (*heros.begin()).mod.starts_with("juren");
}

// Index of a monster that is far stronger than the others, their leader. 0: there is none.
int leaderOf(WalkTable<BattleData::Hero>& heros) {
    constexpr double far = 1.3;
    std::vector<const BattleData::Hero*> all;
    for (auto& hero : heros)
        if (hero.npc == 1) all.push_back(&hero);
    if (all.size() < 2) return 0;
    std::ranges::partial_sort(all, all.begin() + 2, std::greater(), &BattleData::Hero::hp_max);
    return double(all[0]->hp_max) > far * double(all[1]->hp_max) ? all[0]->index : 0;
}
} // namespace

float Formation::deep() const { return std::min(farthest, sky - head * high_) - nearest; }

Formation::Formation(WalkTable<BattleData::Hero>& left, WalkTable<BattleData::Hero>& right) {
    const auto ours = columnsOf(left), theirs = columnsOf(right);
    for (auto* side : {&ours, &theirs})
        for (auto& column : *side)
            rows_ = std::max(rows_, float(column.size()));
    const float columns = float(std::max(ours.size(), theirs.size()));
    const bool small = facesGiant(right);

    // Height of a person: limited by the number of columns, then by the number of rows.
    high_ = std::min(small ? below : most, (edge - lane) / (2 * wide + .62f * (columns - 1)));
    const float gaps = std::max(1.f, rows_ - (columns > 1 ? .5f : 1)) * 1.04f;
    const float tall = (sky - nearest) / (gaps + head);
    high_ = std::min(high_, sky - head * tall < farthest ? tall : (farthest - nearest) / gaps);
    place(ours, -1);
    place(theirs, 1);
    if (const int leader = leaderOf(right)) raise(stands[leader]);
    if (small) gatherBelow(left, (*right.begin()).index);
    constexpr size_t countable = 8; // more on one side make a crowd
    crowd_ = std::max(left.size(), right.size()) > countable;
    for (auto& [index, stand] : stands)
        stand.crowded = crowd_ || (small && left.size() > few);
}

void Formation::place(const std::vector<Column>& columns, float way) {
    const float inner = lane + wide * high_, outer = edge - (wide + .03f) * high_;
    const bool one = columns.size() == 1;
    const float own = one ? rows_ : float(columns[0].size());
    const float last = own - 1 + (!one && columns[1].size() == columns[0].size() ? .5f : 0);
    for (size_t i = 0; i < columns.size(); ++i) {
        const float free = (own - float(columns[i].size())) / 2;
        for (size_t k = 0; k < columns[i].size(); ++k) {
            const float row = float(k) + (i % 2 ? std::floor(free) + .5f : free);
            const float down = last > 0 ? row / last : .6f;
            const float out = one ? (last > 0 && k % 2 == 0 ? .62f : .2f) : float(i) / float(columns.size() - 1);
            const float high = high_ * (.91f + .16f * down); // larger in front
            const float x = std::min(inner + (outer - inner) * out, edge - halfOf(*columns[i][k]) * high);
            const Vec2 feet{way * x, nearest + deep() * (1 - down)};
            stands[columns[i][k]->index] = {feet, high, std::clamp(acting / high_, 1.28f, 2.f)};
        }
    }
}

void Formation::raise(Stand& leader) { // makes the leader larger than the others, as far as there is space
    constexpr float larger = 1.4f, growsLess = 1.2f;
    leader.high = std::min({leader.high * larger, most, (sky - leader.feet.y) / head});
    leader.feet.x = std::min(leader.feet.x, edge - winged * leader.high);
    leader.grown = std::max(leader.grown / growsLess, 1.1f);
}

// Places for fighters against a giant: a few close together, more in loose rows from edge to edge.
void Formation::gatherBelow(WalkTable<BattleData::Hero>& heros, int giant) {
    if (heros.size() > few) return lineUpBelow(heros, giant);
    for (auto& [index, stand] : stands) {
        const float back = (stand.feet.y - nearest) / deep(); // 0: nearest to the viewer
        stand.feet = {-234 + 108 * back, nearest + 4 + 122 * back};
    }
    stands[giant] = {.feet = {150, -206}, .high = tallest, .grown = 1.06f, .giant = true};
}

// The first line of the formation is nearest to the giant. Each row stands in the gaps of the one before.
void Formation::lineUpBelow(WalkTable<BattleData::Hero>& heros, int giant) {
    constexpr size_t inRow = 5;
    constexpr float inMidst = 112, behind = 44;  // position of the giant: from the middle, and above the first row
    constexpr float close = .92f, apart = 1.04f; // distance in a row and between rows, relative to the height
    constexpr float room = 356;                  // height for all rows, including hats
    constexpr float foot = nearest + 8, uneven = 9;
    std::vector<const BattleData::Hero*> all;
    for (auto& hero : heros)
        all.push_back(&hero);
    std::ranges::sort(all, {}, [](auto* hero) { return std::pair(lineOf(hero), rowOf(hero)); });
    const size_t rows = std::max<size_t>(2, (all.size() + inRow - 1) / inRow), longest = (all.size() + rows - 1) / rows;
    const float places = float(longest) - .5f; // every second row is shifted by half a place
    const float byWidth = edge / (wide * (1 + close * places)), byHeight = room / (head + apart * float(rows - 1));
    const float high = std::min(byWidth, byHeight), step = (2 * edge - 2 * wide * high - 8) / places;
    auto next = all.begin();
    for (size_t row = 0; row < rows; ++row) { // from back to front
        const float up = foot + float(rows - 1 - row) * apart * high;
        const size_t many = size_t(all.end() - next) / (rows - row);
        const float aside = many < longest ? 0 : row % 2 ? .25f : -.25f;
        for (size_t i = 0; i < many; ++i) {
            const Vec2 feet{(float(i) - float(many - 1) / 2 + aside) * step, up + (i % 2 ? -uneven : uneven)};
            const float grown = std::clamp(205 / high, 1.15f, 1.5f);
            stands[(*next++)->index] = {.feet = feet, .high = high, .grown = grown, .turned = feet.x > inMidst};
        }
    }
    const float feet = foot + float(rows - 1) * apart * high + behind;
    stands[giant] = {.feet = {inMidst, feet}, .high = (sky - feet) / 1.2f, .grown = 1.04f, .giant = true};
}
