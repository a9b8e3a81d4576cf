#include "engine/system/Window.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Screen.h"
#include "engine/paint/things.h"
#include "engine/sound/Sound.h"
#include "engine/widgets/Touches.h"
#include <SDL2/SDL.h>
#include <chrono>

static void showIcon(SDL_Window* window) {
    Picture p(64, 64);
    paintThing(p, {.kind = "flag", .mark = "", .hue = 35, .number = -1, .rest = ""}, 1);
    Pixels icon(p);
    auto* s = icon.surface();
    SDL_SetWindowIcon(window, s);
    SDL_FreeSurface(s);
}

std::string Window::open(const std::string& title) {
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1"); // lists the candidates; the field itself shows unfinished letters
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    constexpr const char* nowhere = "There is no display to open a window on";
    if (SDL_InitSubSystem(SDL_INIT_VIDEO)) return std::string(nowhere) + ": " + SDL_GetError();
    started_ = true;
    // SDL uses this driver if there is no display.
    if (!SDL_getenv("SDL_VIDEODRIVER") && !SDL_strcmp(SDL_GetCurrentVideoDriver(), "offscreen")) return nowhere;
    float w = float(process_.options.width), h = float(process_.options.height);
    if (SDL_Rect desk; SDL_GetDisplayUsableBounds(0, &desk) == 0) { // it must fit on the desktop, including its frame
        float by = std::min({1.f, float(desk.w) * .96f / w, float(desk.h) * .92f / h});
        w *= by;
        h *= by;
    }
    constexpr int place = SDL_WINDOWPOS_CENTERED;
    window_ =
        SDL_CreateWindow(title.c_str(), place, place, int(w), int(h), SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window_) return std::string("The window cannot be opened: ") + SDL_GetError();
    SDL_SetWindowMinimumSize(window_, 240, 240);
    showIcon(window_);
    SDL_StopTextInput();
    try {
        process_.picture().onto(std::make_unique<Screen>(window_));
    } catch (const std::runtime_error& e) {
        return e.what();
    }
    SDL_FlushEvent(SDL_WINDOWEVENT); // from creating it, which may take two attempts
    resized_ = true;
    return {};
}

Window::~Window() {
    if (window_) {
        process_.picture().onto(std::make_unique<Screen>(process_.options.width, process_.options.height));
        SDL_DestroyWindow(window_);
    }
    if (started_) SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::run() {
    using Clock = std::chrono::steady_clock;
    auto last = Clock::now();
    double owed = 0;   // time that has passed but was not played yet
    double before = 0; // what had passed when the finger went down: played once it is up, as it wasn't held then
    for (int still = 0; !process_.quitting;) {
        // If nothing moves, fewer frames are enough.
        double wait = Process::frameTime * (still > 60 ? 3 : 1) - owed;
        SDL_WaitEventTimeout(nullptr, std::max(0, int(std::ceil(wait * 1000))));
        for (SDL_Event e; SDL_PollEvent(&e); still = 0)
            take(e);
        auto now = Clock::now();
        owed += std::chrono::duration<double>(now - std::exchange(last, now)).count();
        if (down_ && process_.touches().pressed())
            before += std::exchange(owed, Process::frameTime) - Process::frameTime;
        if (!down_) owed += std::exchange(before, 0);
        owed = std::min(owed, .25); // after a long pause, the game continues where it was
        double whole = std::floor(owed / Process::frameTime) * Process::frameTime;
        if (whole <= 0) continue;
        process_.step(whole);
        owed -= whole;
        follow(process_.touches().focus());
        if (std::exchange(resized_, false)) process_.picture().resize();
        still = !hidden_ && process_.picture().frame() ? 0 : still + 1;
        tellSlow(std::chrono::duration<double>(Clock::now() - now).count());
    }
}

void Window::tellSlow(double frame) {
    constexpr double patience = .033;
    if (frame <= patience) return;
    Node* top = process_.touches().pageUnder({});
    process_.log.info("a frame took " + std::to_string(int(frame * 1000)) + " ms" + (top ? ": " + top->name : ""));
}

// --- what the player does ---

void Window::take(const SDL_Event& e) {
    switch (e.type) {
    case SDL_QUIT: process_.quitting = true; break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP: // touches arrive as the left button too
        if (e.button.button != SDL_BUTTON_LEFT) break;
        down_ = e.type == SDL_MOUSEBUTTONDOWN;
        down_ ? press(place(e.button.x, e.button.y)) : process_.touches().release(place(e.button.x, e.button.y));
        break;
    case SDL_MOUSEMOTION:
        if (e.motion.state & SDL_BUTTON_LMASK) process_.touches().drag(place(e.motion.x, e.motion.y));
        break;
    case SDL_MOUSEWHEEL: process_.touches().wheel(place(e.wheel.mouseX, e.wheel.mouseY), e.wheel.preciseY); break;
    case SDL_KEYDOWN: key(e.key); break;
    case SDL_TEXTINPUT: process_.touches().type(e.text.text); break;
    case SDL_TEXTEDITING:
        process_.touches().compose(e.edit.text, size_t(std::max(0, e.edit.start + e.edit.length)));
        break;
    case SDL_TEXTEDITING_EXT: // a longer text than SDL_TEXTEDITING can hold
        process_.touches().compose(e.editExt.text, size_t(std::max(0, e.editExt.start + e.editExt.length)));
        SDL_free(e.editExt.text);
        break;
    case SDL_RENDER_TARGETS_RESET:
    case SDL_RENDER_DEVICE_RESET: resized_ = true; break;
    case SDL_APP_DIDENTERBACKGROUND: hide(true); break;
    case SDL_APP_DIDENTERFOREGROUND: hide(false); break;
    case SDL_WINDOWEVENT: changed(e.window.event); break;
    default: break;
    }
}

// Ignores a press on a window that was not visible yet when the player decided to press.
void Window::press(Vec2 at) {
    auto& touches = process_.touches();
    Node* page = touches.pageUnder(at);
    !page || process_.picture().ready(*page) ? touches.press(at) : touches.ignore(at);
}

void Window::changed(int what) {
    switch (what) {
    case SDL_WINDOWEVENT_SIZE_CHANGED: resized_ = true; break;
    case SDL_WINDOWEVENT_EXPOSED: process_.picture().spoil(); break;
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_HIDDEN: hide(true); break;
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_SHOWN: hide(false); break;
    case SDL_WINDOWEVENT_FOCUS_LOST: process_.sound().stepBack(true); break;
    case SDL_WINDOWEVENT_FOCUS_GAINED: process_.sound().stepBack(false); break;
    default: break;
    }
}

void Window::key(const SDL_KeyboardEvent& e) {
    static constexpr std::pair<SDL_Keycode, Key> keys[] = {{SDLK_ESCAPE, Key::Back}, {SDLK_AC_BACK, Key::Back},
        {SDLK_AC_HOME, Key::Home}, {SDLK_HOME, Key::Home}, {SDLK_END, Key::Last}, {SDLK_RETURN, Key::Enter},
        {SDLK_KP_ENTER, Key::Enter}, {SDLK_BACKSPACE, Key::Erase}, {SDLK_DELETE, Key::Delete}, {SDLK_LEFT, Key::Left},
        {SDLK_RIGHT, Key::Right}};
    if (e.keysym.sym == SDLK_F1 && !e.repeat) process_.picture().names ^= true;
    bool typing = process_.touches().focus();
    if (typing && e.keysym.sym == SDLK_v && e.keysym.mod & (KMOD_CTRL | KMOD_GUI)) {
        char* text = SDL_GetClipboardText();
        process_.touches().type(text);
        return SDL_free(text);
    }
    if (typing && e.keysym.sym == SDLK_a && e.keysym.mod & (KMOD_CTRL | KMOD_GUI))
        return process_.touches().key(Key::All);
    for (auto [code, key] : keys)
        if (code == e.keysym.sym && (typing || !e.repeat))
            process_.touches().key(typing && code == SDLK_HOME ? Key::First : key);
}

void Window::follow(const Input* focus) {
    if (focus != typed_) SDL_ClearComposition(); // started for another field
    typed_ = focus;
    if (bool(focus) != bool(SDL_IsTextInputActive())) focus ? SDL_StartTextInput() : SDL_StopTextInput();
    if (!focus) return;
    const Node* caret = focus->node().find("~in/~caret");
    const Node& n = caret ? *caret : focus->node();
    Vec2 half = n.size * .5f, at = n.onCanvas(), dense = density();
    Vec2 from = process_.picture().pixel(at + Vec2{-half.x, half.y}),
         to = process_.picture().pixel(at + Vec2{half.x, -half.y});
    SDL_Rect r{int(from.x / dense.x), int(from.y / dense.y), int((to.x - from.x) / dense.x),
        int((to.y - from.y) / dense.y)};
    // The list of candidates is shown beside this area.
    if (!SDL_RectEquals(&r, &typing_)) SDL_SetTextInputRect(&r);
    typing_ = r;
}

void Window::hide(bool on) {
    if (std::exchange(hidden_, on) == on) return;
    if (on && std::exchange(down_, false)) process_.touches().ignore({}); // nobody tells when it is lifted
    process_.sound().sleep(on);
    for (auto all = process_.onBackground; auto& told : all)
        told(on);
}

Vec2 Window::density() const {
    int w = 1, h = 1, wide = 1, high = 1;
    SDL_GetWindowSize(window_, &w, &h);
    SDL_GetWindowSizeInPixels(window_, &wide, &high);
    return {float(wide) / float(std::max(1, w)), float(high) / float(std::max(1, h))};
}

Vec2 Window::place(int x, int y) const {
    Vec2 dense = density();
    return process_.picture().place({float(x) * dense.x, float(y) * dense.y});
}
