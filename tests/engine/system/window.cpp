// The window passes the player's input to the right place, whatever its shape.
#include "engine/system/Window.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/widgets/Touches.h"
#include <SDL2/SDL.h>
#include <chrono>
#include <gtest/gtest.h>
#include <thread>

namespace {

struct Watch : Component {
    std::string seen;
    void tapped() { seen += "tap "; }
    void away(bool on) { seen += on ? "away " : "back "; }
    void onUpdate() override {
        if (process().touches().wentDown(Key::Back)) seen += "escape ";
    }
};

void happen(auto fill) {
    SDL_Event e{};
    fill(e);
    SDL_PushEvent(&e);
}

void touch(Uint32 type, int x, int y) {
    happen([&](SDL_Event& e) {
        e.type = type;
        e.button.button = SDL_BUTTON_LEFT;
        e.button.x = x;
        e.button.y = y;
    });
}

void click(int x, int y) {
    touch(SDL_MOUSEBUTTONDOWN, x, y);
    touch(SDL_MOUSEBUTTONUP, x, y);
}

TEST(Window, BringsWhatThePlayerDoes) {
    SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
    Process p({.width = 800, .height = 568}); // the canvas has half the size and is centred
    Window window(p);
    ASSERT_EQ(window.open("test"), "");
    auto& watch = p.root().child("watch").add<Watch>();
    p.onBackground.push_back({&watch, &Watch::away});
    Node &button = p.root().child("b"), &field = p.root().child("f");
    button.size = field.size = {60, 40};
    button.moveTo({-200, 100});
    field.moveTo({200, -100});
    button.add<Button>().onClick = {&watch, &Watch::tapped};
    auto& input = field.add<Input>();
    p.frame();
    click(300, 234);
    click(320, 250);
    click(500, 334);
    for (Uint8 w : {SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED})
        happen([&](SDL_Event& e) {
            e.type = SDL_WINDOWEVENT;
            e.window.event = w;
        });
    happen([](SDL_Event& e) {
        e.type = SDL_TEXTINPUT;
        SDL_strlcpy(e.text.text, "骑士ab", sizeof e.text.text);
    });
    for (SDL_Keycode k : {SDLK_HOME, SDLK_DELETE, SDLK_ESCAPE, SDLK_ESCAPE})
        happen([&](SDL_Event& e) {
            e.type = SDL_KEYDOWN;
            e.key.keysym.sym = k;
        });
    p.after(.05f, {&watch, [] { happen([](SDL_Event& e) { e.type = SDL_QUIT; }); }});
    window.run();
    EXPECT_EQ(watch.seen, "tap away back escape ");
    EXPECT_EQ(input.text(), "士ab");
}

TEST(Window, NoFingerMeetsAWindowThatHasJustComeByItself) {
    SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
    Process p({.window = true});
    Window window(p);
    ASSERT_EQ(window.open("test"), "");
    auto& watch = p.root().child("watch").add<Watch>();
    struct NoticePanel : Component {
        Field<Button> okBtn{this, "okBtn"};
    };
    p.after(.1f, {&watch, [&] {
                      auto& notice = p.root().child("").add<NoticePanel>();
                      notice.okBtn->onClick = {&watch, &Watch::tapped};
                  }});
    auto tapAfter = [&](float seconds) {
        p.after(seconds, {&watch, [&] {
                              p.arrange();
                              Vec2 at = p.picture().pixel(p.root().find("NoticePanel/okBtn")->onCanvas());
                              click(int(at.x), int(at.y));
                          }});
    };
    tapAfter(.15f);
    tapAfter(1.2f);
    p.after(1.4f, {&watch, [] { happen([](SDL_Event& e) { e.type = SDL_QUIT; }); }});
    window.run();
    EXPECT_EQ(watch.seen, "tap ");
}

TEST(Window, ALongFrameIsNoHeldFinger) {
    SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
    Process p({.width = 400, .height = 400});
    Window window(p);
    ASSERT_EQ(window.open("test"), "");
    auto& watch = p.root().child("watch").add<Watch>();
    auto& cake = p.root().child("cake").add<Button>();
    cake.node().size = {60, 40};
    double since = 0, ahead = 1; // how much more time the game has played than has passed, while the finger was down
    cake.onHold = {&watch, [&](bool on) {
                       const std::chrono::duration<double> now = std::chrono::steady_clock::now().time_since_epoch();
                       const double lead = p.real() - now.count();
                       on ? since = lead : ahead = lead - since;
                   }};
    std::jthread finger;
    auto tap = [&] {
        auto wait = [](int ms) { std::this_thread::sleep_for(std::chrono::milliseconds(ms)); };
        wait(250); // a long frame
        touch(SDL_MOUSEBUTTONDOWN, 200, 200);
        finger = std::jthread([wait] {
            wait(60);
            touch(SDL_MOUSEBUTTONUP, 200, 200);
        });
    };
    p.after(.1f, {&watch, tap});
    p.after(.6f, {&watch, [&] { p.quitting = true; }});
    window.run();
    EXPECT_LT(ahead, .1);
}

TEST(Window, NoFingerHoldsWhatIsHidden) {
    SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
    Process p({.width = 400, .height = 400});
    Window window(p);
    ASSERT_EQ(window.open("test"), "");
    auto& watch = p.root().child("watch").add<Watch>();
    auto& cake = p.root().child("cake").add<Button>();
    cake.node().size = {60, 40};
    cake.onHold = {&watch, [&](bool on) { watch.seen += on ? "bites " : "rests "; }};
    touch(SDL_MOUSEBUTTONDOWN, 200, 200);
    happen([](SDL_Event& e) {
        e.type = SDL_WINDOWEVENT;
        e.window.event = SDL_WINDOWEVENT_MINIMIZED;
    });
    p.after(.05f, {&watch, [&] { p.quitting = true; }});
    window.run();
    EXPECT_EQ(watch.seen, "bites rests ");
}

TEST(Window, ShowsUnfinishedLettersInTheField) {
    SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
    Process p;
    Window window(p);
    ASSERT_EQ(window.open("test"), "");
    struct NamePanel : Component {
        Field<Input> nameInput{this, "nameInput"};
    };
    auto& name = *p.root().child("NamePanel").add<NamePanel>().nameInput;
    name.set("ab");
    p.tap("NamePanel/nameInput");
    p.touches().key(Key::Left);
    auto after = [&](Uint32 type, const char* letters, int caret) {
        happen([&](SDL_Event& e) {
            e.type = type;
            SDL_strlcpy(type == SDL_TEXTINPUT ? e.text.text : e.edit.text, letters, sizeof e.text.text);
            if (type == SDL_TEXTEDITING) e.edit.start = caret;
        });
        p.quitting = false;
        p.after(.05f, {&name, [&] { p.quitting = true; }});
        window.run();
        p.arrange();
        return name.node().find("~in/~text")->get<Label>()->text();
    };
    auto caret = [&] { return name.node().find("~in/~caret")->rest().x; };
    EXPECT_EQ(after(SDL_TEXTEDITING, "ni", 0), "a[u]ni[/u]b");
    float start = caret();
    EXPECT_EQ(after(SDL_TEXTEDITING, "你h", 2), "a[u]你h[/u]b");
    EXPECT_GT(caret(), start + 20);
    p.touches().key(Key::Erase); // removes one of the unfinished letters
    EXPECT_EQ(name.text(), "ab");
    EXPECT_EQ(after(SDL_TEXTINPUT, "你好", 0), "a你好b");
    after(SDL_TEXTEDITING, "ni", 2);
    p.touches().press({0, 500}); // drops the unfinished letters
    p.arrange();
    EXPECT_EQ(name.node().find("~in/~text")->get<Label>()->text(), "a你好b");
}

TEST(Window, SaysWhyThereIsNone) {
    SDL_setenv("SDL_VIDEODRIVER", "none", 1);
    Process p;
    Window window(p);
    EXPECT_NE(window.open("test").find("no display"), std::string::npos);
    EXPECT_TRUE(p.picture().frame()); // pictures can still be taken
    SDL_setenv("SDL_VIDEODRIVER", "dummy", 1);
}

} // namespace
