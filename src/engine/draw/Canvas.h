// Draws the tree. What is seen is painted once for each size and kept; a frame is a list of such pictures with
// their places, and only what differs from the frame before is drawn.
//
// While somebody sits before the window no frame waits for a picture that takes long: others paint it meanwhile. A new
// page is shown when its pictures are there, or after 0.3 s; what comes later fades in. Without a window every frame is
// complete. What a page will need can be painted while the answer to its request is on its way:
//   process().picture().prepare({{"terrace"}, {"saber", {0, 350}, "stand"}}, {this, &DuelPanel::open});
#pragma once
#include "engine/draw/Ahead.h"
#include "engine/draw/Painters.h"
#include "engine/draw/Text.h"
#include <unordered_map>

class Entrances;
class Pictures;
class Process;
class Screen;
struct Shot;

enum class Tone { Own, Grey, Light }; // Light adds up with what is there: rays over violet stay violet
struct Part {                         // of a picture, in shares of it
    float left = 0, right = 1, top = 0, bottom = 1;
};

class Canvas {
public:
    Canvas(Process& process, int width, int height); // in memory; in pixels, the 640 x 1136 canvas is scaled into them
    ~Canvas();
    void onto(std::unique_ptr<Screen> screen); // from now on it is seen there
    void resize();                             // the screen has another size now, or has lost its pictures
    void spoil();                              // what the screen showed is lost
    bool frame();                              // false: nothing has changed, nothing was drawn

    bool names = false;                 // the name of each widget is written beside it
    bool ready(const Node& page) const; // that somebody has seen it and may touch it

    Pixels snapshot(); // the last frame
    bool save(const std::string& png);
    void prepare(const std::vector<Ahead>& pictures, Handler<> done = {}); // done: in a later frame, in any case
    size_t preparing() const;                                              // how many of all these are still to come
    void deliver();               // between two frames: what was painted since the last one
    Vec2 place(Vec2 pixel) const; // on the canvas
    Vec2 pixel(Vec2 place) const;
    size_t kept() const; // bytes of pictures

    // For widgets: around the centre of the node that is being drawn, lengths in units of the canvas.
    void text(const TextBlock& block, int size, Vec2 box, int align, Color color);
    // with a contour: white, gold, green ..., or any colour as RRGGBB
    void letters(const TextBlock& block, int size, Vec2 box, int align, std::string_view style);
    void sprite(const std::string& name, Vec2 size, Color tint = {}, Vec2 middle = {}, Tone tone = Tone::Own);
    void scene(const std::string& name, Vec2 size, Color tint = {}); // the upper part of one that would fill the canvas
    void look(const std::string& name, Vec2 size, Part part = {}, Vec2 middle = {});
    void veil(Vec2 at, Vec2 size, bool round); // dark everywhere but there, on the canvas
    void dim(Color light);                     // all that was drawn so far is seen in this light
    void figure(const std::string& model, const std::string& action, int frame, float high, Vec2 feet);

private:
    struct Place { // of a node: everything around it is reckoned in
        Vec2 at, scale{1, 1};
        float alpha = 1, turn = 0, flash = 0;
        Color tint, silhouette{0, 0, 0, 0};
    };
    struct Child {
        int depth, number;
        Node* node;
    };
    struct Coming {               // a picture that is being painted
        std::string like;         // what all share that can stand in for each other
        bool quick, late = false; // quick: this frame waits for it a little; late: the last one was shown without it
    };
    struct Page {
        Ref<Node> node;
        double since; // when it came
        bool open;    // it is seen
    };
    struct Prepared {
        std::vector<std::string> missing;
        Handler<> done;
    };
    static Place inside(const Place& around, const Node& n, Vec2 at);
    void draw();
    void open(Node& page);
    bool await();
    bool leaves();
    void tellTrouble(const Painted& p);
    void collect(std::vector<Painted> finished);
    void page(Node& n);
    void walk(Node& n, const Place& p, int layer);
    void children(Node& n, const Place& p, int layer);
    bool clip(const Node& n);
    const std::string& key(char kind, std::initializer_list<int> numbers, std::string_view name,
        std::string_view more = {});
    template <class Paint> Shot& painted(const std::string& key, Paint paint);
    template <class Order> Shot* ordered(const std::string& key, int area, const std::string& name, Order order);
    Shot* figureOf(const std::string& model, const std::string& action, int frame, float high);
    void print(Shot& s, Vec2 corner, Color tint = {}, bool turns = true, Part part = {});
    void print(Shot* s, Vec2 corner, Vec2 size, Color tint = {}, Part part = {}); // whole: size; s may be null
    void area(Vec2 corner, Vec2 size, Color color);                               // in pixels
    bool seen(Vec2 corner, Vec2 size) const;
    void ground();
    void writeNames();
    int pixels(float length) const { return std::max(1, int(std::lround(length * unit_))); }

    Process& process_;
    std::unique_ptr<Screen> screen_;
    std::unique_ptr<Pictures> pictures_;
    float unit_ = 1; // pixels for one of the canvas
    Vec2 middle_;    // in pixels
    Place place_;    // of the node that is being drawn
    Box clip_;
    Finish finish_;      // of what is drawn now
    bool light_ = false; // likewise
    int layer_ = 0;      // the one that is being drawn
    std::vector<Child> order_;
    std::string key_;

    bool live_ = false;   // somebody looks on
    bool asking_ = false; // for the pictures of a page that is not open yet
    bool drawn_ = false;
    std::unordered_map<std::string, Coming> coming_;    // by the keys of the pictures
    std::unordered_map<std::string, std::string> last_; // of those that are alike: the key
    std::vector<std::string> missing_;                  // in this frame
    std::vector<Page> pages_;
    std::vector<Prepared> prepared_;
    Painters painters_;

    std::unique_ptr<Entrances> entrances_;
    float shade_ = 0;      // under the window that is being drawn
    bool covered_ = false; // it lies under the shade of another
};
