// A server that makes mistakes. It answers like the practice side, but members are missing, have another type or the
// largest possible value, times, counts and indexes are none, and sometimes a command has the contents of another one.
// Or all that a panel has heard comes again while it moves or asks, with other lists. Meanwhile a player opens every
// panel, taps at random and watches fights. Nothing may crash the game, stop it for a minute or take all memory; the
// core file shows where it did. No text may tell of a negative time.
//
//   tools/build fuzz_answers && build/fuzz_answers 7         each number gives other mistakes
//   build/fuzz_answers 7 Mail                                only panels with this in their names; prints each mistake
#include "../Commands.h"
#include "../Walk.h"
#include "../panels/Shares.h"
#include "Sources.h"
#include "core/session/Frames.h"
#include "engine/draw/Canvas.h"
#include "engine/system/Files.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Touches.h"
#include <fstream>
#include <random>
#include <regex>
#include <set>
#include <sys/resource.h>

namespace {

std::string wanted; // part of a panel's name; empty: all

void tell(const std::string& what) {
    if (!wanted.empty()) fprintf(stderr, "  %s\n", what.substr(0, 200).c_str());
}

// Replaces values with unexpected ones.
class Errors {
public:
    explicit Errors(unsigned seed) : dice_(seed) {}
    size_t most = 6; // mistakes in one message
    size_t below(size_t n) { return dice_() % n; }

    void into(JsonObject& message) {
        const size_t kind = below(3); // one message in three has mistakes of both kinds
        for (auto part : {"data", "change"}) {
            JsonValue* all = message.if_contains(part);
            if (all && kind != 1) confuse(*all, part, std::array<size_t, 3>{1, 4, 30}[below(3)]);
            if (kind == 0) continue;
            for (size_t errors = all ? 1 + below(most) : 0; errors > 0; --errors) {
                size_t turn = below(count(*all));
                replace(*all, turn, part);
            }
        }
    }

private:
    // A time, a count or an index that no server should send.
    JsonValue oddNumber(std::string_view name, const JsonValue& was) {
        static const std::regex timely("time|date|day|hour|cd|end|start|begin|last|next|left|until|over|at$");
        const int64_t value = Json(was).big(), now = int64_t(Process::current().clock.unix()), year = 366 * 86400;
        const bool time = std::abs(value - now) < 10 * year || std::regex_search(name.begin(), name.end(), timely);
        const std::vector<JsonValue> times{now - 50 * year, now + 50 * year, now + 1, now * 1000, -now, 253402300800,
            "2027-02-30 25:61", double(now) + .5};
        const std::vector<JsonValue> all{0, -1, value + 1, value - 1, -value, value * 1000, 1000000, 2147483647,
            -2147483648LL, 4294967296, INT64_MAX, INT64_MIN, 1e300, -.5, "-3", "99999999999"};
        const size_t one = below(all.size() + (time ? times.size() : 0));
        return one < all.size() ? all[one] : times[one - all.size()];
    }
    void confuse(JsonValue& value, const std::string& path, size_t rate) { // changes one number in "rate"
        if (auto* list = value.if_array())
            for (size_t i = 0; i < list->size(); ++i)
                confuse((*list)[i], path + "/" + std::to_string(i), rate);
        if (auto* object = value.if_object())
            for (auto& one : *object)
                confuse(one.value(), path + "/" + std::string(one.key()), rate);
        const bool digits = value.is_string() && !value.as_string().empty() &&
                            value.as_string().find_first_not_of("0123456789") == std::string_view::npos;
        if (!(value.is_number() || digits) || below(rate)) return;
        value = oddNumber(std::string_view(path).substr(path.rfind('/') + 1), value);
        tell(path + " = " + boost::json::serialize(value));
    }
    static size_t count(const JsonValue& value) {
        size_t all = 1;
        if (auto* list = value.if_array())
            for (auto& one : *list)
                all += count(one);
        for (auto& [name, one] : Json(value).members())
            all += count(one);
        return all;
    }
    JsonValue odd(const JsonValue& was) {
        static const std::vector<JsonValue> all{nullptr, true, 0, -1, 1, 2147483647, -2147483648LL,
            9223372036854775807LL, 1e300, "", "x", "7:9", "-1", ":;,|", "99999999999", JsonObject(),
            boost::json::array(), boost::json::array{1, "2", nullptr}, JsonObject{{"1", 1}, {"x", JsonObject()}}};
        if (auto* list = was.if_array(); list && !list->empty() && below(2)) { // shorter, or with a repeated element
            auto changed = *list;
            if (below(2))
                changed.pop_back();
            else
                changed.push_back(changed[below(changed.size())]);
            return changed;
        }
        return all[below(all.size())];
    }
    bool replace(JsonValue& value, size_t& turn, const std::string& path) { // counts value itself as the first
        if (turn-- == 0) {
            value = odd(value);
            tell(path + " = " + boost::json::serialize(value));
            return true;
        }
        if (auto* list = value.if_array())
            for (size_t i = 0; i < list->size(); ++i)
                if (replace((*list)[i], turn, path + "/" + std::to_string(i))) return true;
        if (auto* object = value.if_object())
            for (auto& one : *object) {
                const std::string inside = path + "/" + std::string(one.key());
                if (turn == 0 && below(3) == 0) {
                    object->erase(one.key());
                    tell(inside + " is gone");
                    return true;
                }
                if (replace(one.value(), turn, inside)) return true;
            }
        return false;
    }
    std::mt19937 dice_;
};

// Leaves none (way 0), the first (1) or the last (2) of each list, or turns it round (3). An object with numbers for
// names is a list, too.
void relist(JsonValue& value, int way) {
    auto shorten = [way](auto& list) {
        for (const size_t left = way > 2 ? list.size() : way > 0; list.size() > left;)
            list.erase(way == 1 ? std::prev(list.end()) : list.begin());
    };
    if (auto* list = value.if_array()) {
        shorten(*list);
        if (way == 3) std::reverse(list->begin(), list->end());
    }
    auto* object = value.if_object();
    if (!object || object->empty()) return;
    if (std::isdigit(object->begin()->key()[0])) return shorten(*object);
    for (auto& one : *object)
        relist(one.value(), way);
}

struct Heard {
    struct Told {
        std::string command;
        JsonValue data;
    };
    Errors errors;
    bool errs = false;
    std::vector<Told> heard = {};      // all messages of the server so far
    std::set<std::string> faults = {}; // since the last panel
};

struct Player : Heard, Walk {
    explicit Player(unsigned seed) : Heard{Errors(seed)}, Walk({}, {.width = 320, .height = 568}) {
        process.chance.seed(seed);
        process.one<GameSocket>().open = [this](auto& host, int port, auto user) {
            return practice.line()(host, port, std::make_shared<Ear>(*this, user));
        };
        process.log.listen([this](const Log::Line& line) { // otherwise the program would have ended
            static const std::regex missing(R"(there is no (const )?[A-Z]\w+$)"); // see notThere()
            if (std::regex_search(line.text, missing)) faults.insert(line.text);
        });
        enter(9);
        errs = true;
    }
    bool left() { return process.scenes().active() != "Index" || process.quitting; }

    void look(const PanelList::Row& row) {
        const size_t since = heard.size();
        errs = row.name == row.kind(); // the lines for other states of a panel need correct answers
        try {
            row.open();
        } catch (const std::logic_error&) { // what it lies over is missing in this role by now
        }
        rest(1);
        errs = true;
        if (Node* page = shown(row.kind())) { // makes it request its state again
            page->setActive(false);
            page->setActive(true);
        }
        rest(.5);
        for (auto& path : row.buttons)
            if (Node* page = shown(row.kind()), *button = page ? seek(*page, path) : nullptr; button) {
                press(*button);
                rest(.5);
            }
        constexpr int taps = 5, pushes = 6;
        for (int i = 0; i < taps && !left(); ++i) {
            process.picture().frame();
            readAll(process.root());
            tap();
            rest(.5);
            const bool again = errors.below(2);
            if (again) hearAgain(since);
            for (int k = 0; k < pushes && !again; ++k)
                push();
            rest(.3);
        }
        if (errors.below(8) == 0 && process.one<GameSocket>().Connected()) process.one<GameSocket>().signIn();
        rest(1);
    }
    void watchFight(int number) {
        errors.most = size_t(1) << (number % 8);
        process.one<GameSocket>().Send("Arena.combatlog", {{"id", number % 2 ? "101544>103222" : "me>101544"}});
        rest(1);
        constexpr int looks = 60;
        for (int i = 0; i < looks && !left(); ++i) {
            process.timeScale = 3;
            rest(.5);
            process.picture().frame();
        }
    }

    // Texts that no player should read, whatever the server says.
    void readAll(Node& n) {
        static const std::regex nonsense(R"((^|[^\d:])-\d+ ?(天|小时|分钟|秒|次|:\d)|\bnan\b|\binf\b)");
        if (!n.live()) return;
        if (auto* label = n.get<Label>(); label && std::regex_search(label->plainText(), nonsense))
            faults.insert(n.name + " says \"" + label->plainText() + "\"");
        for (auto& c : n.children())
            readAll(*c);
    }

private:
    struct Ear : Wire::User {
        Ear(Heard& player, std::shared_ptr<Wire::User> to) : player(player), to(std::move(to)) {}
        Heard& player;
        std::shared_ptr<Wire::User> to;
        void connected() override { to->connected(); }
        void closed(const std::string& why) override { to->closed(why); }
        void received(std::string_view frame) override {
            if (!player.errs) return to->received(frame);
            JsonValue all = readBody(frame.substr(sizeof(uint32_t)));
            const std::string command = Json(all)["c"].text() + "." + Json(all)["m"].text();
            if (Json data = Json(all)["data"]; !data.empty()) player.heard.push_back({command, data.value()});
            tell(command);
            player.errors.into(all.as_object());
            to->received(framed(compress(boost::json::serialize(all))));
        }
    };

    static void buttonsIn(Node& n, std::vector<Button*>& all) {
        if (!n.live()) return;
        if (auto* b = n.get<Button>(); b && b->enabled && b->onClick) all.push_back(b);
        for (auto& c : n.children())
            buttonsIn(*c, all);
    }
    void tap() {
        std::vector<Button*> all;
        Node* front = errors.below(2) ? process.touches().pageUnder({}) : nullptr;
        buttonsIn(front ? *front : process.root(), all);
        if (!all.empty()) all[errors.below(all.size())]->tap();
    }
    static std::vector<std::string> unasked() { // all but those that end the session
        static const std::set<std::string> ends = {"Role.kick", "Role.warn", "K5Pay.order"};
        std::vector<std::string> all;
        for (auto& [command, header] : commands())
            if (!ends.contains(command)) all.push_back(command);
        return all;
    }
    void push() {
        static const std::vector<std::string> all = unasked();
        if (heard.empty()) return;
        JsonObject message{{"data", heard[errors.below(heard.size())].data}};
        if (errors.below(3) == 0) message["change"] = heard[errors.below(heard.size())].data;
        const std::string command = all[errors.below(all.size())];
        tell("unasked: " + command);
        errors.into(message);
        process.one<GameSocket>().receive({command, message});
    }
    void hearAgain(size_t since) { // everything from then on
        const int way = int(errors.below(5));
        for (size_t i = since, end = heard.size(); i < end; ++i) {
            JsonValue data = heard[i].data;
            relist(data, way);
            tell("again: " + heard[i].command);
            process.one<GameSocket>().receive({heard[i].command, JsonObject{{"data", data}}});
        }
    }
};

// Ends this process, with a core file, if what follows takes minutes or gigabytes.
void limit() {
    constexpr unsigned patience = 300; // seconds
    constexpr long memory = 3L << 20;  // KB
    alarm(patience);
    rusage used{};
    getrusage(RUSAGE_SELF, &used);
    if (used.ru_maxrss > memory) abort();
}

void play(unsigned seed, size_t from, size_t to, FILE* say) {
    std::unique_ptr<Player> player;
    for (size_t i = from; i < to; ++i) {
        if (player && player->left()) player.reset();
        if (!player) player = std::make_unique<Player>(seed + unsigned(i));
        const PanelList panels = panelsHere(player->process);
        if (i >= panels.rows().size()) return;
        auto& row = panels.rows()[i];
        if (row.name.find(wanted) == std::string::npos) continue;
        fprintf(stderr, "%s\n", row.name.c_str());
        limit();
        player->look(row);
        for (auto& fault : std::exchange(player->faults, {}))
            fprintf(say, "%s: %s\n", row.name.c_str(), fault.c_str());
        player->home();
    }
}

void watch(unsigned seed) {
    Player player(seed);
    constexpr int fights = 16;
    for (int i = 0; i < fights && !player.left(); ++i) {
        fprintf(stderr, "fight %d\n", i);
        limit();
        player.watchFight(i);
        player.home();
    }
}

} // namespace

int main(int count, char** arguments) {
    if (!hasSources()) return 2;
    const unsigned seed = count > 1 ? unsigned(std::atoi(arguments[1])) * 1000 : 1000;
    if (count > 2) wanted = arguments[2];
    constexpr size_t all = 1000, shares = 4, each = 12; // panels
    size_t faults = 0;
    auto share = [&](size_t parts, const std::function<void(size_t number, FILE* say)>& work) {
        for (auto& line : inShares(parts, work)) {
            printf("%s\n", line.c_str());
            ++faults;
        }
        fflush(stdout);
    };
    if (!wanted.empty()) {
        share(1, [&](size_t, FILE* say) { play(seed, 0, all, say); });
    } else {
        for (size_t from = 0; from < all; from += shares * each)
            share(shares, [&](size_t i, FILE* say) { play(seed, from + i * each, from + (i + 1) * each, say); });
        share(shares, [&](size_t i, FILE*) { watch(seed + unsigned(i)); });
    }
    printf("%zu faults\n", faults);
    return faults ? 1 : 0;
}
