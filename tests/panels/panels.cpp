// Opens every panel of the game as "./run --pictures" does, and looks for what a player would stumble over.
#include "game/Panels.h"
#include "core/publisher/HostBridge.h"
#include "engine/draw/Canvas.h"
#include "engine/flow/Audit.h"
#include "engine/system/Files.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Widgets.h"
#include "game/Game.h"
#include "practice/Guide.h"
#include "practice/Practice.h"
#include <filesystem>
#include <fstream>
#include <mutex>
#include <regex>
#include <set>

namespace {

struct Walk {
    std::set<std::string> seen;                // classes
    std::map<std::string, std::string> faults; // and where each was first seen
    std::mutex lock;
    std::vector<std::string> errors; // in the logs, since they were last looked at
    Practice practice;
    Process process;

    // Drawn at half the size: what cannot be drawn is told all the same.
    explicit Walk(int height)
        : practice({.designData = besideProgram("assets/cache"), .haste = 10}),
          process({.width = 320, .height = height / 2}) {
        process.chance.seed(1);
        for (Log* log : {&process.log, &practice.log()})
            log->listen([this](const Log::Line& line) {
                std::lock_guard guard(lock);
                if (line.kind == Log::Error) errors.push_back(line.text);
            });
        makeGame(process, practice.host());
        process.scenes().load("Empty");
        if (!guide(process, [this](const std::string& screen, Node& page) { look(screen, page); }))
            faults["a screen did not come"];
        newErrors("the end");
    }
    void look(const std::string& screen, Node& page) {
        process.picture().frame();
        for (auto& fault : audit(page))
            faults.emplace(fault, screen);
        read(process.root(), screen);
        newErrors(screen);
    }
    void newErrors(const std::string& where) {
        std::lock_guard guard(lock);
        for (auto& e : std::exchange(errors, {}))
            faults.emplace("in the log: " + e, where);
    }
    void read(Node& n, const std::string& screen) {
        if (!n.live()) return;
        seen.insert(n.kind);
        if (auto* label = n.get<Label>())
            if (std::string key = keyIn(label->plainText()); !key.empty())
                faults.emplace("there is no text " + key, screen);
        for (auto& c : n.children())
            read(*c, screen);
    }
    static std::string keyIn(std::string_view text) { // "Class.field" is what shows where a text is missing
        static constexpr std::string_view letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_.";
        while (!text.empty()) {
            text.remove_prefix(std::min(text.find_first_of(letters), text.size()));
            std::string_view word = text.substr(0, text.find_first_not_of(letters));
            size_t dot = word.find('.');
            if (dot < word.size() - 1 && std::isupper(word[0]) && std::isalpha(word[dot + 1])) return std::string(word);
            text.remove_prefix(word.size());
        }
        return "";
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

struct Panels : testing::TestWithParam<int> {};

TEST_P(Panels, AreInOrder) {
    Walk walk(GetParam());
    for (auto& [fault, screen] : walk.faults)
        ADD_FAILURE() << screen << ": " << fault;
    for (auto& name : panelClasses())
        EXPECT_TRUE(walk.seen.contains(name))
            << name << " was never seen: its feature's part of the hub lists it in panels()";
}
INSTANTIATE_TEST_SUITE_P(Windows, Panels, testing::Values(1136, 1386));

TEST(Guide, OpensOnePanelAndLeavesItToThePlayer) {
    Practice practice({.designData = besideProgram("assets/cache"), .haste = 10});
    Process process({.width = 320, .height = 568});
    makeGame(process, practice.host());
    process.scenes().load("Empty");
    EXPECT_EQ(guideTo(process, "SettingPanel"), "");
    EXPECT_TRUE(process.tap("Index/panels/SettingPanel/smallCloseBtn"));
}

TEST(Guide, ASessionCanEndWithAllPanelsOpen) {
    Practice practice({.designData = besideProgram("assets/cache"), .haste = 10});
    Process process({.width = 320, .height = 568});
    makeGame(process, practice.host());
    process.scenes().load("Empty");
    EXPECT_EQ(guideTo(process, "SettingPanel"), "");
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
