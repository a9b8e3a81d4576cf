#include "engine/draw/Text.h"
#include "engine/system/Utf.h"
#include <SDL2/SDL_ttf.h>
#include <algorithm>
#include <array>
#include <fcntl.h>
#include <filesystem>
#include <stdexcept>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>
extern "C" {
#include <linebreak.h>
}

// --- fonts ---

const std::vector<std::string> Fonts::places{"/usr/share/fonts/opentype/noto/", "/usr/share/fonts/truetype/dejavu/",
    "/usr/share/fonts/noto-cjk/", "/usr/share/fonts/google-noto-cjk/", "/usr/share/fonts/TTF/",
    "/usr/local/share/fonts/"};

Fonts::Fonts(const std::vector<std::string>& folders) {
    static constexpr const char* names[] = {"NotoSansCJK-Regular.ttc", "NotoSansCJK-Bold.ttc", "NotoSerifCJK-Bold.ttc",
        "DejaVuSans.ttf"};
    std::string any;
    for (int i = 3; i >= 0; --i)
        for (auto& folder : folders)
            if (files_[i].empty() && std::filesystem::exists(folder + names[i])) files_[i] = any = folder + names[i];
    if (any.empty())
        throw std::runtime_error(
            "There is no font to write with. Install the Noto CJK fonts (in Debian: fonts-noto-cjk).");
    for (auto& file : files_)
        if (file.empty()) file = any;
    TTF_Init();
    init_linebreak();
}

Fonts::~Fonts() {
    for (auto& f : fonts_)
        TTF_CloseFont(f.second.font);
    TTF_Quit();
    for (auto& [file, bytes] : mapped_)
        ::munmap(const_cast<char*>(bytes.data()), bytes.size());
}

std::string_view Fonts::mapped(const std::string& file) { // its contents; empty: it cannot be read
    if (auto known = mapped_.find(file); known != mapped_.end()) return known->second;
    int from = ::open(file.c_str(), O_RDONLY | O_CLOEXEC);
    struct stat about {};
    void* bytes = MAP_FAILED;
    if (from >= 0 && ::fstat(from, &about) == 0 && about.st_size > 0)
        bytes = ::mmap(nullptr, size_t(about.st_size), PROT_READ, MAP_PRIVATE, from, 0);
    if (from >= 0) ::close(from);
    if (bytes == MAP_FAILED) return {};
    return mapped_[file] = {static_cast<const char*>(bytes), size_t(about.st_size)};
}

TTF_Font* Fonts::font(Face face, int size, int lines, float scale) {
    auto dpi = unsigned(std::lround(72 * scale)); // a scaled size would be rounded, and texts too wide
    auto& f = fonts_[{face, lines & TTF_STYLE_ITALIC}];
    if (!f.font) {
        const std::string& file = files_[int(face)];
        std::string_view bytes = mapped(file);
        SDL_RWops* from = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
        int simplified = file.ends_with(".ttc") ? 2 : 0; // the simplified Chinese font in the collection
        if (from) f.font = TTF_OpenFontIndexDPIRW(from, 1, std::max(1, size), simplified, dpi, dpi);
        if (!f.font) throw std::runtime_error("The font " + file + " cannot be read: " + TTF_GetError());
        TTF_SetFontHinting(f.font, TTF_HINTING_LIGHT);
    } else if (f.size != size || f.dpi != dpi) {
        // Much faster than opening it again.
        TTF_SetFontSizeDPI(f.font, std::max(1, size), dpi, dpi);
    }
    f.size = size;
    f.dpi = dpi;
    TTF_SetFontStyle(f.font, lines);
    return f.font;
}

Face Fonts::faceFor(char32_t c, Face wanted) {
    if (c < 0x250) return wanted;
    for (Face face : {wanted, Face::Symbols, Face::Regular})
        if (auto* open = fonts_[{face, 0}].font; TTF_GlyphIsProvided32(open ? open : font(face, 18), c))
            return face; // the size doesn't matter
    return wanted;
}

void Fonts::frame() {
    ++frame_;
    for (unsigned age = 600; blocks_.size() > 4000 && age > 0; age /= 8)
        std::erase_if(blocks_, [&](auto& b) { return frame_ - b.second.used > age; });
}

static constexpr size_t chineseLetter = 3; // bytes

void Fonts::keepWords(std::string_view list) {
    while (!list.empty()) {
        const size_t end = std::min(list.find_first_of(" \n"), list.size());
        if (end > 0) words_.emplace(list.substr(0, end));
        list.remove_prefix(std::min(end + 1, list.size()));
    }
}

size_t Fonts::endOfWord(std::string_view text, size_t at) const {
    for (size_t letters = 4; letters > 1; --letters) {
        const size_t end = at + letters * chineseLetter;
        if (end <= text.size() && words_.contains(text.substr(at, end - at))) return end;
    }
    return at;
}

float widthOf(TTF_Font* font, const std::string& text) {
    int wide = 0, reach = 0, next = 0;
    TTF_SizeUTF8(font, text.c_str(), &wide, nullptr);
    size_t last = text.size();
    while (last > 0 && (text[--last] & 0xc0) == 0x80) {}
    std::string_view letter = std::string_view(text).substr(last);
    if (!letter.empty()) TTF_GlyphMetrics32(font, takeChar(letter), nullptr, &reach, nullptr, nullptr, &next);
    return float(wide - std::max(0, reach - next));
}

// --- markup ---

static int hex(char c) {
    return c >= '0' && c <= '9' ? c - '0' : (c | 32) >= 'a' && (c | 32) <= 'f' ? (c | 32) - 'a' + 10 : -1;
}

Color colorOf(std::string_view t) {
    if (t.size() != 6 && t.size() != 8) return {};
    auto part = [&](size_t i) { return uint8_t(hex(t[i]) * 16 + hex(t[i + 1])); };
    return {part(0), part(2), part(4), t.size() == 8 ? part(6) : uint8_t(255)};
}

static char32_t printed(char32_t c) { // the character that is printed; 0: none
    if (c == '\t') return ' ';
    if (c == 0x2028 || c == 0x2029) return '\n';
    bool none = (c < 0x20 && c != '\n') || (c >= 0x7f && c < 0xa0) || c == 0xad || (c >= 0x200b && c < 0x2010) ||
                (c >= 0x202a && c < 0x202f) || (c >= 0x2060 && c < 0x2070) || (c >= 0xfe00 && c < 0xfe10) ||
                c == 0xfeff || c >= 0xe0000 ||
                (c & 0xfffe) == 0xfffe; // invalid characters, some of which the line breaking library takes for the end
    return none ? 0 : c;
}

// Reads markup and returns the text character by character, with the current style.
class Markup {
public:
    explicit Markup(std::string_view text) : rest_(text) {}
    TextStyle style;
    char32_t read() { // 0: end of the text
        style.picture.clear();
        while (!rest_.empty()) {
            constexpr char32_t wideSpace = 0x3000; // stands for a picture
            if (rest_[0] == '[' && tag()) {
                if (style.picture.empty()) continue;
                return wideSpace;
            }
            if (char32_t c = printed(takeChar(rest_))) return c;
        }
        return 0;
    }

private:
    static constexpr std::string_view pictureTag = "[pic=";
    bool tag() {
        auto is = [&](size_t at, char c) { return at < rest_.size() && (rest_[at] | 32) == c; };
        bool link = is(1, 'u') && is(2, 'r') && is(3, 'l') && rest_.substr(4, 1) == "=";
        const bool picture = rest_.starts_with(pictureTag);
        auto end = (link || picture ? rest_ : rest_.substr(0, 10)).find(']');
        if (picture && end != rest_.npos && end > pictureTag.size()) {
            style.picture = rest_.substr(pictureTag.size(), end - pictureTag.size());
            rest_.remove_prefix(end + 1);
            return true;
        }
        if (end == rest_.npos || !apply(rest_.substr(1, end - 1), link)) return false;
        rest_.remove_prefix(end + 1);
        return true;
    }

    bool apply(std::string_view t, bool link) {
        if (link) {
            style.url = t.substr(4);
            style.lines |= TTF_STYLE_UNDERLINE;
            return true;
        }
        if (t == "-") {
            if (!colors_.empty()) colors_.pop_back();
            return recolor();
        }
        if ((t.size() == 6 || t.size() == 8) && std::ranges::all_of(t, [](char c) { return hex(c) >= 0; })) {
            colors_.push_back(colorOf(t));
            return recolor();
        }
        bool on = !t.starts_with('/');
        if (!on) t.remove_prefix(1);
        if (t.size() == 3 && !on && (t[0] | 32) == 'u' && (t[1] | 32) == 'r' && (t[2] | 32) == 'l') {
            style.url.clear();
            style.lines &= ~TTF_STYLE_UNDERLINE;
            return true;
        }
        auto kind = t.size() == 1 ? std::string_view("bius").find(char(t[0] | 32)) : t.npos;
        if (kind == t.npos) return false;
        int flag = 1 << kind;
        style.lines = on ? style.lines | flag : style.lines & ~flag;
        return true;
    }

    bool recolor() {
        style.colored = !colors_.empty();
        style.color = colors_.empty() ? Color{} : colors_.back();
        return true;
    }

    std::string_view rest_;
    std::vector<Color> colors_;
};

std::string withoutMarkup(std::string_view markup) {
    std::string out;
    for (Markup m(markup); char32_t c = m.read();)
        addChar(out, c);
    return out;
}

static bool steers(char32_t c) { // control characters, line breaks and marks of the writing direction
    constexpr std::array<std::pair<char32_t, char32_t>, 6> all{
        {{0, 0x1f}, {0x7f, 0x9f}, {0x61c, 0x61c}, {0x200e, 0x200f}, {0x2028, 0x202e}, {0x2066, 0x2069}}};
    return std::ranges::any_of(all, [c](auto& some) { return c >= some.first && c <= some.second; });
}

// Puts an invisible mark into brackets, so that they are not read as tags.
std::string plainLines(std::string_view text) {
    std::string out;
    while (!text.empty()) {
        const std::string_view rest = text;
        const char32_t c = takeChar(text);
        c != '\n' && steers(c) ? out += ' ' : out += rest.substr(0, rest.size() - text.size());
        if (c == '[') out += "\u2060";
    }
    return out;
}

std::string plain(std::string_view text) {
    std::string out = plainLines(text);
    std::ranges::replace(out, '\n', ' ');
    return out;
}

// --- lines ---

namespace {

// Lays out one text: finds the end of each line, then measures and places its runs.
class Typesetter {
public:
    Typesetter(Fonts& fonts, int size, Face face, float width, TextBlock& out)
        : fonts_(fonts), size_(size), face_(face), width_(width), out_(out) {}

    void set(std::string_view markup) {
        read(markup);
        breaks_.resize(text_.size() + 1);
        // The line breaking library crashes on flags, so letters of the same length replace them.
        std::string known = text_;
        for (size_t at = 0; (at = known.find("\xf0\x9f\x87", at)) != known.npos;)
            known.replace(at, 4, "\U0001d400");
        set_linebreaks_utf8(reinterpret_cast<const utf8_t*>(known.data()), known.size(), "zh", breaks_.data());
        keepWords();
        size_t from = 0;
        do {
            size_t end = std::min(text_.find('\n', from), text_.size());
            paragraph(from, end);
            from = end + 1;
        } while (from < text_.size());
    }

    void setDown(std::string_view markup, size_t columns, float place) {
        read(markup);
        size_t all = 0, lines = 1;
        for (size_t at = 0; at < text_.size(); at = after(at))
            text_[at] == '\n' ? ++lines : ++all;
        const float apart = lines < 2 && columns > 2 ? 1.2f : 1.45f; // many columns stand closer
        float high = std::round(float(size_) * 1.15f), wide = std::round(float(size_) * apart), x = 0, y = 0;
        const size_t fit = place > 0 ? size_t(std::lround(place / high)) : all; // letters in a column
        size_t left = columns;
        auto columnEnd = [&](size_t from) {
            if (lines > 1 || left < 2) return text_.size(); // line breaks are kept
            const size_t even = (all + left - 1) / left, most = std::max(even, fit), others = most * (left - 1);
            return evenColumn(from, even, all - std::min(all, others), most);
        };
        findWords();
        for (size_t at = 0, foot = columnEnd(0), end; at < text_.size(); at = end) {
            const bool ends = text_[at] == '\n';
            end = ends ? at + 1 : after(at); // an accent after it belongs to nothing
            if (ends || at == foot) {
                x -= wide;
                y = 0;
                --left;
                foot = columnEnd(at);
            }
            if (ends) continue;
            std::string letter = upright(text_.substr(at, end - at));
            float w = measure(at, end);
            out_.runs.push_back({piece(at).style, letter, x + (wide - w) / 2,
                y + std::round((high - float(TTF_FontHeight(fontAt(at)))) / 2), w, 0});
            out_.size.y = std::max(out_.size.y, y += high);
            --all;
        }
        for (auto& r : out_.runs)
            r.x -= x;
        out_.size.x = wide - x;
        out_.widths = {out_.size.x};
    }

private:
    // Returns the vertical form of a punctuation mark.
    static std::string upright(std::string letter) {
        static constexpr std::pair<std::string_view, std::string_view> forms[] = {{"，", "︐"}, {"、", "︑"},
            {"。", "︒"}, {"：", "︓"}, {"；", "︔"}, {"！", "︕"}, {"？", "︖"}, {"…", "︙"}, {"—", "︱"},
            {"（", "︵"}, {"）", "︶"}, {"《", "︽"}, {"》", "︾"}, {"「", "﹁"}, {"」", "﹂"}, {"『", "﹃"},
            {"』", "﹄"}, {"“", "﹃"}, {"”", "﹄"}};
        for (auto& [lying, standing] : forms)
            if (letter == lying) return std::string(standing);
        return letter;
    }

    static constexpr int company = 4;
    struct Piece {
        size_t end;
        TextStyle style;
    };

    void read(std::string_view markup) {
        for (Markup m(markup); char32_t c = m.read(); pieces_.back().end = text_.size()) {
            TextStyle how = m.style;
            how.face = fonts_.faceFor(c, how.lines & TTF_STYLE_BOLD && face_ == Face::Regular ? Face::Bold : face_);
            how.lines &= ~TTF_STYLE_BOLD;
            addChar(text_, c);
            const bool alone = !how.picture.empty(); // also if the same picture stands twice in a row
            if (alone || pieces_.empty() || pieces_.back().style != how) pieces_.push_back({0, std::move(how)});
        }
    }

    void findWords() {
        if (!inWord_.empty()) return;
        inWord_.resize(text_.size() + 1);
        for (size_t at = 0, end; at < text_.size(); at = end) {
            end = std::max(fonts_.endOfWord(text_, at), after(at));
            for (size_t in = after(at); in < end; in = after(in))
                inWord_[in] = true;
        }
    }

    // The end of a column of about this many letters: after a pause or beside a word, if that is near. With fewer than
    // "least" the next columns would be too long, with more than "most" this one.
    size_t evenColumn(size_t from, size_t letters, size_t least, size_t most) const {
        const size_t near = letters / 3;
        least = std::max(least, letters - near);
        most = std::min(most, letters + near);
        std::vector<size_t> ends;
        for (size_t at = from, count = 0; at < text_.size() && (count <= most || ends.empty()); at = after(at), ++count)
            if (at > from && count >= least && !closes(at)) ends.push_back(at);
        auto worth = [&](size_t end) { return pauses(before(end)) ? 0 : inWord_[end] ? 2 : 1; };
        const size_t even = from + letters * chineseLetter;
        auto rank = [&](size_t end) { return std::pair(worth(end), end > even ? end - even : even - end); };
        auto best = std::ranges::min_element(ends, {}, rank);
        return best == ends.end() ? text_.size() : *best;
    }

    // Chinese may be broken anywhere, but a number goes with what it counts, and a particle with its word.
    void keepWords() {
        static constexpr std::string_view leads = "第每这那哪各一二两三四五六七八九十几不没",
                                          follows = "了的吗呢吧们着";
        auto isChinese = [&](size_t at) { return static_cast<unsigned char>(text_[at]) >= 0xe3; };
        auto isOne = [&](size_t at, std::string_view of) {
            return isChinese(at) && of.find(std::string_view(text_).substr(at, after(at) - at)) != of.npos;
        };
        for (size_t at = 0, next; at < text_.size() && (next = after(at)) < text_.size(); at = next) {
            const bool digit = text_[at] >= '0' && text_[at] <= '9';
            if (breaks_[next - 1] == LINEBREAK_ALLOWBREAK && isChinese(next) &&
                (digit || isOne(at, leads) || isOne(next, follows)))
                breaks_[next - 1] = LINEBREAK_NOBREAK;
        }
    }

    void paragraph(size_t from, size_t end) {
        std::vector<size_t> ends = endsOfLines(from, end);
        if (ends.size() > 1) { // words stay whole if that takes no further line
            findWords();
            const std::vector<char> all = breaks_;
            for (size_t at = from; at < end; ++at)
                if (inWord_[at]) breaks_[at - 1] = LINEBREAK_NOBREAK;
            if (auto whole = endsOfLines(from, end); whole.size() <= ends.size()) ends = std::move(whole);
            breaks_ = all;
        }
        for (size_t to : ends) {
            size_t shown = to;
            while (to < end && shown > from && text_[shown - 1] == ' ')
                --shown; // spaces at the end of a line may reach over the edge
            line(from, shown);
            from = to;
        }
    }

    std::vector<size_t> endsOfLines(size_t from, size_t end) {
        const size_t first = from;
        std::vector<size_t> ends;
        do {
            size_t to = width_ > 0 ? reach(from, end) : end;
            if (int letters = lonely(to, end); to < end && letters) to = withCompany(from, to, letters, from == first);
            if (to < end) to = atPause(from, to);
            ends.push_back(from = to);
        } while (from < end);
        return ends;
    }

    size_t reach(size_t from, size_t end) { // the end of the line that starts at "from"
        size_t at = from;
        for (float x = 0; at < end;) {
            size_t stop = chunk(at, end, size_t(std::max(0.f, width_ - x) / float(size_) * 4) + 8);
            float w = measure(at, stop);
            if (x + w > width_) {
                at = fit(at, stop, width_ - x);
                break;
            }
            x += w;
            at = stop;
        }
        if (at == end) return end;
        size_t cut = at;
        while (cut < end && text_[cut] == ' ')
            ++cut;
        for (; cut > from; --cut)
            if (breaks_[cut - 1] == LINEBREAK_ALLOWBREAK && !goesOn(cut)) return cut;
        size_t good = at; // a word longer than the line is broken between any two letters
        for (int n = 0; n < 4 && good > from && closes(good); ++n)
            good = before(good);
        return good > from && !closes(good) ? good : at > from ? at : after(from);
    }

    // Number of Chinese characters that would be left for the last line; 0: enough, or other letters.
    int lonely(size_t from, size_t end) const {
        int letters = 0;
        for (size_t at = from; at < end; at = after(at)) {
            if (closes(at)) continue;
            if (static_cast<unsigned char>(text_[at]) < 0xe3 || ++letters >= company) return 0;
        }
        return letters;
    }

    // Avoids a last line with only a few characters: ends this line after a pause, or so early that at least four
    // characters follow. Most of the line stays.
    size_t withCompany(size_t from, size_t to, int letters, bool onlyTwo) const {
        constexpr size_t narrow = 8 * 3; // bytes: a narrow column needs all of its characters
        if (to - from < narrow) return to;
        const size_t least = from + (to - from) * (onlyTwo ? 2 : 3) / 5;
        size_t better = to;
        for (size_t cut = to; cut > least; cut = before(cut), ++letters) {
            if (breaks_[cut - 1] != LINEBREAK_ALLOWBREAK) continue;
            if (pauses(before(cut))) return cut;
            if (letters == company) better = cut;
        }
        return better;
    }

    // A line doesn't end with the first characters of a sentence.
    size_t atPause(size_t from, size_t to) const {
        constexpr size_t letter = 3, part = 4, narrow = 8; // at most a quarter of the line moves on, in bytes
        const size_t most = to - from < narrow * letter ? 0 : (to - from) / letter / part;
        size_t cut = to;
        for (size_t back = 0; back < std::min<size_t>(most, 3) && cut > from; ++back) {
            cut = before(cut);
            if (cut > from && pauses(before(cut)) && breaks_[cut - 1] == LINEBREAK_ALLOWBREAK) return cut;
        }
        return to;
    }

    size_t fit(size_t from, size_t stop, float room) { // as many characters as fit, but at least one less than all
        int extent = 0, count = 0;
        TTF_MeasureUTF8(fontAt(from), text_.substr(from, stop - from).c_str(), std::max(0, int(room)), &extent, &count);
        size_t end = from;
        while (count-- > 0 && end < stop)
            end = after(end);
        if (end == stop) end = before(end);
        // Accents and joined letters may be measured differently.
        while (end > from && measure(from, end) > room)
            end = before(end);
        return end;
    }

    void line(size_t from, size_t to) {
        TTF_Font* main = fonts_.font(face_, size_);
        float high = std::round(float(size_) * 1.45f), x = 0;
        auto number = int(out_.widths.size());
        while (from < to) {
            size_t end = chunk(from, to, 120);
            Run r{piece(from).style, text_.substr(from, end - from), x, 0, measure(from, end), number};
            r.y = high * float(number) + std::round((high - float(TTF_FontHeight(main))) / 2) +
                  float(TTF_FontAscent(main) - TTF_FontAscent(fontAt(from)));
            x += r.w;
            from = end;
            out_.runs.push_back(std::move(r));
        }
        out_.widths.push_back(x);
        out_.size = {std::max(out_.size.x, x), high * float(number + 1)};
    }

    const Piece& piece(size_t at) const { return *std::ranges::upper_bound(pieces_, at, {}, &Piece::end); }
    TTF_Font* fontAt(size_t at) { return fonts_.font(piece(at).style.face, size_, piece(at).style.lines); }
    float measure(size_t from, size_t to) {
        if (!piece(from).style.picture.empty()) return std::round(float(size_) * TextStyle::pictureSide);
        return widthOf(fontAt(from), text_.substr(from, to - from));
    }
    size_t chunk(size_t from, size_t end, size_t most) const { // text of one style with at most this many characters
        end = std::min(end, piece(from).end);
        while (from < end && most-- > 0)
            from = after(from);
        return from;
    }
    bool goesOn(size_t at) const { // true inside a character, or before an accent that belongs to it
        auto c = static_cast<unsigned char>(text_[at]);
        return (c & 0xc0) == 0x80 || c == 0xcc || (c == 0xcd && static_cast<unsigned char>(text_[at + 1]) < 0xb0);
    }
    size_t after(size_t at) const {
        do
            ++at;
        while (at < text_.size() && goesOn(at));
        return at;
    }
    size_t before(size_t at) const {
        do
            --at;
        while (at > 0 && goesOn(at));
        return at;
    }
    bool pauses(size_t at) const {
        static constexpr std::string_view all = "，。！？；：…";
        return all.find(std::string_view(text_).substr(at, after(at) - at)) != all.npos;
    }
    bool closes(size_t at) const {
        static constexpr std::string_view all = "，。、！？；：）》」』】〉〕”’…·,.!?;:)]}%";
        return all.find(std::string_view(text_).substr(at, after(at) - at)) != all.npos;
    }

    Fonts& fonts_;
    int size_;
    Face face_;
    float width_;
    TextBlock& out_;
    std::string text_;
    std::vector<Piece> pieces_;
    std::vector<char> breaks_;
    std::vector<bool> inWord_; // places inside a word
};

} // namespace

template <class F> const TextBlock& Fonts::known(std::string_view markup, std::array<int, 5> how, F write) {
    key_.assign(reinterpret_cast<const char*>(how.data()), sizeof how).append(markup);
    auto found = blocks_.find(key_);
    if (found == blocks_.end()) write((found = blocks_.emplace(key_, TextBlock()).first)->second);
    found->second.used = frame_;
    return found->second;
}

const TextBlock& Fonts::lay(std::string_view markup, int size, Face face, float width) {
    return known(markup, {size, int(face), int(width)},
        [&](TextBlock& out) { Typesetter(*this, size, face, float(int(width)), out).set(markup); });
}

const TextBlock& Fonts::layDown(std::string_view markup, int size, Face face, int columns, float high) {
    return known(markup, {size, int(face), 0, columns, int(high)},
        [&](TextBlock& out) { Typesetter(*this, size, face, 0, out).setDown(markup, size_t(columns), high); });
}
