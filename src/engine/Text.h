// Text with colour markup, broken into lines and measured. Chinese breaks between characters but never
// before closing punctuation; Latin words stay whole.
#pragma once
#include "engine/Widgets.h"
#include <map>
#include <string>
#include <tuple>

typedef struct _TTF_Font TTF_Font;

// A stretch of text in one colour and style on one line; x, y is its upper left corner, y downwards.
struct Run {
    std::string text, url;
    Color color;
    bool colored = false;
    Face face = Face::Regular;
    int style = 0; // as the font library counts: 1 bold, 2 italic, 4 underline, 8 strike
    float x = 0, y = 0, w = 0;
    int line = 0;
};

struct TextBlock {
    std::vector<Run> runs;
    std::vector<float> widths; // of the lines
    Vec2 size;
};

Color colorOf(std::string_view hex); // RRGGBB or RRGGBBAA
std::string withoutMarkup(const std::string& markup);

class Fonts {
public:
    Fonts();
    ~Fonts();
    // width 0: one line for each line of the text. The result stays valid until the next frame.
    const TextBlock& lay(const std::string& markup, int size, Face face, float width);
    TTF_Font* font(Face face, int size, int style = 0, float scale = 1); // scale: of the window
    void forget() {
        if (blocks_.size() > 4000) blocks_.clear();
    }

private:
    std::map<std::tuple<Face, int, int, int>, TTF_Font*> fonts_;
    std::map<std::tuple<std::string, int, Face, int>, TextBlock> blocks_;
};
