// A player who taps quickly, and a connection that loses answers: everything that a button spends or claims must be
// requested only once, and afterwards its panel must show what the server has stored. Quick taps never cost diamonds
// that a single one doesn't, as they answer no question. A panel that was opened on such a connection must show the
// same as on a good one.
#include "Shares.h"
#include "Walk.h"
#include "core/models/RoleData.h"
#include "core/panels/CountdownLabel.h"
#include "core/session/Frames.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Touches.h"
#include <gtest/gtest.h>
#include <regex>
#include <set>

namespace {

// The requests caused by one tap, and what happens to the answer.
struct Loss {
    bool listens = false;
    bool losesAll = false;             // every answer is dropped
    std::string lost;                  // the command whose answer was dropped
    std::vector<std::string> requests; // commands
    std::multiset<std::string> wanted; // the same with their data

    // What the server has told last
    std::map<std::string_view, int64_t> purse{{"gold", 0}, {"ticket", 0}};

    bool takes(const std::string& command, Json message) { // true: the message is dropped
        for (auto& [name, held] : purse)
            held = message["change"][name].big(held);
        if (losesAll) return true;
        const bool tells =
            command.find(".get") != command.npos || command == "WorldWar.income" || message["change"].members().empty();
        const bool own = std::ranges::find(requests, command) != requests.end();
        if (!listens || !lost.empty() || !own || tells) return false;
        lost = command;
        return true;
    }
};

std::string commandOf(Json message) { return message["c"].text() + "." + message["m"].text(); }

struct Sieve : Wire::User {
    Sieve(std::shared_ptr<Wire::User> to, Loss& loss) : to(std::move(to)), loss(loss) {}
    std::shared_ptr<Wire::User> to;
    Loss& loss;
    void connected() override { to->connected(); }
    void closed(const std::string& why) override { to->closed(why); }
    void received(std::string_view frame) override {
        const JsonValue all = readBody(frame.substr(sizeof(uint32_t)));
        if (!loss.takes(commandOf(all), all)) to->received(frame);
    }
};

struct Ear : Wire { // notes the requests
    Ear(std::unique_ptr<Wire> to, Loss& loss) : to(std::move(to)), loss(loss) {}
    std::unique_ptr<Wire> to;
    Loss& loss;
    void send(std::string bytes) override {
        if (loss.listens) {
            const JsonValue all = boost::json::parse(std::string_view(bytes).substr(sizeof(uint32_t)));
            loss.requests.push_back(commandOf(all));
            loss.wanted.insert(loss.requests.back() + compact(Json(all)["data"].value()));
        }
        to->send(std::move(bytes));
    }
};

struct Spender : Loss, Walk {
    std::set<std::string> tried; // commands whose answer was dropped once
    std::vector<std::string> faults;
    int64_t hasty = 0; // diamonds that quick taps on the last button have cost
    PanelList rows;

    Spender() : Walk({}, {.width = 320, .height = 568}) {
        process.one<GameSocket>().open = [this](auto& host, int port, auto user) {
            return std::make_unique<Ear>(practice.line()(host, port, std::make_shared<Sieve>(user, *this)), *this);
        };
        enter(9);
        rows = panelsHere(process);
    }

    // Reads the texts of buttons: the price of the next tap, and whether something was claimed. Other texts may change
    // at any time.
    void read(Node& n, const std::string& path, bool inButton, std::map<std::string, std::string>& to) {
        if (!n.live() || n.kind == "LandWarMineral") return; // others come and go there
        inButton |= n.get<Button>() != nullptr;
        static const std::regex time(R"(\d\d:\d\d|前$)");
        const bool grows = dynamic_cast<CountdownLabel*>(n.visual()) || n.name == "heldTxt"; // stores fill up
        auto* label = inButton && !grows ? n.get<Label>() : nullptr;
        if (std::string text = label ? label->plainText() : ""; !text.empty() && !std::regex_search(text, time))
            to[path] = text;
        for (size_t i = 0; i < n.children().size(); ++i)
            read(*n.children()[i], path + "/" + n.children()[i]->name + "#" + std::to_string(i), inButton, to);
    }
    // All labels of a panel that say something.
    static void spoken(Node& n, const std::string& path, std::map<std::string, std::string>& to) {
        if (!n.live() || n.name.starts_with('~')) return; // captions are made when there is time
        auto* label = n.get<Label>();
        if (label && !label->plainText().empty()) to[path] = label->plainText();
        for (size_t i = 0; i < n.children().size(); ++i)
            spoken(*n.children()[i], path + "/" + n.children()[i]->name + "#" + std::to_string(i), to);
    }
    std::map<std::string, std::string> texts(Node& page) {
        std::map<std::string, std::string> all;
        read(page, "", false, all);
        return all;
    }
    static Button* buttonIn(Node& n, const std::string& name) {
        auto* b = n.live() && n.name == name ? n.get<Button>() : nullptr;
        if (b && b->enabled && b->onClick) return b;
        for (auto& c : n.children())
            if (Button* found = n.live() ? buttonIn(*c, name) : nullptr) return found;
        return nullptr;
    }
    static void buttonsIn(Node& n, std::set<std::string>& names) {
        if (!n.live()) return;
        if (auto* b = n.get<Button>(); b && b->enabled && b->onClick) names.insert(n.name);
        for (auto& c : n.children())
            buttonsIn(*c, names);
    }
    void tap(Vec2 at) {
        process.touches().press(at);
        rest(.05);
        process.touches().release(at);
    }
    void tapHastily(Vec2 at) { // four times at once, and once more when a question may have come up
        for (double pause : {0., .06, .06, .06, .32}) {
            rest(pause);
            tap(at);
        }
    }
    int64_t held() { return purse["gold"] + purse["ticket"]; } // diamonds, as the server knows them
    template <class Taps> int64_t costOf(Taps taps) {
        purse = {{"gold", Data->role->gold}, {"ticket", Data->role->ticket}};
        const int64_t before = held();
        taps();
        rest();
        return before - held();
    }

    // Taps a button and drops the answer. Afterwards the panel must show the same as when it is opened again.
    void tryButton(const std::string& screen, Ref<Node> page, Button& button) {
        const std::string name = button.node().name;
        if (process.touches().under(button.node().onCanvas()) != &button) return;
        listens = true;
        lost.clear();
        requests.clear();
        wanted.clear();
        rest(1);
        const Vec2 at = button.node().onCanvas();
        hasty = costOf([&] { tapHastily(at); });
        for (auto question : {"services/DialogManager", "services/DiamondsDialogManager"})
            if (Node* asked = process.root().find(question); asked && asked->live())
                if (Node* ok = asked->find("okBtn"); ok && ok->live()) ok->get<Button>()->tap();
        rest(.6);
        listens = false;
        if (std::getenv("PAID_ONLY")) {
            fprintf(stderr, "%s/%s:", screen.c_str(), name.c_str());
            for (auto& one : requests)
                fprintf(stderr, " %s", one.c_str());
            fprintf(stderr, "%s%s\n", lost.empty() ? "" : " lost ", lost.c_str());
        }
        auto again = [&](auto& one) { return one.starts_with(lost) && wanted.count(one) > 1; };
        if (!lost.empty() && std::ranges::any_of(wanted, again))
            faults.push_back(screen + "/" + name + ": " + lost + " was asked for twice");
        if (lost.empty() || !tried.insert(lost).second) return;
        for (int i = 0; i < 5; ++i) { // the client waits for 20 seconds, as only this answer is missing
            rest(5);
            Socket->Send(CMD.Role_version);
        }
        if (!page || !page->live()) return;
        auto seen = texts(*page);
        page->setActive(false);
        page->setActive(true);
        rest(1.5);
        if (!page) return;
        auto told = texts(*page);
        // Rows of tasks are put in order when a window is opened anew, so they may say the same in other places.
        auto elsewhere = [&](auto& now) {
            return now.first.find("/TaskItem") != std::string::npos &&
                   std::ranges::any_of(seen, [&](auto& before) { return before.second == now.second; });
        };
        auto stale = std::ranges::find_if(told, [&](auto& now) {
            auto before = seen.find(now.first);
            return before != seen.end() && before->second != now.second && !elsewhere(now);
        });
        if (stale != told.end())
            faults.push_back(screen + "/" + name + ": after a lost " + lost + " " + stale->first + " says \"" +
                             seen[stale->first] + "\", not \"" + stale->second + "\"");
    }
    // Tries all buttons of a panel in all its states. Ends if one of them has ended the session.
    void tryAll(const std::string& kind) {
        std::set<std::string> pressed;
        for (auto& row : rows.rows()) {
            if (row.kind() != kind) continue;
            std::set<std::string> names;
            if (Node* page = open(row)) buttonsIn(*page, names);
            home();
            for (auto& name : names) {
                if (!pressed.insert(name).second) continue;
                hasty = 0;
                Node* page = open(row);
                if (Button* button = page ? buttonIn(*page, name) : nullptr) tryButton(row.name, page, *button);
                if (left()) return;
                home();
                if (hasty > 0) compare(row, name);
            }
        }
    }
    void compare(const PanelList::Row& row, const std::string& name) {
        Node* page = open(row);
        Button* button = page ? buttonIn(*page, name) : nullptr;
        const int64_t once = button ? costOf([&] { tap(button->node().onCanvas()); }) : hasty;
        if (once < hasty)
            faults.push_back(row.name + "/" + name + ": quick taps cost " + std::to_string(hasty) +
                             " diamonds, a single one " + std::to_string(once));
        home();
    }
    bool left() { return process.scenes().active() != "Index" || process.quitting; }

    void connectAgain() {
        Socket->Closed();
        losesAll = false;
        Socket->DialogBack(true);
        rest(1.5);
    }
    // Opens a panel on a good line, then on one that loses all answers and breaks. Some texts come and go by
    // themselves.
    void compare(const PanelList::Row& row) {
        std::map<std::string, std::string> good, lost;
        auto read = [&](Node* page, std::map<std::string, std::string>& to) {
            process.arrange(); // also makes the captions of buttons
            if (page) spoken(*page, "", to);
            home();
        };
        open(row);
        rest(row.rest); // something may follow by itself
        read(shown(row.kind()), good);
        if (good.empty() || left()) return;
        losesAll = true;
        open(row);
        connectAgain();
        rest(row.rest);
        read(shown(row.kind()), lost);
        const bool opensWithAnswer = lost.empty(); // the player taps again
        if (opensWithAnswer || lost.size() * 5 >= good.size() * 4) return;
        auto missing = std::ranges::find_if(good, [&](auto& one) { return !lost.contains(one.first); });
        faults.push_back(
            row.name + ": after a lost line " + missing->first + " doesn't say \"" + missing->second + "\"");
    }
};

const std::set<std::string> restless{"RunePanel"}; // RunePanel shows another rune each time it is opened

// PAID_ONLY: only panels with this in their names; prints what is tried.
TEST(Paid, OnceAndKnowingly) {
    const char* only = std::getenv("PAID_ONLY");
    constexpr size_t parts = 8;
    auto spend = [&](size_t number, FILE* say) {
        auto spender = std::make_unique<Spender>();
        std::set<std::string> kinds;
        for (auto& row : spender->rows.rows())
            if (only ? row.kind().find(only) != std::string::npos : !restless.contains(row.kind()))
                kinds.insert(row.kind());
        size_t turn = 0;
        for (auto& kind : kinds) {
            if (turn++ % parts != number) continue;
            if (only) fprintf(stderr, "%zu begins with %s\n", number, kind.c_str());
            spender->tryAll(kind);
            for (auto& fault : std::exchange(spender->faults, {}))
                fprintf(say, "%s\n", fault.c_str());
            const bool spent = !spender->tried.empty() || spender->left();
            if (!spent) continue; // the next panel can use the same session
            spender.reset();
            spender = std::make_unique<Spender>();
        }
    };
    for (auto& fault : inShares(parts, spend))
        ADD_FAILURE() << fault;
}

TEST(Paid, APanelShowsAllAfterALostLine) {
    const char* only = std::getenv("PAID_ONLY");
    constexpr size_t parts = 8;
    auto look = [&](size_t number, FILE* say) {
        auto spender = std::make_unique<Spender>();
        for (size_t i = number; i < spender->rows.rows().size(); i += parts) {
            const auto& row = spender->rows.rows()[i];
            const bool asks = row.kind() != "Battle" && !row.name.starts_with("Sample");
            if (!asks || row.name != row.kind()) continue; // a state of a panel needs further taps
            if (only && row.name.find(only) == std::string::npos) continue;
            if (only) fprintf(stderr, "%zu: %s\n", number, row.name.c_str());
            spender->compare(row);
            for (auto& fault : std::exchange(spender->faults, {}))
                fprintf(say, "%s\n", fault.c_str());
            if (spender->left()) spender = std::make_unique<Spender>();
        }
    };
    for (auto& fault : inShares(parts, look))
        ADD_FAILURE() << fault;
}

} // namespace
