#include "hub/town/IndexPanelParts.h"

static constexpr float cell = 80, below = 5; // below: how far the last sign hangs out of its cell

void EventColumn::onCreate() {
    view->node().clip = true;
    view->onMove = {this, &EventColumn::showMore};
    moreBtn->onClick = {this, [this] {
                            const bool atEnd = view->offset >= view->room() - 1;
                            view->moveTo(atEnd ? 0 : view->offset + view->node().size.y - below);
                        }};
    giftBtn->onClick = Handler<>(this, [this] { showOrHideGift(); });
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
    view->length = cell * float(seen) + below;
    view->offset = std::clamp(view->offset, 0.f, std::max(0.f, view->length - room.y));
    grid.size = {room.x, view->length};
    grid.moveTo({0, (room.y - view->length) / 2 + view->offset});
    if (seen > std::exchange(seen_, seen) && isMenuShow) showOrHideGift(); // a new event has appeared
    foldedTip->show(waiting, isMenuShow);
    giftBtn->setActive(seen > 0);
    showMore();
}

void EventColumn::showMore() {
    const bool atEnd = view->offset >= view->room() - 1;
    moreBtn->setActive(!isMenuShow && view->length > view->node().size.y + 1);
    moreBtn->node().at("~txt").turn = atEnd ? 90 : -90;
    const float end = view->offset + view->node().size.y;
    int place = 0, waiting = 0;
    for (size_t i = 0; i < giftBtns.size(); ++i) {
        if (!giftBtns[i].node().active()) continue;
        const float middle = cell * (float(place++) + .5f);
        waiting += middle > end && tipNum[i].node().active();
    }
    moreTip->show(waiting);
}
