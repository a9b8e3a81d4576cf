#include "hub/town/IndexPanelParts.h"
#include "core/tools/SoundUtils.h"

static constexpr float cell = 84;

void EventColumn::onCreate() {
    view->node().clip = true;
    giftBtn->onClick = Handler<>(this, [this] {
        SoundUtils::PlaySFX(SoundUtils::click);
        showOrHideGift();
    });
}

void EventColumn::showOrHideGift() {
    isMenuShow = !isMenuShow;
    Node& n = view->node();
    process().move(giftBtn->node().at("~txt"), Motion::Turn, isMenuShow ? 180 : 0, .2f);
    process().stopMoves(n);
    n.setActive(true);
    process().move(n, Motion::Shift, Vec2{isMenuShow ? 100.f : 0.f, 0}, .15f, 0,
        {this, [this] { view->setActive(!isMenuShow); }});
    fit();
}

void EventColumn::fit() {
    int seen = 0, waiting = 0;
    for (size_t i = 0; i < giftBtns.size(); ++i) {
        bool here = giftBtns[i].node().active();
        seen += here;
        waiting += here && tipNum[i].node().active();
    }
    Node& grid = *giftGrid;
    Vec2 room = view->node().size;
    view->length = cell * float(seen);
    view->offset = std::clamp(view->offset, 0.f, std::max(0.f, view->length - room.y));
    grid.size = {room.x, view->length};
    grid.moveTo({0, (room.y - view->length) / 2 + view->offset});
    if (seen > std::exchange(seen_, seen) && isMenuShow) showOrHideGift(); // something new
    foldedTip->show(waiting, isMenuShow);
    giftBtn->setActive(seen > 0);
}
