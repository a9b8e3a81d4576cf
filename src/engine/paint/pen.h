// Draws shapes that look solid: closed outlines through a few points, lit from the upper left, with a dark contour.
// Figures, buildings and landscapes are built from these. Lengths are units of the drawing, y upwards.
#pragma once
#include "engine/paint/paint.h"
#include <functional>
#include <memory>

using Path = std::vector<Vec2>;

Path curve(std::vector<Vec2> through); // closed and smooth; repeat a point to get a corner
Path oval(Vec2 at, float rx, float ry, float turn = 0);
Path limb(Vec2 from, Vec2 to, float thick, float thin);                 // with round ends
Path plank(Vec2 from, Vec2 to, float thick, float thin);                // with straight ends
Path slab(Vec2 low, Vec2 high, float r);                                // a box with round corners
Path rounded(const std::vector<Vec2>& corners, float r);                // the same for any polygon
Path star(Vec2 at, float far, float near, int points, float turn = 90); // turn: direction of the first point
inline Path box(Vec2 low, Vec2 high) { return {low, {low.x, high.y}, high, {high.x, low.y}}; }

struct Ink {
    Paint color;
    float line = 1;    // width of the contour; 0: none
    float light = .5f; // strength of the light; 0: flat
    float round = 9;   // how far the light reaches inwards from the edge
    Ink(Paint c, float line = 1, float light = .5f, float round = 9)
        : color(c), line(line), light(light), round(round) {}
    Ink(unsigned rgb, float line = 1, float light = .5f, float round = 9) : Ink(Paint(rgb), line, light, round) {}
};

// A gradient with equal steps. If a colour appears twice in a row, it stays the same between the two.
struct Shade {
    Vec2 from, to;
    std::vector<Paint> colors;
    bool round = false; // circular: around "from", out to the distance of "to"
};
inline Shade along(Vec2 from, Vec2 to, std::vector<Paint> colors) { return {from, to, std::move(colors)}; }
inline Shade outwards(Vec2 at, float r, std::vector<Paint> colors) {
    return {at, at + Vec2{r, 0}, std::move(colors), true};
}

struct Edge;

//     p.area(sky, along({0, 500}, {0, 100}, {night, rose, gold}));         // a dawn
//     p.moved(feet, 0, {1, .3f}).area(disc, outwards({0, 0}, 50, {c, c.with(0)})); // lies on the ground
//     p.light().beams(sun, 300, 16, gold);                                 // brightens what is there
//     p.inside(frame).fill(hill, green);                                   // a view in a window
class Pen {
public:
    Pen(Picture& to, Vec2 origin, float unit, float line)
        : to_(&to), at_(origin), x_{unit, 0}, y_{0, -unit}, line_(line) {}
    Pen moved(Vec2 at, float turn = 0, Vec2 scale = {1, 1}) const; // turn: degrees, anticlockwise
    Pen light() const;                                             // the returned pen adds light and never darkens
    Pen inside(const Path& outline) const;                         // the returned pen paints only inside the outline
    void fill(const Path& outline, Ink ink, const Path& hole = {}) const;
    void area(const Path& outline, const Shade& shade) const;                        // without light and contour
    void area(const Path& outline, const std::function<Paint(Vec2)>& colorAt) const; // colorAt: colour for each place
    void area(const Path& outline, Paint top, Paint bottom, float low, float high) const {
        area(outline, along({0, high}, {0, low}, {top, bottom}));
    }
    void glow(Vec2 at, float r, Paint color) const;
    void beams(Vec2 at, float r, int count, Paint color) const;                 // every second beam is shorter
    void band(std::initializer_list<Vec2> through, float width, Ink ink) const; // a thick open line
    void stroke(std::initializer_list<Vec2> through, float width, Paint color) const {
        band(through, width, {color, 0, 0});
    }
    Vec2 pixel(Vec2 p) const { return at_ + x_ * p.x + y_ * p.y; }
    float unit() const { return std::hypot(x_.x, x_.y); }
    Vec2 low() const { return unit(Vec2{0, float(to_->h)}); } // lower left corner of the picture, if not turned
    Vec2 high() const { return unit(Vec2{float(to_->w), 0}); }
    // How many times as wide as the usual window the picture is: above 1 only for an endless scene in a wide window.
    float screens() const { return float(to_->w) / float(to_->middle); }

private:
    struct Cut;
    Vec2 unit(Vec2 pixel) const;
    void trace(const Path& outline, std::vector<Edge>& edges) const;
    void put(int x, int y, Paint c, float cover) const;
    template <class F> void rows(const Path& outline, F row) const;
    template <class F> void disc(Vec2 at, float r, F color) const;
    Picture* to_;
    std::shared_ptr<const Cut> cut_; // null: paints everywhere
    bool light_ = false;
    Vec2 at_, x_, y_;
    float line_; // width of a contour in pixels
};

namespace ink {
inline const Paint white(0xffffffu), dark(0x281c34u), gold(0xf0c45cu), steel(0xcfd8eau), wood(0x8a5a3au),
    leather(0x7a4e34u);
}
