#include "pieces/KnightBadge.h"
#include "core/tools/StringUtil.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/system/Utf.h"
#include "knights/KnightData.h"

void KnightBadge::show(const std::string& shortName) {
    std::string_view rest = trimmed(shortName);
    std::string first;
    if (!rest.empty()) addChar(first, takeChar(rest));
    Dress& dress = node().dress;
    dress.hint = "emblem";
    dress.fixed = true; // the shield replaces the frame
    dress.look.clear();
    set(first.empty() ? " " : first);
}

std::string orderName(const std::string& shortName, const std::string& name) {
    return StringUtil::getStarName(plain(shortName)) + plain(name);
}

int KnightBadge::colorOf(std::string_view shortName) {
    constexpr unsigned colors = 8;
    std::string_view rest = trimmed(shortName);
    return rest.empty() ? 0 : int((takeChar(rest) * 2654435761u >> 20) % colors);
}

void KnightBadge::draw(Canvas& c) {
    const float side = std::min(node().size.x, node().size.y);
    c.sprite("orderBadge" + std::to_string(colorOf(text())), {side, side}, {}, {0, -.045f * side});
    const int font = std::max(8, int(side * .45f));
    c.letters(process().fonts().lay(text(), font, Face::Title, 0), font, {side, side}, 0, "white");
}

Visual* KnightBadge::copy() const { return (new KnightBadge)->like(*this); }

std::string PostSign::of(int pos) {
    static constexpr const char* signs[] = {"dtz", "ftz", "gjqs"};
    return pos >= KnightData::Leader && pos <= KnightData::Knight ? signs[pos - 1] : "";
}

void PostSign::show(int pos) {
    set(of(pos));
    setActive(!of(pos).empty());
}
