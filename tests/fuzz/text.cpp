// Any text in a label of any width, or in columns: nothing crashes or hangs, no text is lost, and every line fits.
#include "engine/draw/Text.h"
#include "engine/system/Utf.h"
#include <cstdlib>

static void must(bool held) {
    if (!held) std::abort();
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    static Fonts fonts;
    if (size < 2) return 0;
    auto width = float(data[0] * 3);
    Face face = data[1] & 1 ? Face::Regular : Face::Title;
    std::string text(reinterpret_cast<const char*>(data) + 2, size - 2), read = withoutMarkup(text), set;
    for (std::string_view rest = read; !rest.empty();)
        must(takeChar(rest) >= ' ' || read.find('\n') != read.npos);

    const TextBlock& block = fonts.lay(text, 18, face, width);
    for (auto& r : block.runs)
        set += r.text;
    // Spaces may reach over the edge.
    for (std::string* s : {&read, &set})
        std::erase_if(*s, [](char c) { return c == ' ' || c == '\n'; });
    must(read == set);
    for (size_t i = 0; i < block.widths.size() && width > 0; ++i) {
        size_t letters = 0;
        for (auto& r : block.runs) {
            for (std::string_view rest(r.text); r.line == int(i) && !rest.empty();) {
                char32_t c = takeChar(rest);
                letters += c < 0x300 || c >= 0x370; // accents don't count
            }
        }
        must(block.widths[i] <= width + 10 || letters < 2); // at its end the font library measures "ć" twice as wide
    }
    size_t whole = 0, down = 0; // marks of punctuation turn, but stay as long
    for (char c : withoutMarkup(text))
        whole += c != '\n';
    for (auto& r : fonts.layDown(text, 18, face, 1 + data[1] % 5, width).runs)
        down += r.text.size();
    must(whole == down);
    std::string safe = plain(text);
    for (auto& r : fonts.lay(safe, 18, face, width).runs)
        must(!r.colored && r.lines == 0 && r.url.empty());
    for (int i = 0; i < 100; ++i)
        fonts.frame();
    return 0;
}
