// Draws the tree. Pictures are painted once for each size and kept. A frame is a list of pictures and places; only what
// differs from the last frame is drawn again.
//
// While a window is open, no frame waits long for a picture: other threads paint them. A new page is shown when its
// pictures are ready, or after 0.3 s; later pictures fade in. Without a window every frame is complete. The pictures of
// a page can be painted while its request is on the way:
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

enum class Tone { Own, Grey, Light }; // Light: adds its light, so rays over violet stay violet
struct Part {                         // a part of a picture, from 0 to 1
    float left = 0, right = 1, top = 0, bottom = 1;
};

class Canvas {
public:
    Canvas(Process& process, int width, int height); // draws into memory; size in pixels, to which the canvas is scaled
    ~Canvas();
    void onto(std::unique_ptr<Screen> screen); // from now on draws there
    void resize();                             // the screen has another size, or has lost its pictures
    void spoil();                              // the contents of the screen are lost
    bool frame();                              // false: nothing has changed, so nothing was drawn

    bool names = false;                 // write the name of each widget beside it
    bool ready(const Node& page) const; // the player has seen the page, so touches count

    Pixels snapshot(); // the last frame
    bool save(const std::string& png);
    void prepare(const std::vector<Ahead>& pictures, Handler<> done = {}); // done: always called, in a later frame
    size_t preparing() const;                                              // pictures that are not painted yet
    void deliver();               // called between frames: takes over finished pictures
    Vec2 place(Vec2 pixel) const; // from pixels to a place on the canvas
    Vec2 pixel(Vec2 place) const;
    size_t kept() const; // bytes of memory used by pictures

    // For widgets. Places are relative to the centre of the node being drawn, in units of the canvas.
    void text(const TextBlock& block, int size, Vec2 box, int align, Color color);
    // Outlined letters. style: white, gold, green …, or any colour as RRGGBB.
    void letters(const TextBlock& block, int size, Vec2 box, int align, std::string_view style);
    void sprite(const std::string& name, Vec2 size, Color tint = {}, Vec2 middle = {}, Tone tone = Tone::Own);
    void scene(const std::string& name, Vec2 size, Color tint = {}); // the upper part of a full scene
    void look(const std::string& name, Vec2 size, Part part = {}, Vec2 middle = {});
    void dim(Color light); // colours everything drawn so far
    void figure(const std::string& model, const std::string& action, int frame, float high, Vec2 feet);

private:
    bool pictured(const TextBlock& block, const struct Run& run, int size, Vec2 area, int align);
    struct Place { // where and how a node is drawn, including the effects of all nodes around it
        Vec2 at, scale{1, 1};
        float alpha = 1, turn = 0, flash = 0;
        Color tint, silhouette{0, 0, 0, 0};
    };
    struct Child {
        int depth, number;
        Node* node;
    };
    struct Coming {               // a picture that is being painted
        std::string like;         // the same for all pictures that can stand in for each other
        bool quick, late = false; // quick: this frame waits a little for it; late: a frame was shown without it
    };
    struct Page {
        Ref<Node> node;
        double since; // when it was opened
        bool open;    // it is visible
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
    void print(Shot* s, Vec2 corner, Vec2 size, Color tint = {}, Part part = {}); // size: of the whole; s may be null
    void area(Vec2 corner, Vec2 size, Color color);                               // in pixels
    bool seen(Vec2 corner, Vec2 size) const;
    void ground();
    void writeNames();
    int pixels(float length) const { return std::max(1, int(std::lround(length * unit_))); }

    Process& process_;
    std::unique_ptr<Screen> screen_;
    std::unique_ptr<Pictures> pictures_;
    float unit_ = 1; // pixels for one unit of the canvas
    Vec2 middle_;    // in pixels
    Place place_;    // the node being drawn
    Box clip_;
    Finish finish_;      // for everything drawn now
    bool light_ = false; // the same
    int layer_ = 0;      // the layer being drawn
    std::vector<Child> order_;
    std::string key_;

    bool live_ = false;   // a window is open
    bool asking_ = false; // only asks for the pictures of a page that is not visible yet
    bool drawn_ = false;
    std::unordered_map<std::string, Coming> coming_;    // pictures being painted, by key
    std::unordered_map<std::string, std::string> last_; // the last finished picture of each "like"
    std::vector<std::string> missing_;                  // pictures missing in this frame
    std::vector<Page> pages_;
    std::vector<Prepared> prepared_;
    Painters painters_;

    std::unique_ptr<Entrances> entrances_;
    float shade_ = 0;      // the shade that the current window casts on what is below
    bool covered_ = false; // the current page is in the shade of another window
};
