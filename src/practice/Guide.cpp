#include "practice/Guide.h"
#include "core/popups/TipsManager.h"
#include "engine/draw/Canvas.h"
#include "engine/system/Http.h"
#include "engine/widgets/Touches.h"
#include "engine/widgets/Widgets.h"
#include "game/Panels.h"
#include "practice/Practice.h"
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

const std::vector<Step> entrance = {
    {"rulesAgreeBtn", "01-privacy", "rulesAgreeBtn"},
    {"rulesAgreeBtn", "02-agreement", "rulesAgreeBtn"},
    {"PreLoading/bar", "03-loading", "", false, .05},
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

std::vector<Step> roadOf(Guide::Who who) {
    std::vector<Step> road;
    for (auto* part : {&entrance, &choice, &creation, &news, &town})
        if (who == Guide::Grown || (part != &choice && part != &news))
            road.insert(road.end(), part->begin(), part->end());
    return road;
}

Node& pageOf(Node& n) {
    Node* page = &n;
    while (!page->page && page->parent())
        page = page->parent();
    return *page;
}

Node* first(Node& n, const std::function<Node*(Node&)>& find) {
    if (!n.live()) return nullptr;
    if (Node* found = find(n); found && found->live()) return found;
    for (auto& c : n.children())
        if (Node* found = first(*c, find)) return found;
    return nullptr;
}

} // namespace

Guide::Guide(Practice& practice, Process& process, double clock)
    : practice_(practice), process_(process), clock_(std::make_shared<double>(clock)) {
    begin();
}

void Guide::begin() {
    process_.one<GameSocket>().open = practice_.line();
    if (*clock_ > 0) process_.clock.source = [clock = clock_] { return *clock; };
}

// --- time ---

void Guide::frame() {
    auto& web = process_.http();
    auto& picture = process_.picture();
    while (web.running() || picture.preparing()) { // the client's time waits for them
        std::this_thread::sleep_for(std::chrono::microseconds(100));
        web.deliver();
        picture.deliver();
    }
    constexpr int tenth = 6;
    if (++frames_ % tenth == 0 && *clock_ > 0) pass(.1);
    process_.frame();
}

void Guide::frames(int count) {
    for (; count > 0; --count)
        frame();
}

void Guide::rest(double seconds) { frames(int(std::lround(seconds * 60))); }

void Guide::pass(double seconds) {
    *clock_ += seconds;
    practice_.pass(seconds);
}

// --- eyes and hands ---

Node* Guide::seek(Node& in, std::string_view path) {
    return first(in, [path](Node& n) { return n.find(path); });
}

Node* Guide::shown(std::string_view kind) const {
    return first(process_.root(), [kind](Node& n) { return n.kind == kind ? &n : nullptr; });
}

Node* Guide::await(const std::function<Node*()>& find, double patience) {
    for (int frames = int(patience * 60); frames > 0; --frames) {
        if (Node* n = find()) return n;
        frame();
    }
    return find();
}

Node* Guide::await(const std::string& what, const std::function<Node*()>& find) {
    Node* n = await(find, 20);
    if (!n) process_.log.error("no " + what + " came");
    return n;
}

void Guide::press(Node& n) {
    Vec2 at = n.onCanvas();
    process_.touches().rest();
    process_.touches().press(at);
    rest(.1);
    process_.touches().release(at);
}

// --- the road ---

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

bool Guide::walk(Who who, const Look& look, const std::function<bool(const PanelList&)>& panels) {
    for (auto& step : roadOf(who)) {
        if (!step.ask.empty()) process_.one<GameSocket>().Send(step.ask);
        Node* n = await(step.shows, [&] { return seek(process_.root(), step.shows); });
        if (!n) return false;
        rest(step.rest);
        if (Node* again = seek(process_.root(), "NoticePanel/closeBtn"); again && step.tap != "NoticePanel/closeBtn") {
            press(*again); // the notices, after a new connection
            rest(step.rest);
        }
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
    practice_.show(row.name);
    rest();
    auto panel = [&] { return shown(row.kind()); };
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

// A panel that opens for the first time may have news for the player. They don't belong in the picture, so the first
// row of its kind is opened before.
void Guide::greet(const PanelList& here, const PanelList::Row& row) {
    auto first = std::ranges::find(here.rows(), row.kind(), &PanelList::Row::kind);
    if (first->name != row.name) show(*first, {});
}

bool Guide::showAround(const Look& look, const std::function<bool(const std::string&)>& wanted) {
    bool good = true;
    auto showAll = [&](const PanelList& here) {
        std::set<std::string> opened;
        for (auto& row : here.rows()) {
            if (wanted && !wanted(row.name)) continue;
            if (opened.insert(row.kind()).second) greet(here, row);
            good &= show(row, look);
        }
        return true;
    };
    auto lookAtRoad = [&](const std::string& screen, Node& page) {
        if (!wanted || wanted(screen)) look(screen, page);
    };
    return walk(Grown, lookAtRoad, showAll) && good;
}

std::string Guide::leaveAt(const std::string& panel, Who who) {
    std::string names, trouble;
    bool found = false;
    auto openIt = [&](const PanelList& here) {
        for (auto& other : here.rows())
            if (panel == "?" || other.name.find(panel) != other.name.npos) names += "\n  " + other.name;
        auto row = std::ranges::find(here.rows(), panel, &PanelList::Row::name);
        if (row == here.rows().end()) return true;
        found = true;
        greet(here, *row);
        const auto before = pages();
        if (open(*row)) return false;
        closePanels(process_, before);
        trouble = "This role can't open " + panel + (said_.empty() ? "." : ": " + withoutMarkup(said_));
        if (!said_.empty()) process_.one<TipsManager>().show(said_); // once more, as the player only comes now
        return false;
    };
    if (!walk(who, {}, openIt)) throw std::runtime_error("The way to " + panel + " is blocked.");
    const std::string others =
        names.empty() ? "; \"--open ?\" tells which there are." : ". These can be opened:" + names;
    if (!found) throw std::runtime_error("There is no panel \"" + panel + "\"" + others);
    return trouble;
}
