#include "core/publisher/HostBridge.h"
#include "core/tools/GlobalTools.h"
#include "engine/draw/Canvas.h"
#include "engine/flow/Audit.h"
#include "engine/sound/record.h"
#include "engine/system/Files.h"
#include "engine/system/Numbers.h"
#include "engine/system/Window.h"
#include "engine/tree/Scenes.h"
#include "game/Game.h"
#include "practice/Guide.h"
#include "practice/Practice.h"
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <optional>
#include <pwd.h>
#include <unistd.h>

namespace {

constexpr const char* help = R"(Dawnbanner (晨旗)

  ./run                  plays against the practice side
  ./run --new            forgets what was kept: consent, account, settings, roles with all they own
  ./run --pictures DIR   opens every panel by itself, leaves a picture of each and says what lacks a text or room
  ./run --sounds DIR     leaves each effect and a minute of each piece of music there, to be listened to
  ./run --only NAME      of those only the ones whose names begin so
  ./run --film N         of each N pictures more, a fifth of a second apart
  ./run --open NAME      goes to that panel by itself; then you play on, and nothing is kept. With --level the role on
                         the newest server goes there, otherwise a grown one
  ./run --size 640x1386  of the pictures, or of the window
  ./run --level N        the role on the newest server begins anew at this level, and no role is kept
  ./run --log            prints the log
  ./run --late SECONDS   every answer of the server waits that long
  ./run --away SECONDS   after that time the game server is away for ten seconds, and so on
  ./run --refuse COMMAND the server refuses it ("Role.logins"); like those below, may be given several times
  ./run --cut COMMAND    the connection ends instead of the answer, once; "Role.logins#2": of the second one
  ./run --silent COMMAND the same, but from there on the server says nothing
  ./run --lose COMMAND   only this answer gets lost
  ./run --null COMMAND   the answer is empty
  ./run --push FILE      the server sends the messages of this file after the login

In the window, F1 writes the names of all widgets beside them, and takes them away again.
)";

struct Options {
    PracticeOptions practice;
    std::string pictures, sounds, only, open; // open: name of a panel
    int width = 640, height = 1136, film = 0;
    bool fresh = false, log = false;
};

bool parse(int count, char** words, Options& o) {
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        auto value = [&] { // what stands behind the option; empty: nothing does
            const bool given = i + 1 < count && !std::string_view(words[i + 1]).starts_with("--");
            return std::string(given ? words[++i] : "");
        };
        auto text = [&](std::string& to) { return !(to = value()).empty(); };
        auto add = [&](std::vector<std::string>& to) { return !to.emplace_back(value()).empty(); };
        auto number = [&](auto& to) { return readNumber(value(), to) && to > 0; };
        auto size = [&] {
            return std::sscanf(value().c_str(), "%dx%d", &o.width, &o.height) == 2 && std::min(o.width, o.height) > 0 &&
                   std::max(o.width, o.height) <= 8192;
        };
        const bool good = word == "--new"        ? (o.fresh = true)
                          : word == "--log"      ? (o.log = true)
                          : word == "--pictures" ? text(o.pictures)
                          : word == "--sounds"   ? text(o.sounds)
                          : word == "--only"     ? text(o.only)
                          : word == "--open"     ? text(o.open)
                          : word == "--film"     ? number(o.film)
                          : word == "--size"     ? size()
                          : word == "--level"    ? number(o.practice.level)
                          : word == "--late"     ? number(o.practice.late)
                          : word == "--away"     ? number(o.practice.away)
                          : word == "--refuse"   ? add(o.practice.refuse)
                          : word == "--cut"      ? add(o.practice.cut)
                          : word == "--silent"   ? add(o.practice.silence)
                          : word == "--lose"     ? add(o.practice.lose)
                          : word == "--null"     ? add(o.practice.null)
                          : word == "--push"     ? add(o.practice.push)
                                                 : false;
        if (good) continue;
        if (word != "--help") std::fprintf(stderr, "\"%s\" is not understood.\n\n", word.c_str());
        return false;
    }
    return true;
}

std::string dataFolder() { // the folder where the desktop stores data of programs
    const char *data = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
    if (!home || !*home) {
        auto* me = getpwuid(getuid());
        home = me ? me->pw_dir : ".";
    }
    return data && *data ? std::string(data) + "/dawnbanner" : std::string(home) + "/.local/share/dawnbanner";
}

// Names and commands that come from outside must not steer the terminal.
std::string readable(std::string_view text) {
    std::string out;
    while (!text.empty()) {
        const char32_t c = takeChar(text);
        const bool steers = (c < ' ' && c != '\n' && c != '\t') || (c >= 0x7f && c < 0xa0);
        addChar(out, steers ? ' ' : c);
    }
    return out;
}

// Warnings and errors are always shown in the terminal, everything else only on request.
void show(Log& log, bool all) {
    auto tell = [all](const Log::Line& line) {
        constexpr const char* kinds[] = {"error: ", "warning: ", ""};
        if (all || line.kind != Log::Info)
            std::fprintf(stderr, "%s%s\n", kinds[line.kind], readable(line.text).c_str());
    };
    for (auto& line : log.recent())
        tell(line);
    log.listen(tell);
}

} // namespace

static bool takePictures(Process& process, Guide& guide, const std::string& folder, const std::string& only, int film) {
    for (int end : {SIGINT, SIGTERM})
        std::signal(end, SIG_DFL); // there is no window that could handle them
    process.chance.seed(1);        // the same people in the same places each time
    std::filesystem::create_directories(folder);
    bool found = false, saved = true;
    auto look = [&](const std::string& screen, Node& page) {
        found = true;
        for (auto& fault : audit(page))
            std::fprintf(stderr, "%s: %s\n", screen.c_str(), fault.c_str());
        process.picture().frame();
        saved &= process.picture().save(folder + "/" + screen + ".png");
        for (int i = 1; i <= film; ++i) {
            guide.rest(.2);
            process.picture().frame();
            saved &= process.picture().save(folder + "/" + screen + "-" + std::to_string(i) + ".png");
        }
    };
    auto wanted = [&](const std::string& screen) { return screen.starts_with(only); };
    const bool came = guide.showAround(look, wanted);
    if (!found) std::fprintf(stderr, "No panel is called %s…; \"--open ?\" tells which there are.\n", only.c_str());
    return came && found && saved;
}

constexpr int again = -1; // returned if the game must start again

static int play(Options& o) {
    bool takesPictures = !o.pictures.empty(), walks = takesPictures || !o.open.empty();
    std::string data = walks ? "" : dataFolder();
    o.practice.data = data;
    o.practice.designData = o.practice.assets + "/cache";
    if (!o.sounds.empty()) {
        Log log;
        show(log, o.log);
        return !recordSounds(Files(log, o.practice.assets, ""), log, o.sounds, o.only);
    }
    if (o.fresh && !Practice::forget(dataFolder()))
        throw std::runtime_error("it is open in another window, whose player would be forgotten. Close that first.");
    // For pictures it stands, so that a second set shows the same.
    o.practice.clock = takesPictures ? PracticeOptions().clock : 0;
    o.practice.chance = takesPictures ? 2 : 0; // with 2 the prayer of the faction is answered
    o.practice.guarded = true;
    Practice practice(o.practice);
    show(practice.log(), o.log);
    Process process({.assets = o.practice.assets,
        .data = data,
        .width = o.width,
        .height = o.height,
        .sound = !takesPictures,
        .window = !takesPictures,
        .forgets = o.practice.level > 0});
    show(process.log, o.log);
    makeGame(process, practice.host());
    GlobalTools::current().load(GlobalTools::EmptyStage);
    std::optional<Guide> guide;
    if (walks) guide.emplace(practice, process, o.practice.clock);
    if (takesPictures) return !takePictures(process, *guide, o.pictures, o.only, o.film);
    if (!o.open.empty()) {
        std::string trouble = guide->leaveAt(o.open, o.practice.level ? Guide::Newest : Guide::Grown);
        if (!trouble.empty()) std::fprintf(stderr, "%s\n", trouble.c_str());
        if (o.practice.late > 0) { // from here on, and only a socket is late
            auto& socket = process.one<GameSocket>();
            socket.open = openTcp;
            socket.Closed();
            socket.DialogBack(true);
        }
    }
    Window window(process);
    std::string trouble = window.open("晨旗");
    if (trouble.empty()) {
        window.run();
        return 0;
    }
    o.pictures = "pictures";
    if (!o.open.empty()) o.only = o.open;
    std::fprintf(stderr, "%s\nThe game opens its panels by itself and leaves pictures in %s/.\n", trouble.c_str(),
        o.pictures.c_str());
    return again;
}

int main(int count, char** words) {
    Options o;
    if (!parse(count, words, o)) {
        std::fputs(help, stdout);
        return std::string_view(words[1]) != "--help";
    }
    try {
        int end = play(o);
        return end == again ? play(o) : end;
    } catch (const std::exception& e) {
        std::fprintf(stderr, "The game cannot go on: %s\n", e.what());
        return 1;
    }
}
