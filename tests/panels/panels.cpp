// Opens every panel of the game, like "./run --pictures", and looks for problems that players would notice.
#include "game/Panels.h"
#include "Shares.h"
#include "Walk.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "engine/draw/Art.h"
#include "engine/draw/Canvas.h"
#include "engine/flow/Audit.h"
#include "engine/flow/FlowRoles.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Touches.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include <filesystem>
#include <fstream>
#include <regex>
#include <set>

namespace {

constexpr int heights[] = {1136, 1386}; // of the window

struct Findings {
    std::set<std::string> seen;                // names of panel classes
    std::map<std::string, std::string> faults; // with the place where each was first seen
};

// Nothing slows down a window that asks again in its own answer, so the log tells of it.
struct Meter : Wire {
    Meter(std::unique_ptr<Wire> to, Process& process) : to(std::move(to)), process(process) {}
    std::unique_ptr<Wire> to;
    Process& process;
    std::map<std::string, std::vector<double>> sent; // when, within the last second
    void send(std::string bytes) override {
        constexpr size_t often = 5;
        auto& times = sent[bytes];
        std::erase_if(times, [now = process.real()](double time) { return time < now - 1; });
        times.push_back(process.real());
        if (times.size() > often) process.log.error("asked for again and again: " + bytes.substr(sizeof(uint32_t)));
        to->send(std::move(bytes));
    }
};

struct Tour : Findings, Walk {
    // Drawn at half the size, which still finds everything that can't be drawn.
    explicit Tour(int height, const std::function<bool(const std::string& screen)>& wanted)
        : Walk({}, {.width = 320, .height = height / 2}) {
        process.one<GameSocket>().open = [this](auto& host, int port, auto user) {
            return std::make_unique<Meter>(practice.line()(host, port, std::move(user)), process);
        };
        auto look = [this](const std::string& screen, Node& page) { inspect(screen, page); };
        if (!showAround(look, wanted)) faults["a screen did not come"];
        newErrors("the end");
    }
    void inspect(const std::string& screen, Node& page) {
        process.picture().frame();
        for (auto& fault : audit(page))
            faults.emplace(fault, screen);
        for (auto& key : missingTexts(process.root())) // also in what lies above or below
            faults.emplace("there is no text " + key, screen);
        meet(process.root());
        resize(screen, page);
        newErrors(screen);
    }
    void resize(const std::string& screen, Node& page) { // while it is open
        if (screen == "Tooltip") return;                 // ends with the finger that is held on something
        const Ref<Node> open(&page);
        const Vec2 before = process.canvasSize();
        const float other = before.y == heights[0] ? heights[1] : heights[0];
        for (const float high : {other, before.y}) {
            process.fitCanvas(int(before.x), int(high));
            process.step(Process::frameTime);
            if (!open || !open->live()) continue;
            for (auto& fault : audit(page))
                faults.emplace(fault, screen + " in a resized window");
        }
    }
    void newErrors(const std::string& where) {
        for (Log* log : {&process.log, &practice.log()})
            for (auto& error : log->errors())
                faults.emplace("in the log: " + error, where);
    }
    void meet(Node& n) {
        if (!n.live()) return;
        seen.insert(n.kind);
        for (auto& c : n.children())
            meet(*c);
    }
};

std::set<std::string> panelClasses() {
    static const std::regex head(R"(^\s*(class|struct) (\w+Panel)( final)? : )");
    std::set<std::string> all;
    for (auto& file : std::filesystem::recursive_directory_iterator("src")) {
        std::ifstream in(file.is_regular_file() ? file.path() : "");
        std::smatch found;
        for (std::string line; std::getline(in, line);)
            if (line.find("Panel : ") != line.npos && std::regex_search(line, found, head)) all.insert(found[2]);
    }
    return all;
}

// One process gets all states of a panel, as the panel is opened for the first one.
void tour(int height, size_t number, size_t of, FILE* out) {
    auto mine = [=](const std::string& screen) {
        return std::hash<std::string>()(screen.substr(0, screen.find('.'))) % of == number;
    };
    Tour tour(height, mine);
    for (auto& [fault, screen] : tour.faults)
        fprintf(out, "%s\t%s\n", screen.c_str(), std::regex_replace(fault, std::regex("\n"), " ").c_str());
    for (auto& kind : tour.seen)
        fprintf(out, "%s\n", kind.c_str());
}

TEST(Panels, AreInOrder) {
    constexpr size_t parts = 4;
    Findings all;
    for (auto& said :
        inShares(2 * parts, [&](size_t i, FILE* out) { tour(heights[i / parts], i % parts, parts, out); })) {
        const size_t cut = said.find('\t');
        if (cut == said.npos)
            all.seen.insert(said);
        else
            all.faults.emplace(said.substr(cut + 1), said.substr(0, cut));
    }
    for (auto& [fault, screen] : all.faults)
        ADD_FAILURE() << screen << ": " << fault;
    for (auto& name : panelClasses())
        EXPECT_TRUE(all.seen.contains(name))
            << name << " was never seen: its feature's part of the hub lists it in panels()";
}

struct Doors : testing::Test, Walk {
    Doors() : Walk({}, {.width = 320, .height = 568}) { enter(9); }
};

TEST(Guide, OpensOnePanelAndLeavesItToThePlayer) {
    Walk walk;
    EXPECT_EQ(walk.leaveAt("SignInPanel"), "");
    EXPECT_TRUE(walk.process.tap("Index/panels/SignInPanel/bg/signBtn"));
    walk.rest(4);
    EXPECT_EQ(Services::Data->role->signin, 1) << "what the panel offers is there";
}

// A newcomer has no faction, no order and no country, and an empty bag.
TEST(Newcomer, StaysInTheTownWhenAPanelNeedsMore) {
    Walk walk({.level = 12}, {.width = 320, .height = 568});
    EXPECT_EQ(walk.leaveAt("LandWarChoicePanel", Guide::Newest),
        "This role can't open LandWarChoicePanel: 请先加入一个骑士团");
    EXPECT_EQ(Services::main->nowPanel()->name, "IndexPanel");
    const std::vector<Ref<Node>> town(walk.process.pages().begin(), walk.process.pages().end());
    const PanelList all = panelsHere(walk.process);
    for (auto& row : all.rows()) { // none ends the program
        walk.process.call({&walk.process.root(), row.open});
        walk.rest(1.1);
        closePanels(walk.process, town);
    }
}

// The menu entries to which quests, items, reminders and events lead.
std::set<std::string> linksOfTheDesignData() {
    static const std::regex link(R"re("(guide_menu|menu|panelname)": *"(\w+)")re");
    std::set<std::string> all;
    for (auto& file : std::filesystem::recursive_directory_iterator("assets/design")) {
        std::ifstream in(file.is_regular_file() ? file.path() : "");
        std::smatch found;
        for (std::string line; std::getline(in, line);)
            if (std::regex_search(line, found, link)) all.insert(found[2]);
    }
    return all;
}

TEST_F(Doors, ToWhichTheDesignDataLeadsAreThere) {
    auto& doors = Services::main->rows().menus();
    for (auto& name : linksOfTheDesignData()) {
        EXPECT_TRUE(Services::Cache->MenusList[name]) << name << " has no row in the table menus";
        EXPECT_TRUE(
            std::ranges::any_of(doors, [&](auto& door) { return door.name == name && (door.link || door.screen); }))
            << "no part of the hub has a link for " << name;
    }
}

void expectPictures(Process& process, std::string_view panel, const std::string& picture, const std::string& keeper) {
    EXPECT_TRUE(process.art().lists(picture)) << panel << ": assets/art lists no sprite " << picture;
    EXPECT_TRUE(process.art().knows("head_" + keeper)) << panel << ": there is no model " << keeper;
}

// Each row of Homes.cpp must have existing pictures: some are visible only on a high sheet.
TEST(Homes, HaveTheirPictures) {
    static const std::regex row(R"re(\{"(\w+)", \d+, "(\w+)", "(\w+)")re");
    Process process({.width = 320, .height = 568});
    std::ifstream in("src/hub/Homes.cpp");
    int rows = 0;
    std::smatch found;
    for (std::string line; std::getline(in, line);) {
        if (!std::regex_search(line, found, row)) continue;
        ++rows;
        expectPictures(process, found[1].str(), found[2], found[3]);
    }
    EXPECT_GT(rows, 40);
}

TEST_F(Doors, OfTheStreetHaveTheirPictures) {
    for (auto& page : Services::main->rows().pages())
        expectPictures(process, page.name, page.home.picture, page.home.keeper);
}

// The closing button that a finger can reach, or null.
Button* wayOut(Process& process, Node& n) {
    if (!n.live()) return nullptr;
    auto* button = n.get<Button>();
    if (button && natureOf(n) == Role::Close && process.touches().under(n.onCanvas()) == button) return button;
    for (auto& c : n.children())
        if (Button* found = wayOut(process, *c)) return found;
    return nullptr;
}

TEST_F(Doors, LeadBackToTheTown) {
    auto& hub = *Services::main;
    for (auto& door : hub.rows().menus()) {
        if (!door.link && !door.open) continue;
        hub.showIndexPanel();
        door.link ? door.link() : door.open();
        rest(.7);
        auto away = [&] { return !hub.nowPanel() || hub.nowPanel()->name != "IndexPanel"; };
        constexpr int most = 4;
        for (int taps = 0; taps < most && away(); ++taps) {
            if (Button* exit = wayOut(process, process.root())) {
                exit->tap();
            } else { // windows without such a button close with any tap
                process.touches().press({});
                process.touches().release({});
            }
            rest(.7);
        }
        EXPECT_FALSE(away()) << "nothing leads back from " << door.name << door.button;
    }
    EXPECT_EQ(process.log.errors(), std::vector<std::string>());
}

TEST_F(Doors, CanAllBeOpenWhenASessionEnds) {
    const PanelList all = panelsHere(process);
    for (auto& row : all.rows()) {
        row.open();
        rest(.1);
    }
    process.scenes().load("Empty");
    rest(1);
    EXPECT_EQ(process.log.errors(), std::vector<std::string>());
}

} // namespace
