// The player's window: shows the canvas, passes touches, keys and typed text to the process, and runs its frames in
// time.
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
    std::string open(const std::string& title); // returns why there is no window, or ""
    void run();                                 // until process.quitting

private:
    void take(const SDL_Event& event);
    void press(Vec2 at);
    void tellSlow(double frame); // frame: its duration in seconds
    void changed(int what);
    void key(const SDL_KeyboardEvent& event);
    void follow(const Input* focus); // keyboard input is on only while an Input has the focus
    void hide(bool on);
    Vec2 density() const; // pixels for one unit of the window
    Vec2 place(int x, int y) const;

    Process& process_;
    SDL_Window* window_ = nullptr;
    const Input* typed_ = nullptr; // the last field that was typed into; only compared, never used
    SDL_Rect typing_{};
    bool started_ = false, hidden_ = false, resized_ = false;
    bool down_ = false; // the finger
};
