// Opens every panel of the game, like "./run --pictures", and looks for problems that players would notice.
#include "game/Panels.h"
#include "Shares.h"
#include "core/publisher/HostBridge.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "engine/draw/Art.h"
#include "engine/draw/Canvas.h"
#include "engine/flow/Audit.h"
#include "engine/flow/FlowRoles.h"
#include "engine/system/Files.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Touches.h"
#include "game/Game.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "practice/Guide.h"
#include "practice/Practice.h"
#include <filesystem>
#include <fstream>
#include <mutex>
#include <regex>
#include <set>
#include <thread>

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

struct Walk : Findings {
    std::mutex lock;
    std::vector<std::string> errors; // log errors since the last check
    Practice practice;
    Process process;

    // Drawn at half the size, which still finds everything that can't be drawn.
    explicit Walk(int height, const std::function<bool(const std::string& screen)>& wanted)
        : practice({.designData = besideProgram("assets/cache")}), process({.width = 320, .height = height / 2}) {
        process.chance.seed(1);
        for (Log* log : {&process.log, &practice.log()})
            log->listen([this](const Log::Line& line) {
                std::lock_guard guard(lock);
                if (line.kind == Log::Error) errors.push_back(line.text);
            });
        makeGame(process, practice.host());
        process.one<GameSocket>().open = [this](const std::string& host, int port, std::shared_ptr<Wire::User> user) {
            return std::make_unique<Meter>(openTcp(host, port, std::move(user)), process);
        };
        process.scenes().load("Empty");
        if (!showAround(
                process, [this](const std::string& screen, Node& page) { look(screen, page); }, wanted))
            faults["a screen did not come"];
        newErrors("the end");
    }
    void look(const std::string& screen, Node& page) {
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
        std::lock_guard guard(lock);
        for (auto& e : std::exchange(errors, {}))
            faults.emplace("in the log: " + e, where);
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
void walk(int height, size_t number, size_t of, FILE* out) {
    auto mine = [=](const std::string& screen) {
        return std::hash<std::string>()(screen.substr(0, screen.find('.'))) % of == number;
    };
    Walk walk(height, mine);
    for (auto& [fault, screen] : walk.faults)
        fprintf(out, "%s\t%s\n", screen.c_str(), std::regex_replace(fault, std::regex("\n"), " ").c_str());
    for (auto& kind : walk.seen)
        fprintf(out, "%s\n", kind.c_str());
}

TEST(Panels, AreInOrder) {
    constexpr size_t parts = 4;
    Findings all;
    for (auto& said :
        inShares(2 * parts, [&](size_t i, FILE*out) { walk(heights[i / parts], i % parts, parts, out); })) {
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

// A session in the town, with the settings open.
struct InTown : testing::Test {
    Practice practice{{.designData = besideProgram("assets/cache")}};
    Process process{{.width = 320, .height = 568}};
    void SetUp() override {
        makeGame(process, practice.host());
        process.scenes().load("Empty");
        ASSERT_EQ(guideTo(process, "SettingPanel"), "");
    }
};
struct Guide : InTown {};
struct Links : InTown {};
struct Doors : InTown {};

TEST_F(Guide, OpensOnePanelAndLeavesItToThePlayer) {
    EXPECT_TRUE(process.tap("Index/panels/SettingPanel/smallCloseBtn"));
}

// A newcomer has no faction, no order and no country, and an empty bag.
TEST(Newcomer, StaysInTheTownWhenAPanelNeedsMore) {
    Practice practice{{.designData = besideProgram("assets/cache"), .level = 12}};
    Process process{{.width = 320, .height = 568}};
    makeGame(process, practice.host());
    process.scenes().load("Empty");
    EXPECT_EQ(guideTo(process, "LandWarChoicePanel", Who::Newest),
        "This role can't open LandWarChoicePanel: 请先加入一个骑士团");
    EXPECT_EQ(Services::main->nowPanel()->name, "IndexPanel");
    const std::vector<Ref<Node>> town(process.pages().begin(), process.pages().end());
    const PanelList all = panelsHere(process);
    for (auto& row : all.rows()) { // none ends the program
        process.call({&process.root(), row.open});
        process.step(1.1);
        closePanels(process, town);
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

TEST_F(Links, LeadSomewhere) {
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
    auto rest = [&] {
        constexpr int patience = 500;
        for (int i = 0; i < patience && process.one<GameSocket>().asking(); ++i) {
            process.frame();
            std::this_thread::sleep_for(std::chrono::milliseconds(4));
        }
        process.step(.6);
    };
    for (auto& door : hub.rows().menus()) {
        if (!door.link && !door.open) continue;
        hub.showIndexPanel();
        door.link ? door.link() : door.open();
        rest();
        auto away = [&] { return !hub.nowPanel() || hub.nowPanel()->name != "IndexPanel"; };
        constexpr int most = 4;
        for (int taps = 0; taps < most && away(); ++taps) {
            if (Button* exit = wayOut(process, process.root())) {
                exit->tap();
            } else { // windows without such a button close with any tap
                process.touches().press({});
                process.touches().release({});
            }
            rest();
        }
        EXPECT_FALSE(away()) << "nothing leads back from " << door.name << door.button;
    }
    EXPECT_EQ(process.log.errors(), std::vector<std::string>());
}

TEST_F(Guide, ASessionCanEndWithAllPanelsOpen) {
    const PanelList all = panelsHere(process);
    for (auto& row : all.rows()) {
        row.open();
        process.step(.1);
    }
    process.scenes().load("Empty");
    process.step(1);
    EXPECT_EQ(process.log.errors(), std::vector<std::string>());
}

} // namespace
