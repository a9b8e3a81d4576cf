// Text with colour markup, broken into lines and measured. Chinese text can be broken between any characters, but not
// before closing punctuation; Latin words are kept whole.
#pragma once
#include "engine/widgets/Widgets.h"
#include <array>
#include <map>
#include <set>
#include <string>
#include <unordered_map>

#define _TTF_Font TTF_Font // its name in older versions of the font library
struct TTF_Font;

// The style of a piece of text.
struct TextStyle {
    static constexpr float pictureSide = 1.4f; // relative to the size of the letters
    std::string url;                           // address of a link
    std::string picture;                       // name of a picture that stands in place of the text
    Color color;                               // if not "colored", the label's colour is used
    bool colored = false;
    Face face = Face::Regular;
    int lines = 0; // flags of the font library: 2 italic, 4 underlined, 8 struck out
    bool operator==(const TextStyle&) const = default;
};

// Text of one style on one line. x, y: upper left corner, y downwards.
struct Run : TextStyle {
    std::string text;
    float x = 0, y = 0, w = 0;
    int line = 0;
};

struct TextBlock {
    std::vector<Run> runs;
    std::vector<float> widths; // of each line
    Vec2 size;
    unsigned used = 0;
    float left(int line, float width, int align) const { // start of a line, relative to the middle of this width
        return align < 0 ? -width / 2 : align > 0 ? width / 2 - widths[size_t(line)] : -widths[size_t(line)] / 2;
    }
};

Color colorOf(std::string_view hex); // RRGGBB or RRGGBBAA
std::string withoutMarkup(std::string_view markup);
std::string plainLines(std::string_view text); // like plain(), but keeps line breaks: for letters and notices
// Distance from the start of a text to where the next letter begins. The font library counts how far the outline of the
// last letter may reach, which for some Chinese letters is beyond that and would leave a gap.
float widthOf(TTF_Font* font, const std::string& text);

class Fonts {
public:
    static const std::vector<std::string> places;                     // folders where systems keep fonts
    explicit Fonts(const std::vector<std::string>& folders = places); // throws std::runtime_error if there is no font
    ~Fonts();
    // width 0: no automatic line breaks. The result is valid until the next frame.
    const TextBlock& lay(std::string_view markup, int size, Face face, float width);
    // Vertical text, in columns from right to left. They end beside words as far as this height allows; 0: any height.
    const TextBlock& layDown(std::string_view markup, int size, Face face, int columns, float high = 0);
    TTF_Font* font(Face face, int size, int lines = 0, float scale = 1); // scale: pixels for one unit
    Face faceFor(char32_t character, Face wanted);                       // wanted, or another that has the character
    void frame();                                                        // removes layouts that were not used for long
    void keepWords(std::string_view list); // Chinese words, with blanks between them: lines rather end beside them
    size_t endOfWord(std::string_view text, size_t at) const; // "at" if no such word begins there

private:
    // The block of this text, set by "write" if it isn't known yet. how: all else on which it depends.
    template <class F> const TextBlock& known(std::string_view markup, std::array<int, 5> how, F write);
    std::string_view mapped(const std::string& file);
    std::string files_[4];
    // Font files mapped into memory: letters are read in many small pieces, which is five times slower from the file.
    std::map<std::string, std::string_view> mapped_;
    struct Open {
        TTF_Font* font = nullptr;
        int size = 0;
        unsigned dpi = 0;
    };
    std::map<std::pair<Face, int>, Open> fonts_; // by face and italic
    std::unordered_map<std::string, TextBlock> blocks_;
    std::set<std::string, std::less<>> words_;
    std::string key_;
    unsigned frame_ = 0;
};
