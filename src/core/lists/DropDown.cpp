#include "core/lists/DropDown.h"
#include "core/panels/RankBadge.h"
#include "engine/Process.h"
#include <algorithm>

// --- the button ---

void DropDown::onCreate() { onClick = {this, &DropDown::open}; }

void DropDown::fill(std::vector<std::string> words, int chosen) {
    words_ = std::move(words);
    choose(chosen);
}

void DropDown::choose(int word) {
    chosen_ = std::clamp(word, words_.empty() ? -1 : 0, int(words_.size()) - 1);
    node().at("chosenTxt").need<Label>().set(chosen_ < 0 ? "" : tr("DropDown.chosen", words_[size_t(chosen_)]));
}

void DropDown::open() {
    if (words_.empty()) return;
    node().child("").add<DropDownPanel>().show(node(), words_, chosen_, {this, &DropDown::take});
}

void DropDown::take(int word) {
    if (word == chosen_) return;
    choose(word);
    onChange();
}

// --- the list ---

void DropDownPanel::onCreate() { black->onClick = {this, &DropDownPanel::close}; }

void DropDownPanel::show(const Node& below, const std::vector<std::string>& words, int chosen, Handler<int> choose) {
    constexpr float rowHigh = 50, foot = 18, edge = 10, narrowest = 180;
    Vec2 canvas = process().canvasSize(), half = canvas * .5f, at = below.onCanvas();
    black->node().size = canvas;
    black->node().moveTo({});

    // The list opens to the side with more room.
    bool down = at.y > 0;
    float room = (down ? at.y + half.y : half.y - at.y) - below.size.y / 2 - 2 * edge,
          high = std::min(room, float(words.size()) * rowHigh + foot), wide = std::max(below.size.x, narrowest),
          side = half.x - wide / 2 - edge, away = (below.size.y + high) / 2 + edge / 2;
    list->node().size = {wide, high};
    list->node().moveTo({std::clamp(at.x, -side, side), down ? at.y - away : at.y + away});

    list->fill(words);
    int word = 0;
    for (DropDownItem* row : list->rows()) {
        lightRow(row->node(), word == chosen);
        row->itself->onClick = {this, [this, choose, word] {
                                    close();
                                    choose(word);
                                }};
        ++word;
    }
}
