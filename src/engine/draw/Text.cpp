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
    struct stat about{};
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

    struct Piece {
        size_t end;
        TextStyle style;
    };

    void read(std::string_view markup) {
        constexpr size_t longest = 50000; // nobody reads more in one place, and the game would stand still meanwhile
        for (Markup m(markup); char32_t c = text_.size() < longest ? m.read() : 0; pieces_.back().end = text_.size()) {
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

    void paragraph(size_t from, size_t end) {
        for (size_t to : endsOfLines(from, end)) {
            size_t shown = to;
            while (to < end && shown > from && text_[shown - 1] == ' ')
                --shown; // spaces at the end of a line may reach over the edge
            line(from, shown);
            from = to;
        }
    }

    bool fits(size_t from, size_t end) {
        float x = 0;
        for (size_t stop; from < end && x <= width_; from = stop) {
            stop = chunk(from, end, 120);
            x += measure(from, stop);
        }
        return x <= width_;
    }

    struct Letter {
        size_t at;
        float x, edge; // edge: where a line ends that breaks before it, without the blanks there
    };

    std::vector<Letter> lettersOf(size_t from, size_t end) {
        std::vector<Letter> letters{{from, 0, 0}};
        size_t start = from; // letters are measured together, as the font library rounds each width
        float x = 0;
        for (size_t at = from; at < end;) {
            const size_t next = after(at);
            const float reach = x + measure(start, next);
            const bool blank = text_[next - 1] == ' ' && next < end;
            letters.push_back({next, reach, blank ? letters.back().edge : reach});
            if (next == piece(at).end || reach - x > width_) {
                start = next;
                x = reach;
            }
            at = next;
        }
        return letters;
    }

    // What it costs to end a line before this letter: nothing after a pause, little between words. A number goes with
    // what it counts, a particle with its word, and neither the first letters of a sentence nor the last ones of the
    // text stand alone. lastFour: where these begin.
    float costOfEnd(size_t at, size_t lastFour) const {
        static constexpr std::string_view leads = "第每这那哪各一二两三四五六七八九十几不没",
                                          follows = "了的吗呢吧们着";
        size_t last = before(at);
        while (last > 0 && text_[last] == ' ')
            last = before(last);
        if (pauses(last)) return 0;
        const bool digit = text_[last] >= '0' && text_[last] <= '9';
        const bool bound = closes(at) || isOne(at, follows) || digit || isOne(last, leads);
        const float cost = bound ? 5.f : inWord_[at] ? 4.f : 1.f;
        if (width_ < float(8 * size_)) return cost; // a narrow column needs all of its letters
        if (at > lastFour) return cost + 4;
        for (int first = 0; first < 3 && last > 0; ++first)
            if (pauses(last = before(last))) return cost + 2;
        return cost;
    }

    // Of all ways with the fewest lines the one whose ends cost least. An end that the library forbids tears a word:
    // it is only taken where one is longer than the line.
    std::vector<size_t> endsOfLines(size_t from, size_t end) {
        struct Way { // the best one to end a line before a letter
            int torn = std::numeric_limits<int>::max();
            int lines = 0;
            float cost = 0;
            size_t above = 0; // the letter that begins this line
            auto order() const { return std::tuple(torn, lines, cost); }
        };
        if (width_ <= 0 || fits(from, end)) return {end};
        findWords();
        const std::vector<Letter> letters = lettersOf(from, end);
        size_t lastFour = end;
        for (int few = 0; few < 4 && lastFour > from; few += !closes(lastFour))
            lastFour = before(lastFour);
        std::vector<Way> best(letters.size());
        best[0].torn = 0;
        for (size_t to = 1; to < letters.size(); ++to) {
            const bool last = to + 1 == letters.size();
            const size_t at = letters[to].at;
            const bool torn = !last && breaks_[at - 1] != LINEBREAK_ALLOWBREAK;
            const float cost = costOfEnd(at, lastFour);
            for (size_t first = to; first-- > 0;) {
                const float empty = 1 - (letters[to].edge - letters[first].x) / width_;
                if (empty < 0 && to - first > 1) break;
                Way way = best[first];
                way.above = first;
                way.torn += torn;
                ++way.lines;
                if (!last) way.cost += cost + 3 * empty * empty;
                if (way.order() < best[to].order()) best[to] = way;
            }
        }
        std::vector<size_t> ends;
        for (size_t to = letters.size() - 1; to > 0; to = best[to].above)
            ends.push_back(letters[to].at);
        std::ranges::reverse(ends);
        return ends;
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
    bool isOne(size_t at, std::string_view of) const { // true if the letter there is one of these
        return of.find(std::string_view(text_).substr(at, after(at) - at)) != of.npos;
    }
    bool pauses(size_t at) const { return isOne(at, "，。！？；：…"); }
    bool closes(size_t at) const { return isOne(at, "，。、！？；：）》」』】〉〕”’…·,.!?;:)]}%"); }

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
