#include "engine/Text.h"
#include <SDL2/SDL_ttf.h>
#include <cmath>
extern "C" {
#include <linebreak.h>
}

Fonts::Fonts() { TTF_Init(), init_linebreak(); }

Fonts::~Fonts() {
    for (auto& f : fonts_) TTF_CloseFont(f.second);
    TTF_Quit();
}

TTF_Font* Fonts::font(Face face, int size, int style, float scale) {
    static constexpr const char* files[] = {"/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc",
        "/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc", "/usr/share/fonts/opentype/noto/NotoSerifCJK-Bold.ttc",
        "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf"};
    auto dpi = unsigned(std::lround(72 * scale)); // a rounded size would make texts wider than they were measured
    auto& f = fonts_[{face, size, style, dpi}];
    if (!f) {
        f = TTF_OpenFontIndexDPI(files[int(face)], size, face == Face::Symbols ? 0 : 2, dpi, dpi); // 2: simplified Chinese
        TTF_SetFontHinting(f, TTF_HINTING_LIGHT);
        TTF_SetFontStyle(f, style);
    }
    return f;
}

// --- markup ---

static int hex(std::string_view s) { // -1: not a colour
    unsigned v = 0;
    for (char c : s) {
        if (!std::isxdigit((unsigned char)c)) return -1;
        v = v * 16 + (c <= '9' ? c - '0' : (c | 32) - 'a' + 10);
    }
    return int(v & 0x7fffffff);
}

Color colorOf(std::string_view t) {
    auto part = [&](int i) { return uint8_t(hex(t.substr(i, 2))); };
    return {part(0), part(2), part(4), t.size() == 8 ? part(6) : uint8_t(255)};
}

struct Markup {
    std::string plain;
    struct Piece {
        size_t from;
        Run how;
    };
    std::vector<Piece> pieces;
};

static Markup parse(const std::string& s, Face face) {
    Markup m;
    std::vector<Color> colors;
    Run now;
    now.face = face;
    auto tag = [&](std::string_view t) { // true: was markup
        std::string low(t);
        for (char& c : low) c = char(std::tolower((unsigned char)c));
        if ((t.size() == 6 || t.size() == 8) && hex(t) >= 0) {
            colors.push_back(colorOf(t));
        } else if (low == "-") {
            if (!colors.empty()) colors.pop_back();
        } else if (low.starts_with("url="))
            now.url = t.substr(4), now.style |= 4;
        else if (low == "/url")
            now.url.clear(), now.style &= ~4;
        else if (auto at = std::string("bius").find(low.back()); at != std::string::npos && (low.size() == 1 || (low.size() == 2 && low[0] == '/')))
            now.style = low.size() == 1 ? now.style | 1 << at : now.style & ~(1 << at);
        else
            return false;
        now.colored = !colors.empty();
        now.color = colors.empty() ? Color{} : colors.back();
        return true;
    };
    auto same = [](const Run& a, const Run& b) {
        return a.style == b.style && a.face == b.face && a.colored == b.colored && a.color == b.color && a.url == b.url;
    };
    for (size_t i = 0; i < s.size();) {
        if (auto end = s[i] == '[' ? s.find(']', i) : s.npos; end != s.npos && end > i + 1 && tag({s.data() + i + 1, end - i - 1})) {
            i = end + 1;
            continue;
        }
        size_t n = 1;
        while (i + n < s.size() && (s[i + n] & 0xc0) == 0x80) ++n;
        Run how = now;
        if (n == 3 && (uint8_t)s[i] == 0xe2 && (uint8_t)s[i + 1] >= 0x98 && (uint8_t)s[i + 1] <= 0x9e) how.face = Face::Symbols; // ☀ to ➿
        if (m.pieces.empty() || !same(m.pieces.back().how, how) || s[i] == '\n') m.pieces.push_back({m.plain.size(), how});
        m.plain.append(s, i, n);
        i += n;
    }
    return m;
}

std::string withoutMarkup(const std::string& markup) { return parse(markup, Face::Regular).plain; }

// --- lines ---

const TextBlock& Fonts::lay(const std::string& markup, int size, Face face, float width) {
    auto [at, fresh] = blocks_.try_emplace({markup, size, face, int(width)});
    TextBlock& out = at->second;
    if (!fresh) return out;
    Markup m = parse(markup, face);
    std::string& s = m.plain;
    std::string breaks(s.size() + 1, 0);
    set_linebreaks_utf8((const utf8_t*)s.data(), s.size(), "zh", breaks.data());
    auto* main = font(face, size);
    float high = std::round(size * 1.45f), x = 0;
    size_t start = 0, pos = 0, piece = 0, first = 0; // of the line: first byte, first run
    auto endLine = [&](size_t next) {
        out.widths.push_back(x);
        out.size = {std::max(out.size.x, x), high * float(out.widths.size())};
        start = pos = next, x = 0, first = out.runs.size();
        while (piece > 0 && m.pieces[piece].from > pos) --piece;
    };
    auto put = [&](size_t end) { // the text from pos to end, all of one piece
        Run r = m.pieces[piece].how;
        r.text = s.substr(pos, end - pos);
        auto* f = font(r.face, size, r.style);
        int w = 0;
        TTF_SizeUTF8(f, r.text.c_str(), &w, nullptr);
        r.x = x, r.w = float(w), r.line = int(out.widths.size());
        r.y = high * r.line + std::round((high - TTF_FontHeight(main)) / 2) + TTF_FontAscent(main) - TTF_FontAscent(f);
        x += r.w, pos = end;
        out.runs.push_back(std::move(r));
    };
    while (pos < s.size()) {
        while (piece + 1 < m.pieces.size() && m.pieces[piece + 1].from <= pos) ++piece;
        if (s[pos] == '\n') {
            endLine(pos + 1);
            continue;
        }
        size_t to = piece + 1 < m.pieces.size() ? m.pieces[piece + 1].from : s.size(), end = to;
        if (width > 0) {
            auto& how = m.pieces[piece].how;
            int extent = 0, count = 0;
            TTF_MeasureUTF8(font(how.face, size, how.style), s.substr(pos, to - pos).c_str(), int(width - x), &extent, &count);
            for (end = pos; end < to && (count > 0 || (s[end] & 0xc0) == 0x80); ++end) count -= (s[end] & 0xc0) != 0x80;
            while (end < to && (s[end] & 0xc0) == 0x80) ++end;
        }
        if (end == to) {
            put(to);
            continue;
        }
        size_t cut = end;
        if (s[cut] == ' ') ++cut; // a space may hang over the edge
        while (cut > start && breaks[cut - 1] != LINEBREAK_ALLOWBREAK) --cut;
        if (cut == start) { // no place to break: between any two characters
            cut = end;
            if (cut == start) do
                    ++cut;
                while (cut < s.size() && (s[cut] & 0xc0) == 0x80);
        }
        if (cut > pos)
            put(cut);
        else { // the last good place lies in an earlier run of this line
            size_t from = start;
            std::vector<Run> keep;
            for (size_t i = first; i < out.runs.size() && from < cut; from += out.runs[i++].text.size()) keep.push_back(out.runs[i]);
            out.runs.resize(first);
            pos = start, x = 0;
            while (piece > 0 && m.pieces[piece].from > pos) --piece;
            for (auto& r : keep) {
                while (piece + 1 < m.pieces.size() && m.pieces[piece + 1].from <= pos) ++piece;
                put(std::min(pos + r.text.size(), cut));
            }
        }
        endLine(cut);
    }
    if (x > 0 || out.widths.empty()) endLine(s.size());
    return out;
}
