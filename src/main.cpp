#include "core/GlobalTools.h"
#include "core/HostBridge.h"
#include "engine/Scenes.h"
#include "engine/Window.h"
#include "game/Game.h"
#include "practice/Guide.h"
#include "practice/Practice.h"
#include <cstdio>
#include <cstdlib>
#include <filesystem>

namespace {

constexpr const char* help = R"(Dawnbanner (晨旗)

  ./run                  plays against the practice side
  ./run --new            forgets what was kept: consent, account, settings
  ./run --pictures DIR   walks the screens by itself and leaves a picture of each
  ./run --late SECONDS   every answer of the server waits that long
  ./run --away SECONDS   after that time the game server is away for ten seconds, and so on
  ./run --refuse COMMAND the server refuses it ("Role.logins"); may be given several times
  ./run --push FILE      the server sends the messages of this file after the login
  ./run --log            prints the log
)";

struct Options {
    PracticeOptions practice;
    std::string pictures;
    bool fresh = false, log = false;
};

bool parse(int count, char** words, Options& o) {
    for (int i = 1; i < count; ++i) {
        std::string word = words[i];
        auto value = [&]() -> std::string { return ++i < count ? words[i] : ""; };
        if (word == "--new")
            o.fresh = true;
        else if (word == "--pictures")
            o.pictures = value();
        else if (word == "--late")
            o.practice.late = std::atof(value().c_str());
        else if (word == "--away")
            o.practice.away = std::atof(value().c_str());
        else if (word == "--refuse")
            o.practice.refuse.push_back(value());
        else if (word == "--push")
            o.practice.push.push_back(value());
        else if (word == "--log")
            o.log = o.practice.log = true;
        else
            return false;
    }
    return true;
}

std::string dataFolder() { // where the desktop keeps what programs remember
    const char *data = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
    return data && *data ? std::string(data) + "/dawnbanner" : std::string(home ? home : ".") + "/.local/share/dawnbanner";
}

} // namespace

// The road of a newcomer.
static const std::vector<GuideStep> road = {
    {"rulesAgreeBtn", "01-privacy", "rulesAgreeBtn"},
    {"rulesAgreeBtn", "02-agreement", "rulesAgreeBtn"},
    {"PreLoading/bar", "03-loading", ""},
    {"ServerSelectPanel/enterBtn", "04-login", ""},
    {"NoticePanel/view", "05-notices", "NoticePanel/closeBtn"},
    {"ServerSelectPanel/enterBtn", "06-server", "ServerSelectPanel/selectBtn"},
    {"ServerListPanel/allList", "07-servers", "ServerListPanel/closeBtn"},
    {"ServerSelectPanel/enterBtn", "08-ready", "ServerSelectPanel/enterBtn"},
    {"CreatePanel/Container", "09-role", "heroBtn4"},
    {"CreatePanel/Container", "10-knight", "goBtn"},
    {"IndexPanel", "11-town", "IndexPanel/challengeBtn"},
    {"IndexPanel/bottomMask", "12-fights", "signBtn"},
    {"AwardGivePanel/title", "13-gift", "AwardGivePanel/black"},
    {"LevelUpPanel", "14-level", "LevelUpPanel/ok"},
    {"FightUpPanel", "15-power", ""},
};

int main(int count, char** words) {
    Options o;
    if (!parse(count, words, o)) return std::fputs(help, stdout), count > 1 && std::string(words[1]) != "--help";
    std::string program = std::filesystem::canonical("/proc/self/exe").parent_path(), data = o.pictures.empty() ? dataFolder() : "";
    o.practice.assets = program + "/assets", o.practice.data = data;
    o.practice.designData = o.practice.assets + "/cache";
    if (o.fresh) std::filesystem::remove_all(dataFolder());
    Practice practice(o.practice);
    Process process({.assets = o.practice.assets, .data = data, .sound = o.pictures.empty(), .window = o.pictures.empty()});
    process.log.print = o.log;
    makeGame(process, practice.host());
    GlobalTools::now().load(GlobalTools::EmptyStage);
    if (o.pictures.empty()) {
        Window window(process);
        std::string trouble = window.open("晨旗");
        if (trouble.empty()) return window.run(), 0;
        o.pictures = "pictures";
        std::printf(
            "There is no display (%s). The game walks its screens by itself and leaves pictures in %s/.\n", trouble.c_str(), o.pictures.c_str());
    }
    bool good = guide(process, road, o.pictures);
    for (auto& e : process.log.errors()) std::fprintf(stderr, "%s\n", e.c_str());
    return !good;
}
