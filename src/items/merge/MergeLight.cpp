#include "items/merge/MergeLight.h"
#include "core/tools/SoundUtils.h"
#include "pieces/ItemBox.h"

void MergeLight::melt(const Fields<MergyEqipItem>& slots, Handler<> done) {
    constexpr Vec2 full{1, 1}, small{.3f, .3f}, large{1.4f, 1.4f};
    constexpr float flight = .3f, glow = .35f;
    std::vector<Ref<Node>> molten;
    Moves::Rows rows;
    for (auto& slot : slots) {
        if (!slot->box->isActive()) continue;
        Node& thing = slot->box->node();
        molten.emplace_back(&thing);
        rows.push_back(
            {thing, Motion::Shift, Vec2{}, node().onCanvas() - slot->node().onCanvas(), flight, 0, Ease::In});
        rows.push_back({thing, Motion::Scale, full, small, flight, 0, Ease::In});
    }
    auto end = [molten, done] {
        for (auto& thing : molten) {
            if (!thing) continue;
            thing->shift = {};
            thing->scale = {1, 1};
        }
        done();
    };
    SoundUtils::PlaySFX("magic");
    moves->play(std::move(rows))
        .then({{bigLight, Motion::Scale, small, large, glow}})
        .together({{bigLight, Motion::Alpha, 1, 0, glow}})
        .then({this, end});
}
