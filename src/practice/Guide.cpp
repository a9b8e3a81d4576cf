#include "practice/Guide.h"
#include "core/popups/TipsManager.h"
#include "engine/draw/Text.h"
#include "engine/system/Http.h"
#include "engine/widgets/Touches.h"
#include "engine/widgets/Widgets.h"
#include "game/Panels.h"
#include <chrono>
#include <set>
#include <thread>

namespace {

struct Step {
    std::string shows;    // the end of a node's path; it must be there
    std::string name;     // the screen's
    std::string tap;      // a node that is pressed then; empty: nothing
    bool lists = false;   // first opens all panels of this scene
    double rest = .6;     // seconds until the screen has come to rest
    std::string ask = {}; // sent first, for screens that no tap opens
};

class Guide {
public:
    using Look = std::function<void(const std::string& screen, Node& page)>;
    explicit Guide(Process& process, Who who = Who::Grown) : process_(process), who_(who) {}

    // Calls "panels" with the panels of each scene that has some; when it returns false the walk ends there. False: a
    // screen did not come.
    bool walk(const Look& look, const std::function<bool(const PanelList&)>& panels);
    Node* open(const PanelList::Row& row); // null: it did not come
    // Opens it and leaves it open. Returns why the role can't; empty: it is open.
    std::string leaveAt(const PanelList& here, const PanelList::Row& row);
    bool show(const PanelList::Row& row, const Look& look);
    // A panel that opens for the first time may have news for the player. They don't belong in the picture, so the
    // first row of its kind is opened before.
    void greet(const PanelList& here, const PanelList::Row& row);
    std::vector<Ref<Node>> pages() const;

private:
    Node* await(const std::function<Node*()>& find, int patience);
    Node* await(const std::string& what, const std::function<Node*()>& find);
    Node* await(const std::string& path) {
        return await(path, [&] { return seek(process_.root(), path); });
    }
    void wait();
    void rest(double seconds);
    void press(Node& n);
    void closeNews();
    static Node* seek(Node& n, std::string_view path);
    static Node* shown(Node& n, const std::string& kind);
    static Node& pageOf(Node& n);
    Process& process_;
    Who who_;
    std::string said_; // the last toast since a panel was to open
};

const std::vector<Step> entrance = {
    {"rulesAgreeBtn", "01-privacy", "rulesAgreeBtn"},
    {"rulesAgreeBtn", "02-agreement", "rulesAgreeBtn"},
    {"PreLoading/bar", "03-loading", "", false, .05},
    {"ServerSelectPanel/enterBtn", "04-login", ""},
    {"NoticePanel/view", "05-notices", "NoticePanel/closeBtn"},
};
// Without this it is the newest server.
const std::vector<Step> choice = {
    {"ServerSelectPanel/enterBtn", "06-server", "ServerSelectPanel/selectBtn"},
    {"ServerListPanel/allList", "07-servers", "ServerListPanel/allList/#9"}, // #9: the server with a grown role
};
const std::vector<Step> creation = {
    {"ServerSelectPanel/enterBtn", "08-ready", "ServerSelectPanel/enterBtn", true},
    {"CreatePanel/Container", "09-role", "heroBtn4"},
    {"CreatePanel/Container", "10-knight", "goBtn"},
};
// A grown role has been away, and gets more.
const std::vector<Step> news = {
    {"BalancePanel/okBtn", "10-earnings", "BalancePanel/okBtn"},
    {"IndexPanel", "11-town", "IndexPanel/challengeBtn"},
    {"IndexPanel/bottomMask", "12-fights", "IndexPanel/challengeBtn"},
    {.shows = "AwardGivePanel/title", .name = "13-gift", .tap = "AwardGivePanel/black", .ask = "Practice.gift"},
    {"NewHeroPanel/closeBtn", "13-hero", "NewHeroPanel/closeBtn"}, // the card was in the gift
    {.shows = "LevelUpPanel", .name = "14-level", .tap = "LevelUpPanel/ok", .ask = "Practice.level"},
    {"FightUpPanel", "15-power", ""},
};
const std::vector<Step> town = {
    {"IndexPanel", "16-on", "", true, 1},
};

std::vector<Step> roadOf(Who who) {
    std::vector<Step> road;
    for (auto* part : {&entrance, &choice, &creation, &news, &town})
        if (who == Who::Grown || (part != &choice && part != &news))
            road.insert(road.end(), part->begin(), part->end());
    return road;
}

Node* Guide::seek(Node& n, std::string_view path) {
    if (!n.live()) return nullptr;
    if (Node* found = n.find(path); found && found->live()) return found;
    for (auto& c : n.children())
        if (Node* found = seek(*c, path)) return found;
    return nullptr;
}

Node* Guide::shown(Node& n, const std::string& kind) {
    if (!n.live() || n.kind == kind) return n.live() ? &n : nullptr;
    for (auto& c : n.children())
        if (Node* found = shown(*c, kind)) return found;
    return nullptr;
}

Node& Guide::pageOf(Node& n) {
    Node* page = &n;
    while (!page->page && page->parent())
        page = page->parent();
    return *page;
}

void Guide::wait() { // the servers outside need real time, so a frame takes some of it
    process_.frame();
    std::this_thread::sleep_for(std::chrono::milliseconds(4));
}

Node* Guide::await(const std::function<Node*()>& find, int patience) {
    using Time = std::chrono::steady_clock;
    constexpr Time::duration most = std::chrono::milliseconds(100); // a frame may paint for long, and counts for this
    for (Time::duration waited{}; waited < std::chrono::seconds(patience);) {
        if (Node* n = find()) return n;
        const auto start = Time::now();
        wait();
        waited += std::min(Time::now() - start, most);
    }
    return nullptr;
}

Node* Guide::await(const std::string& what, const std::function<Node*()>& find) {
    Node* n = await(find, 20);
    if (!n) process_.log.error("no " + what + " came");
    return n;
}

void Guide::rest(double seconds) { // until so many seconds have passed since the last answer
    using namespace std::chrono_literals;
    auto nap = 4ms, patience = 3000ms;
    for (double quiet = 0; quiet < seconds;) {
        if (patience > 0ms && (process_.http().running() || process_.one<GameSocket>().asking())) {
            process_.frame();
            std::this_thread::sleep_for(nap);
            patience -= nap;
            nap = std::min(2 * nap, 64ms); // a late answer shouldn't cost the client's time
            quiet = 0;
        } else {
            constexpr double piece = .05;
            process_.step(piece);
            quiet += piece;
        }
    }
}

void Guide::press(Node& n) {
    Vec2 at = n.onCanvas();
    process_.touches().rest();
    process_.touches().press(at);
    process_.step(.1);
    process_.touches().release(at);
}

// What a gift brings comes in its own time, one after the other, and would lie over the panels.
void Guide::closeNews() {
    auto open = [&]() -> Node* {
        for (auto path : {"LevelUpPanel/ok", "AwardGivePanel/black", "NewHeroPanel/closeBtn"})
            if (Node* button = seek(process_.root(), path)) return button;
        return nullptr;
    };
    constexpr int most = 9;
    for (int closed = 0; closed < most; ++closed) {
        Node* button = open();
        if (!button) return;
        press(*button);
        rest(1);
    }
}

bool Guide::walk(const Look& look, const std::function<bool(const PanelList&)>& panels) {
    for (auto& step : roadOf(who_)) {
        if (!step.ask.empty()) process_.one<GameSocket>().Send(step.ask);
        Node* n = await(step.shows);
        if (!n) return false;
        rest(step.rest);
        if (step.lists) closeNews();
        if (look) look(step.name, pageOf(*n));
        if (step.lists && !panels(panelsHere(process_))) return true;
        if (step.tap.empty()) continue;
        auto enabled = [&] {
            Node* n = seek(process_.root(), step.tap);
            auto* b = n ? n->get<Button>() : nullptr;
            return b && !b->enabled ? nullptr : n;
        };
        Node* button = await(step.tap, enabled);
        if (!button) return false;
        rest(.1); // after a new connection the notices open again and may cover this button
        if (Node* close = seek(process_.root(), "NoticePanel/closeBtn"); close && close != button) {
            press(*close);
            rest(.3);
        }
        button = await(step.tap, enabled); // its list may have been filled again
        if (!button) return false;
        press(*button);
    }
    return true;
}

Node* Guide::open(const PanelList::Row& row) {
    auto tapped = [this, open = row.open] { // as a player would
        const bool before = process_.touches().tapping(true);
        try {
            open();
        } catch (const std::exception& e) { // what it lies over is missing, and a toast tells why
            process_.log.info(e.what());
        }
        process_.touches().tapping(before);
    };
    auto& heard = process_.one<TipsManager>().heard;
    auto before = std::exchange(heard, [this](const std::string& toast) { said_ = toast; });
    said_.clear();
    process_.call({&process_.root(), tapped});
    rest(.1);
    auto panel = [&] { return shown(process_.root(), row.kind()); };
    constexpr int patience = 5;
    Node* n = await(panel, said_.empty() ? patience : 1); // a toast often tells why it doesn't come
    heard = std::move(before);
    if (!n) return nullptr;
    rest(row.rest);
    for (auto& path : row.buttons) {
        n = panel();
        Node* button = n ? seek(*n, path) : nullptr;
        button ? press(*button) : process_.log.error(row.name + " has no " + path);
        rest(row.rest);
    }
    return await(panel, patience);
}

std::vector<Ref<Node>> Guide::pages() const {
    std::vector<Ref<Node>> all;
    for (Node* page : process_.pages())
        all.emplace_back(page);
    return all;
}

bool Guide::show(const PanelList::Row& row, const Look& look) {
    const auto before = pages();
    Node* n = open(row);
    if (!n && look) process_.log.error("no " + row.name + " came" + (said_.empty() ? "" : ": " + said_));
    Node* marquee = seek(process_.root(), "PushMsgPanel");
    if (marquee && marquee != n) marquee->setActive(false); // it would run over the others
    if (n && look) look(row.name, pageOf(*n));
    closePanels(process_, before);
    return n;
}

void Guide::greet(const PanelList& here, const PanelList::Row& row) {
    auto first = std::ranges::find(here.rows(), row.kind(), &PanelList::Row::kind);
    if (first->name != row.name) show(*first, {});
}

std::string Guide::leaveAt(const PanelList& here, const PanelList::Row& row) {
    greet(here, row);
    const auto before = pages();
    if (open(row)) return "";
    closePanels(process_, before);
    if (said_.empty()) return "This role can't open " + row.name + ".";
    process_.one<TipsManager>().show(said_); // once more, as the player only comes now
    return "This role can't open " + row.name + ": " + withoutMarkup(said_);
}

} // namespace

bool showAround(Process& process, const std::function<void(const std::string&, Node&)>& look,
    const std::function<bool(const std::string&)>& wanted) {
    Guide guide(process);
    bool good = true;
    auto showAll = [&](const PanelList& here) {
        std::set<std::string> opened;
        for (auto& row : here.rows()) {
            if (wanted && !wanted(row.name)) continue;
            if (opened.insert(row.kind()).second) guide.greet(here, row);
            good &= guide.show(row, look);
        }
        return true;
    };
    auto lookAtRoad = [&](const std::string& screen, Node& page) {
        if (!wanted || wanted(screen)) look(screen, page);
    };
    return guide.walk(lookAtRoad, showAll) && good;
}

std::string guideTo(Process& process, const std::string& panel, Who who) {
    Guide guide(process, who);
    std::string names, trouble;
    bool found = false;
    auto openIt = [&](const PanelList& here) {
        auto row = std::ranges::find(here.rows(), panel, &PanelList::Row::name);
        found = row != here.rows().end();
        if (found) trouble = guide.leaveAt(here, *row);
        for (auto& other : here.rows())
            names += "\n  " + other.name;
        return !found;
    };
    if (!guide.walk({}, openIt)) throw std::runtime_error("The way to " + panel + " is blocked.");
    if (!found) throw std::runtime_error("There is no panel \"" + panel + "\". These can be opened:" + names);
    return trouble;
}
