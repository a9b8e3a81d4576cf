#include "adventure/road/RoadDrops.h"
#include "core/session/GameSocket.h"
#include "engine/Process.h"
#include "engine/system/Preferences.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"

static constexpr struct {
    const char *picture, *word; // word: its name on the server
    float size;
} kinds[] = {{"goldicons", "coin", 40}, {"expicons1", "exp", 40}, {"expicons2", "heroexp", 38},
    {"caseicons", "box", 46}};

void RoadDrops::create(int kind) {
    if (showItemList.size() > most) return;
    auto& drop = pool_.take(node());
    auto& look = kinds[kind - 1];
    drop.kind = kind;
    drop.icon->set(look.picture);
    drop.icon->node().size = drop.node().size = {look.size, look.size};
    drop.shadow->setActive(false);
    drop.itself->enable(false);
    drop.node().depth = 100; // in front of the drops on the ground

    constexpr Vec2 start{46, -74}, top{46, 46};
    auto& chance = process().chance;
    const float x = float(chance.between(0, 99) <= 50 ? chance.between(90, 209) : chance.between(-280, -86));
    const Vec2 ground{x, -216};
    Node& n = drop.node();
    n.moveTo(start);
    process().tween(n, Motion::Scale, Vec2{.5f, .5f}, Vec2{1, 1}, .3f);
    Handler<> landed{&drop, [this, &drop, ground] { land(drop, ground); }};
    Handler<> fall{&drop, [this, &n, ground, landed] {
                       process().tween(n, Motion::Place, n.rest(), ground, .5f, .8f).with(Ease::In).only(landed);
                   }};
    process().tween(n, Motion::Place, start, top, .3f).only(fall);
}

void RoadDrops::land(RoadDrop& drop, Vec2 at) {
    drop.node().depth = -int(at.y);
    drop.shadow->setActive(true);
    process().tween(drop.node(), Motion::Scale, Vec2{1.25f, .75f}, Vec2{1, 1}, .3f).with(Ease::OutBack);
    drop.itself->onClick = {this, [this, &drop] { collect(drop); }};
    drop.itself->enable(true);
    showItemList.emplace_back(&drop);
}

static constexpr const char* knowsPiles = "UserInfo.txt?tag=PickUp";

void RoadDrops::mark(bool much) {
    const bool there = much && !showItemList.empty(), knows = process().preferences().has(knowsPiles);
    hand->setActive(there && !knows && !main->guide->isGuide);
    dot->setActive(there && knows);
    if (!there) return;
    const Vec2 at = showItemList.back()->node().rest();
    hand->node().moveTo(at + Vec2{0, 62});
    dot->node().moveTo(at + Vec2{20, 20});
}

void RoadDrops::collect(const RoadDrop& tapped) {
    process().preferences().set(knowsPiles, 1);
    mark(false);
    std::string all;
    for (int kind = Coin; kind <= Box; ++kind)
        if (std::ranges::any_of(showItemList, [&](auto& drop) { return drop->kind == kind; }))
            all += std::string(kinds[kind - 1].word) + (kind == Box ? "" : ",");
    if (all.empty()) return;
    Socket->Ask(CMD.RoleExplore_update, {{"type", all}},
        {this, [this, asked = showItemList, at = tapped.node().rest()](const Message& msg) {
             tell(msg.data(), at);
             flyHome(asked);
         }});
}

void RoadDrops::tell(Json gains, Vec2 at) {
    constexpr float line = 34, rises = 70, seconds = 1.8f, edge = 190;
    static constexpr struct {
        const char *name, *key, *letters;
    } rows[] = {{"heroExp", "heroExpTip", "ccb4ff"}, {"exp", "expTip", "9fd4ff"}, {"coin", "coinTip", "gold"}};
    at = {std::clamp(at.x, -edge, edge), at.y + 40};
    for (auto& row : rows) {
        const int64_t much = gains[row.name].big();
        if (much <= 0) continue;
        Label& word = words_.take(node());
        Node& n = word.node();
        n.dress.hint = "free";
        n.size = {360, line};
        n.depth = 200; // in front of the drops on the ground
        word.size = 26;
        word.align = 0;
        word.letters = row.letters;
        word.set(tr(std::string("AdventrueMovie.onUpdate.") + row.key, much));
        process().tween(n, Motion::Place, at, at + Vec2{0, rises}, seconds).only({&word, [this, &word] {
                                                                                      words_.give(word);
                                                                                  }});
        process().tween(n, Motion::Alpha, 1, 0, .4f, seconds - .4f);
        at.y += line;
    }
}

void RoadDrops::flyHome(const std::vector<Ref<RoadDrop>>& all) { // takes only drops that were there at the tap
    for (auto& drop : all) {
        if (std::erase(showItemList, drop) == 0) continue;
        drop->shadow->setActive(false);
        drop->itself->enable(false);
        Node& n = drop->node();
        const Vec2 to = home ? node().fromCanvas(home(drop->kind)) : Vec2{};
        Handler<> gone{drop.get(), [this, d = drop.get()] { pool_.give(*d); }};
        process().tween(n, Motion::Place, n.rest(), to, .5f).only(gone);
    }
}
