#include "knights/home/WeddingPanel.h"
#include "core/models/DataManager.h"
#include "core/tools/SoundUtils.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "engine/sound/Sound.h"
#include "hub/IndexMain.h"
#include "hub/session/ClockHub.h"
#include "knights/KnightHead.h"
#include "pieces/people/BaseAvatar.h"

// Places of the couple, measured from the middle of the canvas.
static constexpr float high = 190, ground = -96, beside = 62;

void WeddingPanel::onCreate() {
    ring->set("ring_forever");
    black->onClick = {this, [this] {
                          constexpr double least = 2.5; // the finger may still be busy in the hall
                          if (process().scaled() - since_ > least) setActive(false);
                      }};
}

void WeddingPanel::onDisable() {
    cancelInvokes();
    if (main && main->isActive()) main->clock->playIndexMusic();
}

void WeddingPanel::show(const KnightData::MarryInfo& couple) {
    since_ = process().scaled();
    showIf(false, rays, ring, namesTxt, wordsTxt);
    namesTxt->set(tr("WeddingPanel.namesTxt",
        HeroConstants::getHeroName(KnightHead::inOneLine(couple.role_name1), couple.quality1),
        HeroConstants::getHeroName(KnightHead::inOneLine(couple.role_name2), couple.quality2)));
    partner[0].show(couple.mod1);
    partner[1].show(couple.mod2);
    showGuests(couple);
    setActive(true);
    process().sound().music("Wedding");
    constexpr float walk = 1.6f; // seconds
    const float outside = process().canvasSize().x / 2 + 80;
    for (int side : {-1, 1}) {
        BaseAvatar& one = partner[side > 0];
        one.standAt({float(side) * outside, ground}, high);
        one.changeDirect = side < 0 ? BaseAvatar::Right : BaseAvatar::Left;
        const Handler<> then = side > 0 ? Handler<>{this, &WeddingPanel::meet} : Handler<>{};
        one.showMoveTo(BaseAvatar::middleOf({float(side) * beside, ground}, high), then, walk);
    }
    invoke(.1f, &WeddingPanel::fall, .12f);
}

void WeddingPanel::showGuests(const KnightData::MarryInfo& couple) {
    size_t there = 0;
    for (auto& member : Data->of<KnightData>().memberList) {
        const bool marries = member.uid == couple.uid || member.uid == couple.target;
        if (marries || member.online != 1 || there == guest.size()) continue;
        BaseAvatar& one = guest[there];
        one.setActive(true);
        one.show(member.mod);
        one.changeDirect = there++ % 2 ? BaseAvatar::Left : BaseAvatar::Right;
    }
    while (there < guest.size())
        guest[there++].setActive(false);
}

void WeddingPanel::meet() {
    SoundUtils::PlaySFX("levelup");
    for (auto& one : partner)
        one->showEmotion(BaseAvatar::Love);
    const Vec2 nothing{.1f, .1f}, whole{1, 1};
    moves->play({{ring, Motion::Scale, nothing, whole, .4f, .5f, Ease::OutBack},
        {rays, Motion::Scale, nothing, whole, .5f, .5f}, {rays, Motion::Turn, 0, 60, 12, .5f, Ease::Linear},
        {namesTxt, Motion::Alpha, 0, 1, .3f, 1}, {namesTxt, Motion::Scale, Vec2{1.4f, 1.4f}, whole, .3f, 1},
        {wordsTxt, Motion::Alpha, 0, 1, .4f, 1.5f}});
    for (size_t i = 0; i < guest.size(); ++i)
        if (guest[i].isActive()) guest[i].showEmotion(i % 3 ? BaseAvatar::Love : BaseAvatar::Music);
}

void WeddingPanel::fall() {
    auto& chance = process().chance;
    const Vec2 half = process().canvasSize() * .5f;
    Sprite& petal = falling_.take(*petals);
    petal.set("weddingPetal" + std::to_string(chance.between(0, 2)));
    Node& n = petal.node();
    const float side = 18 + 16 * chance.part(), time = 4 + 2 * chance.part();
    n.size = {side, side};
    const Vec2 from{(chance.part() * 2 - 1) * half.x, half.y + side},
        to = from + Vec2{chance.part() * 160 - 80, -2 * half.y - 2 * side};
    n.need<Moves>()
        .play({{n, Motion::Place, from, to, time, 0, Ease::Linear},
            {n, Motion::Turn, 0, 360 * (chance.part() * 2 - 1), time, 0, Ease::Linear}})
        .then({this, [this, &petal] { falling_.give(petal); }});
}
