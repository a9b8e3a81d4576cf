// The three mazes. The player goes from stone to stone where no wall stands, and finds what waits there. Each step
// tires; when all chests and strangers were found, the boss comes to the exit.
#include "core/tools/StringUtil.h"
#include "data/Prices.h"
#include "data/Record.h"
#include "data/records/Menus.h"
#include "dungeons/DungeonTables.h"
#include "dungeons/maze/MazeData.h"
#include "practice/Deed.h"

namespace {

enum Event { Chest = 1, Boss, Stranger, Rune };
enum Effect { None, Light, Feather, Giant, Lead, Dwarf }; // what a rune does
constexpr MazePlace gate{12, 0};

std::string times(std::string_view reward, int factor) { // multiplies each amount
    auto all = ResInfo::str2list(reward);
    for (auto& entry : all)
        entry.num *= factor;
    return StringUtil::join(all, ";", &ResInfo::text);
}

// --- searches ---

int searchesLeft(Deed& d, int maze) { // free ones; below 1: the next one has a price
    auto free = StringUtil::Split(d.design.setting("fb_treasure_free_num"), ';');
    size_t i = size_t(maze - 1);
    return (i < free.size() ? toNumber(free[i]) : 0) - d.record("maze")["searches"][std::to_string(maze)].number();
}

void light(Deed& d) {
    for (int maze = 1; maze <= 3; ++maze)
        d.light("maze" + std::to_string(maze), searchesLeft(d, maze));
}

void keepHours(Deed& d) {
    if (!d.struck("fb_searching_refresh_time")) return;
    for (auto& [maze, made] : d.record("maze").part("searches")) // below 0: searches that lamps have added, which stay
        made = std::min<int64_t>(0, Json(made).big());
    light(d);
}

// --- the way ---

class Maze {
public:
    explicit Maze(Deed& d) : d(d), record(d.record("maze")), kind(int(record.number("type"))) { enter(); }

    void tell() {
        save();
        d.data = state.all;
        d.data["type"] = kind;
        boost::json::array events, configs;
        for (auto& [place, type] : waiting()) {
            events.push_back(JsonObject{{"row", place.row}, {"col", place.col}, {"id", type}});
            configs.push_back(type == Boss ? boss() : JsonObject{{"type", type}});
        }
        d.data["events"] = std::move(events);
        d.data["event_cfgs"] = std::move(configs);
        d.data["box_max"] = count(Chest, false);
        d.data["box_num"] = count(Chest, true);
        d.data["npc_max"] = count(Stranger, false);
        d.data["npc_num"] = count(Stranger, true);
        tellSearches();
    }

    void run() {
        const MazePlace to{d.request["row"].number(), d.request["col"].number()};
        const MazePlace at{int(state.number("row")), int(state.number("col"))};
        const int rows = std::abs(to.row - at.row), cols = std::abs(to.col - at.col);
        if (!inside(to) || to.row % 2 || to.col % 2 || rows + cols != 2) d.refuse("一次只能走到相邻的石板");
        if (cells()[size_t((to.row + at.row) / 2)][size_t((to.col + at.col) / 2)]) d.refuse("这里过不去");
        if (state.number("expire") >= int64_t(d.now()) + d.design.number("fb_cd_time")) d.refuse("走累了，歇一会儿吧");
        bool met = to == gate && !state.number("done");
        if (met && !found()) d.refuse("还有宝箱或迷路的人没有找到");
        if (!met || fight()) go(to);
        d.quest(908);
        tell();
    }

    void next() {
        if (!state.number("done")) d.refuse("首领还守着出口");
        auto* below = d.design.of<DungeonTables>().FbChapterList[floor->id + 1];
        if (!below || below->type != kind) d.refuse("这座迷宫已经走到了尽头");
        if (d.role.number("level") < floor->level) d.refuse("等级不足");
        begin(*below);
        tell();
    }

    void change() {
        static constexpr const char* gates[] = {"MazePanel1", "MazePanel2", "MazePanel3"};
        int wanted = std::clamp(d.request["type"].number(), 1, 3);
        auto* menu = d.design.MenusList[gates[wanted - 1]];
        if (menu && d.role.number("level") < menu->level) d.refuse("等级不足");
        kind = wanted;
        record.set("type", kind);
        enter();
        tell();
    }

    void search() {
        const int paid = 1 - searchesLeft(d, kind); // 1: the first one with a price
        if (paid > 0)
            d.pay(
                "2:gold:" + std::to_string(priceOf(d.design.of<DungeonTables>().FbSearchList, paid, &fb_search::gold)));
        practice::add(record.part("searches"), std::to_string(kind), 1);
        const int luck = d.chance(10), crit = luck == 0 ? 3 : luck < 3 ? 2 : 1;
        d.give(times(floor->search_reward, crit));
        tellSearches();
        d.data["crit"] = crit;
    }

    void clearCooldown() {
        int64_t minutes = (state.number("expire") - int64_t(d.now()) + 59) / 60;
        if (minutes > 0) d.pay("2:gold:" + std::to_string(minutes * amountOf(d.design.setting("fb_clearcd_cost"))));
        state.set("expire", 0);
        save();
    }
    void light() {
        d.pay(d.design.setting("maze_light_req"));
        state.set("show", 1);
        save();
    }
    void clearRune() {
        d.pay(d.design.setting("fb_debuff_clear"));
        state.set("kind", int(None));
        save();
    }

private:
    void enter() {
        kind = std::clamp(kind, 1, 3);
        Json known = record[std::to_string(kind)];
        auto& floors = d.design.of<DungeonTables>().FbChapterList;
        if (known.isObject()) {
            state.all = known.value().as_object();
            floor = floors[int(state.number("id"))];
        }
        if (!floor || floor->type != kind) {
            floor = floors[kind * 100 + 1];
            if (!floor) d.refuse("迷宫还没有开放");
            begin(*floor);
        }
    }
    void begin(const fb_chapter& row) {
        floor = &row;
        state.all = {{"id", row.id}, {"row", 0}, {"col", 14}, {"done", 0}, {"show", 0}, {"kind", 0}, {"list", "0_14"},
            {"donelist", JsonObject()}, {"expire", state.number("expire")}};
    }
    void save() { record.set(std::to_string(kind), state.all); }

    std::vector<std::vector<bool>> cells() const { // true: a wall
        std::vector<std::vector<bool>> all;
        for (auto& row : StringUtil::Split(floor->map, '|')) {
            all.emplace_back();
            for (auto& cell : StringUtil::Split(row, ','))
                all.back().push_back(cell == "-1");
        }
        return all;
    }
    std::vector<std::pair<MazePlace, int>> all() const {
        std::vector<std::pair<MazePlace, int>> out;
        for (auto& [place, event] : pairsOf<std::string, int>(floor->events))
            out.emplace_back(MazePlace::of(place), event);
        return out;
    }
    bool isDone(MazePlace place) const { return state["donelist"].has(place.name()); }
    std::vector<std::pair<MazePlace, int>> waiting() const {
        auto out = all();
        std::erase_if(out, [&](auto& event) { return isDone(event.first); });
        if (!state.number("done")) out.emplace_back(gate, Boss);
        return out;
    }
    int count(Event type, bool done) const {
        return int(
            std::ranges::count_if(all(), [&](auto& e) { return e.second == type && (!done || isDone(e.first)); }));
    }
    bool found() const {
        return count(Chest, true) == count(Chest, false) && count(Stranger, true) == count(Stranger, false);
    }

    JsonObject boss() {
        JsonValue all = d.look("Record.bosses", {});
        JsonObject row = Json(all)[std::to_string(floor->boss)].members();
        const int64_t rune = state.number("kind"), percent = rune == Giant ? 90 : rune == Dwarf ? 110 : 100;
        row["cpi"] = Json(row["cpi"]).big() * percent / 100;
        row["type"] = int(Boss);
        return row;
    }
    bool fight() {
        const JsonValue told = boss();
        Json row = told;
        if (!d.fight(Fight::Maze, row["cpi"].big(), row["model"].text(), row["event_des"].text()).won) return false;
        state.set("done", 1);
        d.give("2:gold:30;" + times(floor->search_reward, 3));
        return true;
    }

    static bool inside(MazePlace at) {
        return at.row >= 0 && at.col >= 0 && at.row < MazeData::rows && at.col < MazeData::columns;
    }
    void go(MazePlace to) {
        constexpr int64_t tires = 60; // seconds of rest that a step costs
        int64_t rune = state.number("kind"), more = rune == Feather ? 0 : rune == Lead ? 2 * tires : tires;
        state.set("expire", std::max(state.number("expire"), int64_t(d.now())) + more);
        state.set("row", to.row);
        state.set("col", to.col);
        see(to);
        for (auto& [place, type] : waiting())
            if (place == to) meet(to, type);
    }
    void see(MazePlace place) {
        auto seen = StringUtil::Split(state.text("list"), ',');
        if (!std::ranges::count(seen, place.name()))
            state.set("list", JsonValue(state.text("list") + "," + place.name()));
    }
    void meet(MazePlace at, int type) {
        if (type == Boss) return;
        if (type == Chest) d.give(floor->search_reward);
        if (type == Stranger) d.give("2:gold:10;3:food_2:2");
        if (type == Rune) {
            state.set("kind", 1 + d.chance(Dwarf));
            for (int row = -2; row <= 2 && state.number("kind") == Light; row += 2)
                for (int col = -2; col <= 2; col += 2)
                    if (MazePlace near{at.row + row, at.col + col}; inside(near)) see(near);
        }
        state.part("donelist")[at.name()] = type;
    }

    void tellSearches() {
        for (int maze = 1; maze <= 3; ++maze) {
            const std::string number = std::to_string(maze);
            d.data["search_num_" + number] = record["searches"][number].number();
            d.role.set("maze" + number, searchesLeft(d, maze));
        }
    }

    Deed& d;
    Thing& record;
    int kind;
    Thing state;
    const fb_chapter* floor = nullptr;
};

template <void (Maze::*what)()> void with(Deed& d) { (Maze(d).*what)(); }

} // namespace

Deeds MazeDeeds() {
    return {
        {"hour", keepHours},
        {"doors", light},
        {"Maze.getinfo", with<&Maze::tell>},
        {"Maze.run", with<&Maze::run>},
        {"Maze.next", with<&Maze::next>},
        {"Maze.change", with<&Maze::change>},
        {"Maze.search", with<&Maze::search>},
        {"Maze.clearcd", with<&Maze::clearCooldown>},
        {"Maze.show", with<&Maze::light>},
        {"Maze.clear", with<&Maze::clearRune>},
    };
}
