// The window that the player sees: shows the canvas, brings fingers, keys and typed text to the process, and keeps
// its time.
#pragma once
#include "engine/tree/Base.h"
#include <SDL2/SDL_events.h>
#include <string>

class Input;
class Process;

class Window {
public:
    explicit Window(Process& process) : process_(process) {}
    ~Window();
    std::string open(const std::string& title); // empty: all is well; else why there is no window
    void run();                                 // until the process is quitting

private:
    void take(const SDL_Event& event);
    void press(Vec2 at);
    void tellSlow(double frame); // how many seconds it took
    void changed(int what);
    void key(const SDL_KeyboardEvent& event);
    void follow(const Input* focus); // typing is switched on while an input waits for it
    void hide(bool on);
    Vec2 density() const; // pixels for one point of the window
    Vec2 place(int x, int y) const;

    Process& process_;
    SDL_Window* window_ = nullptr;
    const Input* typed_ = nullptr; // the field that was typed into last; to compare only
    SDL_Rect typing_{};
    bool started_ = false, hidden_ = false, resized_ = false;
};
