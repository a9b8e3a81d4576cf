// Stretches of ground below the lines of a long list, which move with it, so that its things stand on a land.
//
//   Field<GroundLines> land{this, "land"};      // in the layout: its place is that of the window
//   void Panel::onUpdate() { land->follow(*list, {316, 270}, 306); }
//   chest->moveTo(land->placeAfter(*list));     // at the first free place behind the rows
#pragma once
#include "core/lists/LoopScrollView.h"
#include "engine/Process.h"

class GroundLines : public BaseBehaviour {
public:
    Fields<Sprite> line{this, "line#", 7};
    // cell: the distance of rows beside and below each other. around: what is above and below the list. A longer window
    // makes the list longer; a wider one makes it wider only if there are enough rows.
    void follow(LoopScroll& list, Vec2 cell, float around) {
        const Vec2 canvas = process().canvasSize();
        const float high = canvas.y - around, fits = std::max(1.f, std::floor(high / cell.y));
        const float wanted = cell.x * std::ceil(float(list.cells.all) / fits) + 2 * edge;
        const Vec2 size{std::clamp(wanted, Process::canvas.x, std::max(canvas.x, Process::canvas.x)), high};
        if (list.node().size != size) {
            list.node().size = size;
            list.node().touch();
        }
        const float step = list.cells.step > 0 ? list.cells.step : cell.y;
        const float first = topOf(list) - step / 2 + std::fmod(list.offset, step);
        for (size_t i = 0; i < line.size(); ++i)
            line[i].node().moveTo({0, first - step * (float(i) - 1)});
    }
    static Vec2 placeAfter(const LoopScroll& list) {
        const auto& cells = list.cells;
        const int each = std::max(cells.each, 1), line = cells.all / each, column = cells.all % each;
        const float left = list.node().rest().x - list.node().size.x / 2 + cells.left;
        return {left + cells.next * float(column) + cells.row.x / 2,
            topOf(list) + list.offset - cells.step * float(line) - cells.row.y / 2};
    }

private:
    static constexpr float edge = 8; // the list's own, around its rows
    static float topOf(const LoopScroll& list) { return list.node().rest().y + list.node().size.y / 2 - edge; }
};
