#include "worldwar/society/post/PlaceLinks.h"
#include "engine/Process.h"
#include "engine/widgets/Touches.h"
#include <optional>

namespace {
// Reads a number with a limited count of digits, and the sign behind it, with or without blanks. Moves "at" behind
// both.
std::optional<int> number(std::string_view text, size_t& at, size_t digits, char sign) {
    std::string found;
    for (; at < text.size() && text[at] != sign; ++at) {
        if (text[at] == ' ') continue;
        if (text[at] < '0' || text[at] > '9' || found.size() == digits) return {};
        found += text[at];
    }
    if (found.empty() || at++ == text.size()) return {};
    return toNumber(found);
}
} // namespace

std::string withPlaces(std::string_view text) {
    constexpr size_t longestX = 8, longestY = 4;
    std::string out;
    for (size_t at = 0; at < text.size();) {
        size_t end = at + 1;
        const auto x = text[at] == '(' ? number(text, end, longestX, ',') : std::nullopt;
        const auto y = x ? number(text, end, longestY, ')') : std::nullopt;
        const std::string place = y ? std::to_string(*x) + "," + std::to_string(*y) : "";
        if (!WorldLink(place)) {
            out += text[at++];
            continue;
        }
        out += "[url=" + place + "][1E62C8][u](" + place + ")[/u][-][/url]";
        at = end;
    }
    return out;
}

// --- a text with links ---

WorldLink PlaceLinks::link() const {
    const auto* text = dynamic_cast<const Label*>(node().visual());
    return WorldLink(text ? text->linkAt(node().fromCanvas(process().touches().finger())) : "");
}

void PlaceLinks::onTap() { link().follow(); }
