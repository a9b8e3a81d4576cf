// A player who taps quickly, and a connection that loses answers: everything that a button spends or claims must be
// requested only once, and afterwards its panel must show what the server has stored. Quick taps never cost diamonds
// that a single one doesn't, as they answer no question. A panel that was opened on such a connection must show the
// same as on a good one.
#include "Shares.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/CountdownLabel.h"
#include "core/panels/PanelList.h"
#include "core/publisher/HostBridge.h"
#include "core/session/Frames.h"
#include "engine/system/Files.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Touches.h"
#include "game/Game.h"
#include "game/Panels.h"
#include "practice/Guide.h"
#include "practice/Practice.h"
#include <condition_variable>
#include <gtest/gtest.h>
#include <mutex>
#include <regex>
#include <set>
#include <thread>

namespace {

// The requests caused by one tap, and what happens to the answer.
struct Loss {
    std::mutex lock;
    std::condition_variable news;
    bool listens = false, down = false; // down: the connection has ended
    bool all = false;                   // every answer is dropped
    std::string lost;                   // the command whose answer was dropped
    std::vector<std::string> asked;     // commands
    std::multiset<std::string> wanted;  // the same with their data
    std::multiset<std::string> waiting; // requests without an answer so far

    // What the server has told last
    std::map<std::string_view, int64_t> purse{{"gold", 0}, {"ticket", 0}};

    void ask(const std::string& command, Json data) {
        std::lock_guard guard(lock);
        if (!down) waiting.insert(command);
        if (!listens) return;
        asked.push_back(command);
        wanted.insert(command + compact(data.value()));
    }
    bool takes(const std::string& command, Json message) { // true: the message is dropped
        std::lock_guard guard(lock);
        for (auto& [name, held] : purse)
            held = message["change"][name].big(held);
        if (all) return true;
        const bool tells =
            command.find(".get") != command.npos || command == "WorldWar.income" || message["change"].members().empty();
        const bool own = std::ranges::find(asked, command) != asked.end();
        if (!listens || !lost.empty() || !own || tells) return false;
        lost = command;
        return true;
    }
    void answered(const std::string& command) {
        std::lock_guard guard(lock);
        if (auto one = waiting.find(command); one != waiting.end()) waiting.erase(one);
        news.notify_all();
    }
    bool waits() {
        std::lock_guard guard(lock);
        return !waiting.empty();
    }
    std::string await() { // waits until all requests are answered; otherwise returns the missing ones
        std::unique_lock guard(lock);
        if (news.wait_for(guard, std::chrono::minutes(1), [this] { return waiting.empty(); })) return "";
        std::string missing = *waiting.begin();
        waiting.clear();
        return missing;
    }
    void turn(bool isDown) {
        std::lock_guard guard(lock);
        down = isDown;
        waiting.clear();
        news.notify_all();
    }
};

struct Sieve : Wire::User {
    Sieve(std::shared_ptr<Wire::User> to, Loss& loss) : to(std::move(to)), loss(loss) {}
    std::shared_ptr<Wire::User> to;
    Loss& loss;
    FrameSplitter frames;
    void connected() override {
        loss.turn(false);
        to->connected();
    }
    void sent(size_t bytes) override { to->sent(bytes); }
    void closed(const std::string& why) override {
        to->closed(why);
        loss.turn(true);
    }
    void received(std::string_view bytes) override {
        frames.SplitPackage(bytes, [this](std::string_view body) {
            const JsonValue all = readBody(body);
            const std::string command = Json(all)["c"].text() + "." + Json(all)["m"].text();
            if (!loss.takes(command, Json(all))) to->received(framed(body));
            loss.answered(command);
        });
    }
};

struct Ear : Wire { // records the requests
    Ear(std::unique_ptr<Wire> to, Loss& loss) : to(std::move(to)), loss(loss) {}
    ~Ear() override {
        to.reset(); // also ends its thread
        loss.turn(true);
    }
    std::unique_ptr<Wire> to;
    Loss& loss;
    FrameSplitter frames;
    void send(std::string bytes) override {
        frames.SplitPackage(bytes, [this](std::string_view body) {
            const JsonValue all = boost::json::parse(body);
            loss.ask(Json(all)["c"].text() + "." + Json(all)["m"].text(), Json(all)["data"]);
        });
        to->send(std::move(bytes));
    }
};

struct Spender {
    Loss loss; // the wires use it until their threads have ended
    Practice practice{{.designData = besideProgram("assets/cache"), .chance = 1}};
    Process process{{.width = 320, .height = 568}};
    std::set<std::string> tried; // commands whose answer was dropped once
    std::vector<std::string> faults;
    int64_t hasty = 0; // diamonds that quick taps on the last button have cost

    Spender() {
        process.chance.seed(1);
        makeGame(process, practice.host());
        process.one<GameSocket>().open = [this](const std::string& host, int port, std::shared_ptr<Wire::User> user) {
            auto line = openTcp(host, port, std::make_shared<Sieve>(user, loss));
            return std::unique_ptr<Wire>(std::make_unique<Ear>(std::move(line), loss));
        };
        process.scenes().load("Empty");
        enter();
    }

    // Waits for answers in real time. The client's clock stands still meanwhile, so that a slow machine doesn't count
    // as a silent server.
    void await() {
        while (loss.waits()) {
            if (auto missing = loss.await(); !missing.empty()) faults.push_back("no answer to " + missing);
            process.frame(); // hands out the answers
        }
    }
    // Makes sure that everything the server has sent so far has arrived.
    void hearServer() {
        auto& socket = process.one<GameSocket>();
        if (socket.Connected()) socket.Send("Test.alive");
        await();
    }
    void rest(int frames = 12) {
        for (; frames > 0; --frames) {
            process.step(.05);
            await();
        }
    }
    // Reads the texts of buttons: the price of the next tap, and whether something was claimed. Other texts may change
    // at any time.
    void read(Node& n, const std::string& path, bool inButton, std::map<std::string, std::string>& to) {
        if (!n.live()) return;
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
    static Node* shown(Node& n, const std::string& kind) {
        if (!n.live() || n.kind == kind) return n.live() ? &n : nullptr;
        for (auto& c : n.children())
            if (Node* found = shown(*c, kind)) return found;
        return nullptr;
    }
    static Node* seek(Node& n, const std::string& path) {
        if (!n.live()) return nullptr;
        if (Node* found = n.find(path); found && found->live()) return found;
        for (auto& c : n.children())
            if (Node* found = seek(*c, path)) return found;
        return nullptr;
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
        process.step(.05);
        process.touches().release(at);
    }
    void tapHastily(Vec2 at) { // four times at once, and once more when a question may have come up
        for (double pause : {0., .06, .06, .06, .32}) {
            process.step(pause);
            tap(at);
            await();
        }
    }
    int64_t held() { // diamonds, as the server knows them
        std::lock_guard guard(loss.lock);
        return loss.purse["gold"] + loss.purse["ticket"];
    }
    template <class Taps> int64_t costOf(Taps taps) {
        {
            std::lock_guard guard(loss.lock);
            loss.purse = {{"gold", Services::Data->role->gold}, {"ticket", Services::Data->role->ticket}};
        }
        const int64_t before = held();
        taps();
        rest(4);
        return before - held();
    }

    // Taps a button and drops the answer. Afterwards the panel must show the same as when it is opened again.
    void tryButton(const std::string& screen, Ref<Node> page, Button& button) {
        const std::string name = button.node().name;
        if (process.touches().under(button.node().onCanvas()) != &button) return;
        {
            std::lock_guard guard(loss.lock);
            loss.listens = true;
            loss.lost.clear();
            loss.asked.clear();
            loss.wanted.clear();
        }
        process.step(1);
        const Vec2 at = button.node().onCanvas();
        hasty = costOf([&] { tapHastily(at); });
        for (auto question : {"services/DialogManager", "services/DiamondsDialogManager"})
            if (Node* asked = process.root().find(question); asked && asked->live())
                if (Node* ok = asked->find("okBtn"); ok && ok->live()) ok->get<Button>()->tap();
        rest();
        std::string lost;
        {
            std::lock_guard guard(loss.lock);
            loss.listens = false;
            lost = loss.lost;
            if (std::getenv("PAID_ONLY")) {
                fprintf(stderr, "%s/%s:", screen.c_str(), name.c_str());
                for (auto& one : loss.asked)
                    fprintf(stderr, " %s", one.c_str());
                fprintf(stderr, "%s%s\n", lost.empty() ? "" : " lost ", lost.c_str());
            }
            auto again = [&](auto& one) { return one.starts_with(lost) && loss.wanted.count(one) > 1; };
            if (!lost.empty() && std::ranges::any_of(loss.wanted, again))
                faults.push_back(screen + "/" + name + ": " + lost + " was asked for twice");
        }
        if (lost.empty() || !tried.insert(lost).second) return;
        practice.pass(1); // for things that follow an answer, such as a card that was drawn
        for (int seconds = 0; seconds < 22; ++seconds) {
            if (seconds % 5 == 0) hearServer();
            process.step(1);
            await();
        }
        rest(30);
        if (!page || !page->live()) return;
        auto seen = texts(*page);
        page->setActive(false);
        page->setActive(true);
        rest(30);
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
    Node* open(const PanelList::Row& row) {
        row.open();
        process.step(.7);
        rest();
        for (auto& path : row.buttons) {
            Node* page = shown(process.root(), row.kind());
            Node* n = page ? seek(*page, path) : nullptr;
            if (auto* button = n ? n->get<Button>() : nullptr) button->tap();
            if (auto* tab = n ? n->get<Toggle>() : nullptr) tab->tap();
            rest();
        }
        return shown(process.root(), row.kind());
    }
    std::vector<Ref<Node>> town;
    PanelList all;
    void enter() {
        EXPECT_EQ(guideTo(process, "SettingPanel"), "");
        for (Node* page : process.pages())
            if (page->kind != "SettingPanel") town.emplace_back(page);
        closePanels(process, town);
        all = panelsHere(process);
    }
    // Tries all buttons of a panel in all its states. Ends if one of them has ended the session.
    void tryAll(const std::string& kind) {
        std::set<std::string> pressed;
        for (auto& row : all.rows()) {
            if (row.kind() != kind) continue;
            std::set<std::string> names;
            if (Node* page = open(row)) buttonsIn(*page, names);
            closePanels(process, town);
            for (auto& name : names) {
                if (!pressed.insert(name).second) continue;
                hasty = 0;
                Node* page = open(row);
                if (Button* button = page ? buttonIn(*page, name) : nullptr) tryButton(row.name, page, *button);
                if (left()) return;
                closePanels(process, town);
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
        closePanels(process, town);
    }
    bool left() { return process.scenes().active() != "Index" || process.quitting; }

    void loseAll(bool on) {
        std::lock_guard guard(loss.lock);
        loss.all = on;
    }
    void connectAgain() {
        auto& socket = process.one<GameSocket>();
        socket.Closed();
        loseAll(false);
        socket.DialogBack(true);
        for (int patience = 2000; patience && !socket.signedIn(); --patience) {
            process.frame();
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
        rest(30);
    }
    // Opens a panel on a good line, then on one that loses all answers and breaks. Some texts come and go by
    // themselves.
    void compare(const PanelList::Row& row) {
        std::map<std::string, std::string> good, lost;
        auto read = [&](Node* page, std::map<std::string, std::string>& to) {
            process.arrange(); // also makes the captions of buttons
            if (page) spoken(*page, "", to);
            closePanels(process, town);
        };
        open(row);
        process.step(row.rest); // something may follow by itself
        read(shown(process.root(), row.kind()), good);
        if (good.empty() || left()) return;
        loseAll(true);
        open(row);
        connectAgain();
        process.step(row.rest);
        read(shown(process.root(), row.kind()), lost);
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
        for (auto& row : spender->all.rows())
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
        for (size_t i = number; i < spender->all.rows().size(); i += parts) {
            const auto& row = spender->all.rows()[i];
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
