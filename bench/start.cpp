// How long players wait for the login screen, and what their computer does meanwhile, compared with a plain program
// that opens a window, loads the font and draws a text. Each is a process of its own, measured from its beginning.
#include "core/login/StartWatch.h"
#include "core/publisher/HostBridge.h"
#include "core/tools/GlobalTools.h"
#include "engine/draw/Canvas.h"
#include "engine/system/Files.h"
#include "engine/system/Preferences.h"
#include "engine/system/Window.h"
#include "game/Game.h"
#include "measure.h"
#include "practice/Practice.h"
#include <SDL2/SDL.h>
#include <SDL2/SDL_ttf.h>
#include <string>
#include <thread>

static constexpr const char* font = "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc";

static void ready(double work) { // milliseconds of this thread; whoever measures hears it at once
    std::printf("%f\n", work);
    std::fflush(stdout);
}

static void bare() {
    SDL_Init(SDL_INIT_VIDEO);
    TTF_Init();
    auto* window = SDL_CreateWindow("晨旗", 0, 0, 640, 1136, 0);
    auto* out = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
    if (!out) out = SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
    auto* text = TTF_RenderUTF8_Blended(TTF_OpenFontIndex(font, 21, 2), "晨旗", {255, 255, 255, 255});
    SDL_Rect at{100, 100, text->w, text->h};
    SDL_RenderCopy(out, SDL_CreateTextureFromSurface(out, text), nullptr, &at);
    SDL_RenderPresent(out);
    ready(processorTime());
}

static void game() {
    Practice practice({.designData = besideProgram("assets/cache")});
    Process process({.window = true});
    makeGame(process, practice.host());
    process.preferences().set(GlobalTools::Privacy2, "1"); // so that the game doesn't ask for consent
    GlobalTools::current().load(GlobalTools::EmptyStage);
    Window window(process);
    window.open("晨旗");
    auto& watch = *StartWatch::Instance();
    constexpr double patience = 30;
    while (watch.spent == 0 && process.real() < patience) { // gives the servers a little real time
        process.frame();
        process.picture().frame();
        std::this_thread::sleep_for(std::chrono::microseconds(500));
    }
    if (watch.spent > 0) return ready(watch.spent);
    for (auto& error : process.log.errors())
        std::fprintf(stderr, "%s\n", error.c_str());
}

struct Start {
    double work = 0, wait = 0; // milliseconds: of the main thread, and until the screen is there
};

static Start measured(const std::string& program, const std::string& what) {
    const auto begun = std::chrono::steady_clock::now();
    FILE* child = popen(("'" + program + "' " + what).c_str(), "r");
    Start start;
    const bool came = std::fscanf(child, "%lf", &start.work) == 1;
    start.wait = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begun).count();
    pclose(child);
    if (came) return start;
    std::printf("the start of the %s program ended without a screen\n", what.c_str());
    std::exit(1);
}

int main(int count, char** words) {
    if (count > 1) {
        std::string(words[1]) == "game" ? game() : bare();
        return 0;
    }
    constexpr double most = 500;
    std::array<double, 21> ratios{}, work{}, wait{};
    for (size_t i = 0; i < ratios.size(); ++i) {
        const Start start = measured(words[0], "game");
        work[i] = start.work;
        wait[i] = start.wait;
        ratios[i] = start.work / measured(words[0], "bare").work;
    }
    for (auto* all : {&ratios, &work, &wait})
        std::ranges::sort(*all);
    std::printf("%-32s %6.0f ms (%.0f to %.0f); may be %g: %s\n", "the start to the login screen", wait[10], wait[2],
        wait[18], most, wait[10] <= most ? "kept" : "MISSED");
    std::printf("%-32s %6.0f ms, %.2f times the bare program (%.2f to %.2f)\n", "its work", work[10], ratios[10],
        ratios[2], ratios[18]);
}
