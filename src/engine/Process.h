// The one object that holds everything of a running program: the tree, clocks, timers, motions, texts, layouts and the
// services of the machine. Each test makes a new one.
#pragma once
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/tree/Motion.h"
#include <functional>
#include <string>
#include <typeinfo>
#include <vector>

class Art;
class Canvas;
class Files;
class Fonts;
class Http;
class Layouts;
class Preferences;
class Scenes;
class Sound;
class Timers;
class Touches;

struct ProcessOptions {
    std::string assets;                 // folder, only read; empty: the one beside the program
    std::string data;                   // folder for what is saved; empty: everything stays in memory
    int width = 640, height = 1136;     // size of the window, or of the pictures if there is none
    bool sound = false, window = false; // window: open a window on the screen
    bool forgets = false;               // saved data is read but never changed
};

class Process {
public:
    static constexpr Vec2 canvas{640, 1136}; // this part is always visible
    static constexpr double frameTime = 1. / 60;

    explicit Process(ProcessOptions options = {});
    ~Process();
    Process(const Process&) = delete;
    static Process& current() { return *current_; } // there is never more than one
    static bool exists() { return current_; }
    const ProcessOptions options;

    Node& root() { return *root_; }
    template <class T> T& one() { // the only T, made on first use; it outlives scenes
        T* known = found<T>();
        return known ? *known : named(services_->child("").template add<T>());
    }
    template <class T> T* found() const { // the only T, or null if it was never made
        return static_cast<T*>(service(typeid(T), [](Component& c) -> void* { return dynamic_cast<T*>(&c); }));
    }

    // step() runs as many whole frames as fit into the time; the rest is added to the next step.
    void step(double seconds);
    void frame();
    double scaled() const { return scaled_; } // seconds since the start, multiplied by the time scale
    double real() const { return real_; }
    float timeScale = 1;                     // 0 to 3
    bool quitting = false;                   // main's loop ends after this frame
    std::vector<Handler<bool>> onBackground; // true: the program is no longer visible; false: it is visible again

    void after(float delay, Handler<> what, float every = 0);
    void cancel(const Handler<>& what);
    void cancelAll(const Living* owner);

    Tween& tween(Node& node, Motion kind, Amount from, Amount to, float length, float delay = 0);
    // From the current value. If it takes no time, the new one is set at once.
    Tween& tweenTo(Node& node, Motion kind, Amount to, float length, float delay = 0);
    Tween* tweenOf(const Node& node, Motion kind) const; // also returns a tween that has ended
    bool comesIn(const Node& page) const;                // it, or a child of it, is still moving to its place

    // Returns the text for a key like "Class.member", or an empty one.
    std::function<std::string(std::string_view key)> texts = [](std::string_view) { return std::string(); };
    std::function<void(const std::string& text)> toast = [](const std::string&) {}; // shows the player a message

    Clock clock;
    Chance chance;
    Log log;
    Art& art() { return *art_; }
    Fonts& fonts() { return *fonts_; }
    Layouts& layouts() { return *layouts_; }
    Preferences& preferences() { return *preferences_; }
    Files& files() { return *files_; }
    Http& http() { return *http_; }
    Sound& sound() { return *sound_; }
    Scenes& scenes() { return *scenes_; }
    Touches& touches() { return *touches_; } // the finger, keys and typed text, from the window or a test
    Canvas& picture();                       // draws the tree; made on first use

    Vec2 canvasSize() const { return root_->size; } // higher or wider than 640 x 1136 if the window has another shape
    void fitCanvas(int width, int height);          // makes the canvas fit a window of this size

    // Calls the handler and logs what it throws, so that everything else goes on.
    void call(const Handler<>& what);
    void failed(const std::string& where); // logs the current exception; only inside a catch block

    void touch() { touched_ = true; }        // the next arrange() must lay out the tree again
    void arrange();                          // lays out what was touched since the last call
    const std::vector<Node*>& pages() const; // visible pages, the lowest first

    // Taps like a finger, after scrolling lists to the node. False if it is hidden, disabled or covered.
    bool tap(std::string_view path);
    void keep(std::shared_ptr<void> gone) { kept_.push_back(std::move(gone)); } // kept until the end of the frame

private:
    friend class Component;
    friend class Node;
    void* service(const std::type_info& type, void* (*as)(Component&)) const;
    template <class T> static T& named(T& made) {
        made.node().name = made.node().kind;
        return made;
    }
    void updating(Component& c);
    void start();
    void runMotions(double scaled, double real);
    void bury();

    inline static Process* current_ = nullptr;
    double scaled_ = 0, real_ = 0, rest_ = 0;
    std::unique_ptr<Timers> timers_;
    std::vector<std::pair<Ref<Node>, Tween*>> tweens_;
    std::vector<Ref<Component>> starting_;
    std::vector<Component*> updating_[2]; // components with an onUpdate: services, then all others
    struct Service {
        const std::type_info* type;
        void* part;
        Ref<Component> alive;
    };
    mutable std::vector<Service> known_;
    std::vector<Ref<Node>> dying_;
    std::vector<std::unique_ptr<Node>> graves_;
    std::vector<std::shared_ptr<void>> kept_;
    mutable std::vector<Node*> pages_;
    mutable std::vector<int> depths_; // of each page in pages_
    int building_ = 0;
    bool touched_ = true, arranging_ = false;
    unsigned arranged_ = 0; // number of layouts so far

    std::unique_ptr<Files> files_;
    std::unique_ptr<Preferences> preferences_;
    std::unique_ptr<Http> http_;
    std::unique_ptr<Sound> sound_;
    std::unique_ptr<Art> art_;
    std::unique_ptr<Fonts> fonts_;
    std::unique_ptr<Layouts> layouts_;
    std::unique_ptr<Canvas> picture_;
    std::unique_ptr<Touches> touches_;
    std::unique_ptr<Scenes> scenes_;
    std::unique_ptr<Node> root_;
    Node* services_ = nullptr;
};
