#include "pieces/rows/RankRewards.h"
#include "core/lists/placeOnBoard.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/ResInfo.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

size_t RankGroup::fill(const RankBand& band, int place) {
    own_ = band.from <= place && place <= band.to;
    rankTxt->show(band.from, band.to);
    showItems(items, band.res);
    player->setActive(own_);
    shine->setActive(own_);
    if (own_) {
        player->changeDirect = BaseAvatar::Right; // to the gifts
        player->show(holding(Data->role->icon, Tool::Mug));
        player->model->play("toast");
    }
    return std::min(ResInfo::str2list(band.res).size(), items.size());
}

void RankGroup::put(Node& part, Vec2 at, Vec2 size) {
    part.size = size;
    placeOnBoard(part, at);
}

// --- a table ---

void RankTable::show(const RankBand& band, int place) {
    const size_t gifts = fill(band, place);
    constexpr float left = -306, right = 306, side = 80, step = side + 5, high = 21;
    for (size_t i = 0; i < gifts; ++i)
        put(items[i].node(), {right - step * (float(gifts - i) - .5f), high}, {side, side});

    const float free = right - left - step * float(gifts), forPlayer = own() ? 96 : 0;
    const float seats = free - forPlayer;
    const int others = band.to - band.from + 1 - own();
    guests->setActive(others > 0);
    guests->set("rankGuests" + std::to_string(others));
    put(guests->node(), {left + seats / 2, guests->node().dress.at.y}, {seats, guests->node().size.y});
    for (Node* n : {&player->node(), &shine->node()})
        put(*n, {left + free - forPlayer / 2, n->dress.at.y}, n->size);

    const int meal = band.from <= 3 ? 0 : band.from <= 10 ? 1 : band.from <= 50 ? 2 : 3; // the best one is 0
    table->set((own() ? "rankTableOwn" : "rankTable") + std::to_string(meal));
}

// --- the podium ---

void RankPodiumStep::show(const RankBand& band, int place, int number) { // a heap of gifts
    const size_t gifts = fill(band, place);
    constexpr float room = 196, gap = 4;
    const float largest = number == 1 ? 96 : 82;
    const size_t below = gifts <= 2 ? gifts : (gifts + 1) / 2;
    const float side = std::min(largest, room / float(std::max<size_t>(below, 1)));
    const Vec2 middle{0, gifts > below ? side : side / 2};
    for (size_t i = 0; i < gifts; ++i) // the first line is the lower one
        put(items[i].node(), middle + inMiddle(i, gifts, {side, -side}, below), {side - gap, side - gap});
    block->set((own() ? "rankStepOwn" : "rankStep") + std::to_string(number));
    setActive(true);
}

void RankRewards::show(const std::vector<RankBand>& bands, int place) {
    clear();
    if (!bands.empty()) {
        auto& podium = podium_.make(node());
        const size_t steps = podium.step.size();
        for (size_t i = 0; i < std::min(bands.size(), steps); ++i)
            podium.step[i].show(bands[i], place, int(i) + 1);
        constexpr size_t few = 3; // tables that may stand further apart
        for (size_t i = steps; i < bands.size(); ++i) {
            auto& table = addItem(bands[i], place);
            if (bands.size() - steps <= few) table.node().dress.board.y += 20;
        }
    }
    reposition();
}

std::vector<RankGroup*> RankRewards::groups() const {
    std::vector<RankGroup*> all;
    for (Node* child : items()) {
        if (auto* podium = child->get<RankPodium>())
            for (auto& step : podium->step)
                if (step->node().active()) all.push_back(&*step);
        if (auto* table = child->get<RankTable>()) all.push_back(table);
    }
    return all;
}

void RankRewards::seekOwn() {
    for (auto* group : groups())
        if (group->own()) reveal(group->node());
}
