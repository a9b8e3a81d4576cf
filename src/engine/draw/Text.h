// Text with colour markup, broken into lines and measured. Chinese breaks between characters but never
// before closing punctuation; Latin words stay whole.
#pragma once
#include "engine/widgets/Widgets.h"
#include <map>
#include <string>
#include <unordered_map>

typedef struct _TTF_Font TTF_Font;

// How a stretch of text looks.
struct TextStyle {
    std::string url; // where it leads
    Color color;     // if colored, else the label's
    bool colored = false;
    Face face = Face::Regular;
    int lines = 0; // as the font library counts: 2 slanted, 4 underlined, 8 struck out
    bool operator==(const TextStyle&) const = default;
};

// A stretch of text in one style on one line; x, y is its upper left corner, y downwards.
struct Run : TextStyle {
    std::string text;
    float x = 0, y = 0, w = 0;
    int line = 0;
};

struct TextBlock {
    std::vector<Run> runs;
    std::vector<float> widths; // of the lines
    Vec2 size;
    unsigned used = 0;
    float left(int line, float width, int align) const { // where a line starts, from the middle of that width
        return align < 0 ? -width / 2 : align > 0 ? width / 2 - widths[size_t(line)] : -widths[size_t(line)] / 2;
    }
};

Color colorOf(std::string_view hex); // RRGGBB or RRGGBBAA
std::string withoutMarkup(std::string_view markup);

class Fonts {
public:
    static const std::vector<std::string> places;                     // the folders where systems keep theirs
    explicit Fonts(const std::vector<std::string>& folders = places); // throws std::runtime_error when there is none
    ~Fonts();
    // width 0: one line for each line of the text; below 0: so many columns from above to below, from right to left.
    // The result stays valid until the next frame.
    const TextBlock& lay(std::string_view markup, int size, Face face, float width);
    TTF_Font* font(Face face, int size, int lines = 0, float scale = 1); // scale: of the window
    Face faceFor(char32_t character, Face wanted);                       // the wanted one, or another that has it
    void frame();                                                        // forgets what was not used for long

private:
    std::string_view mapped(const std::string& file);
    std::string files_[4];
    // The files as memory: a letter is read in many small pieces, which takes five times as long from the file itself.
    std::map<std::string, std::string_view> mapped_;
    struct Open {
        TTF_Font* font = nullptr;
        int size = 0;
        unsigned dpi = 0;
    };
    std::map<std::pair<Face, int>, Open> fonts_; // one for each face, slanted or not
    std::unordered_map<std::string, TextBlock> blocks_;
    std::string key_;
    unsigned frame_ = 0;
};
