#include "core/GlobalTools.h"
#include "core/HostBridge.h"
#include "engine/Canvas.h"
#include "engine/Files.h"
#include "engine/Scenes.h"
#include "game/Game.h"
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

int main(int count, char** words) {
    Options o;
    if (!parse(count, words, o)) return std::fputs(help, stdout), count > 1 && std::string(words[1]) != "--help";
    std::string assets = std::filesystem::canonical("/proc/self/exe").parent_path() / "assets";
    o.practice.assets = assets;
    o.practice.data = dataFolder();
    o.practice.designData = assets + "/cache";
    if (o.fresh) std::filesystem::remove_all(dataFolder());
    Practice practice(o.practice);
    Process process({.assets = assets, .data = dataFolder(), .sound = true, .window = true});
    process.log.print = o.log;
    makeGame(process, practice.host());
    process.scenes().load(GlobalTools::EmptyStage);
}
