#include "practice/Guide.h"
#include "engine/Canvas.h"
#include "engine/Touches.h"
#include <chrono>
#include <filesystem>
#include <thread>

static Node* seek(Node& n, std::string_view path) {
    if (!n.live()) return nullptr;
    if (Node* found = n.find(path); found && found->live()) return found;
    for (auto& c : n.children())
        if (Node* found = seek(*c, path)) return found;
    return nullptr;
}

// The servers outside need real time, so a frame takes what it takes in the game.
static void pass(Process& process, double seconds) {
    for (double t = 0; t < seconds; t += Process::frameTime) {
        process.frame();
        std::this_thread::sleep_for(std::chrono::duration<double>(Process::frameTime));
    }
}

static Node* await(Process& process, const std::string& path) {
    constexpr double patience = 20;
    for (double t = 0; t < patience; t += .1) {
        if (Node* n = seek(process.root(), path)) return n;
        pass(process, .1);
    }
    process.log.error("no " + path + " came");
    return nullptr;
}

static void press(Process& process, Node& n) {
    Vec2 at = n.onCanvas();
    process.touches().press(at);
    pass(process, .1);
    process.touches().release(at);
}

bool guide(Process& process, const std::vector<GuideStep>& way, const std::string& folder) {
    std::filesystem::create_directories(folder);
    for (auto& step : way) {
        if (!await(process, step.shows)) return false;
        pass(process, .6); // what comes in has come to rest
        process.picture().frame();
        if (!process.picture().save(folder + "/" + step.picture + ".png")) return false;
        if (step.tap.empty()) continue;
        Node* button = await(process, step.tap);
        if (!button) return false;
        press(process, *button);
    }
    return true;
}
