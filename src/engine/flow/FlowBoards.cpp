// What a board shows besides its rows: a figure if there are none, faint places for more, and a fading end if they
// continue below.
#include "engine/Process.h"
#include "engine/flow/Awaited.h"
#include "engine/flow/Flow.h"
#include "engine/flow/FlowMarks.h"

using namespace theme;

namespace {
// Most lists are empty only until the server has answered: nobody comes to say so before, nor in the moment after.
class Nobody : public Component {
public:
    void comeLater() {
        constexpr float patience = .4f, length = .2f;
        for (auto part : {"~none", "~nobody", "~seat", "~balloon"})
            if (Node* n = node().find(part)) process().tween(*n, Motion::Fade, 0, 1, length, patience);
    }
    void onUpdate() override {
        const Node* says = node().find("~none");
        const bool waits = says && says->fade == 0;
        if (waits && process().one<Awaited>().in(node())) comeLater();
    }
};
} // namespace

// An empty list: a figure (the model "ListEmpty") says the text "Class.field.none", or a general one. Returns the
// height.
float Flow::placeNobody(Node& list, float width, float height) {
    constexpr float side = 130, high = 230, balloonHigh = 52, inBalloon = 20, space = -2;
    const std::string own(process_.texts(list.dress.key + ".none"));
    const bool fresh = !list.find("~none");
    Node& says = addLabel(list, "~none", own.empty() ? process_.texts("ListEmpty") : own);
    const bool met = !onPaper_ && width > 400 && (height <= 0 || height > side + 20);
    if (!met) {
        constexpr float least = 96;
        fitLine(says, below, width - 2 * listPad);
        put(says, listPad, (std::max(height, least) - labelHigh) / 2, width - 2 * listPad, labelHigh);
        if (fresh) list.need<Nobody>().comeLater();
        return least;
    }
    Ground balloon(*this, true);
    const float wide = fitLine(says, {font::reading, cream, 0}, width - side - 80).x + 2 * inBalloon,
                left = (width - side - space - wide) / 2, top = (std::max(height, high) - side) / 2;
    Node& figure = list.at("~nobody");
    if (auto& model = figure.need<Animation>(); model.model.empty()) model.show("ListEmpty");
    put(figure, left, top + side / 2, side, side); // a figure stands in the middle of its node
    addPlate(list, "seat", inHue("seat"), left + 5, top + side - 22, side - 10, 40, -2);
    addPlate(list, "balloon", "balloon", left + side + space, top + 8, wide, balloonHigh, 0);
    put(says, left + side + space, top + 7, wide, balloonHigh - 2);
    says.depth = 1;
    if (fresh) list.need<Nobody>().comeLater();
    return high;
}

// Faint empty places where a grid doesn't fill its height. Rows of full width get none.
void Flow::placeVacancies(Node& list, const Nodes& rows, float width, float height) {
    const Node &first = *rows[0], &last = *rows.back();
    const float left = first.laid.corner.x, wide = first.size.x, high = first.size.y;
    if (onPaper_ || wide <= 0 || high <= 0) return;
    auto inFirstLine = [&](Node* r) { return r->laid.corner.y == first.laid.corner.y; };
    int each = int(std::ranges::count_if(rows, inFirstLine));
    const float across = each > 1 ? rows[1]->laid.corner.x - left : wide + thingGap, space = across - wide;
    if (each == int(rows.size()) && isSlot(first)) // a few things don't fill their line
        each = int((width - left - listPad + space + 1) / across);
    if (each < 2) return;
    if (left > listPad + 1 || left + across * float(each) - space < width - listPad - 1) return; // the rows are centred
    float y = last.laid.corner.y;
    int column = int(std::lround((last.laid.corner.x - left) / across)) + 1;
    for (int i = 1; y + high <= height - listPad + 1 && i < 99; ++column) {
        if (column < each) {
            std::string name = "vacancy" + std::to_string(i++);
            addPlate(list, name, inHue("vacancy"), left + across * float(column), y, wide, std::min(wide, high));
        } else {
            column = -1;
            y += high + std::min(space, thingGap);
        }
    }
}

// Called when the rows have their places. length: height of all rows together.
void Flow::furnishBoard(Node& list, const Nodes& rows, float width, float height, float length) {
    constexpr float fades = Scroll::fades;
    const bool bare = list.dress.fixed && list.dress.look.empty(); // without a board its end cannot fade
    if (height <= 0 || rows.empty() || onPaper_ || isPaper(list.dress.look) || bare) return;
    if (length <= height + 1) {
        constexpr float least = 170, most = 210, around = 40;
        const float free = height - length, side = std::min(most, free - around);
        if (free >= least && rows[0]->size.x > width / 2) // only a few lines on a high board
            addPlate(list, "crest", "crest", (width - side) / 2, length + (free - side) / 2, side, side, -1);
        return placeVacancies(list, rows, width, height);
    }
    if (length < height + fades / 2) return;
    Node& end = list.at("~end");
    end.need<ListEnd>().look = inHue("fade");
    put(end, 0, height - fades, width, fades);
    end.dress.stays = true;
    end.depth = 3;
}
