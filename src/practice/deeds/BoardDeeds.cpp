// The dice board: floors are laid out at random, a barricade ends a roll, and more power beats a monster.
#include "core/tools/StringUtil.h"
#include "data/Prices.h"
#include "data/Record.h"
#include "data/Rival.h"
#include "dungeons/board/BoardTables.h"
#include "practice/Dice.h"

namespace {
using Cells = boost::json::array;

constexpr int rollsQuest = 904, forgeOpens = 13;

int secondsOfDie(Deed& d) { return std::max(1, d.design.number("rich_num_recover_time")); }

struct Dice {
    explicit Dice(Deed& d) : d(d), item(d.design.setting("dungeon_dice_item")) {}
    int64_t free() const { return practice::freeDice(d); }
    bool any() const { return free() > 0 || d.count(item) > 0; }
    void take() const {
        if (!free()) return d.take(item, 1);
        auto& board = d.record("board");
        board.set("expireTime", int64_t(std::max(d.now(), double(board.number("expireTime"))) + secondsOfDie(d)));
    }
    Deed& d;
    std::string item;
};

const dungeon& floorOf(Deed& d, int id) {
    auto* row = d.design.of<BoardTables>().DungeonList[id];
    if (!row) d.refuse("没有这一层");
    return *row;
}

// --- a floor ---

void mix(Deed& d, std::vector<std::string>& cells) {
    for (size_t i = cells.size(); i > 1; --i)
        std::swap(cells[i - 1], cells[size_t(d.chance(int(i)))]);
}

std::vector<std::string> lay(Deed& d, const dungeon& floor) {
    std::vector<std::string> cells(size_t(floor.site_null));
    cells.insert(cells.end(), size_t(floor.stone_num_1), "1:1");
    cells.insert(cells.end(), size_t(floor.stone_num_2), "1:2");
    cells.insert(cells.end(), size_t(floor.stone_num_3), "1:3");
    auto events = StringUtil::Split(floor.events, ',');
    for (int i = 0; i < floor.site_event && !events.empty(); ++i)
        cells.push_back("3:" + events[size_t(i) % events.size()]);
    mix(d, cells);
    cells.insert(cells.begin(), "");
    cells.push_back("2:" + std::to_string(floor.boss));
    return cells;
}

// The first six rolls of a newcomer lead to these cells, whatever the dice show.
void welcome(Deed& d, std::vector<std::string>& cells) {
    static constexpr const char* met[] = {"1:1", "1:2", "3:18", "3:22", "3:10", "3:100"};
    Cells faces;
    for (size_t at = 0; auto* event : met) {
        int face = 2 + d.chance(3);
        faces.emplace_back(face);
        at += size_t(face);
        if (at + 1 >= cells.size()) break;
        auto other = std::ranges::find(cells.begin() + long(at), cells.end() - 1, event); // it changes its place
        if (other != cells.end() - 1) *other = cells[at];
        cells[at] = event;
    }
    d.record("board").set("faces", std::move(faces));
}

bool walked(Json floor) { // to its end
    return floor["done"].number() && floor["position"].number() + 1 >= int(floor["list"].size());
}

void enter(Deed& d, int id, bool anew) {
    auto& board = d.record("board");
    const dungeon& floor = floorOf(d, id);
    if (id > board.number("maxid") + 1) d.refuse("先走完前面的楼层吧");
    const std::string now = board.text("id"), name = std::to_string(id);
    if (board["list"]) { // keeps a floor that the player leaves unfinished
        JsonObject floor{{"list", board["list"].value()}, {"block", board["block"].value()},
            {"position", board["position"].value()}, {"done", board["done"].value()}};
        board.part("left")[now] = std::move(floor);
    }
    const JsonObject before = board["left"][name].members();
    const bool known = !before.empty() && !walked(board["left"][name]);
    board.set("id", id);
    board.set("first", !known && id > board.number("seen") ? 1 : 0);
    board.set("seen", std::max<int64_t>(board.number("seen"), id));
    if (known && !anew) {
        board.set(before);
    } else {
        auto cells = lay(d, floor);
        if (id == 1 && !board.number("maxid") && board.number("first")) welcome(d, cells);
        Cells list, block;
        for (auto& cell : cells)
            list.emplace_back(cell);
        for (int i = toNumber(floor.roadblock); i > 0; --i)
            block.emplace_back(3 + d.chance(std::max(1, int(cells.size()) - 5)));
        board.set("list", std::move(list));
        board.set("block", std::move(block));
        board.set("position", 0);
        board.set("done", 1);
    }
    board.part("left").erase(name);
    board.set("oldposition", board["position"].value());
    board.set("total", int64_t(board["list"].size()));
}

void tell(Deed& d, std::initializer_list<const char*> members) {
    auto& board = d.record("board");
    for (auto* member : members)
        if (board[member]) d.data[member] = board[member].value();
}

void countDice(Deed& d) { d.role.set("rich", Dice(d).free()); } // for the door

void tellMove(Deed& d) {
    tell(d, {"position", "oldposition", "point", "done", "expireTime", "effect", "payUsed", "maxid"});
    d.data["num"] = Dice(d).free();
    countDice(d);
}

void tellFloor(Deed& d) {
    tell(d, {"id", "total", "auto", "first", "list", "block"});
    tellMove(d);
    d.record("board").set("first", 0);
}

void show(Deed& d) {
    if (!d.record("board")["list"]) enter(d, std::max(1, int(d.record("board").number("id"))), false);
    tellFloor(d);
}

// --- what is on a cell ---

struct Cell {
    Cell(Deed& d, int position) {
        std::tie(kind, code) = pairOf<int, int>(d.record("board")["list"][position].text());
        if (kind >= dungeon_event::Boss) event = d.design.of<BoardTables>().DungeonEventList[code];
    }
    bool fights() const { return event && (kind == dungeon_event::Boss || event->type == dungeon_event::Monster); }
    int kind = dungeon_event::Empty, code = 0;
    const dungeon_event* event = nullptr;
};

std::string amount(Deed& d, const std::string& reward) { // chance chooses an amount from each range
    return StringUtil::join(d.amounts(reward), ";", &Deed::Amount::text);
}

std::string stoneOf(Deed& d, int code) {
    auto& floor = floorOf(d, int(d.record("board").number("id")));
    return amount(d, code == 1 ? floor.stone_res_1 : code == 2 ? floor.stone_res_2 : floor.stone_res_3);
}

std::string coinsOf(Deed& d, int taps) {
    const int64_t floor = d.record("board").number("id");
    std::string coins = "2:coin:" + std::to_string(std::clamp(taps, 1, 120) * (40 + 10 * floor));
    return taps < 30 ? coins : coins + ";3:food_1:1";
}

void end(Deed& d) { // counts the floor as finished if the party has reached its last cell
    auto& board = d.record("board");
    const int64_t id = board.number("id");
    if (board.number("position") + 1 < board.number("total") || id <= board.number("maxid")) return;
    board.set("maxid", id);
    d.role.set("rich_maxid", id);
}

// What a spring or a trap has done to the party counts in its next fight.
int64_t moraleOf(Deed& d) { return 100 + d.record("board")["effect"]["hp_per"].big(); }

void meet(Deed& d, const Cell& cell, int params) {
    auto& board = d.record("board");
    const bool yes = params != 0;
    const dungeon_event& event = *cell.event;
    std::string award = amount(d, event.done_award);
    if (cell.fights()) {
        const int64_t power = powerAgainst(d.role.number("cpi"), event);
        const bool won = d.fight(Fight::Dice, power, event.model, event.event_des, moraleOf(d)).won;
        board.set("effect", JsonObject());
        if (won) return d.give(award);
        constexpr int64_t thrownBack = 1; // any throw leads back to the boss
        if (cell.kind != dungeon_event::Boss) return;
        board.set("oldposition", board["position"].value());
        board.set("position", std::max<int64_t>(0, board.number("position") - thrownBack));
        return;
    }
    switch (event.type) {
    case dungeon_event::Goblin: return d.give(coinsOf(d, params));
    case dungeon_event::Water: {
        auto [power, change] = pairOf<std::string, int>(event.effect);
        board.set("effect", JsonObject{{power, change}});
        return;
    }
    case dungeon_event::Asks:
        if (event.choose && !yes) return;
        d.pay(event.item);
        return d.give(award);
    case dungeon_event::Caravan:
        if (!yes) return;
        for (int i = 0; i < std::max(1, event.trigger); ++i)
            d.pay(event.item);
        return d.give(award);
    default:
        if (!award.empty()) d.give(award);
    }
}

void decide(Deed& d) {
    auto& board = d.record("board");
    if (board.number("done")) d.refuse("这里已经没有事情了");
    const Cell cell(d, int(board.number("position")));
    board.set("done", 1);
    if (cell.kind == dungeon_event::Stone) d.give(stoneOf(d, cell.code));
    if (cell.event) meet(d, cell, d.request["params"].number());
    end(d);
    tellMove(d);
}

// --- rolls ---

int face(Deed& d) {
    auto& board = d.record("board");
    Cells& faces = board.rows("faces");
    if (faces.empty() || board.number("id") != 1) return 1 + d.chance(6);
    const int next = Json(faces.front()).number();
    faces.erase(faces.begin());
    return next;
}

void walk(Deed& d, int point) {
    auto& board = d.record("board");
    const int64_t from = board.number("position"), last = board.number("total") - 1;
    int64_t to = std::min(from + point, last);
    for (Json cell : board["block"])
        if (cell.big() > from) to = std::min(to, cell.big());
    board.set("oldposition", from);
    board.set("position", to);
    board.set("point", point);
    board.set("done", 0);
}

void play(Deed& d) {
    show(d);
    d.data.clear();
    auto& board = d.record("board");
    if (!board.number("done")) d.refuse("先看看这里有什么吧");
    if (board.number("position") + 1 >= board.number("total")) d.refuse("这一层已经走完了");
    int point = d.request["point"].number();
    if (point) {
        auto* die = d.design.of<BoardTables>().DungeonPlayList[int(board.number("payUsed")) + 1];
        if (!die) d.refuse("今天的如意骰用完了");
        d.pay(die->cost);
        board.add("payUsed", 1);
    } else {
        Dice dice(d);
        if (!dice.any()) d.refuse("骰子用完了，过一会儿再来");
        dice.take();
        point = face(d);
    }
    walk(d, std::clamp(point, 1, 6));
    d.quest(rollsQuest);
    tellMove(d);
}

// --- many at once ---

void join(std::string& all, const std::string& more) {
    if (!more.empty()) all += (all.empty() ? "" : ";") + more;
}

void run(Deed& d) {
    enum End { FloorDone, DiceGone, Beaten };
    show(d);
    d.data.clear();
    auto& board = d.record("board");
    board.set("auto", 1);
    Dice dice(d);
    if (!dice.any()) d.refuse("骰子用完了，过一会儿再来");
    Cells steps;
    std::string all;
    int rolls = 0, victories = 0, result = FloorDone;
    while (board.number("position") + 1 < board.number("total") && result == FloorDone) {
        if (!dice.any()) {
            result = DiceGone;
            break;
        }
        dice.take();
        ++rolls;
        walk(d, 1 + d.chance(6));
        const Cell cell(d, int(board.number("position")));
        std::string won = cell.kind == dungeon_event::Stone ? stoneOf(d, cell.code) : "";
        const int64_t own = d.role.number("cpi");
        const bool beaten = cell.fights() && powerAgainst(own, *cell.event) > own * moraleOf(d) / 100;
        if (cell.fights()) board.set("effect", JsonObject());
        if (beaten) result = Beaten;
        victories += cell.fights() && !beaten;
        bool asks = cell.event && cell.event->choose;
        if (cell.event && !asks && result != Beaten)
            won = cell.event->type == dungeon_event::Goblin ? coinsOf(d, 20) : amount(d, cell.event->done_award);
        steps.push_back({{"point", board.number("position") - board.number("oldposition")}, {"res", won}});
        join(all, won);
        board.set("done", 1);
    }
    d.bring(all); // the board shows these as it replays the steps
    if (result == FloorDone) end(d);
    if (result == Beaten) board.set("position", std::max<int64_t>(0, board.number("position") - 1));
    d.quest(rollsQuest, rolls);
    if (victories) d.quest(Deed::monstersQuest, victories);
    tellMove(d);
    d.data["run"] = std::move(steps);
    d.data["state"] = result;
    d.data["give"] = ResInfo::together(all);
}

void sweep(Deed& d) {
    const int num = d.request["num"].number();
    if (num <= 0) d.refuse("骰子用完了，过一会儿再来");
    Dice dice(d);
    if (num > dice.free() + d.count(dice.item)) d.refuse("骰子不够了");
    std::string all;
    for (int i = 0; i < num; ++i) {
        dice.take();
        join(all, stoneOf(d, 1));
    }
    d.give(ResInfo::together(all));
    d.quest(rollsQuest, num);
    d.data["expireTime"] = d.record("board")["expireTime"].value();
}

void go(Deed& d, int floor, bool anew = false) {
    enter(d, floor, anew);
    tellFloor(d);
}

// The forge and an apprentice on the road need what the first stones of the board yield. A player without them gets
// what is missing.
void fillForge(Deed& d) {
    if (d.role.text("start") != "new") return;
    std::string missing;
    for (auto [item, needed] : {std::pair("iron_ore", 12), {"forge_hammer", 1}, {"stone_atk_1", 1}})
        if (int64_t more = needed - d.count(item); more > 0)
            join(missing, "3:" + std::string(item) + ":" + std::to_string(more));
    if (!missing.empty()) d.give(missing);
}

// Sets what the login tells of the board before the player has opened it.
void begin(Deed& d) {
    countDice(d);
    d.role.set("rich_maxid", d.record("board").number("maxid"));
    if (d.role.number("level") >= forgeOpens) fillForge(d);
}

void rise(Deed& d) {
    if (d.role.number("level") == forgeOpens) fillForge(d);
}

} // namespace

int64_t practice::freeDice(Deed& d) {
    const double left = double(d.record("board").number("expireTime")) - d.now();
    const auto away = left > 0 ? int64_t(std::ceil(left / secondsOfDie(d))) : 0;
    return std::max<int64_t>(0, d.design.number("rich_default_num") - away);
}

Deeds BoardDeeds() {
    return {
        {"begin", begin},
        {"day", [](Deed& d) { d.record("board").set("payUsed", 0); }},
        {"doors", countDice},
        {"level", rise},
        {"Rich.getinfo", show},
        {"Rich.enter", [](Deed& d) { go(d, d.request["id"].number()); }},
        {"Rich.back", [](Deed& d) { go(d, int(d.record("board").number("id")) - 1); }},
        {"Rich.reset", [](Deed& d) { go(d, d.request["id"].number(), true); }},
        {"Rich.play", play},
        {"Rich.event", decide},
        {"Rich.autoplay", run},
        {"Rich.sweep", sweep},
    };
}
