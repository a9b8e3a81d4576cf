#include "battle/BattleResult.h"
#include "battle/BattleArmy.h"
#include "engine/Process.h"

namespace {
struct Spot {
    Vec2 feet;
    float high;
};
// Whoever struck last stands in the middle; the next ones beside and behind, from the nearest on.
constexpr Spot spots[] = {{{6, -340}, 232}, {{156, -316}, 142}, {{-152, -316}, 142}, {{-150, -168}, 124},
    {{154, -168}, 124}, {{266, -298}, 142}, {{-264, -298}, 142}, {{-254, -176}, 124}, {{254, -176}, 124},
    {{-136, -52}, 108}, {{136, -52}, 108}, {{-212, -60}, 108}, {{212, -60}, 108}, {{-286, -72}, 108},
    {{286, -72}, 108}};
constexpr float walks = .6f;
} // namespace

void BattleResult::gather(const BattleArmy& army, int last) {
    std::vector<BattleAvatar*> own;
    for (auto& [index, hero] : army.allHeros)
        if (hero) own.push_back(hero.get());
    auto foremost = [&](auto* hero) { return std::pair{hero->info->index != last, hero->info->pos}; };
    std::ranges::sort(own, {}, foremost);
    for (size_t i = 0; i < winners.size(); ++i) {
        BaseAvatar& winner = winners[i];
        winner.setActive(i < own.size());
        if (i >= own.size()) continue;
        auto [feet, high] = spots[i];
        winner.changeDirect = feet.x < 20 ? BaseAvatar::Right : BaseAvatar::Left;
        winner.changeState = BaseAvatar::stand;
        winner.show(own[i]->model->model);
        winner.standAt(feet, high);
        Vec2 to = winner.node().pos(), from = own[i]->standInit + Vec2{0, high / 2};
        winner.node().moveTo(from);
        winner.showMoveTo(to, {}, walks);
    }
}

void BattleResult::showWin(const std::string& place, const BattleArmy& army, int last) {
    setActive(true);
    lose->setActive(false);
    flag->setActive(true);
    ground->set(place + "Dawn");
    gather(army, last);
    guideBtn->setActive(false);
    auto cheer = [this] {
        winners[0].showAttack();
        for (size_t i : {2, 3, 6, 9})
            if (winners[i].isActive()) winners[i].showJump({}, {});
        winners[1].showEmotion(BaseAvatar::Love);
        winners[4].showEmotion(BaseAvatar::Music);
    };
    Vec2 none{.01f, .01f}, large{1.14f, 1.14f}, whole{1, 1};
    moves
        ->play({
            {ground, Motion::Alpha, 0, 1, .4f},
            {flag, Motion::Alpha, 0, 1, .3f, .3f},
            {win, Motion::Scale, none, large, .2f, .3f},
            {win, Motion::Scale, large, whole, .1f, .5f},
            {winStar, Motion::Scale, Vec2{.3f, .3f}, whole, .6f, .3f},
        })
        .together({this, [] {}})
        .after(.7f, {this, cheer});
}

void BattleResult::showLose(bool guide) {
    setActive(true);
    win->setActive(false);
    for (auto& winner : winners)
        winner->setActive(false);
    guideBtn->setActive(guide);
    moves->play({{ground, Motion::Alpha, 0, 1, .4f}, {lose, Motion::Scale, Vec2{1.5f, 1.5f}, Vec2{1, 1}, .3f, .2f},
        {lose, Motion::Alpha, 0, 1, .2f, .2f}});
}
