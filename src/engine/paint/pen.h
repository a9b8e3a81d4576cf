// Draws what has a body: closed outlines through a few points, lit from above left, with a dark contour.
// Figures, buildings and lands are put together from these; lengths are units of the drawing, y upwards.
#pragma once
#include "engine/paint/paint.h"
#include <functional>
#include <memory>

using Path = std::vector<Vec2>;

Path curve(std::vector<Vec2> through); // closed and smooth; a point given twice is a corner
Path oval(Vec2 at, float rx, float ry, float turn = 0);
Path limb(Vec2 from, Vec2 to, float thick, float thin);                 // round at both ends
Path plank(Vec2 from, Vec2 to, float thick, float thin);                // straight at both ends
Path slab(Vec2 low, Vec2 high, float r);                                // a box with round corners
Path rounded(const std::vector<Vec2>& corners, float r);                // the same of any other polygon
Path star(Vec2 at, float far, float near, int points, float turn = 90); // turn: where the first point lies
inline Path box(Vec2 low, Vec2 high) { return {low, {low.x, high.y}, high, {high.x, low.y}}; }

struct Ink {
    Paint color;
    float line = 1;    // width of the contour, 0: none
    float light = .5f; // how strongly the shape is lit; 0: flat
    float round = 9;   // how far the light reaches in from the edge
    Ink(Paint c, float line = 1, float light = .5f, float round = 9)
        : color(c), line(line), light(light), round(round) {}
    Ink(unsigned rgb, float line = 1, float light = .5f, float round = 9) : Ink(Paint(rgb), line, light, round) {}
};

// Colours that run into each other in even steps. One that stands there twice is held between the two.
struct Shade {
    Vec2 from, to;
    std::vector<Paint> colors;
    bool round = false; // from the place outwards, up to where "to" lies
};
inline Shade along(Vec2 from, Vec2 to, std::vector<Paint> colors) { return {from, to, std::move(colors)}; }
inline Shade outwards(Vec2 at, float r, std::vector<Paint> colors) {
    return {at, at + Vec2{r, 0}, std::move(colors), true};
}

struct Edge;

//     p.area(sky, along({0, 500}, {0, 100}, {night, rose, gold}));         // a dawn
//     p.moved(feet, 0, {1, .3f}).area(disc, outwards({0, 0}, 50, {c, c.with(0)})); // flat on the ground
//     p.light().beams(sun, 300, 16, gold);                                 // brightens what is there
//     p.inside(frame).fill(hill, green);                                   // a view in a window
class Pen {
public:
    Pen(Picture& to, Vec2 origin, float unit, float line)
        : to_(&to), at_(origin), x_{unit, 0}, y_{0, -unit}, line_(line) {}
    Pen moved(Vec2 at, float turn = 0, Vec2 scale = {1, 1}) const; // degrees, against the clock
    Pen light() const;                     // All that it paints adds up like light and never darkens.
    Pen inside(const Path& outline) const; // It paints only there; one taken from it only where both allow.
    void fill(const Path& outline, Ink ink, const Path& hole = {}) const;
    void area(const Path& outline, const Shade& shade) const;                        // flat
    void area(const Path& outline, const std::function<Paint(Vec2)>& colorAt) const; // each place has its own
    void area(const Path& outline, Paint top, Paint bottom, float low, float high) const {
        area(outline, along({0, high}, {0, low}, {top, bottom}));
    }
    void glow(Vec2 at, float r, Paint color) const;
    void beams(Vec2 at, float r, int count, Paint color) const;                 // every second one is smaller
    void band(std::initializer_list<Vec2> through, float width, Ink ink) const; // an open line with a body
    void stroke(std::initializer_list<Vec2> through, float width, Paint color) const {
        band(through, width, {color, 0, 0});
    }
    Vec2 pixel(Vec2 p) const { return at_ + x_ * p.x + y_ * p.y; }
    float unit() const { return std::hypot(x_.x, x_.y); }
    Vec2 low() const { return unit(Vec2{0, float(to_->h)}); } // lower left corner of the picture, unless turned
    Vec2 high() const { return unit(Vec2{float(to_->w), 0}); }

private:
    struct Cut;
    Vec2 unit(Vec2 pixel) const;
    void trace(const Path& outline, std::vector<Edge>& edges) const;
    void put(int x, int y, Paint c, float cover) const;
    template <class F> void rows(const Path& outline, F row) const;
    template <class F> void disc(Vec2 at, float r, F color) const;
    Picture* to_;
    std::shared_ptr<const Cut> cut_; // null: the whole picture
    bool light_ = false;
    Vec2 at_, x_, y_;
    float line_; // pixels
};

namespace ink {
inline const Paint white(0xffffffu), dark(0x281c34u), gold(0xf0c45cu), steel(0xcfd8eau), wood(0x8a5a3au),
    leather(0x7a4e34u);
}
