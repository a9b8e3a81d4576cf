// The cost of the game's start up to the login screen, compared with a plain program that opens a window, loads the
// font and draws a text. Each is a process of its own, measured from its beginning; waiting does not count.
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

static double threadTime() {
    timespec t{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &t);
    return double(t.tv_sec) * 1e3 + double(t.tv_nsec) / 1e6;
}

static double bare() {
    SDL_Init(SDL_INIT_VIDEO);
    TTF_Init();
    auto* window = SDL_CreateWindow("晨旗", 0, 0, 640, 1136, 0);
    auto* out = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
    if (!out) out = SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
    auto* text = TTF_RenderUTF8_Blended(TTF_OpenFontIndex(font, 21, 2), "晨旗", {255, 255, 255, 255});
    SDL_Rect at{100, 100, text->w, text->h};
    SDL_RenderCopy(out, SDL_CreateTextureFromSurface(out, text), nullptr, &at);
    SDL_RenderPresent(out);
    return threadTime();
}

static double game() {
    std::string assets = besideProgram("assets");
    Practice practice({.assets = assets, .designData = assets + "/cache"});
    Process process({.assets = assets, .window = true});
    makeGame(process, practice.host());
    process.preferences().set(GlobalTools::Privacy2, "1"); // so that the game doesn't ask for consent
    GlobalTools::current().load(GlobalTools::EmptyStage);
    Window window(process);
    window.open("晨旗");
    auto& watch = *StartWatch::Instance();
    while (watch.spent == 0) { // gives the servers a little real time
        process.frame();
        process.picture().frame();
        std::this_thread::sleep_for(std::chrono::microseconds(500));
    }
    return watch.spent;
}

static double measured(const std::string& program, const std::string& what) {
    FILE* child = popen((program + " " + what).c_str(), "r");
    double time = 0;
    if (std::fscanf(child, "%lf", &time) != 1) std::puts("the program did not answer");
    pclose(child);
    return time;
}

int main(int count, char** words) {
    if (count > 1) {
        std::printf("%f\n", std::string(words[1]) == "game" ? game() : bare());
        return 0;
    }
    std::array<double, 21> ratios{}, times{};
    for (size_t i = 0; i < ratios.size(); ++i) {
        times[i] = measured(words[0], "game");
        ratios[i] = times[i] / measured(words[0], "bare");
    }
    std::ranges::sort(ratios);
    std::ranges::sort(times);
    std::printf("%-32s %6.2f times the bare program (%.2f to %.2f), %.0f ms; may be 2: %s\n",
        "the start to the login screen", ratios[10], ratios[2], ratios[18], times[10],
        ratios[10] <= 2 ? "kept" : "MISSED");
}
