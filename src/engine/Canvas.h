// Draws the tree. The only place that knows the drawing library; pictures of boxes, texts, sprites and
// figures are painted once for each size and kept while they are used.
#pragma once
#include "engine/Text.h"
#include <unordered_map>

class Process;
struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Window;

class Canvas {
public:
    Canvas(Process& process, int width, int height, bool seen); // of the window; the 640 x 1136 canvas is scaled into it
    ~Canvas();
    void frame();
    void save(const std::string& png);
    void prepare(const std::string& picture); // paints a full-canvas picture before it is needed

    // For widgets: in the middle of the node that is being drawn.
    void text(const TextBlock& block, int size, Vec2 box, int align, Color color);
    float letters(const std::string& text, const std::string& style, int size, Vec2 middle = {}); // one line with a contour; its width
    void sprite(const std::string& name, Vec2 size, Color tint = {}, Vec2 middle = {});
    void look(const std::string& name, Vec2 size, float fill = 1);
    void figure(const std::string& model, const std::string& action, int frame, float high, Color tint = {}, Vec2 feet = {});
    struct Counts {
        int blits = 0, painted = 0, pixels = 0;
    } counts;
    int kept() const; // megabytes of pictures

private:
    struct Place {
        Vec2 at, scale{1, 1};
        float alpha = 1, turn = 0;
    };
    struct Shot { // a painted picture; at: its upper left corner in window pixels, where the picture was cropped
        SDL_Texture* texture = nullptr;
        int w = 0, h = 0, x = 0, y = 0;
        unsigned used = 0;
    };
    void page(Node& n, Place p);
    void walk(Node& n, Place p, int layer);
    void blit(const Shot& s, Vec2 corner, Color tint = {}, float part = 1, bool upright = false);
    template <class P>
    const Shot& cached(const std::string& key, Vec2 size, P paint, int narrow = 1 << 20, int crop = 0); // crop 1: to what is seen, -1: mirrored too
    Shot& kept(const std::string& key);
    void forget();
    Process& process_;
    SDL_Window* window_;
    SDL_Renderer* out_;
    float unit_; // window pixels for one of the canvas
    Vec2 middle_;
    Place place_;
    int pass_ = 0; // the layer that is being drawn
    unsigned frame_ = 0;
    std::unordered_map<std::string, Shot> pictures_;
};
