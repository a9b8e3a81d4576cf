// The one object on which everything of a running program hangs: the tree, the clocks, timers, motions, texts,
// layouts and the services of the machine. A test makes one anew.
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
    std::string assets;                 // read only; empty: the folder beside the program
    std::string data;                   // what the program keeps; empty: nowhere, everything stays in memory
    int width = 640, height = 1136;     // of the window, or of the pictures while there is none
    bool sound = false, window = false; // window: somebody sits before it
    bool forgets = false;               // what is kept is read, and stays as it is
};

class Process {
public:
    static constexpr Vec2 canvas{640, 1136}; // always visible
    static constexpr double frameTime = 1. / 60;

    explicit Process(ProcessOptions options = {});
    ~Process();
    Process(const Process&) = delete;
    static Process& current() { return *current_; } // there is at most one at a time
    static bool exists() { return current_; }
    const ProcessOptions options;

    Node& root() { return *root_; }
    template <class T> T& one() { // the only T, made on first use; it outlives scenes
        T* known = found<T>();
        return known ? *known : named(services_->child("").template add<T>());
    }
    template <class T> T* found() const { // the only T, if it was made
        return static_cast<T*>(service(typeid(T), [](Component& c) -> void* { return dynamic_cast<T*>(&c); }));
    }

    // Time. A step runs as many whole frames as fit; what is left over waits for the next.
    void step(double seconds);
    void frame();
    double scaled() const { return scaled_; } // seconds since the start, stretched by the time scale
    double real() const { return real_; }
    float timeScale = 1;                     // 0 to 3
    bool quitting = false;                   // the loop of main ends; no further frame runs
    std::vector<Handler<bool>> onBackground; // true: nobody sees the program any more; false: it is back

    void after(float delay, Handler<> what, float every = 0);
    void cancel(const Handler<>& what);
    void cancelAll(const Living* owner);

    Tween& tween(Node& node, Motion kind, Amount from, Amount to, float length, float delay = 0);
    Tween* tweenOf(const Node& node, Motion kind) const; // also one that has ended
    void move(Node& node, Motion kind, Amount to, float length, float delay = 0, Handler<> end = {},
        Ease ease = Ease::Out);
    void stopMoves(const Node& node);
    bool comesIn(const Node& page) const; // it, or something right in it, is on its way to where it stays

    // Texts by key "Class.member". Where there is none: empty.
    std::function<std::string(std::string_view key)> texts = [](std::string_view) { return std::string(); };
    std::function<void(const std::string& text)> toast = [](const std::string&) {}; // tells the player something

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
    Touches& touches() { return *touches_; } // fingers, keys and typed text, from whoever they come
    Canvas& picture();                       // draws the tree; made on first use

    Vec2 canvasSize() const { return root_->size; } // longer or wider than 640 x 1136 when the window's shape differs
    void fitCanvas(int width, int height);          // to a window of this size

    // What one part throws costs that call only: the log tells it, and all others go on.
    void call(const Handler<>& what);
    void failed(const std::string& where); // inside a catch block

    void touch() { touched_ = true; }        // something changed that may move others
    void arrange();                          // the flow; does nothing when nothing was touched
    const std::vector<Node*>& pages() const; // what is shown, from the lowest to the highest

    // as a finger would, also in a list: hidden, disabled or covered things do not answer
    bool tap(std::string_view path);
    void keep(std::shared_ptr<void> gone) { kept_.push_back(std::move(gone)); } // until the end of the frame

private:
    friend class Component;
    friend class Node;
    struct Move {
        Ref<Node> node;
        Motion kind;
        Amount from, to;
        float length, delay;
        double time;
        Ease ease;
        Handler<> end;
        bool begun = false;
    };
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
    std::vector<Move> moves_;
    std::vector<Ref<Component>> starting_;
    std::vector<Component*> updating_[2]; // with work for each frame: services, then the others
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
    mutable std::vector<int> depths_; // of the pages
    int building_ = 0;
    bool touched_ = true, arranging_ = false;
    unsigned arranged_ = 0; // how often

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
